// The table of fishing places and menu backgrounds, and the data a place needs besides its pictures.
#pragma once

#include <array>
#include <string>
#include <vector>

#include "art/scenery/Scenery.h"

namespace art::scenery {

struct Place {
    int base; // 0 to 10
    int spot; // 1 to 3
    std::string name;
    int deepest; // centimetres
    Scene scene;
};

// Where a cast may land, in world units.
struct WaterArea {
    Point centre; // middle of the far edge
    Point leftUp;
    Point leftDown;
    Point rightDown;
    Point rightUp;
};

constexpr int kDepthCells = 20;

// Depths in centimetres, column by column from the left, each column from the far to the near side; 0 on
// land.
using DepthGrid = std::array<int, kDepthCells * kDepthCells>;

struct Cell {
    int column; // from the left
    int row;    // from the far side
};

struct Background {
    std::string name; // "Title", "Base0" to "Base10"
    Scene scene;
};

const std::vector<Place>& FishingPlaces();
const std::vector<Background>& MenuBackgrounds();

WaterArea WaterAreaOf(const Place& place);
DepthGrid DepthsOf(const Place& place);

// The cells in which a lure gets caught: where sunken trees and boulders are drawn in the water.
std::vector<Cell> SnagsOf(const Place& place);

} // namespace art::scenery
