#pragma once

#include "engine/base/Color.h"
#include "engine/base/Geometry.h"
#include "engine/scene/Component.h"

#include <span>
#include <vector>

namespace engine {
class PolylineRenderer;
}

namespace game {

class Splashes;

/// What flies about when tackle gives way: the loose line whips back to the rod, the top of a broken rod
/// falls into the water.
class Wreckage : public engine::Component {
public:
    explicit Wreckage(Splashes& splashes) : splashes_(splashes) {}

    /// A line that was cut or tore, from the rod's tip to where the float was.
    void Whip(std::span<const engine::Vec2> line);
    /// The upper part of a rod, from the break to the tip.
    void Fall(std::span<const engine::Vec2> rod, float width, engine::Color color);

    void Created() override;
    void Frame() override;

private:
    void ShowLine();
    void ShowRod();
    [[nodiscard]] float Since(double moment) const;

    Splashes& splashes_;
    engine::PolylineRenderer* line_ = nullptr;
    engine::PolylineRenderer* rodInk_ = nullptr;
    engine::PolylineRenderer* rod_ = nullptr;
    std::vector<engine::Vec2> linePoints_;
    std::vector<engine::Vec2> rodPoints_;
    double tornAt_ = -10;
    double brokenAt_ = -10;
};

} // namespace game
