/*
 * Draws the travel map of eleven regions in the sea, and a half-size bitmap that tells which
 * region a pixel belongs to. Both start from ReachesOf, which works out how far a region extends
 * in 180 directions, so the drawn coasts and the lookup agree without sharing state. The map is
 * built from back to front on one Picture: sea, strips of coast, the land of one region after
 * another, and last the icons. A region's place in kRegions matters beyond its key: it also
 * selects the menu scene, the random seed and the wobble of the coast.
 */
#include "art/scenery/TravelMap.h"

#include "art/draw/Random.h"
#include "art/icons/Icons.h"
#include "art/scenery/Places.h"

#include <algorithm>
#include <array>
#include <cmath>
#include <functional>
#include <numbers>

namespace art::scenery {

namespace {

constexpr double kPi = std::numbers::pi;
constexpr int kRays = 180;

struct Region {
    int key; // what the game knows the base by
    Point centre;
    double reach; // to the coast where no neighbour is nearer
};

// In the order of the bases.
constexpr std::array<Region, 11> kRegions = {{
    {116, {560, 800}, 168},
    {111, {470, 515}, 160},
    {132, {760, 520}, 158},
    {122, {900, 810}, 176},
    {127, {640, 215}, 172},
    {106, {200, 450}, 160},
    {137, {300, 190}, 172},
    {142, {230, 745}, 168},
    {101, {1000, 220}, 172},
    {96, {1080, 530}, 166},
    {91, {1225, 790}, 170},
}};

// The outline of a region: how far it reaches in each of the directions.
using Reaches = std::array<double, kRays>;

Point Direction(double angle) {
    return {std::cos(angle), std::sin(angle)};
}

// Starts from the region's own reach and lets neighbours cut it off at the line halfway between
// the centres, drawn back by kPath. Centres 300 apart give 150 - 7 = 143 straight towards the
// neighbour, and 286 in a direction 60 degrees off it, where towards is 0.5.
Reaches ReachesOf(std::size_t region) {
    constexpr double kPath = 7; // half the way that lies between two regions
    const Region& own = kRegions[region];
    Reaches reaches{};
    for (int ray = 0; ray < kRays; ++ray) {
        const double angle = 2 * kPi * ray / kRays;
        const Point along = Direction(angle);
        double nearest = own.reach;
        for (const Region& other : kRegions) {
            const Point between = other.centre - own.centre;
            const double distance = std::hypot(between.x, between.y);
            // The cosine between ray and neighbour. The region itself is in the loop too: its
            // distance is 0, the floor of 1 prevents a division by zero, and the result 0 fails
            // the next test.
            const double towards = (between.x * along.x + between.y * along.y) / std::max(distance, 1.0);
            if (towards > 0.05) {
                const double border = (distance / 2 - kPath) / towards;
                // A soft minimum rounds the corners.
                nearest = -12 * std::log(std::exp(-nearest / 12) + std::exp(-border / 12));
            }
        }
        // Whole numbers of waves, 5 and 11, let the coast close after a full turn. Together they
        // add at most 6 pixels, less than kPath, so neighbouring lands stay on their own sides of
        // the middle line.
        const double phase = double(region) * 1.7;
        reaches[std::size_t(ray)] =
            nearest + 3.5 * std::sin(angle * 5 + phase) + 2.5 * std::sin(angle * 11 + phase * 2);
    }
    return reaches;
}

// Interpolates between the two nearest rays: an offset 3 degrees round falls on ray 1.5 and gets
// the mean of entries 1 and 2. Negative angles are moved up by a full turn, and the remainders
// join the last ray to the first.
double ReachAt(const Reaches& reaches, Point offset) {
    const double turn = std::atan2(offset.y, offset.x) / (2 * kPi);
    const double ray = (turn < 0 ? turn + 1 : turn) * kRays;
    const auto before = std::size_t(ray) % kRays;
    const double share = ray - std::floor(ray);
    return reaches[before] * (1 - share) + reaches[(before + 1) % kRays] * share;
}

// Takes every second ray, which makes 90 corners. The widening runs along the rays, not at right
// angles to the coast.
Path OutlineOf(std::size_t region, const Reaches& reaches, double wider) {
    std::vector<Point> points;
    for (int ray = 0; ray < kRays; ray += 2) {
        points.push_back(kRegions[region].centre +
                         Direction(2 * kPi * ray / kRays) * (reaches[std::size_t(ray)] + wider));
    }
    return Path::Polygon(points);
}

/// Paints the land of one base with the plants, colours and the house of its menu picture.
class RegionPainter {
public:
    // The members are initialised in the order of their declaration, and outline_ is built from
    // reaches_, so reaches_ must stay declared before it. Menu entry 0 belongs to no region, hence
    // the + 1.
    RegionPainter(std::size_t region, Picture& picture)
        : centre_(kRegions[region].centre), reaches_(ReachesOf(region)),
          scene_(MenuBackgrounds()[region + 1].scene), outline_(OutlineOf(region, reaches_, 0)),
          picture_(picture), random_(std::uint32_t(region) + 40) {}

    // The darker outline stays visible as a 5 pixel edge below the raised, lighter one. Call this
    // once per painter, since things_ is not emptied.
    void Paint() {
        const Colour grass = scene_.palette->grass;
        picture_.Add(outline_, Plain(Deeper(grass, 0.35)));
        picture_.Add(outline_.Mapped([](Point point) {
            return point - Point{0, 5};
        }),
                     Vertical(centre_.y - 160, centre_.y + 170, Lighter(grass, 0.2), Deeper(grass, 0.06)));
        PaintMeadow();
        PaintLake();
        PaintThings();
    }

private:
    // Something standing on the land. Its painting is put off until the feet are sorted.
    struct Thing {
        Point foot;
        std::function<void()> paint;
    };

    bool IsInside(Point point, double margin) const {
        const Point offset = point - centre_;
        return std::hypot(offset.x, offset.y) < ReachAt(reaches_, offset) - margin;
    }

    // A square around the centre that may also hit the sea, so callers test the point with
    // IsInside. No reach exceeds 176 + 6, so with the margin of 14 used for trees the square
    // covers all the ground they can stand on.
    Point RandomPoint() { return centre_ + Point{random_.Range(-175, 175), random_.Range(-175, 175)}; }

    void PaintMeadow() {
        for (int i = 0; i < 70; ++i) {
            const Point at = RandomPoint();
            if (IsInside(at, 22)) {
                const Colour grass = scene_.palette->grass;
                picture_.Add(Path::Ellipse(at, random_.Range(7, 20), random_.Range(2, 5)),
                             Plain(i % 2 == 0 ? Lighter(grass, 0.3) : Deeper(grass, 0.18), 0.5));
            }
        }
    }

    // Each base lies at the water, in front of the middle, which the base's sign covers.
    void PaintLake() {
        const Palette& palette = *scene_.palette;
        const Point middle = centre_ + Point{0, 62};
        // The generator is made anew in each call, so both outlines get the same bays and the soil
        // shows as an even rim around the water.
        const auto shore = [&](double wider) {
            Random bays(7);
            return LobedShape(middle, 84 + wider, 30 + wider * 0.8, 9, bays);
        };
        picture_.Add(shore(7), Plain(palette.soil));
        picture_.Add(shore(0), Vertical(middle.y - 34, middle.y + 34, palette.waterFar, palette.waterMiddle));
        for (int i = 0; i < 9; ++i) {
            picture_.Add(Path::Ellipse(middle + Point{random_.Range(-58, 58), random_.Range(-18, 18)},
                                       random_.Range(6, 15), 1.3),
                         Plain(kWhite, 0.65));
        }
    }

    // Collects the house and the trees first and paints them afterwards. The painting functions
    // draw from random_ when they run, so the shape of a tree depends on its place in the sorted
    // order too.
    void PaintThings() {
        const Point house = centre_ + Point{0, -38};
        things_.push_back({house, [this, house] { PaintHouse(house); }});
        for (int i = 0; i < 260; ++i) {
            const Point root = RandomPoint();
            const Point fromMiddle = root - centre_;
            const bool isFree = std::abs(fromMiddle.x) > 74 || fromMiddle.y < -46 || fromMiddle.y > 104;
            // A tree rises above its root, so one standing just below the lake would cover it.
            // This keeps a wider and lower box clear than isFree does.
            const bool hidesLake = std::abs(fromMiddle.x) < 100 && fromMiddle.y > 40 && fromMiddle.y < 142;
            const bool isAshore = std::hypot(fromMiddle.x / 1.35, (fromMiddle.y - 62) / 0.62) > 78;
            const bool isCrowded = std::any_of(things_.begin(), things_.end(), [&](const Thing& other) {
                return std::abs(other.foot.x - root.x) < 17 && std::abs(other.foot.y - root.y) < 10;
            });
            // The limit counts the house: a density of 0.5 gives 12 + 17 = 29, thus at most 28
            // trees. After 260 tries there may be fewer.
            if (IsInside(root, 14) && isFree && isAshore && !hidesLake && !isCrowded &&
                things_.size() < 12 + 34 * scene_.wood.density) {
                const bool isSecond = random_.Chance(scene_.wood.secondShare);
                things_.push_back({root, [this, root, isSecond] { PaintTree(root, isSecond); }});
            }
        }
        // Whatever has its foot lower in the picture is nearer and must be painted later.
        std::stable_sort(things_.begin(), things_.end(),
                         [](const Thing& a, const Thing& b) { return a.foot.y < b.foot.y; });
        for (const Thing& thing : things_) {
            thing.paint();
        }
    }

    // Uses the first landmark without a check, so a menu scene shown on the map must have one.
    void PaintHouse(Point foot) {
        const LandmarkSite site{foot, scene_.landmarks[0].kind == LandmarkKind::Lighthouse ? 118.0 : 78.0,
                                false, false, scene_.cover == ShoreCover::Snow};
        for (const Shape& shape : BuildLandmark(scene_.landmarks[0].kind, site, random_)) {
            picture_.Add(shape.path, shape.paint);
        }
    }

    void PaintTree(Point root, bool isSecond) {
        const TreeKind kind = isSecond ? scene_.wood.second : scene_.wood.main;
        const Tones& tones = isSecond ? scene_.palette->accent : scene_.palette->foliage;
        const Tree tree =
            GrowTree(kind, {root, kind == TreeKind::Bush ? 18.0 : random_.Range(44, 62), 1}, random_);
        picture_.Add(Path::Ellipse(root, 13, 3.6), Plain(Deeper(scene_.palette->grass, 0.6), 0.45));
        picture_.Add(tree.trunk, Plain(0x6b5040));
        picture_.Add(tree.shade, Plain(tones.dark));
        picture_.Add(tree.body, Plain(tones.middle));
        picture_.Add(tree.shine, Plain(tones.light, 0.9));
    }

    Point centre_;
    Reaches reaches_;
    const Scene& scene_;
    Path outline_;
    Picture& picture_;
    Random random_;
    std::vector<Thing> things_;
};

void PaintSea(Picture& picture) {
    picture.Add(Path::Rectangle(0, 0, kMapWidth, kMapHeight), Vertical(0, kMapHeight, 0x2c9ad0, 0x17659c));
    Random random(3);
    for (int i = 0; i < 170; ++i) {
        const Point at = {random.Range(0, kMapWidth), random.Range(0, kMapHeight)};
        const double size = random.Range(9, 20);
        // Two humps side by side: the upper edge runs from left to right, the flatter lower edge
        // back, leaving a thin stroke that tapers at both ends.
        Path wave;
        wave.MoveTo(at - Point{size, 0});
        wave.QuadTo(at - Point{size * 0.5, size * 0.5}, at);
        wave.QuadTo(at + Point{size * 0.5, -size * 0.5}, at + Point{size, 0});
        wave.QuadTo(at + Point{size * 0.5, -size * 0.28}, at + Point{0, 2.6});
        wave.QuadTo(at - Point{size * 0.5, size * 0.28}, at - Point{size, 0});
        picture.Add(wave, Plain(kWhite, 0.28));
    }
}

// The strip around all regions together, wider by so many pixels.
void PaintCoast(Picture& picture, double wider, Colour colour, double shift = 0) {
    for (std::size_t region = 0; region < kRegions.size(); ++region) {
        const Path outline = OutlineOf(region, ReachesOf(region), wider);
        picture.Add(outline.Mapped([shift](Point point) { return point + Point{0, shift}; }), Plain(colour));
    }
}

} // namespace

SvgDrawing DrawTravelMap() {
    Picture picture(kMapWidth, kMapHeight, nullptr);
    PaintSea(picture);
    // From the widest strip to the narrowest, since each one covers the middle of the last. They
    // must precede the land, because a widened outline reaches into the neighbouring regions. The
    // strip shifted by 8 shows only as an edge below the last one.
    PaintCoast(picture, 56, 0x3aa8d8);
    PaintCoast(picture, 36, 0x5cc4e4);
    PaintCoast(picture, 18, 0x9ae4ee);
    PaintCoast(picture, 11, 0xa8834e, 8);
    PaintCoast(picture, 11, 0xecd49a);
    // What stands high in one region may cover the one behind it.
    std::array<std::size_t, kRegions.size()> order{};
    for (std::size_t i = 0; i < order.size(); ++i) {
        order[i] = i;
    }
    std::sort(order.begin(), order.end(),
              [](std::size_t a, std::size_t b) { return kRegions[a].centre.y < kRegions[b].centre.y; });
    // The seed comes from the region's index, so this order changes what covers what, but not how
    // a region looks.
    for (const std::size_t region : order) {
        RegionPainter(region, picture).Paint();
    }
    SvgDrawing drawing = picture.Drawing();
    drawing.Put(DrawIcon("compass", tone::kCream), {1245, 60, 130, 130});
    drawing.Put(DrawIcon("sailboat", tone::kRed), {1300, 400, 74, 74});
    drawing.Put(DrawIcon("sperm-whale", tone::kBlue), {34, 880, 84, 84});
    return drawing;
}

// Regions don't overlap, so their order is of no importance here. The beach strips and the raised
// edge of the land are not taken into account.
Bitmap DrawRegionKeys() {
    Bitmap keys(kMapWidth / 2, kMapHeight / 2);
    for (std::size_t region = 0; region < kRegions.size(); ++region) {
        const Reaches reaches = ReachesOf(region);
        const auto [key, centre, reach] = kRegions[region];
        for (int y = 0; y < keys.height; ++y) {
            for (int x = 0; x < keys.width; ++x) {
                // The middle of the 2 by 2 map pixels that one pixel stands for: (280, 400)
                // becomes (561, 801), one step from the first centre.
                const Point offset = Point{x * 2 + 1.0, y * 2 + 1.0} - centre;
                const double distance = std::hypot(offset.x, offset.y);
                // The first test only spares the costlier second one. It loses no pixel, as a
                // coast lies at most 6 beyond reach and a fifth of the smallest reach is over 31.
                if (distance < reach * 1.2 && distance < ReachAt(reaches, offset)) {
                    // The key goes into a single byte, so it must not exceed 255.
                    keys.At(x, y) = {std::uint8_t(key), std::uint8_t(key), std::uint8_t(key), 255};
                }
            }
        }
    }
    return keys;
}

} // namespace art::scenery
