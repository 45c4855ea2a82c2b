#pragma once

#include "engine/ui/Element.h"
#include "engine/ui/Ref.h"
#include "game/tutorial/ui/TutorialTarget.h"

namespace game {

/// On which side of its target the arrow stands.
enum class TutorialArrowPlacement { None = 0, Top = 1, Bottom = 2, Left = 3, Right = 4 };

/// The arrow of the newer tutorials: stands beside its target, follows it, and bounces towards it.
class TutorialArrow : public engine::UiOwner {
public:
    explicit TutorialArrow(engine::Element& root);

    void ShowArrow(TutorialTarget target, TutorialArrowPlacement placement, engine::Vec2 offset,
                   bool isAnimated);
    void HideArrow() { ShowArrow(nullptr, TutorialArrowPlacement::None, {}, false); }
    /// Once a frame, `time` in seconds.
    void Follow(double time);
    /// The place it takes with its bouncing; nothing while it is away.
    [[nodiscard]] const std::optional<engine::Rect>& Place() const { return place_; }

private:
    TutorialTarget target_;
    TutorialArrowPlacement placement_ = TutorialArrowPlacement::None;
    engine::Vec2 offset_;
    bool isAnimated_ = false;
    std::optional<engine::Rect> place_;

    engine::Ref<engine::Element> arrow{this, "arrow-container/arrow-element"};
};

} // namespace game
