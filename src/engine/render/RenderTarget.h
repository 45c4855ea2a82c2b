#pragma once

#include <memory>

struct SDL_Texture;

namespace engine {

/// A picture that is drawn while the game runs, such as the figure filmed for the menu. Fill it between
/// `Canvas::BeginTarget` and `EndTarget`; show it as a sprite.
class RenderTarget {
public:
    RenderTarget(int width, int height) : width_(width), height_(height) {}

    [[nodiscard]] int Width() const { return width_; }
    [[nodiscard]] int Height() const { return height_; }

private:
    friend class Canvas;
    int width_;
    int height_;
    std::shared_ptr<SDL_Texture> texture_; // made by the first canvas that draws into it
};

} // namespace engine
