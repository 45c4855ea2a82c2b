#pragma once

#include "engine/render/Painter.h"
#include "engine/ui/Element.h"
#include "game/Namespaces.h"

namespace game::UI::Components {

/// A disc that fills like the hand of a clock runs. Call `Repaint` after a change.
class RadialProgressBar : public engine::Element {
public:
    RadialProgressBar();

    float lowValue = 0;
    float highValue = 0;
    float value = 0;
    float radiusOffset = 0; // makes it larger than the element
    float lineWidth = 0;    // of the outline; 0: none
    bool clockwise = false;
    engine::LineCap lineCap{};
    engine::LineJoin lineJoin{};
    engine::Color fillColor = engine::kTransparent;
    engine::Color strokeColor = engine::kTransparent;

protected:
    void ReadAttributes(const engine::Attributes& attributes) override;

private:
    void Draw(engine::Painter& painter);
};

} // namespace game::UI::Components
