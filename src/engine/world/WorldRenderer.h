#pragma once

#include "engine/scene/Scene.h"

#include <cstdint>
#include <vector>

namespace engine {

class Camera;
class Canvas;
class Renderer;

/// Draws everything of the scene's world that its cameras see. It appears by itself with the first camera or
/// picture; the main loop tells it the screen's size and lets it draw before the user interface.
class WorldRenderer : public Component {
public:
    [[nodiscard]] static WorldRenderer& Of(Scene& scene);

    void SetScreenSize(Vec2 pixels) { screenSize_ = pixels; }
    [[nodiscard]] Vec2 ScreenSize() const { return screenSize_; }
    [[nodiscard]] Camera* MainCamera();

    void Draw(Canvas& canvas);
    /// Whether a drawing would differ from the one when this was asked last. Reads the pictures that it
    /// needs.
    [[nodiscard]] bool HasChanged(Canvas& canvas);
    /// How many pictures the last `Draw` showed, over all cameras.
    [[nodiscard]] int DrawnCount() const { return drawnCount_; }

private:
    friend class Camera;
    friend class Renderer;

    void Add(Renderer& renderer);
    void Remove(Renderer& renderer);
    void Add(Camera& camera);
    void Remove(Camera& camera);
    void SortLater() { isSorted_ = false; }
    void Sort();
    void Film(Canvas& canvas, const Camera& camera);

    std::vector<Renderer*> renderers_; // all that are switched on
    std::vector<Camera*> cameras_;
    Vec2 screenSize_{1280, 720};
    unsigned lastSerial_ = 0;
    int drawnCount_ = 0;
    std::uint64_t look_ = 0; // when it was last asked for
    bool isSorted_ = true;
};

} // namespace engine
