#pragma once

#include "art/angler/Angler.h"

#include <span>
#include <string_view>

namespace art {

/// A part of the player's figure by the name under which the game chooses its looks.
struct FigurePart {
    AnglerPart part;
    std::string_view category;
};

/// In drawing order.
std::span<const FigurePart> FigureParts();

} // namespace art
