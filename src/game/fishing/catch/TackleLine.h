#pragma once

#include "engine/base/Geometry.h"

#include <array>

namespace game {

class Tackle;

/// The shape of a tackle's line between rod tip and float. Reeling tightens it; the scene draws it.
class TackleLine {
public:
    static constexpr int kPoints = 20;

    explicit TackleLine(const Tackle& tackle) : tackle_(tackle) {}

    /// Slack again, and not to be seen until `Visualize`.
    void SetZero();
    void Visualize(bool isVisible) { isVisualized_ = isVisible; }
    [[nodiscard]] bool IsVisible() const;

    /// World units by which the line hangs lowest.
    [[nodiscard]] float SagAmount() const { return sagAmount_; }
    /// By which its end rises above a float that is drawn under.
    [[nodiscard]] float LineOffset() const { return lineOffset_; }

    [[nodiscard]] engine::Vec2 Start() const;
    [[nodiscard]] engine::Vec2 End() const;
    /// From the rod tip to the float.
    [[nodiscard]] std::array<engine::Vec2, kPoints> Points() const;

    // Each for one fixed step.
    void BaitSwallowed();
    void PullingUp();
    void PullingDown();

private:
    void LiftEnd(float amount);

    const Tackle& tackle_;
    float sagAmount_ = 2;
    float lineOffset_ = 0;
    bool isVisualized_ = false;
};

} // namespace game
