/*
 * Carries the four wanted species between the save record and the server: rows that arrive
 * overwrite the saved fields, and a change goes out as one update message.
 */
#include "game/economy/FishTargets.h"

#include "game/net/CRUDType.h"
#include "game/net/CloudMessage.h"
#include "game/platform/ISaves.h"
#include "game/platform/OrvexSDK.h"

namespace game::GameLogic::Clouds::Tables {

using engine::json::At;
using engine::json::ToInt;

void FishTargets::DataHandler(const engine::Json& rows) {
    if (!rows.is_array())
        return;
    auto& saved = OrvexSDK::Saves()->StoredData;
    for (const auto& row : rows) {
        const int fish = ToInt(At(row, "target_fish_index"));
        switch (ToInt(At(row, "target_position"))) {
        case 1:
            saved.FishTarget1 = fish;
            break;
        case 2:
            saved.FishTarget2 = fish;
            break;
        case 3:
            saved.FishTarget3 = fish;
            break;
        case 4:
            saved.FishTarget4 = fish;
            break;
        // A position outside 1 to 4 has no field in the record and is passed over; a position
        // without a row keeps its earlier species.
        default:
            break;
        }
    }
}

void FishTargets::UpdateFishTarget(int position, int fishIndex) {
    SendCloudMessage(Cloud::Packet::playerFishTargets, CRUDType::Update, position, fishIndex);
}

} // namespace game::GameLogic::Clouds::Tables
