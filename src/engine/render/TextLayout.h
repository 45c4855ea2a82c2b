#pragma once

#include "engine/render/Fonts.h"
#include "engine/render/TextBlock.h"

#include <optional>
#include <string>
#include <vector>

namespace engine {

/// What a `TextBlock` knows: pieces of one face each, at their places.
struct TextBlock::Layout {
    struct Piece {
        std::string text;
        Fonts::Face face;
        std::optional<Color> color; // other than the text's own
        float x = 0;
        float width = 0;
        int line = 0;
        std::size_t start = 0; // byte position in the source text
    };
    struct Line {
        float top = 0;
        float height = 0;
        float baseline = 0; // from the top of the block
        float width = 0;
        std::size_t start = 0, end = 0; // byte positions; the line feed is not part of it
    };

    Fonts* fonts = nullptr;
    TextStyle style;
    std::string text;
    std::vector<Piece> pieces;
    std::vector<Line> lines;
    float width = 0;
    float height = 0;
};

} // namespace engine
