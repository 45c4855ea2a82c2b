// Things people built, and single rocks: what makes a place recognisable.
#pragma once

#include "art/draw/Random.h"
#include "art/scenery/Picture.h"

namespace art::scenery {

enum class LandmarkKind {
    LogCabin,
    GreenHouse,
    MushroomHouse,
    Farmhouse,
    Barn,
    Chapel,
    Windmill,
    Lighthouse,
    StoneBridge,
    Jetty, // leads away from the viewer
    Pier,  // leads from the left to the right
    Rowboat,
    StiltHut,
    Yurt,
    Cliff,
    Waterfall,
    Boulders,
    SunkenTree,
};

struct Shape {
    Path path;
    Paint paint;
};

struct LandmarkSite {
    Point foot;  // middle of its lower edge, in picture units
    double size; // height of a building, length of a boat, jetty or bridge, in picture units
    bool isMirrored;
    bool isNight; // lamps are lit
    bool hasSnow;
};

// The shapes from back to front.
std::vector<Shape> BuildLandmark(LandmarkKind kind, const LandmarkSite& site, Random& random);

// A rock with a lit top and a dark foot.
std::vector<Shape> BuildRock(Point foot, double width, Colour colour, bool hasSnow, Random& random);

} // namespace art::scenery
