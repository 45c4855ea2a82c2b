/*
 * Carries the player's catch records between the server and `FishingSystem`, which holds them.
 * Rows from the server replace the held records; additions and updates go out through `Send`.
 */
#include "game/fishing/FishPersonalStat.h"

#include "game/fishing/catch/FishingSystem.h"
#include "game/net/CloudMessage.h"

namespace game::GameLogic::Clouds::Tables {

using engine::json::At;
using engine::json::ToInt;

void FishPersonalStat::DataHandler(const engine::Json& rows) {
    auto* system = FishingSystem::Instance();
    // Tested before the clearing, so a reply that isn't a list leaves the old records in place.
    if (!system || !rows.is_array())
        return;
    system->FishPersonalStatDatas.clear();
    for (const auto& row : rows) {
        FishPersonalStatData stat;
        stat.FishIndex = ToInt(At(row, "fish_index"));
        stat.Catched = ToInt(At(row, "catched"));
        stat.MaxWeight = engine::json::ToFloat(At(row, "max_weight"));
        stat.TotalWeight = engine::json::ToDouble(At(row, "total_weight"));
        system->AddFishPersonalStat(stat);
    }
}

void FishPersonalStat::Send(CRUDType operation, const FishPersonalStatData& stat) {
    // Both operations send the same four values in the same order, and the species' index tells
    // the server which record is meant.
    SendCloudMessage(Cloud::Packet::playerFishPersonalStat, operation, stat.FishIndex, stat.Catched,
                     stat.MaxWeight, stat.TotalWeight);
}

void FishPersonalStat::AddFishPersonalStat(const FishPersonalStatData& stat) {
    Send(CRUDType::Create, stat);
}

void FishPersonalStat::UpdateFishPersonalStat(const FishPersonalStatData& stat) {
    Send(CRUDType::Update, stat);
}

} // namespace game::GameLogic::Clouds::Tables
