#pragma once

#include "art/sound/Room.h"

namespace sound {

/// Three minutes on the bank: water, birds or crickets all the time, and a quiet tune that often leaves them
/// alone. Both run into their own beginnings.
Stereo DayMusic();
Stereo NightMusic();

} // namespace sound
