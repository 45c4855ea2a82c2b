/*
 * Shows what the active tackle holds in its five slots and lists the items that can go into the
 * slot the player clicks. OpenSlot remembers the slot in BtnId and fills the list; a click on a
 * row hands its item to TackleFitting for that same slot, and the slots are then drawn again.
 * Changes in the inventory come in through ItemsChanged. FindElements must have run before a slot
 * is opened or drawn.
 */
#include "game/fishing/ui/TackleChooseItemWindow.h"

#include "game/core/AssetsSystem.h"
#include "game/core/Shortcuts.h"
#include "game/economy/EquipmentKinds.h"
#include "game/economy/Inventories.h"
#include "game/economy/Inventory.h"
#include "game/fishing/TackleFitting.h"
#include "game/fishing/catch/Fish.h"
#include "game/fishing/catch/Tackle.h"
#include "game/ui/framework/UtilsUI.h"
#include "game/world/Game.h"
#include "game/world/LocalPlayer.h"
#include "game/world/Player.h"

#include <cmath>

namespace game::Windows {
namespace {

constexpr auto kRow = engine::Color::FromBytes(26, 30, 36, 225);
constexpr auto kActive = engine::Color::FromBytes(255, 255, 50);
constexpr auto kBorder = engine::Color::FromBytes(36, 40, 46);
constexpr auto kHeading = engine::Color::FromBytes(16, 20, 26);
constexpr float kLowDurability = 25;

struct SlotTexts {
    const char* id; // begins the names of its elements
    const char* name;
    const char* column;
    const char* placeholder;
};
// Indexed by slot number, so the order must match kRod to kBait, as well as TackleSlot and the
// order of Tackle::Slots().
constexpr SlotTexts kSlots[] = {
    {"rod", "RodSett", "Maximum weight", "fishing-rod"},
    {"reel", "Reels", "Power", "fishing-reel"},
    {"line", "Line", "Maximum weight", "fishing-line"},
    {"hook", "Hooks", "Qty", "fishing-hook"},
    {"bait", "Baits", "Qty", "earthw"},
};

Tackle* ActiveTackle() {
    return Game::Instance() ? Game::Instance()->GetActiveTackle() : nullptr;
}

// A reel with the value 40 reads "40%", while a rod or line gets the word for kilograms. From
// kHook on the value is a number of pieces, which relies on hook and bait being the last slots.
std::string ValueText(int slot, const InventoryData& item) {
    const std::string value = std::to_string(item.Value);
    if (slot == TackleChooseItemWindow::kReel)
        return value + "%";
    const bool isStack = slot >= TackleChooseItemWindow::kHook;
    return value + " " + LocalText(isStack ? "pcs" : "kg");
}

std::string RodKindKey(RodType type) {
    switch (type) {
    case RodType::Float:
        return "RodReductionFloat";
    case RodType::Spinning:
        return "RodReductionSpinning";
    case RodType::Bottom:
        break;
    }
    return "RodReductionBottom";
}

const char* HookHeading(RodType type) {
    switch (type) {
    case RodType::Bottom:
        return "Feeders";
    case RodType::Spinning:
        return "Leashes";
    case RodType::Float:
        break;
    }
    return "Hooks";
}

} // namespace

void TackleChooseItemWindow::Created(const WindowSet& /*others*/) {
    // The inventory can be followed only once there is a player. Assigning itemsChanged_ drops the
    // subscription to an earlier player's inventory.
    playerCreated_ = Game::Instance()->OnPlayerCreated.Connect([this] {
        itemsChanged_ = LocalPlayer().Inventory().OnItemsChanged.Connect([this] { ItemsChanged(); });
    });
}

void TackleChooseItemWindow::FindElements() {
    auto& root = Document().Root();
    Bind(root);
    SetWindow(root.Find("tackle-settings-panel"));
    for (std::size_t slot = 0; slot < slotButtons_.size(); ++slot) {
        const std::string id = kSlots[slot].id;
        slotButtons_[slot] = root.Find(id + "-settings-elem");
        images_[slot] = root.Find(id + "-settings-elem-image");
        stats_[slot] = root.Find<engine::Label>(id + "-settings-stat-label");
        // Slots from wear_.size() on have no wear label, so the kinds that show wear must come
        // first in the order.
        if (slot < wear_.size())
            wear_[slot] = root.Find<engine::Label>(id + "-settings-depreciation");
    }
    for (auto* label : {&title->ValueName, &title->ValueChanged})
        label->SetColor(kActive);
    title->SetBorderColor(kHeading);
    title->SetBackgroundColor(kHeading);
    for (auto* label : stats_)
        label->SetVisibility(engine::Visibility::Hidden);
    for (auto* label : wear_)
        label->SetVisibility(engine::Visibility::Hidden);
    RegisterCallbacks();
}

void TackleChooseItemWindow::RegisterCallbacks() {
    Window()->OnClick(this, [this] {
        Hide();
        CloseWindow();
    });
    for (int slot = kRod; slot <= kBait; ++slot) {
        auto& button = *slotButtons_[static_cast<std::size_t>(slot)];
        button.OnClick(this, [this, slot] { OpenSlot(slot); });
        UtilsUI::PlayOnHover(button, *this);
    }
}

void TackleChooseItemWindow::OpenSlot(int slot) {
    // The heading is set before SetScrollView, which replaces it for hooks with one that suits the
    // rod.
    title->ValueName.SetText(LocalText(kSlots[slot].name));
    title->ValueChanged.SetText(LocalText(kSlots[slot].column));
    SetScrollView(slot);
    // The rows don't carry their slot: SelectItem and RefreshList rely on this value to know which
    // list is open.
    BtnId = slot;
    Show();
    if (slot == kReel)
        RodClickedBtn();
}

void TackleChooseItemWindow::Show() {
    Window()->SetDisplay(engine::Display::Flex);
    PlaySound("uiclick");
}

void TackleChooseItemWindow::Hide() {
    Window()->SetDisplay(engine::Display::None);
    // It is the first tackle that counts here, not the active one. TackleCompleted is called at
    // each hiding while that tackle is complete, so whatever it triggers has to bear repeats.
    const auto& tackles = Game::Instance()->Tackles();
    if (!tackles.empty() && tackles.front()->IsTackleComplete())
        TackleCompleted();
}

engine::Element* TackleChooseItemWindow::GetFirstElementInScrollView() const {
    return scrollView->ChildCount() == 0 ? nullptr : &scrollView->Child(0);
}

void TackleChooseItemWindow::UpdateTackleItems() {
    Tackle* tackle = ActiveTackle();
    // An inventory change can arrive before FindElements has set the window, and then there are no
    // slot elements to draw on.
    if (!tackle || !Window())
        return;
    const auto slots = tackle->Slots();
    for (int slot = kRod; slot <= kBait; ++slot)
        ShowSlot(slot, *slots[static_cast<std::size_t>(slot)]);
}

void TackleChooseItemWindow::ItemsChanged() {
    // The list is rebuilt only while it can be seen, as OpenSlot fills it anew anyway. The slots
    // are brought up to date in either case.
    if (Window() && Window()->IsShown())
        RefreshList();
    UpdateTackleItems();
}

// A null item means an empty slot: it gets the placeholder picture and the "empty" class, and its
// labels are hidden.
void TackleChooseItemWindow::ShowSlot(int slot, const Item& item) {
    const auto index = static_cast<std::size_t>(slot);
    const auto visibility = engine::VisibleIf(item != nullptr);
    if (const auto* assets = AssetsSystem::Instance())
        images_[index]->SetBackgroundImage(item ? assets->GetSpriteByName(item->Name)
                                                : assets->GetSpriteByNameCompare(kSlots[slot].placeholder));
    slotButtons_[index]->SetClass("empty", !item);
    stats_[index]->SetVisibility(visibility);
    if (item)
        stats_[index]->SetText(ValueText(slot, *item));
    if (index >= wear_.size())
        return;
    wear_[index]->SetVisibility(visibility);
    if (!item)
        return;
    // The text is rounded but the comparison isn't: 24.6 shows as 25 and is marked low, while
    // exactly 25 isn't.
    wear_[index]->SetText(std::to_string(std::lrint(item->Depreciation)));
    wear_[index]->SetClass("low", item->Depreciation < kLowDurability);
}

void TackleChooseItemWindow::SetScrollView(int slot) {
    scrollView->Clear();
    // The third kind of slot text depends on the rod: feeders, leashes or hooks. Without an active
    // tackle it falls back to the float rod's "Hooks".
    if (slot == kHook)
        title->ValueName.SetText(
            LocalText(HookHeading(ActiveTackle() ? ActiveTackle()->GetCurrentRodType() : RodType::Float)));
    for (const Item& item : TackleFitting::ItemsFor(ActiveTackle(), static_cast<TackleSlot>(slot))) {
        std::string name = LocalItemName(item->Name);
        if (slot == kRod)
            name = "[" + LocalText(RodKindKey(item->GetRodType())) + "] " + name;
        AddRow(item, name, ValueText(slot, *item));
    }
    scrollView->SetOffset({});
}

/// The player goes on looking where he was.
void TackleChooseItemWindow::RefreshList() {
    // Must be read first, because SetScrollView clears the list and scrolls it back to the top.
    const engine::Vec2 offset = scrollView->Offset();
    SetScrollView(BtnId);
    scrollView->SetOffset(offset);
}

void TackleChooseItemWindow::AddRow(const Item& item, const std::string& name, const std::string& value) {
    auto& row = scrollView->Add<TackleChooseItemElement>();
    row.InventoryData = item;
    row.IsUsing = item->IsUsing;
    row.ValueName.SetText(name);
    row.ValueChanged.SetText(value);
    row.SetBorderColor(kBorder);
    row.SetBackgroundColor(kRow);
    row.UpdateIsUsing();
    row.SetInlineStyle("margin: 1px 3px; border-radius: 15px");
    row.AddClass("cursor-b");
    // The handler keeps its own copy of the item, since the reference passed in need not outlive
    // this call.
    row.OnClick(this, [this, item] { SelectItem(item); });
    row.On<engine::PointerEnterEvent>(this, [&row] {
        PlaySound("uihover");
        row.SetBorderColor(kActive);
    });
    row.On<engine::PointerLeaveEvent>(this, [&row] { row.SetBorderColor(kBorder); });
}

void TackleChooseItemWindow::SelectItem(const Item& item) {
    PlaySound("uiclick");
    Tackle* tackle = ActiveTackle();
    // A refused item leaves the method here, so no event is raised and the slots stay as they are.
    if (!tackle || !TackleFitting::Fit(*tackle, static_cast<TackleSlot>(BtnId), item))
        return;
    // Only a new rod raises this event; the fishing screen answers it by updating the rods and
    // hiding the depth settings.
    if (BtnId == kRod)
        OnRodFitted(*tackle);
    OnTackleItemChanged();
    UpdateTackleItems();
}

} // namespace game::Windows
