/*
 * Sells the catch in two ways: in bulk through three buttons driven by a table, and one ordered
 * fish at a time. Each path ends in the report line, with either what was earned or why nothing
 * was sold. Order positions count from 1 in FishSales but from 0 in the list of elements, so calls
 * add 1. Orders are drawn again after one is fulfilled and when fish sprites load while the window
 * is displayed.
 */
#include "game/economy/ui/FishSaleWindow.h"

#include "game/core/AssetsSystem.h"
#include "game/core/Utils.h"
#include "game/fishing/catch/FishingSystem.h"
#include "game/ui/framework/UtilsUI.h"
#include "game/world/Game.h"

namespace game::Windows {
namespace {

/// A sale in bulk as it is offered.
struct BulkSale {
    const char* button;
    const char* title;
    const char* remark;
    const char* unit;
    const char* nothing; // was sold
    // Called on the game's FishSales; adding a kind of sale takes a new row here and a button of
    // that name in the layout.
    FishSales::Sale (FishSales::*sell)();
};
constexpr BulkSale kBulkSales[]{{"fish-sale-btn-rare", "Sale of rare fish", "For gold", "pgold",
                                 "There are no rare fish in the cage", &FishSales::SellRareFishes},
                                {"fish-sale-btn-expensive", "Sale of large fish", "Dearly", "psilver",
                                 "There are no large fish in the cage", &FishSales::SellExpensiveFishes},
                                {"fish-sale-btn-cheap", "Sale of fish in bulk", "Cheaply", "psilver",
                                 "The fish cage is empty", &FishSales::SellCheapFishes}};

} // namespace

FishSaleWindow::FishSaleWindow(engine::LayoutDocument& document)
    : OlderShopWindow(document, "fish-sales-container", "fsales-close-btn"),
      spritesLoaded_(AssetsSystem::Instance()->OnFishSpritesLoaded.Connect([this] {
          // A window that is not displayed needs no redraw, as Refresh draws the orders itself.
          if (Window() && Window()->IsDisplayed())
              ShowOrders();
      })) {}

void FishSaleWindow::RegisterCallbacks() {
    OlderShopWindow::RegisterCallbacks();
    for (const auto& sale : kBulkSales) {
        auto& button = *Window()->Find(sale.button);
        UtilsUI::PlayOnHover(button, *this);
        // Capturing the row by reference is fine because kBulkSales lives as long as the program.
        UtilsUI::OnPayingClick(button, *this, [this, &sale] {
            const auto sold = (Game::Instance()->FishSales().*sale.sell)();
            if (sold.Count < 1) // the smallest fish are worth nothing, but gone
                return report->SetText(LocalText(sale.nothing));
            Report(sold, sale.unit);
        });
    }
    for (std::size_t i = 0; i < orders.size(); ++i) {
        UtilsUI::PlayOnHover(orders[i], *this);
        // Element 0 is order 1, so the position is passed on already shifted.
        UtilsUI::OnPayingClick(orders[i], *this, [this, i] { FulfilOrder(static_cast<int>(i) + 1); });
    }
}

void FishSaleWindow::Refresh() {
    for (const auto& sale : kBulkSales)
        Window()
            ->Find(sale.button)
            ->Find<engine::Label>("fish-sale-btn-text")
            ->SetText(LocalText(sale.title) + "\n" + LocalText(sale.remark));
    report->SetText(LocalText("Waiting") + "...");
    ShowOrders();
}

void FishSaleWindow::ShowOrders() {
    const auto& fishing = *FishingSystem::Instance();
    for (std::size_t i = 0; i < orders.size(); ++i) {
        const int row = FishSales::OrderedFish(static_cast<int>(i) + 1);
        // This name is a key, not the text to show: both the translation and the sprite are looked
        // up by it.
        const std::string name = fishing.GetFishNameByIndex(row);
        orders[i].Find<engine::Label>("fst-name")->SetText(fishing.GetTranslatedNameByRusName(name));
        orders[i]
            .Find<engine::Label>("fst-price-label")
            ->SetText(Utils::FormatPrice(Game::Instance()->FishSales().GetTargetPrice(row)));
        orders[i].Find("fst-img")->SetBackgroundImage(fishing.GetFishSpriteByName(name));
    }
}

void FishSaleWindow::FulfilOrder(int position) {
    PlaySound("uiclick");
    auto& sales = Game::Instance()->FishSales();
    const auto sold = sales.FishSaleTarget(FishSales::OrderedFish(position));
    // Here the money decides, not the count as in bulk sales: with nothing earned the order stays
    // as it is.
    if (sold.Amount < 1)
        return report->SetText(LocalText("There is no such fish in the cage"));
    // Only after the sale, which needs the old order to know the fish; ShowOrders then draws the
    // new one in its place.
    sales.CreateNewTargetFish(position);
    ShowOrders();
    Report(sold, "psilver");
}

// Amount is in the money that unit names, gold for rare fish and silver otherwise, so the two must
// be passed as a pair.
void FishSaleWindow::Report(const FishSales::Sale& sale, const char* unit) {
    PlaySound("sell");
    report->SetText(LocalText("You've sold") + " " + std::to_string(sale.Count) + " " + LocalText("pcs") +
                    " " + LocalText("fishes") + ". " + LocalText("You've earned") + " " +
                    Utils::FormatPrice(sale.Amount) + " " + LocalText(unit) + ".");
}

} // namespace game::Windows
