/*
 * Shows what the keep net would bring in each bulk sale and which special orders can be met, and
 * carries out both. The bulk part is driven by kVariants, whose rows pair up by position with the
 * elements of the layout. Texts, prices and buttons are worked out anew in Refresh, which follows
 * every sale made here, since one sale can change the counts and prices of the others. A change in
 * the keep net while the view is visible renews the bulk part alone.
 */
#include "game/economy/ui/FishSalesView.h"

#include "engine/base/Culture.h"
#include "engine/base/Log.h"
#include "game/core/AssetsSystem.h"
#include "game/core/Shortcuts.h"
#include "game/core/Utils.h"
#include "game/fishing/catch/FishingSystem.h"
#include "game/platform/OrvexSDK.h"
#include "game/ui/framework/UtilsUI.h"
#include "game/world/Game.h"
#include "game/world/LocalPlayer.h"
#include "game/world/Player.h"

namespace game::UI::UIWindows::Scripts {
namespace {

/// A sale in bulk as it is offered. The long keys contain two invisible characters, as in the table of texts.
struct Variant {
    FishSales::SellType type;
    const char* image;
    const char* caption;
    const char* title;
    const char* remark; // below the title
    const char* unit;
    // Counts fish for the text only; whether the sale is offered depends on the price.
    int (FishCage::*count)() const;
    FishSales::Sale (FishSales::*sell)();
};
constexpr Variant kVariants[] = {
    {FishSales::SellType::Rare, "FishRare", "Rare fish", "Sell \u200b\u200brare fish for gold", nullptr,
     "bgold", &FishCage::GetFishCountWithBeautifulWeight, &FishSales::SellRareFishes},
    {FishSales::SellType::Expensive, "BigFish", "Big fish", "Sell \u200b\u200ball the big fish", "Dearly",
     "psilver", &FishCage::GetFishCountWithEstimated, &FishSales::SellExpensiveFishes},
    {FishSales::SellType::Cheap, "FishSmall", "All fish", "Sell \u200b\u200ball fish wholesale", "Cheaply",
     "psilver", &FishCage::GetFishCountAll, &FishSales::SellCheapFishes},
};

std::string Description(const Variant& variant) {
    const auto text = LocalText;
    // For 3 fish worth 120 the result is two lines, "You have: 3 pcs" and "Estimated value: 120"
    // with the unit, each word translated.
    const int count = (LocalPlayer().FishCage().*variant.count)();
    const float value = Game::Instance()->FishSales().GetPriceOfSell(variant.type);
    return text("You have") + ": " + std::to_string(count) + " " + text("pcs") + "\n" +
           text("Estimated value") + ": " + OrvexSDK::Culture().Format(value) + " " + text(variant.unit);
}

/// The smallest fish are worth nothing.
bool IsWorthSelling(const Variant& variant) {
    return Game::Instance()->FishSales().GetPriceOfSell(variant.type) > 0;
}

} // namespace

void FishSalesView::RegisterCallbacks() {
    WindowUIView::RegisterCallbacks();
    // Stops at the shorter of the two, so neither a spare element nor a spare row is read past the
    // end.
    for (std::size_t i = 0; i < variants.size() && i < std::size(kVariants); ++i)
        variants[i].OnClick(this, [this, i] { Sell(i); });
    for (std::size_t i = 0; i < orders.size(); ++i)
        UtilsUI::OnPayingClick(orders[i], *this,
                               [this, slot = static_cast<int>(i) + 1] { FulfilOrder(slot); });
}

void FishSalesView::Created() {
    if (auto* assets = AssetsSystem::Instance())
        RefreshAt(assets->OnFishSpritesLoaded); // the icons come before
}

void FishSalesView::Show() {
    // With the VIP status its prices end, and the keep net gets smaller.
    cageChanged_ = LocalPlayer().FishCage().OnFishCountChanged.Connect([this] {
        if (!IsHidden())
            SetVariationSells();
    });
    WindowUIView::Show();
}

void FishSalesView::Refresh() {
    titleLeft->SetText(LocalText("Selling options"));
    titleRight->SetText(LocalText("Special orders"));
    ordersHint->SetText(LocalText("Catch the fish as ordered and get increased rewards"));
    SetVariationSells();
    SetTargetFishSells();
}

void FishSalesView::SetVariationSells() {
    for (std::size_t i = 0; i < variants.size() && i < std::size(kVariants); ++i) {
        const Variant& variant = kVariants[i];
        auto& element = variants[i];
        std::string title = LocalText(variant.title);
        // The rare sale has no remark; its null must not reach LocalText.
        if (variant.remark)
            title += "\n(" + LocalText(variant.remark) + ")";
        element.Find("fsv-image")
            ->SetBackgroundImage(AssetsSystem::Instance()->GetMainMenuSpriteByName(variant.image));
        element.Find<engine::Label>("fsv-label")->SetText(LocalText(variant.caption));
        element.Find<engine::Label>("fsv-info-label")->SetText(title);
        element.Find<engine::Label>("fsv-info-stat-label")->SetText(Description(variant));
        // A keep net can hold fish and still be worth 0, so the price decides here, not the count
        // shown above.
        const bool isAny = IsWorthSelling(variant);
        element.Find("fsv-button")->SetEnabled(isAny);
        element.SetClass("clickable", isAny);
    }
}

void FishSalesView::SetTargetFishSells() {
    for (std::size_t i = 0; i < orders.size(); ++i) {
        // The row number leads to the name and the price alike; the name is then the key for
        // sprite and translation.
        const int row = FishSales::OrderedFish(static_cast<int>(i) + 1);
        SetTargetFishSell(orders[i], FishingSystem::Instance()->GetFishNameByIndex(row),
                          Game::Instance()->FishSales().GetTargetPrice(row));
    }
}

void FishSalesView::SetTargetFishSell(engine::Element& order, const std::string& fishName, int price) {
    const auto sprite = FishingSystem::Instance()->GetFishSpriteByName(fishName);
    // An empty name means there is no fish to draw, so only a named fish without a picture is
    // worth a warning.
    if (!sprite && !fishName.empty())
        engine::Log::Warning("Sprite not found for fish: " + fishName);
    order.Find("fs-target-fish-img")->SetBackgroundImage(sprite);
    order.Find<engine::Label>("fs-target-fish-name")
        ->SetText(FishingSystem::Instance()->GetTranslatedNameByRusName(fishName));
    order.Find<engine::Label>("fs-target-fish-price")->SetText(Utils::FormatPrice(price));
    // The accept mark appears only when the keep net has the ordered fish; FulfilOrder makes the
    // same test again on a click.
    order.Find("fs-target-accept")
        ->SetDisplay(
            engine::DisplayIf(!fishName.empty() && Game::Instance()->FishSales().IsHaveFishTarget(fishName)));
}

void FishSalesView::Sell(std::size_t index) {
    const Variant& variant = kVariants[index];
    // The click belongs to the whole element, so disabling the button inside it does not stop a
    // call; this test does.
    if (!IsWorthSelling(variant))
        return;
    (Game::Instance()->FishSales().*variant.sell)();
    PlaySound("uiclick");
    PlaySound("sell");
    Refresh();
}

void FishSalesView::FulfilOrder(int slot) {
    auto& sales = Game::Instance()->FishSales();
    const int row = FishSales::OrderedFish(slot);
    // A click on an order that cannot be met does nothing, without sound or message.
    if (!sales.IsHaveFishTarget(row))
        return;
    sales.FishSaleTarget(row);
    // Must follow the sale: row still names the old order, and replacing it first would give the
    // player a new order without having met this one.
    sales.CreateNewTargetFish(slot);
    PlaySound("uiclick");
    PlaySound("sell");
    Refresh();
}

} // namespace game::UI::UIWindows::Scripts
