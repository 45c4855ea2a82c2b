/*
 * Lets the player try clothes on before he wears them. The outfit being tried on lives in
 * `previewEquipment_`, indexed by category: `ShowElements` copies it from `PersonSystem`, a click
 * on a cell replaces one entry and sends the whole outfit back for display, and `HideElements`
 * passes the result to `Wear`. The list is rebuilt with each change of tab and leaves out what the
 * player no longer has. While the window is open, changes in the collections table reach it
 * through the events connected in `Created`.
 */
#include "game/profile/ui/wardrobe/PersonCustomizationView.h"

#include "engine/base/Text.h"
#include "engine/ui/Ui.h"
#include "game/core/AssetsSystem.h"
#include "game/core/Shortcuts.h"
#include "game/net/Cloud.h"
#include "game/platform/IAnalytics.h"
#include "game/platform/OrvexSDK.h"
#include "game/profile/Collections.h"
#include "game/profile/ui/wardrobe/ClothesCell.h"
#include "game/profile/ui/wardrobe/UpgradeCustomizationItemsView.h"
#include "game/profile/wardrobe/CollectionItemManager.h"
#include "game/profile/wardrobe/ItemTexts.h"
#include "game/profile/wardrobe/PersonSystem.h"
#include "game/ui/framework/UIManager.h"

#include <algorithm>
#include <utility>

namespace game::UI::UIWindows::Scripts {

void PersonCustomizationView::RegisterCallbacks() {
    WindowUIView::RegisterCallbacks();
    for (int i = 0; i < static_cast<int>(tabs.size()); ++i)
        tabs[static_cast<std::size_t>(i)].OnClick(this, [this, i] {
            PlaySound("uiclick");
            SelectInventoryTab(i);
        });
    for (int i = 0; i < static_cast<int>(slots.size()); ++i)
        slots[static_cast<std::size_t>(i)].OnClick(this, [this, i] {
            PlaySound("uiclick");
            // Tab 0 shows everything, so slot 0 belongs to tab 1 and slot 4 to tab 5.
            SelectInventoryTab(i + 1);
        });
    craftButton->OnClick(this, [] {
        PlaySound("uiclick");
        UIManager::Instance()->Open<UpgradeCustomizationItemsView>();
    });
}

void PersonCustomizationView::Created() {
    RefreshAt(AssetsSystem::Instance()->OnSpriteLibraryAssetsLoaded);
    RefreshAt(Cloud::Instance()->Table<Collections>().OnInventoryUpdated);
    connections_ += Cloud::Instance()->Table<Collections>().OnEquipmentUpdated.Connect([this] {
        // Behind another window the outfit may go stale: `ShowElements` reads it afresh on the way
        // back.
        if (!UIManager::Instance()->IsCurrentView(this))
            return;
        // What is being tried on stays on, unless it was exchanged.
        for (CosmeticItem& item : previewEquipment_)
            if (CollectionItemManager::QuantityOf(item.Index) <= 0)
                item = CollectionItemManager::GetEquippedItem(item.Type);
        UpdateEquipmentIcons();
        PersonSystem::Instance()->PreviewSkinView(previewEquipment_);
    });
}

void PersonCustomizationView::Show() {
    OrvexSDK::Analytics()->ReachGoal("customization_started");
    // Set before the base class takes over, so that a refresh from there on starts with the full
    // list.
    activeTab_ = 0;
    WindowUIView::Show();
}

void PersonCustomizationView::ShowElements() {
    // Must come before `Refresh`, which draws the slot icons and picks the worn cell from this
    // outfit.
    previewEquipment_ = PersonSystem::Instance()->ShownOutfit();
    isTryingOn_ = true;
    WindowUIView::ShowElements();
    Refresh();
}

void PersonCustomizationView::HideElements() {
    // `std::exchange` returns the old flag and clears it in one step, so `Wear` runs at most once
    // for each `ShowElements`, however often the window is hidden.
    if (std::exchange(isTryingOn_, false)) // the way home hides covered windows again
        PersonSystem::Wear(previewEquipment_);
    WindowUIView::HideElements();
}

void PersonCustomizationView::Refresh() {
    UpdateEquipmentIcons();
    SelectInventoryTab(activeTab_);
}

void PersonCustomizationView::SelectInventoryTab(int tab) {
    activeTab_ = tab;
    for (int i = 0; i < static_cast<int>(tabs.size()); ++i)
        tabs[static_cast<std::size_t>(i)].SetClass("selected", i == tab);
    // Categories count from 0 and tabs for a slot from 1: tab 3 asks for the category with the
    // value 2.
    auto items = tab == 0 ? CollectionItemManager::GetCosmeticItems()
                          : CollectionItemManager::GetItemsByCategory(static_cast<ItemCategory>(tab - 1));
    // The manager lists records without looking at their quantity, so used-up ones have to go
    // before the cells are made and before the list is tested for being empty.
    std::erase_if(items, [](const auto& item) { return CollectionItemManager::QuantityOf(item.Index) <= 0; });
    ClothesCell::Fill(
        *inventory, items, [](const auto& item) { return CollectionItemManager::QuantityOf(item.Index); },
        [this](ClothesCell& cell, const CosmeticItem& item) {
            PlaySound("uihover");
            Select(cell, item);
            PreviewEquipItem(item);
        });
    emptyNotice->SetDisplay(engine::DisplayIf(items.empty()));
    // The item described last may not be in the new list. `Select` below shows the panel again if
    // the worn one is.
    infoPanel->SetDisplay(engine::Display::None);
    if (tab == 0)
        return;
    // The worn item with index 12 is looked up as the cell "clothes-12". Without such a cell
    // nothing is marked and the panel stays hidden. Only the mark and the panel change here; the
    // figure already wears this item.
    const CosmeticItem& worn = previewEquipment_.at(static_cast<std::size_t>(tab - 1));
    if (auto* cell = inventory->Find<ClothesCell>("clothes-" + std::to_string(worn.Index)))
        Select(*cell, worn);
}

void PersonCustomizationView::Select(ClothesCell& cell, const CosmeticItem& item) {
    for (auto* other : inventory->FindAll<ClothesCell>())
        other->SetClass("selected", other == &cell);
    UpdateItemInfoPanel(item);
}

void PersonCustomizationView::PreviewEquipItem(const CosmeticItem& item) {
    OrvexSDK::Analytics()->ReachGoal("customization_item_previewed");
    // The category is the position in the outfit, so the new piece takes the place of the old one
    // of its kind and the rest stays on.
    previewEquipment_.at(static_cast<std::size_t>(item.Type)) = item;
    UpdateEquipmentIcons();
    PersonSystem::Instance()->PreviewSkinView(previewEquipment_);
}

void PersonCustomizationView::UpdateEquipmentIcons() {
    // The shorter of the two sets the end, so an outfit that is still empty leaves the icons as
    // they are.
    for (std::size_t i = 0; i < std::min(slots.size(), previewEquipment_.size()); ++i)
        slots[i].ShowItem(previewEquipment_[i]);
}

void PersonCustomizationView::UpdateItemInfoPanel(const CosmeticItem& item) {
    infoPanel->SetDisplay(engine::Display::Flex);
    infoLabel->SetText(LocalText(engine::text::ToLower(NameOf(item.Type))));
    infoCollection->SetText(LocalText("collection") + ": " + ItemTexts::CollectionName(item.CaseId) + "\n" +
                            LocalText("rarity") + ": " + LocalText(NameOf(item.Rare)));
    // The table gives null for an item it doesn't know. That and a known item without a bonus both
    // end in the text for "absent".
    const auto known = Cloud::Instance()->Table<Collections>().FindItemById(item.Index).first;
    const auto bonus = known ? ItemTexts::Bonus(*known) : std::nullopt;
    infoBonus->SetText(LocalText("bonus") + ": " + bonus.value_or(LocalText("absent")));
}

} // namespace game::UI::UIWindows::Scripts
