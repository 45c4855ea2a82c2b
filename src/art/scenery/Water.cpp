// The water picture: colour of the deep, reflections, ripples, light of the sun, lilies, ice and waves.
#include <algorithm>
#include <cmath>

#include "art/scenery/Stage.h"

namespace art::scenery {

namespace {

struct RippleStyle {
    int count;
    double halfWidth; // of a ripple at the near bank
    double halfHeight;
    double opacity;
    bool isLight;
};

// Ripples get larger, but not rarer, towards the viewer.
void paintRipples(const Stage& stage, Picture& picture, const RippleStyle& style, Random& random) {
    constexpr int kBands = 4; // far ripples are fainter, so each band has its own paint
    Path bands[kBands];
    for (int i = 0; i < style.count; ++i) {
        const double nearness = std::pow(random.unit(), 1.5);
        const Point centre{random.range(-40, kPictureWidth + 40),
                           kHorizon + 6 + nearness * (kNearBank - kHorizon)};
        const double size = stage.scaleAt(centre.y) * random.range(0.5, 1.3);
        const int band = std::min(kBands - 1, static_cast<int>(nearness * kBands));
        const double height = std::max(0.5, style.halfHeight * size);
        bands[band].add(lens(centre, style.halfWidth * size + 5, height));
    }
    const Palette& palette = stage.palette;
    const Colour colour = style.isLight ? lighter(palette.waterFar, 0.45) : deeper(palette.waterNear, 0.2);
    for (int band = 0; band < kBands; ++band) {
        picture.fill(bands[band].pieces(),
                     plain(colour, style.opacity * (0.65 + 0.35 * band / (kBands - 1))));
    }
}

// From the horizon to the lower edge of the picture.
std::vector<GradientStop> waterColours(const Palette& palette) {
    return {{0, palette.waterFar},
            {0.3, mix(palette.waterFar, palette.waterMiddle, 0.75)},
            {0.62, palette.waterMiddle},
            {1, palette.waterNear}};
}

void paintReflections(const Stage& stage, Picture& picture) {
    const Palette& palette = stage.palette;
    const Colour colour =
        mix(mix(palette.foliage.dark, palette.foliage.middle, 0.35), palette.waterMiddle, 0.18);
    const double clearness = stage.scene.water == Water::Sea || stage.scene.water == Water::Ice ? 0.4 : 0.64;
    // Reflections overlap, so they must not be transparent: they are mixed with the water behind them
    // instead.
    std::vector<GradientStop> stops = waterColours(palette);
    for (GradientStop& stop : stops) {
        stop.colour = mix(stop.colour, colour, clearness * (1 - stop.offset));
    }
    picture.fill(stage.treeReflections, vertical(kHorizon, kPictureHeight, stops));
    for (const Shape& shape : stage.reflections) {
        picture.fill(shape.path, shape.paint);
    }
}

void paintSunPath(const Stage& stage, Picture& picture, Random& random) {
    const Colour colour = stage.isNight ? 0xe4eeff : lighter(stage.palette.sun, 0.35);
    const bool isVeiled = stage.scene.weather == Weather::Overcast || stage.scene.weather == Weather::Fog;
    const double strength = isVeiled ? 0.4 : 1;
    const Point centre{stage.sunX(), kHorizon + 20};
    picture.fill(Path::rectangle(std::max(0.0, centre.x - 330), kHorizon,
                                 std::min<double>(kPictureWidth, centre.x + 330), kHorizon + 400),
                 shining(glow(centre, 330, colour, 0.42 * strength, 1.15)));
    Path sparkles;
    for (int i = 0; i < 130; ++i) {
        const double nearness = std::pow(random.unit(), 1.35);
        const double spread = 22 + 95 * nearness;
        const double across = random.unit() + random.unit() - 1;
        const double size = 0.3 + nearness;
        sparkles.add(lens({centre.x + across * spread, kHorizon + 10 + nearness * 380},
                          random.range(4, 22) * size, std::max(0.5, random.range(0.6, 1.5) * size)));
    }
    picture.fill(
        sparkles.pieces(),
        shining(vertical(kHorizon, kHorizon + 400,
                         {{0, colour, 0.95 * strength}, {0.5, colour, 0.7 * strength}, {1, colour, 0.15}})));
}

// The bottom shows through where the water is shallow.
void paintShallows(const Stage& stage, Picture& picture) {
    const Colour colour = stage.palette.shallows;
    const double strength = stage.scene.water == Water::Sea ? 0.5 : 0.28;
    for (const double distance : {64.0, 36.0, 15.0}) {
        picture.fill(landAbove(stage.shoreMovedBy(distance)), plain(colour, strength * 0.6));
    }
    picture.fill(Path::rectangle(0, kNearBank - 120, kPictureWidth, kPictureHeight),
                 vertical(kNearBank - 120, kNearBank + 8,
                          {{0, colour, 0}, {0.6, colour, strength * 0.7}, {1, colour, 0.8}}));
}

void paintWaterline(const Stage& stage, Picture& picture) {
    picture.fill(stage.shoreStrip(stage.scene.water == Water::Sea ? 4 : 7, 11),
                 plain(lighter(stage.palette.waterFar, 0.7), 0.6));
}

void paintSurf(const Stage& stage, Picture& picture, Random& random) {
    Path foam;
    Path shade;
    for (int i = 0; i < 46; ++i) {
        const double nearness = std::pow(random.unit(), 1.3);
        const Point crest{random.range(0, kPictureWidth), kHorizon + 12 + nearness * 400};
        const double size = 0.15 + nearness;
        const double width = random.range(30, 90) * size;
        const double height = 5 * size;
        Path wave;
        wave.moveTo(crest - Point{width, 0});
        wave.quadTo(crest - Point{width * 0.2, height * 2}, crest + Point{width, 0});
        wave.quadTo(crest - Point{width * 0.1, height * 0.7}, crest - Point{width, 0});
        foam.add(wave);
        shade.add(lens(crest + Point{0, height * 0.8}, width * 1.1, height * 0.7));
    }
    picture.fill(shade.pieces(), plain(deeper(stage.palette.waterMiddle, 0.25), 0.2));
    picture.fill(foam.pieces(), plain(white, 0.6));
}

void paintCurrent(const Stage& stage, Picture& picture, Random& random) {
    // Short curls, as a slow current draws them.
    Path curls;
    for (int i = 0; i < 60; ++i) {
        const double nearness = std::pow(random.unit(), 1.4);
        const Point start{random.range(0, kPictureWidth), kHorizon + 30 + nearness * 380};
        const double length = random.range(24, 70) * (0.25 + nearness);
        const double bend = random.range(-0.12, 0.12) * length;
        curls.add(Path::ribbon(
            smoothCurve({start, start + Point{length * 0.5, bend}, start + Point{length, bend * 0.3},
                         start + Point{length * 1.3, -bend * 0.6}},
                        4),
            0.6 + 1.8 * nearness, 0.3));
    }
    picture.fill(curls.pieces(), plain(lighter(stage.palette.waterFar, 0.5), 0.5));
}

void paintLilies(const Stage& stage, Picture& picture, Random& random) {
    const Colour leaf = mix(stage.palette.foliage.middle, 0x6fae4a, 0.5);
    Path shadow, pads, shine, petals, hearts;
    for (const double side : {-1.0, 1.0}) {
        for (int i = 0; i < 34; ++i) {
            const double nearness = random.unit();
            const double y = 300 + 290 * nearness;
            const double scale = stage.scaleAt(y);
            const double edge = 640 + side * (560 - 30 * nearness);
            const double x = edge - side * (std::pow(random.unit(), 1.5) * 300 - 40) * (0.5 + 0.5 * nearness);
            const double width = random.range(20, 34) * scale;
            const Point centre{x, y};
            shadow.add(Path::ellipse(centre + Point{1, 3 * scale}, width * 1.04, width * 0.36));
            Path pad;
            pad.moveTo(centre + Point{width * 0.15, -width * 0.03});
            pad.lineTo(centre + Point{width * 0.85, -width * 0.16});
            pad.cubicTo(centre + Point{width * 1.25, width * 0.42},
                        centre + Point{-width * 1.3, width * 0.55}, centre + Point{-width, -width * 0.02});
            pad.cubicTo(centre + Point{-width * 0.8, -width * 0.48},
                        centre + Point{width * 0.4, -width * 0.44},
                        centre + Point{width * 0.6, -width * 0.27});
            pads.add(pad);
            shine.add(lens(centre + Point{-width * 0.3, -width * 0.12}, width * 0.42, width * 0.06));
            if (random.chance(0.2)) {
                const Point flower = centre + Point{-width * 0.1, -width * 0.12};
                for (const double bend : {-0.62, -0.3, 0.0, 0.3, 0.62}) {
                    petals.add(blade(
                        flower, flower + Point{bend * width * 0.75, -width * (0.62 - std::abs(bend) * 0.45)},
                        width * 0.36, 0));
                }
                hearts.add(Path::ellipse(flower - Point{0, width * 0.12}, width * 0.1, width * 0.08));
            }
        }
    }
    picture.fill(shadow.pieces(), plain(deeper(stage.palette.waterNear, 0.5), 0.45));
    picture.fill(pads.pieces(), vertical(300, 600, mix(leaf, stage.palette.haze, 0.2), leaf));
    picture.fill(shine.pieces(), plain(lighter(leaf, 0.4), 0.7));
    picture.fill(petals.pieces(), plain(0xffe3ee));
    picture.fill(hearts.pieces(), plain(0xf6c542));
}

void paintIce(const Stage& stage, Picture& picture, Random& random) {
    std::vector<Point> edge = stage.shoreMovedBy(46);
    for (Point& point : edge) {
        point.y += random.range(-7, 7) * stage.scaleAt(point.y);
    }
    const Colour ice = 0xeaf4fa;
    std::vector<Point> lower = edge;
    for (Point& point : lower) {
        point.y += 9 * stage.scaleAt(point.y);
    }
    picture.fill(landAbove(lower), plain(0x7fb0cc, 0.85));
    picture.fill(landAbove(edge), plain(ice, 0.95));
    for (int i = 0; i < 13; ++i) {
        const double nearness = random.unit();
        const Point centre{random.range(60, kPictureWidth - 60), kHorizon + 50 + 330 * nearness};
        const double width = random.range(16, 48) * (0.3 + nearness);
        std::vector<Point> floe;
        for (int corner = 0; corner < 7; ++corner) {
            const double angle = corner * 0.8976;
            const double distance = random.range(0.75, 1.1);
            floe.push_back(centre + Point{std::cos(angle) * width * distance,
                                          std::sin(angle) * width * 0.28 * distance});
        }
        const double thickness = 2 + 4 * nearness;
        picture.fill(Path::polygon(floe).mapped([&](Point point) {
            return point + Point{0, thickness};
        }),
                     plain(0x86b4d0));
        picture.fill(Path::polygon(floe), plain(ice));
    }
}

void paintDuckweed(const Stage& stage, Picture& picture, Random& random) {
    Path patches;
    for (int i = 0; i < 30; ++i) {
        const double nearness = random.unit();
        const double side = random.chance(0.5) ? 1 : -1;
        const Point centre{640 + side * random.range(330, 660), kHorizon + 25 + 380 * nearness};
        patches.add(lobedShape(centre, random.range(30, 90) * (0.2 + nearness),
                               random.range(3, 8) * (0.2 + nearness), 11, random));
    }
    picture.fill(patches.pieces(),
                 plain(mix(stage.palette.foliage.light, stage.palette.waterMiddle, 0.25), 0.65));
}

} // namespace

void paintWater(const Stage& stage, Picture& picture, Random& random) {
    const Palette& palette = stage.palette;
    const Water kind = stage.scene.water;
    picture.fill(Path::rectangle(0, kHorizon - 1, kPictureWidth, kPictureHeight),
                 vertical(kHorizon, kPictureHeight, waterColours(palette)));
    paintReflections(stage, picture);
    paintShallows(stage, picture);
    paintRipples(stage, picture, {30, 210, 8, 0.13, false}, random);
    paintRipples(stage, picture, {30, 190, 6, 0.13, true}, random);
    paintRipples(stage, picture, {150, 46, 1.9, 0.2, false}, random);
    paintRipples(stage, picture, {210, 40, 1.3, 0.4, true}, random);
    if (kind == Water::River) {
        paintCurrent(stage, picture, random);
    }
    paintSunPath(stage, picture, random);
    if (kind == Water::Sea) {
        paintSurf(stage, picture, random);
    }
    if (kind == Water::Marsh) {
        paintDuckweed(stage, picture, random);
    }
    if (kind == Water::Ice) {
        paintIce(stage, picture, random);
    }
    paintWaterline(stage, picture);
    if (stage.scene.hasLilies) {
        paintLilies(stage, picture, random);
    }
    if (stage.scene.weather == Weather::Fog) {
        picture.fill(Path::rectangle(0, kHorizon, kPictureWidth, kHorizon + 260),
                     vertical(kHorizon, kHorizon + 260,
                              {{0, palette.haze, 0.6}, {0.4, palette.haze, 0.22}, {1, palette.haze, 0}}));
    }
}

} // namespace art::scenery
