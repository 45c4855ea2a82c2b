/*
 * Strokes a full ring and, over it, an arc for the percentage; the setters ask for a repaint, and
 * the drawing callback set in the constructor leads to Draw.
 */
#include "engine/ui/RadialProgress.h"

#include "engine/render/Painter.h"

#include <algorithm>

namespace engine {

RadialProgress::RadialProgress() {
    SetDrawing([this](Painter& painter) { Draw(painter); });
}

void RadialProgress::SetValue(float percent) {
    if (percent_ == percent)
        return;
    percent_ = percent;
    Repaint();
}

void RadialProgress::SetThickness(float thickness) {
    thickness_ = thickness;
    Repaint();
}

void RadialProgress::ReadAttributes(const Attributes& attributes) {
    Element::ReadAttributes(attributes);
    SetValue(attributes.Number("value", percent_));
    SetThickness(attributes.Number("thickness", thickness_));
}

void RadialProgress::Draw(Painter& painter) const {
    const Vec2 centre = painter.Size() * 0.5f;
    // A stroke is centred on its path, so half its width is taken off: a square of 100 with
    // thickness 16 gives 50 - 8 = 42.
    const float radius = std::min(centre.x, centre.y) - thickness_ / 2;
    if (radius <= 0)
        return;
    const auto ring = [&](Color color, float share) {
        painter.strokeColor = color;
        painter.lineWidth = thickness_;
        painter.lineCap = LineCap::Round;
        painter.BeginPath();
        // Degrees, with -90 at the top: a share of 0.25 ends at 0, a quarter turn on.
        painter.Arc(centre, radius, -90, -90 + 360 * share);
        painter.Stroke();
    };
    ring(Resolved(style::BackgroundTint), 1);
    // More than 100 is drawn as one full turn, though Value() still returns it.
    if (percent_ > 0)
        ring(Resolved(style::Color), std::min(percent_ / 100, 1.0f));
}

} // namespace engine
