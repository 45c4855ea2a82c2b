/*
 * Turns a row of steps into a Tutorial whose steps all call into one shared script. Whenever a
 * step is entered, Begin first ends what the step before had bound, then reports progress, then
 * runs the step's own function. Moving on goes through a weak link to the tutorial and does
 * nothing once that is gone.
 */
#include "game/tutorial/ui/TutorialScript.h"

#include "game/tutorial/ui/TutorialSystem.h"
#include "game/ui/framework/UtilsUI.h"

namespace game {

std::shared_ptr<Tutorial> TutorialScript::Make(const std::string& name, Steps steps) {
    auto script = std::make_shared<TutorialScript>();
    std::vector<TutorialStep> made;
    std::string before; // the last one that is reported
    for (auto& step : steps) {
        // Flag and name are copied first, because the capture below moves the step away.
        const std::string reported = step.isReported ? step.name : std::string();
        const std::string stepName = step.name;
        made.emplace_back(stepName,
                          [script, before, step = std::move(step)] { script->Begin(step, before); });
        // With A reported, B not and C reported, entering C completes A.
        if (!reported.empty())
            before = reported;
    }
    auto tutorial = std::make_shared<Tutorial>(name, std::move(made));
    // Weak, because the tutorial's steps already own the script: a strong link back would keep
    // both alive forever.
    script->tutorial_ = tutorial;
    return tutorial;
}

void TutorialScript::Begin(const Step& step, const std::string& before) {
    // Makes calls still pending from Later stale, even when the same step is entered again.
    ++visit_;
    untilNextStep_.Clear();
    if (auto& progression = TutorialSystem::Instance()->Progression(); step.isReported) {
        if (!before.empty())
            progression.Complete(before);
        progression.Start(step.name);
    }
    step.enter(*this);
}

void TutorialScript::Next() {
    if (const auto tutorial = tutorial_.lock())
        tutorial->NextStep();
}

void TutorialScript::Previous() {
    if (const auto tutorial = tutorial_.lock())
        tutorial->PreviousStep();
}

void TutorialScript::Enter(const std::string& step) {
    if (const auto tutorial = tutorial_.lock())
        tutorial->SetStep(step);
}

void TutorialScript::GoOnWith(const std::string& step) {
    // One before the named step, so that Next lands on it: for index 3 this sets 2.
    if (const auto tutorial = tutorial_.lock())
        tutorial->SetStepIndex(tutorial->GetStepIndexByName(step) - 1);
}

void TutorialScript::Later(double seconds, std::function<void()> show) {
    UtilsUI::CallMethodAfterDelay(
        [held = tutorial_, this, visit = visit_, show = std::move(show)] {
            // The tutorial is checked first: its steps keep the script alive, so visit_ may only
            // be read while it exists.
            if (!held.expired() && visit == visit_)
                show();
        },
        seconds);
}

} // namespace game
