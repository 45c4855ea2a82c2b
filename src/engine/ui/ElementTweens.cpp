/*
 * Builds tween steps for an element's style. Each step gets a target, a function that reads the
 * start value and one that writes the value of the moment; the writers go through SetNow. Move
 * starts from the inline value, the others from the resolved one.
 */
#include "engine/ui/ElementTweens.h"

#include "engine/ui/StyleResolver.h"

namespace engine {
namespace {

// Holds the element weakly, so the target doesn't keep it alive. The functions below capture it by
// plain reference and must not be called after it is gone.
TweenTarget Target(Element& element, const char* property) {
    return {element.weak_from_this(), &element, property};
}

/// From the inline value, whose units are left aside, or from nothing.
Vec2 TranslationOf(const Element& element) {
    const auto now = element.Inline(style::Translate);
    return now ? Vec2{now->x.value, now->y.value} : Vec2{};
}

} // namespace

// Puts the value in force at once and then stores it as the inline value, in that order, so that
// the inline change finds the same value already applied.
template <typename T>
void ElementTweens::SetNow(Element& element, style::Key<T> key, T value) {
    // Past the style sheet's transitions, which would trail behind.
    StyleResolver::Apply(element, key.id, ToStyleValue(value), StyleResolver::Change::AtOnce);
    element.Set(key, value);
}

// An inline translation of 50 percent by 0 starts as the bare numbers 50 and 0, which are written
// back in the unit Length2 gives plain numbers.
TweenStep ElementTweens::Move(Element& element, Vec2 to, double seconds, Ease ease) {
    return TweenStep::To<Vec2>(
        Target(element, "translate"), [&element] { return TranslationOf(element); },
        [&element](Vec2 value) {
            SetNow(element, style::Translate, Length2{value.x, value.y});
        },
        to, seconds, ease);
}

TweenStep ElementTweens::Scale(Element& element, Vec2 to, double seconds, Ease ease) {
    return TweenStep::To<Vec2>(
        Target(element, "scale"), [&element] { return element.Resolved(style::Scale); },
        [&element](Vec2 value) { SetNow(element, style::Scale, value); }, to, seconds, ease);
}

TweenStep ElementTweens::Rotate(Element& element, float to, double seconds, Ease ease) {
    return TweenStep::To<float>(
        Target(element, "rotate"), [&element] { return element.Resolved(style::Rotate); },
        [&element](float value) { SetNow(element, style::Rotate, value); }, to, seconds, ease);
}

TweenStep ElementTweens::Fade(Element& element, float to, double seconds, Ease ease) {
    return TweenStep::To<float>(
        Target(element, "opacity"), [&element] { return element.Resolved(style::Opacity); },
        [&element](float value) { SetNow(element, style::Opacity, value); }, to, seconds, ease);
}

TweenStep ElementTweens::Background(Element& element, Color to, double seconds, Ease ease) {
    return TweenStep::To<Color>(
        Target(element, "background"), [&element] { return element.Resolved(style::BackgroundColor); },
        [&element](Color value) { SetNow(element, style::BackgroundColor, value); }, to, seconds, ease);
}

// Width and height run as one value and stay in step. The unit applies to what is written; the
// start is not converted, so 200 px tweened to 50 percent begins at 200 percent. Callers should
// pass the unit the element already uses.
TweenStep ElementTweens::Size(Element& element, Vec2 to, double seconds, Length::Unit unit, Ease ease) {
    return TweenStep::To<Vec2>(
        Target(element, "size"),
        [&element] {
            return Vec2{element.Resolved(style::Width).value, element.Resolved(style::Height).value};
        },
        [&element, unit](Vec2 value) {
            SetNow(element, style::Width, Length(value.x, unit));
            SetNow(element, style::Height, Length(value.y, unit));
        },
        to, seconds, ease);
}

} // namespace engine
