#pragma once

#include "engine/base/Event.h"
#include "game/net/ICloudHandler.h"
#include "game/records/Records.h"

#include <vector>

namespace game::GameLogic::Clouds::Tables {

/// How many rewarded adverts were watched towards each reward.
class AdRewards : public ICloudHandler {
public:
    /// One for each of the bank's rewarded adverts, in their order. Empty until the server told.
    std::vector<RewardAdStat> RewardStats;
    engine::Event<> OnRewardStatsReceived;

    void DataHandler(const engine::Json& rows) override;

    /// `position` counts from 1.
    static void UpdateAdReward(int position, int value);
};

} // namespace game::GameLogic::Clouds::Tables
