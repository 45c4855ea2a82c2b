/*
 * Holds the tables of fishing places and menu backgrounds, and works out from a place's scene
 * where its water lies and how deep it is. For this a WaterMap is built from the smoothed shore
 * and from boxes round the landmarks; it measures the distance to the shore and tells whether a
 * point or line is open water. WaterAreaOf fits a five-cornered polygon with it, DepthsOf fills a
 * grid of depths and SnagsOf picks cells of that grid, so these two must agree on how cells are
 * numbered.
 */
#include "art/scenery/Places.h"

#include <algorithm>
#include <cmath>

namespace art::scenery {

namespace {

using enum TreeKind;
using enum LandmarkKind;

// The tables are easier to read in columns.
// clang-format off

// ---- Palettes: sky top, sky low, haze, sun;
// foliage, accent;
// grass, soil, rock, water far, middle and near, shallows.

const Palette kSummer{
    0x2f8de0, 0xd3effc, 0xcfe8f0, 0xfff2b8,
    {0x1f5a37, 0x3f8f42, 0x9ccc4e}, {0x2f6b3a, 0x62a647, 0xbfdc62},
    0x7db84a, 0xb08d5c, 0x9aa0a2, 0xa9dcee, 0x3f9ccb, 0x1b6398, 0x7fb39a};

// The tables take the address of a palette, so palettes have to outlive them and can't be made
// inside the functions that build the rows.
const Palette kLush{
    0x3a9fdc, 0xe3f6e6, 0xd2ecd6, 0xfff4b0,
    {0x14533a, 0x2f8c4a, 0x86cf55}, {0x2a6a35, 0x6fb544, 0xcbe36a},
    0x6dbb49, 0x9c8458, 0x8f9a90, 0xa8dfd2, 0x3c9f99, 0x14645f, 0x7fb07a};

const Palette kPineForest{
    0x3c86cf, 0xf4ead2, 0xdde6e2, 0xffe3a0,
    {0x17463f, 0x2c6f54, 0x73a860}, {0x3a6b3a, 0x78a045, 0xc4cf62},
    0x84a850, 0xa98a60, 0x8e9499, 0xb6d9dd, 0x3b87a3, 0x174f70, 0x8aa37e};

const Palette kAlpine{
    0x2a7fd6, 0xd6ecfa, 0xc4dcec, 0xfff3c8,
    {0x184a43, 0x2d755a, 0x7ab468}, {0x2d6640, 0x5f9f4e, 0xb4d465},
    0x7ab356, 0xa3957c, 0x8d97a6, 0xa6e2ea, 0x2fa3bb, 0x0f5f86, 0x86c4b4};

const Palette kGoldenAutumn{
    0x3f93d8, 0xfff0cf, 0xf6e6c8, 0xffe7a4,
    {0xb0641c, 0xeaa02a, 0xffdc62}, {0x3f6a3c, 0x7f9e44, 0xcfcf60},
    0xb7b04a, 0xa07a4c, 0x9a948c, 0xd3e6e2, 0x459dbd, 0x1a5a86, 0xb8a670};

const Palette kMapleAutumn{
    0x4587d4, 0xffe6cc, 0xf4dcd2, 0xffdc9c,
    {0x9a3024, 0xdc562a, 0xffa64a}, {0xa87020, 0xe8ac3a, 0xffe272},
    0xafa84c, 0x98724e, 0x94929c, 0xdbe4f0, 0x4b92c2, 0x1c4f88, 0xa99a80};

const Palette kWinter{
    0x5fa3dc, 0xfbe9e4, 0xe4edf6, 0xfff0d0,
    {0x24566a, 0x6d9fb2, 0xf6fbff}, {0x6f8ea2, 0xb9d2e0, 0xffffff},
    0xeef5fa, 0xa9c2d4, 0x8797a8, 0xc4e2f0, 0x4f9cc4, 0x1c5c8c, 0xa8d2e2};

const Palette kFog{
    0x6f9fb4, 0xf4ecd6, 0xdfe9e2, 0xfff0c4,
    {0x264f4a, 0x4a7d62, 0x9db670}, {0x5a5f42, 0x8f9050, 0xc8bf70},
    0x869c56, 0x84705a, 0x838c8c, 0xd6e6dc, 0x58a5a8, 0x195a70, 0x8a9a70};

const Palette kSteppe{
    0x3a97dd, 0xfff0cc, 0xf6e8c8, 0xffeeb0,
    {0x5a6f34, 0x8fa048, 0xd2cd6c}, {0x47703e, 0x7fa650, 0xc6d86e},
    0xd3bd62, 0xd0aa6c, 0xb0a08a, 0xbfe6e2, 0x3fa5b8, 0x1a6a8a, 0xc9c08a};

const Palette kJungle{
    0x35a8d8, 0xfdf3c8, 0xd8edc6, 0xfff2a8,
    {0x0d4a38, 0x1f8148, 0x7fce4c}, {0x1f5f34, 0x4fa53f, 0xc3e255},
    0x58a83f, 0xcfa56a, 0x7f8c80, 0xaee8cc, 0x2fa58e, 0x0c5f5c, 0x8fc07c};

const Palette kCoast{
    0x2490e4, 0xd9f3fb, 0xcfeaf4, 0xfff4c0,
    {0x2b5f3c, 0x4f9448, 0xa8cc58}, {0x255844, 0x3f8556, 0x90bf60},
    0x8dbb52, 0xe3c588, 0xb0a595, 0x8fdcec, 0x1f9fce, 0x0b5a9c, 0x74d2c8};

const Palette kSunrise{
    0x3f78cc, 0xffd08c, 0xffe0c0, 0xffe69a,
    {0x1d4a50, 0x3f7f5c, 0xd8b860}, {0x7a5a2c, 0xc08f3c, 0xffd46a},
    0x8fae4c, 0xa88258, 0x8888a4, 0xffdcae, 0x5a9fca, 0x1d4c8c, 0xb8a878};

// ---- Shores: from the left edge of the picture round the water to the right edge, in world units.

using Shore = std::vector<Point>;

// Shores run to x = -13 and 13, past the play field, which ends at 11.5 on either side. WaterMap
// finds land by counting the shore segments below a point, so at an x that no segment spans,
// everything would count as water.
const Shore kWideLake{{-13, -0.9}, {-10.9, 0.3}, {-8.6, 1.5}, {-5.2, 2.2}, {0, 2.45},
                      {5.5, 2.3},  {8.9, 1.6},   {11, 0.6},   {13, -0.4}};
const Shore kHeadland{{-13, -2.4}, {-9.9, -1.5}, {-7.5, -0.4}, {-6.6, 0.8}, {-4.6, 1.8},
                      {0.5, 2.35}, {6, 2.35},    {10, 1.8},    {13, 1.0}};
const Shore kRoundBay{{-13, -3}, {-10.7, -1.9}, {-9.8, -0.3}, {-8.7, 1.1},  {-5, 2.1}, {0, 2.4},
                      {5, 2.1},  {8.7, 1.1},    {9.9, -0.3},  {10.8, -1.9}, {13, -3}};
const Shore kRiverBend{{-13, -3},  {-9.7, -1.6}, {-6.5, -0.1}, {-2.6, 1.2},  {1.2, 2.0}, {3.2, 2.4},
                       {4.9, 2.4}, {6, 1.8},     {7.8, 0.6},   {10.2, -0.9}, {13, -2.4}};
const Shore kWideRiver{{-13, -1.2}, {-9.4, 0.5}, {-6.2, 1.7}, {-3.4, 2.35}, {0, 2.5},
                       {3.6, 2.35}, {6.6, 1.6},  {9.8, 0.2},  {13, -1.8}};
const Shore kUnderBridge{{-13, -2.9}, {-9.6, -1.2}, {-6.2, 0.5}, {-4.4, 1.5}, {-3.4, 2.2}, {-1.6, 2.55},
                         {1.6, 2.55}, {3.4, 2.2},   {4.4, 1.5},  {6.2, 0.5},  {9.6, -1.2}, {13, -2.9}};
const Shore kPond{{-13, -2.5}, {-10.4, -1.2}, {-8, 0.2},    {-4, 1.2}, {0, 1.5},
                  {4.5, 1.25}, {8.2, 0.3},    {10.5, -1.1}, {13, -2.6}};
// A tongue of land hangs from the far bank between x = -2.9 and 3.6, down to y = 1.1, so
// WaterAreaOf has to search well below its start at y = 2.6.
const Shore kIslets{{-13, -1.6},  {-10.4, 0.1}, {-7.6, 1.6}, {-4.8, 2.35}, {-2.9, 2.1},
                    {-1.8, 1.35}, {0.5, 1.1},   {2.8, 1.4},  {3.6, 2.1},   {6, 2.3},
                    {9.4, 1.5},   {11, 0.4},    {13, -0.8}};
// Doubles back: x goes from -8.4 to -7.9 and then to -8.6, so a line straight down can cross the
// shore three times. Code that reads a shore can't treat y as a function of x.
const Shore kMarshArms{{-13, -2.2}, {-10.4, -1.3}, {-8.4, -0.8}, {-7.9, 0.2}, {-8.6, 0.9},
                       {-5.6, 1.5}, {-3.2, 1.3},   {-0.5, 2.1},  {2, 2.3},    {4.4, 1.6},
                       {7, 1.6},    {8.2, 0.6},    {10, 0.1},    {13, -1.2}};
// Stays at y = 2.75 from x = -8.2 to the right edge, so there is no bank on the right. DepthsOf
// uses the same 2.75 for its upper limit.
const Shore kOpenSea{{-13, -0.6}, {-11, 0.7}, {-9.6, 1.9}, {-8.2, 2.75}, {-3, 2.75}, {4, 2.75}, {13, 2.75}};
const Shore kSeaCove{{-13, -2.4}, {-10, -1.5}, {-8.6, -0.2}, {-7.8, 1.2}, {-6.2, 2.4}, {-4.4, 2.75},
                     {2, 2.75},   {7.6, 2.75}, {9.4, 1.9},   {11, 1.0},   {13, 0.4}};
const Shore kMenuBank{{-13, -4.4}, {-7.8, -3.7}, {-3.4, -2.5}, {-2.2, -1.1}, {-3.2, 0.3},
                      {-1.6, 1.6}, {3, 2.3},     {8, 2.2},     {13, 1.4}};
// The first five points equal those of kMenuBank, because the lodge and the pier have fixed places
// that must fit both shores.
const Shore kMenuCoast{{-13, -4.4}, {-7.8, -3.7}, {-3.4, -2.5}, {-2.2, -1.1}, {-3.2, 0.3},
                       {-2.8, 1.6}, {-1.4, 2.75}, {5, 2.75},    {13, 2.75}};

// Negating x alone would leave the points running from right to left, so they are also taken from
// the back: kPond's last point (13, -2.6) becomes the first, (-13, -2.6).
Shore Mirrored(const Shore& shore) {
    Shore result(shore.rbegin(), shore.rend());
    for (Point& point : result) {
        point.x = -point.x;
    }
    return result;
}

// ---- Woods: main tree, second tree, share of the second, density.

const Wood kMixedWood{Oak, Birch, 0.35, 0.6};
const Wood kWillows{Willow, Oak, 0.4, 0.5};
const Wood kDenseGreen{Oak, Willow, 0.25, 0.9};
const Wood kBirchGrove{Birch, Oak, 0.3, 0.6};
const Wood kPines{Pine, Spruce, 0.35, 0.75};
const Wood kSpruces{Spruce, Birch, 0.12, 0.8};
const Wood kVillageTrees{Oak, Poplar, 0.35, 0.25};
const Wood kDeadWood{Bare, Willow, 0.25, 0.35};
const Wood kSteppeTrees{Poplar, Willow, 0.4, 0.1};
const Wood kRainForest{Jungle, Palm, 0.25, 0.75};
const Wood kPalmGrove{Palm, Jungle, 0.35, 0.5};
const Wood kCoastTrees{Pine, Bush, 0.5, 0.35};

// Three rows for each base, ordered by base and then spot, so base 4, spot 2 has index 4 * 3 + 2 -
// 1 = 13. Seeds follow (base + 1) * 10 + spot, here 52. DepthsOf draws from the seed too, so
// changing it also changes the bottom.
std::vector<Place> MakePlaces() {
    using enum Backdrop;
    using enum Weather;
    using enum ShoreCover;
    using enum Frame;
    // Base, spot, name, deepest;
    // water, shore, backdrop, weather, palette, wood, cover, frame, lilies, sun;
    // landmarks, seed.
    return {
        {0, 1, "Old lake", 420,
         {Water::Lake, kWideLake, Hills, Fair, &kSummer, kWillows, Reeds, Leaves, true, 3.5,
          {{Jetty, {-8.8, -5.2}, 4.4}, {Rowboat, {7.6, 0.3}, 1.5}}, 11}},
        {0, 2, "Hilly shore", 560,
         {Water::Lake, kHeadland, Hills, Fair, &kAlpine, kBirchGrove, Grass, Frame::None, false, 4.2,
          {{LogCabin, {-9.2, 0.2}, 1.7}, {Boulders, {-6.6, -0.9}, 1.0}}, 12}},
        {0, 3, "Catfish place", 900,
         {Water::River, kRiverBend, Plain, Overcast, &kPineForest, kDenseGreen, Reeds, Leaves, false, -4,
          {{SunkenTree, {-7.4, -1.9}, 2.8}, {SunkenTree, {8.9, -1.2}, 1.8, true}}, 13}},
        {1, 1, "Silent backwater", 340,
         {Water::Marsh, kMarshArms, Plain, Clear, &kLush, kWillows, Reeds, Leaves, true, 2.5,
          {{Rowboat, {-5.6, 0.7}, 1.3}}, 21}},
        {1, 2, "Green paradise", 480,
         {Water::Lake, kRoundBay, Hills, Fair, &kLush, kDenseGreen, Ferns, Leaves, true, -3.6,
          {{GreenHouse, {7.1, 1.95}, 1.15, true}}, 22}},
        {1, 3, "Place under the tree", 390,
         {Water::River, Mirrored(kHeadland), Plain, Fair, &kSummer, kMixedWood, Grass, Leaves, false, -5,
          {{Rowboat, {6.0, 0.1}, 1.5}, {Jetty, {8.8, -5.2}, 4.4, true}}, 23}},
        {2, 1, "Serenity Springs", 520,
         {Water::Lake, kRoundBay, Mountains, Clear, &kAlpine, kMixedWood, Rocks, Leaves, false, 3.2,
          {{Waterfall, {-8.1, 0.95}, 2.6}}, 31}},
        {2, 2, "Childhood place", 300,
         {Water::Lake, kPond, Hills, Fair, &kSummer, kBirchGrove, Grass, Frame::None, true, -4,
          {{Farmhouse, {4.4, 1.75}, 1.3, true}, {Jetty, {8.8, -5.2}, 4.4, true}}, 32}},
        {2, 3, "By the bridge", 450,
         {Water::River, kUnderBridge, Hills, Fair, &kLush, kMixedWood, Reeds, Leaves, false, 4.5,
          {{StoneBridge, {0, 1.5}, 9.4}}, 33}},
        {3, 1, "Cliff", 1600,
         {Water::Sea, kOpenSea, OpenSea, Fair, &kCoast, kCoastTrees, Rocks, Frame::None, false, 4,
          {{Cliff, {-9.4, 0.6}, 4.6}, {Boulders, {-7.1, 0.5}, 1.3}}, 41}},
        {3, 2, "Bay", 1200,
         {Water::Sea, kSeaCove, OpenSea, Clear, &kCoast, kCoastTrees, Sand, Frame::None, false, -2.6,
          {{Lighthouse, {10.2, 1.75}, 2.7, true}, {Rowboat, {-6.8, -0.6}, 1.6}}, 42}},
        {3, 3, "Beginning of the forest", 700,
         {Water::Lake, Mirrored(kHeadland), Hills, Fair, &kPineForest, kPines, Rocks, Needles, false, -4.4,
          {{Boulders, {6.4, -0.8}, 1.2}}, 43}},
        {4, 1, "Blue lake", 1100,
         {Water::Lake, kWideLake, SnowPeaks, Clear, &kAlpine, kSpruces, Rocks, Needles, false, 3.8,
          {{LogCabin, {-8.4, 1.95}, 1.1}}, 51}},
        {4, 2, "Village pond", 280,
         {Water::Lake, kPond, Plain, Fair, &kSummer, kVillageTrees, Grass, Frame::None, true, 5,
          {{Farmhouse, {-5.6, 1.35}, 1.5}, {Barn, {5.4, 1.55}, 1.45, true}, {Farmhouse,
           {0.4, 2.0}, 0.95, true}}, 52}},
        {4, 3, "Local bay", 620,
         {Water::Lake, kRoundBay, Hills, Clear, &kPineForest, kPines, Reeds, Needles, false, -3,
          {{Jetty, {8.8, -5.2}, 4.4, true}, {Rowboat, {7.6, 0.0}, 1.4}}, 53}},
        {5, 1, "Pine forest", 650,
         {Water::River, kRiverBend, Hills, Clear, &kPineForest, kPines, Grass, Needles, false, 4.6,
          {{LogCabin, {-8.2, 1.3}, 1.7}}, 61}},
        {5, 2, "Yellow forest", 480,
         {Water::Lake, kWideLake, Hills, Fair, &kGoldenAutumn, kBirchGrove, Reeds, Leaves, false, -4,
          {{Rowboat, {-7.6, 0.3}, 1.5}}, 62}},
        {5, 3, "Lilies", 320,
         {Water::Marsh, kRoundBay, Plain, Clear, &kLush, kWillows, Reeds, Frame::None, true, 2,
          {{Jetty, {-8.8, -5.2}, 4.4}}, 63}},
        {6, 1, "Frosty Paradise", 700,
         {Water::Ice, kWideLake, SnowPeaks, Clear, &kWinter, kSpruces, Snow, Needles, false, 3.4,
          {{LogCabin, {-8.6, 1.8}, 1.35}}, 71}},
        {6, 2, "Snow Lake", 540,
         {Water::Ice, kHeadland, Hills, Fair, &kWinter, kSpruces, Snow, Needles, false, 4.4,
          {{Jetty, {-8.8, -5.2}, 4.4}}, 72}},
        {6, 3, "Crystal Cove", 820,
         {Water::Ice, kRoundBay, SnowPeaks, Clear, &kWinter, kSpruces, Snow, Frame::None, false, -2.4,
          {{Cliff, {8.8, 0.7}, 2.6, true}}, 73}},
        {7, 1, "Foggy Depths", 1300,
         {Water::Lake, kWideLake, Hills, Fog, &kFog, kSpruces, Rocks, Needles, false, 2.4,
          {{Rowboat, {-5.8, 0.6}, 1.5}}, 81}},
        {7, 2, "Dead Backwater", 380,
         {Water::Marsh, kMarshArms, Plain, Fog, &kFog, kDeadWood, Reeds, Frame::None, false, -2.8,
          {{SunkenTree, {-6.8, -1.2}, 2.6}, {SunkenTree, {7.4, -0.4}, 2.2, true}}, 82}},
        {7, 3, "Abandoned Marsh", 260,
         {Water::Marsh, Mirrored(kMarshArms), Plain, Fog, &kFog, kDeadWood, Reeds, Frame::None, true, 3.6,
          {{StiltHut, {-6.6, 0.2}, 2.0}, {SunkenTree, {7.6, -1.6}, 2.0, true}}, 83}},
        {8, 1, "Maple Backwater", 460,
         {Water::Lake, kHeadland, Mountains, Fair, &kMapleAutumn, kMixedWood, Grass, Leaves, false, 4,
          {{Rowboat, {-6.2, -0.9}, 1.7}}, 91}},
        {8, 2, "Chapel Reach", 580,
         {Water::River, kWideRiver, Mountains, Clear, &kMapleAutumn, kBirchGrove, Reeds,
          Frame::None, false, -3.5,
          {{Chapel, {5.9, 2.2}, 1.9, true}}, 92}},
        {8, 3, "Farmstead Calm", 360,
         {Water::Lake, Mirrored(kPond), Hills, Fair, &kGoldenAutumn, kVillageTrees, Grass,
          Frame::None, false, 4.4,
          {{Windmill, {-6.4, 1.0}, 2.6}, {Barn, {4.4, 1.65}, 1.35, true}, {Farmhouse,
           {-2.7, 1.6}, 1.2}}, 93}},
        {9, 1, "Kovylinnaya Calm", 430,
         {Water::Lake, kWideLake, Plain, Clear, &kSteppe, kSteppeTrees, Grass, Frame::None, false, 3,
          {{Yurt, {-8.6, 1.85}, 1.2}, {Yurt, {-6.4, 2.25}, 0.8}}, 101}},
        {9, 2, "Sandy Reach", 510,
         {Water::River, kRiverBend, Hills, Clear, &kSteppe, kSteppeTrees, Sand, Frame::None, false, -3.4,
          {{Boulders, {8.9, -1.0}, 1.2}, {Yurt, {-7.6, 1.0}, 1.3}}, 102}},
        {9, 3, "Island Backwater", 640,
         {Water::Lake, kIslets, Plain, Fair, &kSteppe, kWillows, Reeds, Leaves, false, -4.6,
          {{Rowboat, {5.8, 0.9}, 1.3}}, 103}},
        {10, 1, "Liana Channel", 750,
         {Water::River, kRiverBend, Hills, Fair, &kJungle, kRainForest, Ferns, Fronds, false, -4,
          {{SunkenTree, {-7.4, -1.8}, 2.4}}, 111}},
        {10, 2, "Mirror Lagoon", 900,
         {Water::Sea, kRoundBay, Mountains, Clear, &kJungle, kPalmGrove, Sand, Fronds, false, 3.4,
          {{StiltHut, {-7.0, 0.5}, 1.9}}, 112}},
        {10, 3, "Reed Floodplain", 330,
         {Water::Marsh, Mirrored(kMarshArms), Hills, Fair, &kJungle, kPalmGrove, Reeds, Frame::None, true, -3,
          {{StiltHut, {7.2, 0.6}, 1.8, true}, {Rowboat, {-5.6, 0.4}, 1.4}}, 113}},
    };
}

std::vector<Background> MakeBackgrounds() {
    using enum Backdrop;
    using enum Weather;
    using enum ShoreCover;
    using enum Frame;
    const Landmark jetty{Pier, {-1.0, -2.1}, 4.2};
    const Landmark boat{Rowboat, {5.0, -1.2}, 2.0};
    // Only kind and size vary. The foot is on land in both menu shores, whose edge passes below it
    // near y = -3.5.
    const auto lodge = [](LandmarkKind kind, double size) { return Landmark{kind, {-7.0, -1.9}, size}; };
    return {
        {"Title",
         {Water::Lake, kWideLake, SnowPeaks, Fair, &kSunrise, kSpruces, Reeds, Needles, false, 0.8,
          {{LogCabin, {8.2, 1.9}, 1.3, true}, {Rowboat, {-3.6, -0.6}, 2.2}, {Jetty, {-8.8, -5.2}, 4.4}}, 1}},
        {"Base0",
         {Water::Lake, kMenuBank, Hills, Fair, &kSummer, kBirchGrove, Grass, Frame::None, true, 5,
          {lodge(LogCabin, 3.8), jetty, boat}, 2}},
        {"Base1",
         {Water::Lake, kMenuBank, Hills, Clear, &kLush, kDenseGreen, Grass, Frame::None, true, 5,
          {lodge(GreenHouse, 4.0), jetty, boat}, 3}},
        {"Base2",
         {Water::River, kMenuBank, Hills, Fair, &kLush, kMixedWood, Grass, Frame::None, false, 5,
          {lodge(MushroomHouse, 4.2), jetty, boat}, 4}},
        {"Base3",
         {Water::Sea, kMenuCoast, OpenSea, Fair, &kCoast, kCoastTrees, Rocks, Frame::None, false, 5,
          {lodge(Lighthouse, 6.6), jetty, boat}, 5}},
        {"Base4",
         {Water::Lake, kMenuBank, SnowPeaks, Clear, &kAlpine, kSpruces, Grass, Frame::None, false, 5,
          {lodge(Farmhouse, 3.8), jetty, boat}, 6}},
        {"Base5",
         {Water::Lake, kMenuBank, Hills, Fair, &kGoldenAutumn, kPines, Reeds, Frame::None, true, 5,
          {lodge(LogCabin, 3.8), jetty, boat}, 7}},
        {"Base6",
         {Water::Ice, kMenuBank, SnowPeaks, Clear, &kWinter, kSpruces, Snow, Frame::None, false, 5,
          {lodge(LogCabin, 3.8), jetty}, 8}},
        {"Base7",
         {Water::Marsh, kMenuBank, Hills, Fog, &kFog, kDeadWood, Reeds, Frame::None, false, 5,
          {lodge(StiltHut, 4.2), jetty, boat}, 9}},
        {"Base8",
         {Water::Lake, kMenuBank, Mountains, Fair, &kMapleAutumn, kMixedWood, Grass, Frame::None, false, 5,
          {lodge(Chapel, 4.8), jetty, boat}, 10}},
        {"Base9",
         {Water::Lake, kMenuBank, Plain, Clear, &kSteppe, kSteppeTrees, Grass, Frame::None, false, 5,
          {lodge(Yurt, 4.2), jetty, boat}, 11}},
        {"Base10",
         {Water::River, kMenuBank, Mountains, Fair, &kJungle, kRainForest, Ferns, Frame::None, false, 5,
          {lodge(StiltHut, 4.6), jetty, boat}, 12}},
    };
}

// clang-format on

// ---- Water area and depths.

constexpr double kWidth = 11.5; // half the width of the play field
constexpr double kHeight = 6.5;
constexpr double kCellWidth = 2 * kWidth / kDepthCells;
constexpr double kCellHeight = 2 * kHeight / kDepthCells;
constexpr double kMargin = 0.2; // keeps the float off the drawn shore

// `share` tells how far from a to b the nearest spot lies, clamped to stay on the segment. With a
// = (0, 0), b = (4, 0) and the point (6, 3), the raw share 24 / 16 = 1.5 becomes 1, and the
// distance is hypot(2, 3), about 3.6. `length` is squared; if it is 0, a itself is the nearest
// spot and nothing is divided.
double DistanceToSegment(Point point, Point a, Point b) {
    const Point along = b - a;
    const Point offset = point - a;
    const double length = along.x * along.x + along.y * along.y;
    const double share =
        length == 0 ? 0 : std::clamp((offset.x * along.x + offset.y * along.y) / length, 0.0, 1.0);
    const Point nearest = offset - along * share;
    return std::hypot(nearest.x, nearest.y);
}

// The parts of the picture that landmarks cover. Sunken trees are left out: there the fish hide.
std::vector<Obstacle> ObstaclesIn(const Scene& scene) {
    // Boxes are given as left, bottom, right, top. The farmhouse of size 1.3 at (4.4, 1.75) blocks
    // x from 3.62 to 5.18 and y from 1.65 to 3.05.
    std::vector<Obstacle> boxes;
    for (const Landmark& landmark : scene.landmarks) {
        const auto [x, y] = landmark.foot;
        const double size = landmark.size;
        if (landmark.kind == Rowboat) {
            boxes.push_back({x - size * 0.55, y - 0.1, x + size * 0.55, y + size * 0.25});
        } else if (landmark.kind == Jetty) {
            // A jetty reaches further to one side, so mirroring swaps the two shares. Size 4.4 at
            // x = -8.8 covers -10.38 to -6.95, its mirror image at x = 8.8 covers 6.95 to 10.38.
            const double reach[] = {landmark.isMirrored ? -0.42 : -0.36, landmark.isMirrored ? 0.36 : 0.42};
            boxes.push_back({x + reach[0] * size, y, x + reach[1] * size, y + size * 0.66});
        } else if (landmark.kind == StoneBridge) {
            // Reaches a full size to each side: size 9.4 at (0, 1.5) blocks x from -9.4 to 9.4 and
            // y from 1.4 to 3.85, which keeps the fishing water in front of the bridge.
            boxes.push_back({x - size, y - 0.1, x + size, y + size * 0.25});
        } else if (landmark.kind != SunkenTree) {
            // The remaining kinds all end up here, so a new kind counts as an obstacle unless it
            // gets a branch of its own.
            boxes.push_back({x - size * 0.6, y - 0.1, x + size * 0.6, y + size});
        }
    }
    return boxes;
}

// The water of one scene as geometry. It does not change once built, and each distance walks the
// whole shore, so callers make one map and put all their questions to it.
class WaterMap {
public:
    explicit WaterMap(const Scene& scene)
        : shore_(SmoothCurve(scene.shore, 10)), obstacles_(ObstaclesIn(scene)) {}

    // Distance to the shore, negative on land.
    double DistanceFromShore(Point point) const {
        double nearest = 1e9;
        bool isLand = false;
        for (std::size_t i = 0; i + 1 < shore_.size(); ++i) {
            const Point a = shore_[i];
            const Point b = shore_[i + 1];
            nearest = std::min(nearest, DistanceToSegment(point, a, b));
            // Land if the line straight down to the viewer crosses the shore an odd number of times.
            if ((a.x <= point.x) != (b.x <= point.x)) {
                // The test on x includes one end of a segment and leaves out the other. A point
                // shared by two segments is thus counted once, and vertical segments are skipped,
                // so the divisor can't be 0.
                const double y = a.y + (b.y - a.y) * (point.x - a.x) / (b.x - a.x);
                // Each crossing below the point flips the answer. Take kMarshArms with straight
                // lines between its points: at x = -8.2 the shore is crossed near y = -0.4, 0.5
                // and 0.98, so y = 0 is land, 0.7 is water again and 1.5 is land.
                isLand = isLand != (y < point.y);
            }
        }
        return isLand ? -nearest : nearest;
    }

    bool IsOpen(Point point) const {
        const bool isBlocked = std::any_of(obstacles_.begin(), obstacles_.end(),
                                           [point](const Obstacle& box) { return box.Holds(point); });
        // The boxes come first because they are cheaper to test than the shore. The margin applies
        // to the shore only.
        return !isBlocked && DistanceFromShore(point) >= kMargin;
    }

    bool IsOpen(Point from, Point to) const {
        constexpr int kSamples = 30;
        for (int i = 0; i <= kSamples; ++i) {
            if (!IsOpen(Between(from, to, static_cast<double>(i) / kSamples))) {
                return false;
            }
        }
        return true;
    }

    // True if no obstacle lies between the middle of the picture and the corners on one side.
    bool IsClear(Point centre, Point up, Point down) const {
        // IsOpen looks at the edges alone and would not notice a boat lying wholly inside the
        // polygon. Here each obstacle is judged by the middle of its box.
        return std::none_of(obstacles_.begin(), obstacles_.end(), [&](const Obstacle& box) {
            const Point middle{(box.left + box.right) / 2, (box.bottom + box.top) / 2};
            const bool isBeside = (middle.x < 0) == (up.x < 0) && middle.y < centre.y;
            // Picks the edge at the obstacle's height: centre to `up` above that corner, `up` to
            // `down` below it. With centre (0, 2) and up (-8, 1), an obstacle at y = 1.5 gives
            // edgeX = -4, so x = -3 is inside and x = -5 is not. Heights fall from a to b; the
            // minimum keeps the divisor negative even for a level edge.
            const Point a = middle.y > up.y ? centre : up;
            const Point b = middle.y > up.y ? up : down;
            const double edgeX = a.x + (b.x - a.x) * (middle.y - a.y) / std::min(b.y - a.y, -1e-6);
            return isBeside && std::abs(middle.x) < std::abs(edgeX);
        });
    }

    // The corners on one side that enclose the most water.
    std::pair<Point, Point> WidestSide(Point centre, double side) const {
        // Stays the result if no pair of corners passes: a side of no width on the middle line.
        std::pair<Point, Point> best{centre, {0, kShallows}};
        double bestArea = 0;
        for (double downX = 11.3; downX > 3; downX -= 0.4) {
            const Point down{side * downX, kShallows};
            for (double upX = 11.3; upX > 1; upX -= 0.3) {
                for (double upY = centre.y; upY > -2; upY -= 0.15) {
                    // Two triangles that meet on the middle line at kShallows. With downX 10, upX
                    // 8, `up` 4 and the centre 5 above kShallows, the area is (10 * 4 + 8 * 5) / 2
                    // = 40.
                    const double area = (downX * (upY - kShallows) + upX * (centre.y - kShallows)) / 2;
                    const Point up{side * upX, upY};
                    // The comparison of areas goes first, so edges are sampled only for a pair
                    // that would beat the best. On a tie the pair found first stays.
                    if (area > bestArea && IsClear(centre, up, down) && IsOpen(up, down) &&
                        IsOpen(centre, up)) {
                        bestArea = area;
                        best = {up, down};
                    }
                }
            }
        }
        return best;
    }

private:
    std::vector<Point> shore_;
    std::vector<Obstacle> obstacles_;
};

} // namespace

const std::vector<Place>& FishingPlaces() {
    // Built at the first call because MakePlaces copies the shore vectors, which are themselves
    // filled at program start. A call from a static initialiser in another file could come before
    // that.
    static const std::vector<Place> places = MakePlaces();
    return places;
}

const std::vector<Background>& MenuBackgrounds() {
    static const std::vector<Background> backgrounds = MakeBackgrounds();
    return backgrounds;
}

WaterArea WaterAreaOf(const Place& place) {
    const WaterMap map(place.scene);
    Point centre{0, 2.6};
    // Goes down the middle line past land and boxes. For the stone bridge it starts inside the box
    // and has to get below y = 1.4. The loop ends only at an open spot, so each place needs open
    // water somewhere at x = 0.
    while (!map.IsOpen(centre)) {
        centre.y -= 0.02;
    }
    const auto [leftUp, leftDown] = map.WidestSide(centre, -1);
    const auto [rightUp, rightDown] = map.WidestSide(centre, 1);
    // Goes round the outline from the top middle down the left side, so the right pair, which
    // comes as up and down, is put in reversed.
    return {centre, leftUp, leftDown, rightDown, rightUp};
}

DepthGrid DepthsOf(const Place& place) {
    // Open water starts at 31, so a cell with this depth is known to have its middle on land.
    constexpr int kShoreDepth = 30;
    constexpr double kOnShore = -1;
    const WaterMap map(place.scene);
    Random random(place.scene.seed + 3000);
    const double holeX = random.Range(-5, 5);
    // First the shape of the bottom from 0 (shore) to 1, then depths that reach the place's deepest value.
    std::array<double, kDepthCells * kDepthCells> shape{};
    for (int column = 0; column < kDepthCells; ++column) {
        for (int row = 0; row < kDepthCells; ++row) {
            // Row 0 is at the top, although y grows upwards. SnagsOf turns this formula round, so
            // both have to change together.
            const Point middle{-kWidth + (column + 0.5) * kCellWidth, kHeight - (row + 0.5) * kCellHeight};
            // Drawn before any cell is skipped, so that a cell's value depends only on its
            // position. Drawn later, a small change of the shore would alter the bottom of all the
            // cells that follow.
            const double unevenness = random.Range(0.92, 1.08);
            const double fromShore = map.DistanceFromShore(middle);
            // A cell that holds any water is wet, so that no accepted cast lands on dry ground. Where most of
            // it is land it has the depth of the shore, and the game draws the line there.
            if (fromShore < -std::hypot(kCellWidth, kCellHeight) / 2 || middle.y > 2.75 + kCellHeight / 2) {
                // The cell keeps its 0, which means dry in the finished grid. A corner is half a
                // diagonal away from the middle, so with the shore further off than that no part
                // of the cell is wet.
                continue;
            }
            // The water goes on below the drawn near bank: a fish is landed there.
            const double fromNearBank = middle.y + kHeight;
            // Steep at the bank and flatter further out: 1.9 units from the shore give 0.63, 3.8
            // give 0.86. The lower edge of the field acts as a second bank, so the bottom rises
            // again towards the viewer.
            const double share = 1 - std::exp(-std::max(0.0, std::min(fromShore, fromNearBank * 0.8)) / 1.9);
            // The deepest band runs along holeX: the factor is 1 there, 0.82 at 4 units to the
            // side, and doesn't fall below 0.72.
            const double hole = 0.72 + 0.28 * std::exp(-std::pow((middle.x - holeX) / 4, 2));
            // The lower limit keeps a middle exactly on the shore line, where share is 0, from
            // being taken for dry ground. Cells are stored column by column.
            shape[static_cast<std::size_t>(column * kDepthCells + row)] =
                fromShore < 0 ? kOnShore : std::max(share * hole * unevenness, 1e-3);
        }
    }
    const double highest = *std::max_element(shape.begin(), shape.end());
    DepthGrid grid{};
    std::transform(shape.begin(), shape.end(), grid.begin(), [&](double value) {
        if (value <= 0)
            return value == 0 ? 0 : kShoreDepth;
        // Scales the highest value to the deepest depth. With deepest 420, a cell at half the
        // highest value gets 31 + int(389 * 0.5) = 225. Only positive values come here, so
        // `highest` is positive as well.
        return kShoreDepth + 1 + static_cast<int>((place.deepest - kShoreDepth - 1) * value / highest);
    });
    return grid;
}

std::vector<Point> ShorelineOf(const Place& place) {
    // The 10 must equal the one in WaterMap, or callers get a different line from the one the
    // depths were measured from.
    return SmoothCurve(place.scene.shore, 10);
}

std::vector<Obstacle> ObstaclesOf(const Place& place) {
    return ObstaclesIn(place.scene);
}

std::vector<Cell> SnagsOf(const Place& place) {
    const WaterMap map(place.scene);
    std::vector<Cell> cells;
    for (const Landmark& landmark : place.scene.landmarks) {
        const bool catchesLures = landmark.kind == SunkenTree || landmark.kind == Boulders;
        // Accepts a foot in the water or less than 0.3 units up the bank, as distances on land are
        // negative.
        if (catchesLures && map.DistanceFromShore(landmark.foot) > -0.3) {
            // The foot has to lie inside the play field, since neither index is limited to the
            // grid.
            const int column = static_cast<int>((landmark.foot.x + kWidth) / kCellWidth);
            const int row = kDepthCells - 1 - static_cast<int>((landmark.foot.y + kHeight) / kCellHeight);
            cells.push_back({column, row});
            // The second cell is the neighbour towards the middle of the picture, so a snag in the
            // outermost column doesn't push it off the grid.
            cells.push_back({column + (landmark.foot.x < 0 ? 1 : -1), row});
        }
    }
    return cells;
}

} // namespace art::scenery
