#pragma once

#include "engine/ui/Element.h"

namespace engine {

/// A ring that fills clockwise from the top. Its colours are the element's `color` and, for the rest of the
/// ring, `background-tint`.
class RadialProgress : public Element {
public:
    RadialProgress();
    /// From 0 to 100.
    void SetValue(float percent);
    [[nodiscard]] float Value() const { return percent_; }
    void SetThickness(float thickness);
    [[nodiscard]] std::string_view TypeName() const override { return "RadialProgress"; }

protected:
    void ReadAttributes(const Attributes& attributes) override; // value, thickness
    void StyleChanged() override { Repaint(); }

private:
    void Draw(Painter& painter) const;

    float percent_ = 0;
    float thickness_ = 16;
};

} // namespace engine
