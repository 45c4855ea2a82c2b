// What the painters of sky, land and water share: the scene, its light and its perspective.
#pragma once

#include "art/scenery/Scenery.h"

namespace art::scenery {

constexpr double kHorizon = 208;  // picture height at which land and water meet the sky
constexpr double kNearBank = 656; // upper edge of the bank on which the player stands

struct Stage {
    const Scene& scene;
    const Palette& palette;
    bool isNight;
    double sunSide;                 // -1 when the sun stands on the left, 1 when on the right
    std::vector<Point> shore;       // smooth, in picture units
    std::vector<Shape> reflections; // of landmarks at the water, already mirrored
    std::vector<Path> treeReflections;

    // Size of things that stand at this height of the picture, 1 at the near bank.
    double ScaleAt(double y) const { return 0.13 + 0.87 * (y - kHorizon) / (kNearBank - kHorizon); }
    double HazeAt(double y) const;
    double ShoreYAt(double x) const;
    // The shore moved towards the water, by more pixels where it is near.
    std::vector<Point> ShoreMovedBy(double distance) const;
    // The strip along the shore between two such lines, in short pieces.
    std::vector<Path> ShoreStrip(double from, double to) const;
    double SunX() const { return ToPicture({scene.sunX, 0}).x; }
};

// The region on the land's side of the line, up to the horizon.
Path LandAbove(const std::vector<Point>& line);

// A light lens-shaped stroke, as ripples and mist are made of.
Path Lens(Point centre, double halfWidth, double halfHeight);

void PaintSky(const Stage& stage, Picture& picture);
void PaintBackdrop(const Stage& stage, Picture& picture, Random& random);
void PaintWater(const Stage& stage, Picture& picture, Random& random);

} // namespace art::scenery
