/*
 * Gives the screens their shared effects, handlers and texts, and keeps no state between calls
 * except inside the lambdas it registers. Tweens go through `Play` to the current scene, delays to
 * the OrvexSDK instance; the two moves of scene objects need both. A start value is set at once,
 * before the tween is played, so without a scene an element stays at that start value. The endless
 * tweens return their handle, apart from `StartInfinityRotateElement`. The spans of time rest on
 * one rule for Russian plurals, the picture sizes on one rule for fitting a box.
 */
#include "game/ui/framework/UtilsUI.h"

#include "engine/base/Culture.h"
#include "engine/render/Sprite.h"
#include "engine/scene/Scene.h"
#include "engine/ui/ElementTweens.h"
#include "engine/ui/Panel.h"
#include "engine/ui/ScrollView.h"
#include "game/core/Audio.h"
#include "game/core/Utils.h"
#include "game/platform/Language.h"
#include "game/platform/OrvexSDK.h"

#include <cmath>

namespace game {
namespace {

using engine::Element;
using engine::ElementTweens;
using engine::TweenOptions;
using engine::TweenSequence;
using engine::Vec2;

/// Wherever no other is named.
constexpr auto kDefaultEase = engine::Ease::OutQuad;
constexpr double kPulseStep = 0.1;
constexpr float kPulseSize = 1.2f;
/// The second half of a double click comes sooner.
constexpr double kDoubleClick = 0.4;

// Without a current scene the sequence is dropped, its `onComplete` with it, and the handle is
// empty.
engine::TweenHandle Play(TweenSequence sequence, TweenOptions options = {}) {
    auto* scene = engine::Scene::Current();
    return scene ? scene->Tweens().Play(std::move(sequence), std::move(options)) : engine::TweenHandle();
}

engine::TweenHandle Play(engine::TweenStep step, TweenOptions options = {}) {
    return Play(std::move(TweenSequence().Append(std::move(step))), std::move(options));
}

// Picks the plural by the last digit, except that 11 to 14 take `many` whatever their last digit.
// So 21 gives `one`, 22 gives `few`, and 12, 25 and 112 give `many`.
std::string RussianWord(int n, const char* one, const char* few, const char* many) {
    if (n % 100 >= 11 && n % 100 <= 14)
        return many;
    return n % 10 == 1 ? one : n % 10 >= 2 && n % 10 <= 4 ? few : many;
}

// The smaller of the two ratios decides, so neither side outgrows the box: 200 by 100 in a box of
// 50 by 50 has ratios 0.25 and 0.5 and becomes 50 by 25. A source without width or height gives
// zero, which also keeps the division from failing.
engine::Vec2 FittingSize(Vec2 source, Vec2 target) {
    if (source.x <= 0 || source.y <= 0)
        return {};
    const float scale = std::min(target.x / source.x, target.y / source.y);
    return {std::floor(source.x * scale), std::floor(source.y * scale)};
}

} // namespace

// The action belongs to the host and not to the view that asked, so what it captures must live
// until then, or the handle must be stopped first.
engine::RoutineHandle UtilsUI::CallMethodAfterDelay(std::function<void()> action, double seconds) {
    auto* host = OrvexSDK::Instance();
    return host ? host->CallLater(seconds, std::move(action)) : engine::RoutineHandle();
}

void UtilsUI::PlayOnHover(Element& element, const engine::UiOwner& owner) {
    element.On<engine::PointerEnterEvent>({&owner, "hover"}, [] { PlaySound("uihover"); });
}

void UtilsUI::OnEscape(Element& element, const engine::UiOwner& owner, std::function<void()> action) {
    // Key events go to what has the focus, so the element has to be able to take it.
    element.SetFocusable(true);
    element.On<engine::KeyDownEvent>(&owner, [&element, action = std::move(action)](auto& event) {
        // Other keys, and Escape while the element isn't shown, travel on to whoever else listens.
        if (event.key != engine::Key::Escape || !element.IsShown())
            return;
        event.StopPropagation();
        action();
    });
}

void UtilsUI::OnPayingClick(Element& element, const engine::UiOwner& owner, std::function<void()> action) {
    // The time of the last counted click lives in the lambda, so each registration has its own. It
    // starts at -0.4 so that a click at time 0 already counts.
    element.OnClick(&owner, [&element, action = std::move(action), last = -kDoubleClick]() mutable {
        const double now = element.GetPanel()->Time();
        // An ignored click doesn't renew the wait: of clicks at 1.0, 1.3 and 1.5 seconds the
        // second is dropped and the third counts, 0.5 after the first.
        if (now - last < kDoubleClick)
            return;
        last = now;
        action();
    });
}

void UtilsUI::MoveElement(Element* element, float x, float y, double seconds) {
    if (element)
        Play(ElementTweens::Move(*element, {x, y}, seconds, kDefaultEase));
}

void UtilsUI::MoveElementWithStartPos(Element* element, float startX, float startY, float x, float y,
                                      double seconds) {
    if (!element)
        return;
    element->SetTranslate(startX, startY);
    MoveElement(element, x, y, seconds);
}

void UtilsUI::AnimateElementScale(Element* element, Vec2 from, Vec2 to, double seconds, engine::Ease ease) {
    if (!element)
        return;
    element->SetScale(from);
    Play(ElementTweens::Scale(*element, to, seconds, ease));
}

void UtilsUI::AnimateScaleBounce(Element* element, Vec2 to, double seconds) {
    if (!element)
        return;
    // Read before the tween starts, since this is the scale to which the second half returns.
    const Vec2 from = element->Resolved(engine::style::Scale);
    Play(std::move(TweenSequence()
                       .Append(ElementTweens::Scale(*element, to, seconds / 2, kDefaultEase))
                       .Append(ElementTweens::Scale(*element, from, seconds / 2, kDefaultEase))));
}

void UtilsUI::ScaleSizePercentElement(Element* element, Vec2 to, double seconds, Vec2 start) {
    if (!element)
        return;
    // Only zero in both directions means no start; {0, 50} would be set.
    if (start != Vec2{})
        element->SetSize(start.x, start.y);
    Play(ElementTweens::Size(*element, to, seconds, engine::Length::Unit::Percent, kDefaultEase));
}

void UtilsUI::AnimateBackgroundFadeIn(Element* element, engine::Color color, double seconds, float from,
                                      float to) {
    if (!element)
        return;
    // Both ends are the same colour and differ in alpha alone, so the fade doesn't pass through
    // other hues.
    element->SetBackgroundColor(color.WithAlpha(from));
    Play(ElementTweens::Background(*element, color.WithAlpha(to), seconds));
}

void UtilsUI::AnimateOpacityFadeIn(Element* element, double seconds, float from, float to) {
    if (!element)
        return;
    element->SetOpacity(from);
    Play(ElementTweens::Fade(*element, to, seconds));
}

engine::TweenHandle UtilsUI::StartInfinityScaleElement(Element& element, float to, double seconds,
                                                       engine::Ease ease) {
    element.SetScale({1, 1});
    return Play(ElementTweens::Scale(element, {to, to}, seconds, ease),
                {.ease = ease, .loops = -1, .loop = TweenOptions::Loop::BackAndForth});
}

void UtilsUI::AnimatePulse(Element* element) {
    if (!element)
        return;
    // Shrinks to 0.9, swells to 1.1 and settles at 1, in three steps of 0.1 seconds. Clearing the
    // scale at the end hands it back to the styles, so a scale set on the element earlier doesn't
    // return.
    element->SetScale({1, 1});
    TweenSequence sequence;
    for (const float scale : {0.9f, 1.1f, 1.0f})
        sequence.Append(ElementTweens::Scale(*element, {scale, scale}, kPulseStep, kDefaultEase));
    Play(std::move(sequence), {.onComplete = [element] { element->Clear(engine::style::Scale); }});
}

void UtilsUI::PulseOnce(Element& element, double seconds) {
    // The bounce returns to the scale it finds. Without this reset, a pulse begun during another
    // would take the enlarged scale for the resting one and leave the element too big.
    element.SetScale({1, 1});
    AnimateScaleBounce(&element, {kPulseSize, kPulseSize}, seconds);
}

std::string UtilsUI::BadgeText(int count) {
    return count > 99 ? "99+" : std::to_string(count);
}

engine::TweenHandle UtilsUI::AnimateShake(Element* element, double seconds, float degrees, int count) {
    // The count divides the time below, so it must be at least 1.
    if (!element || count < 1)
        return {};
    element->SetRotation(0);
    TweenSequence sequence;
    // The second swing covers twice the angle in twice the time: with 1 second and a count of 2,
    // 0.25 seconds to one side, then 0.5 through to the other.
    sequence.Append(ElementTweens::Rotate(*element, degrees, seconds / (2 * count), kDefaultEase))
        .Append(ElementTweens::Rotate(*element, -degrees, seconds / count, kDefaultEase));
    // Every second pass runs backwards. An odd count therefore ends tilted at `-degrees`, and the
    // rotation is put straight on completion.
    return Play(std::move(sequence), {.loops = count,
                                      .loop = TweenOptions::Loop::BackAndForth,
                                      .onComplete = [element] { element->SetRotation(0); }});
}

engine::TweenHandle UtilsUI::DOStartInfinityRotateElement(Element* element, double secondsPerTurn) {
    if (!element)
        return {};
    element->SetRotation(0);
    // A full turn ends looking as it began, and the linear ease keeps the speed even, so the turns
    // join without a visible stop.
    return Play(ElementTweens::Rotate(*element, 360, secondsPerTurn, engine::Ease::Linear), {.loops = -1});
}

// For callers that never stop the turning: the handle isn't passed on.
void UtilsUI::StartInfinityRotateElement(Element* element, double secondsPerTurn) {
    if (OrvexSDK::Instance())
        DOStartInfinityRotateElement(element, secondsPerTurn);
}

void UtilsUI::MoveGameObject(engine::SceneObject& object, Vec2 to, double seconds, engine::Ease ease) {
    auto host = OrvexSDK::Instance();
    if (!host)
        return;
    // Both lambdas hold the object by reference, so it has to outlive the tween. The place is in
    // world coordinates, whereas `ScaleGameObject` works on the object's own transform.
    Play(engine::TweenStep::To<Vec2>(
        {host->weak_from_this(), &object, "position"}, [&object] { return object.WorldPosition(); },
        [&object](Vec2 position) { object.SetWorldPosition(position); }, to, seconds, ease));
}

void UtilsUI::ScaleGameObject(engine::SceneObject& object, Vec2 to, double seconds, engine::Ease ease) {
    auto host = OrvexSDK::Instance();
    if (!host)
        return;
    Play(engine::TweenStep::To<Vec2>(
        {host->weak_from_this(), &object, "scale"}, [&object] { return object.transform.scale; },
        [&object](Vec2 scale) { object.transform.scale = scale; }, to, seconds, ease));
}

void UtilsUI::ScrollToTop(const Element& opened) {
    for (auto* list : opened.FindAll<engine::ScrollView>())
        list->SetOffset({});
}

// Left and top count from the element's parent, so the target's world corner is first brought into
// that parent's space. The element is centred on the target's height, and positive offsets push it
// left and up. With the corner at (300, 200), heights of 100 and 40 and offsets of 60 and 0, it
// lands at (240, 230).
void UtilsUI::MoveElementToTarget(Element& element, const Element& target, float offsetX, float offsetY) {
    if (!element.Parent() || !target.Parent())
        return;
    const auto bound = target.WorldBound();
    const Vec2 corner = element.Parent()->ToLocal({bound.x, bound.y});
    element.SetLeft(corner.x - offsetX);
    element.SetTop(corner.y + (target.LayoutHeight() - element.LayoutHeight()) / 2 - offsetY);
}

// On a panel of 1920 by 1080, a corner at (1000, 500) gives (40, -40). An element without a panel
// gives zero, just like one whose corner is exactly in the middle.
Vec2 UtilsUI::CheckPosition(const Element& element) {
    if (!element.GetPanel())
        return {};
    const auto bound = element.WorldBound();
    return Vec2{bound.x, bound.y} - element.GetPanel()->Size() * 0.5f;
}

void UtilsUI::CorrectInstallSprite(Element& element, const engine::SpritePtr& sprite, float width,
                                   float height) {
    // Without a sprite the size stays as it was and only the picture is replaced.
    if (sprite) {
        const Vec2 size = FittingSize(sprite->Size(), {width, height});
        element.SetSize(size.x, size.y);
    }
    element.SetBackgroundImage(sprite);
}

// The result keeps the proportions of the source and is square only if the source is.
Vec2 UtilsUI::ResizeToSquare(Vec2 source, Vec2 target) {
    return FittingSize(source, target);
}

void UtilsUI::ChangeBackgroundColorOfElement(Element& element, engine::Color main, engine::Color light) {
    element.SetBackgroundColor(main);
    element.SetBorderColor(light);
}

void UtilsUI::ChangeBackgroundColorOfElement(Element& element, const std::string& main,
                                             const std::string& light) {
    ChangeBackgroundColorOfElement(element, Utils::HexToStyleColor(main), Utils::HexToStyleColor(light));
}

void UtilsUI::SetPickingModeIgnoreRecursive(Element* element) {
    if (element)
        element->SetPickingRecursive(engine::Picking::Ignore);
}

// The element itself still takes the pointer; only what lies inside it lets it through.
void UtilsUI::SetPickingModeIgnoreRecursiveChildren(Element& element) {
    for (const auto& child : element.Children())
        child->SetPickingRecursive(engine::Picking::Ignore);
}

// Leading units that are zero are left out, but hours stay once there are days, and minutes are
// always written: 1, 0, 5 gives "1 день 0 часов 5 минут". Nothing is carried over, so 90 minutes
// stay 90.
std::string UtilsUI::FormatTimeRu(int days, int hours, int minutes) {
    std::string text;
    if (days >= 1)
        text += std::to_string(days) + " " + GetDayWord(days) + " ";
    if (days >= 1 || hours >= 1)
        text += std::to_string(hours) + " " + GetHourWord(hours) + " ";
    return text + std::to_string(minutes) + " " + GetMinuteWord(minutes);
}

std::string UtilsUI::GetDayWord(int n) {
    return RussianWord(n, "день", "дня", "дней");
}
std::string UtilsUI::GetHourWord(int n) {
    return RussianWord(n, "час", "часа", "часов");
}
std::string UtilsUI::GetMinuteWord(int n) {
    return RussianWord(n, "минута", "минуты", "минут");
}

// A range within one year names it once, after the end date. Any locale but "ru" is written in the
// English way. `LocalText` isn't told the locale, so it should match the language in use.
std::string UtilsUI::FormatDateRange(engine::DateTime start, engine::DateTime end,
                                     const std::string& locale) {
    const bool isRussian = locale == "ru";
    const auto& culture = engine::Culture::For(isRussian ? "ru" : "en");
    const char* withYear = isRussian ? "d MMMM yyyy" : "MMMM d, yyyy";
    const char* withoutYear = isRussian ? "d MMMM" : "MMMM d";
    return LocalText("Duration") + ": " + LocalText("from") + " " +
           culture.Format(start, start.Year() == end.Year() ? withoutYear : withYear) + " " +
           LocalText("to") + " " + culture.Format(end, withYear);
}

} // namespace game
