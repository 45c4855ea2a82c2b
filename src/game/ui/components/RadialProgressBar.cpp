/*
 * Paints a pie-shaped progress disc from public fields, which layout attributes fill and Draw
 * reads at each painting.
 */
#include "game/ui/components/RadialProgressBar.h"

#include <algorithm>

namespace game::UI::Components {

RadialProgressBar::RadialProgressBar() {
    SetDrawing([this](engine::Painter& painter) { Draw(painter); });
}

void RadialProgressBar::ReadAttributes(const engine::Attributes& attributes) {
    Element::ReadAttributes(attributes);
    lowValue = attributes.Number("low-value", 0);
    highValue = attributes.Number("high-value", 100);
    value = attributes.Number("value", 0);
    radiusOffset = attributes.Number("radius-offset", 0);
    lineWidth = attributes.Number("line-width", 1);
    clockwise = attributes.Flag("clockwise", true);
    lineCap = attributes.Choice("lineCap", {"butt", "round"}, engine::LineCap::Round);
    lineJoin = attributes.Choice("lineJoin", {"miter", "bevel", "round"}, engine::LineJoin::Round);
    fillColor = attributes.Color("fill-color", engine::kWhite);
    strokeColor = attributes.Color("stroke-color", engine::kBlack);
}

void RadialProgressBar::Draw(engine::Painter& painter) {
    // The clamped value is written back to the field. The max keeps the bounds in order for
    // std::clamp when highValue is below lowValue.
    value = std::clamp(value, lowValue, std::max(lowValue, highValue));
    const float passed = highValue > lowValue ? (value - lowValue) / (highValue - lowValue) : 0;
    // Counter-clockwise shows the remainder: 25 of 0 to 100 fills 90 degrees clockwise, otherwise
    // 270. An empty range counts as nothing passed.
    const float share = clockwise ? passed : 1 - passed;
    if (share <= 0)
        return;
    painter.fillColor = fillColor;
    painter.strokeColor = strokeColor;
    painter.lineWidth = lineWidth;
    painter.lineCap = lineCap;
    painter.lineJoin = lineJoin;

    const engine::Vec2 centre = painter.Size() * 0.5f;
    painter.BeginPath();
    // A sector starts from the centre; a full disc leaves that out, or the outline would show a
    // line to the centre.
    if (share < 1)
        painter.MoveTo(centre);
    // The radius is half the element's width, so the height plays no part.
    painter.Arc(centre, centre.x + radiusOffset, -90, -90 + 360 * share);
    painter.ClosePath();
    painter.Fill();
    if (lineWidth > 0)
        painter.Stroke();
}

} // namespace game::UI::Components
