/*
 * Keeps what the server last told about the guilds' contest for waters: who owns which, and the
 * details of a location's tournament. Replies enter through DataHandler, which passes them on by
 * their type; callers ask with GetLocationInfo and get the result through CurrentLocationData and
 * OnCurrentLocationReceived, from the cache or after a reply. Base numbers need care: owners_
 * counts them from 0, the cache keys from 1 as the server's rows do.
 */
#include "game/guild/GuildMap.h"

#include "engine/base/Culture.h"
#include "engine/base/Log.h"
#include "engine/scene/Scene.h"
#include "game/net/CloudMessage.h"
#include "game/platform/OrvexSDK.h"

#include <algorithm>
#include <optional>

namespace game::GameLogic::Clouds::Tables {

using engine::DateTime;
using engine::Json;
using engine::json::At;
using engine::json::ToInt;
using engine::json::ToText;

namespace {

constexpr double kCacheLifeTime = 15; // seconds

engine::WallClock& Clock() {
    return engine::Scene::Current()->GetWallClock();
}

// Text that is no date gives nothing instead of some default, which lets HandleLocation reject the
// reply.
std::optional<DateTime> ReadUtc(const Json& value) {
    const auto date = OrvexSDK::Culture().ParseDate(ToText(value));
    return date ? std::optional(Clock().ToUtc(*date)) : std::nullopt;
}

// The member with the points is a parameter because daily rows call it "count" and weekly ones
// "points".
std::vector<GuildMap::GMapLocationGuildStat> ReadStats(const Json& rows, const char* pointsMember) {
    std::vector<GuildMap::GMapLocationGuildStat> stats;
    for (const auto& row : rows)
        stats.push_back({ToInt(At(row, "guild_id")), ToInt(At(row, pointsMember))});
    return stats;
}

GuildMap::GMapOwner ReadOwner(const Json& row) {
    return {ToInt(At(row, "baseId")), ToInt(At(row, "locationId")), ToInt(At(row, "ownerGuildId")),
            ToText(At(row, "fishTarget"))};
}

std::string Join(const std::vector<GuildMap::GMapLocationGuildStat>& stats) {
    std::string text;
    for (const auto& stat : stats)
        text += (text.empty() ? "" : ", ") + stat.ToString();
    return text.empty() ? "No Stats" : text;
}

} // namespace

std::string GuildMap::GMapOwner::ToString() const {
    return "BaseId: " + std::to_string(BaseId) + ", LocationId: " + std::to_string(LocationId) +
           ", OwnerGuildId: " + std::to_string(OwnerGuildId) + " , FishTarget: " + FishTarget;
}

std::string GuildMap::GMapLocationGuildStat::ToString() const {
    return "[GuildId: " + std::to_string(GuildId) + ", Points: " + std::to_string(Points) + "]";
}

std::string GuildMap::GMapLocationData::ToString() const {
    constexpr const char* kPattern = "yyyy-MM-dd HH:mm";
    return "Owner: " + Owner.ToString() + ", StartTime: " + StartTime.Format(kPattern) +
           ", EndTime: " + EndTime.Format(kPattern) + ", FishTarget: " + FishTarget +
           ", LastUpdated: " + LastUpdated.Format(kPattern) +
           ", TimeSavedToCache: " + TimeSavedToCache.Format(kPattern) + ", DailyStats: " + Join(DailyStats) +
           ", WeeklyStats: " + Join(WeeklyStats);
}

// The pointer leads into owners_, so it is only good until the next list of owners arrives.
const GuildMap::GMapOwner* GuildMap::GetLocationOwner(int baseId, int locationNumber) const {
    const auto owner = std::find_if(owners_.begin(), owners_.end(), [&](const auto& known) {
        return known.BaseId == baseId && known.LocationId == locationNumber;
    });
    return owner == owners_.end() ? nullptr : &*owner;
}

void GuildMap::GetLocationInfo(int baseId, int locationIndex) {
    // Arguments count from 0, keys from 1: base 0 and index 2 look up {1, 3}. The request below
    // sends the arguments as they came.
    const auto known = cache_.find({baseId + 1, locationIndex + 1});
    const bool isFresh =
        known != cache_.end() &&
        known->second->TimeSavedToCache + engine::FromSeconds(kCacheLifeTime) > Clock().UtcNow();
    if (!isFresh) {
        SendCloudMessage(Cloud::Packet::guildMap, GuildMapCloudTypes::LocationData, baseId, locationIndex);
        return;
    }
    CurrentLocationData = known->second;
    // On a cache hit the event is raised before this method returns; otherwise it follows when the
    // reply comes.
    OnCurrentLocationReceived();
}

void GuildMap::DataHandler(const Json& data) {
    // A reply without a type yields -1, which matches no case, so it is dropped.
    switch (static_cast<GuildMapCloudTypes>(ToInt(At(data, "GMapCloudType"), -1))) {
    case GuildMapCloudTypes::OwnersMap:
        return HandleOwners(At(data, "OwnersMap"));
    case GuildMapCloudTypes::LocationData:
        return HandleLocation(data);
    }
}

void GuildMap::HandleOwners(const Json& owners) {
    owners_.clear();
    cache_.clear(); // another round may have begun
    for (const auto& row : owners) {
        owners_.push_back(ReadOwner(row));
        --owners_.back().BaseId; // the game counts bases from 0
    }
    OnGuildMapUpdated();
}

void GuildMap::HandleLocation(const Json& data) {
    const Json& location = At(data, "LocationData");
    const auto start = ReadUtc(At(location, "startTime"));
    const auto end = ReadUtc(At(location, "endTime"));
    const auto updated = ReadUtc(At(location, "lastUpdated"));
    if (!start || !end || !updated) {
        engine::Log::Warning("The server sent a tournament without readable dates.");
        return;
    }
    const auto owner = ReadOwner(location);
    // The time of saving comes from the game's clock at arrival, not from the reply, because
    // GetLocationInfo measures the entry's age with that same clock.
    CurrentLocationData = std::make_shared<GMapLocationData>(GMapLocationData{
        owner, *start, *end, owner.FishTarget, *updated, Clock().UtcNow(),
        ReadStats(At(data, "DayStats"), "count"), ReadStats(At(data, "WeeklyStats"), "points")});
    // The owner's numbers are used as sent, without the step down that HandleOwners makes, so they
    // match the keys that GetLocationInfo builds.
    cache_[{owner.BaseId, owner.LocationId}] = CurrentLocationData;
    OnCurrentLocationReceived();
}

} // namespace game::GameLogic::Clouds::Tables
