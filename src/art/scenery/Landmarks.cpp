/*
 * Builds houses, bridges, boats, rocks and other landmarks of a landscape as lists of filled
 * shapes. BuildLandmark wraps the site and the random source in a Builder, picks a build function
 * by kind and takes the finished list out of the builder at the end. The build functions work in
 * shares of the landmark's size, and the builder turns these into picture coordinates, mirroring
 * included. Shapes are added from back to front, so the order of the calls is the depth. The
 * random source belongs to the caller and moves on with use: adding or removing a draw changes
 * whatever is drawn from it later.
 */
#include "art/scenery/Landmarks.h"

#include <algorithm>
#include <cmath>
#include <numbers>

namespace art::scenery {

namespace {

const Colour kGlass = 0x3b5468;
const Colour kLamp = 0xffd27a;
const Colour kSnow = 0xf4f8fc;
const Colour kWhitewash = 0xf3ead9;
const Colour kStone = 0x9a9a96;
const Colour kPlank = 0xb08a5e;

// The looks below are filled by position, and three neighbouring fields are colours, so a change
// of the field order would swap colours without an error.
struct HouseLook {
    double length; // of the side wall, as a share of the height
    // Also a share of the height; the ridge stays near 1 for each look, so a higher wall makes a
    // flatter roof.
    double wallHeight;
    Colour wall;
    Colour roof;
    Colour trim;
    int windows;
    // A value of n gives n - 1 lines, since the first would fall on the ground: 6 logs make 5
    // lines, and 0 makes none.
    int logs; // horizontal lines on the walls
};

// Looks that use kWhitewash must stay below its definition, because constants in one file are
// initialised in the order in which they stand.
const HouseLook kLogCabin{1.15, 0.46, 0xa86f40, 0x7c4a38, 0xf0dcb4, 2, 6};
const HouseLook kGreenHouse{1.05, 0.52, 0x6fae62, 0xb5523c, 0xfaf4e2, 2, 8};
const HouseLook kFarmhouse{1.0, 0.48, kWhitewash, 0xc06a3c, 0x6e93a8, 2, 0};
const HouseLook kBarn{1.25, 0.5, 0xa8483a, 0x6b6460, 0xf3ead9, 0, 7};
const HouseLook kStiltHut{0.85, 0.42, 0xb98b55, 0xc9a65e, 0x7a5532, 1, 7};
const HouseLook kChapelNave{0.75, 0.52, kWhitewash, 0x5e7d8c, 0xd9c9a8, 2, 0};

// Collects shapes given in shares of the landmark's size: x to the right, y upwards from the foot.
class Builder {
public:
    // Site and random source are kept as references and must outlive the builder.
    Builder(const LandmarkSite& site, Random& random) : site_(site), random_(random) {}

    // The y of the picture grows downwards, hence the minus. With the foot at {200, 300} and size
    // 100, {0.3, 0.5} becomes {230, 250}, or {170, 250} when mirrored. Mirroring happens here
    // alone, so a shape that bypasses this method is not mirrored.
    Point At(double x, double y) const {
        return site_.foot + Point{(site_.isMirrored ? -x : x) * site_.size, -y * site_.size};
    }
    void Add(Path path, Paint paint) { shapes_.push_back({std::move(path), std::move(paint)}); }
    void Polygon(const std::vector<Point>& corners, Colour colour, double opacity = 1) {
        std::vector<Point> points;
        for (const Point corner : corners) {
            points.push_back(At(corner.x, corner.y));
        }
        Add(Path::Polygon(points), Plain(colour, opacity));
    }
    void Box(double left, double bottom, double right, double top, Colour colour, double opacity = 1) {
        Polygon({{left, bottom}, {right, bottom}, {right, top}, {left, top}}, colour, opacity);
    }
    // The centre goes through At, while the radii are just scaled: an upright ellipse looks the
    // same when mirrored.
    void Ellipse(double x, double y, double radiusX, double radiusY, Colour colour, double opacity = 1) {
        Add(Path::Ellipse(At(x, y), radiusX * site_.size, radiusY * site_.size), Plain(colour, opacity));
    }
    void Window(double left, double bottom, double right, double top, Colour frame);
    void House(const HouseLook& look, double x, double y, double scale);
    void Tower(double x, double bottom, double top, double bottomWidth, double topWidth, Colour colour);

    const LandmarkSite& Site() const { return site_; }
    Random& Dice() { return random_; }
    // Moves the shapes out, so it belongs at the very end, after the last Add.
    std::vector<Shape> Take() { return std::move(shapes_); }

private:
    const LandmarkSite& site_;
    Random& random_;
    std::vector<Shape> shapes_;
};

void Builder::Window(double left, double bottom, double right, double top, Colour frame) {
    // The frame stands out by 18 percent of the window's width on all four sides, 0.027 for a
    // width of 0.15. It is a full box, and the pane is laid over it.
    const double edge = (right - left) * 0.18;
    Box(left - edge, bottom - edge, right + edge, top + edge, frame);
    const Point middle = At((left + right) / 2, (bottom + top) / 2);
    if (site_.isNight) {
        // On a mirrored site the left edge ends up on the right, so the smaller and larger x are
        // sorted out for the rectangle. Top comes before bottom because it has the smaller y in
        // the picture.
        Add(Path::Rectangle(std::min(At(left, 0).x, At(right, 0).x), At(0, top).y,
                            std::max(At(left, 0).x, At(right, 0).x), At(0, bottom).y),
            Shining(Plain(kLamp)));
        // The halo depends on the size of the landmark and not on that of the window, so small
        // windows of a scaled house glow just as far.
        const double radius = site_.size * 0.2;
        Add(Path::Ellipse(middle, radius, radius), Shining(Glow(middle, radius, kLamp, 0.42)));
    } else {
        Box(left, bottom, right, top, kGlass);
        Polygon({{left, bottom}, {left, top}, {right, top}}, Lighter(kGlass, 0.35));
    }
    const double bar = (right - left) * 0.06;
    // The bar is drawn last so that it stands dark against the lit pane and its halo.
    Box((left + right) / 2 - bar, bottom, (left + right) / 2 + bar, top, frame);
}

// A house seen from its corner: gable on the left, side wall with windows on the right.
void Builder::House(const HouseLook& look, double x, double y, double scale) {
    // The house is planned with its left corner at 0: the gable reaches to kGable, the side wall
    // from there to end, and the ridge lies at about 1. The lambdas below move this plan to its
    // place.
    constexpr double kGable = 0.56;
    const double wall = look.wallHeight;
    const double end = kGable + look.length;
    // Centres the plan on x, sets its ground on y and scales it. The log cabin has an end of 1.71,
    // so at scale 1 it covers -0.855 to 0.855 around x. The corners come in by value, which leaves
    // the roof list below untouched for further use.
    const auto place = [&](std::vector<Point> corners) {
        for (Point& corner : corners) {
            corner = Point{x, y} + (corner - Point{(end) / 2, 0}) * scale;
        }
        return corners;
    };
    const auto placedBox = [&](double left, double bottom, double right, double top, Colour colour,
                               double opacity) {
        Polygon(place({{left, bottom}, {right, bottom}, {right, top}, {left, top}}), colour, opacity);
    };
    const Colour sideWall = Deeper(look.wall, 0.2);
    // The chimney stands behind the ridge.
    placedBox(end - 0.42, 0.8, end - 0.3, 1.08, Deeper(0xa0705a, 0.1), 1);
    placedBox(end - 0.44, 1.06, end - 0.28, 1.1, 0x8a8580, 1);

    // The tip of the gable lies at 0.96, a little under the ridge at 0.99, so that roof and verge
    // boards cover its edges.
    Polygon(place({{0, 0}, {kGable, 0}, {kGable, wall}, {kGable / 2, 0.96}, {0, wall}}), look.wall);
    placedBox(kGable, 0, end, wall, sideWall, 1);
    // The lines run over both walls at once and come before base, door and windows, which then
    // cover them.
    for (int i = 1; i < look.logs; ++i) {
        const double level = wall * i / look.logs;
        placedBox(0, level, end, level + 0.008, Deeper(look.wall, 0.42), 0.55);
    }
    placedBox(0, 0, end, 0.05, Deeper(kStone, 0.2), 1);
    placedBox(kGable - 0.015, 0.04, kGable + 0.015, wall, look.trim, 0.8);

    // Ridge left, ridge right, eaves right, eaves left. The code below picks the corners by index,
    // so this order must stay. The eaves hang 0.05 below the top of the wall and stand out by as
    // much on the right.
    const std::vector<Point> roof{
        {kGable / 2, 0.99}, {end - 0.24, 0.99}, {end + 0.05, wall - 0.05}, {kGable + 0.03, wall - 0.05}};
    Polygon(place(roof), look.roof);
    // The upper 45 percent of the slope catches the light, or carries the snow.
    Polygon(place({roof[0], roof[1], Between(roof[1], roof[2], 0.45), Between(roof[0], roof[3], 0.45)}),
            site_.hasSnow ? kSnow : Lighter(look.roof, 0.14));
    // Three courses of tiles at a quarter, half and three quarters of the slope. They come after
    // the snow and so show through it.
    for (int i = 1; i < 4; ++i) {
        const Point left = Between(roof[0], roof[3], i / 4.0);
        const Point right = Between(roof[1], roof[2], i / 4.0);
        Polygon(place({left, right, right + Point{0, -0.01}, left + Point{0, -0.01}}), Deeper(look.roof, 0.3),
                0.6);
    }
    // The shadow of the eaves falls on the strip of wall right below them.
    Polygon(place({{kGable + 0.03, wall - 0.05},
                   {end + 0.05, wall - 0.05},
                   {end, wall - 0.1},
                   {kGable, wall - 0.1}}),
            Deeper(sideWall, 0.45), 0.55);
    const Colour verge = site_.hasSnow ? kSnow : look.trim;
    // The two verge boards follow the gable's slopes and cover the roof's left edge, so they have
    // to come after the roof.
    Polygon(
        place({{kGable / 2, 1.01}, {kGable + 0.05, wall - 0.05}, {kGable, wall - 0.05}, {kGable / 2, 0.93}}),
        verge);
    Polygon(place({{kGable / 2, 1.01}, {-0.05, wall - 0.05}, {0, wall - 0.05}, {kGable / 2, 0.93}}), verge);

    const auto placedWindow = [&](double left, double bottom, double right, double top) {
        // Two opposite corners are enough, because moving and scaling keep a box upright.
        const std::vector<Point> corners = place({{left, bottom}, {right, top}});
        Window(corners[0].x, corners[0].y, corners[1].x, corners[1].y, look.trim);
    };
    placedBox(0.2, 0.04, 0.37, 0.34, look.trim, 1);
    placedBox(0.22, 0.04, 0.35, 0.32, Deeper(look.roof, 0.15), 1);
    placedWindow(0.225, 0.54, 0.335, 0.67);
    for (int i = 0; i < look.windows; ++i) {
        // The wall is split into equal parts with a window, 0.15 wide, in the middle of each. For
        // the log cabin with 2 windows the centres lie at 0.56 + 1.15 * 0.25 = 0.8475 and at
        // 1.4225.
        const double left = kGable + look.length * (i + 0.5) / look.windows - 0.075;
        placedWindow(left, 0.17, left + 0.15, 0.34);
    }
}

void Builder::Tower(double x, double bottom, double top, double bottomWidth, double topWidth, Colour colour) {
    const double b = bottomWidth / 2;
    const double t = topWidth / 2;
    Polygon({{x - b, bottom}, {x + b, bottom}, {x + t, top}, {x - t, top}}, colour);
    // The shade starts at a fifth of the half width right of the middle, so it covers the right 40
    // percent at the bottom as well as at the top and follows the taper.
    Polygon({{x + b * 0.2, bottom}, {x + b, bottom}, {x + t, top}, {x + t * 0.2, top}}, Deeper(colour, 0.22));
}

void BuildMushroomHouse(Builder& builder) {
    const Colour stem = 0xf4e8cf;
    const Colour cap = 0xd0453a;
    builder.Polygon({{-0.3, 0}, {0.3, 0}, {0.23, 0.3}, {0.27, 0.56}, {-0.27, 0.56}, {-0.23, 0.3}}, stem);
    builder.Polygon({{0.06, 0}, {0.3, 0}, {0.23, 0.3}, {0.27, 0.56}, {0.1, 0.56}}, Deeper(stem, 0.17));
    builder.Box(-0.13, 0, 0.07, 0.27, Deeper(kPlank, 0.4));
    builder.Ellipse(-0.03, 0.27, 0.1, 0.07, Deeper(kPlank, 0.4));
    builder.Box(-0.11, 0, 0.05, 0.27, 0x8a5a34);
    builder.Ellipse(-0.03, 0.27, 0.08, 0.055, 0x8a5a34);
    builder.Window(0.12, 0.26, 0.21, 0.36, 0xa9794a);
    const auto dome = [&](double halfWidth, double bottom, double top, double shift) {
        Path path;
        path.MoveTo(builder.At(-halfWidth + shift, bottom));
        // Both control points lie at the height of top, but a cubic curve gets just three quarters
        // of the way there: from 0.5 towards 1.16 the cap ends at 0.995. Choose top higher than
        // the cap should be.
        path.CubicTo(builder.At(-halfWidth * 0.95 + shift, top), builder.At(halfWidth * 0.95 + shift, top),
                     builder.At(halfWidth + shift, bottom));
        path.QuadTo(builder.At(shift, bottom - 0.12), builder.At(-halfWidth + shift, bottom));
        return path;
    };
    // The chimney comes before the cap, which hides its lower end.
    builder.Tower(0.3, 0.8, 1.1, 0.08, 0.08, 0x9c8f86);
    builder.Ellipse(0, 0.5, 0.5, 0.075, Deeper(stem, 0.35));
    builder.Add(dome(0.58, 0.5, 1.16, 0), Plain(Deeper(cap, 0.22)));
    // The second dome is narrower and shifted to the left, so the darker one behind it remains as
    // a shaded rim on the right. Snow replaces this dome and leaves the rim as it is.
    builder.Add(dome(0.5, 0.55, 1.14, -0.04), Plain(builder.Site().hasSnow ? kSnow : cap));
    const Point spots[] = {{-0.32, 0.66}, {-0.05, 0.62}, {0.26, 0.68},
                           {-0.14, 0.86}, {0.14, 0.85},  {0.42, 0.58}};
    for (const Point spot : spots) {
        builder.Ellipse(spot.x, spot.y, 0.065, 0.045, 0xfff6e6);
    }
}

void BuildChapel(Builder& builder) {
    builder.House(kChapelNave, 0.2, 0, 0.62);
    // The tower stands a little over the left end of the nave, which reaches to about -0.21, and
    // must therefore come after it.
    builder.Tower(-0.28, 0, 0.72, 0.26, 0.25, kWhitewash);
    builder.Box(-0.43, 0.7, -0.13, 0.74, 0xd9c9a8);
    builder.Polygon({{-0.42, 0.74}, {-0.14, 0.74}, {-0.28, 1.12}}, 0x5e7d8c);
    builder.Polygon({{-0.25, 0.74}, {-0.14, 0.74}, {-0.28, 1.12}}, 0x46616f);
    builder.Box(-0.287, 1.1, -0.273, 1.26, 0xe9c25c);
    builder.Box(-0.325, 1.185, -0.235, 1.2, 0xe9c25c);
    builder.Window(-0.325, 0.5, -0.255, 0.62, 0xd9c9a8);
    builder.Box(-0.34, 0, -0.24, 0.2, 0x7b5236);
}

void BuildWindmill(Builder& builder) {
    builder.Tower(0, 0, 0.6, 0.36, 0.22, kWhitewash);
    builder.Polygon({{-0.14, 0.59}, {0.14, 0.59}, {0.08, 0.72}, {-0.04, 0.74}}, 0x8b4c38);
    builder.Window(-0.06, 0.3, 0.01, 0.39, 0x8b6a4a);
    builder.Box(-0.06, 0, 0.05, 0.17, 0x7b5236);
    for (int sail = 0; sail < 4; ++sail) {
        // The sails are a quarter turn apart, beginning at 0.17 of a half turn, or 30.6 degrees,
        // so that they form a slanted cross. The highest tip reaches about 1.04, above the nominal
        // height of 1.
        const double angle = std::numbers::pi * (0.17 + 0.5 * sail);
        const Point along{std::cos(angle), std::sin(angle)};
        // This is the direction of the sail turned by a quarter, so the cloth lies on the same
        // side of its spar for all four and the mill seems to turn one way.
        const Point across{-along.y, along.x};
        const Point hub{0, 0.64};
        const auto corner = [&](double length, double width) {
            return hub + along * length + across * width;
        };
        builder.Polygon({corner(0, -0.008), corner(0.46, -0.008), corner(0.46, 0.008), corner(0, 0.008)},
                        0x6b4a30);
        builder.Polygon({corner(0.1, 0.008), corner(0.45, 0.008), corner(0.45, 0.085), corner(0.1, 0.07)},
                        0xf7edd8, 0.92);
    }
    // The hub covers the place where the spars cross.
    builder.Ellipse(0, 0.64, 0.025, 0.025, 0x6b4a30);
}

void BuildLighthouse(Builder& builder) {
    builder.Tower(0, 0, 0.8, 0.24, 0.15, 0xf7f4ee);
    for (const double level : {0.12, 0.4, 0.66}) {
        // Repeats the taper of the tower above, from 0.24 at the foot to 0.15 at 0.8; at 0.4 it
        // gives 0.195. If the tower changes, this has to follow, or the bands will stand out or
        // fall short.
        const auto widthAt = [](double y) { return 0.24 - 0.09 * y / 0.8; };
        builder.Tower(0, level, level + 0.13, widthAt(level), widthAt(level + 0.13), 0xd1483e);
    }
    builder.Box(-0.11, 0.79, 0.11, 0.82, 0x4b5560);
    builder.Window(-0.045, 0.83, 0.045, 0.91, 0x4b5560);
    builder.Polygon({{-0.08, 0.92}, {0.08, 0.92}, {0, 1.02}}, 0xd1483e);
    builder.House(kFarmhouse, 0.34, 0, 0.28);
    if (builder.Site().isNight) {
        // The light sits in the middle of the lantern window, which reaches from 0.83 to 0.91. Its
        // halo comes last, so it also falls on the house beside the tower.
        const Point lamp = builder.At(0, 0.87);
        const double radius = builder.Site().size * 0.9;
        builder.Add(Path::Ellipse(lamp, radius, radius), Shining(Glow(lamp, radius, kLamp, 0.5)));
    }
}

// Three arches across the water; the size is the length.
void BuildStoneBridge(Builder& builder) {
    const Colour stone = 0xb9a88e;
    constexpr double kEnd = 0.72;
    // Height of the road, the same on both sides of the middle: 0.2 at the centre, 0.145 at 0.5
    // and about 0.002 at the ends, so that the ramps meet the banks.
    const auto road = [](double x) {
        const double outside = std::max(0.0, std::abs(x) - 0.5); // ramps lead down to the banks
        return 0.2 - 0.22 * x * x - 0.38 * outside;
    };
    constexpr double kArch = 0.13;
    const auto wall = [&](double lift, double thickness, Colour colour) {
        // A strip that follows the road: along its upper edge to the right, then back along the
        // lower one, so that the outline does not cross itself.
        std::vector<Point> corners;
        for (int i = 0; i <= 24; ++i) {
            const double x = kEnd * (i - 12) / 12;
            corners.push_back({x, road(x) + lift});
        }
        for (int i = 24; i >= 0; --i) {
            const double x = kEnd * (i - 12) / 12;
            corners.push_back({x, road(x) + lift - thickness});
        }
        builder.Polygon(corners, colour);
    };
    // The outline goes up at the left end, along the road to the right and down again. The road is
    // symmetric, so the height at kEnd serves for the left end too.
    std::vector<Point> face{{-kEnd, -0.01}, {-kEnd, road(kEnd)}};
    for (int i = 1; i <= 24; ++i) {
        const double x = kEnd * (i - 12) / 12;
        face.push_back({x, road(x)});
    }
    face.push_back({kEnd, -0.01});
    // The arches are cut out of the outline, so that the river shows through them.
    for (const double middle : {0.32, 0.0, -0.32}) {
        for (int i = 0; i <= 12; ++i) {
            const double angle = std::numbers::pi * i / 12;
            face.push_back(
                {middle + kArch * std::cos(angle), -0.01 + (middle == 0.0 ? 0.15 : 0.12) * std::sin(angle)});
        }
    }
    builder.Polygon(face, stone);
    for (const double middle : {0.32, 0.0, -0.32}) {
        std::vector<Point> rim;
        // Must match the heights used in the outline above, or the rim would leave the opening.
        const double rise = middle == 0.0 ? 0.15 : 0.12;
        for (int i = 0; i <= 12; ++i) {
            const double angle = std::numbers::pi * i / 12;
            rim.push_back({middle + kArch * std::cos(angle), -0.01 + rise * std::sin(angle)});
        }
        for (int i = 12; i >= 0; --i) {
            const double angle = std::numbers::pi * i / 12;
            rim.push_back(
                {middle + (kArch + 0.014) * std::cos(angle), -0.01 + (rise + 0.014) * std::sin(angle)});
        }
        builder.Polygon(rim, Lighter(stone, 0.3));
    }
    // Small stones are scattered just under the road. Drawing x and y in separate statements fixes
    // the order in which the random numbers are used.
    for (int i = 0; i < 34; ++i) {
        const double x = builder.Dice().Range(-0.52, 0.52);
        const double y = road(x) - builder.Dice().Range(0.012, 0.035);
        builder.Box(x, y, x + 0.026, y + 0.008, Deeper(stone, 0.25), 0.5);
    }
    // The parapet reaches from 0.005 below the road to 0.03 above it, and the thin coping, or the
    // snow, lies on its upper edge.
    wall(0.03, 0.035, Lighter(stone, 0.18));
    wall(0.034, 0.008, builder.Site().hasSnow ? kSnow : Lighter(stone, 0.5));
}

// Leads away from the viewer's bank into the water; the size is the length on the picture.
void BuildJetty(Builder& builder) {
    constexpr int kPlanks = 11;
    const Point nearLeft{-0.34, 0}, nearRight{0.14, 0}, farLeft{0.14, 0.62}, farRight{0.4, 0.62};
    // Posts go from the far end to the near one, so that nearer ones cover those behind. They also
    // get thicker towards the viewer, from about 0.021 to 0.032.
    for (const double along : {0.98, 0.6, 0.2}) {
        for (const Point post : {Between(nearLeft, farLeft, along), Between(nearRight, farRight, along)}) {
            const double width = 0.035 - 0.014 * along;
            builder.Box(post.x - width / 2, post.y - 0.16 + 0.06 * along, post.x + width / 2, post.y + 0.05,
                        Deeper(kPlank, 0.5));
        }
    }
    // The dark underside fills the whole deck, so it shows in the gaps between the planks and as
    // an edge below them.
    builder.Polygon(
        {nearLeft, nearRight, farRight, farLeft, farLeft + Point{0, -0.03}, nearLeft + Point{0, -0.05}},
        Deeper(kPlank, 0.5));
    for (int i = 0; i < kPlanks; ++i) {
        // The exponent below 1 gives perspective: the first plank takes about 0.13 of the length
        // and the last about 0.065. The 0.88 leaves a gap after each plank.
        const double from = std::pow(i / static_cast<double>(kPlanks), 0.8);
        const double to = std::pow((i + 0.88) / kPlanks, 0.8);
        // The random number is drawn for snowy planks too, so snow does not change the sequence
        // for what follows.
        const Colour wood = Mix(kPlank, i % 3 == 0 ? 0xd0b080 : 0x94714c, builder.Dice().Unit() * 0.6);
        builder.Polygon({Between(nearLeft, farLeft, from), Between(nearRight, farRight, from),
                         Between(nearRight, farRight, to), Between(nearLeft, farLeft, to)},
                        builder.Site().hasSnow && i % 4 != 1 ? kSnow : wood);
    }
}

// Runs from the bank on the left into the water; the size is the length.
void BuildPier(Builder& builder) {
    constexpr int kPlanks = 22;
    // Both rows of posts come before the deck. The back ones reach 0.17 and so rise over its far
    // edge at 0.12.
    for (const double x : {-0.3, -0.02, 0.24, 0.47}) {
        builder.Box(x - 0.012, -0.075, x + 0.012, 0.1, Deeper(kPlank, 0.5));
        builder.Box(x + 0.02, 0.02, x + 0.04, 0.17, Deeper(kPlank, 0.4));
    }
    for (int i = 0; i < kPlanks; ++i) {
        // The cast prevents a division of integers, which would put all the planks at -0.5. A
        // plank takes 0.9 of its share, and its far edge is shifted by 0.03 to give the deck some
        // depth.
        const double left = -0.5 + static_cast<double>(i) / kPlanks;
        const double right = left + 0.9 / kPlanks;
        const Colour wood = Mix(kPlank, i % 3 == 0 ? 0xd0b080 : 0x94714c, builder.Dice().Unit() * 0.6);
        builder.Polygon({{left, 0.03}, {right, 0.03}, {right + 0.03, 0.12}, {left + 0.03, 0.12}},
                        builder.Site().hasSnow && i % 4 != 1 ? kSnow : wood);
    }
    // The beams cover the front edge of the planks and the tops of the front posts.
    builder.Box(-0.5, 0.005, 0.5, 0.03, Deeper(kPlank, 0.35));
    builder.Box(-0.5, 0.024, 0.5, 0.032, Lighter(kPlank, 0.3));
    builder.Box(0.455, 0.02, 0.485, 0.115, Deeper(kPlank, 0.3));
}

void BuildRowboat(Builder& builder) {
    const Colour hull = 0xb5553c;
    Path body;
    body.MoveTo(builder.At(-0.5, 0.2)).QuadTo(builder.At(-0.42, 0.01), builder.At(-0.24, 0));
    body.LineTo(builder.At(0.3, 0)).QuadTo(builder.At(0.44, 0.03), builder.At(0.5, 0.17));
    body.QuadTo(builder.At(0, 0.07), builder.At(-0.5, 0.2));
    Path inside;
    // The lower border of the inside sags deeper than the rim of the hull, 0.1175 against 0.1275
    // in the middle. The hull drawn over it covers the overlap, so no gap opens between them.
    inside.MoveTo(builder.At(-0.5, 0.2)).QuadTo(builder.At(0, 0.05), builder.At(0.5, 0.17));
    inside.QuadTo(builder.At(0.02, 0.24), builder.At(-0.5, 0.2));
    builder.Ellipse(0, -0.005, 0.46, 0.035, 0x15304a, 0.35);
    builder.Add(inside, Plain(0x6b4630));
    // The benches go between the inside and the hull, which hides their lower edges.
    builder.Polygon({{-0.16, 0.17}, {-0.06, 0.165}, {-0.04, 0.125}, {-0.15, 0.13}}, 0xd6b07a);
    builder.Polygon({{0.14, 0.165}, {0.24, 0.165}, {0.26, 0.125}, {0.15, 0.125}}, 0xd6b07a);
    builder.Add(body, Plain(hull));
    builder.Polygon({{-0.5, 0.2},
                     {-0.2, 0.125},
                     {0.2, 0.112},
                     {0.5, 0.17},
                     {0.485, 0.135},
                     {0.2, 0.082},
                     {-0.2, 0.092},
                     {-0.475, 0.155}},
                    0xf4e7cf);
    builder.Polygon({{-0.3, 0}, {0.34, 0}, {0.42, 0.045}, {-0.38, 0.045}}, Deeper(hull, 0.35), 0.7);
    builder.Polygon({{-0.02, 0.15}, {0.0, 0.16}, {0.42, -0.02}, {0.4, -0.035}}, 0xd9b888);
}

void BuildStiltHut(Builder& builder) {
    const Colour post = 0x6d4c30;
    // The posts start below the foot, so they seem to stand in the water, and end inside the
    // platform drawn next.
    for (const double x : {-0.44, -0.16, 0.14, 0.44}) {
        builder.Box(x - 0.014, -0.04, x + 0.014, 0.3, post);
    }
    builder.Box(-0.56, 0.27, 0.56, 0.31, 0xa98252);
    builder.Box(-0.56, 0.255, 0.56, 0.275, Deeper(post, 0.2));
    builder.House(kStiltHut, 0, 0.31, 0.66);
    // Gives four posts, at -0.56, -0.51, -0.46 and -0.41. The last is far enough from the limit
    // for rounding not to matter.
    for (double x = -0.56; x < -0.4; x += 0.05) {
        builder.Box(x, 0.31, x + 0.012, 0.42, post);
    }
    builder.Polygon({{0.5, 0.28}, {0.54, 0.28}, {0.64, -0.03}, {0.6, -0.03}}, 0xa98252);
}

void BuildYurt(Builder& builder) {
    const Colour felt = 0xf0e6d2;
    builder.Box(-0.5, 0, 0.5, 0.42, felt);
    builder.Box(0.12, 0, 0.5, 0.42, Deeper(felt, 0.16));
    builder.Polygon({{-0.54, 0.4}, {0.54, 0.4}, {0.1, 0.74}, {-0.1, 0.74}}, Lighter(felt, 0.3));
    builder.Polygon({{0.14, 0.4}, {0.54, 0.4}, {0.1, 0.74}, {0.03, 0.74}}, Deeper(felt, 0.12));
    builder.Box(-0.1, 0.73, 0.1, 0.77, 0xa84a36);
    builder.Box(-0.52, 0.34, 0.52, 0.4, 0xb8503a);
    // Nine diamonds along the band: they begin at -0.48, and the last ends at 0.5, just inside the
    // band's end at 0.52.
    for (int i = 0; i < 9; ++i) {
        const double x = -0.48 + 0.115 * i;
        builder.Polygon({{x, 0.37}, {x + 0.03, 0.395}, {x + 0.06, 0.37}, {x + 0.03, 0.345}}, 0xf2cf7a);
    }
    builder.Box(-0.2, 0, 0.02, 0.32, 0xa84a36);
    builder.Box(-0.17, 0, -0.01, 0.29, 0x2f6f80);
}

void BuildCliff(Builder& builder) {
    const Colour stone = 0xa99a88;
    const auto jag = [&](double x, double y) {
        // The braces make the language evaluate x before y, and the corner lists below from left
        // to right, so a given random sequence yields the same cliff.
        return Point{x + builder.Dice().Range(-0.02, 0.02), y + builder.Dice().Range(-0.02, 0.02)};
    };
    // The two base points are not shifted, which keeps the ground line level. The polygons below
    // pick corners by index, so adding a point here means renumbering them.
    const std::vector<Point> outline{{-0.75, -0.02},  jag(-0.7, 0.5),  jag(-0.56, 0.72), jag(-0.5, 0.94),
                                     jag(-0.2, 1.0),  jag(0.05, 0.93), jag(0.12, 0.7),   jag(0.28, 0.62),
                                     jag(0.34, 0.36), jag(0.5, 0.28),  {0.58, -0.02}};
    builder.Polygon(outline, stone);
    // Reuses the shifted corners of the outline instead of drawing new ones; otherwise the shaded
    // face would not meet the edge of the cliff.
    builder.Polygon({outline[5],
                     outline[6],
                     outline[7],
                     outline[8],
                     outline[9],
                     outline[10],
                     {0.2, -0.02},
                     jag(0.12, 0.3),
                     jag(-0.06, 0.56)},
                    Deeper(stone, 0.3));
    builder.Polygon({outline[3],
                     jag(-0.36, 0.7),
                     jag(-0.42, 0.4),
                     jag(-0.3, 0.1),
                     {-0.34, -0.02},
                     {-0.5, -0.02},
                     jag(-0.52, 0.4)},
                    Deeper(stone, 0.18));
    builder.Polygon(
        {outline[4], jag(-0.16, 0.8), jag(-0.24, 0.5), jag(-0.1, 0.3), jag(-0.2, 0.34), jag(-0.32, 0.6)},
        Lighter(stone, 0.25));
    const Colour cover = builder.Site().hasSnow ? kSnow : 0x7fa650;
    // Snow or grass stands slightly out over the top edge, following the same shifted corners.
    builder.Polygon({outline[2] + Point{-0.02, 0},
                     outline[3] + Point{-0.03, 0.02},
                     outline[4] + Point{0, 0.04},
                     outline[5] + Point{0.03, 0.02},
                     {0.04, 0.86},
                     {-0.08, 0.91},
                     {-0.2, 0.89},
                     {-0.34, 0.9},
                     {-0.44, 0.82}},
                    cover);
    builder.Polygon({outline[6] + Point{0, 0.01}, outline[7] + Point{0.03, 0.02}, {0.27, 0.56}, {0.18, 0.6}},
                    cover);
}

void BuildWaterfall(Builder& builder) {
    // The cliff comes first, both as the background and in the use of random numbers; the spray
    // draws its numbers after it.
    BuildCliff(builder);
    const auto stream = [&](double left, double right, Colour colour, double opacity) {
        Path path;
        // The water widens by 0.05 on both sides on its way down: the main stream goes from -0.2
        // to 0.02 at the lip and from -0.25 to 0.07 at the foot. The white streaks widen by the
        // same amount.
        path.MoveTo(builder.At(left, 0.93)).QuadTo(builder.At(left - 0.02, 0.5), builder.At(left - 0.05, 0));
        path.LineTo(builder.At(right + 0.05, 0))
            .QuadTo(builder.At(right + 0.02, 0.5), builder.At(right, 0.93));
        builder.Add(path, Plain(colour, opacity));
    };
    stream(-0.2, 0.02, 0xbfe3ee, 1);
    stream(-0.17, -0.12, 0xffffff, 0.9);
    stream(-0.08, -0.05, 0xffffff, 0.8);
    stream(-0.02, 0.0, 0xffffff, 0.7);
    for (int i = 0; i < 8; ++i) {
        const double x = -0.28 + 0.055 * i;
        builder.Ellipse(x, builder.Dice().Range(-0.01, 0.03), 0.07, 0.04, 0xffffff, 0.6);
    }
}

void BuildBoulders(Builder& builder) {
    const double size = builder.Site().size;
    // The two rocks at the back come first, and the widest one, nearest to the viewer, covers
    // them.
    const Point spots[] = {{-0.3, 0.08}, {0.28, 0.1}, {0.02, 0}};
    const double widths[] = {0.5, 0.42, 0.62};
    for (int i = 0; i < 3; ++i) {
        // BuildRock works in picture units, so place and width are converted beforehand and its
        // shapes are added without another conversion. Mirroring moves the rocks but does not flip
        // their form.
        for (Shape& shape : BuildRock(builder.At(spots[i].x, spots[i].y), widths[i] * size, kStone,
                                      builder.Site().hasSnow, builder.Dice())) {
            builder.Add(std::move(shape.path), std::move(shape.paint));
        }
    }
}

void BuildSunkenTree(Builder& builder) {
    const Colour bark = 0x6f5b48;
    const auto branch = [&](std::vector<Point> points, double from, double to, Colour colour) {
        // The points are turned into picture coordinates before smoothing, and the widths are
        // scaled along with them, since the ribbon is made in picture units. It narrows from the
        // first point to the last.
        for (Point& point : points) {
            point = builder.At(point.x, point.y);
        }
        builder.Add(
            Path::Ribbon(SmoothCurve(points, 4), from * builder.Site().size, to * builder.Site().size),
            Plain(colour));
    };
    builder.Ellipse(-0.1, 0, 0.4, 0.02, 0x15304a, 0.35);
    branch({{-0.5, -0.01}, {-0.1, 0.1}, {0.5, 0.34}}, 0.1, 0.03, bark);
    branch({{-0.46, 0.02}, {-0.1, 0.125}, {0.46, 0.34}}, 0.03, 0.01, Lighter(bark, 0.35));
    branch({{0.1, 0.18}, {0.16, 0.34}, {0.13, 0.5}}, 0.035, 0.008, bark);
    branch({{-0.12, 0.1}, {-0.16, 0.24}, {-0.28, 0.33}}, 0.03, 0.008, bark);
    branch({{0.28, 0.25}, {0.42, 0.25}, {0.54, 0.18}}, 0.025, 0.006, bark);
}

} // namespace

std::vector<Shape> BuildLandmark(LandmarkKind kind, const LandmarkSite& site, Random& random) {
    Builder builder(site, random);
    // There is no default branch, so a value outside the enumeration gives an empty list.
    switch (kind) {
    case LandmarkKind::LogCabin:
        builder.House(kLogCabin, 0, 0, 1);
        break;
    case LandmarkKind::GreenHouse:
        builder.House(kGreenHouse, 0, 0, 1);
        break;
    case LandmarkKind::MushroomHouse:
        BuildMushroomHouse(builder);
        break;
    case LandmarkKind::Farmhouse:
        builder.House(kFarmhouse, 0, 0, 1);
        break;
    case LandmarkKind::Barn:
        builder.House(kBarn, 0, 0, 1);
        break;
    case LandmarkKind::Chapel:
        BuildChapel(builder);
        break;
    case LandmarkKind::Windmill:
        BuildWindmill(builder);
        break;
    case LandmarkKind::Lighthouse:
        BuildLighthouse(builder);
        break;
    case LandmarkKind::StoneBridge:
        BuildStoneBridge(builder);
        break;
    case LandmarkKind::Jetty:
        BuildJetty(builder);
        break;
    case LandmarkKind::Pier:
        BuildPier(builder);
        break;
    case LandmarkKind::Rowboat:
        BuildRowboat(builder);
        break;
    case LandmarkKind::StiltHut:
        BuildStiltHut(builder);
        break;
    case LandmarkKind::Yurt:
        BuildYurt(builder);
        break;
    case LandmarkKind::Cliff:
        BuildCliff(builder);
        break;
    case LandmarkKind::Waterfall:
        BuildWaterfall(builder);
        break;
    case LandmarkKind::Boulders:
        BuildBoulders(builder);
        break;
    case LandmarkKind::SunkenTree:
        BuildSunkenTree(builder);
        break;
    }
    return builder.Take();
}

std::vector<Shape> BuildRock(Point foot, double width, Colour colour, bool hasSnow, Random& random) {
    // The width is in picture units, and the height comes out at 45 to 65 percent of it: 45 to 65
    // for a width of 100.
    const double height = width * random.Range(0.45, 0.65);
    const auto at = [&](double x, double y) {
        return foot +
               Point{(x + random.Range(-0.03, 0.03)) * width, -(y + random.Range(-0.04, 0.04)) * height};
    };
    // Each corner is shifted once and then shared by the polygons below, so the facets meet
    // without gaps. The rock uses 17 random numbers: one for the height and two for each of the
    // eight corners.
    const Point left = at(-0.5, 0), shoulder = at(-0.4, 0.55), top = at(-0.12, 1), crest = at(0.2, 0.9),
                side = at(0.42, 0.48), right = at(0.5, 0), heart = at(0.05, 0.55), foot1 = at(0.1, -0.02);
    std::vector<Shape> shapes;
    // The whole silhouette comes first in the plain colour, and the facets are laid over it.
    shapes.push_back({Path::Polygon({left, shoulder, top, crest, side, right}), Plain(colour)});
    shapes.push_back({Path::Polygon({crest, side, right, foot1, heart}), Plain(Deeper(colour, 0.32))});
    shapes.push_back({Path::Polygon({left, shoulder, heart, foot1}), Plain(Deeper(colour, 0.1))});
    // Snow lies on the upper facet alone; the sides keep their stone colours.
    shapes.push_back(
        {Path::Polygon({shoulder, top, crest, heart}), Plain(hasSnow ? kSnow : Lighter(colour, 0.28))});
    return shapes;
}

} // namespace art::scenery
