/*
 * Moves through a list of steps by an index and starts each step it enters. NextStep and
 * PreviousStep stop the step they leave, while both forms of SetStep go straight to Enter.
 */
#include "game/tutorial/Tutorial.h"

#include "engine/base/Log.h"

#include <algorithm>

namespace game {

using engine::Log;

bool Tutorial::IsStep(int index) const {
    if (index >= 0 && index < static_cast<int>(steps_.size()))
        return true;
    Log::Error("Step index less than 0 else more than steps.Count");
    return false;
}

void Tutorial::Enter(int index) {
    // Set before the step starts, so that an action which itself moves the tutorial on counts from
    // its own step.
    stepIndex_ = index;
    Current().Start();
}

void Tutorial::Start() {
    stepIndex_ = 0;
    Log::Info("Туториал " + name_ + " начался.");
    SetStep(0);
}

void Tutorial::SetStep(int index) {
    if (!IsStep(index))
        return;
    Log::Info(steps_[static_cast<std::size_t>(index)].Name());
    Enter(index);
}

void Tutorial::SetStep(const std::string& name) {
    if (const int index = GetStepIndexByName(name); index >= 0)
        Enter(index);
}

void Tutorial::SetStepIndex(int index) {
    if (IsStep(index))
        stepIndex_ = index;
}

int Tutorial::GetStepIndexByName(const std::string& name) const {
    const auto found =
        std::find_if(steps_.begin(), steps_.end(), [&](const auto& step) { return step.Name() == name; });
    return found == steps_.end() ? -1 : static_cast<int>(found - steps_.begin());
}

void Tutorial::NextStep() {
    // With five steps, index 4 returns here, and the last step's TestAction and Stop aren't run.
    // An empty list returns too, since 0 >= -1.
    if (stepIndex_ >= static_cast<int>(steps_.size()) - 1)
        return;
    if (Current().TestAction)
        Current().TestAction();
    Current().Stop();
    Enter(stepIndex_ + 1);
}

void Tutorial::PreviousStep() {
    if (stepIndex_ <= 0)
        return;
    Current().Stop();
    Enter(stepIndex_ - 1);
    if (Current().TestAction)
        Current().TestAction();
}

} // namespace game
