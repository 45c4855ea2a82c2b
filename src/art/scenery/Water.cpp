// The water picture: colour of the deep, reflections, ripples, light of the sun, lilies, ice and waves.
#include <algorithm>
#include <cmath>

#include "art/scenery/Stage.h"

namespace art::scenery {

namespace {

// One layer of ripples. Sizes are multiplied by the scale at the ripple's height and by a random
// factor from 0.5 to 1.3.
struct RippleStyle {
    int count;
    double halfWidth; // of a ripple at the near bank
    double halfHeight;
    double opacity;
    bool isLight;
};

// Ripples get larger, but not rarer, towards the viewer.
void PaintRipples(const Stage& stage, Picture& picture, const RippleStyle& style, Random& random) {
    constexpr int kBands = 4; // far ripples are fainter, so each band has its own paint
    Path bands[kBands];
    for (int i = 0; i < style.count; ++i) {
        // The power draws the ripples towards the horizon: a random 0.5 becomes 0.35, so half of
        // them lie in the farthest 35 percent of the water.
        const double nearness = std::pow(random.Unit(), 1.5);
        const Point centre{random.Range(-40, kPictureWidth + 40),
                           kHorizon + 6 + nearness * (kNearBank - kHorizon)};
        const double size = stage.ScaleAt(centre.y) * random.Range(0.5, 1.3);
        // A nearness of 1 would give band 4, one past the end, hence the minimum.
        const int band = std::min(kBands - 1, static_cast<int>(nearness * kBands));
        // Far ripples would become too thin to see, so the height has a floor, as the 5 added to
        // the half width keeps them long.
        const double height = std::max(0.5, style.halfHeight * size);
        bands[band].Add(Lens(centre, style.halfWidth * size + 5, height));
    }
    const Palette& palette = stage.palette;
    const Colour colour = style.isLight ? Lighter(palette.waterFar, 0.45) : Deeper(palette.waterNear, 0.2);
    for (int band = 0; band < kBands; ++band) {
        // The farthest band gets 0.65 of the opacity, the nearest all of it; 0.4 becomes 0.26,
        // 0.31, 0.35 and 0.4. The product starts with a double, so the division is not one of
        // integers.
        picture.Add(bands[band].Pieces(), Plain(colour, style.opacity * (0.65 + 0.35 * band / (kBands - 1))));
    }
}

// From the horizon to the lower edge of the picture.
std::vector<GradientStop> WaterColours(const Palette& palette) {
    return {{0, palette.waterFar},
            {0.3, Mix(palette.waterFar, palette.waterMiddle, 0.75)},
            {0.62, palette.waterMiddle},
            {1, palette.waterNear}};
}

// Paints the mirrored trees in one gradient, then the landmarks in their own paints.
void PaintReflections(const Stage& stage, Picture& picture) {
    const Palette& palette = stage.palette;
    const Colour colour =
        Mix(Mix(palette.foliage.dark, palette.foliage.middle, 0.35), palette.waterMiddle, 0.18);
    // Sea and ice mirror the trees more weakly than other waters.
    const double clearness = stage.scene.water == Water::Sea || stage.scene.water == Water::Ice ? 0.4 : 0.64;
    // Reflections overlap, so they must not be transparent: they are mixed with the water behind them
    // instead.
    std::vector<GradientStop> stops = WaterColours(palette);
    // The share of the tree colour falls with the depth: 0.64 at the horizon, 0.64 * 0.7 = 0.45 at
    // the stop 0.3 and nothing at the lower edge, where the reflection melts into the water. This
    // works only while the gradient below spans the same heights as the one in PaintWater.
    for (GradientStop& stop : stops) {
        stop.colour = Mix(stop.colour, colour, clearness * (1 - stop.offset));
    }
    picture.Add(stage.treeReflections, Vertical(kHorizon, kPictureHeight, stops));
    for (const Shape& shape : stage.reflections) {
        picture.Add(shape.path, shape.paint);
    }
}

// A broad glow below the sun, with sparkles scattered over it. Overcast sky and fog weaken both to
// 0.4.
void PaintSunPath(const Stage& stage, Picture& picture, Random& random) {
    const Colour colour = stage.isNight ? 0xe4eeff : Lighter(stage.palette.sun, 0.35);
    const bool isVeiled = stage.scene.weather == Weather::Overcast || stage.scene.weather == Weather::Fog;
    const double strength = isVeiled ? 0.4 : 1;
    const Point centre{stage.SunX(), kHorizon + 20};
    // The rectangle is as wide as the glow but cut at the picture's sides, as the sun may stand
    // near one of them.
    picture.Add(Path::Rectangle(std::max(0.0, centre.x - 330), kHorizon,
                                std::min<double>(kPictureWidth, centre.x + 330), kHorizon + 400),
                Shining(Glow(centre, 330, colour, 0.42 * strength, 1.15)));
    Path sparkles;
    for (int i = 0; i < 130; ++i) {
        const double nearness = std::pow(random.Unit(), 1.35);
        const double spread = 22 + 95 * nearness;
        // The sum of two random numbers less 1 lies between -1 and 1 and is mostly near 0, so the
        // sparkles gather in the middle of the path. The path itself widens from 22 pixels on
        // either side at the horizon to 117 at its near end.
        const double across = random.Unit() + random.Unit() - 1;
        const double size = 0.3 + nearness;
        sparkles.Add(Lens({centre.x + across * spread, kHorizon + 10 + nearness * 380},
                          random.Range(4, 22) * size, std::max(0.5, random.Range(0.6, 1.5) * size)));
    }
    picture.Add(
        sparkles.Pieces(),
        Shining(Vertical(kHorizon, kHorizon + 400,
                         {{0, colour, 0.95 * strength}, {0.5, colour, 0.7 * strength}, {1, colour, 0.15}})));
}

// The bottom shows through where the water is shallow.
void PaintShallows(const Stage& stage, Picture& picture) {
    const Colour colour = stage.palette.shallows;
    const double strength = stage.scene.water == Water::Sea ? 0.5 : 0.28;
    // Each fill reaches from its line up to the horizon, so they lie on one another and the colour
    // grows stronger in steps towards the shore. At sea one layer has an opacity of 0.3, and all
    // three together about 0.66.
    for (const double distance : {64.0, 36.0, 15.0}) {
        picture.Add(LandAbove(stage.ShoreMovedBy(distance)), Plain(colour, strength * 0.6));
    }
    // Before the near bank one could wade: no cast lands there.
    const double wading = ToPicture({0, kShallows}).y;
    // Begins 20 pixels early with an opacity of 0, so that no edge shows where the shallows start.
    // Below the end of the gradient the last colour goes on.
    picture.Add(Path::Rectangle(0, wading - 20, kPictureWidth, kPictureHeight),
                Vertical(wading - 20, kNearBank + 8,
                         {{0, colour, 0}, {0.2, colour, 0.3}, {0.6, colour, 0.42}, {1, colour, 0.85}}));
}

// The strip ends at the same distance for all waters but begins nearer the land at sea, which
// makes it 7 wide there instead of 4.
void PaintWaterline(const Stage& stage, Picture& picture) {
    picture.Add(stage.ShoreStrip(stage.scene.water == Water::Sea ? 4 : 7, 11),
                Plain(Lighter(stage.palette.waterFar, 0.7), 0.6));
}

// Foam and shade are gathered separately, so that no wave's shade falls on the foam of another.
void PaintSurf(const Stage& stage, Picture& picture, Random& random) {
    Path foam;
    Path shade;
    for (int i = 0; i < 46; ++i) {
        const double nearness = std::pow(random.Unit(), 1.3);
        const Point crest{random.Range(0, kPictureWidth), kHorizon + 12 + nearness * 400};
        const double size = 0.15 + nearness;
        const double width = random.Range(30, 90) * size;
        const double height = 5 * size;
        Path wave;
        // Two curves between the same ends leave a crescent. A curve rises half as high as its
        // control point, so in the middle the foam lies between 0.35 and 1 times height above the
        // ends. Control points left of the middle make it lean.
        wave.MoveTo(crest - Point{width, 0});
        wave.QuadTo(crest - Point{width * 0.2, height * 2}, crest + Point{width, 0});
        wave.QuadTo(crest - Point{width * 0.1, height * 0.7}, crest - Point{width, 0});
        foam.Add(wave);
        shade.Add(Lens(crest + Point{0, height * 0.8}, width * 1.1, height * 0.7));
    }
    picture.Add(shade.Pieces(), Plain(Deeper(stage.palette.waterMiddle, 0.25), 0.2));
    picture.Add(foam.Pieces(), Plain(kWhite, 0.6));
}

void PaintCurrent(const Stage& stage, Picture& picture, Random& random) {
    // Short curls, as a slow current draws them.
    Path curls;
    for (int i = 0; i < 60; ++i) {
        const double nearness = std::pow(random.Unit(), 1.4);
        const Point start{random.Range(0, kPictureWidth), kHorizon + 30 + nearness * 380};
        const double length = random.Range(24, 70) * (0.25 + nearness);
        // The bend is a share of the length, so long curls are no more crooked than short ones. It
        // changes sign at the last point, which gives the curl its S.
        const double bend = random.Range(-0.12, 0.12) * length;
        curls.Add(Path::Ribbon(
            SmoothCurve({start, start + Point{length * 0.5, bend}, start + Point{length, bend * 0.3},
                         start + Point{length * 1.3, -bend * 0.6}},
                        4),
            0.6 + 1.8 * nearness, 0.3));
    }
    picture.Add(curls.Pieces(), Plain(Lighter(stage.palette.waterFar, 0.5), 0.5));
}

// Pads grow in from both sides, and the middle of the water stays free: no centre lies between x =
// 370 and x = 910. The parts are gathered over all pads and painted in layers, so that no shadow
// falls on a neighbouring leaf.
void PaintLilies(const Stage& stage, Picture& picture, Random& random) {
    const Colour leaf = Mix(stage.palette.foliage.middle, 0x6fae4a, 0.5);
    Path shadow, pads, shine, petals, hearts;
    for (const double side : {-1.0, 1.0}) {
        for (int i = 0; i < 34; ++i) {
            const double nearness = random.Unit();
            const double y = 300 + 290 * nearness;
            const double scale = stage.ScaleAt(y);
            const double edge = 640 + side * (560 - 30 * nearness);
            // Offsets run from 40 pixels outside the edge to 260 inside, and the power keeps most
            // of them near the edge. They are halved at the far end: on the right, centres range
            // from 1070 to 1220 there and from 910 to 1210 at the near end.
            const double x = edge - side * (std::pow(random.Unit(), 1.5) * 300 - 40) * (0.5 + 0.5 * nearness);
            const double width = random.Range(20, 34) * scale;
            const Point centre{x, y};
            shadow.Add(Path::Ellipse(centre + Point{1, 3 * scale}, width * 1.04, width * 0.36));
            Path pad;
            // The outline starts near the centre, runs out to the rim, goes round the front and
            // the back and stops short of where it met the rim. Filling closes it to the start,
            // which leaves the notch of a lily leaf.
            pad.MoveTo(centre + Point{width * 0.15, -width * 0.03});
            pad.LineTo(centre + Point{width * 0.85, -width * 0.16});
            pad.CubicTo(centre + Point{width * 1.25, width * 0.42},
                        centre + Point{-width * 1.3, width * 0.55}, centre + Point{-width, -width * 0.02});
            pad.CubicTo(centre + Point{-width * 0.8, -width * 0.48},
                        centre + Point{width * 0.4, -width * 0.44},
                        centre + Point{width * 0.6, -width * 0.27});
            pads.Add(pad);
            shine.Add(Lens(centre + Point{-width * 0.3, -width * 0.12}, width * 0.42, width * 0.06));
            if (random.Chance(0.2)) {
                const Point flower = centre + Point{-width * 0.1, -width * 0.12};
                // Petals that lean further are shorter: the upright one rises 0.62 of the width,
                // the outermost 0.62 - 0.28 = 0.34.
                for (const double bend : {-0.62, -0.3, 0.0, 0.3, 0.62}) {
                    petals.Add(Blade(
                        flower, flower + Point{bend * width * 0.75, -width * (0.62 - std::abs(bend) * 0.45)},
                        width * 0.36, 0));
                }
                hearts.Add(Path::Ellipse(flower - Point{0, width * 0.12}, width * 0.1, width * 0.08));
            }
        }
    }
    picture.Add(shadow.Pieces(), Plain(Deeper(stage.palette.waterNear, 0.5), 0.45));
    picture.Add(pads.Pieces(), Vertical(300, 600, Mix(leaf, stage.palette.haze, 0.2), leaf));
    picture.Add(shine.Pieces(), Plain(Lighter(leaf, 0.4), 0.7));
    picture.Add(petals.Pieces(), Plain(0xffe3ee));
    picture.Add(hearts.Pieces(), Plain(0xf6c542));
}

// Paints a sheet of ice along the shore and then loose floes. Both get their thickness from a
// darker copy that is painted first and lies a little lower.
void PaintIce(const Stage& stage, Picture& picture, Random& random) {
    std::vector<Point> edge = stage.ShoreMovedBy(46);
    for (Point& point : edge) {
        point.y += random.Range(-7, 7) * stage.ScaleAt(point.y);
    }
    const Colour ice = 0xeaf4fa;
    // Copied after the edge has been roughened, so that the side follows the same line. The 9
    // pixels shrink with the distance.
    std::vector<Point> lower = edge;
    for (Point& point : lower) {
        point.y += 9 * stage.ScaleAt(point.y);
    }
    picture.Add(LandAbove(lower), Plain(0x7fb0cc, 0.85));
    picture.Add(LandAbove(edge), Plain(ice, 0.95));
    for (int i = 0; i < 13; ++i) {
        const double nearness = random.Unit();
        const Point centre{random.Range(60, kPictureWidth - 60), kHorizon + 50 + 330 * nearness};
        const double width = random.Range(16, 48) * (0.3 + nearness);
        std::vector<Point> floe;
        for (int corner = 0; corner < 7; ++corner) {
            // Seven steps of 0.8976 make one full turn, so the step must change with the number of
            // corners. The factor 0.28 below flattens the floe as seen from the bank.
            const double angle = corner * 0.8976;
            const double distance = random.Range(0.75, 1.1);
            floe.push_back(centre + Point{std::cos(angle) * width * distance,
                                          std::sin(angle) * width * 0.28 * distance});
        }
        const double thickness = 2 + 4 * nearness;
        picture.Add(Path::Polygon(floe).Mapped([&](Point point) {
            return point + Point{0, thickness};
        }),
                    Plain(0x86b4d0));
        picture.Add(Path::Polygon(floe), Plain(ice));
    }
}

// Patches keep to the sides: their centres lie at least 330 pixels from the middle, at 640, and
// may fall up to 20 beyond the picture's edge.
void PaintDuckweed(const Stage& stage, Picture& picture, Random& random) {
    Path patches;
    for (int i = 0; i < 30; ++i) {
        const double nearness = random.Unit();
        const double side = random.Chance(0.5) ? 1 : -1;
        const Point centre{640 + side * random.Range(330, 660), kHorizon + 25 + 380 * nearness};
        patches.Add(LobedShape(centre, random.Range(30, 90) * (0.2 + nearness),
                               random.Range(3, 8) * (0.2 + nearness), 11, random));
    }
    picture.Add(patches.Pieces(),
                Plain(Mix(stage.palette.foliage.light, stage.palette.waterMiddle, 0.25), 0.65));
}

} // namespace

// Paints the layers from the bottom up. They share one generator, so an additional random number
// in one step changes the look of the steps after it.
void PaintWater(const Stage& stage, Picture& picture, Random& random) {
    const Palette& palette = stage.palette;
    const Water kind = stage.scene.water;
    // Starts one pixel above the horizon, so that no gap can open between water and sky. This must
    // come first, as the reflections are mixed for these colours.
    picture.Add(Path::Rectangle(0, kHorizon - 1, kPictureWidth, kPictureHeight),
                Vertical(kHorizon, kPictureHeight, WaterColours(palette)));
    PaintReflections(stage, picture);
    PaintShallows(stage, picture);
    // Broad, faint swells first, dark then light, and the fine ripples over them.
    PaintRipples(stage, picture, {30, 210, 8, 0.13, false}, random);
    PaintRipples(stage, picture, {30, 190, 6, 0.13, true}, random);
    PaintRipples(stage, picture, {150, 46, 1.9, 0.2, false}, random);
    PaintRipples(stage, picture, {210, 40, 1.3, 0.4, true}, random);
    if (kind == Water::River) {
        PaintCurrent(stage, picture, random);
    }
    PaintSunPath(stage, picture, random);
    if (kind == Water::Sea) {
        PaintSurf(stage, picture, random);
    }
    if (kind == Water::Marsh) {
        PaintDuckweed(stage, picture, random);
    }
    // Ice comes after the sun path, so it covers the sparkles that fall on it.
    if (kind == Water::Ice) {
        PaintIce(stage, picture, random);
    }
    PaintWaterline(stage, picture);
    if (stage.scene.hasLilies) {
        PaintLilies(stage, picture, random);
    }
    // The fog lies over everything else, lilies included, and fades out 260 pixels below the
    // horizon, leaving the near water clear.
    if (stage.scene.weather == Weather::Fog) {
        picture.Add(Path::Rectangle(0, kHorizon, kPictureWidth, kHorizon + 260),
                    Vertical(kHorizon, kHorizon + 260,
                             {{0, palette.haze, 0.6}, {0.4, palette.haze, 0.22}, {1, palette.haze, 0}}));
    }
}

} // namespace art::scenery
