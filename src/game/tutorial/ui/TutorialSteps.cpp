/*
 * Edits and chains rows of steps: a replaced step keeps its position, and joined lessons follow
 * one another in the order given.
 */
#include "game/tutorial/ui/TutorialSteps.h"

#include <algorithm>

namespace game::tutorial {

void Replace(TutorialScript::Steps& steps, TutorialScript::Steps others) {
    for (auto& other : others) {
        const auto found = std::find_if(steps.begin(), steps.end(),
                                        [&](const auto& step) { return step.name == other.name; });
        *found = std::move(other);
    }
}

TutorialScript::Steps Join(std::initializer_list<TutorialScript::Steps> lessons) {
    TutorialScript::Steps all;
    // An initializer list gives only const access, so the steps are copied, not moved.
    for (const auto& lesson : lessons)
        all.insert(all.end(), lesson.begin(), lesson.end());
    return all;
}

} // namespace game::tutorial
