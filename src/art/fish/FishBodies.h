// Body plans of the fish table. A plan that differs little from another is a changed copy of it.
#pragma once

#include "art/fish/Fish.h"

namespace art::body {

using enum FinShape;
using enum Tail;

// Fills in constant shape records that other code can pair with depth, colours and marks in a
// FishLook. A plan is either written out field by field, where whatever it leaves out keeps the
// default from FishBody, or made by Changed from a plan declared earlier. Changed takes its plan
// by value, so the lambda edits a private copy and the original stays as it was. Copies can be
// copied again, so an edit to one plan reaches each plan derived from it, unless that plan sets
// the same field itself. It all happens at compile time, so a base has to stand above its copies.
template <typename Change>
constexpr FishBody Changed(FishBody plan, Change change) {
    // The lambda has to take its FishBody by reference. With a plain FishBody parameter it would
    // still compile, but it would edit a copy of its own and the plan would come back unchanged.
    change(plan);
    return plan;
}

// Carp family
constexpr FishBody kRoach = {.back = {{0.45, 0.58, 0.17, Triangle}}, .under = {{0.68, 0.8, 0.13, Triangle}}};
// Replaces the whole back fin, so the height of 0.17 and the Triangle shape are repeated although
// only the place moves, from 0.45-0.58 to 0.5-0.62. The fin under the body still comes from
// kRoach.
constexpr FishBody kRudd = Changed(kRoach, [](FishBody& b) {
    // A braced assignment builds a fresh Fin, and a shape left out here would fall back to Soft
    // instead of staying Triangle.
    b.back[0] = {0.5, 0.62, 0.17, Triangle};
    b.mouth = Mouth::Upturned;
});
// Neither fin names a shape, so both are Soft, the default of Fin. Only back[0] and under[0] are
// given; the remaining slots get height 0, which means no fin.
constexpr FishBody kChub = {.humpAt = 0.4,
                            .bluntness = 0.7,
                            .tailRoot = 0.36,
                            .back = {{0.46, 0.57, 0.14}},
                            .under = {{0.7, 0.8, 0.12}},
                            .mouth = Mouth::Wide};
// Keeps the back fin and the wide mouth of kChub. The fin below grows from a length of 0.1 (0.7 to
// 0.8) to 0.16 (0.66 to 0.82).
constexpr FishBody kAsp = Changed(kChub, [](FishBody& b) {
    b.bluntness = 0.9;
    b.tailRoot = 0.3;
    b.under[0] = {0.66, 0.82, 0.14, Triangle};
});
// The fin below covers a quarter of the body, 0.62 to 0.87, and starts just behind the end of the
// back fin at 0.59.
constexpr FishBody kSkygazer = {.humpAt = 0.4,
                                .bluntness = 0.95,
                                .bellyShare = 1.15,
                                .tailRoot = 0.28,
                                .back = {{0.5, 0.59, 0.15, Triangle}},
                                .under = {{0.62, 0.87, 0.12, Triangle}},
                                .mouth = Mouth::Upturned};
// Bluntness is left out and stays at 0.8. The fin below begins at 0.63, under the last hundredth
// of the back fin, which ends at 0.64.
constexpr FishBody kBleak = {.humpAt = 0.42,
                             .bellyShare = 1.15,
                             .tailRoot = 0.25,
                             .back = {{0.54, 0.64, 0.13, Triangle}},
                             .under = {{0.63, 0.83, 0.11, Triangle}},
                             .mouth = Mouth::Upturned,
                             .eyeSize = 1.15};
// A bellyShare of 1.5 is the largest in the table and gives a nearly straight back over a deep
// belly. The small back fin, 0.68 to 0.75, sits wholly above the long one below, 0.66 to 0.9.
constexpr FishBody kSabrefish = {.humpAt = 0.4,
                                 .bluntness = 0.75,
                                 .bellyShare = 1.5,
                                 .tailRoot = 0.2,
                                 .back = {{0.68, 0.75, 0.1, Triangle}},
                                 .under = {{0.66, 0.9, 0.09, Triangle}},
                                 .pectoralSize = 1.25,
                                 .mouth = Mouth::Upturned};
// The fin below is 0.26 long, more than twice the 0.11 of the back fin.
constexpr FishBody kBream = {.humpAt = 0.36,
                             .bluntness = 0.85,
                             .tailRoot = 0.22,
                             .tailHeight = 1.05,
                             .back = {{0.45, 0.56, 0.2, Triangle}},
                             .under = {{0.6, 0.86, 0.15, Triangle}}};
// Gives no fin below, so the default one from FishBody stays: 0.7 to 0.82, height 0.12, Soft. To
// have none at all a plan must say so with an empty list, as kHairtail does.
constexpr FishBody kCrucian = {
    .humpAt = 0.42, .bluntness = 0.75, .tailRoot = 0.26, .back = {{0.38, 0.76, 0.16}}};
// Has a long back fin like kCrucian but is written out on its own, so a change to one does not
// reach the other. The tail root and the fin below are the defaults.
constexpr FishBody kCarp = {
    .humpAt = 0.38, .bluntness = 0.72, .back = {{0.36, 0.74, 0.15}}, .mouth = Mouth::Under, .barbels = 2};
constexpr FishBody kGrassCarp = {.humpAt = 0.4,
                                 .bluntness = 0.65,
                                 .tailRoot = 0.38,
                                 .back = {{0.44, 0.55, 0.14}},
                                 .under = {{0.74, 0.83, 0.12}}};
// The low bluntness gives a steep forehead. The eye is three quarters of the usual size, since
// eyeSize is a factor with 1 as the default.
constexpr FishBody kBighead = {.humpAt = 0.36,
                               .bluntness = 0.58,
                               .bellyShare = 1.15,
                               .tailRoot = 0.26,
                               .back = {{0.48, 0.58, 0.17, Triangle}},
                               .under = {{0.65, 0.82, 0.13, Triangle}},
                               .pectoralSize = 1.15,
                               .mouth = Mouth::Upturned,
                               .eyeSize = 0.75};
// The tail root is nearly half the depth, and the square tail is cut to 0.85 of the usual height.
// The fin below is the default one.
constexpr FishBody kTench = {.humpAt = 0.42,
                             .bluntness = 0.75,
                             .tailRoot = 0.45,
                             .tail = Square,
                             .tailHeight = 0.85,
                             .back = {{0.44, 0.58, 0.18, Sail}},
                             .barbels = 2};
// A bellyShare below 1 makes the belly flatter than the back. kNase and kGudgeon copy this plan,
// so fins, tail root and the low mouth changed here change there too.
constexpr FishBody kBarbel = {.humpAt = 0.34,
                              .bluntness = 0.8,
                              .bellyShare = 0.85,
                              .tailRoot = 0.36,
                              .back = {{0.42, 0.54, 0.16, Triangle}},
                              .under = {{0.72, 0.79, 0.13}},
                              .mouth = Mouth::Under,
                              .barbels = 4};
// Evens out belly and back again and drops the barbels; the mouth on the underside stays.
constexpr FishBody kNase = Changed(kBarbel, [](FishBody& b) {
    b.bellyShare = 1;
    b.barbels = 0;
});
// Halves the four barbels of kBarbel but keeps its flat belly, which kNase does not.
constexpr FishBody kGudgeon = Changed(kBarbel, [](FishBody& b) {
    b.barbels = 2;
    b.eyeSize = 1.2;
});
// Scales are on by default, so a smooth-looking fish has to switch them off itself.
constexpr FishBody kMinnow = {.humpAt = 0.38,
                              .bluntness = 0.7,
                              .tailRoot = 0.4,
                              .tailHeight = 0.9,
                              .back = {{0.5, 0.61, 0.15}},
                              .under = {{0.66, 0.76, 0.13}},
                              .scales = false,
                              .eyeSize = 1.3};
// At 0.24 the fin below is the tallest of its kind in the table, half as high again as the back
// fin at 0.16. Bluntness and tail root are the defaults.
constexpr FishBody kChubMinnow = {
    .humpAt = 0.38, .back = {{0.45, 0.56, 0.16}}, .under = {{0.6, 0.84, 0.24, Sail}}, .eyeSize = 1.1};
// The tail root of 0.6 is the thickest in the table, so the body hardly narrows towards the tail.
// Barbel length and bend are canvas units, not shares of the body: the bend of 14 does not grow
// with the length of the fish.
constexpr FishBody kLoach = {.humpAt = 0.35,
                             .bluntness = 0.5,
                             .tailRoot = 0.6,
                             .tail = Round,
                             .tailHeight = 0.7,
                             .back = {{0.55, 0.65, 0.09}},
                             .under = {{0.74, 0.82, 0.08}},
                             .pelvicAt = 0.57,
                             .mouth = Mouth::Under,
                             .barbels = 6,
                             .barbelLength = 6,
                             .scales = false,
                             .eyeSize = 0.8,
                             .bend = 14};

// Salmon family and its kin
constexpr FishBody kTrout = {.humpAt = 0.42,
                             .tailRoot = 0.36,
                             .tail = Square,
                             .back = {{0.42, 0.56, 0.15}},
                             .adiposeFin = true,
                             .mouth = Mouth::Wide,
                             .scales = false};
// Forked is the default tail, but it has to be set here because the copy starts with the square
// tail of kTrout. The thinner root and lower tail pass on to both salmon plans.
constexpr FishBody kCharr = Changed(kTrout, [](FishBody& b) {
    b.tail = Forked;
    b.tailHeight = 0.95;
    b.tailRoot = 0.3;
});
// A copy of a copy: the adipose fin and wide mouth come from kTrout, the forked tail and the root
// of 0.3 from kCharr. Scales are turned back on because kTrout turned them off.
constexpr FishBody kSalmon = Changed(kCharr, [](FishBody& b) {
    b.humpAt = 0.44;
    b.back[0] = {0.42, 0.54, 0.15};
    b.scales = true;
});
// Copied from kCharr and not from kSalmon, so it stays without scales. The deepest point moves
// forward from 0.42 to 0.34, and a bellyShare of 0.85 puts more of the height into the back.
constexpr FishBody kSpawningSalmon = Changed(kCharr, [](FishBody& b) {
    b.humpAt = 0.34;
    b.bluntness = 0.85;
    b.bellyShare = 0.85;
    // A snout needs both values: the length is a share of the body, the tip a share of the depth.
    // kCharr has no snout, so without this line the tip below would describe a part of length 0.
    b.snout = 0.04;
    b.snoutTip = 0.16;
    b.teeth = true;
});
// Comes straight from kTrout, so it keeps the thick tail root of 0.36 and the full tail height,
// which kCharr reduces. Only the fork is the same.
constexpr FishBody kTaimen = Changed(kTrout, [](FishBody& b) {
    b.humpAt = 0.46;
    b.tail = Forked;
    b.bluntness = 0.85;
    b.back[0] = {0.5, 0.62, 0.13};
});
// The fin below repeats the default numbers, so a new default in FishBody would not move it.
constexpr FishBody kWhitefish = {.humpAt = 0.4,
                                 .tailRoot = 0.26,
                                 .back = {{0.42, 0.54, 0.17, Triangle}},
                                 .under = {{0.7, 0.82, 0.12}},
                                 .adiposeFin = true,
                                 .mouth = Mouth::Under};
constexpr FishBody kVendace = Changed(kWhitefish, [](FishBody& b) {
    b.mouth = Mouth::Upturned;
    b.eyeSize = 1.15;
});
// The back fin, 0.3 high and 0.32 long, is the tallest in the table. As a Sail it is highest in
// the middle, near 0.46 of the body.
constexpr FishBody kGrayling = {
    .humpAt = 0.42, .tailRoot = 0.3, .back = {{0.3, 0.62, 0.3, Sail}}, .adiposeFin = true};
// Names its mouth, scales and eyes but not its bluntness, which stays at the default 0.8.
constexpr FishBody kSmelt = {.humpAt = 0.45,
                             .tailRoot = 0.3,
                             .back = {{0.48, 0.57, 0.13, Triangle}},
                             .under = {{0.68, 0.84, 0.09}},
                             .adiposeFin = true,
                             .mouth = Mouth::Upturned,
                             .scales = false,
                             .eyeSize = 1.2};

// Pike, gars and other long hunters
constexpr FishBody kPike = {.humpAt = 0.55,
                            .bluntness = 0.6,
                            .tailRoot = 0.4,
                            .back = {{0.74, 0.88, 0.15}},
                            .under = {{0.76, 0.88, 0.12}},
                            .pelvicAt = 0.55,
                            .snout = 0.12,
                            .snoutTip = 0.24,
                            .scales = false};
// The beak is measured in canvas units: 32 of the 200 units across kAnimalCanvas, whatever the
// size of the body. It needs both the kind and the length, as the defaults are None and 0.
constexpr FishBody kGar = {.humpAt = 0.5,
                           .bluntness = 0.5,
                           .tailRoot = 0.45,
                           .tail = Round,
                           .tailHeight = 0.9,
                           .back = {{0.82, 0.92, 0.13}},
                           .under = {{0.8, 0.9, 0.12}},
                           .beak = Beak::Needle,
                           .beakLength = 32,
                           .eyeSize = 0.9};
// Trades the needle beak of kGar for a broad toothed snout, which is part of the head and measured
// in shares of the body. Both beak fields are reset so that no length is left behind without a
// beak.
constexpr FishBody kAlligatorGar = Changed(kGar, [](FishBody& b) {
    b.beak = Beak::None;
    b.beakLength = 0;
    b.snout = 0.14;
    b.snoutTip = 0.26;
    b.teeth = true;
});
// Has a needle beak like kGar but a forked tail, the default. The two fins run nearly opposite
// each other, 0.76 to 0.95 above and 0.72 to 0.94 below.
constexpr FishBody kGarfish = {.humpAt = 0.5,
                               .bluntness = 0.5,
                               .tailRoot = 0.35,
                               .tailHeight = 1.1,
                               .back = {{0.76, 0.95, 0.1, Triangle}},
                               .under = {{0.72, 0.94, 0.1, Triangle}},
                               .pelvicAt = 0.6,
                               .pectoralSize = 0.8,
                               .beak = Beak::Needle,
                               .beakLength = 34,
                               .scales = false};
// The two back fins stand 0.2 apart. The second has the same span as the fin below, 0.7 to 0.79,
// so the two should be moved together.
constexpr FishBody kBarracuda = {.humpAt = 0.45,
                                 .bluntness = 0.55,
                                 .tailRoot = 0.36,
                                 .tailHeight = 1.2,
                                 .back = {{0.42, 0.5, 0.11, Triangle}, {0.7, 0.79, 0.12, Triangle}},
                                 .under = {{0.7, 0.79, 0.11, Triangle}},
                                 .pelvicAt = 0.38,
                                 .snout = 0.08,
                                 .snoutTip = 0.2,
                                 .teeth = true};
// Both ribbons end at 0.97, just short of the tail root at 1, and the small round tail follows
// closely. The snout is only 0.03 long and keeps the default tip of 0.1.
constexpr FishBody kArapaima = {.humpAt = 0.45,
                                .bluntness = 0.5,
                                .tailRoot = 0.3,
                                .tail = Round,
                                .tailHeight = 0.7,
                                .back = {{0.7, 0.97, 0.1, Ribbon}},
                                .under = {{0.72, 0.97, 0.09, Ribbon}},
                                .pelvicAt = 0.6,
                                .snout = 0.03};
// The ribbon on the back covers 0.63 of the body, from 0.32 to 0.95. The pelvic fins sit far
// forward at 0.36, ahead of the fin below.
constexpr FishBody kSnakehead = {.humpAt = 0.28,
                                 .bluntness = 0.5,
                                 .tailRoot = 0.42,
                                 .tail = Round,
                                 .tailHeight = 0.85,
                                 .back = {{0.32, 0.95, 0.12, Ribbon}},
                                 .under = {{0.52, 0.94, 0.1, Ribbon}},
                                 .pelvicAt = 0.36,
                                 .mouth = Mouth::Wide};
// Keeps the long ribbon on the back but shortens the lower fin from 0.42 to 0.1 of the body.
constexpr FishBody kBowfin = Changed(kSnakehead, [](FishBody& b) {
    b.humpAt = 0.38;
    // No shape is named, so this fin becomes Soft; the Ribbon of kSnakehead is not carried over.
    b.under[0] = {0.7, 0.8, 0.1};
    b.pelvicAt = 0.52;
});
// Teeth, adipose fin and wide mouth are all off or different by default and have to be named.
// kGoldenDorado takes over the last two.
constexpr FishBody kTigerfish = {.humpAt = 0.4,
                                 .bluntness = 0.7,
                                 .tailRoot = 0.26,
                                 .tailHeight = 1.15,
                                 .back = {{0.46, 0.55, 0.18, Triangle}},
                                 .under = {{0.7, 0.82, 0.13, Triangle}},
                                 .adiposeFin = true,
                                 .mouth = Mouth::Wide,
                                 .teeth = true};
// Takes the teeth away and restores the normal tail height of 1, on a thicker root.
constexpr FishBody kGoldenDorado = Changed(kTigerfish, [](FishBody& b) {
    b.teeth = false;
    b.tailRoot = 0.34;
    b.tailHeight = 1;
});

// Catfish
constexpr FishBody kCatfish = {.humpAt = 0.2,
                               .bluntness = 0.5,
                               .tailRoot = 0.22,
                               .tail = Round,
                               .tailHeight = 0.8,
                               .back = {{0.26, 0.32, 0.12, Triangle}},
                               .under = {{0.45, 0.96, 0.1, Ribbon}},
                               .pelvicAt = 0.4,
                               .mouth = Mouth::Wide,
                               .barbels = 4,
                               .barbelLength = 15,
                               .scales = false,
                               .eyeSize = 0.7};
// Leaves the tail at its default, Forked. Its own fins, adipose fin and barbels keep it apart from
// kCatfish, so it is not a copy of that plan.
constexpr FishBody kChannelCatfish = {.humpAt = 0.3,
                                      .bluntness = 0.6,
                                      .tailRoot = 0.3,
                                      .back = {{0.3, 0.38, 0.18, Triangle}},
                                      .under = {{0.62, 0.84, 0.13}},
                                      .adiposeFin = true,
                                      .mouth = Mouth::Under,
                                      .barbels = 4,
                                      .barbelLength = 13,
                                      .scales = false,
                                      .eyeSize = 0.85};
// Only the tail differs; the adipose fin and four barbels stay.
constexpr FishBody kBullheadCatfish = Changed(kChannelCatfish, [](FishBody& b) {
    b.tail = Square;
    b.tailHeight = 0.85;
});

// Sturgeons
constexpr FishBody kSturgeon = {.humpAt = 0.3,
                                .bluntness = 0.7,
                                .tailRoot = 0.24,
                                .tail = Shark,
                                .back = {{0.76, 0.87, 0.13, Triangle}},
                                .under = {{0.82, 0.9, 0.09, Triangle}},
                                .pelvicAt = 0.66,
                                .mouth = Mouth::Under,
                                .snout = 0.12,
                                .snoutTip = 0.06,
                                .barbels = 3,
                                .scales = false,
                                .eyeSize = 0.7};
// Half the snout length of kSturgeon, 0.06 instead of 0.12. The thin tip stays, so the snout is
// shorter but still pointed.
constexpr FishBody kBluntSturgeon = Changed(kSturgeon, [](FishBody& b) { b.snout = 0.06; });
// One and a half times the snout of kSturgeon, 0.18 instead of 0.12.
constexpr FishBody kLongSturgeon = Changed(kSturgeon, [](FishBody& b) { b.snout = 0.18; });
// Changes the tip as well as the length: 0.2 of the depth instead of 0.06 makes the end broad, not
// pointed.
constexpr FishBody kShovelnose = Changed(kSturgeon, [](FishBody& b) {
    b.snout = 0.2;
    b.snoutTip = 0.2;
});
// Combines a snout with a beak: the head first narrows over 0.14 of the body to 0.28 of the depth,
// and the paddle adds 44 canvas units, more than a fifth of the canvas width. A longer body has to
// share the canvas with it.
constexpr FishBody kPaddlefish = {.humpAt = 0.36,
                                  .bluntness = 0.6,
                                  .tailRoot = 0.24,
                                  .tail = Shark,
                                  .back = {{0.66, 0.78, 0.14, Triangle}},
                                  .under = {{0.7, 0.8, 0.12, Triangle}},
                                  .pelvicAt = 0.56,
                                  .mouth = Mouth::Under,
                                  .snout = 0.14,
                                  .snoutTip = 0.28,
                                  .beak = Beak::Paddle,
                                  .beakLength = 44,
                                  .scales = false,
                                  .eyeSize = 0.6};

// Snake-like fish
constexpr FishBody kEel = {.humpAt = 0.3,
                           .bluntness = 0.6,
                           .tailRoot = 0.5,
                           .tail = Pointed,
                           .back = {{0.3, 1, 0.06, Ribbon}},
                           .under = {{0.45, 1, 0.05, Ribbon}},
                           .pelvicAt = 0,
                           .pectoralSize = 0.8,
                           .scales = false,
                           .eyeSize = 0.8,
                           .bend = 26};
// Has no paired fins at all: pelvicAt and pectoralSize are both 0, and neither is 0 by default.
// The two sails on the back are separated by a narrow gap, 0.68 to 0.7.
constexpr FishBody kLamprey = {.humpAt = 0.3,
                               .bluntness = 0.35,
                               .tailRoot = 0.45,
                               .tail = Pointed,
                               .back = {{0.5, 0.68, 0.07, Sail}, {0.7, 0.98, 0.08, Sail}},
                               .under = {{0.85, 1, 0.03, Ribbon}},
                               .pelvicAt = 0,
                               .pectoralSize = 0,
                               .mouth = Mouth::Under,
                               .scales = false,
                               .eyeSize = 0.8,
                               .bend = 22};
// The empty list for the fins below is needed. Leaving the field out would bring back the default
// fin at 0.7 to 0.82, while an empty list gives every slot height 0. The tail root, a tenth of the
// depth, is the thinnest in the table.
constexpr FishBody kHairtail = {.humpAt = 0.25,
                                .bluntness = 0.7,
                                .tailRoot = 0.1,
                                .tail = Pointed,
                                .back = {{0.14, 0.97, 0.07, Ribbon}},
                                .under = {},
                                .pelvicAt = 0,
                                .pectoralSize = 0.7,
                                .mouth = Mouth::Wide,
                                .snout = 0.03,
                                .teeth = true,
                                .scales = false,
                                .eyeSize = 1.2,
                                .bend = 10};

// Cod and its kin
constexpr FishBody kCod = {.humpAt = 0.34,
                           .bluntness = 0.7,
                           .bellyShare = 1.1,
                           .tailRoot = 0.18,
                           .tail = Square,
                           .tailHeight = 0.9,
                           .back = {{0.28, 0.43, 0.15, Sail}, {0.46, 0.66, 0.13}, {0.7, 0.86, 0.11}},
                           .under = {{0.48, 0.66, 0.12}, {0.7, 0.86, 0.1}},
                           .pelvicAt = 0.28,
                           .mouth = Mouth::Wide,
                           .barbels = 1,
                           .scales = false,
                           .eyeSize = 1.1};
// A short soft fin is followed by a ribbon from 0.47 to 0.97, with a matching ribbon below. The
// single barbel has the default length of 8 canvas units.
constexpr FishBody kBurbot = {.humpAt = 0.26,
                              .bluntness = 0.6,
                              .tailRoot = 0.3,
                              .tail = Round,
                              .tailHeight = 0.8,
                              .back = {{0.34, 0.44, 0.09}, {0.47, 0.97, 0.1, Ribbon}},
                              .under = {{0.5, 0.97, 0.09, Ribbon}},
                              .pelvicAt = 0.3,
                              .mouth = Mouth::Wide,
                              .barbels = 1,
                              .scales = false};

// Herring and other small fish of the open water
constexpr FishBody kHerring = {.humpAt = 0.42,
                               .bellyShare = 1.12,
                               .tailRoot = 0.2,
                               .back = {{0.46, 0.58, 0.13, Triangle}},
                               .under = {{0.72, 0.86, 0.08}},
                               .mouth = Mouth::Upturned};
// A bellyShare of 0.95 turns the hanging belly of kHerring, 1.12, into one slightly flatter than
// the back.
constexpr FishBody kAnchovy = Changed(kHerring, [](FishBody& b) {
    b.mouth = Mouth::Wide;
    b.bellyShare = 0.95;
    b.eyeSize = 1.3;
});
// A tailHeight of 1.25 is the largest in the table, a quarter above the default.
constexpr FishBody kTarpon = {.humpAt = 0.42,
                              .bellyShare = 1.12,
                              .tailRoot = 0.24,
                              .tailHeight = 1.25,
                              .back = {{0.46, 0.57, 0.2, Triangle}},
                              .under = {{0.68, 0.84, 0.15, Triangle}},
                              .mouth = Mouth::Upturned,
                              .eyeSize = 1.2};
// The fin below is short and far back, 0.78 to 0.84, well behind the back fin that ends at 0.54.
constexpr FishBody kBonefish = {.humpAt = 0.36,
                                .bluntness = 0.85,
                                .tailRoot = 0.24,
                                .tailHeight = 1.15,
                                .back = {{0.42, 0.54, 0.16, Triangle}},
                                .under = {{0.78, 0.84, 0.08, Triangle}},
                                .mouth = Mouth::Under,
                                .eyeSize = 1.2};
// The second back fin and the one below start together at 0.66. Their ends differ by only 0.01.
constexpr FishBody kMullet = {.humpAt = 0.4,
                              .bluntness = 0.55,
                              .tailRoot = 0.36,
                              .back = {{0.38, 0.47, 0.14, Spiny}, {0.66, 0.76, 0.13, Triangle}},
                              .under = {{0.66, 0.77, 0.12, Triangle}}};
// A larger bluntness means a more pointed head, so going from 0.55 to 0.85 sharpens the nose.
constexpr FishBody kSharpnoseMullet = Changed(kMullet, [](FishBody& b) { b.bluntness = 0.85; });

// Mackerel and other fast hunters of the sea
constexpr FishBody kMackerel = {.humpAt = 0.42,
                                .tailRoot = 0.14,
                                .back = {{0.34, 0.46, 0.15, Triangle}, {0.6, 0.68, 0.08, Triangle}},
                                .under = {{0.62, 0.7, 0.07, Triangle}},
                                .pelvicAt = 0.36,
                                .scales = false};
// The only plan with a Lunate tail. The long first fin ends at 0.54 and the second begins at 0.57,
// so a small gap keeps them apart.
constexpr FishBody kBonito = {.humpAt = 0.42,
                              .tailRoot = 0.12,
                              .tail = Lunate,
                              .back = {{0.3, 0.54, 0.12, Triangle}, {0.57, 0.66, 0.11, Triangle}},
                              .under = {{0.62, 0.7, 0.1, Triangle}},
                              .pelvicAt = 0.34,
                              .mouth = Mouth::Wide,
                              .scales = false};
// The front fin is spiny and low, 0.08, and the soft one behind it is taller at 0.13 and three
// times as long or nearly so. The lower fin ends with it at 0.84.
constexpr FishBody kBluefish = {.humpAt = 0.4,
                                .tailRoot = 0.24,
                                .back = {{0.32, 0.45, 0.08, Spiny}, {0.48, 0.84, 0.13}},
                                .under = {{0.54, 0.84, 0.12}},
                                .pelvicAt = 0.34,
                                .mouth = Mouth::Wide,
                                .teeth = true};
// Second back fin and lower fin both taper to an end at 0.88, close to a thin tail root of 0.13.
// Scales stay on, unlike in kMackerel.
constexpr FishBody kHorseMackerel = {.humpAt = 0.38,
                                     .tailRoot = 0.13,
                                     .back = {{0.32, 0.45, 0.14, Spiny}, {0.48, 0.88, 0.12, Triangle}},
                                     .under = {{0.52, 0.88, 0.11, Triangle}},
                                     .pelvicAt = 0.36,
                                     .eyeSize = 1.3};
// One sail covers 0.81 of the body, from 0.14 to 0.95. The deepest point at 0.2 and the low
// bluntness make a high, steep forehead.
constexpr FishBody kDolphinfish = {.humpAt = 0.2,
                                   .bluntness = 0.45,
                                   .tailRoot = 0.12,
                                   .tailHeight = 1.2,
                                   .back = {{0.14, 0.95, 0.16, Sail}},
                                   .under = {{0.55, 0.94, 0.08, Ribbon}},
                                   .pelvicAt = 0.28,
                                   .scales = false};

// Perch-like fish: a spiny fin and a soft one on the back
constexpr FishBody kPerch = {
    .humpAt = 0.38, .back = {{0.3, 0.56, 0.2, Spiny}, {0.59, 0.74, 0.14}}, .pelvicAt = 0.36};
// Sets single heights instead of whole fins, so each keeps its place and shape. The fin below
// grows from the default 0.12 to 0.22 and still runs from 0.7 to 0.82.
constexpr FishBody kLongfinPerch = Changed(kPerch, [](FishBody& b) {
    b.back[0].height = 0.28;
    b.back[1].height = 0.24;
    b.under[0].height = 0.22;
    b.tailHeight = 1.2;
});
// A bluntness of 0.95 gives a long pointed head. The lower fin is the default one, which ends a
// little behind the second back fin at 0.78.
constexpr FishBody kZander = {.humpAt = 0.4,
                              .bluntness = 0.95,
                              .tailRoot = 0.34,
                              .back = {{0.28, 0.52, 0.17, Spiny}, {0.55, 0.78, 0.14}},
                              .pelvicAt = 0.34,
                              .mouth = Mouth::Wide,
                              .eyeSize = 1.15};
// Moves the deepest point forward from 0.4 to 0.28 and the mouth to the underside; fins and eyes
// stay.
constexpr FishBody kZingel = Changed(kZander, [](FishBody& b) {
    b.humpAt = 0.28;
    b.mouth = Mouth::Under;
});
// The soft fin behind is half as high again as the spiny one, 0.18 against 0.12. In kSeaBass the
// front fin is the taller.
constexpr FishBody kBlackBass = {.humpAt = 0.4,
                                 .bluntness = 0.75,
                                 .tailRoot = 0.36,
                                 .tailHeight = 0.85,
                                 .back = {{0.34, 0.55, 0.12, Spiny}, {0.57, 0.76, 0.18}},
                                 .under = {{0.64, 0.78, 0.14}},
                                 .pelvicAt = 0.36,
                                 .mouth = Mouth::Wide};
constexpr FishBody kSeaBass = {.humpAt = 0.38,
                               .bluntness = 0.8,
                               .tailRoot = 0.32,
                               .back = {{0.3, 0.5, 0.17, Spiny}, {0.54, 0.74, 0.14}},
                               .under = {{0.64, 0.76, 0.13}},
                               .pelvicAt = 0.34,
                               .mouth = Mouth::Wide};
// The only plan with a bluntness above 1, so 1 is no upper limit for this field. The mouth stays
// wide and both back fins stay as they are.
constexpr FishBody kBarramundi = Changed(kSeaBass, [](FishBody& b) {
    b.bluntness = 1.05;
    b.tail = Round;
    b.tailHeight = 0.85;
    b.eyeSize = 0.85;
});
// The spiny fin ends at 0.6 exactly where the soft one begins, so the two join. Whoever moves one
// end has to move the other start.
constexpr FishBody kSunfish = {.humpAt = 0.42,
                               .bluntness = 0.72,
                               .tail = Square,
                               .tailHeight = 0.7,
                               .back = {{0.34, 0.6, 0.12, Spiny}, {0.6, 0.8, 0.15}},
                               .under = {{0.6, 0.8, 0.14}},
                               .pelvicAt = 0.36,
                               .eyeSize = 1.1};
// Both back fins are replaced together so that they still meet, now at 0.56 instead of 0.6. The
// sail below, 0.54 to 0.84 and 0.19 high, nearly mirrors the one above.
constexpr FishBody kCrappie = Changed(kSunfish, [](FishBody& b) {
    b.bluntness = 0.95;
    // The shape is written again because a Fin without one would be Soft.
    b.back[0] = {0.42, 0.56, 0.14, Spiny};
    b.back[1] = {0.56, 0.82, 0.2, Sail};
    b.under[0] = {0.54, 0.84, 0.19, Sail};
    b.mouth = Mouth::Upturned;
});
// The flat belly, 0.85, goes with a mouth on the underside; kWeakfish changes both back together.
// The second back fin is far longer than the fin below, 0.39 against 0.09.
constexpr FishBody kDrum = {.humpAt = 0.34,
                            .bluntness = 0.75,
                            .bellyShare = 0.85,
                            .tailRoot = 0.26,
                            .tail = Square,
                            .tailHeight = 0.8,
                            .back = {{0.28, 0.45, 0.18, Spiny}, {0.47, 0.86, 0.12}},
                            .under = {{0.66, 0.75, 0.13}},
                            .pelvicAt = 0.34,
                            .mouth = Mouth::Under};
// One barbel of the default length, 8 canvas units.
constexpr FishBody kBeardedDrum = Changed(kDrum, [](FishBody& b) { b.barbels = 1; });
constexpr FishBody kWeakfish = Changed(kDrum, [](FishBody& b) {
    b.bellyShare = 1;
    b.mouth = Mouth::Wide;
});
// Base of kComber and kRockfish, and by way of the latter of kScorpionfish. The two back fins join
// at 0.58.
constexpr FishBody kGrouper = {.humpAt = 0.36,
                               .bluntness = 0.6,
                               .tailRoot = 0.34,
                               .tail = Round,
                               .tailHeight = 0.85,
                               .back = {{0.3, 0.58, 0.14, Spiny}, {0.58, 0.82, 0.15}},
                               .under = {{0.66, 0.8, 0.14}},
                               .pelvicAt = 0.34,
                               .mouth = Mouth::Wide,
                               .eyeSize = 1.1};
constexpr FishBody kComber = Changed(kGrouper, [](FishBody& b) {
    b.bluntness = 0.8;
    b.tail = Square;
});
// The spiny fin now starts at 0.26 but still ends at 0.58, because the soft fin taken from
// kGrouper begins there.
constexpr FishBody kRockfish = Changed(kGrouper, [](FishBody& b) {
    b.back[0] = {0.26, 0.58, 0.17, Spiny};
    b.tail = Square;
    b.mouth = Mouth::Upturned;
    b.eyeSize = 1.5;
});
// A third step: kGrouper, kRockfish, then this. Round tail and wide mouth are set back to what
// kGrouper had, since kRockfish changed them, while the eye size of 1.5 is kept.
constexpr FishBody kScorpionfish = Changed(kRockfish, [](FishBody& b) {
    b.humpAt = 0.3;
    b.tail = Round;
    // Only the height rises, from 0.17 to 0.22. The span 0.26 to 0.58 and the spiny edge come from
    // kRockfish.
    b.back[0].height = 0.22;
    b.pectoralSize = 1.4;
    b.mouth = Mouth::Wide;
    b.scales = false;
});
// The back fins join at 0.56. Tail and tail root are the defaults.
constexpr FishBody kSnapper = {.humpAt = 0.34,
                               .bluntness = 0.75,
                               .bellyShare = 0.9,
                               .back = {{0.3, 0.56, 0.14, Spiny}, {0.56, 0.82, 0.13}},
                               .under = {{0.66, 0.8, 0.13}},
                               .pelvicAt = 0.36,
                               .mouth = Mouth::Wide};
// The joined back fins and the lower fin all end at 0.84, which leaves the thin tail root bare.
constexpr FishBody kSeaBream = {.humpAt = 0.36,
                                .bluntness = 0.65,
                                .tailRoot = 0.2,
                                .back = {{0.3, 0.6, 0.13, Spiny}, {0.6, 0.84, 0.1}},
                                .under = {{0.62, 0.84, 0.09}},
                                .pelvicAt = 0.36,
                                .eyeSize = 1.15};
constexpr FishBody kDentex = Changed(kSeaBream, [](FishBody& b) { b.teeth = true; });
constexpr FishBody kPicarel = Changed(kSeaBream, [](FishBody& b) {
    b.bluntness = 0.85;
    b.eyeSize = 1.3;
});
// Unlike in the plans above, a wide gap from 0.46 to 0.6 parts the two back fins. The barbels are
// longer than the default, 11 canvas units instead of 8.
constexpr FishBody kRedMullet = {.humpAt = 0.32,
                                 .bluntness = 0.5,
                                 .bellyShare = 0.85,
                                 .tailRoot = 0.26,
                                 .back = {{0.32, 0.46, 0.17, Spiny}, {0.6, 0.74, 0.13, Triangle}},
                                 .under = {{0.62, 0.74, 0.11, Triangle}},
                                 .pelvicAt = 0.36,
                                 .mouth = Mouth::Under,
                                 .barbels = 2,
                                 .barbelLength = 11,
                                 .eyeSize = 1.1};
// The largest eyes in the table, 1.7 times the usual size. Here the fin behind is the taller one,
// 0.2 against 0.16.
constexpr FishBody kSquirrelfish = {.humpAt = 0.38,
                                    .tailRoot = 0.18,
                                    .back = {{0.28, 0.58, 0.16, Spiny}, {0.62, 0.78, 0.2, Triangle}},
                                    .under = {{0.64, 0.78, 0.15, Triangle}},
                                    .pelvicAt = 0.36,
                                    .eyeSize = 1.7};
// The pointed fins at the rear stand higher than the spiny front, 0.2 above and 0.17 below against
// 0.13.
constexpr FishBody kDamselfish = {.humpAt = 0.4,
                                  .bluntness = 0.65,
                                  .tailHeight = 1.1,
                                  .back = {{0.3, 0.62, 0.13, Spiny}, {0.62, 0.82, 0.2, Triangle}},
                                  .under = {{0.6, 0.8, 0.17, Triangle}},
                                  .pelvicAt = 0.36,
                                  .eyeSize = 1.25};
constexpr FishBody kWrasse = {.humpAt = 0.38,
                              .bluntness = 0.85,
                              .tailRoot = 0.38,
                              .tail = Round,
                              .tailHeight = 0.85,
                              .back = {{0.28, 0.62, 0.11, Spiny}, {0.62, 0.86, 0.14}},
                              .under = {{0.62, 0.84, 0.13}},
                              .pelvicAt = 0.34};
// A single even ribbon takes the place of the spiny and soft pair of kWrasse, so this plan is
// written out and not copied.
constexpr FishBody kRainbowWrasse = {.humpAt = 0.4,
                                     .bluntness = 0.75,
                                     .tailRoot = 0.45,
                                     .tail = Round,
                                     .tailHeight = 0.8,
                                     .back = {{0.26, 0.92, 0.12, Ribbon}},
                                     .under = {{0.52, 0.92, 0.1, Ribbon}},
                                     .pelvicAt = 0.3,
                                     .scales = false};
// The back fins join at 0.62, which is also where the lower fin starts.
constexpr FishBody kCichlid = {.humpAt = 0.36,
                               .bluntness = 0.65,
                               .tailRoot = 0.35,
                               .tail = Square,
                               .tailHeight = 0.85,
                               .back = {{0.28, 0.62, 0.13, Spiny}, {0.62, 0.86, 0.2, Triangle}},
                               .under = {{0.62, 0.84, 0.17, Triangle}},
                               .pelvicAt = 0.36};
// The lower fin is left at its default and so ends at 0.82, level with the second back fin. Moving
// that fin, or changing the default, breaks the match.
constexpr FishBody kPeacockBass = {.humpAt = 0.36,
                                   .bluntness = 0.6,
                                   .tailRoot = 0.35,
                                   .tail = Square,
                                   .back = {{0.32, 0.58, 0.14, Spiny}, {0.6, 0.82, 0.17}},
                                   .pelvicAt = 0.36,
                                   .mouth = Mouth::Wide};
// Stretches the head: the deepest point goes back from 0.36 to 0.44 and the bluntness rises from
// 0.6 to 0.95.
constexpr FishBody kPikeBass = Changed(kPeacockBass, [](FishBody& b) {
    b.humpAt = 0.44;
    b.bluntness = 0.95;
});

// Fish of the bottom
constexpr FishBody kGoby = {.humpAt = 0.26,
                            .bluntness = 0.5,
                            .tailRoot = 0.4,
                            .tail = Round,
                            .tailHeight = 0.8,
                            .back = {{0.3, 0.43, 0.14, Spiny}, {0.47, 0.88, 0.13, Ribbon}},
                            .under = {{0.55, 0.87, 0.11, Ribbon}},
                            .pelvicAt = 0.3,
                            .pectoralSize = 1.3,
                            .mouth = Mouth::Wide,
                            .eyeSize = 1.1};
// Nearly halves the tail root, from 0.4 to 0.22, so the body tapers from a big head. Fins above
// and below remain those of kGoby.
constexpr FishBody kSculpin = Changed(kGoby, [](FishBody& b) {
    b.humpAt = 0.22;
    b.tailRoot = 0.22;
    b.pectoralSize = 1.6;
    b.scales = false;
});
// Both ribbons give way to short fins.
constexpr FishBody kSleeper = Changed(kGoby, [](FishBody& b) {
    b.humpAt = 0.32;
    // Slot 1 is the second back fin; the spiny one in slot 0 stays. With no shape named this is
    // Soft, and it starts at 0.5, clear of the spiny fin that ends at 0.43.
    b.back[1] = {0.5, 0.7, 0.17};
    b.under[0] = {0.58, 0.72, 0.14};
});
// The pectoral fins are the largest in the table, more than twice the usual size.
constexpr FishBody kGurnard = {.humpAt = 0.24,
                               .bluntness = 0.75,
                               .bellyShare = 0.9,
                               .tailRoot = 0.2,
                               .tail = Square,
                               .back = {{0.28, 0.42, 0.2, Spiny}, {0.46, 0.88, 0.12, Ribbon}},
                               .under = {{0.48, 0.88, 0.1, Ribbon}},
                               .pelvicAt = 0.3,
                               .pectoralSize = 2.1,
                               .eyeSize = 1.3};
// Both back fins are ribbons here, with no spiny edge, and a gap of only 0.02 between them.
constexpr FishBody kGreenling = {.humpAt = 0.36,
                                 .bluntness = 0.75,
                                 .tailRoot = 0.3,
                                 .tail = Square,
                                 .back = {{0.26, 0.56, 0.14, Ribbon}, {0.58, 0.9, 0.15, Ribbon}},
                                 .under = {{0.52, 0.9, 0.1, Ribbon}},
                                 .pelvicAt = 0.32,
                                 .pectoralSize = 1.3};
// One ribbon runs from the deepest point at 0.2 nearly to the tail. The pelvic fins are switched
// off by the 0, but the pectoral fins are larger than usual.
constexpr FishBody kWolffish = {.humpAt = 0.2,
                                .bluntness = 0.42,
                                .tailRoot = 0.2,
                                .tail = Round,
                                .tailHeight = 0.65,
                                .back = {{0.2, 0.97, 0.14, Ribbon}},
                                .under = {{0.5, 0.96, 0.1, Ribbon}},
                                .pelvicAt = 0,
                                .pectoralSize = 1.4,
                                .mouth = Mouth::Wide,
                                .teeth = true,
                                .scales = false};
// The rear fins face each other with one span, 0.74 to 0.88, above and below. The front one is a
// low hump of 0.08.
constexpr FishBody kLumpfish = {.humpAt = 0.42,
                                .bluntness = 0.55,
                                .tailRoot = 0.22,
                                .tail = Square,
                                .tailHeight = 0.55,
                                .back = {{0.25, 0.6, 0.08, Sail}, {0.74, 0.88, 0.14}},
                                .under = {{0.74, 0.88, 0.13}},
                                .pelvicAt = 0.3,
                                .scales = false};
// A bellyShare of 1.25 gives the round, hanging belly. There is nothing on the back before 0.76,
// and the small tail has just over half the usual height.
constexpr FishBody kPuffer = {.humpAt = 0.42,
                              .bluntness = 0.6,
                              .bellyShare = 1.25,
                              .tailRoot = 0.2,
                              .tail = Square,
                              .tailHeight = 0.55,
                              .back = {{0.76, 0.85, 0.14}},
                              .under = {{0.78, 0.86, 0.12}},
                              .pelvicAt = 0,
                              .scales = false,
                              .eyeSize = 1.3};
// The three back slots hold two short spines, each 0.05 long, and a real fin behind them. Drawing
// the spines as separate Triangle fins leaves clear gaps, 0.37 to 0.46 and 0.51 to 0.62, but no
// slot is free for another.
constexpr FishBody kStickleback = {
    .humpAt = 0.42,
    .tailRoot = 0.14,
    .tail = Square,
    .tailHeight = 0.8,
    .back = {{0.32, 0.37, 0.12, Triangle}, {0.46, 0.51, 0.13, Triangle}, {0.62, 0.86, 0.13, Triangle}},
    .under = {{0.66, 0.86, 0.11, Triangle}},
    .pelvicAt = 0.44,
    .scales = false,
    .eyeSize = 1.5};

} // namespace art::body
