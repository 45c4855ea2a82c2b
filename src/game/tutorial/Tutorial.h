#pragma once

#include "game/tutorial/TutorialStep.h"

#include <string>
#include <vector>

namespace game {

/// Named steps in their order, and the one where the player is. The last step ends the tutorial by what it
/// does.
class Tutorial {
public:
    Tutorial(std::string name, std::vector<TutorialStep> steps)
        : name_(std::move(name)), steps_(std::move(steps)) {}

    [[nodiscard]] const std::string& Name() const { return name_; }
    [[nodiscard]] const std::vector<TutorialStep>& Steps() const { return steps_; }
    [[nodiscard]] int StepIndex() const { return stepIndex_; }

    /// At the first step.
    void Start();
    /// Enters a step from anywhere. The one before isn't stopped.
    void SetStep(int index);
    /// The first of this name; an unknown one does nothing.
    void SetStep(const std::string& name);
    /// Enters no step: the next one will be that behind `index`.
    void SetStepIndex(int index);
    /// -1: there is none.
    [[nodiscard]] int GetStepIndexByName(const std::string& name) const;
    void NextStep();
    void PreviousStep();

private:
    [[nodiscard]] bool IsStep(int index) const;
    void Enter(int index);
    [[nodiscard]] TutorialStep& Current() { return steps_[static_cast<std::size_t>(stepIndex_)]; }

    std::string name_;
    std::vector<TutorialStep> steps_;
    int stepIndex_ = 0;
};

} // namespace game
