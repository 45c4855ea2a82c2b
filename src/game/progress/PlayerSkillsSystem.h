#pragma once

#include "engine/base/Event.h"
#include "engine/scene/Singleton.h"
#include "game/Namespaces.h"
#include "game/records/Records.h"

#include <vector>

namespace game {

/// What the player's skills are worth: level times value, plus the bonuses of the clothes that are worn.
/// Every rule that a skill changes asks here.
class PlayerSkillsSystem : public engine::Singleton<PlayerSkillsSystem> {
public:
    void Started() override;

    [[nodiscard]] SkillData GetFinalSkill(SkillType type);
    /// The value alone; 0 when there is no such system.
    [[nodiscard]] static float FinalValue(SkillType type);
    [[nodiscard]] const std::vector<SkillData>& FinalSkills() const { return finalSkills_; }
    void RecalculateStats();

    engine::Event<> OnFinalStatsUpdated;

private:
    std::vector<SkillData> finalSkills_;
    engine::Connections connections_;
};

} // namespace game
