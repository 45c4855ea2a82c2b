// Fishing tackle. One kind is drawn by one function; a style makes each item of a kind look different.
#pragma once

#include "art/draw/SvgDrawing.h"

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
    Leader,
    Float,
    Feeder,
    Sinker,
    KeepNet,
};

struct TackleStyle {
    Colour main;
    Colour second;
    Colour accent;
    int variant = 0;   // 0 to 3: the shape within the kind
    double size = 0.5; // 0 to 1: slender or stout, few parts or many
};

/// Items come in families whose members differ in quality. A family has its own colours and shape; the better
/// an item is (`quality` from 0 to 1), the darker its body, the dearer its trim and the more parts it has.
TackleStyle StyleFor(int family, double quality);

SvgDrawing DrawTackle(TackleKind kind, const TackleStyle& style);

} // namespace art
