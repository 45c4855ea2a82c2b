// The animals that can be caught, in the order of the game's fish table.
#pragma once

#include "art/fish/Fish.h"

#include <string_view>

namespace art {

struct FishSpecies {
    std::string_view englishName; // may repeat
    std::string_view russianName; // unique; the game looks sprites up by it
    FishLook look;
    SvgDrawing (*draw)(const FishLook&) = DrawFish;

    SvgDrawing Draw() const { return draw(look); }
};

const FishSpecies* FindFishByRussianName(std::string_view name);

} // namespace art
