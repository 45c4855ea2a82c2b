#pragma once

#include "game/records/Records.h"

#include <vector>

namespace engine {
class Scene;
}

namespace game {

/// Draws new quests. Used by `QuestSystem`.
class QuestMaker {
public:
    explicit QuestMaker(engine::Scene& scene) : scene_(scene) {}

    // Of the first type that the list lacks; without any when it has all.
    [[nodiscard]] QuestData MakeDaily(const std::vector<QuestData>& present) const;
    [[nodiscard]] QuestData MakeWeekly(const std::vector<QuestData>& present) const;

private:
    [[nodiscard]] QuestData MakeEmpty(int days) const;
    void ChooseFish(QuestData& quest) const;
    void ChooseBait(QuestData& quest) const;

    engine::Scene& scene_;
};

} // namespace game
