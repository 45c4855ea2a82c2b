/*
 * Draws a jointed figure of an angler in vector shapes. The parts share one coordinate system,
 * with the body's middle at x = 65, so a hat, head, jacket, trousers and boots from different
 * looks fit together. kParts gives the parts' joints, bounds and drawing order, and kLooks gives
 * the colours and kinds. Functions that draw parts fetch a look by its number and hand it to
 * DrawPart, which calls the drawing function for that part. Later shapes cover earlier ones, so
 * the order of calls matters throughout.
 */
#include "art/angler/Angler.h"

#include <algorithm>

namespace art {

namespace {

// One skin for all looks: a head may be worn with any jacket, whose arms show skin too.
constexpr Colour kSkin = 0xf0c09a;
constexpr Colour kSkinShade = 0xd89a74;

// The right arm mirrors the left about x = 65, so the x values of a pair add up to 130: 47 and 83,
// 37 and 93, 38 and 92. The same points are the ends of the drawn limbs and the joints in kParts,
// so change them in pairs.
constexpr Point kLeftShoulder = {47, 76};
constexpr Point kLeftElbow = {37, 93};
constexpr Point kLeftWrist = {38, 110};
constexpr Point kRightShoulder = {83, 76};
constexpr Point kRightElbow = {93, 93};
constexpr Point kRightWrist = {92, 110};

// The order is the drawing order, from back to front: the arms come first so that the jacket
// covers the shoulders, the trousers come before the jacket so that its hem lies over the waist,
// and the hat comes last. The bounds are x, y, width and height: the jacket's run from x 34 to 96
// and y 58 to 130. An icon gets just these bounds, so they have to grow when a shape outgrows
// them.
constexpr AnglerPartInfo kParts[] = {
    {AnglerPart::LeftUpperArm, "LeftUpperArm", kLeftShoulder, {26, 64, 34, 40}},
    {AnglerPart::LeftLowerArm, "LeftLowerArm", kLeftElbow, {24, 82, 28, 38}},
    {AnglerPart::LeftHand, "LeftHand", kLeftWrist, {26, 102, 24, 22}},
    {AnglerPart::RightUpperArm, "RightUpperArm", kRightShoulder, {70, 64, 34, 40}},
    {AnglerPart::RightLowerArm, "RightLowerArm", kRightElbow, {78, 82, 28, 38}},
    {AnglerPart::RightHand, "RightHand", kRightWrist, {80, 102, 24, 22}},
    {AnglerPart::Trousers, "Trousers", {65, 116}, {36, 108, 58, 58}},
    {AnglerPart::Boots, "Boots", {65, 158}, {34, 136, 62, 42}},
    {AnglerPart::Jacket, "Jacket", {65, 116}, {34, 58, 62, 72}},
    {AnglerPart::Head, "Head", {65, 66}, {32, 12, 66, 72}},
    {AnglerPart::Hat, "Hat", {65, 34}, {24, 0, 82, 50}},
};

// Long also changes the face, with lashes, thinner brows and redder lips. Short and White draw the
// same shapes and differ only in the colour given by the look.
enum class Hair { Short, Long, White, Curly };
enum class HatKind { None, Brimmed, Captain, Knitted, FurCap, Straw, Bucket, Tricorn };
enum class JacketKind { Shirt, Vest, Coat, Hooded, Parka, Flowers, Camouflage, Pirate };
enum class TrouserKind { Plain, Shorts, Pockets, Striped };
enum class BootKind { Shoes, Rubber, Sandals, Fur, Buckled };

// The meaning of trim depends on the jacket's kind: stripes on the shirt, the whole vest, the
// coat's buttons, the parka's fur, petals, patches, or the pirate's edging and buckle. Long
// sleeves use it for the cuff as well.
struct AnglerLook {
    std::string_view name;
    Hair hair;
    Colour hairColour;
    bool hasBeard;
    HatKind hatKind;
    Colour hat;
    JacketKind jacketKind;
    Colour jacket;
    Colour trim;
    bool hasShortSleeves;
    TrouserKind trouserKind;
    Colour trousers;
    BootKind bootKind;
    Colour boots;
};

// A look's place in this table is the number that outfits and icons use, so moving an entry
// changes what existing numbers show. Beginner's hat colour has no effect, because HatKind::None
// draws nothing.
constexpr AnglerLook kLooks[kAnglerLookCount] = {
    {"Beginner", Hair::Short, 0x7a4a22, false, HatKind::None, 0x000000, JacketKind::Shirt, 0xe4e8ea, 0x8a98a4,
     true, TrouserKind::Plain, 0x5a6c86, BootKind::Shoes, 0x8a5a3a},
    {"Polar", Hair::Short, 0x2a2226, true, HatKind::FurCap, 0x7a5638, JacketKind::Parka, 0xd8642c, 0xf0e6d6,
     false, TrouserKind::Pockets, 0x3a4250, BootKind::Fur, 0x8a7a68},
    {"Tropical", Hair::Curly, 0xe0b45a, false, HatKind::Straw, 0xeccb7a, JacketKind::Flowers, 0x2e9aa4,
     0xf8d04a, true, TrouserKind::Shorts, 0xe8dcc0, BootKind::Sandals, 0x9a5a2c},
    {"Pirate", Hair::Long, 0x8e2f1c, false, HatKind::Tricorn, 0x2a2430, JacketKind::Pirate, 0x8e1c2a,
     0xe8b840, false, TrouserKind::Striped, 0xece6d8, BootKind::Buckled, 0x33241c},
    {"Angler", Hair::Short, 0x5a3418, true, HatKind::Brimmed, 0xb99a5a, JacketKind::Vest, 0x4a7a4a, 0xc8a860,
     false, TrouserKind::Pockets, 0x6a6448, BootKind::Rubber, 0x3f6b3c},
    {"Captain", Hair::White, 0xdfe3e6, true, HatKind::Captain, 0xf2f4f6, JacketKind::Coat, 0x24385c, 0xe0b43c,
     false, TrouserKind::Plain, 0x2c3444, BootKind::Rubber, 0x23262e},
    {"Traveller", Hair::Long, 0xc2571c, false, HatKind::Knitted, 0x6a4aa8, JacketKind::Hooded, 0xd0446a,
     0xf4c8d4, false, TrouserKind::Plain, 0x3f5c94, BootKind::Rubber, 0xe0a83a},
    {"Ranger", Hair::Short, 0x3a2c22, false, HatKind::Bucket, 0x6a7444, JacketKind::Camouflage, 0x76804c,
     0x3e4a2c, false, TrouserKind::Pockets, 0x565e38, BootKind::Rubber, 0x4a3826},
};

const AnglerLook& LookOf(int look) {
    // Numbers outside the table go to its nearest end: -1 gives the first look and too large a
    // number the last one.
    return kLooks[std::clamp(look, 0, kAnglerLookCount - 1)];
}

// --- Head ---

void DrawHairBehindFace(SvgDrawing& drawing, const AnglerLook& look) {
    // Has to run before the face is drawn, which then covers the middle and leaves hair showing
    // around it. Short and White hair have nothing here.
    const Fill hair = drawing.ShadedDown(look.hairColour, 16, 78);
    if (look.hair == Hair::Long) {
        drawing.Shape("M 41 42 Q 40 17 65 17 Q 90 17 89 42 Q 92 60 90 74 Q 82 80 76 74 L 54 74 Q 48 80 40 74 "
                      "Q 38 60 41 42 Z",
                      hair);
    } else if (look.hair == Hair::Curly) {
        // Three curls a side, mirrored about x = 65: 44 and 86, 42 and 88.
        constexpr Point kCurls[] = {{44, 34}, {42, 44}, {44, 54}, {86, 34}, {88, 44}, {86, 54}};
        for (const Point& curl : kCurls) {
            drawing.Circle(curl, 6.5, look.hairColour, 2);
        }
    }
}

// Comes last in the head, over brow and beard. Long hair gets a fringe of its own; the other kinds
// share the short one.
void DrawFringe(SvgDrawing& drawing, const AnglerLook& look) {
    const Fill hair = drawing.ShadedDown(look.hairColour, 14, 42);
    if (look.hair == Hair::Long) {
        drawing.Shape("M 43 44 Q 40 17 65 17 Q 90 17 87 44 Q 82 40 80 31 Q 66 38 56 30 Q 50 40 43 44 Z", hair,
                      2.2);
    } else {
        drawing.Shape(
            "M 44 41 Q 40 17 65 16 Q 90 17 86 41 L 83 41 Q 82 32 76 29 Q 64 34 53 29 Q 48 32 47 41 Z", hair,
            2.2);
    }
}

void DrawFace(SvgDrawing& drawing, const AnglerLook& look) {
    const bool isWoman = look.hair == Hair::Long;
    // The eyes sit 8 to either side of x = 65. DrawEyelids repeats these centres and has to move
    // with them. The glint is shifted to the upper left in both eyes, so the light seems to come
    // from one side.
    for (const double x : {57.0, 73.0}) {
        drawing.Circle({x, 43}, 2.8, 0x18202e, 0);
        drawing.Circle({x - 0.8, 42}, 1, kWhite, 0);
    }
    if (isWoman) {
        drawing.Line("M 53.4 41.5 l -2.4 -2 M 76.6 41.5 l 2.4 -2", kInk, 1.5);
    }
    // Darker than the hair, so that brows belonging to white or fair hair still show on the skin.
    drawing.Line("M 53 37 Q 57 34 61 36 M 69 36 Q 73 34 77 37", Darker(look.hairColour, 0.3),
                 isWoman ? 1.5 : 2.2);
    drawing.Line("M 65 44 l -2 5 h 3", kSkinShade, 1.7);
    drawing.Ellipse({51, 49}, 3.4, 2.2, 0xec8a78, 0.45);
    drawing.Ellipse({79, 49}, 3.4, 2.2, 0xec8a78, 0.45);
    drawing.Line("M 59 53.5 Q 65 58.5 71 53.5", isWoman ? 0xc0303c : 0x8a3028, 2.2);
}

void DrawBeard(SvgDrawing& drawing, const AnglerLook& look) {
    drawing.Shape(
        "M 45 44 Q 48 47 51 51 Q 58 48 65 50 Q 72 48 79 51 Q 82 47 85 44 Q 87 68 65 71 Q 43 68 45 44 Z",
        drawing.ShadedDown(look.hairColour, 40, 74), 2.2);
    // The beard begins at about y 50 in the middle and covers the mouth that DrawFace drew at
    // 53.5, so a light one is drawn again on top.
    drawing.Line("M 59 55.5 Q 65 60 71 55.5", 0xf4dcd4, 2.4);
}

// Works from back to front: hair, neck, ears, face, features, beard, fringe. The face circle spans
// x 44 to 86 and y 20 to 62, so it hides the top of the neck, which starts at y 56, and the inner
// half of the ears, which are centred on its edge.
void DrawHead(SvgDrawing& drawing, const AnglerLook& look) {
    DrawHairBehindFace(drawing, look);
    drawing.Shape("M 58 56 h 14 v 14 q -7 5 -14 0 z", kSkinShade, 2.2);
    drawing.Circle({44, 45}, 4, kSkin, 2);
    drawing.Circle({86, 45}, 4, kSkin, 2);
    drawing.Circle(
        {65, 41}, 21,
        drawing.Gradient({0, 20}, {0, 64}, {{0, Lighter(kSkin, 0.25)}, {0.5, kSkin}, {1, kSkinShade}}));
    DrawFace(drawing, look);
    if (look.hasBeard) {
        DrawBeard(drawing, look);
    }
    DrawFringe(drawing, look);
}

// --- Hats ---

void DrawBrimmedHat(SvgDrawing& drawing, Colour colour, Colour band) {
    // Crown and band end in straight edges at y 28 and 29. The brim is drawn last because it hides
    // them.
    drawing.Shape("M 44 28 Q 44 8 58 9 Q 65 12 72 9 Q 86 8 86 28 Z", drawing.ShadedDown(colour, 8, 30));
    drawing.Shape("M 44 22 Q 65 16 86 22 V 29 H 44 Z", drawing.ShadedDown(band, 17, 30), 2);
    drawing.Shape(
        "M 30 31 Q 36 25 46 26 Q 65 22 84 26 Q 94 25 100 31 Q 98 37 90 35 Q 65 29 40 35 Q 32 37 30 31 Z",
        drawing.ShadedDown(colour, 22, 37));
}

void DrawCaptainHat(SvgDrawing& drawing, Colour colour) {
    drawing.Shape("M 42 24 Q 34 12 44 9 Q 65 2 86 9 Q 96 12 88 24 Z", drawing.ShadedDown(colour, 0, 34));
    // The same blue as the Captain's jacket in kLooks, but written out here, so it doesn't follow
    // a change there.
    drawing.Shape("M 42 22 Q 65 16 88 22 V 31 Q 65 25 42 31 Z", 0x24385c);
    drawing.Shape("M 46 30 Q 65 24 84 30 Q 80 38 65 37 Q 50 38 46 30 Z", drawing.ShadedDown(0x1c2230, 24, 42),
                  2.2);
    // An anchor in one path: the shaft from y 11 to 20, the curved arms from x 60 to 70, and the
    // crossbar at y 14.
    drawing.Line("M 65 11 v 9 m -5 -3 q 1 5 5 5 q 4 0 5 -5 m -7 -3 h 4", material::kBrass, 1.8);
}

void DrawKnittedHat(SvgDrawing& drawing, Colour colour) {
    drawing.Circle({65, 7}, 5.5, Lighter(colour, 0.5), 2.2);
    drawing.Shape("M 43 32 Q 42 9 65 9 Q 88 9 87 32 Z", drawing.ShadedDown(colour, 8, 34));
    drawing.Line("M 47 21 l 4 -4 4 4 4 -4 4 4 4 -4 4 4 4 -4 4 4 4 -4", Lighter(colour, 0.7), 2.2);
    drawing.Shape("M 41 27 H 89 Q 91 32 89 36 H 41 Q 39 32 41 27 Z",
                  drawing.ShadedDown(Lighter(colour, 0.3), 26, 38));
    // Ribs of the cuff at x 46, 51 and so on up to 86, nine in all. The limit of 88 keeps them
    // inside the cuff, which ends at about 89.
    for (double x = 46; x < 88; x += 5) {
        drawing.Line(PathData("M", x, "29.5 v 4.4"), Darker(colour, 0.1), 1.2, 0.6);
    }
}

void DrawFurCap(SvgDrawing& drawing, Colour colour) {
    // Ear flaps and front share this one gradient, so they look like a single piece of fur. The
    // flaps reach down to about y 52, over the ears at y 45, which works because the hat is drawn
    // after the head.
    const Fill fur = drawing.ShadedDown(Lighter(colour, 0.25), 16, 58);
    drawing.Shape("M 44 24 Q 44 7 65 7 Q 86 7 86 24 Z", drawing.ShadedDown(colour, 6, 28));
    drawing.Shape("M 42 26 Q 37 34 39 46 Q 40 54 45 52 Q 50 46 48 32 Z M 88 26 Q 93 34 91 46 Q 90 54 85 52 Q "
                  "80 46 82 32 Z",
                  fur);
    drawing.Shape("M 42 34 Q 38 20 46 17 Q 65 11 84 17 Q 92 20 88 34 Q 65 27 42 34 Z", fur);
    for (double x = 48; x < 86; x += 6) {
        drawing.Line(PathData("M", x, "20 l 1.5 6"), Darker(colour, 0.15), 1.3, 0.55);
    }
}

void DrawStrawHat(SvgDrawing& drawing, Colour colour) {
    drawing.Shape("M 46 26 Q 46 8 65 8 Q 84 8 84 26 Z", drawing.ShadedDown(colour, 7, 30));
    drawing.Line("M 50 15 Q 65 10 80 15 M 48 20 Q 65 14 82 20", Darker(colour, 0.25), 1.1, 0.8);
    drawing.Shape("M 45 22 Q 65 17 85 22 V 28 Q 65 23 45 28 Z", 0xd8402c, 2);
    // The brim hides the lower edge of the ribbon. Its weave has to follow it, just as the crown's
    // weave follows the crown, or the fill would cover the lines.
    drawing.Shape("M 26 33 Q 44 21 65 23 Q 86 21 104 33 Q 98 39 84 34 Q 65 29 46 34 Q 32 39 26 33 Z",
                  drawing.ShadedDown(colour, 20, 40));
    drawing.Line("M 34 32.5 Q 50 26 65 26.5 Q 80 26 96 32.5", Darker(colour, 0.25), 1.1, 0.8);
}

void DrawBucketHat(SvgDrawing& drawing, Colour colour) {
    drawing.Shape("M 46 24 L 50 10 Q 65 5 80 10 L 84 24 Z", drawing.ShadedDown(colour, 6, 28));
    // The patches are darker and lighter tones of the hat's own colour, so they follow it when it
    // changes. Those on the crown come before the brim, those on the brim after it.
    drawing.Ellipse({57, 14}, 4.5, 2.6, Darker(colour, 0.4), 0.8);
    drawing.Ellipse({74, 17}, 5, 2.8, Lighter(colour, 0.3), 0.8);
    drawing.Shape("M 46 23 Q 65 18 84 23 L 92 36 Q 65 28 38 36 Z", drawing.ShadedDown(colour, 18, 40));
    drawing.Ellipse({52, 28.5}, 4.5, 2, Darker(colour, 0.4), 0.8);
    drawing.Ellipse({80, 28}, 4, 2, Lighter(colour, 0.3), 0.8);
}

void DrawTricorn(SvgDrawing& drawing, Colour colour) {
    drawing.Shape("M 46 26 Q 48 5 65 5 Q 82 5 84 26 Z", drawing.ShadedDown(colour, 4, 30));
    drawing.Shape("M 28 26 Q 46 22 52 12 Q 65 20 78 12 Q 84 22 102 26 Q 88 36 65 32 Q 42 36 28 26 Z",
                  drawing.ShadedDown(Lighter(colour, 0.1), 10, 36));
    drawing.Line("M 31 25.5 Q 47 22.5 53 14.5 Q 65 22 77 14.5 Q 83 22.5 99 25.5", 0xe8b840, 2);
    // A pale disc above two crossed strokes, which reads as a skull and crossbones at this size.
    drawing.Circle({65, 24.5}, 3.3, 0xf4f2ea, 1.2);
    drawing.Line("M 60.5 30 l 9 -2.4 M 60.5 27.6 l 9 2.4", 0xf4f2ea, 1.6);
}

void DrawHat(SvgDrawing& drawing, const AnglerLook& look) {
    switch (look.hatKind) {
    case HatKind::None:
        // A bare head is a valid choice: the hat's part is still visited but adds no shapes, so
        // its icon comes out empty.
        break;
    case HatKind::Brimmed:
        DrawBrimmedHat(drawing, look.hat, 0x5a4024);
        break;
    case HatKind::Captain:
        DrawCaptainHat(drawing, look.hat);
        break;
    case HatKind::Knitted:
        DrawKnittedHat(drawing, look.hat);
        break;
    case HatKind::FurCap:
        DrawFurCap(drawing, look.hat);
        break;
    case HatKind::Straw:
        DrawStrawHat(drawing, look.hat);
        break;
    case HatKind::Bucket:
        DrawBucketHat(drawing, look.hat);
        break;
    case HatKind::Tricorn:
        DrawTricorn(drawing, look.hat);
        break;
    }
}

// --- Jacket and arms ---

void DrawVest(SvgDrawing& drawing, Colour colour) {
    drawing.Shape(
        "M 47 70 L 58 66 L 65 79 L 72 66 L 83 70 Q 86 92 84 112 H 70 L 65 88 L 60 112 H 46 Q 44 92 47 70 Z",
        drawing.ShadedDown(colour, 64, 114), 2.2);
    drawing.Shape("M 48 94 h 9 v 10 h -9 z M 73 94 h 9 v 10 h -9 z", Darker(colour, 0.2), 1.5);
    drawing.Line("M 48 97 h 9 M 73 97 h 9", kInk, 1.2);
    drawing.Line("M 77 76 l 1 8", 0xd8402c, 2.6);
}

void DrawButtons(SvgDrawing& drawing, Colour colour) {
    // Two columns of three, 7 to either side of the front line at x = 65.
    for (const double x : {58.0, 72.0}) {
        for (const double y : {82.0, 94.0, 106.0}) {
            drawing.Circle({x, y}, 2.2, colour, 1.2);
        }
    }
}

void DrawCoatFront(SvgDrawing& drawing, const AnglerLook& look) {
    drawing.Line("M 65 78 V 121", kInk, 1.6);
    // The lapels follow the front line, as their tips reach down to y 80 and cover its upper end
    // at 78.
    drawing.Shape("M 56 66 L 65 80 L 52 84 L 49 70 Z M 74 66 L 65 80 L 78 84 L 81 70 Z",
                  Lighter(look.jacket, 0.12), 2);
    DrawButtons(drawing, look.trim);
}

void DrawHoodedFront(SvgDrawing& drawing, const AnglerLook& look) {
    drawing.Line("M 65 74 V 121", look.trim, 2.4);
    drawing.Shape("M 46 71 Q 50 61 65 70 Q 80 61 84 71 Q 76 80 65 75 Q 54 80 46 71 Z",
                  drawing.ShadedDown(look.jacket, 58, 84), 2.2);
    drawing.Line("M 59 77 v 10 M 71 77 v 10", look.trim, 1.8);
    drawing.Line("M 50 110 q 6 -12 9 -12 M 80 110 q -6 -12 -9 -12", kInk, 1.6, 0.7);
}

void DrawParkaFront(SvgDrawing& drawing, const AnglerLook& look) {
    drawing.Line("M 65 78 V 119", kInk, 1.8);
    drawing.Line("M 45 93 H 85 M 45 106 H 85", Darker(look.jacket, 0.35), 1.6, 0.7);
    // Used for collar and hem alike. The hem's strip runs from about y 119 to 126 in the middle,
    // so it takes over where the front line stops and covers the jacket's own lower edge.
    const Fill fur = drawing.ShadedDown(look.trim, 62, 84);
    drawing.Shape(
        "M 44 72 Q 46 62 56 66 Q 65 74 74 66 Q 84 62 86 72 Q 84 82 74 79 Q 65 84 56 79 Q 46 82 44 72 Z", fur,
        2.2);
    drawing.Shape("M 43 115 Q 65 123 87 115 V 123 Q 65 130 43 123 Z", fur, 2.2);
}

void DrawFlowers(SvgDrawing& drawing, const AnglerLook& look) {
    constexpr Point kFlowers[] = {{52, 82}, {76, 78}, {58, 102}, {79, 98}, {50, 114}, {70, 114}};
    for (const Point& flower : kFlowers) {
        // Petals of radius 2.2 sit 2.6 from the middle, so neighbours overlap and a gap of 0.4 is
        // left at the centre, which the disc of radius 1.5 then covers.
        for (const Point& petal : {Point{-2.6, 0}, Point{2.6, 0}, Point{0, -2.6}, Point{0, 2.6}}) {
            drawing.Ellipse({flower.x + petal.x, flower.y + petal.y}, 2.2, 2.2, look.trim);
        }
        drawing.Ellipse(flower, 1.5, 1.5, 0xe8502c);
    }
    // Neckline and front line come after the flowers, so that no blossom lies across them.
    drawing.Shape("M 57 67 L 65 82 L 73 67 Q 65 72 57 67 Z", kSkin, 1.8);
    drawing.Line("M 65 82 V 121", Darker(look.jacket, 0.35), 1.4);
}

void DrawCamouflage(SvgDrawing& drawing, const AnglerLook& look) {
    constexpr Point kPatches[] = {{51, 80}, {74, 84}, {58, 95}, {80, 103}, {50, 110}, {69, 114}};
    int index = 0;
    for (const Point& patch : kPatches) {
        // Patches alternate, starting with the trim colour at index 0 and taking a lighter tone of
        // the jacket at index 1.
        drawing.Ellipse(patch, 6.5, 3.6, index++ % 2 ? Lighter(look.jacket, 0.3) : look.trim, 0.85);
    }
    drawing.Line("M 65 74 V 121", kInk, 1.6);
    // The pockets come last, in the plain jacket colour, so they stand out from the patches
    // beneath.
    drawing.Shape("M 48 86 h 12 v 9 h -12 z M 70 86 h 12 v 9 h -12 z", look.jacket, 1.6);
}

void DrawPirateFront(SvgDrawing& drawing, const AnglerLook& look) {
    // From back to front: the pale shirt in the coat's opening, its lacing, the coat's edging,
    // then the belt across them and the buckle on the belt.
    drawing.Shape("M 57 66 Q 65 72 73 66 L 76 122 H 54 Z", drawing.ShadedDown(0xf2ecdc, 64, 130), 2);
    drawing.Line("M 62 78 l 6 5 M 68 78 l -6 5 M 62 88 l 6 5 M 68 88 l -6 5", 0x8a6a4a, 1.3);
    drawing.Line("M 56 67 L 53.5 121 M 74 67 L 76.5 121", look.trim, 2.6);
    drawing.Shape("M 43 104 Q 65 112 87 104 V 111 Q 65 119 43 111 Z", 0x3a2a20, 2);
    drawing.Shape("M 60 106 h 10 v 9 h -10 z", look.trim, 1.8);
}

void DrawJacket(SvgDrawing& drawing, const AnglerLook& look) {
    // The body is the same for the jacket kinds, and the switch only adds a front to it. Fronts
    // can therefore rely on this outline, with the neck at y 59 to 70 and the hem at y 122 to 126.
    drawing.Shape("M 44 70 Q 65 59 86 70 Q 91 96 88 122 Q 65 130 42 122 Q 39 96 44 70 Z",
                  drawing.ShadedDown(look.jacket, 62, 130));
    switch (look.jacketKind) {
    case JacketKind::Shirt:
        drawing.Shape("M 56 66 Q 65 78 74 66 Q 65 70 56 66 Z", kSkin, 1.8);
        drawing.Line("M 44 92 Q 65 98 86 92 M 43.5 98 Q 65 104 86.5 98", look.trim, 3);
        break;
    case JacketKind::Vest:
        // The vest gets the trim colour, which leaves the jacket colour to serve as the shirt
        // under it and on the sleeves.
        DrawVest(drawing, look.trim);
        break;
    case JacketKind::Coat:
        DrawCoatFront(drawing, look);
        break;
    case JacketKind::Hooded:
        DrawHoodedFront(drawing, look);
        break;
    case JacketKind::Parka:
        DrawParkaFront(drawing, look);
        break;
    case JacketKind::Flowers:
        DrawFlowers(drawing, look);
        break;
    case JacketKind::Camouflage:
        DrawCamouflage(drawing, look);
        break;
    case JacketKind::Pirate:
        DrawPirateFront(drawing, look);
        break;
    }
}

void DrawUpperArm(SvgDrawing& drawing, const AnglerLook& look, Point shoulder, Point elbow) {
    // A short sleeve ends 60% of the way to the elbow: for the left arm, from (47, 76) towards
    // (37, 93), that is (41, 86.2).
    const Point sleeveEnd = {shoulder.x + (elbow.x - shoulder.x) * 0.6,
                             shoulder.y + (elbow.y - shoulder.y) * 0.6};
    drawing.OutlinedLine(PathData("M", shoulder, "L", elbow), look.hasShortSleeves ? kSkin : look.jacket,
                         look.hasShortSleeves ? 8.5 : 11, 1.8);
    // The bare arm is already drawn down to the elbow, so the sleeve goes over it and is wider, 12
    // against 8.5, to look like cloth around it.
    if (look.hasShortSleeves) {
        drawing.OutlinedLine(PathData("M", shoulder, "L", sleeveEnd), look.jacket, 12, 1.8);
    }
    drawing.Line(PathData("M", shoulder.x - 2, shoulder.y + 1, "L", sleeveEnd.x - 2.5, sleeveEnd.y),
                 Lighter(look.jacket, 0.4), 1.8, 0.6);
}

void DrawLowerArm(SvgDrawing& drawing, const AnglerLook& look, Point elbow, Point wrist) {
    drawing.OutlinedLine(PathData("M", elbow, "L", wrist), look.hasShortSleeves ? kSkin : look.jacket,
                         look.hasShortSleeves ? 8 : 10, 1.8);
    if (!look.hasShortSleeves) {
        // A cuff 7.6 wide, centred on the wrist by starting 3.8 to its left. Bare forearms have
        // none.
        drawing.Line(PathData("M", wrist.x - 3.8, wrist.y, "h 7.6"), look.trim, 3.4);
    }
}

void DrawHand(SvgDrawing& drawing, const AnglerLook& look, Point wrist) {
    // Only the parka comes with gloves. Since hands take the jacket's look, the gloves stay with
    // the parka whatever head or trousers are worn.
    const bool wearsGloves = look.jacketKind == JacketKind::Parka;
    const Colour colour = wearsGloves ? Colour(0x3a4250) : kSkin;
    drawing.Circle({wrist.x, wrist.y + 5}, 5.6, drawing.ShadedDown(colour, wrist.y - 4, wrist.y + 16), 2.2);
    // Puts the thumb on the side towards the body: the left wrist at x 38 gives 1, the right one
    // at 92 gives -1.
    const double thumbSide = wrist.x < 65 ? 1 : -1;
    drawing.Line(PathData("M", wrist.x + thumbSide * 2.6, wrist.y + 3, "q", thumbSide * 1.8, 2.4, 0, 4.4),
                 Darker(colour, 0.45), 1.4);
}

// --- Trousers and boots ---

void DrawTrousers(SvgDrawing& drawing, const AnglerLook& look) {
    const bool areShorts = look.trouserKind == TrouserKind::Shorts;
    if (areShorts) {
        // The bare legs come first and start at y 134, above the shorts' edge at 142, so no gap
        // can show between cloth and skin.
        drawing.OutlinedLine("M 54 134 L 53 160 M 76 134 L 77 160", kSkin, 9, 1.8);
    }
    // The shading ends sooner for shorts, whose cloth stops at y 142 and not at 162, so that the
    // darker end of the gradient still shows on them.
    const Fill cloth = drawing.ShadedDown(look.trousers, 104, areShorts ? 150 : 172);
    if (areShorts) {
        drawing.Shape("M 43 114 H 87 Q 89 128 88 142 H 67 L 65 128 L 63 142 H 42 Q 41 128 43 114 Z", cloth);
    } else {
        drawing.Shape("M 43 114 H 87 Q 88 138 85 162 H 69 L 65 130 L 61 162 H 45 Q 42 138 43 114 Z", cloth);
    }
    if (look.trouserKind == TrouserKind::Pockets) {
        drawing.Shape("M 44 136 h 9 v 10 h -9 z M 77 136 h 9 v 10 h -9 z", Darker(look.trousers, 0.15), 1.6);
    } else if (look.trouserKind == TrouserKind::Striped) {
        drawing.Line("M 48 118 L 49 160 M 54 118 L 55 160 M 76 118 L 75 160 M 82 118 L 81 160", 0xb8303c,
                     2.4);
    } else if (!areShorts) {
        drawing.Line("M 47 126 L 49 158 M 83 126 L 81 158", Lighter(look.trousers, 0.35), 1.4, 0.7);
    }
}

// The boot on the viewer's left; the other one is its mirror image.
void DrawBoot(SvgDrawing& drawing, const AnglerLook& look, double side) {
    // Measures outwards from the middle of the figure: x(20) is 45 for side -1 and 85 for side 1.
    // Horizontal positions have to be absolute and pass through here, because a relative step such
    // as "h 5" would point the same way on both boots.
    const auto x = [side](double distance) { return 65 + side * distance; };
    const Fill leather = drawing.ShadedDown(look.boots, 142, 178);
    switch (look.bootKind) {
    case BootKind::Shoes:
        drawing.Shape(PathData("M", x(3), 158, "H", x(20), "Q", x(29), 164, x(29), 172, "Q", x(16), 176, x(3),
                               172, "Z"),
                      leather);
        drawing.Line(PathData("M", x(4), 170.5, "Q", x(16), 174, x(28), 170.5), kWhite, 2);
        break;
    case BootKind::Rubber:
        drawing.Shape(PathData("M", x(3), 146, "H", x(22), "L", x(21), 160, "Q", x(30), 164, x(30), 173, "Q",
                               x(16), 177, x(3), 173, "Z"),
                      leather);
        drawing.Line(PathData("M", x(4.5), 149.5, "H", x(20.5)), Lighter(look.boots, 0.45), 2.2);
        drawing.Line(PathData("M", x(4), 171.5, "Q", x(16), 175, x(29), 171.5), Darker(look.boots, 0.5), 2);
        break;
    case BootKind::Sandals:
        // The foot is drawn as bare skin, the straps go over it, and the sole comes last to cover
        // its lower edge.
        drawing.Shape(PathData("M", x(5), 160, "H", x(18), "Q", x(27), 166, x(27), 171, "H", x(5), "Z"),
                      kSkin, 2.2);
        drawing.Line(PathData("M", x(5), 163, "L", x(19), 163, "M", x(12), 163, "L", x(21), 170), look.boots,
                     3);
        drawing.Shape(PathData("M", x(3), 170, "H", x(29), "V 175 H", x(3), "Z"), look.boots, 2);
        break;
    case BootKind::Fur:
        drawing.Shape(PathData("M", x(2), 148, "H", x(22), "L", x(22), 160, "Q", x(31), 164, x(30), 173, "Q",
                               x(16), 177, x(2), 173, "Z"),
                      leather);
        // The fur cuff covers the top of the boot at y 148. Its colour equals the trim of the
        // Polar look but is written out here, so changing that trim leaves the boots as they are.
        drawing.Shape(
            PathData("M", x(1), 143, "Q", x(12), 139, x(24), 143, "V 151 Q", x(12), 154, x(1), 151, "Z"),
            0xf0e6d6, 2.2);
        break;
    case BootKind::Buckled:
        drawing.Shape(PathData("M", x(2), 140, "H", x(24), "L", x(21), 160, "Q", x(30), 164, x(30), 173, "Q",
                               x(16), 177, x(3), 173, "Z"),
                      leather);
        // The turned-down top reaches a little further out than the shaft, 26 against 24, and
        // hides its upper edge.
        drawing.Shape(PathData("M", x(1), 139, "H", x(26), "L", x(24), 147, "H", x(2), "Z"),
                      Lighter(look.boots, 0.2), 2.2);
        drawing.Shape(PathData("M", x(10), 160, "H", x(18), "V 166 H", x(10), "Z"), 0xe8b840, 1.6);
        break;
    }
}

// --- Putting it together ---

void DrawPart(SvgDrawing& drawing, AnglerPart part, const AnglerLook& look) {
    switch (part) {
    case AnglerPart::Hat:
        DrawHat(drawing, look);
        break;
    case AnglerPart::Head:
        DrawHead(drawing, look);
        break;
    case AnglerPart::LeftUpperArm:
        DrawUpperArm(drawing, look, kLeftShoulder, kLeftElbow);
        break;
    case AnglerPart::LeftLowerArm:
        DrawLowerArm(drawing, look, kLeftElbow, kLeftWrist);
        break;
    case AnglerPart::LeftHand:
        DrawHand(drawing, look, kLeftWrist);
        break;
    case AnglerPart::RightUpperArm:
        DrawUpperArm(drawing, look, kRightShoulder, kRightElbow);
        break;
    case AnglerPart::RightLowerArm:
        DrawLowerArm(drawing, look, kRightElbow, kRightWrist);
        break;
    case AnglerPart::RightHand:
        DrawHand(drawing, look, kRightWrist);
        break;
    case AnglerPart::Jacket:
        DrawJacket(drawing, look);
        break;
    case AnglerPart::Trousers:
        DrawTrousers(drawing, look);
        break;
    case AnglerPart::Boots:
        // Both boots make up one part, so a pair can't be split between looks. Side -1 is the
        // viewer's left.
        DrawBoot(drawing, look, -1);
        DrawBoot(drawing, look, 1);
        break;
    }
}

int LookInOutfit(const AnglerOutfit& outfit, AnglerPart part) {
    switch (part) {
    case AnglerPart::Hat:
        return outfit.hat;
    case AnglerPart::Head:
        return outfit.head;
    case AnglerPart::Trousers:
        return outfit.trousers;
    case AnglerPart::Boots:
        return outfit.boots;
    default:
        return outfit.jacket; // the arms belong to the jacket
    }
}

} // namespace

std::span<const AnglerPartInfo> AnglerParts() {
    // The span refers to a constant table that lives as long as the program, so callers may keep
    // it.
    return kParts;
}

std::string_view AnglerLookName(int look) {
    return LookOf(look).name;
}

// Lies over the eyes in the head's own coordinates. The lids' radius of 3.6 is larger than the
// eyes' 2.8, so they cover pupil and glint completely, and the curved line stands for the closed
// lashes.
SvgDrawing DrawEyelids() {
    SvgDrawing drawing(kEyelidBounds);
    for (const double x : {57.0, 73.0}) {
        drawing.Ellipse({x, 43}, 3.6, 3.6, kSkin);
        drawing.Line(PathData("M", x - 3, "43.5 q 3 2.4 6 0"), 0x18202e, 1.5);
    }
    return drawing;
}

SvgDrawing DrawAnglerPartIcon(AnglerPart part, int look) {
    // The result is used without a test for the end of the table, so this relies on kParts having
    // an entry for the part.
    const auto info =
        std::find_if(std::begin(kParts), std::end(kParts),
                     [part](const AnglerPartInfo& candidate) { return candidate.part == part; });
    SvgDrawing drawing(info->bounds);
    DrawPart(drawing, part, LookOf(look));
    return drawing;
}

SvgDrawing DrawWholeJacket(int look) {
    // Wide enough for both forearms, whose bounds in kParts run from x 24 to 106.
    SvgDrawing drawing({24, 58, 82, 72});
    // Hands are left out because they aren't clothing. The jacket comes last, as in kParts, to
    // cover the shoulders.
    for (const AnglerPart part : {AnglerPart::LeftUpperArm, AnglerPart::LeftLowerArm,
                                  AnglerPart::RightUpperArm, AnglerPart::RightLowerArm, AnglerPart::Jacket}) {
        DrawPart(drawing, part, LookOf(look));
    }
    return drawing;
}

SvgDrawing DrawAngler(const AnglerOutfit& outfit) {
    SvgDrawing drawing(kAnglerCanvas);
    for (const AnglerPartInfo& info : kParts) {
        // The look is chosen anew for each part, which is what lets an outfit mix the pieces of
        // several looks.
        DrawPart(drawing, info.part, LookOf(LookInOutfit(outfit, info.part)));
    }
    return drawing;
}

SvgDrawing DrawWavingAngler(const AnglerOutfit& outfit) {
    // The arm is put together from its far end. Forearm and hand are turned by -96 about the
    // elbow, and the result joins the upper arm, which is later turned by -58 about the shoulder.
    // The forearm thus ends up turned by -154 in all, and the elbow stays joined because both
    // turns use the joints of the resting arm.
    SvgDrawing forearm(kAnglerCanvas);
    DrawPart(forearm, AnglerPart::RightLowerArm, LookOf(outfit.jacket));
    DrawPart(forearm, AnglerPart::RightHand, LookOf(outfit.jacket));
    SvgDrawing arm(kAnglerCanvas);
    DrawPart(arm, AnglerPart::RightUpperArm, LookOf(outfit.jacket));
    arm.PutTurned(forearm, kRightElbow, -96);

    // Leaves room on the right for the arm that reaches out to the side.
    SvgDrawing drawing({0, 0, 146, 180});
    for (const AnglerPartInfo& info : kParts) {
        // The finished arm takes the upper arm's place in the order, so the jacket still covers
        // the shoulder. The right forearm and hand are skipped because they are already in it;
        // drawing them again would show a second, hanging forearm.
        if (info.part == AnglerPart::RightUpperArm) {
            drawing.PutTurned(arm, kRightShoulder, -58);
        } else if (info.part != AnglerPart::RightLowerArm && info.part != AnglerPart::RightHand) {
            DrawPart(drawing, info.part, LookOf(LookInOutfit(outfit, info.part)));
        }
    }
    return drawing;
}

SvgDrawing DrawPortrait(const AnglerOutfit& outfit, Colour background) {
    SvgDrawing drawing({15, -8, 100, 100});
    // The frame is centred in the square of 100 at (65, 42). Its radius of 47 leaves 3 on each
    // side, enough for the outline. The shoulders below close with an arc of the same radius, so
    // 47 has to be changed in both places.
    drawing.Circle({65, 42}, 47, drawing.ShadedDown(background, -10, 110), 3);
    // The shoulders end at the frame.
    drawing.Shape("M 25 66.5 Q 38 63 56 62 Q 65 68 74 62 Q 92 63 105 66.5 A 47 47 0 0 1 25 66.5 Z",
                  drawing.ShadedDown(LookOf(outfit.jacket).jacket, 58, 96), 2.4);
    // Of the jacket only its colour has been used, for the shoulders. Head and hat are drawn as in
    // the full figure, the hat last so that it covers the hair.
    DrawPart(drawing, AnglerPart::Head, LookOf(outfit.head));
    DrawPart(drawing, AnglerPart::Hat, LookOf(outfit.hat));
    return drawing;
}

} // namespace art
