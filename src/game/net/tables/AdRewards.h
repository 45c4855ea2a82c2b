#pragma once

#include "game/net/ICloudHandler.h"

namespace game::GameLogic::Clouds::Tables {

/// How many rewarded adverts were watched towards each reward.
class AdRewards : public ICloudHandler {
public:
    void DataHandler(const engine::Json& rows) override;

    /// `position` counts from 1.
    static void UpdateAdReward(int position, int value);
};

} // namespace game::GameLogic::Clouds::Tables
