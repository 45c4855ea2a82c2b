/*
 * Works out how an item wears and what the player reads about it, and turns it into its save
 * record. Kind and rod type aren't stored but looked up by Name in the equipment tables, so a name
 * they don't know gets a fallback. Wear is a countdown of catches that costs durability each time
 * it runs out.
 */
#include "game/economy/InventoryData.h"

#include "game/core/AssetsSystem.h"
#include "game/core/Shortcuts.h"
#include "game/economy/EquipmentKinds.h"
#include "game/fishing/catch/Tackle.h"
#include "game/platform/OrvexSDK.h"

#include "engine/base/Culture.h"

namespace game {

namespace {

constexpr int kCatchesPerValue = 10;

} // namespace

void InventoryData::AddFatigue() {
    if (--Fatigue > 0)
        return;
    // A rod with a Value of 5 gets 50 catches for each percent. A counter that stands at 0 runs
    // out at the next catch.
    Fatigue = Value * kCatchesPerValue;
    AddDepreciation(1);
}

RodType InventoryData::GetRodType() const {
    const auto place = FindEquipment(Name);
    if (!place)
        return RodType::Bottom;
    const auto has = [this](const char* part) { return Name.find(part) != std::string::npos; };
    switch (static_cast<EquipmentTable>(place->table)) {
    case EquipmentTable::FloatRods:
        return RodType::Float;
    case EquipmentTable::SpinningRods:
        return RodType::Spinning;
    // The order of the tests decides: a name with both Rod and Spin is a float rod, one with Spin
    // and Deep a bottom rod.
    case EquipmentTable::ExclusiveRods:
        // They say it in their names.
        if (has("Rod"))
            return RodType::Float;
        return has("Spin") && !has("Deep") ? RodType::Spinning : RodType::Bottom;
    default:
        return RodType::Bottom;
    }
}

std::string InventoryData::GetDescription() const {
    const auto kind = KindOfItem(Name);
    if (!kind)
        return "Error not description";
    const std::string value = std::to_string(Value);
    switch (*kind) {
    case InventoryType::Rods:
    case InventoryType::Lines:
        return LocalText("Maximum weight") + ": " + value + " " + LocalText("kg");
    case InventoryType::Reels:
        return LocalText("Power") + ": " + value + " %";
    case InventoryType::Hooks:
        // The chance comes from the table's row, because the Value of hooks is how many are left.
        return LocalText("Chance of disruption") + ": " + FindEquipment(Name)->row->EscapeChance();
    case InventoryType::Baits:
    case InventoryType::Accessories:
        return LocalText("Qty") + ": " + value + " " + LocalText("pcs");
    }
    return {};
}

std::string InventoryData::ToString() const {
    const auto& culture = OrvexSDK::Culture();
    return "Name: " + Name + "\nId: " + std::to_string(Id) + "\nValue: " + std::to_string(Value) +
           "\nCount: " + std::to_string(Count) +
           "\nTackle: " + (Tackle ? std::to_string(Tackle->Id) : "null") +
           "\nIsUsing: " + (IsUsing ? "True" : "False") + "\nDepreciation: " + culture.Format(Depreciation) +
           "\nFatigue: " + std::to_string(Fatigue);
}

InventorySaveData InventoryData::ToSaveData() const {
    // The values follow the field order of the save record. Value and Count are both int, so
    // swapping them would compile unnoticed. An item on no rod set gets -1.
    return {Name, Value, Count, Tackle ? Tackle->Id : -1, IsUsing, Depreciation, Id, Fatigue};
}

} // namespace game
