#pragma once

#include "engine/world/Curve.h"

#include <string>
#include <utility>
#include <vector>

namespace engine {

/// A movement that an `Animator` plays:
///
///     AnimationClip("Throwing", 0.8f)
///         .Move("bone", AnimationClip::Property::Rotation, {{0, 90}, {0.3f, 130}, {0.5f, 60}, {0.8f, 90}})
///         .At(0.45f, "LineReleased")
struct AnimationClip {
    /// Of the object itself, relative to its parent; `Alpha` is that of its sprite.
    enum class Property { X, Y, Rotation, ScaleX, ScaleY, Alpha };
    struct Track {
        std::string child; // by name, below the animator's object; empty: that object
        Property property;
        Curve curve;
    };
    struct Moment {
        float time;
        std::string name;
    };

    AnimationClip(std::string clipName, float seconds, bool loops = false)
        : name(std::move(clipName)), length(seconds), isLooping(loops) {}

    AnimationClip& Move(std::string child, Property property, const std::vector<Curve::Key>& keys) {
        tracks.push_back({std::move(child), property, Curve(keys)});
        return *this;
    }
    AnimationClip& At(float time, std::string moment) {
        moments.push_back({time, std::move(moment)});
        return *this;
    }

    std::string name;
    float length;
    bool isLooping;
    std::vector<Track> tracks;
    std::vector<Moment> moments;
};

} // namespace engine
