/*
 * Decides which of the player's things fit a slot of a tackle, and moves them in and out of it.
 * ItemsFor lists the candidates by the rod in the tackle; Fit takes the line out of the water and
 * then puts one of them in. Rod, reel and line go through FitToOne, hook and bait through
 * FitStack, because a stack may serve two tackles at once. The slot, the item's Tackle pointer and
 * its IsUsing flag describe one state, so they have to agree before Write passes the item on.
 */
#include "game/fishing/TackleFitting.h"

#include "game/core/EquipmentTables.h"
#include "game/economy/EquipmentKinds.h"
#include "game/economy/Inventories.h"
#include "game/economy/Inventory.h"
#include "game/fishing/catch/Fish.h"
#include "game/fishing/catch/Tackle.h"
#include "game/world/Game.h"
#include "game/world/LocalPlayer.h"
#include "game/world/Player.h"

#include <algorithm>
#include <utility>

namespace game {
namespace {

using Item = TackleFitting::Item;

// An item found in neither table counts as Bottom, so that kind is a remainder and not a lookup.
RodType TypeByTable(const InventoryData& item, EquipmentTable floatTable, EquipmentTable spinningTable) {
    const auto place = FindEquipment(item.Name);
    if (place && place->table == static_cast<int>(floatTable))
        return RodType::Float;
    if (place && place->table == static_cast<int>(spinningTable))
        return RodType::Spinning;
    return RodType::Bottom;
}

void Write(const InventoryData& item) {
    Inventories::UpdateItem(item.ToSaveData());
}

// Inventory types are numbered one above the slots: Rod is slot 0 and type 1. A negative second
// index means that the player no longer has the item.
bool IsOwned(const InventoryData& item, TackleSlot slot) {
    auto& inventory = LocalPlayer().Inventory();
    return inventory.GetItemIndex(static_cast<InventoryType>(static_cast<int>(slot) + 1), item.Id).second >=
           0;
}

/// Back into the bag, unless the other tackle uses the same pack.
void Release(Tackle::Item& slot) {
    // The slot is emptied before the search below, so that the search finds only other places that
    // still hold the item.
    const Tackle::Item item = std::exchange(slot, nullptr);
    if (!item)
        return;
    item->Tackle = nullptr;
    for (Tackle* tackle : Game::Instance()->Tackles())
        for (const auto* other : tackle->Slots())
            if (*other == item)
                item->Tackle = tackle;
    item->IsUsing = item->Tackle != nullptr;
    Write(*item);
}

void TakeOutOfWater(Tackle& tackle) {
    if (tackle.CurrentFish() && tackle.CurrentFish()->IsFight)
        tackle.Dump();
    tackle.SetDefault();
    tackle.RemoteTackleLine();
}

/// A rod, reel or line belongs to one tackle at a time.
void FitToOne(Tackle& tackle, TackleSlot place, const Item& item) {
    const auto index = static_cast<std::size_t>(place);
    auto& slot = *tackle.Slots()[index];
    if (slot == item)
        return;
    if (Tackle* other = item->IsUsing ? item->Tackle : nullptr; other && other != &tackle) {
        // The other tackle's slot is emptied without Release, because the item stays in use and
        // only changes its owner.
        other->SetDefault();
        *other->Slots()[index] = nullptr;
    }
    Release(slot);
    slot = item;
    item->IsUsing = true;
    if (place != TackleSlot::Rod)
        return;
    const RodType rod = tackle.GetCurrentRodType();
    // After a change of rod, a hook for another kind of rod cannot stay on.
    if (tackle.Hook && TackleFitting::HookType(*tackle.Hook) != rod)
        Release(tackle.Hook);
    if (tackle.Bait && TackleFitting::BaitType(*tackle.Bait) != rod)
        Release(tackle.Bait);
}

/// A stack of hooks or baits may serve both tackles.
void FitStack(Tackle& tackle, TackleSlot place, const Item& item) {
    auto& slot = *tackle.Slots()[static_cast<std::size_t>(place)];
    if (slot != item)
        Release(slot);
    slot = item;
    item->IsUsing = true;
}

} // namespace

RodType TackleFitting::HookType(const InventoryData& hook) {
    return TypeByTable(hook, EquipmentTable::Hooks, EquipmentTable::Leashes);
}

RodType TackleFitting::BaitType(const InventoryData& bait) {
    return TypeByTable(bait, EquipmentTable::Baits, EquipmentTable::SpinningBaits);
}

std::vector<Item> TackleFitting::ItemsFor(const Tackle* tackle, TackleSlot slot) {
    const RodType rod = tackle ? tackle->GetCurrentRodType() : RodType::Float;
    auto items = LocalPlayer().Inventory().ListOf(static_cast<InventoryType>(static_cast<int>(slot) + 1));
    std::erase_if(items, [&](const Item& item) {
        if (slot == TackleSlot::Hook)
            return HookType(*item) != rod;
        // Hooks must match the rod's kind exactly, but float and bottom rods share their baits;
        // only spinning is kept apart.
        return slot == TackleSlot::Bait &&
               (BaitType(*item) == RodType::Spinning) != (rod == RodType::Spinning);
    });
    return items;
}

bool TackleFitting::Fit(Tackle& tackle, TackleSlot slot, const Item& item) {
    if (!item)
        return false;
    TakeOutOfWater(tackle);
    if (!IsOwned(*item, slot))
        return false; // the fish took the last of it
    slot <= TackleSlot::Line ? FitToOne(tackle, slot, item) : FitStack(tackle, slot, item);
    // The owner is set after the fitting, because FitToOne still reads the previous one to empty
    // its slot.
    item->Tackle = &tackle;
    Write(*item);
    return true;
}

void TackleFitting::ThrowAway(Item item) {
    if (!item)
        return;
    // A stack of hooks or baits can hang on more than one tackle, so the search does not stop at
    // the first.
    for (Tackle* tackle : Game::Instance()->Tackles()) {
        const auto slots = tackle->Slots();
        if (std::any_of(slots.begin(), slots.end(), [&](const auto* slot) { return *slot == item; }))
            TakeOutOfWater(*tackle);
    }
    LocalPlayer().Inventory().RemoveItem(std::move(item));
}

void TackleFitting::TakeOff(Tackle& tackle) {
    for (auto* slot : tackle.Slots())
        Release(*slot);
}

} // namespace game
