#pragma once

#include "engine/base/Event.h"
#include "engine/scene/Component.h"
#include "engine/world/AnimationClip.h"

#include <string>
#include <vector>

namespace engine {

/// Plays one clip at a time on its object and those below. While it is switched off, and after the end of a
/// clip, the objects belong to the code that moves them.
class Animator : public Component {
public:
    /// 0 stands still, 2 is twice as fast.
    float speed = 1;
    /// A moment of the running clip was reached: its name. In order, none left out, however long the frame.
    Event<const std::string&> Reached;

    void AddClip(AnimationClip clip) { clips_.push_back(std::move(clip)); }
    /// From the beginning, in place of what plays. Waits while the animator is switched off. False when there
    /// is no such clip.
    bool Play(const std::string& clip);
    void Stop() { current_ = kNone; }
    /// The clip that plays; empty when none does.
    [[nodiscard]] const std::string& Playing() const;

    void Enabled() override { Pose(); }
    void Frame() override;

private:
    static constexpr std::size_t kNone = static_cast<std::size_t>(-1);

    void Pose() const;
    /// Tells of the moments after `from` and up to `to`. False when a listener changed what plays.
    bool Tell(float from, float to);

    std::vector<AnimationClip> clips_;
    std::size_t current_ = kNone;
    unsigned plays_ = 0; // how often one began: tells whether a listener did it
    float time_ = 0;
    bool isAtStart_ = false; // moments at 0 are still to come
};

} // namespace engine
