#pragma once

#include "engine/scene/Singleton.h"
#include "game/Namespaces.h"
#include "game/records/Records.h"

#include <memory>
#include <string>
#include <vector>

namespace engine {
class Sprite;
}

namespace game {

/// The player's skills and how often each was raised. The list itself is that of the save record.
class SkillsSystem : public engine::Singleton<SkillsSystem> {
public:
    [[nodiscard]] std::vector<SkillData>& Skills();

    /// The server's skills were written into the list: everything that depends on them is worked out anew.
    void SkillsLoaded();
    /// Chosen at a new level: one level more, stored on the server, in force at once.
    void RaiseSkill(SkillType type);

    /// Those that may be raised at the player's level.
    [[nodiscard]] std::vector<SkillData> GetAvailableSkills();
    /// -1 when there is none.
    [[nodiscard]] int GetSkillIndexByType(SkillType type);
    [[nodiscard]] static std::shared_ptr<engine::Sprite> GetSkillSpriteBySkillName(const std::string& name);
    [[nodiscard]] static std::shared_ptr<engine::Sprite> GetSkillSpriteBySkillType(SkillType type);

    /// How a skill is shown.
    [[nodiscard]] static std::string GetName(const SkillData& skill);
    [[nodiscard]] static std::string GetDescription(const SkillData& skill);
    [[nodiscard]] static std::shared_ptr<engine::Sprite> GetImage(const SkillData& skill);

private:
    std::vector<SkillData> ownSkills_; // only until there is a save record
};

} // namespace game
