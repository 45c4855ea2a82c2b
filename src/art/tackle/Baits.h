#pragma once

#include "art/draw/SvgDrawing.h"

#include <string_view>

namespace art {

/// What goes on the hook, by its English name in the shop's table. A bait without a drawing of its own is
/// shown as a tin of bait.
SvgDrawing DrawBait(std::string_view name);

} // namespace art
