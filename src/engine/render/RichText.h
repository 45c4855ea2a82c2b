#pragma once

#include "engine/base/Color.h"

#include <cstddef>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

namespace engine {

/// A stretch of text in one look.
struct RichRun {
    std::string text;
    std::size_t start = 0; // byte position in the source
    std::optional<float> size;
    std::optional<Color> color;
    bool isBold = false;
    bool isItalic = false;
};

/// Splits a text at its tags: <b>, <i>, <size=20>, <color=red>, <color="#ff0000">, with or without quotation
/// marks. An unclosed tag holds to the end; one that closes nothing is left out; what is no tag stays text.
std::vector<RichRun> ParseRichText(std::string_view text);

} // namespace engine
