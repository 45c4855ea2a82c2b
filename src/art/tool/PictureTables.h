#pragma once

#include <string>

namespace art {

/// How the pictures of the player's figure are laid together, in drawing order: for each part its category,
/// its rectangle on the figure's canvas and the joint it turns around.
std::string FigureTable();

/// Where the tip of each picture of a held rod is, and where its reel belongs.
std::string RodTable();

} // namespace art
