#pragma once

#include "engine/base/Event.h"
#include "engine/base/Geometry.h"
#include "engine/render/Sprite.h"
#include "engine/scene/Component.h"

#include <optional>

namespace engine {
class SpriteRenderer;
}

namespace game {

class Fish;
class FishShadow;
class Splashes;
class Tackle;

/// What one sees of the fish on a tackle's line: its shape in the water, clearer as it nears, the rings where
/// it is pulled, and its leap at the bank. Only a picture: the fish itself neither leaps nor waits for it.
class FishView : public engine::Component {
public:
    FishView(Tackle& tackle, Splashes& splashes) : tackle_(tackle), splashes_(splashes) {}

    void Created() override;
    void Frame() override;

    /// Where a hooked fish holds the line: it swings to and fro. Empty while none fights.
    [[nodiscard]] std::optional<engine::Vec2> Mouth() const { return mouth_; }

private:
    /// Goes on when the fish is landed meanwhile.
    struct Leap {
        double began = -10;
        engine::Vec2 from;
        float side = 1; // 1: to the right
        float length = 1;
        bool isAshore = false; // it doesn't fall back into the water
    };

    void ShowShape(const Fish& fish);
    void ShowLeap();
    void BeginLeap(const Fish& fish, bool isAshore);
    [[nodiscard]] engine::Vec2 LeapPoint(float share) const;
    [[nodiscard]] float LeapShare() const;   // 1: over
    [[nodiscard]] float LeapAngle() const;   // radians above the level
    [[nodiscard]] engine::Vec2 Nose() const; // of the leaping fish, from its middle
    [[nodiscard]] engine::Vec2 Place(const Fish& fish) const;
    [[nodiscard]] float Heading(const Fish& fish) const;
    [[nodiscard]] double Now() const;

    Tackle& tackle_;
    Splashes& splashes_;
    FishShadow* shadow_ = nullptr;
    engine::SpriteRenderer* leaping_ = nullptr;
    std::optional<engine::Vec2> mouth_;
    const Fish* seen_ = nullptr; // of which the shape is shown; only compared
    double seenAt_ = 0;
    double nextRing_ = 0;
    bool hasLeapt_ = false;
    Leap leap_;
    engine::Connections connections_;
};

} // namespace game
