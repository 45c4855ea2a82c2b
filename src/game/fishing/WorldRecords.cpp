/*
 * Turns the server's message about world records into the sorted list that the fishing system
 * holds. ReadWorldRecords registers the handler, TakeWorldRecords replaces the whole list with
 * each message, and ReadWorldRecord converts a single row.
 */
#include "game/fishing/WorldRecords.h"

#include "engine/base/Culture.h"
#include "engine/base/Log.h"
#include "game/fishing/catch/FishingSystem.h"
#include "game/net/ServerMessages.h"
#include "game/platform/OrvexSDK.h"

#include <algorithm>

namespace game {

using engine::Json;
using engine::json::At;
using engine::json::ToInt;
using engine::json::ToText;

namespace {

WorldRecordData ReadWorldRecord(const Json& row) {
    WorldRecordData record;
    record.FishIndex = ToInt(At(row, "fish_index"));
    record.FishName = ToText(At(row, "fish_name"));
    record.FishWeight = engine::json::ToFloat(At(row, "fish_weight"));
    record.PlayerId = ToInt(At(row, "player_id"));
    record.BaseId = ToInt(At(row, "base_id"));
    // The server's numbers are shifted on the way in: location_id 2 becomes LocationId 3, and
    // title_id 2 becomes PlayerTitle 1.
    record.LocationId = ToInt(At(row, "location_id")) + 1;
    record.BaitName = ToText(At(row, "bait_name"));
    record.Date = ToText(At(row, "date"));
    record.PlayerName = ToText(At(row, "user_name"));
    record.PlayerLevel = ToInt(At(row, "level"));
    record.PlayerTitle = ToInt(At(row, "title_id")) - 1;
    record.GuildId = ToInt(At(row, "guild_id"));
    record.GuildName = ToText(At(row, "guild_name"));
    return record;
}

void TakeWorldRecords(const Json& rows) {
    auto* fishing = FishingSystem::Instance();
    if (!fishing)
        return;
    auto& records = fishing->FishesWorldRecord;
    records.clear();
    // There can be no more records than known species. A longer list is refused as a whole: the
    // records stay empty and no update is announced.
    if (rows.size() > FishTable::EnglishNames().size()) {
        engine::Log::Warning("Размер списка FishesEngNames меньше, чем количество записей в records.");
        return;
    }
    for (const auto& row : rows)
        records.push_back(ReadWorldRecord(row));
    const auto& culture = OrvexSDK::Culture();
    // Names are ordered by the rules of the platform's language; rows with equal names keep the
    // server's order.
    std::stable_sort(records.begin(), records.end(), [&culture](const auto& a, const auto& b) {
        return culture.Compare(a.FishName, b.FishName) < 0;
    });
    fishing->OnWorldRecordsUpdated();
}

} // namespace

void ReadWorldRecords(ServerMessages& messages) {
    messages.Read(PacketTypes::worldRecords, NeverPays,
                  [](const Json& message) { TakeWorldRecords(ServerMessages::Element(message, 1)); });
}

} // namespace game
