/*
 * Fills the item window with the rows of one equipment table, shows the chosen row in a preview
 * and sells it for silver or gold. The category index picks the table and the cell index picks the
 * row, so both orders must match the data. Buy reads the same two indexes, sends a player who
 * lacks the money to the bank screen, and otherwise leaves the purchase to BuyingEquipmentSystem.
 * A finished purchase raises an event and slides in a notice that removes itself.
 */
#include "game/economy/ui/EquipmentShopView.h"

#include "engine/base/Culture.h"
#include "game/core/AssetsSystem.h"
#include "game/core/Shortcuts.h"
#include "game/core/Utils.h"
#include "game/economy/BuyingEquipmentSystem.h"
#include "game/economy/EquipmentKinds.h"
#include "game/economy/ui/ShownEquipment.h"
#include "game/platform/OrvexSDK.h"
#include "game/ui/framework/UIManager.h"
#include "game/ui/framework/UtilsUI.h"
#include "game/world/Game.h"
#include "game/world/LocalPlayer.h"
#include "game/world/Player.h"

namespace game::UI::UIWindows::Scripts {
namespace {

// Marks a row without a silver price; cells and buttons test for it before treating Price as an
// amount.
constexpr int kGoldOnly = -1;
constexpr double kNoticeStart = 0.1;
constexpr double kNoticeStay = 2;
constexpr double kNoticeEnd = 0.3;

// Holds only while the categories are listed in the order of EquipmentTable.
EquipmentTable TableOf(int category) {
    return static_cast<EquipmentTable>(category);
}

std::string GoldText(float gold) {
    return OrvexSDK::Culture().Format(gold);
}

std::string ValueText(int category, const ShopValuesData& row) {
    return ShopValuesData::GetPreFix(category) + ": " + std::to_string(row.ChangedValue) +
           ShopValuesData::GetPostFix(category);
}

/// Of hooks and what takes their place; empty for all else.
std::string EscapeText(int category, const ShopValuesData& row) {
    const auto table = TableOf(category);
    if (table != EquipmentTable::Hooks && table != EquipmentTable::Leashes &&
        table != EquipmentTable::Feeders)
        return {};
    return LocalText("Chance of disruption") + ": " + row.EscapeChance() + "\n";
}

std::string InfoText(int category, const ShopValuesData& row) {
    // The first line depends on the table: the escape chance for hooks, leashes and feeders, the
    // crafting text for baits that have one, the description for accessories. Other rows get the
    // value line alone. The two later cases may overwrite text, since EscapeText is empty for
    // their tables.
    std::string text = EscapeText(category, row);
    if (const auto crafting = row.CraftDescription();
        TableOf(category) == EquipmentTable::Baits && !crafting.empty())
        text = crafting + "\n";
    if (TableOf(category) == EquipmentTable::Accessories)
        text = row.GetDescription(category) + "\n";
    return text + ValueText(category, row);
}

} // namespace

EquipmentShopView::EquipmentShopView(engine::Element& root)
    : ItemsWindowView(root, "Purchase of equipment", "Category", ShownEquipment::Categories()) {}

void EquipmentShopView::RegisterCallbacks() {
    ItemsWindowView::RegisterCallbacks();
    UtilsUI::OnPayingClick(*silverButton, *this, [this] { Buy(Money::Silver); });
    UtilsUI::OnPayingClick(*goldButton, *this, [this] { Buy(Money::Gold); });
    // The notices lie over the window, so their container must let clicks through to what is
    // below.
    UtilsUI::SetPickingModeIgnoreRecursive(notifications.Get());
}

void EquipmentShopView::AddCells() {
    for (const auto& row :
         AssetsSystem::Instance()->EquipmentTablesV2.at(static_cast<std::size_t>(CategoryIndex())))
        AddItemCell(row);
    SelectItem(0);
    if (TableOf(CategoryIndex()) == EquipmentTable::Baits)
        OnBaitsClicked();
}

void EquipmentShopView::AddItemCell(const ShopValuesData& row) {
    const int category = CategoryIndex();
    // Read before AddCell, so the first cell gets 0 and each index equals the row's place in the
    // table.
    const int index = static_cast<int>(ItemsInScrollView().size());
    auto& cell = AddCell("shop-item-cell cursor-b");
    cell.OnClick(this, [this, index] { SelectItem(index); });

    auto& frame = cell.Add<engine::Element>();
    frame.AddClass("shop-item-cell-img-bg");
    auto& image = frame.Add<engine::Element>();
    image.AddClass("shop-item-cell-img");
    image.SetBackgroundImage(ShownEquipment::Picture(category, row));
    cell.Add<engine::Label>(ShownEquipment::Name(category, row), "shop-item-cell-label");
    cell.Add<engine::Label>(InfoText(category, row), "shop-item-cell-label shop-item-cell-info");

    const bool isForGold = row.Price == kGoldOnly;
    auto& price = cell.Add<engine::Element>();
    price.AddClass("item-preview-price-bg");
    price.Add<engine::Element>().AddClass(isForGold ? "item-preview-price-img gold"
                                                    : "item-preview-price-img silver");
    price.Add<engine::Label>(isForGold ? GoldText(row.PriceGold) : Utils::FormatPrice(row.Price),
                             "item-preview-price-label");
    // The click handler sits on the cell; its picture and labels must not catch the pointer
    // instead.
    UtilsUI::SetPickingModeIgnoreRecursiveChildren(cell);
}

void EquipmentShopView::ShowItem(int index) {
    const int category = CategoryIndex();
    const auto* row = FindEquipment(category, index);
    if (!row)
        return;
    previewImage->SetBackgroundImage(ShownEquipment::Picture(category, *row));
    previewName->SetText(ShownEquipment::Name(category, *row));
    previewStats->SetText(ValueText(category, *row));
    previewDescription->SetText(EscapeText(category, *row) + row->GetDescription(category) +
                                ShopValuesData::GetCanSetDescription(category) + "\n");
    silverPrice->SetText(Utils::FormatPrice(row->Price));
    goldPrice->SetText(GoldText(row->PriceGold));
    const bool isOwned = ShownEquipment::IsOwned(category, *row);
    // With a Price of -1 the silver button has to go, because Buy would compare that marker with
    // the player's money like a real price.
    silverButton->SetDisplay(engine::DisplayIf(!isOwned && row->Price != kGoldOnly));
    goldButton->SetDisplay(engine::DisplayIf(!isOwned));
    if (TableOf(category) == EquipmentTable::Baits)
        OnZelenClicked();
}

void EquipmentShopView::Buy(Money money) {
    const int category = CategoryIndex();
    const auto* row = FindEquipment(category, SelectedItem());
    if (!row)
        return;
    const auto& player = LocalPlayer();
    // An exact amount is enough: 500 silver buys an item for 500, while 499 leads to the bank
    // screen and nothing is bought.
    const bool canPay =
        money == Money::Silver ? player.Money() >= row->Price : player.Gold() >= row->PriceGold;
    if (!canPay) {
        auto* manager = UIManager::Instance();
        manager->SetModalView(manager->FindView("BankShopScreen"));
        return;
    }
    auto& shop = *BuyingEquipmentSystem::Instance();
    const bool isBought = money == Money::Silver ? shop.BuyItemSilver(category, SelectedItem())
                                                 : shop.BuyItemGold(category, SelectedItem());
    // The shop can still refuse after the check above; then there is no event and no notice.
    if (!isBought)
        return;
    std::string name = ShownEquipment::Name(category, *row);
    // Baits and accessories come in packs, so the notice adds the size: a ChangedValue of 50 gives
    // the name followed by "50" and the word for pieces.
    if (TableOf(category) == EquipmentTable::Baits || TableOf(category) == EquipmentTable::Accessories)
        name += " " + std::to_string(row->ChangedValue) + " " + LocalText("pcs");
    // Drawing the preview again takes away both buttons once the item counts as owned.
    if (ShownEquipment::IsOwned(category, *row))
        ShowItem(SelectedItem()); // it is sold only once
    OnZelenBuyed();
    ShowPurchaseNotification(LocalText("Purchased") + " " + name);
}

void EquipmentShopView::ShowPurchaseNotification(const std::string& text) {
    // Shared, because the delayed calls below each hold the label and keep it alive until the last
    // has run. They capture no view, only the label.
    auto notice = std::make_shared<engine::Label>(text, "purchase-notification");
    // Set here as well, since RegisterCallbacks could only reach the children that existed then.
    notice->SetPicking(engine::Picking::Ignore);
    notifications->Add(notice);
    // The style sheet makes these steps smooth.
    const auto place = [notice](float opacity, float x) {
        notice->SetOpacity(opacity);
        notice->SetTranslate(x, 0);
    };
    // The notice comes in at 0.1 s, starts to fade and move right by 100 at 2.1 s, and is removed
    // at 2.4 s. The removal must stay behind the fade, or the notice would be cut off.
    UtilsUI::CallMethodAfterDelay([place] { place(1, 0); }, kNoticeStart);
    UtilsUI::CallMethodAfterDelay([place] { place(0, 100); }, kNoticeStart + kNoticeStay);
    UtilsUI::CallMethodAfterDelay([notice] { notice->RemoveFromParent(); },
                                  kNoticeStart + kNoticeStay + kNoticeEnd);
}

} // namespace game::UI::UIWindows::Scripts
