#pragma once

#include "engine/base/Color.h"

#include <memory>

namespace engine {
class Element;
class Image;
class Sprite;
} // namespace engine

namespace game {

/// A grid over the travel map, for those who place markers: shown in the debug mode.
class MapOverlaySimpleRenderer {
public:
    MapOverlaySimpleRenderer(int width, int height);

    /// In pixels of the map, counted from its lower left corner as the markers' places are.
    void SetGrid(int cellSize, int lineWidth, engine::Color tint);
    /// Shows the grid over the whole element. The pointer passes through it.
    void AttachTo(engine::Element& element);

    [[nodiscard]] const engine::Image& Picture() const { return *picture_; }

private:
    std::shared_ptr<engine::Image> picture_;
    std::shared_ptr<engine::Sprite> sprite_;
};

} // namespace game
