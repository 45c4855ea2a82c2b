#pragma once

#include "art/sound/Room.h"

/// What is heard on the bank, laid over a loop from its beginning to its end.
namespace sound {

/// Small waves that come and go, and a drop now and then.
void AddWater(Loop& loop, Dice& dice, double gain);
/// Wind in leaves.
void AddWind(Loop& loop, Dice& dice, double gain);
void AddBirds(Loop& loop, Dice& dice, double gain);
void AddCrickets(Loop& loop, Dice& dice, double gain);
void AddFrogs(Loop& loop, Dice& dice, double gain);
void AddOwl(Loop& loop, Dice& dice, double gain);

} // namespace sound
