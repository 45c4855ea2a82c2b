// Draws a fishing place from a short description, as a day and a night picture of the same geometry.
#pragma once

#include <cstdint>
#include <vector>

#include "art/scenery/Landmarks.h"
#include "art/scenery/Picture.h"
#include "art/scenery/Plants.h"

namespace art::scenery {

// The picture shows x -11.56 to 11.56 and y -6.5 (bottom) to 6.5 (top) of the world.
constexpr int kPictureWidth = 1280;
constexpr int kPictureHeight = 720;
constexpr double kPixelsPerUnit = kPictureHeight / 13.0;
/// World height from which the water before the near bank is too shallow for casts.
constexpr double kShallows = -2.6;

Point ToPicture(Point world);

enum class Water { Lake, River, Marsh, Sea, Ice };
enum class Backdrop { OpenSea, Plain, Hills, Mountains, SnowPeaks };
enum class Weather { Clear, Fair, Overcast, Fog };
enum class ShoreCover { Reeds, Grass, Sand, Rocks, Snow, Ferns };
enum class Frame { None, Leaves, Needles, Fronds }; // what hangs into the upper corners
enum class Light { Day, Night };

struct Palette {
    Colour skyTop;
    Colour skyLow;
    Colour haze; // far things fade into it
    Colour sun;
    Tones foliage;
    Tones accent; // the second kind of tree
    Colour grass;
    Colour soil;
    Colour rock;
    Colour waterFar;
    Colour waterMiddle;
    Colour waterNear;
    Colour shallows;
};

struct Wood {
    TreeKind main;
    TreeKind second;
    double secondShare; // 0 to 1
    double density;     // 0 (meadow) to 1 (forest)
};

struct Landmark {
    LandmarkKind kind;
    Point foot;  // world units
    double size; // world units
    bool isMirrored = false;
};

struct Scene {
    Water water;
    std::vector<Point>
        shore; // world units, from the left edge of the picture round the water to the right edge
    Backdrop backdrop;
    Weather weather;
    const Palette* palette;
    Wood wood;
    ShoreCover cover;
    Frame frame;
    bool hasLilies;
    double sunX; // world units
    std::vector<Landmark> landmarks;
    std::uint32_t seed;
};

struct Layers {
    Picture water; // drawn first: everything below the horizon
    Picture land;  // drawn above it, transparent where the water shows
};

Layers DrawScene(const Scene& scene, Light light);

// Both layers in one picture, for menus and previews.
SvgDrawing DrawWholeScene(const Scene& scene, Light light);

} // namespace art::scenery
