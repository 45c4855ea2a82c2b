#pragma once

#include "engine/base/Event.h"
#include "engine/scene/Singleton.h"
#include "game/records/Records.h"

#include <vector>

namespace game {

/// What a player gets for a new level: some silver, and a step in one of a few skills. The choice waits until
/// it is made, also across a restart, and several levels wait in their order.
class LevelRewards : public engine::Singleton<LevelRewards> {
public:
    /// Another choice waits.
    engine::Event<> OnGained;

    [[nodiscard]] bool HasChoice() const;
    /// The level that the next choice is for.
    [[nodiscard]] int Level() const;
    /// What comes with it.
    [[nodiscard]] int Silver() const;
    /// Some of the skills that may be raised, in any order.
    [[nodiscard]] static std::vector<SkillData> GetRandomSkillsArray();
    /// Pays the silver and raises the skill. Does nothing when no choice waits.
    void Take(SkillType skill);

    void Started() override;

private:
    void SetWaiting(int count);

    int waiting_ = 0;
    engine::Connections connections_;
    engine::Connection levelGained_;
};

} // namespace game
