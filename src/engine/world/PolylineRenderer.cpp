/*
 * Converts the line's points to pixels, measuring their bounds on the way, and hands them to the
 * canvas unless the line lies wholly outside the view.
 */
#include "engine/world/PolylineRenderer.h"

#include "engine/render/Canvas.h"

#include <algorithm>

namespace engine {

bool PolylineRenderer::Draw(Canvas& canvas, const View& view) {
    if (points_.empty() || color.a <= 0)
        return false;
    pixels_.clear();
    Vec2 low = view.ToPixels(points_.front()), high = low;
    for (const Vec2 point : points_) {
        const Vec2 pixel = view.ToPixels(point);
        low = {std::min(low.x, pixel.x), std::min(low.y, pixel.y)};
        high = {std::max(high.x, pixel.x), std::max(high.y, pixel.y)};
        pixels_.push_back(pixel);
    }
    // The width grows with the zoom: 0.02 units at scale 108 are 2.16 pixels. It also widens the
    // bounds below, so a line whose points lie just outside still shows its edge.
    const float thickness = width * view.scale;
    const Rect& area = view.pixels;
    if (high.x + thickness < area.x || low.x - thickness > area.x + area.width ||
        high.y + thickness < area.y || low.y - thickness > area.y + area.height)
        return false;
    canvas.DrawPolyline(pixels_, thickness, color);
    return true;
}

} // namespace engine
