#pragma once

#include "engine/base/Event.h"
#include "game/tutorial/Tutorial.h"

#include <functional>
#include <memory>
#include <string>
#include <vector>

namespace game {

/// A tutorial that is being played. Its steps say what they show and what moves them on; what one binds ends
/// by itself when the next one is entered.
class TutorialScript {
public:
    struct Step {
        std::string name;
        std::function<void(TutorialScript&)> enter;
        bool isReported = true; // to the analytics service
    };
    using Steps = std::vector<Step>;

    [[nodiscard]] static std::shared_ptr<Tutorial> Make(const std::string& name, Steps steps);

    // What leads to another step:
    template <typename... Args>
    void NextAt(engine::Event<Args...>& event) {
        When(event, [this] { Next(); });
    }
    template <typename... Args>
    void When(engine::Event<Args...>& event, std::function<void()> then) {
        untilNextStep_ += event.Connect([then = std::move(then)](auto&&...) { then(); });
    }
    /// Through all steps, until `EndLasting`. The same event again replaces nothing: end the old ones first.
    template <typename... Args>
    void EnterAt(engine::Event<Args...>& event, const std::string& step) {
        lasting_ += event.Connect([this, step](auto&&...) { Enter(step); });
    }
    void EndLasting() { lasting_.Clear(); }

    void Next();
    void Previous();
    void Enter(const std::string& step);
    /// The next `Next` enters this step: for those that explain a failure.
    void GoOnWith(const std::string& step);
    /// In game time; not when another step was entered meanwhile.
    void Later(double seconds, std::function<void()> show);

private:
    void Begin(const Step& step, const std::string& before);

    std::weak_ptr<Tutorial> tutorial_;
    engine::Connections untilNextStep_;
    engine::Connections lasting_;
    int visit_ = 0;
};

} // namespace game
