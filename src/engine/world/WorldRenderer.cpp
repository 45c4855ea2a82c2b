/*
 * Keeps the lists of renderers and cameras of a scene and draws the renderers through each camera
 * in turn. `Draw` sorts first, then `Film` clips to one camera's pixels and passes its view to the
 * renderers. `HasChanged` runs the same `Draw` as a rehearsal and compares the look it yields with
 * the last one, so both take the same path.
 */
#include "engine/world/WorldRenderer.h"

#include "engine/render/Canvas.h"
#include "engine/world/Camera.h"
#include "engine/world/Renderer.h"

#include <algorithm>
#include <tuple>
#include <utility>

namespace engine {

WorldRenderer& WorldRenderer::Of(Scene& scene) {
    auto* known = scene.Find<WorldRenderer>();
    return known ? *known : scene.Add<WorldRenderer>("world renderer");
}

void WorldRenderer::Add(Renderer& renderer) {
    // The number is given once and kept after `Remove`, so a renderer that comes back regains its
    // old place among those of equal order.
    if (renderer.serial_ == 0)
        renderer.serial_ = ++lastSerial_;
    renderers_.push_back(&renderer);
    SortLater();
}

void WorldRenderer::Remove(Renderer& renderer) {
    std::erase(renderers_, &renderer);
}

void WorldRenderer::Add(Camera& camera) {
    cameras_.push_back(&camera);
}

void WorldRenderer::Remove(Camera& camera) {
    std::erase(cameras_, &camera);
}

void WorldRenderer::Sort() {
    // A handful, and their order is a plain field: sorted each time. Films are ready before they are shown.
    std::sort(cameras_.begin(), cameras_.end(), [](const Camera* a, const Camera* b) {
        // False sorts before true, so a camera with a target and order 5 is still drawn before a
        // screen camera with order 0.
        return std::pair(!a->target, a->order) < std::pair(!b->target, b->order);
    });
    if (isSorted_)
        return;
    isSorted_ = true;
    // `std::sort` may swap equals; the serial breaks ties, so pictures of one order don't change
    // places between sorts.
    std::sort(renderers_.begin(), renderers_.end(), [](const Renderer* a, const Renderer* b) {
        return std::tie(a->order_, a->serial_) < std::tie(b->order_, b->serial_);
    });
}

Camera* WorldRenderer::MainCamera() {
    Sort();
    // The list is sorted by now, so the first camera without a target is the one of lowest order.
    const auto found =
        std::find_if(cameras_.begin(), cameras_.end(), [](const Camera* camera) { return !camera->target; });
    return found == cameras_.end() ? nullptr : *found;
}

void WorldRenderer::Draw(Canvas& canvas) {
    Sort();
    drawnCount_ = 0;
    for (const auto* camera : cameras_) {
        if (camera->target)
            canvas.BeginTarget(*camera->target, camera->background);
        Film(canvas, *camera);
        if (camera->target)
            canvas.EndTarget();
    }
}

bool WorldRenderer::HasChanged(Canvas& canvas) {
    const auto look = canvas.Rehearse([&] { Draw(canvas); });
    // The exchange stands left of `||`, so the new look is stored even while the canvas is
    // settling.
    return std::exchange(look_, look) != look || canvas.IsSettling();
}

void WorldRenderer::Film(Canvas& canvas, const Camera& camera) {
    const View view = camera.GetView();
    if (view.pixels.width < 1 || view.pixels.height < 1)
        return;
    canvas.PushClip(view.pixels);
    // A camera with a target has already handed its background to `BeginTarget`.
    if (!camera.target && camera.background.a > 0)
        canvas.FillRect(view.pixels, camera.background);
    for (auto* renderer : renderers_)
        drawnCount_ += renderer->Draw(canvas, view);
    canvas.PopClip();
}

} // namespace engine
