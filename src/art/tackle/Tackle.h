// Fishing tackle. One kind is drawn by one function; a style makes each item of a kind look different.
#pragma once

#include "art/draw/Colour.h"
#include "art/draw/SvgDrawing.h"

#include <string>
#include <string_view>

namespace art {

constexpr Rect kTackleCanvas = {0, 0, 100, 100};

enum class TackleKind {
    FloatRod,
    BottomRod,
    SpinningRod,
    SpinningReel,
    BaitcastingReel,
    LineSpool,
    Hook,
    Float,
    Feeder,
    Sinker,
    Wobbler,
    Spoon,
    Spinner,
    SoftLure,
    KeepNet,
};

constexpr int kTackleKindCount = static_cast<int>(TackleKind::KeepNet) + 1;
std::string_view TackleKindName(TackleKind kind);

struct TackleStyle {
    Colour main;
    Colour second;
    Colour accent;
    int variant = 0;   // 0 to 3: the shape within the kind
    double size = 0.5; // 0 to 1: slender or stout, few parts or many
};

constexpr int kHighestTackleTier = 5;

// A style of its own for every named item, always the same for the same name. Dear items (tier up to 5) look
// dear: darker bodies, golden trim, more parts.
TackleStyle StyleFor(std::string_view itemName, int tier);

std::string DrawTackle(TackleKind kind, const TackleStyle& style);

} // namespace art
