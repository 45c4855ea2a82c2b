/*
 * Sells kits of tackle in one of two forms: a single panel of five, or two panels of three. The
 * saved BeginnerKit flag decides which, and Show compares it with showsSets_ to rebuild the shop
 * only when the form has changed. Sprites and collections are requested on Show, and the events
 * connected in Created refresh the cells when they arrive. After a purchase the window closes
 * itself if it is the current one.
 */
#include "game/economy/ui/BeginnerKitShopView.h"

#include "game/core/AssetsSystem.h"
#include "game/core/Shortcuts.h"
#include "game/core/Utils.h"
#include "game/economy/BankShopSystem.h"
#include "game/net/Cloud.h"
#include "game/platform/StoredData.h"
#include "game/profile/Collections.h"
#include "game/ui/framework/UIManager.h"
#include "game/world/ui/MainMenuView.h"
#include "game/world/ui/MenuPanels.h"

#include <span>

namespace game::UI::UIWindows::Scripts {
namespace {

constexpr int kCellWidth = 475;
constexpr const char* kCellsColor = "#ffd795";

/// `ribbons`: the key of each kit's ribbon, or empty.
ShopPanelConfig Panel(int width, const char* title, std::span<const PurchaseItem> kits, int firstPicture,
                      std::initializer_list<const char*> ribbons) {
    ShopPanelConfig panel(width, ShopLayoutConfig::MainHeight, title, Utils::HexToStyleColor(kCellsColor), {},
                          title);
    // The ribbons decide how many cells there are, so an empty one still stands for a kit, and
    // there must be at least as many kits as ribbons.
    for (const char* ribbon : ribbons) {
        const auto position = panel.CellConfigs.size();
        // Pictures are numbered on across panels: with firstPicture 4, the third kit gets
        // BeginnerKit6.
        const auto picture =
            "BeginnerKit" + std::to_string(static_cast<std::size_t>(firstPicture) + position);
        panel.AddCellConfig(
            CellConfig(kCellWidth, ShopLayoutConfig::DoubleCellHeight, picture, kits[position], 1)
                .WithAdditionalText(ribbon));
    }
    return panel;
}

ShopConfig MakeOffer() {
    const auto kits = BankShopSystem::BeginnerKits();
    return {"Beginner's Kit",
            {Panel(2500, "Available for purchase only once", kits, 1,
                   {"", "", "Most Popular", "", "The most profitable"})}};
}

ShopConfig MakeSets() {
    // With six kits the two halves meet exactly; kits between the first three and the last three
    // of a longer list would not be shown.
    const std::span<const PurchaseItem> kits = BankShopSystem::Instance()->Kits;
    return {"Beginner's Kit",
            {Panel(1500, "tackle_sets", kits.first(3), 1, {"benefit_10", "benefit_15", "benefit_20"}),
             Panel(1500, "elite_sets", kits.last(3), 4, {"benefit_25", "benefit_30", "benefit_75"})}};
}

} // namespace

BeginnerKitShopView::BeginnerKitShopView(engine::Element& root) : BaseShopView(root, MakeOffer()) {}

void BeginnerKitShopView::Created() {
    BaseShopView::Created();
    RefreshAt(AssetsSystem::Instance()->OnEquipmentSpritesLoaded);
    RefreshAt(Cloud::Instance()->Table<Collections>().OnAllCollectionsUpdated);
    purchased_ =
        BankShopSystem::Instance()->OnBeginnerKitPurchased.Connect([this] { OnBeginnerKitPurchased(); });
}

void BeginnerKitShopView::Show() {
    AssetsSystem::Instance()->LoadEquipmentSprites();
    if (Cloud::Instance()->Table<Collections>().AllCollections.empty())
        Collections::GetAllCollections(); // some kits hold clothes
    // The constructor builds the offer and showsSets_ starts as false, so the two agree from the
    // beginning. The rebuild comes before the base's Show, which scrolls to a panel of the new
    // description.
    if (Saved().BeginnerKit != showsSets_) {
        showsSets_ = Saved().BeginnerKit;
        UpdateConfiguration(showsSets_ ? MakeSets() : MakeOffer());
    }
    BaseShopView::Show();
}

void BeginnerKitShopView::Refresh() {
    BaseShopView::Refresh();
    // Both descriptions have the same name and the base has just written it, so the other heading
    // must be set after that call.
    if (showsSets_)
        windowName->SetText(UpperText("sets"));
}

void BeginnerKitShopView::OnBeginnerKitPurchased() {
    auto* manager = UIManager::Instance();
    // Back closes whatever is on top, so it may be called only while that is this window.
    if (manager->IsCurrentView(this))
        manager->Back();
    manager->View<MainMenuView>()->AdditionalButtonsView().BeginnersKitButtonActive(true);
}

} // namespace game::UI::UIWindows::Scripts
