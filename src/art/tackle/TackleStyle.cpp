/*
 * Turns a family number and a quality into a tackle style: the family picks the base colours and
 * the shape, the quality shifts the colours and sets the size.
 */
#include "art/tackle/Tackle.h"

#include <algorithm>
#include <iterator>

namespace art {

namespace {

struct FamilyColours {
    Colour main;
    Colour second;
    Colour accent;
};

constexpr FamilyColours kFamilies[] = {
    {0x4e9a3a, 0xe8d24a, 0xf2f2ea}, {0x2f6fc8, 0xc9d3dc, 0xf2a03a}, {0xc8342a, 0xf0e6c8, 0x2b3440},
    {0xd8842c, 0x4a4f58, 0xf2e2b0}, {0x7a5ac0, 0xe8dcf8, 0xf0c83c}, {0x2e9a96, 0xe8f0d8, 0xf0703c},
    {0x8a5a2c, 0xe0b878, 0x3c8a54}, {0xc8487a, 0xf4dce8, 0x3c4a78}, {0x5c6a78, 0xd8dde2, 0x4ab04a},
};

constexpr Colour kTrims[] = {0xc4ccd4, 0xd89a5c, 0xeef2f6, 0xf0bc3c};

} // namespace

TackleStyle StyleFor(int family, double quality) {
    const auto& colours = kFamilies[static_cast<std::size_t>(family) % std::size(kFamilies)];
    // Four equal steps of quality: 0.3 gives trim 1, and 1.0, which would give 4, is held to 3.
    const auto trim = std::min(std::size(kTrims) - 1, static_cast<std::size_t>(quality * std::size(kTrims)));
    TackleStyle style;
    // Both sides reach 0 at quality 0.5, so the body colour changes without a jump there.
    style.main = quality < 0.5 ? Lighter(colours.main, 0.35 - quality * 0.7)
                               : Darker(colours.main, quality * 0.8 - 0.4);
    style.second = trim == 0 ? colours.second : kTrims[trim];
    style.accent = Mix(colours.accent, kTrims[trim], quality * 0.4);
    style.variant = family % 4;
    style.size = quality;
    return style;
}

} // namespace art
