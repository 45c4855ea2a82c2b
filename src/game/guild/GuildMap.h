#pragma once

#include "engine/base/DateTime.h"
#include "engine/base/Event.h"
#include "game/net/ICloudHandler.h"

#include <map>
#include <memory>
#include <string>
#include <utility>
#include <vector>

namespace game::GameLogic::Clouds::Tables {

/// Which guild owns which fishing spot, and the tournaments for them.
class GuildMap : public ICloudHandler {
public:
    enum class GuildMapCloudTypes { OwnersMap = 0, LocationData = 1 };

    struct GMapOwner {
        int BaseId = 0;
        int LocationId = 0; // counted from 1
        int OwnerGuildId = 0;
        std::string FishTarget;

        [[nodiscard]] std::string ToString() const;
    };
    struct GMapLocationGuildStat {
        int GuildId = 0;
        int Points = 0;

        [[nodiscard]] std::string ToString() const;
    };
    /// Base and location are counted from 1 here. All times are universal.
    struct GMapLocationData {
        GMapOwner Owner;
        engine::DateTime StartTime;
        engine::DateTime EndTime;
        std::string FishTarget;
        engine::DateTime LastUpdated;
        engine::DateTime TimeSavedToCache;
        std::vector<GMapLocationGuildStat> DailyStats;
        std::vector<GMapLocationGuildStat> WeeklyStats;

        [[nodiscard]] std::string ToString() const;
    };

    /// The tournament asked for last; null before the first.
    std::shared_ptr<const GMapLocationData> CurrentLocationData;

    engine::Event<> OnCurrentLocationReceived;
    engine::Event<> OnGuildMapUpdated;

    void DataHandler(const engine::Json& data) override;

    /// The base counts from 0, the location from 1. Null when nobody is known.
    [[nodiscard]] const GMapOwner* GetLocationOwner(int baseId, int locationNumber) const;
    /// Both count from 0. The answer comes as `CurrentLocationData` and `OnCurrentLocationReceived`, at once
    /// if it is fresh.
    void GetLocationInfo(int baseId, int locationIndex);

private:
    void HandleOwners(const engine::Json& owners);
    void HandleLocation(const engine::Json& data);

    std::vector<GMapOwner> owners_;
    std::map<std::pair<int, int>, std::shared_ptr<const GMapLocationData>> cache_;
};

} // namespace game::GameLogic::Clouds::Tables
