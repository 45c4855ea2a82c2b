#pragma once

#include "art/sound/Synth.h"

/// What plays the game's tunes and small signals. Notes are numbered as in `Note`.
namespace sound {

/// A wooden bar with a tube under it.
Samples Marimba(double note, double decay = 0.16);
Samples Bell(double note, double decay = 0.5);
/// Brass: the louder, the brighter. `seconds` is how long the note is held.
Samples Horn(double note, double seconds);
/// Breath over a wooden pipe.
Samples Flute(double note, double seconds, Dice& dice);
/// Many soft voices that come and go.
Samples Pad(double note, double seconds, Dice& dice);

} // namespace sound
