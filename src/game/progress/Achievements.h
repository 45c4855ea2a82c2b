/*
 * Declares the handler that fills the saved achievements from cloud rows and the sender that
 * reports one record back.
 */
#pragma once

#include "game/net/ICloudHandler.h"
#include "game/records/Records.h"

namespace game::GameLogic::Clouds::Tables {

/// The achievements with levels.
class Achievements : public ICloudHandler {
public:
    void DataHandler(const engine::Json& rows) override;

    static void UpdateAchievement(const AchievementDataV2& achievement);
};

} // namespace game::GameLogic::Clouds::Tables
