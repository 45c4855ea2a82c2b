/*
 * Advances the current clip by the scene's clock, writes its curves' values into the animator's
 * object and those below, and raises the names of the moments it passes. Play picks a clip and
 * resets the time; Frame then advances, poses and tells. Listeners run in the middle of Frame and
 * may change what plays, so Tell reports whether its caller may go on.
 */
#include "engine/world/Animator.h"

#include "engine/scene/Scene.h"
#include "engine/world/SpriteRenderer.h"

#include <algorithm>
#include <utility>

namespace engine {
namespace {

void Apply(SceneObject& object, AnimationClip::Property property, float value) {
    using Property = AnimationClip::Property;
    switch (property) {
    case Property::X:
        object.transform.position.x = value;
        return;
    case Property::Y:
        object.transform.position.y = value;
        return;
    case Property::Rotation:
        object.transform.rotation = value;
        return;
    case Property::ScaleX:
        object.transform.scale.x = value;
        return;
    case Property::ScaleY:
        object.transform.scale.y = value;
        return;
    case Property::Alpha:
        if (auto* sprite = object.Get<SpriteRenderer>())
            sprite->color.a = value;
        return;
    }
}

} // namespace

bool Animator::Play(const std::string& clip) {
    const auto found =
        std::find_if(clips_.begin(), clips_.end(), [&](const auto& known) { return known.name == clip; });
    if (found == clips_.end())
        return false;
    current_ = static_cast<std::size_t>(found - clips_.begin());
    time_ = 0;
    isAtStart_ = true;
    // Counts a restart of the same clip too, which Tell couldn't notice from the index alone.
    ++plays_;
    if (IsEnabled() && Object().IsActive())
        Pose();
    return true;
}

const std::string& Animator::Playing() const {
    static const std::string none;
    return current_ == kNone ? none : clips_[current_].name;
}

void Animator::Pose() const {
    if (current_ == kNone)
        return;
    for (const auto& track : clips_[current_].tracks)
        if (auto* object = track.child.empty() ? &Object() : Object().FindChild(track.child))
            Apply(*object, track.property, track.curve.Evaluate(time_));
}

bool Animator::Tell(float from, float to) {
    const unsigned plays = plays_;
    const std::size_t playing = current_;
    const bool isAtStart = std::exchange(isAtStart_, false);
    // Clips are looked up by index each round, since a listener's AddClip may move them in memory.
    for (std::size_t i = 0; i < clips_[playing].moments.size(); ++i) {
        const auto& moment = clips_[playing].moments[i];
        // Open at `from`, so a moment on the border of two frames is told once. One at 0 needs the
        // flag, because the first range begins there.
        const bool isReached = (moment.time > from || (isAtStart && moment.time <= 0)) && moment.time <= to;
        if (!isReached)
            continue;
        const std::string name = moment.name; // a listener may add clips
        Reached.Raise(name);
        if (plays_ != plays || current_ != playing || IsDestroyed())
            return false;
    }
    return true;
}

void Animator::Frame() {
    const float passed = GetScene().GetClock().Delta() * speed;
    if (current_ == kNone || passed <= 0)
        return;
    const float length = clips_[current_].length;
    // A looping clip of length 0 would never leave the loop below, so it ends like any other.
    const bool isLooping = clips_[current_].isLooping && length > 0;
    float before = time_;
    time_ += passed;
    // With length 0.8, time 0.7 and 0.3 passed, this tells of 0.7 to 0.8 and goes on from 0 with
    // the time at 0.2.
    while (isLooping && time_ >= length) {
        if (!Tell(before, length))
            return;
        time_ -= length;
        before = 0;
        isAtStart_ = true;
    }
    const bool isOver = !isLooping && time_ >= length;
    time_ = isOver ? length : time_;
    // Before Tell, so that listeners find the objects already in place.
    Pose();
    // If a listener began another clip, Tell gives false and that clip isn't cleared here.
    if (Tell(before, time_) && isOver)
        current_ = kNone;
}

} // namespace engine
