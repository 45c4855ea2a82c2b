#pragma once

#include "game/net/ICloudHandler.h"
#include "game/records/Records.h"

namespace game::GameLogic::Clouds::Tables {

/// The levels of the player's skills.
class Skills : public ICloudHandler {
public:
    void DataHandler(const engine::Json& rows) override;

    /// For a skill that just reached level 1.
    static void AddSkill(const SkillData& skill);
    static void UpdateSkill(const SkillData& skill);
};

} // namespace game::GameLogic::Clouds::Tables
