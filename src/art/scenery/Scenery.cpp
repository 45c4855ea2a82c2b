#include "art/scenery/Scenery.h"

#include <algorithm>
#include <cmath>
#include <functional>
#include <numbers>

#include "art/scenery/Stage.h"

namespace art::scenery {

namespace {

// Moonlight: the brightness of the day, dimmed and turned blue, with a little of the colour left.
Colour moonlit(Colour day) {
    const double brightness = (day.red * 3 + day.green * 5.5 + day.blue * 1.5) / 2550;
    const double lit = std::pow(brightness, 1.7);
    const Colour blue = Colour::ofChannels(2 + 100 * lit, 16 + 152 * lit, 50 + 182 * lit);
    return mix(blue, mix(day, black, 0.6), 0.18);
}

// How tall plants are at the near bank, in pixels.
constexpr double kTreeHeight = 470;

double heightOf(TreeKind kind) {
    switch (kind) {
    case TreeKind::Bush:
        return 0.28;
    case TreeKind::Willow:
        return 0.8;
    case TreeKind::Birch:
        return 0.95;
    case TreeKind::Spruce:
        return 1.12;
    case TreeKind::Poplar:
        return 1.25;
    case TreeKind::Jungle:
        return 1.15;
    default:
        return 1;
    }
}

Colour barkOf(TreeKind kind) {
    switch (kind) {
    case TreeKind::Birch:
        return 0xe9e4da;
    case TreeKind::Pine:
        return 0xb0714a;
    case TreeKind::Palm:
        return 0xa5835c;
    case TreeKind::Bare:
        return 0x7d7470;
    default:
        return 0x6b5040;
    }
}

// Paints everything that is no water.
class LandPainter {
public:
    LandPainter(Stage& stage, Picture& picture, Random& random)
        : stage_(stage), scene_(stage.scene), palette_(stage.palette), picture_(picture), random_(random) {}

    void paint() {
        paintSky(stage_, picture_);
        paintBackdrop(stage_, picture_, random_);
        if (scene_.backdrop != Backdrop::OpenSea) {
            paintForestEdge(62, 0.42, false);
            paintForestEdge(44, 0.22, true);
        }
        paintGround();
        collectTrees();
        collectShorePlants();
        collectLandmarks();
        std::stable_sort(things_.begin(), things_.end(),
                         [](const Thing& a, const Thing& b) { return a.y < b.y; });
        for (const Thing& thing : things_) {
            thing.paint();
        }
        if (scene_.weather == Weather::Fog) {
            paintFog();
        }
        paintNearBank();
        paintCorners();
        paintFrame();
    }

private:
    struct Thing {
        double y; // things further down the picture stand nearer and are painted later
        std::function<void()> paint;
    };

    void paintForestEdge(double height, double haze, bool isMirrored);
    void paintGround();
    void paintMeadow();
    void paintTree(TreeKind kind, Point root, double height, const Tones& tones);
    void collectTrees();
    bool isFreeForTree(Point root) const;
    void collectShorePlants();
    void paintShoreTuft(Point root, double scale, Random random);
    void collectLandmarks();
    void paintLandmark(const Landmark& landmark);
    void paintFog();
    void paintNearBank();
    void paintCorners();
    void paintReedCorner(double side);
    void paintFernCorner(double side);
    void paintRockCorner(double side);
    void paintGrassTufts(const std::vector<Point>& bank);
    void paintFrame();
    void paintLeafyFrame(double side);
    void paintNeedleFrame(double side);
    void paintFrondFrame(double side);

    bool hasSnow() const { return scene_.cover == ShoreCover::Snow; }
    const Tones& tonesFor(bool isSecond) const { return isSecond ? palette_.accent : palette_.foliage; }

    Stage& stage_;
    const Scene& scene_;
    const Palette& palette_;
    Picture& picture_;
    Random& random_;
    std::vector<Thing> things_;
};

// A closed row of trees behind the far shore.
void LandPainter::paintForestEdge(double height, double haze, bool isMirrored) {
    const double step = height * (scene_.wood.main == TreeKind::Spruce ? 0.32 : 0.5);
    const double cover = 0.35 + 0.65 * scene_.wood.density;
    std::vector<Path> shade;
    std::vector<Path> body;
    for (double x = -20; x < kPictureWidth + 20; x += step * random_.range(0.8, 1.2)) {
        const double clump = 0.5 + 0.5 * std::sin(x * 0.011 + height);
        const bool isGap = clump > cover + 0.15;
        const bool isSecond = random_.chance(scene_.wood.secondShare);
        const TreeKind kind = isGap ? TreeKind::Bush : isSecond ? scene_.wood.second : scene_.wood.main;
        const double size = height * heightOf(kind) * random_.range(0.75, 1.15) * (0.8 + 0.35 * (1 - clump));
        Tree tree = growTree(kind, {{x, kHorizon + 5}, size, stage_.sunSide}, random_);
        if (kind == TreeKind::Bare) {
            tree.shade.add(tree.trunk);
        }
        if (isMirrored) {
            const auto mirrored = [](Point p) { return Point{p.x, 2 * (kHorizon + 9) - p.y}; };
            stage_.treeReflections.push_back(tree.shade.mapped(mirrored));
        }
        shade.push_back(std::move(tree.shade));
        body.push_back(std::move(tree.body));
    }
    // Undergrowth closes the gaps between the trees.
    std::vector<Point> undergrowth{{kPictureWidth, kHorizon + 1}, {0, kHorizon + 1}};
    for (int x = 0; x <= kPictureWidth; x += 16) {
        undergrowth.push_back({static_cast<double>(x), kHorizon - height * random_.range(0.1, 0.2)});
    }
    shade.push_back(Path::polygon(undergrowth));
    const Tones tones = mix(palette_.foliage, palette_.haze, haze);
    picture_.fill(shade,
                  vertical(kHorizon - height, kHorizon, tones.dark, mix(tones.dark, palette_.haze, 0.25)));
    picture_.fill(body, plain(mix(tones.middle, tones.dark, 0.15)));
}

void LandPainter::paintGround() {
    const Colour farGrass = mix(palette_.grass, palette_.haze, 0.35);
    const bool isSandy = scene_.cover == ShoreCover::Sand;
    picture_.fill(landAbove(stage_.shore), vertical(kHorizon, 600, farGrass, palette_.grass));
    picture_.fill(stage_.shoreStrip(3, 9), plain(deeper(palette_.soil, 0.35)));
    picture_.fill(stage_.shoreStrip(-1, 4), plain(palette_.soil));
    if (isSandy) {
        picture_.fill(stage_.shoreStrip(-34, 1), plain(lighter(palette_.soil, 0.25)));
    }
    Path lightPatches;
    Path darkPatches;
    for (int i = 0; i < 420; ++i) {
        const Point centre{random_.range(0, kPictureWidth), random_.range(kHorizon, 600)};
        const double scale = stage_.scaleAt(centre.y);
        if (centre.y < stage_.shoreYAt(centre.x) - 26 * scale) {
            const Path patch = lens(centre, random_.range(14, 70) * scale, random_.range(1.5, 5) * scale);
            (i % 2 == 0 ? lightPatches : darkPatches).add(patch);
        }
    }
    picture_.fill(lightPatches.pieces(), plain(lighter(palette_.grass, 0.3), 0.4));
    picture_.fill(darkPatches.pieces(), plain(deeper(palette_.grass, 0.35), 0.3));
    if (scene_.cover != ShoreCover::Snow) {
        paintMeadow();
    }
}

void LandPainter::paintMeadow() {
    Path dark;
    Path light;
    for (int i = 0; i < 170; ++i) {
        const Point root{random_.range(0, kPictureWidth), kHorizon + 12 + 340 * random_.unit()};
        const double scale = stage_.scaleAt(root.y);
        if (root.y > stage_.shoreYAt(root.x) - 14 * scale) {
            continue;
        }
        for (const double lean : {-9.0, -2.0, 6.0}) {
            const Point tip = root + Point{lean, -random_.range(16, 27)} * scale;
            (lean < 0 ? dark : light)
                .add(blade(root + Point{lean * 0.4 * scale, 0}, tip, std::max(1.0, 5 * scale), 0));
        }
    }
    picture_.fill(dark.pieces(), plain(deeper(palette_.grass, 0.28), 0.8));
    picture_.fill(light.pieces(), plain(lighter(palette_.grass, 0.25), 0.8));
}

void LandPainter::paintTree(TreeKind kind, Point root, double height, const Tones& tones) {
    const Tree tree = growTree(kind, {root, height, stage_.sunSide}, random_);
    const double haze = stage_.hazeAt(root.y);
    const Tones hazed = mix(tones, palette_.haze, haze);
    picture_.fill(lens(root + Point{-stage_.sunSide * height * 0.1, 0}, height * 0.3, height * 0.022),
                  plain(deeper(palette_.grass, 0.55), 0.4));
    const Colour bark = mix(barkOf(kind), palette_.haze, haze);
    picture_.fill(tree.trunk, plain(bark));
    picture_.fill(tree.shade, vertical(root.y - height, root.y, hazed.dark, deeper(hazed.dark, 0.25)));
    picture_.fill(tree.body,
                  vertical(root.y - height, root.y, mix(hazed.middle, hazed.light, 0.25), hazed.middle));
    picture_.fill(tree.shine, plain(hazed.light, 0.9));
    if (stage_.shoreYAt(root.x) - root.y < height * 0.5) {
        const auto mirrored = [&](Point p) {
            return Point{p.x, 2 * root.y - p.y + 6 * stage_.scaleAt(root.y)};
        };
        stage_.treeReflections.push_back(tree.shade.mapped(mirrored).add(tree.trunk.mapped(mirrored)));
    }
}

bool LandPainter::isFreeForTree(Point root) const {
    const double scale = stage_.scaleAt(root.y);
    if (root.y > stage_.shoreYAt(root.x) - 16 * scale) {
        return false;
    }
    return std::none_of(scene_.landmarks.begin(), scene_.landmarks.end(), [&](const Landmark& landmark) {
        const Point foot = toPicture(landmark.foot);
        const bool isBridge = landmark.kind == LandmarkKind::StoneBridge;
        const double reach = landmark.size * kPixelsPerUnit * (isBridge ? 0.74 : 1);
        return std::abs(root.x - foot.x) < reach && root.y > foot.y - std::min(reach * 0.12, 12.0);
    });
}

void LandPainter::collectTrees() {
    std::vector<Point> roots;
    const int attempts = 60 + static_cast<int>(330 * scene_.wood.density);
    for (int i = 0; i < attempts; ++i) {
        // More attempts near the horizon, where things are small.
        const double nearness = std::pow(random_.unit(), 1.7);
        const Point root{random_.range(-60, kPictureWidth + 60), kHorizon + 5 + nearness * 330};
        const bool isSecond = random_.chance(scene_.wood.secondShare);
        const bool isBush = random_.chance(0.22);
        const double variation = random_.range(0.72, 1.15);
        // A tree right in front of another one would hide it: it costs time and shows nothing.
        const double room = stage_.scaleAt(root.y) * 52;
        const bool isCrowded = std::any_of(roots.begin(), roots.end(), [&](Point other) {
            return std::abs(other.x - root.x) < room && std::abs(other.y - root.y) < room * 0.6;
        });
        if (isCrowded || !isFreeForTree(root)) {
            continue;
        }
        const double bushReach = kTreeHeight * 0.32 * stage_.scaleAt(root.y);
        if (isBush &&
            !(isFreeForTree(root + Point{bushReach, 0}) && isFreeForTree(root - Point{bushReach, 0}))) {
            continue;
        }
        roots.push_back(root);
        const TreeKind kind = isBush ? TreeKind::Bush : isSecond ? scene_.wood.second : scene_.wood.main;
        const double height = kTreeHeight * heightOf(kind) * stage_.scaleAt(root.y) * variation;
        things_.push_back({root.y, [=, this] { paintTree(kind, root, height, tonesFor(isSecond)); }});
    }
}

void LandPainter::collectShorePlants() {
    for (std::size_t i = 0; i < stage_.shore.size(); ++i) {
        const Point point = stage_.shore[i];
        if (point.y <= kHorizon) {
            continue; // the open sea
        }
        const double scale = stage_.scaleAt(point.y);
        const int tufts = static_cast<int>(random_.range(0, 2.4));
        for (int tuft = 0; tuft < tufts; ++tuft) {
            const Point root = point + Point{random_.range(-14, 14), random_.range(-1, 8) * scale};
            const Random own(static_cast<std::uint32_t>(i * 8 + static_cast<std::size_t>(tuft)) +
                             scene_.seed);
            things_.push_back({root.y, [=, this] { paintShoreTuft(root, scale, own); }});
        }
    }
}

void LandPainter::paintShoreTuft(Point root, double scale, Random random) {
    if (scene_.cover == ShoreCover::Rocks || scene_.cover == ShoreCover::Snow || random.chance(0.12)) {
        for (const Shape& shape :
             buildRock(root, random.range(16, 52) * scale,
                       mix(palette_.rock, palette_.haze, stage_.hazeAt(root.y)), hasSnow(), random)) {
            picture_.fill(shape.path, shape.paint);
        }
        return;
    }
    if (scene_.cover == ShoreCover::Sand) {
        return;
    }
    const double height = scene_.cover == ShoreCover::Reeds   ? 96
                          : scene_.cover == ShoreCover::Ferns ? 70
                                                              : 42;
    const Tones tones = mix(palette_.foliage, palette_.haze, stage_.hazeAt(root.y));
    Path back;
    Path front;
    for (int i = 0; i < 8; ++i) {
        const Point foot = root + Point{random.range(-16, 16) * scale, random.range(-2, 2) * scale};
        const Point tip = foot + Point{random.range(-14, 14), -height * random.range(0.55, 1.1)} * scale;
        (i % 2 == 0 ? back : front).add(blade(foot, tip, std::max(1.2, 6 * scale), random.range(-0.1, 0.1)));
    }
    picture_.fill(back, plain(mix(tones.dark, tones.middle, 0.4)));
    picture_.fill(front, plain(mix(tones.middle, tones.light, 0.5)));
}

void LandPainter::collectLandmarks() {
    for (const Landmark& landmark : scene_.landmarks) {
        things_.push_back({toPicture(landmark.foot).y, [&, this] { paintLandmark(landmark); }});
    }
}

void LandPainter::paintLandmark(const Landmark& landmark) {
    const Point foot = toPicture(landmark.foot);
    const LandmarkSite site{foot, landmark.size * kPixelsPerUnit, landmark.isMirrored, stage_.isNight,
                            hasSnow()};
    const double haze = stage_.hazeAt(foot.y) * 0.45;
    const double ashore = stage_.shoreYAt(foot.x) - foot.y;
    const bool isMirroredInWater = landmark.kind != LandmarkKind::Jetty && ashore < site.size * 0.35;
    if (ashore > 0) {
        picture_.fill(lens(foot, site.size * 0.8, site.size * 0.035),
                      plain(deeper(palette_.grass, 0.6), 0.35));
    }
    for (Shape& shape : buildLandmark(landmark.kind, site, random_)) {
        if (shape.paint.isLight) {
            picture_.fill(shape.path, shape.paint);
            continue;
        }
        for (GradientStop& stop : shape.paint.stops) {
            stop.colour = mix(stop.colour, palette_.haze, haze);
        }
        picture_.fill(shape.path, shape.paint);
        if (!isMirroredInWater) {
            continue;
        }
        const Paint faint = plain(mix(shape.paint.stops[0].colour, palette_.waterMiddle, 0.5),
                                  0.45 * shape.paint.stops[0].opacity);
        stage_.reflections.push_back({shape.path.mapped([&](Point p) {
                                          return Point{p.x, 2 * foot.y - p.y};
                                      }),
                                      faint});
    }
}

void LandPainter::paintFog() {
    Path wisps;
    for (int i = 0; i < 16; ++i) {
        wisps.add(lens({random_.range(0, kPictureWidth), random_.range(kHorizon - 60, kHorizon + 60)},
                       random_.range(160, 420), random_.range(5, 14)));
    }
    picture_.fill(Path::rectangle(0, kHorizon - 130, kPictureWidth, kHorizon + 140),
                  vertical(kHorizon - 130, kHorizon + 140,
                           {{0, palette_.haze, 0}, {0.5, palette_.haze, 0.45}, {1, palette_.haze, 0}}));
    picture_.fill(wisps.pieces(), plain(lighter(palette_.haze, 0.3), 0.3));
}

void LandPainter::paintNearBank() {
    std::vector<Point> bank;
    const double phase = random_.range(0, 2 * std::numbers::pi);
    for (int x = -10; x <= kPictureWidth + 10; x += 20) {
        const double across = (x - 640.0) / 640;
        bank.push_back({static_cast<double>(x), kNearBank + 16 + 7 * std::sin(x * 0.008 + phase) +
                                                    4 * std::sin(x * 0.021 + phase * 2) -
                                                    26 * across * across});
    }
    const auto filledBelow = [&](double shift) {
        std::vector<Point> points = bank;
        for (Point& point : points) {
            point.y += shift;
        }
        points.push_back({kPictureWidth + 10, kPictureHeight + 10});
        points.push_back({-10, kPictureHeight + 10});
        return Path::polygon(points);
    };
    const bool isSandy = scene_.cover == ShoreCover::Sand;
    const Colour top = isSandy ? lighter(palette_.soil, 0.3) : palette_.grass;
    picture_.fill(filledBelow(-13), plain(white, 0.22));
    picture_.fill(filledBelow(-8), plain(deeper(palette_.soil, 0.3)));
    picture_.fill(filledBelow(-3), plain(palette_.soil));
    picture_.fill(filledBelow(4), vertical(kNearBank, kPictureHeight, lighter(top, 0.12), deeper(top, 0.35)));
    for (int i = 0; i < 9; ++i) {
        const Point foot{random_.range(0, kPictureWidth), kNearBank + random_.range(12, 44)};
        for (const Shape& shape : buildRock(foot, random_.range(18, 54), palette_.rock, hasSnow(), random_)) {
            picture_.fill(shape.path, shape.paint);
        }
    }
    if (!isSandy && !hasSnow()) {
        paintGrassTufts(bank);
    }
}

void LandPainter::paintGrassTufts(const std::vector<Point>& bank) {
    Path tones[3];
    for (const Point point : bank) {
        for (int i = 0; i < 9; ++i) {
            const Point foot = point + Point{random_.range(-12, 12), random_.range(4, 26)};
            const Point tip = foot + Point{random_.range(-12, 12), -random_.range(10, 30)};
            tones[i % 3].add(blade(foot, tip, 4.5, random_.range(-0.15, 0.15)));
        }
    }
    picture_.fill(tones[0], plain(deeper(palette_.grass, 0.35)));
    picture_.fill(tones[1], plain(palette_.grass));
    picture_.fill(tones[2], plain(lighter(palette_.grass, 0.25)));

    const Colour colours[] = {0xfff8ee, 0xffd95a, 0xf7a6c8};
    for (const Colour colour : colours) {
        Path petals;
        for (int i = 0; i < 16; ++i) {
            const Point middle{random_.range(150, kPictureWidth - 150), kNearBank + random_.range(16, 56)};
            const double size = 1.4 + (middle.y - kNearBank) * 0.028;
            petals.add(lobedShape(middle, size * 1.7, size * 1.45, 4, random_));
        }
        picture_.fill(petals.pieces(), plain(colour));
    }
}

void LandPainter::paintCorners() {
    for (const double side : {-1.0, 1.0}) {
        switch (scene_.cover) {
        case ShoreCover::Reeds:
        case ShoreCover::Grass:
            paintReedCorner(side);
            break;
        case ShoreCover::Ferns:
            paintFernCorner(side);
            break;
        case ShoreCover::Rocks:
        case ShoreCover::Snow:
        case ShoreCover::Sand:
            paintRockCorner(side);
            break;
        }
    }
}

void LandPainter::paintReedCorner(double side) {
    const bool isHigh = scene_.cover == ShoreCover::Reeds;
    const double edge = side < 0 ? 0 : kPictureWidth;
    const Tones& tones = palette_.foliage;
    Path blades[3];
    Path heads;
    for (int i = 0; i < 78; ++i) {
        const double inwards = std::pow(random_.unit(), 1.5);
        const Point foot{edge - side * inwards * 215, 725};
        const double height = (isHigh ? 300 : 190) * (1 - 0.72 * inwards) * random_.range(0.6, 1.1);
        const Point tip = foot + Point{-side * random_.range(-12, 46), -height};
        blades[i % 3].add(blade(foot, tip, random_.range(7, 13), random_.range(-0.06, 0.09) * side));
        if (isHigh && i % 9 == 0) {
            const Point top = foot + Point{-side * random_.range(4, 22), -height * 1.06};
            heads.add(cattailHead(top, 40));
            blades[1].add(Path::ribbon({foot, top + Point{0, 34}}, 5, 3));
        }
    }
    picture_.fill(blades[0], vertical(430, 720, deeper(tones.dark, 0.15), deeper(tones.dark, 0.5)));
    picture_.fill(blades[1], vertical(430, 720, tones.middle, deeper(tones.dark, 0.3)));
    picture_.fill(heads, plain(0x7a4a2a));
    picture_.fill(blades[2], vertical(430, 720, tones.light, tones.dark));
}

void LandPainter::paintFernCorner(double side) {
    const double edge = side < 0 ? 0 : kPictureWidth;
    const Tones& tones = palette_.foliage;
    for (int layer = 0; layer < 3; ++layer) {
        const Colour colour = layer == 0 ? deeper(tones.dark, 0.35) : layer == 1 ? tones.dark : tones.middle;
        Path leaves;
        Path ribs;
        for (int i = 0; i < 6; ++i) {
            const double angle = 0.25 + 0.22 * i + random_.range(-0.08, 0.08);
            const double length = (270 - 55 * layer) * random_.range(0.75, 1.05);
            const Point root{edge + side * 12, 735.0 - 12 * layer};
            const Point tip = root + Point{-side * std::cos(angle), -std::sin(angle)} * length;
            if (i % 2 == layer % 2) {
                leaves.add(frond(root, tip, 26, 58, 11));
            } else {
                leaves.add(blade(root, tip, 62, -0.1 * side));
                ribs.add(blade(root, between(root, tip, 0.94), 4, -0.1 * side));
            }
        }
        picture_.fill(leaves, vertical(440, 720, lighter(colour, 0.08), deeper(colour, 0.3)));
        picture_.fill(ribs, plain(lighter(colour, 0.3), 0.6));
    }
}

void LandPainter::paintRockCorner(double side) {
    const double edge = side < 0 ? 0 : kPictureWidth;
    const double widths[] = {210, 150, 92};
    const double insets[] = {10, 96, 168};
    for (int i = 0; i < 3; ++i) {
        const Point foot{edge - side * insets[i], 700.0 + 10 * i};
        for (const Shape& shape :
             buildRock(foot, widths[i] * random_.range(0.85, 1.1), palette_.rock, hasSnow(), random_)) {
            picture_.fill(shape.path, shape.paint);
        }
    }
    Path stems;
    Path shine;
    for (int i = 0; i < 30; ++i) {
        const Point foot{edge - side * random_.range(0, 210), 722};
        const Point tip = foot + Point{-side * random_.range(-20, 40), -random_.range(40, 130)};
        (i % 2 == 0 ? stems : shine).add(blade(foot, tip, 6, random_.range(-0.1, 0.14) * side));
    }
    const Tones& tones = palette_.foliage;
    picture_.fill(stems, plain(hasSnow() ? 0xa08d72 : tones.dark));
    picture_.fill(shine, plain(hasSnow() ? 0xd0bd9c : tones.middle));
}

void LandPainter::paintFrame() {
    const double side = -stage_.sunSide; // away from the sun, which stays free
    switch (scene_.frame) {
    case Frame::None:
        break;
    case Frame::Leaves:
        paintLeafyFrame(side);
        break;
    case Frame::Needles:
        paintNeedleFrame(side);
        break;
    case Frame::Fronds:
        paintFrondFrame(side);
        break;
    }
}

void LandPainter::paintLeafyFrame(double side) {
    const double edge = side < 0 ? 0 : kPictureWidth;
    const Tones& tones = palette_.foliage;
    Path twigs;
    Path leaves[3];
    for (int twig = 0; twig < 9; ++twig) {
        const Point start{edge + side * 20, -30.0 + 16 * twig};
        const double reach = random_.range(170, 330) * (1 - 0.06 * twig);
        const Point end = start + Point{-side * reach, random_.range(30, 100)};
        const Point bend = between(start, end, 0.5) + Point{0, -22};
        const std::vector<Point> line = smoothCurve({start, bend, end}, 10);
        twigs.add(Path::ribbon(line, 8, 1.5));
        for (std::size_t i = 2; i < line.size(); ++i) {
            for (int leaf = 0; leaf < 3; ++leaf) {
                const Point root = line[i] + Point{random_.range(-6, 6), random_.range(-5, 5)};
                const double angle = random_.range(0.1, 2.9);
                const Point tip =
                    root + Point{-side * std::cos(angle), std::sin(angle)} * random_.range(20, 36);
                leaves[leaf].add(blade(root, tip, 15, 0.08));
            }
        }
    }
    picture_.fill(twigs, plain(deeper(0x6b5040, 0.35)));
    picture_.fill(leaves[0], plain(deeper(tones.dark, 0.35)));
    picture_.fill(leaves[1], plain(tones.dark));
    picture_.fill(leaves[2], plain(tones.middle));
}

void LandPainter::paintNeedleFrame(double side) {
    const double edge = side < 0 ? 0 : kPictureWidth;
    const Tones& tones = palette_.foliage;
    for (int bough = 0; bough < 6; ++bough) {
        const Point start{edge + side * 30, -70.0 + 34 * bough};
        const Point end =
            start + Point{-side * random_.range(230, 330) * (1 - 0.1 * bough), random_.range(60, 95)};
        const Point bend = between(start, end, 0.55) + Point{0, -16};
        const std::vector<Point> spine = smoothCurve({start, bend, end}, 15);
        Path back;
        Path front;
        Path snow;
        for (std::size_t i = 2; i < spine.size(); ++i) {
            // Twigs point outwards and droop; they shorten towards the end of the bough.
            const double length = 20 + 40 * (1 - static_cast<double>(i) / static_cast<double>(spine.size()));
            for (const double lean : {0.35, 1.15}) {
                const double angle = lean + random_.range(-0.2, 0.2);
                const Point tip = spine[i] + Point{-side * std::cos(angle), std::sin(angle)} * length;
                (lean < 1 ? front : back).add(blade(spine[i], tip, 11, 0.06 * side));
            }
            if (i % 3 == 0) {
                snow.add(lobedShape(spine[i] + Point{0, -2}, 15, 6, 6, random_));
            }
        }
        picture_.fill(back, plain(deeper(tones.dark, 0.3)));
        picture_.fill(Path::ribbon(spine, 9, 2), plain(deeper(0x6b5040, 0.3)));
        picture_.fill(front, plain(mix(tones.dark, tones.middle, 0.35 + 0.1 * (bough % 3))));
        if (hasSnow()) {
            picture_.fill(snow, plain(0xf6fafd));
        }
    }
}

void LandPainter::paintFrondFrame(double side) {
    const double edge = side < 0 ? 0 : kPictureWidth;
    const Tones& tones = palette_.foliage;
    Path lianas;
    for (int i = 0; i < 5; ++i) {
        const Point top{edge - side * (30.0 + 46 * i), -10};
        const Point end = top + Point{random_.range(-18, 18), random_.range(90, 230)};
        lianas.add(Path::ribbon(
            smoothCurve({top, between(top, end, 0.5) + Point{random_.range(-12, 12), 0}, end}, 6), 5, 2));
        lianas.add(blade(end, end + Point{5, 26}, 14, 0.1));
    }
    picture_.fill(lianas, plain(deeper(tones.dark, 0.3)));
    for (int i = 0; i < 6; ++i) {
        const double angle = -0.12 + 0.26 * i;
        const Point root{edge + side * 30, -24};
        const Point tip = root + Point{-side * std::cos(angle), std::sin(angle)} * random_.range(270, 350);
        const Colour colour = i % 2 == 0 ? deeper(tones.dark, 0.3) : tones.dark;
        picture_.fill(frond(root, tip, 36, 84, 14), plain(colour));
        picture_.fill(blade(root, between(root, tip, 0.95), 7, 0.14 * side), plain(tones.middle));
    }
}

Stage makeStage(const Scene& scene, Light light) {
    std::vector<Point> points;
    for (const Point point : scene.shore) {
        points.push_back(toPicture(point));
    }
    std::vector<Point> shore = smoothCurve(points, 10);
    for (Point& point : shore) {
        point.y = std::max(point.y, kHorizon);
    }
    return {scene, *scene.palette, light == Light::Night, scene.sunX < 0 ? -1.0 : 1.0, std::move(shore), {},
            {}};
}

} // namespace

Point toPicture(Point world) {
    return {kPictureWidth / 2 + world.x * kPixelsPerUnit, kPictureHeight / 2 - world.y * kPixelsPerUnit};
}

Point toWorld(Point picture) {
    return {(picture.x - kPictureWidth / 2) / kPixelsPerUnit,
            (kPictureHeight / 2 - picture.y) / kPixelsPerUnit};
}

double Stage::hazeAt(double y) const {
    const double distance = 1 - std::clamp((y - kHorizon) / 240, 0.0, 1.0);
    return 0.3 * distance * distance + (scene.weather == Weather::Fog ? 0.35 * distance : 0);
}

double Stage::shoreYAt(double x) const {
    // The shore may bend back, so the water can begin more than once: the first time counts.
    double y = kPictureHeight;
    for (std::size_t i = 0; i + 1 < shore.size(); ++i) {
        const Point a = shore[i];
        const Point b = shore[i + 1];
        if (std::min(a.x, b.x) <= x && x <= std::max(a.x, b.x)) {
            const double share = a.x == b.x ? 0 : (x - a.x) / (b.x - a.x);
            y = std::min(y, a.y + (b.y - a.y) * share);
        }
    }
    return y;
}

std::vector<Point> Stage::shoreMovedBy(double distance) const {
    std::vector<Point> moved;
    for (std::size_t i = 0; i < shore.size(); ++i) {
        const Point along = shore[std::min(i + 1, shore.size() - 1)] - shore[i == 0 ? 0 : i - 1];
        const double length = std::max(std::hypot(along.x, along.y), 1e-6);
        // Seen at a flat angle, a strip looks wider beside the viewer than across the view.
        const Point towardsWater{-along.y / length, along.x / length * 0.6};
        const bool isOpenSea = shore[i].y <= kHorizon;
        moved.push_back(isOpenSea ? shore[i] : shore[i] + towardsWater * (distance * scaleAt(shore[i].y)));
    }
    return moved;
}

std::vector<Path> Stage::shoreStrip(double from, double to) const {
    constexpr std::size_t kPiece = 6;
    const std::vector<Point> outer = shoreMovedBy(to);
    const std::vector<Point> inner = shoreMovedBy(from);
    std::vector<Path> pieces;
    for (std::size_t start = 0; start + 1 < outer.size(); start += kPiece) {
        const std::size_t end = std::min(start + kPiece + 1, outer.size());
        std::vector<Point> corners(outer.begin() + static_cast<std::ptrdiff_t>(start),
                                   outer.begin() + static_cast<std::ptrdiff_t>(end));
        for (std::size_t i = end; i > start; --i) {
            corners.push_back(inner[i - 1]);
        }
        pieces.push_back(Path::polygon(corners));
    }
    return pieces;
}

Path landAbove(const std::vector<Point>& line) {
    std::vector<Point> points = line;
    points.push_back({line.back().x, kHorizon});
    points.push_back({line.front().x, kHorizon});
    return Path::polygon(points);
}

Layers drawScene(const Scene& scene, Light light) {
    const Picture::Grade grade = light == Light::Night ? moonlit : nullptr;
    Layers layers{{"water", kPictureWidth, kPictureHeight, grade},
                  {"land", kPictureWidth, kPictureHeight, grade}};
    Stage stage = makeStage(scene, light);
    Random landRandom(scene.seed);
    Random waterRandom(scene.seed + 500);
    // The land comes first because the water mirrors it.
    LandPainter(stage, layers.land, landRandom).paint();
    paintWater(stage, layers.water, waterRandom);
    return layers;
}

std::string drawWholeScene(const Scene& scene, Light light) {
    Layers layers = drawScene(scene, light);
    layers.water.append(layers.land);
    return layers.water.svg();
}

} // namespace art::scenery
