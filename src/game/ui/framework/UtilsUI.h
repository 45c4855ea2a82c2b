#pragma once

#include "engine/base/Color.h"
#include "engine/base/DateTime.h"
#include "engine/scene/Routine.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Tween.h"
#include "engine/ui/Element.h"
#include "game/core/Shortcuts.h"

#include <functional>
#include <string>

namespace game {

/// The small jobs that all screens share: waiting, sliding, pulsing, placing, colouring. Without a running
/// game the delays never end and nothing moves.
class UtilsUI {
public:
    /// In game time, whatever becomes of the screen that asked: keep the handle to call it off.
    static engine::RoutineHandle CallMethodAfterDelay(std::function<void()> action, double seconds);
    /// The sound "uihover" when the pointer enters.
    static void PlayOnHover(engine::Element& element, const engine::UiOwner& owner);
    /// While the element or something in it has the focus, Escape does this and nothing else: it closes the
    /// question, not the window below.
    static void OnEscape(engine::Element& element, const engine::UiOwner& owner,
                         std::function<void()> action);
    /// For all that pays or charges: a double click counts once.
    static void OnPayingClick(engine::Element& element, const engine::UiOwner& owner,
                              std::function<void()> action);

    // --- tweens. A null element is passed over. Places in units of the reference canvas. ---
    static void MoveElement(engine::Element* element, float x, float y, double seconds);
    static void MoveElementWithStartPos(engine::Element* element, float startX, float startY, float x,
                                        float y, double seconds);
    static void AnimateElementScale(engine::Element* element, engine::Vec2 from, engine::Vec2 to,
                                    double seconds, engine::Ease ease);
    /// To `to` and back.
    static void AnimateScaleBounce(engine::Element* element, engine::Vec2 to, double seconds);
    /// Width and height as shares of the parent; `start`, unless 0, in pixels.
    static void ScaleSizePercentElement(engine::Element* element, engine::Vec2 to, double seconds,
                                        engine::Vec2 start = {});
    static void AnimateBackgroundFadeIn(engine::Element* element, engine::Color color, double seconds,
                                        float from, float to);
    static void AnimateOpacityFadeIn(engine::Element* element, double seconds, float from, float to);
    /// From full size to `to` and back, for ever.
    static engine::TweenHandle StartInfinityScaleElement(engine::Element& element, float to, double seconds,
                                                         engine::Ease ease);
    static void AnimatePulse(engine::Element* element);
    /// Grows by a fifth and back, from its own size, however often it is called.
    static void PulseOnce(engine::Element& element, double seconds);
    static engine::TweenHandle AnimateShake(engine::Element* element, double seconds, float degrees,
                                            int count);
    /// One turn in so many seconds, for ever.
    static engine::TweenHandle DOStartInfinityRotateElement(engine::Element* element, double secondsPerTurn);
    static void StartInfinityRotateElement(engine::Element* element, double secondsPerTurn);
    static void MoveGameObject(engine::SceneObject& object, engine::Vec2 to, double seconds,
                               engine::Ease ease);
    static void ScaleGameObject(engine::SceneObject& object, engine::Vec2 to, double seconds,
                                engine::Ease ease);

    // --- places and sizes ---
    /// All lists of what is opened anew.
    static void ScrollToTop(const engine::Element& opened);
    /// Beside the target, at the same height.
    static void MoveElementToTarget(engine::Element& element, const engine::Element& target, float offsetX,
                                    float offsetY = 0);
    /// How far its corner is from the middle of the screen.
    static engine::Vec2 CheckPosition(const engine::Element& element);
    /// The picture as large as it fits into the box, in its own shape.
    static void CorrectInstallSprite(engine::Element& element, const engine::SpritePtr& sprite, float width,
                                     float height);
    static engine::Vec2 ResizeToSquare(engine::Vec2 source, engine::Vec2 target);

    static void ChangeBackgroundColorOfElement(engine::Element& element, engine::Color main,
                                               engine::Color light);
    static void ChangeBackgroundColorOfElement(engine::Element& element, const std::string& main,
                                               const std::string& light);
    static void SetPickingModeIgnoreRecursive(engine::Element* element);
    static void SetPickingModeIgnoreRecursiveChildren(engine::Element& element);

    /// What fits into a badge: "99+" above 99.
    static std::string BadgeText(int count);

    // --- Russian words for spans of time, and dates ---
    static std::string FormatTimeRu(int days, int hours, int minutes);
    static std::string GetDayWord(int n);
    static std::string GetHourWord(int n);
    static std::string GetMinuteWord(int n);
    static std::string FormatDateRange(engine::DateTime start, engine::DateTime end,
                                       const std::string& locale);
};

} // namespace game
