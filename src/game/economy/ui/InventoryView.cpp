/*
 * Fills the shared item window with the player's tackle: cells for the chosen category, a card for
 * the chosen item, and buttons that hand this item to the repair and delete popups. On `Refresh`
 * the base class looks up the old place through `PlaceOfSelected`, has `AddCells` rebuild the grid
 * and then chooses that place again. `selected_` ties the steps together: `ShowItem` sets it, and
 * the popups and the lookup read it.
 */
#include "game/economy/ui/InventoryView.h"

#include "engine/base/Culture.h"
#include "engine/ui/ProgressBar.h"
#include "game/core/AssetsSystem.h"
#include "game/core/Shortcuts.h"
#include "game/economy/Inventory.h"
#include "game/economy/ui/BlackPopupView.h"
#include "game/platform/OrvexSDK.h"
#include "game/ui/framework/UIManager.h"
#include "game/ui/framework/UtilsUI.h"
#include "game/world/Game.h"
#include "game/world/LocalPlayer.h"
#include "game/world/Player.h"

#include <algorithm>

namespace game::UI::UIWindows::Scripts {
namespace {

// Positions in `kCategories`, so both must keep the same order. Recipes, components and gifts have
// no name here, as they simply end up with the empty list.
enum Categories { kRods, kReels, kLines, kHooks, kBaits, kAccessories };

constexpr ItemsWindowView::Category kCategories[] = {
    {"Fishingrods", "fishing-rod"}, {"Reels", "fishing-reel"}, {"Line", "fishing-reel (1)"},
    {"TackleO", "fishing-hook"},    {"Baits", "earthw"},       {"Accessories", "fishing-net (2)"},
    {"Recipes", "recipe"},          {"Components", "screw"},   {"Gifts", "giftbox"},
};

constexpr int kEmptyCells = 3;
// Below the button that throws away: with the button for repairs beside it and without.
constexpr float kLowMargin = 2;
constexpr float kHighMargin = 52;

// The first five categories are the inventory types less one: reels are category 1 and become type
// value 2. The others share one static empty list, so that a reference can be returned for them
// too.
const Inventory::Items& ItemsOf(int category) {
    static const Inventory::Items kNone;
    return category <= kBaits ? LocalPlayer().Inventory().ListOf(static_cast<InventoryType>(category + 1))
                              : kNone;
}

bool CanWearOut(int category) {
    return category <= kLines;
}

std::string Pieces(int count) {
    return std::to_string(count) + " " + LocalText("pcs");
}

/// What the item is good for, in the corner of its cell.
std::string ValueText(int category, const InventoryData& item) {
    switch (category) {
    case kRods:
    case kLines:
        return std::to_string(item.Value) + " " + LocalText("kg");
    case kReels:
        return std::to_string(item.Value) + "%";
    case kHooks: {
        const auto* row = AssetsSystem::Instance()->GetHookStatByName(item.Name);
        // The escape chance of the table row is shown as it comes; the percent sign belongs to the
        // fallback alone.
        return row ? row->EscapeChance() : std::to_string(item.Value) + "%";
    }
    default:
        return " ";
    }
}

/// For a category without cells. Keep nets have none, as there is nothing to do with them: their names stand
/// here.
std::string EmptyText(int category) {
    // Accessory names go one to a line. `AddCells` asks for this text in a filled category too,
    // where the notice is hidden.
    std::string names;
    if (category == kAccessories)
        for (const auto& item : LocalPlayer().Inventory().Accessories)
            names += (names.empty() ? "" : "\n") + LocalItemName(item->Name);
    return names.empty() ? LocalText("Nothing here yet") : names;
}

} // namespace

InventoryView::InventoryView(engine::Element& root)
    : ItemsWindowView(root, "Inventory", "Categories", kCategories) {}

void InventoryView::RegisterCallbacks() {
    ItemsWindowView::RegisterCallbacks();
    // `selected_` is read at the click, so the popup gets the item chosen then, not the one chosen
    // when the handler was bound.
    repairButton->OnClick(this, [this] {
        UIManager::Instance()->View<BlackPopupView>()->ShowRepairView(selected_);
        PlaySound("uiclick");
    });
    deleteButton->OnClick(this, [this] {
        UIManager::Instance()->View<BlackPopupView>()->ShowDeleteView(selected_);
        PlaySound("uiclick");
    });
}

void InventoryView::Show() {
    // A rod may break, and the last worm be eaten, while the window is open over the water.
    itemsChanged_ = LocalPlayer().Inventory().OnItemsChanged.Connect([this] {
        // The connection is not dropped when the window hides, so changes that arrive meanwhile
        // are ignored here.
        if (!IsHidden())
            Refresh();
    });
    ItemsWindowView::Show();
}

void InventoryView::ShowElements() {
    ItemsWindowView::ShowElements();
    if (IsHidden())
        Refresh(); // back from the bank, perhaps with a kit
}

void InventoryView::Refresh() {
    repairButton->Find<engine::Label>("btn-label")->SetText(LocalText("Repair"));
    deleteButton->Find<engine::Label>("btn-label")->SetText(LocalText("Delete"));
    ItemsWindowView::Refresh();
}

void InventoryView::AddCells() {
    const auto& items = ItemsOf(CategoryIndex());
    preview->SetDisplay(engine::DisplayIf(!items.empty()));
    emptyNotice->SetDisplay(engine::DisplayIf(items.empty()));
    emptyNotice->SetText(EmptyText(CategoryIndex()));
    // On a refresh the base class has already turned the old pointer into a place, so it can go.
    // It must go before the early return, or an empty category would keep an item of another one.
    selected_ = nullptr;
    if (items.empty())
        return;
    for (const auto& item : items)
        AddItemCell(*item);
    // Spare cells get no click handler, and `ItemCount` leaves them out: four items make seven
    // cells, and `SelectItem` ignores 4 to 6.
    for (int i = 0; i < kEmptyCells; ++i)
        AddCell("inventory-item-cell cursor-b inventory-item-cell-without-item");
    // Enough for a newly chosen category; a refresh moves on from here to the earlier place.
    SelectItem(0);
}

int InventoryView::ItemCount() const {
    return static_cast<int>(ItemsOf(CategoryIndex()).size());
}

// Looks for the same object, so an item keeps its selection when others before it vanish. If it is
// gone itself, the old index stands and its successor moves up into it. With the last of three
// thrown away, index 2 is refused by `SelectItem` and the first item stays chosen.
int InventoryView::PlaceOfSelected() const {
    const auto& items = ItemsOf(CategoryIndex());
    const auto place = std::find(items.begin(), items.end(), selected_);
    return place == items.end() ? SelectedItem() : static_cast<int>(place - items.begin());
}

void InventoryView::AddItemCell(const InventoryData& item) {
    const int category = CategoryIndex();
    // Must be read before `AddCell` lengthens the list: the first cell then gets 0, and each index
    // equals the item's place in `ItemsOf`.
    const int index = static_cast<int>(ItemsInScrollView().size());
    auto& cell = AddCell("inventory-item-cell cursor-b");
    cell.OnClick(this, [this, index] {
        SelectItem(index);
        PlaySound("uihover");
    });
    auto& image = cell.Add<engine::Element>();
    image.AddClass("inventory-item-cell-img");
    image.SetBackgroundImage(AssetsSystem::Instance()->GetSpriteByName(item.Name));

    // Hooks and baits keep their number of pieces in `Value`, the other kinds in `Count`.
    const bool isStack = category == kHooks || category == kBaits;
    cell.Add<engine::Label>(Pieces(isStack ? item.Value : item.Count), "inventory-item-count-label");
    auto& value = cell.Add<engine::Label>(ValueText(category, item), "inventory-item-count-label");
    // Both labels share a class, so this one is pinned to the left and released from the right.
    value.SetLeft(7);
    value.Set(engine::style::Right, engine::kAuto);
    if (CanWearOut(category)) {
        auto& durability = cell.Add<engine::ProgressBar>();
        durability.AddClass("inventory-item-progress-bar");
        durability.SetValue(item.Depreciation);
    }
    UtilsUI::SetPickingModeIgnoreRecursiveChildren(cell);
}

// Expects an index that `SelectItem` has checked against `ItemCount`; there is no check here.
void InventoryView::ShowItem(int index) {
    selected_ = ItemsOf(CategoryIndex())[static_cast<std::size_t>(index)];
    previewImage->SetBackgroundImage(AssetsSystem::Instance()->GetSpriteByName(selected_->Name));
    previewName->SetText(LocalItemName(selected_->Name));
    previewDescription->SetText(selected_->GetDescription());
    previewStats->SetText(Stats(*selected_));
    // 100 means unworn. At 99 the repair button shows and the margin is 2; at 100 the button
    // leaves and the margin becomes 52.
    const bool isWorn = selected_->Depreciation < 100;
    repairButton->SetDisplay(engine::DisplayIf(isWorn));
    deleteButton->Set(engine::style::MarginBottom, isWorn ? kLowMargin : kHighMargin);
}

// Rods, reels and lines get durability and quantity, hooks the quantity alone, and baits an empty
// text.
std::string InventoryView::Stats(const InventoryData& item) const {
    const int category = CategoryIndex();
    std::string text;
    if (CanWearOut(category))
        text = LocalText("Durability") + ": " + OrvexSDK::Culture().Format(item.Depreciation, 2) + "%\n";
    if (category != kBaits)
        text += LocalText("Qty") + ": " + Pieces(category == kHooks ? item.Value : item.Count);
    return text;
}

} // namespace game::UI::UIWindows::Scripts
