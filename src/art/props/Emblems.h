#pragma once

#include "art/draw/SvgDrawing.h"

namespace art {

/// A round medallion with a symbol: skills.
SvgDrawing DrawMedallion(Colour colour, const SvgDrawing& symbol);

/// A shield with a golden rim and a symbol: titles.
SvgDrawing DrawShield(Colour colour, const SvgDrawing& symbol);

/// The emblem of a guild's rank, from bronze (0) to platinum (3).
SvgDrawing DrawRankEmblem(int rank);

/// Patterns of guild flags, white on a square: the game lays them over the flag's colour with a tint.
constexpr int kFlagPatternCount = 28;
SvgDrawing DrawFlagPattern(int number);

/// Emblems of guild flags, white as well.
constexpr int kFlagEmblemCount = 48;
SvgDrawing DrawFlagEmblem(int number);

} // namespace art
