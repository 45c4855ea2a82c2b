#pragma once

#include "art/tackle/Tackle.h"

#include <string_view>

namespace art {

/// An artificial bait by its kind, as the shop's table names it without the grade ("Popper"). An unknown kind
/// is shown as a wobbler.
SvgDrawing DrawLure(std::string_view kind, const TackleStyle& style);

} // namespace art
