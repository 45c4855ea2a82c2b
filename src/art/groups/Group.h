#pragma once

#include "art/draw/Bitmap.h"
#include "art/draw/SvgDrawing.h"

#include <functional>
#include <string>
#include <variant>
#include <vector>

namespace art {

/// Stays SVG text, which is sharp at every size.
using Drawing = std::function<SvgDrawing()>;

/// Stored as pixels, because it would take too long to rasterise while playing.
struct Painting {
    std::function<SvgDrawing()> draw;
    int pixelWidth = 0;
};

/// Stored without any loss.
using Plate = std::function<Bitmap()>;

/// A picture of the game: its name is how the game asks for it.
struct Sprite {
    std::string name;
    std::variant<Drawing, Painting, Plate> picture;
};

/// Pictures that the game loads together by one label. Their order matters to some of its lookups.
struct Group {
    std::string label;
    std::vector<Sprite> sprites;
};

} // namespace art
