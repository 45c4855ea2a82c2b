/*
 * Turns a scene into two pictures, one of the land and one of the water. DrawScene makes a Stage
 * with the shoreline in picture coordinates, lets LandPainter paint the land from the horizon to
 * the viewer, and then has the water painted. On the way the land painter leaves mirrored shapes
 * in the stage, which is why the order is fixed. Trees, shore plants and landmarks are first
 * collected as callbacks and then painted by depth. The random generators start from the scene's
 * seed, and the number and order of draws shape the picture.
 */
#include "art/scenery/Scenery.h"

#include <algorithm>
#include <cmath>
#include <functional>
#include <numbers>

#include "art/scenery/Stage.h"

namespace art::scenery {

namespace {

// Moonlight: the brightness of the day, dimmed and turned blue, with a little of the colour left.
Colour Moonlit(Colour day) {
    // The weights add up to 10, so white gives 10 * 255 / 2550 = 1 and black gives 0.
    const double brightness = (day.red * 3 + day.green * 5.5 + day.blue * 1.5) / 2550;
    // Darkens the middle tones more than the bright ones: 0.5 becomes about 0.31, while 1 stays 1.
    const double lit = std::pow(brightness, 1.7);
    const Colour blue = Colour::OfChannels(2 + 100 * lit, 16 + 152 * lit, 50 + 182 * lit);
    return Mix(blue, Mix(day, kBlack, 0.6), 0.18);
}

// How tall plants are at the near bank, in pixels.
constexpr double kTreeHeight = 470;

// A factor on the common tree height, used for the distant rows as well as for single trees.
// Spruces come to 470 * 1.12 = 526 pixels where the scale is 1, before their random variation.
double HeightOf(TreeKind kind) {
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

// Also answers for bushes, though these have no trunk to paint.
Colour BarkOf(TreeKind kind) {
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
    // Keeps references only, so the stage, the picture and the generator have to outlive the
    // painter.
    LandPainter(Stage& stage, Picture& picture, Random& random)
        : stage_(stage), scene_(stage.scene), palette_(stage.palette), picture_(picture), random_(random) {}

    // Paints from back to front, each step over the ones before. Meant for one call per painter,
    // since the collected things are not cleared afterwards.
    void PaintAll() {
        PaintSky(stage_, picture_);
        PaintBackdrop(stage_, picture_, random_);
        if (scene_.backdrop != Backdrop::OpenSea) {
            // The further row is taller and paler; the nearer one overlaps it and is the only one
            // of the two that is mirrored in the water.
            PaintForestEdge(62, 0.42, false);
            PaintForestEdge(44, 0.22, true);
        }
        PaintGround();
        CollectTrees();
        CollectShorePlants();
        CollectLandmarks();
        // Stable, so things at the same depth keep the order in which they were collected. Trees
        // and landmarks draw random numbers while they are painted, so a different order would
        // change their shapes too.
        std::stable_sort(things_.begin(), things_.end(),
                         [](const Thing& a, const Thing& b) { return a.y < b.y; });
        for (const Thing& thing : things_) {
            thing.paint();
        }
        // Lies over the things on the land but under the near bank, which stays clear.
        if (scene_.weather == Weather::Fog) {
            PaintFog();
        }
        PaintNearBank();
        PaintCorners();
        PaintFrame();
    }

private:
    // The callback runs long after the loop that made it, so it must hold copies of that loop's
    // local values.
    struct Thing {
        double y; // things further down the picture stand nearer and are painted later
        std::function<void()> paint;
    };

    void PaintForestEdge(double height, double haze, bool isMirrored);
    void PaintGround();
    void PaintMeadow();
    void PaintTree(TreeKind kind, Point root, double height, const Tones& tones);
    void CollectTrees();
    bool IsFreeForTree(Point root) const;
    void CollectShorePlants();
    void PaintShoreTuft(Point root, double scale, Random random);
    void CollectLandmarks();
    void PaintLandmark(const Landmark& landmark);
    void PaintFog();
    void PaintNearBank();
    void PaintCorners();
    void PaintReedCorner(double side);
    void PaintFernCorner(double side);
    void PaintRockCorner(double side);
    void PaintGrassTufts(const std::vector<Point>& bank);
    void PaintFrame();
    void PaintLeafyFrame(double side);
    void PaintNeedleFrame(double side);
    void PaintFrondFrame(double side);

    bool HasSnow() const { return scene_.cover == ShoreCover::Snow; }
    const Tones& TonesFor(bool isSecond) const { return isSecond ? palette_.accent : palette_.foliage; }

    // Not const, because painting trees and landmarks adds their reflections to the stage.
    Stage& stage_;
    const Scene& scene_;
    const Palette& palette_;
    Picture& picture_;
    // Shared by nearly all steps; only the shore tufts have generators of their own.
    Random& random_;
    std::vector<Thing> things_;
};

// A closed row of trees behind the far shore.
void LandPainter::PaintForestEdge(double height, double haze, bool isMirrored) {
    // Spruces are narrow and stand closer together, or the row would show holes.
    const double step = height * (scene_.wood.main == TreeKind::Spruce ? 0.32 : 0.5);
    const double cover = 0.35 + 0.65 * scene_.wood.density;
    std::vector<Path> shade;
    std::vector<Path> body;
    for (double x = -20; x < kPictureWidth + 20; x += step * random_.Range(0.8, 1.2)) {
        // A slow wave between 0 and 1 that repeats about every 570 pixels. The row's height serves
        // as its phase, so the two rows do not thin out at the same places.
        const double clump = 0.5 + 0.5 * std::sin(x * 0.011 + height);
        // With a density of 0 the limit is 0.5, and bushes replace trees along about half of the
        // row. From a density of about 0.77 on the limit reaches 1 and no gap is left.
        const bool isGap = clump > cover + 0.15;
        const bool isSecond = random_.Chance(scene_.wood.secondShare);
        const TreeKind kind = isGap ? TreeKind::Bush : isSecond ? scene_.wood.second : scene_.wood.main;
        // The last factor falls from 1.15 to 0.8 as the wave rises, so the trees get lower towards
        // a gap instead of ending abruptly.
        const double size = height * HeightOf(kind) * random_.Range(0.75, 1.15) * (0.8 + 0.35 * (1 - clump));
        Tree tree = GrowTree(kind, {{x, kHorizon + 5}, size, stage_.sunSide}, random_);
        // This row paints crowns but no trunks, and a bare tree is all trunk: without this it
        // would be invisible.
        if (kind == TreeKind::Bare) {
            tree.shade.Add(tree.trunk);
        }
        // Has to come before the crown is moved into the list below. The mirror line is 9 pixels
        // under the horizon, so a root at horizon + 5 lands at horizon + 13.
        if (isMirrored) {
            const auto mirrored = [](Point p) { return Point{p.x, 2 * (kHorizon + 9) - p.y}; };
            stage_.treeReflections.push_back(tree.shade.Mapped(mirrored));
        }
        shade.push_back(std::move(tree.shade));
        body.push_back(std::move(tree.body));
    }
    // Undergrowth closes the gaps between the trees.
    std::vector<Point> undergrowth{{kPictureWidth, kHorizon + 1}, {0, kHorizon + 1}};
    // The two starting points are the lower right and lower left corners, so the upper edge must
    // run from left to right for the outline not to cross itself.
    for (int x = 0; x <= kPictureWidth; x += 16) {
        undergrowth.push_back({static_cast<double>(x), kHorizon - height * random_.Range(0.1, 0.2)});
    }
    shade.push_back(Path::Polygon(undergrowth));
    const Tones tones = Mix(palette_.foliage, palette_.haze, haze);
    // The dark crowns of the whole row go first and the lit parts after them, so no tree's shade
    // covers the light on its neighbour.
    picture_.Add(shade,
                 Vertical(kHorizon - height, kHorizon, tones.dark, Mix(tones.dark, palette_.haze, 0.25)));
    picture_.Add(body, Plain(Mix(tones.middle, tones.dark, 0.15)));
}

// Lays the grass first, then the strips along the water, then the patches. Distances for the
// strips are positive towards the water and negative inland.
void LandPainter::PaintGround() {
    const Colour farGrass = Mix(palette_.grass, palette_.haze, 0.35);
    const bool isSandy = scene_.cover == ShoreCover::Sand;
    picture_.Add(LandAbove(stage_.shore), Vertical(kHorizon, 600, farGrass, palette_.grass));
    // The wet edge starts at 3 and the soil painted next ends at 4, so they overlap and no seam
    // shows.
    picture_.Add(stage_.ShoreStrip(3, 9), Plain(Deeper(palette_.soil, 0.35)));
    picture_.Add(stage_.ShoreStrip(-1, 4), Plain(palette_.soil));
    if (isSandy) {
        picture_.Add(stage_.ShoreStrip(-34, 1), Plain(Lighter(palette_.soil, 0.25)));
    }
    Path lightPatches;
    Path darkPatches;
    for (int i = 0; i < 420; ++i) {
        const Point centre{random_.Range(0, kPictureWidth), random_.Range(kHorizon, 600)};
        const double scale = stage_.ScaleAt(centre.y);
        // Patches must stay clear of the shore, with a margin that shrinks with the distance from
        // the viewer; spots in the water are simply dropped.
        if (centre.y < stage_.ShoreYAt(centre.x) - 26 * scale) {
            const Path patch = Lens(centre, random_.Range(14, 70) * scale, random_.Range(1.5, 5) * scale);
            (i % 2 == 0 ? lightPatches : darkPatches).Add(patch);
        }
    }
    picture_.Add(lightPatches.Pieces(), Plain(Lighter(palette_.grass, 0.3), 0.4));
    picture_.Add(darkPatches.Pieces(), Plain(Deeper(palette_.grass, 0.35), 0.3));
    if (scene_.cover != ShoreCover::Snow) {
        PaintMeadow();
    }
}

// Scatters tufts of three blades, two leaning left in the dark tone and one leaning right in the
// light tone. Tries that fall into the water or too near to it are skipped, so a scene with little
// land gets fewer than 170 tufts.
void LandPainter::PaintMeadow() {
    Path dark;
    Path light;
    for (int i = 0; i < 170; ++i) {
        const Point root{random_.Range(0, kPictureWidth), kHorizon + 12 + 340 * random_.Unit()};
        const double scale = stage_.ScaleAt(root.y);
        if (root.y > stage_.ShoreYAt(root.x) - 14 * scale) {
            continue;
        }
        for (const double lean : {-9.0, -2.0, 6.0}) {
            const Point tip = root + Point{lean, -random_.Range(16, 27)} * scale;
            (lean < 0 ? dark : light)
                .Add(Blade(root + Point{lean * 0.4 * scale, 0}, tip, std::max(1.0, 5 * scale), 0));
        }
    }
    picture_.Add(dark.Pieces(), Plain(Deeper(palette_.grass, 0.28), 0.8));
    picture_.Add(light.Pieces(), Plain(Lighter(palette_.grass, 0.25), 0.8));
}

// The trunk goes under the crown, and the crown's tones go from dark to light, each covering part
// of the last.
void LandPainter::PaintTree(TreeKind kind, Point root, double height, const Tones& tones) {
    const Tree tree = GrowTree(kind, {root, height, stage_.sunSide}, random_);
    const double haze = stage_.HazeAt(root.y);
    const Tones hazed = Mix(tones, palette_.haze, haze);
    // A flat shadow on the grass, shifted away from the sun.
    picture_.Add(Lens(root + Point{-stage_.sunSide * height * 0.1, 0}, height * 0.3, height * 0.022),
                 Plain(Deeper(palette_.grass, 0.55), 0.4));
    const Colour bark = Mix(BarkOf(kind), palette_.haze, haze);
    picture_.Add(tree.trunk, Plain(bark));
    picture_.Add(tree.shade, Vertical(root.y - height, root.y, hazed.dark, Deeper(hazed.dark, 0.25)));
    picture_.Add(tree.body,
                 Vertical(root.y - height, root.y, Mix(hazed.middle, hazed.light, 0.25), hazed.middle));
    picture_.Add(tree.shine, Plain(hazed.light, 0.9));
    // Only trees near the water are mirrored: one that is 100 pixels high must stand less than 50
    // pixels above the shoreline.
    if (stage_.ShoreYAt(root.x) - root.y < height * 0.5) {
        // Flips around a line a little below the root, so the reflection begins 6 scaled pixels
        // under the tree. Just the trunk and the dark crown are taken; the lit parts are left out.
        const auto mirrored = [&](Point p) {
            return Point{p.x, 2 * root.y - p.y + 6 * stage_.ScaleAt(root.y)};
        };
        stage_.treeReflections.push_back(tree.shade.Mapped(mirrored).Add(tree.trunk.Mapped(mirrored)));
    }
}

// Refuses roots in the water or close to it, and roots that would put a tree in front of a
// landmark.
bool LandPainter::IsFreeForTree(Point root) const {
    const double scale = stage_.ScaleAt(root.y);
    if (root.y > stage_.ShoreYAt(root.x) - 16 * scale) {
        return false;
    }
    return std::none_of(scene_.landmarks.begin(), scene_.landmarks.end(), [&](const Landmark& landmark) {
        const Point foot = ToPicture(landmark.foot);
        const bool isBridge = landmark.kind == LandmarkKind::StoneBridge;
        // Half the width to be kept free, in pixels; a stone bridge needs less than its full size.
        const double reach = landmark.size * kPixelsPerUnit * (isBridge ? 0.74 : 1);
        // Trees behind a landmark are allowed, those before it are not. The forbidden zone starts
        // slightly behind its foot: 7.2 pixels for a reach of 60, and 12 for a reach of 200, where
        // the cap applies.
        return std::abs(root.x - foot.x) < reach && root.y > foot.y - std::min(reach * 0.12, 12.0);
    });
}

// Tries random places and keeps those that pass the tests, so the number of trees depends on the
// land that is free. Painting is left to the callbacks.
void LandPainter::CollectTrees() {
    std::vector<Point> roots;
    const int attempts = 60 + static_cast<int>(330 * scene_.wood.density);
    // From 60 attempts at a density of 0 to 390 at a density of 1.
    for (int i = 0; i < attempts; ++i) {
        // More attempts near the horizon, where things are small.
        const double nearness = std::pow(random_.Unit(), 1.7);
        // Roots may stand up to 60 pixels outside the picture, so that crowns also reach in from
        // the sides.
        const Point root{random_.Range(-60, kPictureWidth + 60), kHorizon + 5 + nearness * 330};
        // The choices are drawn before the tests, so a rejected attempt makes the same draws as an
        // accepted one and does not shift the places of later trees.
        const bool isSecond = random_.Chance(scene_.wood.secondShare);
        const bool isBush = random_.Chance(0.22);
        const double variation = random_.Range(0.72, 1.15);
        // A tree right in front of another one would hide it: it costs time and shows nothing.
        const double room = stage_.ScaleAt(root.y) * 52;
        // Compared with accepted roots only. At a scale of 0.5 the room is 26 pixels to the side
        // and 15.6 in depth; both must be undercut for the place to count as crowded.
        const bool isCrowded = std::any_of(roots.begin(), roots.end(), [&](Point other) {
            return std::abs(other.x - root.x) < room && std::abs(other.y - root.y) < room * 0.6;
        });
        if (isCrowded || !IsFreeForTree(root)) {
            continue;
        }
        // Bushes are wide, so the ground on both sides of the root has to be free too: 75 pixels
        // each way at a scale of 0.5.
        const double bushReach = kTreeHeight * 0.32 * stage_.ScaleAt(root.y);
        if (isBush &&
            !(IsFreeForTree(root + Point{bushReach, 0}) && IsFreeForTree(root - Point{bushReach, 0}))) {
            continue;
        }
        roots.push_back(root);
        const TreeKind kind = isBush ? TreeKind::Bush : isSecond ? scene_.wood.second : scene_.wood.main;
        const double height = kTreeHeight * HeightOf(kind) * stage_.ScaleAt(root.y) * variation;
        // Captures by value because these variables are gone when the callback runs. The tones are
        // looked up at that time through the painter.
        things_.push_back({root.y, [=, this] { PaintTree(kind, root, height, TonesFor(isSecond)); }});
    }
}

// Walks along the smoothed shoreline and puts up to two tufts near each of its points.
void LandPainter::CollectShorePlants() {
    for (std::size_t i = 0; i < stage_.shore.size(); ++i) {
        const Point point = stage_.shore[i];
        if (point.y <= kHorizon) {
            continue; // the open sea
        }
        const double scale = stage_.ScaleAt(point.y);
        // Cutting off the fraction gives 0, 1 or 2; 2 is rarer, as only values from 2 to 2.4 lead
        // to it.
        const int tufts = static_cast<int>(random_.Range(0, 2.4));
        for (int tuft = 0; tuft < tufts; ++tuft) {
            const Point root = point + Point{random_.Range(-14, 14), random_.Range(-1, 8) * scale};
            // Each tuft gets its own seed, so its shape does not depend on when it is painted.
            // Point 3 with tuft 1 gives 25 plus the scene's seed; the factor 8 keeps points apart,
            // as there are never more than two tufts.
            const Random own(static_cast<std::uint32_t>(i * 8 + static_cast<std::size_t>(tuft)) +
                             scene_.seed);
            things_.push_back({root.y, [=, this] { PaintShoreTuft(root, scale, own); }});
        }
    }
}

// Takes the generator by value: the one stored in the callback is const and cannot be advanced.
void LandPainter::PaintShoreTuft(Point root, double scale, Random random) {
    // Rocky and snowy shores get rocks only. On other shores about one tuft in eight is a rock.
    if (scene_.cover == ShoreCover::Rocks || scene_.cover == ShoreCover::Snow || random.Chance(0.12)) {
        for (const Shape& shape :
             BuildRock(root, random.Range(16, 52) * scale,
                       Mix(palette_.rock, palette_.haze, stage_.HazeAt(root.y)), HasSnow(), random)) {
            picture_.Add(shape.path, shape.paint);
        }
        return;
    }
    // Sand has no blades, so apart from the occasional rock above nothing is painted.
    if (scene_.cover == ShoreCover::Sand) {
        return;
    }
    // Blade height in pixels at full scale; grass gets the smallest value.
    const double height = scene_.cover == ShoreCover::Reeds   ? 96
                          : scene_.cover == ShoreCover::Ferns ? 70
                                                              : 42;
    const Tones tones = Mix(palette_.foliage, palette_.haze, stage_.HazeAt(root.y));
    Path back;
    Path front;
    for (int i = 0; i < 8; ++i) {
        const Point foot = root + Point{random.Range(-16, 16) * scale, random.Range(-2, 2) * scale};
        const Point tip = foot + Point{random.Range(-14, 14), -height * random.Range(0.55, 1.1)} * scale;
        (i % 2 == 0 ? back : front).Add(Blade(foot, tip, std::max(1.2, 6 * scale), random.Range(-0.1, 0.1)));
    }
    picture_.Add(back, Plain(Mix(tones.dark, tones.middle, 0.4)));
    picture_.Add(front, Plain(Mix(tones.middle, tones.light, 0.5)));
}

void LandPainter::CollectLandmarks() {
    for (const Landmark& landmark : scene_.landmarks) {
        // Here a reference is enough, unlike for the trees: it refers to the landmark in the
        // scene's own list, not to a local copy.
        things_.push_back({ToPicture(landmark.foot).y, [&, this] { PaintLandmark(landmark); }});
    }
}

// Paints the shadow, then the landmark's shapes in the order in which they were built, and notes a
// reflection for each shape if the water is near.
void LandPainter::PaintLandmark(const Landmark& landmark) {
    const Point foot = ToPicture(landmark.foot);
    const LandmarkSite site{foot, landmark.size * kPixelsPerUnit, landmark.isMirrored, stage_.isNight,
                            HasSnow()};
    // Less than half the haze of a tree at the same place, so landmarks stand out.
    const double haze = stage_.HazeAt(foot.y) * 0.45;
    // Pixels between the foot and the shoreline below it; negative when the landmark stands in the
    // water, where it casts no shadow on the grass.
    const double ashore = stage_.ShoreYAt(foot.x) - foot.y;
    // A landmark of 100 pixels is mirrored when its foot is less than 35 pixels from the water.
    const bool isMirroredInWater = landmark.kind != LandmarkKind::Jetty && ashore < site.size * 0.35;
    if (ashore > 0) {
        picture_.Add(Lens(foot, site.size * 0.8, site.size * 0.035),
                     Plain(Deeper(palette_.grass, 0.6), 0.35));
    }
    for (Shape& shape : BuildLandmark(landmark.kind, site, random_)) {
        // Light shines through the haze at full strength, and it is left out of the reflection.
        if (shape.paint.isLight) {
            picture_.Add(shape.path, shape.paint);
            continue;
        }
        // Changes the colours in place before the reflection is made, so that the mirrored shape
        // takes over the haze.
        for (GradientStop& stop : shape.paint.stops) {
            stop.colour = Mix(stop.colour, palette_.haze, haze);
        }
        picture_.Add(shape.path, shape.paint);
        if (!isMirroredInWater) {
            continue;
        }
        // The reflection has one flat colour, taken from the first stop, so a shape must have at
        // least one.
        const Paint faint = Plain(Mix(shape.paint.stops[0].colour, palette_.waterMiddle, 0.5),
                                  0.45 * shape.paint.stops[0].opacity);
        stage_.reflections.push_back({shape.path.Mapped([&](Point p) {
                                          return Point{p.x, 2 * foot.y - p.y};
                                      }),
                                      faint});
    }
}

void LandPainter::PaintFog() {
    Path wisps;
    for (int i = 0; i < 16; ++i) {
        wisps.Add(Lens({random_.Range(0, kPictureWidth), random_.Range(kHorizon - 60, kHorizon + 60)},
                       random_.Range(160, 420), random_.Range(5, 14)));
    }
    // The band fades from nothing to 0.45 and back, so neither its upper nor its lower edge can be
    // seen.
    picture_.Add(Path::Rectangle(0, kHorizon - 130, kPictureWidth, kHorizon + 140),
                 Vertical(kHorizon - 130, kHorizon + 140,
                          {{0, palette_.haze, 0}, {0.5, palette_.haze, 0.45}, {1, palette_.haze, 0}}));
    picture_.Add(wisps.Pieces(), Plain(Lighter(palette_.haze, 0.3), 0.3));
}

// Builds the bank's edge once and paints it several times at growing depths. The same edge then
// carries the stones and the grass.
void LandPainter::PaintNearBank() {
    std::vector<Point> bank;
    const double phase = random_.Range(0, 2 * std::numbers::pi);
    for (int x = -10; x <= kPictureWidth + 10; x += 20) {
        // Runs from -1 at the left edge to 1 at the right one. The square of it lifts the bank by
        // 26 pixels at the sides.
        const double across = (x - 640.0) / 640;
        bank.push_back({static_cast<double>(x), kNearBank + 16 + 7 * std::sin(x * 0.008 + phase) +
                                                    4 * std::sin(x * 0.021 + phase * 2) -
                                                    26 * across * across});
    }
    // Moves the edge down by the shift and closes the shape 10 pixels outside the picture, so no
    // border shows at the bottom or sides.
    const auto filledBelow = [&](double shift) {
        std::vector<Point> points = bank;
        for (Point& point : points) {
            point.y += shift;
        }
        points.push_back({kPictureWidth + 10, kPictureHeight + 10});
        points.push_back({-10, kPictureHeight + 10});
        return Path::Polygon(points);
    };
    const bool isSandy = scene_.cover == ShoreCover::Sand;
    const Colour top = isSandy ? Lighter(palette_.soil, 0.3) : palette_.grass;
    // Each layer starts lower than the last and covers the rest of it. What stays visible is a
    // pale strip of 5 pixels, dark soil of 5 and soil of 7, then the top. Another order would hide
    // the strips.
    picture_.Add(filledBelow(-13), Plain(kWhite, 0.22));
    picture_.Add(filledBelow(-8), Plain(Deeper(palette_.soil, 0.3)));
    picture_.Add(filledBelow(-3), Plain(palette_.soil));
    picture_.Add(filledBelow(4), Vertical(kNearBank, kPictureHeight, Lighter(top, 0.12), Deeper(top, 0.35)));
    for (int i = 0; i < 9; ++i) {
        const Point foot{random_.Range(0, kPictureWidth), kNearBank + random_.Range(12, 44)};
        for (const Shape& shape : BuildRock(foot, random_.Range(18, 54), palette_.rock, HasSnow(), random_)) {
            picture_.Add(shape.path, shape.paint);
        }
    }
    if (!isSandy && !HasSnow()) {
        PaintGrassTufts(bank);
    }
}

void LandPainter::PaintGrassTufts(const std::vector<Point>& bank) {
    Path tones[3];
    for (const Point point : bank) {
        // Nine blades at each point of the bank, three in each tone.
        for (int i = 0; i < 9; ++i) {
            const Point foot = point + Point{random_.Range(-12, 12), random_.Range(4, 26)};
            const Point tip = foot + Point{random_.Range(-12, 12), -random_.Range(10, 30)};
            tones[i % 3].Add(Blade(foot, tip, 4.5, random_.Range(-0.15, 0.15)));
        }
    }
    picture_.Add(tones[0], Plain(Deeper(palette_.grass, 0.35)));
    picture_.Add(tones[1], Plain(palette_.grass));
    picture_.Add(tones[2], Plain(Lighter(palette_.grass, 0.25)));

    const Colour colours[] = {0xfff8ee, 0xffd95a, 0xf7a6c8};
    for (const Colour colour : colours) {
        Path petals;
        for (int i = 0; i < 16; ++i) {
            const Point middle{random_.Range(150, kPictureWidth - 150), kNearBank + random_.Range(16, 56)};
            // Flowers lower in the picture are nearer and larger: the size is about 1.8 at 16
            // pixels below the bank line and about 3 at 56.
            const double size = 1.4 + (middle.y - kNearBank) * 0.028;
            petals.Add(LobedShape(middle, size * 1.7, size * 1.45, 4, random_));
        }
        picture_.Add(petals.Pieces(), Plain(colour));
    }
}

// A side of -1 is the left corner and 1 the right one. The corner painters multiply by it, so that
// one piece of code grows inwards from either edge.
void LandPainter::PaintCorners() {
    for (const double side : {-1.0, 1.0}) {
        switch (scene_.cover) {
        case ShoreCover::Reeds:
        case ShoreCover::Grass:
            PaintReedCorner(side);
            break;
        case ShoreCover::Ferns:
            PaintFernCorner(side);
            break;
        case ShoreCover::Rocks:
        case ShoreCover::Snow:
        case ShoreCover::Sand:
            PaintRockCorner(side);
            break;
        }
    }
}

void LandPainter::PaintReedCorner(double side) {
    const bool isHigh = scene_.cover == ShoreCover::Reeds;
    const double edge = side < 0 ? 0 : kPictureWidth;
    const Tones& tones = palette_.foliage;
    Path blades[3];
    Path heads;
    for (int i = 0; i < 78; ++i) {
        // The power draws the blades towards the edge, where the corner should be dense.
        const double inwards = std::pow(random_.Unit(), 1.5);
        const Point foot{edge - side * inwards * 215, 725};
        // Falls off towards the middle of the picture: reeds are 300 pixels high at the edge and
        // 84 at the inner end, before the random part.
        const double height = (isHigh ? 300 : 190) * (1 - 0.72 * inwards) * random_.Range(0.6, 1.1);
        const Point tip = foot + Point{-side * random_.Range(-12, 46), -height};
        blades[i % 3].Add(Blade(foot, tip, random_.Range(7, 13), random_.Range(-0.06, 0.09) * side));
        if (isHigh && i % 9 == 0) {
            const Point top = foot + Point{-side * random_.Range(4, 22), -height * 1.06};
            heads.Add(CattailHead(top, 40));
            // The stem ends 34 pixels below the top of a head that is 40 long, so it reaches into
            // the head. It joins the middle blades, which are painted before the heads.
            blades[1].Add(Path::Ribbon({foot, top + Point{0, 34}}, 5, 3));
        }
    }
    picture_.Add(blades[0], Vertical(430, 720, Deeper(tones.dark, 0.15), Deeper(tones.dark, 0.5)));
    picture_.Add(blades[1], Vertical(430, 720, tones.middle, Deeper(tones.dark, 0.3)));
    picture_.Add(heads, Plain(0x7a4a2a));
    picture_.Add(blades[2], Vertical(430, 720, tones.light, tones.dark));
}

// Three layers, each lighter and shorter than the one behind it: 270, 215 and 160 pixels before
// the random part.
void LandPainter::PaintFernCorner(double side) {
    const double edge = side < 0 ? 0 : kPictureWidth;
    const Tones& tones = palette_.foliage;
    for (int layer = 0; layer < 3; ++layer) {
        const Colour colour = layer == 0 ? Deeper(tones.dark, 0.35) : layer == 1 ? tones.dark : tones.middle;
        Path leaves;
        Path ribs;
        for (int i = 0; i < 6; ++i) {
            // Fans the leaves from about 14 to 77 degrees above the ground.
            const double angle = 0.25 + 0.22 * i + random_.Range(-0.08, 0.08);
            const double length = (270 - 55 * layer) * random_.Range(0.75, 1.05);
            const Point root{edge + side * 12, 735.0 - 12 * layer};
            const Point tip = root + Point{-side * std::cos(angle), -std::sin(angle)} * length;
            // Fronds and broad leaves take turns, and the turn changes with the layer, so a frond
            // tends to stand before a broad leaf and the other way round.
            if (i % 2 == layer % 2) {
                leaves.Add(Frond(root, tip, 26, 58, 11));
            } else {
                leaves.Add(Blade(root, tip, 62, -0.1 * side));
                ribs.Add(Blade(root, Between(root, tip, 0.94), 4, -0.1 * side));
            }
        }
        picture_.Add(leaves, Vertical(440, 720, Lighter(colour, 0.08), Deeper(colour, 0.3)));
        picture_.Add(ribs, Plain(Lighter(colour, 0.3), 0.6));
    }
}

void LandPainter::PaintRockCorner(double side) {
    const double edge = side < 0 ? 0 : kPictureWidth;
    const double widths[] = {210, 150, 92};
    const double insets[] = {10, 96, 168};
    // The rocks get smaller towards the middle of the picture. Each stands 10 pixels lower than
    // the last and is painted over it.
    for (int i = 0; i < 3; ++i) {
        const Point foot{edge - side * insets[i], 700.0 + 10 * i};
        for (const Shape& shape :
             BuildRock(foot, widths[i] * random_.Range(0.85, 1.1), palette_.rock, HasSnow(), random_)) {
            picture_.Add(shape.path, shape.paint);
        }
    }
    Path stems;
    Path shine;
    for (int i = 0; i < 30; ++i) {
        const Point foot{edge - side * random_.Range(0, 210), 722};
        const Point tip = foot + Point{-side * random_.Range(-20, 40), -random_.Range(40, 130)};
        (i % 2 == 0 ? stems : shine).Add(Blade(foot, tip, 6, random_.Range(-0.1, 0.14) * side));
    }
    const Tones& tones = palette_.foliage;
    // In snow the stems have the colours of dry grass instead of the foliage.
    picture_.Add(stems, Plain(HasSnow() ? 0xa08d72 : tones.dark));
    picture_.Add(shine, Plain(HasSnow() ? 0xd0bd9c : tones.middle));
}

void LandPainter::PaintFrame() {
    const double side = -stage_.sunSide; // away from the sun, which stays free
    switch (scene_.frame) {
    case Frame::None:
        break;
    case Frame::Leaves:
        PaintLeafyFrame(side);
        break;
    case Frame::Needles:
        PaintNeedleFrame(side);
        break;
    case Frame::Fronds:
        PaintFrondFrame(side);
        break;
    }
}

// Hangs nine twigs from outside the upper corner into the picture. The lower ones are shorter,
// down to about half, which leaves the view open.
void LandPainter::PaintLeafyFrame(double side) {
    const double edge = side < 0 ? 0 : kPictureWidth;
    const Tones& tones = palette_.foliage;
    Path twigs;
    Path leaves[3];
    for (int twig = 0; twig < 9; ++twig) {
        const Point start{edge + side * 20, -30.0 + 16 * twig};
        const double reach = random_.Range(170, 330) * (1 - 0.06 * twig);
        const Point end = start + Point{-side * reach, random_.Range(30, 100)};
        const Point bend = Between(start, end, 0.5) + Point{0, -22};
        const std::vector<Point> line = SmoothCurve({start, bend, end}, 10);
        twigs.Add(Path::Ribbon(line, 8, 1.5));
        // Skips the first points of the twig, which lie at its outer end.
        for (std::size_t i = 2; i < line.size(); ++i) {
            for (int leaf = 0; leaf < 3; ++leaf) {
                const Point root = line[i] + Point{random_.Range(-6, 6), random_.Range(-5, 5)};
                // Between 0 and half a turn the sine is positive, so the leaves hang down
                // whichever way they point.
                const double angle = random_.Range(0.1, 2.9);
                const Point tip =
                    root + Point{-side * std::cos(angle), std::sin(angle)} * random_.Range(20, 36);
                leaves[leaf].Add(Blade(root, tip, 15, 0.08));
            }
        }
    }
    picture_.Add(twigs, Plain(Deeper(0x6b5040, 0.35)));
    picture_.Add(leaves[0], Plain(Deeper(tones.dark, 0.35)));
    picture_.Add(leaves[1], Plain(tones.dark));
    picture_.Add(leaves[2], Plain(tones.middle));
}

void LandPainter::PaintNeedleFrame(double side) {
    const double edge = side < 0 ? 0 : kPictureWidth;
    const Tones& tones = palette_.foliage;
    // Each bough is finished before the next one starts, so a lower bough lies over the one above
    // it, needles and wood together.
    for (int bough = 0; bough < 6; ++bough) {
        const Point start{edge + side * 30, -70.0 + 34 * bough};
        const Point end =
            start + Point{-side * random_.Range(230, 330) * (1 - 0.1 * bough), random_.Range(60, 95)};
        const Point bend = Between(start, end, 0.55) + Point{0, -16};
        const std::vector<Point> spine = SmoothCurve({start, bend, end}, 15);
        Path back;
        Path front;
        Path snow;
        for (std::size_t i = 2; i < spine.size(); ++i) {
            // Twigs point outwards and droop; they shorten towards the end of the bough.
            const double length = 20 + 40 * (1 - static_cast<double>(i) / static_cast<double>(spine.size()));
            // One twig goes flat outwards and one steeply down. The fixed lean, not the random
            // angle, decides that the flat one lies before the wood and the steep one behind it.
            for (const double lean : {0.35, 1.15}) {
                const double angle = lean + random_.Range(-0.2, 0.2);
                const Point tip = spine[i] + Point{-side * std::cos(angle), std::sin(angle)} * length;
                (lean < 1 ? front : back).Add(Blade(spine[i], tip, 11, 0.06 * side));
            }
            if (i % 3 == 0) {
                snow.Add(LobedShape(spine[i] + Point{0, -2}, 15, 6, 6, random_));
            }
        }
        picture_.Add(back, Plain(Deeper(tones.dark, 0.3)));
        picture_.Add(Path::Ribbon(spine, 9, 2), Plain(Deeper(0x6b5040, 0.3)));
        picture_.Add(front, Plain(Mix(tones.dark, tones.middle, 0.35 + 0.1 * (bough % 3))));
        // The snow shapes are made in any case and merely left unpainted, so the boughs have the
        // same form with and without snow.
        if (HasSnow()) {
            picture_.Add(snow, Plain(0xf6fafd));
        }
    }
}

void LandPainter::PaintFrondFrame(double side) {
    const double edge = side < 0 ? 0 : kPictureWidth;
    const Tones& tones = palette_.foliage;
    Path lianas;
    // The lianas are painted first and hang behind the fronds; each ends in a small leaf.
    for (int i = 0; i < 5; ++i) {
        const Point top{edge - side * (30.0 + 46 * i), -10};
        const Point end = top + Point{random_.Range(-18, 18), random_.Range(90, 230)};
        lianas.Add(Path::Ribbon(
            SmoothCurve({top, Between(top, end, 0.5) + Point{random_.Range(-12, 12), 0}, end}, 6), 5, 2));
        lianas.Add(Blade(end, end + Point{5, 26}, 14, 0.1));
    }
    picture_.Add(lianas, Plain(Deeper(tones.dark, 0.3)));
    for (int i = 0; i < 6; ++i) {
        // The first frond points slightly upwards, the others lower and lower, up to about 68
        // degrees below the horizontal.
        const double angle = -0.12 + 0.26 * i;
        const Point root{edge + side * 30, -24};
        const Point tip = root + Point{-side * std::cos(angle), std::sin(angle)} * random_.Range(270, 350);
        const Colour colour = i % 2 == 0 ? Deeper(tones.dark, 0.3) : tones.dark;
        picture_.Add(Frond(root, tip, 36, 84, 14), Plain(colour));
        picture_.Add(Blade(root, Between(root, tip, 0.95), 7, 0.14 * side), Plain(tones.middle));
    }
}

// The scene must have a palette, as the pointer is followed without a test. A sun exactly in the
// middle counts as standing on the right.
Stage MakeStage(const Scene& scene, Light light) {
    std::vector<Point> points;
    for (const Point point : scene.shore) {
        points.push_back(ToPicture(point));
    }
    std::vector<Point> shore = SmoothCurve(points, 10);
    // Smoothing can carry the line above the horizon. Points held exactly at the horizon are what
    // the other code takes for open sea.
    for (Point& point : shore) {
        point.y = std::max(point.y, kHorizon);
    }
    // The two empty lists at the end are filled with reflections while the land is painted.
    return {scene, *scene.palette, light == Light::Night, scene.sunX < 0 ? -1.0 : 1.0, std::move(shore), {},
            {}};
}

} // namespace

// The world has its origin in the middle of the picture and its y axis points up, so y changes its
// sign.
Point ToPicture(Point world) {
    return {kPictureWidth / 2 + world.x * kPixelsPerUnit, kPictureHeight / 2 - world.y * kPixelsPerUnit};
}

// The distance is 1 at the horizon and 0 from 240 pixels below it. Halfway, in clear weather, the
// haze is 0.3 * 0.25 = 0.075; fog adds 0.35 * 0.5 and makes it 0.25. At the horizon it is 0.3, or
// 0.65 in fog.
double Stage::HazeAt(double y) const {
    const double distance = 1 - std::clamp((y - kHorizon) / 240, 0.0, 1.0);
    return 0.3 * distance * distance + (scene.weather == Weather::Fog ? 0.35 * distance : 0);
}

// Gives the y at which the water begins under a given x, by interpolating on the shoreline. Where
// the line does not pass over x, the result is the picture's height, so the whole column counts as
// land.
double Stage::ShoreYAt(double x) const {
    // The shore may bend back, so the water can begin more than once: the first time counts.
    double y = kPictureHeight;
    for (std::size_t i = 0; i + 1 < shore.size(); ++i) {
        const Point a = shore[i];
        const Point b = shore[i + 1];
        if (std::min(a.x, b.x) <= x && x <= std::max(a.x, b.x)) {
            // On an upright piece both ends have the same x; the share is then 0 instead of a
            // division by zero.
            const double share = a.x == b.x ? 0 : (x - a.x) / (b.x - a.x);
            y = std::min(y, a.y + (b.y - a.y) * share);
        }
    }
    return y;
}

// Shifts the line at right angles to itself, by a distance that shrinks with the perspective.
// Positive values go towards the water, which relies on the shore running from left to right with
// the water below it.
std::vector<Point> Stage::ShoreMovedBy(double distance) const {
    std::vector<Point> moved;
    for (std::size_t i = 0; i < shore.size(); ++i) {
        // The direction comes from the neighbours on both sides; at the ends the point itself
        // stands in for the missing one.
        const Point along = shore[std::min(i + 1, shore.size() - 1)] - shore[i == 0 ? 0 : i - 1];
        // Avoids a division by zero when the neighbours coincide.
        const double length = std::max(std::hypot(along.x, along.y), 1e-6);
        // Seen at a flat angle, a strip looks wider beside the viewer than across the view.
        const Point towardsWater{-along.y / length, along.x / length * 0.6};
        // Points on the open sea do not move, so strips shrink to nothing there and no soil is
        // drawn along the horizon.
        const bool isOpenSea = shore[i].y <= kHorizon;
        moved.push_back(isOpenSea ? shore[i] : shore[i] + towardsWater * (distance * ScaleAt(shore[i].y)));
    }
    return moved;
}

// Returns the band between two shifted copies of the shore, cut into short pieces.
std::vector<Path> Stage::ShoreStrip(double from, double to) const {
    constexpr std::size_t kPiece = 6;
    const std::vector<Point> outer = ShoreMovedBy(to);
    const std::vector<Point> inner = ShoreMovedBy(from);
    std::vector<Path> pieces;
    for (std::size_t start = 0; start + 1 < outer.size(); start += kPiece) {
        // One point more than the step, so that each piece ends on the point where the next
        // begins: 0 to 6, then 6 to 12. Without it there would be gaps.
        const std::size_t end = std::min(start + kPiece + 1, outer.size());
        std::vector<Point> corners(outer.begin() + static_cast<std::ptrdiff_t>(start),
                                   outer.begin() + static_cast<std::ptrdiff_t>(end));
        // The inner line is walked backwards, which leads round the piece instead of crossing it.
        for (std::size_t i = end; i > start; --i) {
            corners.push_back(inner[i - 1]);
        }
        pieces.push_back(Path::Polygon(corners));
    }
    return pieces;
}

// Closes the line along the horizon. It must hold at least one point.
Path LandAbove(const std::vector<Point>& line) {
    std::vector<Point> points = line;
    points.push_back({line.back().x, kHorizon});
    points.push_back({line.front().x, kHorizon});
    return Path::Polygon(points);
}

Layers DrawScene(const Scene& scene, Light light) {
    // By night every colour goes through Moonlit; by day there is no conversion.
    const Picture::Grade grade = light == Light::Night ? Moonlit : nullptr;
    Layers layers{{kPictureWidth, kPictureHeight, grade}, {kPictureWidth, kPictureHeight, grade}};
    Stage stage = MakeStage(scene, light);
    Random landRandom(scene.seed);
    // A generator of its own, so changes in the number of draws for the land leave the random
    // numbers of the water as they are.
    Random waterRandom(scene.seed + 500);
    // The land comes first because the water mirrors it.
    LandPainter(stage, layers.land, landRandom).PaintAll();
    PaintWater(stage, layers.water, waterRandom);
    return layers;
}

SvgDrawing DrawWholeScene(const Scene& scene, Light light) {
    const Layers layers = DrawScene(scene, light);
    // The water is the base and the land is put onto it, since the land has to cover the water at
    // the shore.
    SvgDrawing drawing = layers.water.Drawing();
    drawing.Put(layers.land.Drawing());
    return drawing;
}

} // namespace art::scenery
