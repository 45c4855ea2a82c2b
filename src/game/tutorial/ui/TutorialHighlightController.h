#pragma once

#include "engine/base/Event.h"
#include "engine/ui/Element.h"
#include "engine/ui/Ref.h"
#include "game/tutorial/ui/TutorialTarget.h"

namespace game {

/// Darkens the screen, all of it or all but one place: what the player shall look at or touch. The dark takes
/// the pointer, the hole lets it through. It follows its target, and stays away while that can't be seen, so
/// that nobody is locked out. While a target is still on its way in, nothing else can be clicked.
class TutorialHighlightController : public engine::UiOwner {
public:
    struct Look {
        float padding = 12;
        /// The hole may be seen, but not touched.
        bool isBlocked = false;
        /// A frame round the place, and nothing dark.
        bool isFrameOnly = false;
    };

    explicit TutorialHighlightController(engine::Element& root);

    /// The whole screen, without a hole.
    void SetBackdropVisible(bool isVisible);
    void ShowHighlight(TutorialTarget target, Look look);
    void HideHighlight();
    /// Once a frame.
    void Follow();
    /// Where the light is; nothing while there is none.
    [[nodiscard]] const std::optional<engine::Rect>& Hole() const { return hole_; }

    /// A click into the dark.
    engine::Event<> OnBackdropClicked;

private:
    void Place(engine::Rect hole);
    void HideParts();
    [[nodiscard]] bool IsAwaited() const;

    TutorialTarget target_;
    Look look_;
    std::optional<engine::Rect> hole_;
    engine::Vec2 placedOn_;   // a panel of this size
    double awaitedUntil_ = 0; // of the panel's time
    bool isBackdropWanted_ = false;

    engine::Ref<engine::Element> blackScreen{this, "black-screen"};
    engine::Ref<engine::Element> backdrop{this, "black-screen-backdrop"};
    engine::Ref<engine::Element> top{this, "highlight-top"};
    engine::Ref<engine::Element> bottom{this, "highlight-bottom"};
    engine::Ref<engine::Element> left{this, "highlight-left"};
    engine::Ref<engine::Element> right{this, "highlight-right"};
    engine::Ref<engine::Element> frame{this, "highlight-frame"};
    engine::Ref<engine::Element> blocker{this, "highlight-blocker"};
};

} // namespace game
