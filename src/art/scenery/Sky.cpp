// Sky, sun and moon, clouds, and the hills or mountains behind the far shore.
#include <algorithm>
#include <cmath>
#include <numbers>

#include "art/scenery/Stage.h"

namespace art::scenery {

namespace {

void PaintStars(const Stage& stage, Picture& picture) {
    // A stream of its own: stars must not change what is drawn after them.
    Random random(stage.scene.seed + 7000);
    // Each opacity gets its own path because all 45 stars in it share one paint. The brighter
    // groups may also hold larger stars: the upper radius limit runs from 0.98 at opacity 0.35 to
    // 1.46 at 0.95.
    for (const double opacity : {0.35, 0.6, 0.95}) {
        Path stars;
        for (int i = 0; i < 45; ++i) {
            const double radius = random.Range(0.5, 0.7 + opacity * 0.8);
            // Squaring the height crowds stars towards the top of the sky: a draw of 0.5 lands at
            // a quarter of the range. The factor 0.95 keeps them clear of the horizon.
            const double height = random.Unit();
            stars.Add(Path::Ellipse({random.Range(0, kPictureWidth), height * height * kHorizon * 0.95},
                                    radius, radius));
        }
        picture.Add(stars.Pieces(), Shining(Plain(kWhite, opacity)));
    }
}

void PaintSunOrMoon(const Stage& stage, Picture& picture) {
    const Point centre{stage.SunX(), 74};
    const bool isVeiled = stage.scene.weather == Weather::Overcast || stage.scene.weather == Weather::Fog;
    const double strength = isVeiled ? 0.7 : 0.95;
    const Colour colour = stage.isNight ? 0xdfeaff : stage.palette.sun;
    // The glow's box is cut to the picture and ends at the horizon. With the sun at x 300 it runs
    // from 0 to 760.
    const Path wide = Path::Rectangle(std::max(0.0, centre.x - 460), 0,
                                      std::min<double>(kPictureWidth, centre.x + 460), kHorizon);
    picture.Add(wide, Shining(Glow(centre, 460, colour, strength * (stage.isNight ? 0.42 : 0.8))));
    // An overcast sky keeps only the glow. Fog goes on and still shows the disc, but at opacity
    // 0.55.
    if (stage.scene.weather == Weather::Overcast) {
        return;
    }
    const double radius = stage.isNight ? 23 : 30;
    picture.Add(Path::Ellipse(centre, radius, radius),
                Shining(Plain(Lighter(colour, 0.55), isVeiled ? 0.55 : 1)));
    if (stage.isNight) {
        // The offsets and sizes are chosen for the moon's radius of 23. The farthest spot reaches
        // about 15 from the centre, so none spills over the rim.
        Path seas = Path::Ellipse(centre + Point{-7, -5}, 6, 5);
        seas.Add(Path::Ellipse(centre + Point{7, 3}, 7, 6)).Add(Path::Ellipse(centre + Point{-5, 10}, 4, 3));
        picture.Add(seas, Shining(Plain(0xb9c9e8, 0.6 * strength)));
    }
}

// A heap cloud: grey foot, white body and a bright edge towards the sun.
void PaintCloud(const Stage& stage, Picture& picture, Point centre, double width, Random& random) {
    // Must stay above 1, as the spacing below divides by kPuffs - 1.
    constexpr int kPuffs = 7;
    Path foot;
    Path body;
    Path edge;
    const Colour white = Lighter(stage.palette.skyLow, 0.75);
    for (int i = 0; i < kPuffs; ++i) {
        const double across = -1 + 2.0 * i / (kPuffs - 1);
        // Puffs are largest in the middle and shrink towards both ends. For a width of 200 the
        // radius is 15 at the ends and 39 in the middle, before the random factor of 0.8 to 1.2.
        const double radius = width * (0.075 + 0.12 * (1 - across * across)) * random.Range(0.8, 1.2);
        // Lifting each puff by about half its own radius lets big ones rise higher while their
        // undersides stay close to one level, which gives the cloud a flat base.
        const Point puff = centre + Point{across * width * 0.42, -radius * 0.55};
        foot.Add(LobedShape(puff, radius * 1.25, radius * 0.78, 9, random));
        // Body and edge are smaller copies of the same puff, moved up and towards the sun, so a
        // strip of the grey foot stays visible below.
        body.Add(LobedShape(puff + Point{stage.sunSide * radius * 0.1, -radius * 0.16}, radius * 1.08,
                            radius * 0.66, 9, random));
        edge.Add(LobedShape(puff + Point{stage.sunSide * radius * 0.25, -radius * 0.36}, radius * 0.6,
                            radius * 0.36, 8, random));
    }
    const double top = centre.y - width * 0.26;
    const Colour shade = Mix(stage.palette.skyTop, white, 0.62);
    // Stars and moon are painted before the clouds, so thinner clouds at night let them show
    // through.
    const double density = stage.isNight ? 0.4 : 1;
    // Fades a layer out downwards: full opacity at the top, 80 percent of it at 0.65 of the way
    // and nothing at the bottom, so the cloud has no hard lower rim.
    const auto fading = [&](double bottom, Colour colour, double opacity) {
        return Vertical(top, bottom, {{0, colour, opacity}, {0.65, colour, opacity * 0.8}, {1, colour, 0}});
    };
    picture.Add(foot, fading(centre.y + width * 0.06, shade, 0.88 * density));
    picture.Add(body, fading(centre.y + width * 0.02, white, 0.95 * density));
    picture.Add(edge, Plain(white, 0.6 * density));
}

void PaintClouds(const Stage& stage, Picture& picture) {
    // The number of draws depends on the weather, so clouds also use their own stream. The seed
    // does not depend on the light, so day and night start from the same cloud positions.
    Random random(stage.scene.seed + 9000);
    const Colour white = Lighter(stage.palette.skyLow, 0.6);
    Path streaks;
    for (int i = 0; i < 7; ++i) {
        streaks.Add(Lens({random.Range(0, kPictureWidth), random.Range(20, 170)}, random.Range(120, 300),
                         random.Range(2, 6)));
    }
    picture.Add(streaks.Pieces(), Plain(white, 0.3));
    const Weather weather = stage.scene.weather;
    // Clear and foggy skies keep just the thin streaks.
    if (weather == Weather::Clear || weather == Weather::Fog) {
        return;
    }
    const int count = weather == Weather::Overcast ? 9 : 5;
    for (int i = 0; i < count; ++i) {
        // Each cloud gets its own slot of the width, which spreads them out. With 5 clouds a slot
        // is 256 wide, and cloud 2 starts between about 538 and 742.
        double x = kPictureWidth * (i + random.Range(0.1, 0.9)) / count;
        // One draw sets both size and height. At 0 the cloud is 130 wide at y 168, low over the
        // horizon; at 1 it is 300 wide at y 63.
        const double nearness = random.Unit();
        const double width = 130 + 170 * nearness;
        const double fromSun = x - stage.SunX();
        // A cloud too near the sun moves out on the side it is already on. One 200 wide and 40 to
        // the right of the sun ends up 130 to the right. This may carry it out of its slot.
        if (std::abs(fromSun) < width * 0.65) {
            x = stage.SunX() + std::copysign(width * 0.65, fromSun); // the sun stays free
        }
        PaintCloud(stage, picture, {x, 168 - 105 * nearness}, width, random);
    }
}

struct Ridge {
    double foot; // height above the horizon at which valleys lie
    double height;
    double roughness; // how much the finer waves count, 0 to 1
    double distance;  // 0 near, 1 lost in the haze
};

// Adds seven sine waves, each weaker than the one before by the factor roughness. The first has
// weight 1 whatever the roughness.
std::vector<Point> RidgeLine(const Ridge& ridge, Random& random) {
    constexpr int kWaves = 7;
    double phases[kWaves];
    double lengths[kWaves];
    for (int wave = 0; wave < kWaves; ++wave) {
        phases[wave] = random.Range(0, 2 * std::numbers::pi);
        // Counts cycles across the picture width, so later waves are finer: about one cycle for
        // the first, 4.9 to 8.4 for the last.
        lengths[wave] = (wave + 1) * random.Range(0.7, 1.2);
    }
    std::vector<Point> line;
    // Runs 8 pixels past both edges, so the ends of the outline stay out of sight. PaintRidge
    // closes its polygon at the same two x values.
    for (int x = -8; x <= kPictureWidth + 8; x += 8) {
        double sum = 0;
        for (int wave = 0; wave < kWaves; ++wave) {
            sum += std::pow(ridge.roughness, wave) *
                   std::sin(phases[wave] + lengths[wave] * 2 * std::numbers::pi * x / kPictureWidth);
        }
        // The sum can pass 1, so the line may leave the band between foot and foot + height. With
        // roughness 0.5 it can dip a quarter of the height below foot. A new ridge needs a foot
        // large enough to stay above the horizon; {14, 50, 0.5} still clears it by about 1 pixel.
        line.push_back({static_cast<double>(x), kHorizon - ridge.foot - ridge.height * (0.5 + 0.38 * sum)});
    }
    return line;
}

void PaintRidge(const Stage& stage, Picture& picture, const Ridge& ridge, Colour colour, Random& random) {
    std::vector<Point> line = RidgeLine(ridge, random);
    const Colour hazed = Mix(colour, stage.palette.haze, ridge.distance);
    // Closes the outline from right to left, one pixel below the horizon.
    line.push_back({kPictureWidth + 8, kHorizon + 1});
    line.push_back({-8, kHorizon + 1});
    picture.Add(Path::Polygon(line), Vertical(kHorizon - ridge.foot - ridge.height, kHorizon, hazed,
                                              Mix(hazed, stage.palette.haze, 0.55)));
}

// One mountain with a lit and a shaded side that meet in a jagged spine.
void PaintPeak(const Stage& stage, Picture& picture, Point top, double halfWidth, double distance,
               bool hasSnow, Random& random) {
    const double foot = kHorizon + 1;
    const double height = foot - top.y;
    constexpr int kSteps = 7;
    // Builds one flank from just below the top to the foot. The jag is smaller than a step, so the
    // points keep running downwards and outwards, and the last has none, so the flank ends exactly
    // at halfWidth on the foot line.
    const auto slope = [&](double side) {
        std::vector<Point> line;
        for (int i = 1; i <= kSteps; ++i) {
            const double share = static_cast<double>(i) / kSteps;
            const double jag = i < kSteps ? random.Range(-0.05, 0.05) : 0;
            line.push_back({top.x + side * halfWidth * (std::pow(share, 0.9) + jag),
                            top.y + height * (share + jag * 0.6)});
        }
        return line;
    };
    const std::vector<Point> lit = slope(stage.sunSide);
    const std::vector<Point> shaded = slope(-stage.sunSide);
    std::vector<Point> spine;
    for (int i = 1; i <= kSteps; ++i) {
        const double share = static_cast<double>(i) / kSteps;
        // The spine swings to alternate sides, and wider the further down it gets. Both sides of
        // the mountain reuse these points, so they meet without a gap.
        const double zigzag = (i % 2 == 0 ? 0.11 : -0.1) * std::sqrt(share);
        spine.push_back({top.x + halfWidth * (zigzag + random.Range(-0.04, 0.04)), top.y + height * share});
    }
    // Outlines the upper part of one side: from the top down the flank for the given steps, then
    // back up the spine. Steps must be 1 to kSteps; the full count reaches the foot and gets no
    // teeth.
    const auto side = [&](const std::vector<Point>& edge, std::size_t steps) {
        std::vector<Point> points{top};
        points.insert(points.end(), edge.begin(), edge.begin() + static_cast<std::ptrdiff_t>(steps));
        // On a mountain 140 high, the teeth after 3 steps hang 14 and about 17 pixels lower, with
        // a notch 4 pixels higher between them.
        if (steps < edge.size()) {
            // The lower edge of the snow runs in teeth down the gullies.
            const Point outer = edge[steps - 1];
            const Point inner = spine[steps - 1];
            points.push_back(Between(outer, inner, 0.2) + Point{0, height * 0.1});
            points.push_back(Between(outer, inner, 0.42) + Point{0, -height * 0.03});
            points.push_back(Between(outer, inner, 0.66) + Point{0, height * 0.12});
            points.push_back(Between(outer, inner, 0.85) + Point{0, height * 0.01});
        }
        points.insert(points.end(), spine.rend() - static_cast<std::ptrdiff_t>(steps), spine.rend());
        return Path::Polygon(points);
    };
    const Colour haze = stage.palette.haze;
    const Colour stone = Mix(Mix(stage.palette.rock, stage.palette.skyTop, 0.35), haze, distance);
    const Colour dark = Mix(Deeper(Mix(stage.palette.rock, stage.palette.skyTop, 0.5), 0.3), haze, distance);
    const auto paint = [&](Colour colour) {
        return Vertical(top.y, foot,
                        {{0, colour}, {0.45, Mix(colour, haze, 0.15)}, {1, Mix(colour, haze, 0.8)}});
    };
    picture.Add(side(lit, kSteps), paint(Lighter(stone, 0.15)));
    picture.Add(side(shaded, kSteps), paint(dark));
    // Snow goes over the finished stone and covers the top 3 of 7 steps. It uses the same flank
    // and spine points, so its outline matches the rock.
    if (hasSnow) {
        picture.Add(side(lit, 3), Plain(Mix(0xffffff, haze, distance * 0.4)));
        picture.Add(side(shaded, 3), Plain(Mix(0xb7cbe2, haze, distance * 0.5)));
    }
}

void PaintMountains(const Stage& stage, Picture& picture, bool hasSnow, Random& random) {
    // The far row comes first, with six peaks, so the four nearer and less hazy ones overlap it.
    for (const double distance : {0.62, 0.36}) {
        const int count = distance > 0.5 ? 6 : 4;
        for (int i = 0; i < count; ++i) {
            const double x = kPictureWidth * (i + random.Range(0.15, 0.85)) / count;
            const double height = distance > 0.5 ? random.Range(105, 165) : random.Range(95, 178);
            PaintPeak(stage, picture, {x, kHorizon - height}, height * random.Range(1.35, 1.8), distance,
                      hasSnow, random);
        }
    }
    // A wooded ridge painted last hides the feet of the peaks.
    PaintRidge(stage, picture, {22, 46, 0.6, 0.42}, stage.palette.foliage.dark, random);
}

void PaintIslands(const Stage& stage, Picture& picture, Random& random) {
    // The hazier island is painted first because the two ranges can overlap.
    for (const double distance : {0.72, 0.5}) {
        const double middle = distance > 0.6 ? random.Range(380, 560) : random.Range(740, 900);
        const double halfWidth = random.Range(90, 190);
        std::vector<Point> line;
        for (int i = 0; i <= 20; ++i) {
            const double across = -1 + i / 10.0;
            // The height falls to zero at both ends, so the outline closes flat just below the
            // horizon. The sine makes the island lopsided, and using its position as the phase
            // gives each one a different shape.
            const double height = 30 * (1 - across * across) * (1 + 0.4 * std::sin(across * 5 + middle));
            line.push_back({middle + across * halfWidth, kHorizon + 1 - height});
        }
        const Colour colour =
            Mix(Mix(stage.palette.foliage.dark, stage.palette.skyTop, 0.3), stage.palette.haze, distance);
        picture.Add(Path::Polygon(line),
                    Vertical(kHorizon - 34, kHorizon, colour, Mix(colour, stage.palette.haze, 0.5)));
    }
}

} // namespace

// A pointed oval of two curves. A quadratic curve reaches only half way to its control point,
// hence the doubling: a halfHeight of 5 puts the control point at 10 and the crest at 5.
Path Lens(Point centre, double halfWidth, double halfHeight) {
    Path path;
    path.MoveTo(centre - Point{halfWidth, 0});
    path.QuadTo(centre - Point{0, halfHeight * 2}, centre + Point{halfWidth, 0});
    path.QuadTo(centre + Point{0, halfHeight * 2}, centre - Point{halfWidth, 0});
    return path;
}

// Paints from back to front. It takes no Random from the caller, so the extra draws for stars at
// night cannot shift the landscape that follows.
void PaintSky(const Stage& stage, Picture& picture) {
    const Palette& palette = stage.palette;
    const Path sky = Path::Rectangle(0, 0, kPictureWidth, kHorizon + 1);
    if (stage.isNight) {
        picture.Add(sky, Shining(Vertical(0, kHorizon, {{0, 0x081233}, {0.55, 0x1b3566}, {1, 0x4c74a8}})));
        PaintStars(stage, picture);
    } else {
        picture.Add(sky, Vertical(0, kHorizon,
                                  {{0, palette.skyTop},
                                   {0.6, Mix(palette.skyTop, palette.skyLow, 0.62)},
                                   {1, palette.skyLow}}));
    }
    PaintSunOrMoon(stage, picture);
    PaintClouds(stage, picture);
}

// Draws from the caller's stream, and how much depends on the backdrop. Adding or removing a ridge
// therefore changes whatever the caller draws from that stream afterwards.
void PaintBackdrop(const Stage& stage, Picture& picture, Random& random) {
    const Tones& foliage = stage.palette.foliage;
    switch (stage.scene.backdrop) {
    case Backdrop::OpenSea:
        PaintIslands(stage, picture, random);
        break;
    case Backdrop::Plain:
        PaintRidge(stage, picture, {14, 34, 0.4, 0.55}, foliage.middle, random);
        break;
    case Backdrop::Hills:
        // The three ridges go from far to near, each with a lower foot and less haze, so the ones
        // behind show above those in front.
        PaintRidge(stage, picture, {48, 84, 0.5, 0.66}, Mix(foliage.dark, stage.palette.skyTop, 0.4), random);
        PaintRidge(stage, picture, {30, 64, 0.5, 0.48}, foliage.dark, random);
        PaintRidge(stage, picture, {14, 50, 0.5, 0.32}, foliage.middle, random);
        break;
    case Backdrop::Mountains:
        PaintMountains(stage, picture, false, random);
        break;
    case Backdrop::SnowPeaks:
        PaintMountains(stage, picture, true, random);
        break;
    }
    const Colour haze = stage.palette.haze;
    // Laid over every backdrop at the end: haze rises from nothing at 70 pixels above the horizon
    // to 0.6 at it, which softens the line where land meets water.
    picture.Add(Path::Rectangle(0, kHorizon - 70, kPictureWidth, kHorizon + 1),
                Vertical(kHorizon - 70, kHorizon, {{0, haze, 0}, {1, haze, 0.6}}));
}

} // namespace art::scenery
