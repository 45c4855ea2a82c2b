/*
 * Builds the outlines of plants as paths without any colour; the caller paints them. GrowTree
 * chooses the proportions for a kind and lets the growers fill the four paths of one Tree, which
 * share the same outline idea: a full dark shape, a smaller one shifted towards the sun, and small
 * bright spots. Lengths are mostly shares of the site's height, so one recipe serves near and far
 * trees. Picture coordinates grow downwards, so "up" is a negative y. The caller's random
 * generator runs through the growers, so adding or removing a draw changes whatever is drawn from
 * it afterwards.
 */
#include "art/scenery/Plants.h"

#include <algorithm>
#include <cmath>
#include <numbers>

namespace art::scenery {

namespace {

constexpr double kFullTurn = 2 * std::numbers::pi;

// Trees lower than this (in pixels) are drawn with fewer details: there are hundreds of them.
constexpr double kFarTree = 75;

// A crown made of several round masses of leaves. Positions and sizes are shares of the tree's height.
struct CrownShape {
    // Counts the mass in the middle too. At least 2, because PlaceMasses divides by the number of
    // masses less one.
    int masses;
    // Measured upwards from the root to the middle of the crown.
    double centreHeight;
    // Half the width of the ring on which the masses stand; spreadY is half its height.
    double spreadX;
    double spreadY;
    double massSize;
    // Height of a mass divided by its width: 0.55 gives flat cushions, 1.7 gives upright flames.
    double massFlatness;
};

// One ellipse of the crown in picture pixels, before LobedShape gives it a ragged rim.
struct Mass {
    Point centre;
    double radiusX;
    double radiusY;
};

// With 7 masses, six stand about 60 degrees apart and the seventh takes the middle. A far tree
// gets at most 4, so three in the ring, and each is made 1.2 times as large to fill the same
// crown.
std::vector<Mass> PlaceMasses(const CrownShape& shape, const TreeSite& site, Random& random) {
    const double height = site.height;
    const bool isFar = height < kFarTree;
    const int count = isFar ? std::min(shape.masses, 4) : shape.masses;
    const Point centre = site.root + Point{0, -shape.centreHeight * height};
    std::vector<Mass> masses;
    for (int i = 0; i < count; ++i) {
        // Masses stand in a ring around the crown's middle, with one in the middle itself.
        const double angle = kFullTurn * i / (count - 1) + random.Range(-0.3, 0.3);
        // The last index comes back to the angle of the first one after a full turn, so it is the
        // one moved to the middle; otherwise two masses would stand on nearly the same spot.
        const double distance = i == count - 1 ? 0 : random.Range(0.75, 1.05);
        const double size = shape.massSize * height * random.Range(0.85, 1.2) * (isFar ? 1.2 : 1);
        masses.push_back({centre + Point{std::cos(angle) * shape.spreadX * height * distance,
                                         std::sin(angle) * shape.spreadY * height * distance},
                          size, size * shape.massFlatness});
    }
    // Low masses first: the upper ones then lie in front and catch the light.
    std::sort(masses.begin(), masses.end(),
              [](const Mass& a, const Mass& b) { return a.centre.y > b.centre.y; });
    return masses;
}

// Gives each mass up to three nested shapes. The lit one is smaller than the dark one and shifted
// towards the sun, so the dark one stays visible as a rim on the side away from it.
void GrowCrown(Tree& tree, const CrownShape& shape, const TreeSite& site, Random& random) {
    const int lobes = site.height > 130 ? 10 : site.height > kFarTree ? 7 : 4;
    const double crownX = site.root.x;
    const double crownY = site.root.y - shape.centreHeight * site.height;
    for (const Mass& mass : PlaceMasses(shape, site, random)) {
        // Scaled by the mass's own radii, so the shifts of 0.13 and 0.28 below keep the smaller
        // shapes inside large and small masses alike.
        const Point towardsSun{site.sunSide * mass.radiusX, -mass.radiusY};
        tree.shade.Add(LobedShape(mass.centre, mass.radiusX, mass.radiusY, lobes, random));
        // The crown is lit as a whole: the masses at its dark side and foot stay in the shade.
        const double exposure = (mass.centre.x - crownX) * site.sunSide / (shape.spreadX * site.height) +
                                (crownY - mass.centre.y) / (shape.spreadY * site.height);
        // The exposure adds the sideways and upward offsets as shares of the crown's spread. The
        // middle mass has 0 and gets the large lit part, but no shine. A ring mass low on the dark
        // side has about -0.7 - 0.7 = -1.4 and gets the small one.
        const double lit = exposure > -0.5 ? 0.86 : 0.62;
        tree.body.Add(LobedShape(mass.centre + towardsSun * 0.13, mass.radiusX * lit,
                                 mass.radiusY * lit * 0.94, lobes, random));
        // Here the tree is higher than kFarTree, so there are 7 or 10 lobes and one less still
        // makes a round shape.
        if (exposure > 0.1 && site.height > kFarTree) {
            tree.shine.Add(LobedShape(mass.centre + towardsSun * 0.28, mass.radiusX * 0.56,
                                      mass.radiusY * 0.46, lobes - 1, random));
        }
    }
}

// The shares are all of the tree's height. The middle is pulled back against the lean, so the
// trunk rises almost upright and bends over higher up: with a height of 100 and a lean of 0.04 the
// top stands 4 pixels aside, the middle only 2 - 1.2 = 0.8. The foot goes slightly below the root,
// so that no gap shows above the ground.
Path Trunk(const TreeSite& site, double topShare, double width, double lean) {
    const Point root = site.root;
    const Point top = root + Point{lean * site.height, -topShare * site.height};
    const Point middle = Between(root, top, 0.5) + Point{-lean * site.height * 0.3, 0};
    return Path::Ribbon(SmoothCurve({root + Point{0, site.height * 0.015}, middle, top}, 4),
                        width * site.height, width * site.height * 0.4);
}

// Branches leave the trunk to the right and left in turn, and the factor 1.2 - level makes the
// higher ones shorter.
void GrowBranches(Tree& tree, const TreeSite& site, double from, double reach, int count, Random& random) {
    for (int i = 0; i < count; ++i) {
        const double side = i % 2 == 0 ? 1 : -1;
        // The last branch stays below 0.92 because i never reaches count. From 0.5 with 5 branches
        // the levels are 0.5, 0.584, 0.668, 0.752 and 0.836.
        const double level = from + (0.92 - from) * i / count;
        const Point start = site.root + Point{0, -level * site.height};
        const Point end = start + Point{side * reach * site.height * random.Range(0.7, 1.1) * (1.2 - level),
                                        -site.height * random.Range(0.1, 0.2)};
        // Lower than the straight line between the ends, so the branch sets off flat and then
        // turns up.
        const Point bend = Between(start, end, 0.5) + Point{0, site.height * 0.03};
        tree.trunk.Add(
            Path::Ribbon(SmoothCurve({start, bend, end}, 3), site.height * 0.026, site.height * 0.005));
    }
}

// A lobed half circle that stands on the ground.
Path Dome(Point foot, double radiusX, double radiusY, int lobes, Random& random) {
    // A share of 0 is the left foot, 0.5 the top and 1 the right foot.
    const auto onRim = [&](double share, double distance) {
        const double angle = std::numbers::pi * share;
        return foot + Point{-std::cos(angle) * radiusX, -std::sin(angle) * radiusY} * distance;
    };
    Path path;
    path.MoveTo(onRim(0, 1));
    for (int i = 0; i < lobes; ++i) {
        // The control point lies outside the rim and the curve ends just inside it, which leaves a
        // notch between lobes. With 8 lobes and a control point at 1.3 the curve itself swells to
        // only about 1.1 radii.
        path.QuadTo(onRim((i + 0.5) / lobes, random.Range(1.2, 1.4)), onRim((i + 1.0) / lobes, 0.95));
    }
    // Returns to the start below the ground line, so the underside is gently rounded instead of
    // cut straight.
    path.QuadTo(foot + Point{0, radiusY * 0.22}, onRim(0, 1));
    return path;
}

// Three domes side by side make a bush about twice as wide as it is high: at a height of 100 the
// left one has its foot 50 pixels aside and a radius of 50 to 62. CollectTrees must therefore test
// the ground beside the root as well. The trunk stays empty.
void GrowBush(Tree& tree, const TreeSite& site, Random& random) {
    const double height = site.height;
    const int lobes = height > 40 ? 8 : 5;
    for (const double across : {-0.5, 0.55, 0.0}) {
        // The exact comparison with 0 holds because the value comes straight from the list above;
        // it picks the middle dome, which is the largest.
        const double size = height * random.Range(0.5, 0.62) * (across == 0 ? 1.25 : 1);
        const Point foot = site.root + Point{across * height, 0};
        const Point shift{site.sunSide * size * 0.1, 0};
        tree.shade.Add(Dome(foot, size, size, lobes, random));
        tree.body.Add(Dome(foot + shift - Point{0, size * 0.03}, size * 0.84, size * 0.84, lobes, random));
        if (height > 40) {
            tree.shine.Add(
                LobedShape(foot + shift * 2.4 - Point{0, size * 0.72}, size * 0.42, size * 0.2, 7, random));
        }
    }
}

// A leafless branch that forks until its twigs get thin.
void GrowFork(Path& wood, Point start, double angle, double length, double width, int forks, Random& random) {
    // Angles count from the right and turn upwards, hence the minus: half of pi points straight
    // up.
    const Point along{std::cos(angle), -std::sin(angle)};
    const Point end = start + along * length;
    // The offset is at right angles to the branch, up to 12 percent of its length to either side.
    const Point bend =
        start + along * (length * 0.5) + Point{-along.y, along.x} * (length * random.Range(-0.12, 0.12));
    wood.Add(Path::Ribbon(SmoothCurve({start, bend, end}, 2), width, width * 0.6));
    // Ends the recursion. Each call goes down by one or two forks, so 2 forks make 8 pieces of
    // wood and 4 forks make 49; more forks cost much more.
    if (forks == 0) {
        return;
    }
    const double spread = random.Range(0.3, 0.6);
    GrowFork(wood, end, angle + spread, length * random.Range(0.55, 0.8), width * 0.6, forks - 1, random);
    GrowFork(wood, end, angle - random.Range(0.25, 0.6), length * random.Range(0.6, 0.85), width * 0.6,
             forks - 1, random);
    // The side twig uses up two forks. Without this test a call with 1 fork would pass -1, miss
    // the end at 0 and never stop.
    if (forks > 1) {
        const Point middle = Between(start, end, 0.6);
        GrowFork(wood, middle, angle + (random.Chance(0.5) ? 0.9 : -0.9), length * 0.5, width * 0.4,
                 forks - 2, random);
    }
}

// Builds tiers from the wide bottom to the narrow top, and each reaches up behind the next. At a
// height of 100 there are 8 tiers: the lowest spans 7 to 36 pixels above the root, the second
// begins at about 19.
void GrowSpruce(Tree& tree, const TreeSite& site, Random& random) {
    const double height = site.height;
    const double halfWidth = height * random.Range(0.17, 0.22);
    const int tiers = height > 90 ? 8 : 5;
    tree.trunk = Trunk(site, 0.3, 0.035, 0);
    for (int tier = tiers; tier >= 1; --tier) {
        const double share = static_cast<double>(tier) / tiers;
        const double width = halfWidth * std::pow(share, 0.85) * random.Range(0.88, 1.1);
        const double bottom = site.root.y - height * (1 - 0.93 * share);
        const double top = bottom - height * (0.13 + 0.16 * share);
        const double x = site.root.x;
        const double drop = height * 0.025;
        // Walks one side of a tier from its tip down along the jagged hem to the inside. A core of
        // 0 puts both ends on the trunk's axis, so that two halves fit together; a larger core
        // moves them off it.
        const auto half = [&](double side, double reach, double core) {
            return std::vector<Point>{{x + side * width * core * 0.2, top},
                                      {x + side * width * 0.45 * reach, bottom - drop * 2.6},
                                      {x + side * width * reach, bottom + drop * 0.4},
                                      {x + side * width * 0.62 * reach, bottom - drop * 0.5},
                                      {x + side * width * 0.34 * reach, bottom + drop},
                                      {x + side * width * core, bottom - drop * 0.2}};
        };
        std::vector<Point> full = half(1, 1, 0);
        const std::vector<Point> other = half(-1, 1, 0);
        // The second half is walked backwards to go round the tier in one direction. Its tip is
        // left out, since the outline already starts there.
        full.insert(full.end(), other.rbegin(), other.rend() - 1);
        tree.shade.Add(Path::Polygon(full));
        tree.body.Add(Path::Polygon(half(site.sunSide, 0.94, 0.2)));
        if (height > 50) {
            tree.shine.Add(Path::Polygon({{x + site.sunSide * width * 0.3, bottom - drop * 3.2},
                                          {x + site.sunSide * width * 0.94, bottom + drop * 0.2},
                                          {x + site.sunSide * width * 0.5, bottom - drop * 1.3}}));
        }
    }
}

void GrowPine(Tree& tree, const TreeSite& site, Random& random) {
    // Must come before GrowBranches, which adds to this path: a later assignment would throw the
    // branches away.
    tree.trunk = Trunk(site, 0.9, 0.035, random.Range(-0.04, 0.04));
    GrowBranches(tree, site, 0.5, 0.26, 5, random);
    GrowCrown(tree, {6, 0.78, 0.15, 0.15, 0.12, 0.55}, site, random);
}

void GrowPalm(Tree& tree, const TreeSite& site, Random& random) {
    const double height = site.height;
    const double lean = random.Range(0.08, 0.22) * (random.Chance(0.5) ? 1 : -1);
    const Point crown = site.root + Point{lean * height, -height * 0.8};
    const Point middle = site.root + Point{lean * height * 0.3, -height * 0.42};
    tree.trunk = Path::Ribbon(SmoothCurve({site.root, middle, crown}, 6), height * 0.045, height * 0.026);
    constexpr int kFronds = 9;
    for (int i = 0; i < kFronds; ++i) {
        // Spreads the fronds over a bit more than a half circle: the first points about 22 degrees
        // below the horizontal on the left, the fifth straight up, the ninth 22 degrees below it
        // on the right, before the small random turn.
        const double angle =
            std::numbers::pi * (1.12 - 1.24 * i / (kFronds - 1.0)) + random.Range(-0.08, 0.08);
        const double length = height * random.Range(0.34, 0.42);
        const Point tip = crown + Point{std::cos(angle) * length, -std::sin(angle) * length * 0.62};
        const Path leaf = Frond(crown, tip, length * 0.2, length * 0.24, height > 90 ? 9 : 5);
        tree.shade.Add(leaf);
        // The cosine times the sun's side is positive for fronds that point to the sun. The limit
        // of -0.3 also lets the upright ones be lit, while the 0.25 below keeps the shine to the
        // sunny side.
        if (std::cos(angle) * site.sunSide > -0.3) {
            tree.body.Add(Frond(crown, tip, length * 0.22, length * 0.15, height > 90 ? 9 : 5));
        }
        if (std::cos(angle) * site.sunSide > 0.25) {
            tree.shine.Add(Blade(crown, Between(crown, tip, 0.9), height * 0.012, -0.12 * site.sunSide));
        }
    }
}

// An ordinary crown with a curtain of strands hung over it.
void GrowWillow(Tree& tree, const TreeSite& site, Random& random) {
    tree.trunk = Trunk(site, 0.6, 0.07, random.Range(-0.05, 0.05));
    GrowCrown(tree, {6, 0.68, 0.22, 0.13, 0.17, 0.85}, site, random);
    const double height = site.height;
    const int strands = height > 90 ? 17 : 9;
    for (int i = 0; i < strands; ++i) {
        // Runs from -1 to 1. Both possible counts are odd, so one strand hangs in the middle. The
        // strands start at 0.84 of the height there and at 0.58 at the sides, and the outermost
        // tips still end at least 0.02 of the height above the root.
        const double across = -1 + 2.0 * i / (strands - 1);
        const Point top =
            site.root + Point{across * height * 0.36, -height * (0.84 - 0.26 * across * across)};
        const Point tip = top + Point{across * height * 0.06, height * random.Range(0.36, 0.56)};
        const Path strand = Blade(top, tip, height * 0.075, 0.05 * across);
        (i % 3 == 1 ? tree.body : tree.shade).Add(strand);
        // One strand in three belongs to the lit part, and of those just the ones on the sunny
        // side get a bright streak.
        if (i % 3 == 1 && across * site.sunSide > 0) {
            tree.shine.Add(Blade(top, Between(top, tip, 0.8), height * 0.02, 0.05 * across));
        }
    }
}

} // namespace

// The same share for the three tones also brings them closer to each other, so distant plants lose
// contrast as well as colour.
Tones Mix(const Tones& tones, Colour haze, double share) {
    return {Mix(tones.dark, haze, share), Mix(tones.middle, haze, share), Mix(tones.light, haze, share)};
}

// Paths that a kind does not need stay empty: a bush has no trunk, and a bare tree has nothing but
// its trunk. Code that paints or mirrors only the crown has to treat the bare tree separately.
Tree GrowTree(TreeKind kind, const TreeSite& site, Random& random) {
    Tree tree;
    switch (kind) {
    case TreeKind::Oak:
        tree.trunk = Trunk(site, 0.55, 0.065, random.Range(-0.04, 0.04));
        GrowCrown(tree, {7, 0.62, 0.2, 0.17, 0.18, 0.9}, site, random);
        break;
    case TreeKind::Birch:
        tree.trunk = Trunk(site, 0.85, 0.032, random.Range(-0.05, 0.05));
        GrowCrown(tree, {7, 0.64, 0.1, 0.24, 0.12, 1.1}, site, random);
        break;
    case TreeKind::Willow:
        GrowWillow(tree, site, random);
        break;
    case TreeKind::Poplar:
        tree.trunk = Trunk(site, 0.4, 0.03, 0);
        GrowCrown(tree, {6, 0.55, 0.035, 0.3, 0.1, 1.7}, site, random);
        break;
    case TreeKind::Pine:
        GrowPine(tree, site, random);
        break;
    case TreeKind::Spruce:
        GrowSpruce(tree, site, random);
        break;
    case TreeKind::Palm:
        GrowPalm(tree, site, random);
        break;
    case TreeKind::Bush:
        GrowBush(tree, site, random);
        break;
    case TreeKind::Jungle:
        tree.trunk = Trunk(site, 0.8, 0.04, random.Range(-0.06, 0.06));
        GrowCrown(tree, {7, 0.78, 0.26, 0.08, 0.16, 0.6}, site, random);
        break;
    case TreeKind::Bare:
        // The first piece is 0.36 of the height; the forks above it make up the rest.
        GrowFork(tree.trunk, site.root, std::numbers::pi / 2 + random.Range(-0.12, 0.12), site.height * 0.36,
                 site.height * 0.06, site.height > kFarTree ? 4 : 2, random);
        break;
    }
    return tree;
}

// Needs at least one lobe, since the first angle is read unconditionally.
Path LobedShape(Point centre, double radiusX, double radiusY, int lobes, Random& random) {
    const auto onRim = [&](double angle, double distance) {
        return centre + Point{std::cos(angle) * radiusX, std::sin(angle) * radiusY} * distance;
    };
    const double start = random.Range(0, kFullTurn);
    std::vector<double> angles;
    for (int i = 0; i < lobes; ++i) {
        // A notch moves by at most 0.22 of a step, so neighbours stay at least 0.56 of a step
        // apart and never change places.
        angles.push_back(start + kFullTurn * (i + random.Range(-0.22, 0.22)) / lobes);
    }
    Path path;
    path.MoveTo(onRim(angles[0], 0.9));
    for (int i = 0; i < lobes; ++i) {
        const double from = angles[static_cast<std::size_t>(i)];
        // The last lobe ends one full turn after the first notch. With the plain first angle, the
        // mean of 270 and 0 degrees would be 135, and the lobe would bulge across the shape
        // instead of at 315.
        const double to = i + 1 < lobes ? angles[static_cast<std::size_t>(i) + 1] : angles[0] + kFullTurn;
        path.QuadTo(onRim((from + to) / 2, random.Range(1.2, 1.42)), onRim(to, 0.9));
    }
    return path;
}

// Two curves that meet in a point at the tip; the base is half as wide as the given width. A
// positive bend takes an upright blade to the right.
Path Blade(Point root, Point tip, double width, double bend) {
    const Point along = tip - root;
    const Point across{-along.y, along.x};
    // Keeps the division below defined when root and tip coincide.
    const double length = std::max(std::hypot(along.x, along.y), 1e-6);
    // The sideways vector is as long as the blade, which makes the bend a share of its length: 0.1
    // on a blade of 100 moves this control point by 10.
    const Point middle = root + along * 0.5 + across * bend;
    const Point half = across * (width / 2 / length);
    Path path;
    path.MoveTo(root + half * 0.5).QuadTo(middle + half, tip).QuadTo(middle - half, root - half * 0.5);
    return path;
}

// Goes out along the lower side, with a hanging point and a notch for each leaflet, and back along
// the nearly smooth upper side. At least one leaflet is needed, because the way back divides by
// their number.
Path Frond(Point root, Point tip, double sag, double leaflet, int leaflets) {
    const Point control = Between(root, tip, 0.55) + Point{0, -sag * 1.6};
    // A quadratic curve by repeated interpolation: t of 0 is the root, 1 is the tip.
    const auto spine = [&](double t) {
        return Between(Between(root, control, t), Between(control, tip, t), t);
    };
    const double direction = tip.x >= root.x ? 1 : -1;
    std::vector<Point> outline{root};
    for (int i = 1; i <= leaflets; ++i) {
        const double t = static_cast<double>(i) / leaflets;
        // Longest at t = 0.45, where the sine is 1, and short towards the tip.
        const double length = leaflet * std::sin(std::numbers::pi * (0.14 + 0.8 * t));
        outline.push_back(spine(t - 0.55 / leaflets) + Point{direction * length * 0.5, length});
        outline.push_back(spine(t) + Point{0, length * 0.12});
    }
    for (int i = leaflets; i >= 0; --i) {
        const double t = static_cast<double>(i) / leaflets;
        // The thickness above the spine shrinks to nothing at the tip, where both sides meet.
        outline.push_back(spine(t) + Point{0, -leaflet * 0.1 * (1 - t)});
    }
    return Path::Polygon(outline);
}

Path CattailHead(Point top, double size) {
    // The given point is the upper end of the head, not of the stem: with a size of 40 the head
    // reaches 40 pixels down from it and the stem 18 pixels up. The stem starts inside the head,
    // so they join.
    Path path = Path::Ellipse(top + Point{0, size * 0.5}, size * 0.13, size * 0.5);
    return path.Add(
        Path::Ribbon({top + Point{0, size * 0.1}, top + Point{0, -size * 0.45}}, size * 0.05, size * 0.02));
}

} // namespace art::scenery
