#include "game/economy/InventoryData.h"

#include "game/core/AssetsSystem.h"
#include "game/world/Tackle.h"

#include <algorithm>

namespace game {

namespace {

constexpr int kCatchesPerValue = 10;

} // namespace

void InventoryData::AddFatigue() {
    if (--Fatigue > 0)
        return;
    Fatigue = Value * kCatchesPerValue;
    AddDepreciation(1);
}

RodType InventoryData::GetRodType() const {
    const auto* assets = AssetsSystem::Instance();
    const auto isIn = [&](EquipmentTable table) {
        const auto number = static_cast<std::size_t>(table);
        if (!assets || number >= assets->EquipmentTablesV2.size())
            return false;
        const auto& rows = assets->EquipmentTablesV2[number];
        return std::any_of(rows.begin(), rows.end(), [this](const auto& row) { return row.Name == Name; });
    };
    if (isIn(EquipmentTable::FloatRods))
        return RodType::Float;
    if (isIn(EquipmentTable::SpinningRods))
        return RodType::Spinning;
    if (isIn(EquipmentTable::BottomRods) || !isIn(EquipmentTable::ExclusiveRods))
        return RodType::Bottom;
    // Exclusive rods say it in their names.
    const auto has = [this](const char* part) { return Name.find(part) != std::string::npos; };
    if (has("Rod"))
        return RodType::Float;
    return has("Spin") && !has("Deep") ? RodType::Spinning : RodType::Bottom;
}

InventorySaveData InventoryData::ToSaveData() const {
    return {Name, Value, Count, Tackle ? Tackle->Id : -1, IsUsing, Depreciation, Id, Fatigue};
}

} // namespace game
