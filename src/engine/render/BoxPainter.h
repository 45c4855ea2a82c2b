#pragma once

#include "engine/render/Box.h"
#include "engine/render/Image.h"

namespace engine {

/// Computes the pictures that boxes are drawn with, pixel by pixel. A picture is as small as the box allows:
/// its middle is stretched when it is drawn.
class BoxPainter {
public:
    /// How far the corners reach from each side; what lies between may be stretched.
    struct Slices {
        Edges<int> margin;
        int width = 0, height = 0; // of the whole picture
    };

    /// For a box that is drawn `width` × `height` large. All in pixels.
    BoxPainter(const Box& box, int width, int height, bool isWhole);

    /// The plain shape in white, to be tinted.
    [[nodiscard]] Image Shape() const;
    [[nodiscard]] bool HasOverlay() const;
    /// Gradient, inner shadows and borders.
    [[nodiscard]] Image Overlay() const;
    [[nodiscard]] const Slices& BodySlices() const { return body_; }

    /// One outer shadow; `reach` is how far it stands out beyond the box.
    [[nodiscard]] Image Shadow(const BoxShadow& shadow, int reach, Slices& slices) const;
    static int Reach(const BoxShadow& shadow);

private:
    [[nodiscard]] Color BorderAt(float x, float y) const;

    Box box_;
    Vec2 size_; // of the box that is painted
    Slices body_;
    int fullWidth_, fullHeight_;
    bool isWhole_;
};

} // namespace engine
