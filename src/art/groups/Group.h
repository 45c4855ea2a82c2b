#pragma once

#include <functional>
#include <string>
#include <vector>

namespace art {

/// A picture of the game: its name is how the game asks for it.
struct Sprite {
    /// Drawings stay SVG text, which is sharp at every size. Scenery takes too long to rasterise while
    /// playing and is stored as pixels.
    enum class Form { Drawing, Picture };

    std::string name;
    std::function<std::string()> svg;
    Form form = Form::Drawing;
    int pixelWidth = 0; // of a picture
};

/// Pictures that the game loads together by one label. Their order matters to some of its lookups.
struct Group {
    std::string label;
    std::vector<Sprite> sprites;
};

} // namespace art
