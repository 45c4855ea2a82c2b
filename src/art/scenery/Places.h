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

// What stands in the water or before it, as seen from the bank, in world units.
struct Obstacle {
    double left, bottom, right, top;

    bool Holds(Point point) const {
        return point.x > left && point.x < right && point.y > bottom && point.y < top;
    }
};

const std::vector<Place>& FishingPlaces();
const std::vector<Background>& MenuBackgrounds();

WaterArea WaterAreaOf(const Place& place);
DepthGrid DepthsOf(const Place& place);

// The line between land and water as it is drawn, from the left edge of the picture round the water to the
// right edge.
std::vector<Point> ShorelineOf(const Place& place);
// Sunken trees are left out: there the fish hide.
std::vector<Obstacle> ObstaclesOf(const Place& place);

// The cells in which a lure gets caught: where sunken trees and boulders are drawn in the water.
std::vector<Cell> SnagsOf(const Place& place);

} // namespace art::scenery
