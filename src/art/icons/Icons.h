// Icons made from the silhouettes of game-icons.net: an ink outline below, an embossed two-colour face above.
#pragma once

#include "art/draw/SvgDrawing.h"

#include <string_view>

namespace art {

struct IconColours {
    Colour top;
    Colour bottom;
};

// Colour pairs, light first.
namespace tone {
constexpr IconColours kGold = {0xffe27a, 0xc8861c};
constexpr IconColours kSilver = {0xf0f5f8, 0x7a8a98};
constexpr IconColours kBronze = {0xf4b884, 0x9a5424};
constexpr IconColours kRed = {0xff9a78, 0xc0301c};
constexpr IconColours kOrange = {0xffc86a, 0xd8641c};
constexpr IconColours kGreen = {0xbcec7a, 0x3a8a34};
constexpr IconColours kBlue = {0xa4dcfc, 0x2c6cb4};
constexpr IconColours kViolet = {0xdcb8f4, 0x6a44b0};
constexpr IconColours kPink = {0xfcc4cc, 0xc04868};
constexpr IconColours kBrown = {0xe6ba84, 0x80502a};
constexpr IconColours kCream = {0xfff4d4, 0xd0a860};
constexpr IconColours kTeal = {0xa0f0dc, 0x1c8a84};
} // namespace tone

/// The names of all silhouettes are on game-icons.net. Throws std::out_of_range for an unknown one.
SvgDrawing DrawIcon(std::string_view silhouette, IconColours colours);

/// White, with a grey edge and shade: the game colours it by a tint.
SvgDrawing DrawTintable(std::string_view silhouette);

} // namespace art
