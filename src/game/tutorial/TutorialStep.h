#pragma once

#include <functional>
#include <string>

namespace game {

/// One step of a tutorial: a name to find it by, and what happens when it is entered: the step shows itself
/// and binds what moves the tutorial on. It may pause the game while it lasts.
class TutorialStep {
public:
    TutorialStep(std::string name, std::function<void()> action)
        : name_(std::move(name)), action_(std::move(action)) {}

    [[nodiscard]] const std::string& Name() const { return name_; }
    /// Runs before the step is left forward, and after it was entered backward.
    std::function<void()> TestAction;

    TutorialStep& SetPauseOnStart(bool pauses, bool resumesOnStop) {
        pauseOnStart_ = pauses;
        resumeOnStop_ = resumesOnStop;
        return *this;
    }
    TutorialStep& SetResumeOnStop(bool resumes) {
        resumeOnStop_ = resumes;
        return *this;
    }

    void Start();
    void Stop();

private:
    std::string name_;
    std::function<void()> action_;
    bool pauseOnStart_ = false;
    bool resumeOnStop_ = true;
    bool pausedByThisStep_ = false; // not by somebody else before
};

} // namespace game
