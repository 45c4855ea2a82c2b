// Colours shared by all drawings. One ink, one light from above: that is what keeps the pictures a family.
#pragma once

#include <cstdint>

namespace art {

struct Colour {
    std::uint8_t red = 0;
    std::uint8_t green = 0;
    std::uint8_t blue = 0;

    constexpr Colour() = default;

    // Implicit on purpose: tables write colours as 0xRRGGBB.
    constexpr Colour(std::uint32_t rgb)
        : red(static_cast<std::uint8_t>(rgb >> 16)), green(static_cast<std::uint8_t>(rgb >> 8)),
          blue(static_cast<std::uint8_t>(rgb)) {}

    static constexpr Colour ofChannels(double red, double green, double blue) {
        Colour result;
        result.red = static_cast<std::uint8_t>(red);
        result.green = static_cast<std::uint8_t>(green);
        result.blue = static_cast<std::uint8_t>(blue);
        return result;
    }

    constexpr bool operator==(const Colour&) const = default;
};

constexpr Colour ink = 0x141c2c;
constexpr Colour white = 0xffffff;
constexpr Colour black = 0x000000;

// The colour `share` of the way from one colour to another.
constexpr Colour mix(Colour from, Colour to, double share) {
    const auto channel = [share](int a, int b) { return static_cast<std::uint8_t>(a + (b - a) * share); };
    Colour result;
    result.red = channel(from.red, to.red);
    result.green = channel(from.green, to.green);
    result.blue = channel(from.blue, to.blue);
    return result;
}

constexpr Colour lighter(Colour colour, double share) {
    return mix(colour, white, share);
}
constexpr Colour darker(Colour colour, double share) {
    return mix(colour, black, share);
}

// Materials that several drawings use.
namespace material {
constexpr Colour steel = 0xbec6d0;
constexpr Colour brightSteel = 0xd7dee6;
constexpr Colour lead = 0x6f7a86;
constexpr Colour brass = 0xd9a93c;
constexpr Colour cork = 0xc49a62;
constexpr Colour foam = 0x2b2e34;
constexpr Colour wood = 0x96542c;
} // namespace material

} // namespace art
