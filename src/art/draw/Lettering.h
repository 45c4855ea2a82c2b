#pragma once

#include "art/draw/Point.h"

#include <string>
#include <string_view>

namespace art {

/// Path data of a line of text in the game's own bold font, centred on `middle`; `height` is that of a
/// capital letter. Letters must be drawn as shapes, because the reader of the pictures ignores text.
std::string Lettering(std::string_view text, Point middle, double height, double spacing = 0);

} // namespace art
