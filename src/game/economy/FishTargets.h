#pragma once

#include "game/net/ICloudHandler.h"

namespace game::GameLogic::Clouds::Tables {

/// The four species that sell best at the moment.
class FishTargets : public ICloudHandler {
public:
    void DataHandler(const engine::Json& rows) override;

    /// `position` is 1 to 4.
    static void UpdateFishTarget(int position, int fishIndex);
};

} // namespace game::GameLogic::Clouds::Tables
