// Shapes of trees and smaller plants. A plant is a set of shapes from dark to light; painting it in three
// tones of one colour gives it volume.
#pragma once

#include "art/draw/Random.h"
#include "art/scenery/Picture.h"

namespace art::scenery {

enum class TreeKind { Oak, Birch, Willow, Poplar, Pine, Spruce, Palm, Bush, Jungle, Bare };

struct Tones {
    Colour dark;
    Colour middle;
    Colour light;
};

Tones Mix(const Tones& tones, Colour haze, double share);

struct Tree {
    Path trunk;
    Path shade; // the whole crown
    Path body;  // the part that the sky lights
    Path shine; // the tips that the sun lights
};

struct TreeSite {
    Point root;
    double height;
    double sunSide; // -1 when the sun stands on the left, 1 when on the right
};

Tree GrowTree(TreeKind kind, const TreeSite& site, Random& random);

// A cloud-like shape with round lobes: foliage, bushes and clouds.
Path LobedShape(Point centre, double radiusX, double radiusY, int lobes, Random& random);

// One leaf or blade of grass from `root` to `tip`, bent towards the side by `bend` (a share of its length).
Path Blade(Point root, Point tip, double width, double bend);

// A frond with separate leaflets that hangs down from `root`: palms, ferns and twigs of conifers.
Path Frond(Point root, Point tip, double sag, double leaflet, int leaflets);

// The brown head of a cattail with its thin stem above.
Path CattailHead(Point top, double size);

} // namespace art::scenery
