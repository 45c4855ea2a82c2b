/*
 * Moves style values step by step from old to new. `Start` records a transition if the element has
 * one for the property and the two values can be mixed; once its delay is over, `Advance` writes
 * the value for the time passed, and at the end the goal itself. `Stop` only marks a record, and
 * the next `Advance` removes it, so until then `IsIdle` stays false.
 */
#include "engine/ui/TransitionRunner.h"

#include "engine/ui/Element.h"
#include "engine/ui/StyleResolver.h"

#include <algorithm>
#include <optional>

namespace engine {
namespace {

// Zero is the same in every unit, so from 0 in one unit to 50 in another gives 25 of the second at
// half way; unlike units with other values don't mix. `Auto` has its own test because with the
// value 0 it passes the first.
std::optional<Length> Mix(Length from, Length to, float share) {
    if (from.unit != to.unit && from.value != 0 && to.value != 0)
        return std::nullopt;
    if (from.unit == Length::Unit::Auto || to.unit == Length::Unit::Auto)
        return std::nullopt;
    return Length(Lerp(from.value, to.value, share), to.value != 0 ? to.unit : from.unit);
}

/// Nothing when there is no way from one to the other.
std::optional<StyleValue> Mix(const StyleValue& from, const StyleValue& to, float share) {
    if (from.index() != to.index())
        return std::nullopt;
    if (const auto* a = std::get_if<float>(&from))
        return Lerp(*a, std::get<float>(to), share);
    if (const auto* a = std::get_if<Color>(&from)) {
        // To and from "transparent" only the alpha changes.
        Color start = *a, end = std::get<Color>(to);
        if (start.a == 0)
            start = end.WithAlpha(0);
        if (end.a == 0)
            end = start.WithAlpha(0);
        return Lerp(start, end, share);
    }
    if (const auto* a = std::get_if<Vec2>(&from))
        return Lerp(*a, std::get<Vec2>(to), share);
    if (const auto* a = std::get_if<Length>(&from)) {
        const auto mixed = Mix(*a, std::get<Length>(to), share);
        return mixed ? std::optional<StyleValue>(*mixed) : std::nullopt;
    }
    if (const auto* a = std::get_if<Length2>(&from)) {
        const auto& end = std::get<Length2>(to);
        const auto x = Mix(a->x, end.x, share), y = Mix(a->y, end.y, share);
        return x && y ? std::optional<StyleValue>(Length2{*x, *y}) : std::nullopt;
    }
    return std::nullopt;
}

} // namespace

bool TransitionRunner::Start(Element& element, StyleProperty property, const StyleValue& from,
                             const StyleValue& to) {
    const auto transitions = element.Now(style::Transition);
    if (!transitions)
        return false;
    const auto found =
        std::find_if(transitions->begin(), transitions->end(),
                     [&](const Transition& transition) { return transition.property == property; });
    // A negative delay starts the change part of the way in, and nothing is left to run if it uses
    // up the whole duration. The trial `Mix` lets `Advance` use the result without a test, since
    // the share has no say in whether two values mix.
    if (found == transitions->end() || found->duration + found->delay <= 0 || !Mix(from, to, 0))
        return false;
    // What nobody sees goes to its value at once.
    for (const Element* above = &element; above; above = above->Parent())
        if (above->Now(style::Display) == Display::None)
            return false;
    const StyleValue start = from;
    Stop(element, property);
    running_.push_back({element.weak_from_this(), &element, *found, start, to, 0, false});
    return true;
}

void TransitionRunner::Stop(const Element& element, StyleProperty property) {
    for (auto& running : running_)
        if (running.address == &element && running.transition.property == property)
            running.isStopped = true;
}

// A new element may get the address of one that is gone, hence the test for `expired`. The pointer
// holds only until `Start` or `Advance` changes the list.
const StyleValue* TransitionRunner::Goal(const Element& element, StyleProperty property) const {
    for (const auto& running : running_)
        if (running.address == &element && running.transition.property == property && !running.isStopped &&
            !running.element.expired())
            return &running.to;
    return nullptr;
}

void TransitionRunner::Advance(double seconds) {
    if (running_.empty())
        return;
    std::vector<std::pair<std::shared_ptr<Element>, StyleProperty>> ended;
    for (auto& running : running_) {
        const auto element = running.element.lock();
        if (!element || running.isStopped) {
            running.isStopped = true;
            continue;
        }
        running.elapsed += seconds;
        const double passed = running.elapsed - running.transition.delay;
        if (passed < 0)
            continue;
        const double duration = running.transition.duration;
        // With a delay of 0.2 s and a duration of 0.5 s, 0.45 s after the start is half the way. A
        // duration of 0 is over at once and doesn't get to the division.
        const bool isOver = passed >= duration;
        const StyleValue value =
            isOver ? running.to
                   : *Mix(running.from, running.to,
                          engine::Apply(running.transition.ease, static_cast<float>(passed / duration)));
        if (isOver) {
            running.isStopped = true;
            ended.emplace_back(element, running.transition.property);
        }
        StyleResolver::Write(*element, running.transition.property, value);
    }
    std::erase_if(running_, [](const Running& running) { return running.isStopped; });
    // Handlers may start new transitions, so they run when the list is no longer being walked;
    // `ended` keeps the elements alive until then.
    for (const auto& [element, property] : ended) {
        TransitionEndEvent event;
        event.property = property;
        element->Send(event);
    }
}

} // namespace engine
