#pragma once

#include "art/draw/SvgDrawing.h"

namespace art {

/// The game's name with a leaping fish.
SvgDrawing DrawLogo();

/// The picture of the program on a desktop or phone.
SvgDrawing DrawAppIcon();

} // namespace art
