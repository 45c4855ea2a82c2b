/*
 * Copies skill levels from the server into the player's skill list and sends raised skills back.
 * The server's kinds are one higher than the enum values, and ServerType is the one place that
 * converts them, for reading and writing alike.
 */
#include "game/progress/Skills.h"

#include "game/core/Shortcuts.h"
#include "game/net/CRUDType.h"
#include "game/net/CloudMessage.h"
#include "game/platform/ISaves.h"
#include "game/platform/OrvexSDK.h"
#include "game/progress/SkillsSystem.h"

#include <algorithm>

namespace game::GameLogic::Clouds::Tables {

using engine::json::At;
using engine::json::ToInt;

namespace {

/// The server counts the kinds from 1.
int ServerType(const SkillData& skill) {
    return static_cast<int>(skill.Type) + 1;
}

} // namespace

void Skills::DataHandler(const engine::Json& rows) {
    if (!rows.is_array())
        return;
    // The system's Skills() adds a record for every kind, so each valid row finds its place; the
    // plain save list is the fallback while there is no system.
    auto* system = SkillsSystem::Instance();
    auto& skills = system ? system->Skills() : Saved().Skills; // an old save may lack some
    for (const auto& row : rows) {
        const int type = ToInt(At(row, "type"));
        const auto skill = std::find_if(skills.begin(), skills.end(),
                                        [type](const auto& known) { return ServerType(known) == type; });
        // Only the level is taken from the row. Unknown kinds are skipped, and skills without a
        // row keep their level.
        if (skill != skills.end())
            skill->Level = ToInt(At(row, "level"));
    }
    // Called once after all rows, so the stats are worked out from the complete set of levels.
    if (system)
        system->SkillsLoaded();
}

void Skills::AddSkill(const SkillData& skill) {
    SendCloudMessage(Cloud::Packet::playerSkills, CRUDType::Create, ServerType(skill), skill.Level,
                     skill.Value);
}

void Skills::UpdateSkill(const SkillData& skill) {
    SendCloudMessage(Cloud::Packet::playerSkills, CRUDType::Update, ServerType(skill), skill.Level,
                     skill.Value);
}

} // namespace game::GameLogic::Clouds::Tables
