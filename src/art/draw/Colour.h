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

    static constexpr Colour OfChannels(double red, double green, double blue) {
        Colour result;
        result.red = static_cast<std::uint8_t>(red);
        result.green = static_cast<std::uint8_t>(green);
        result.blue = static_cast<std::uint8_t>(blue);
        return result;
    }

    constexpr bool operator==(const Colour&) const = default;
};

constexpr Colour kInk = 0x141c2c;
constexpr Colour kWhite = 0xffffff;
constexpr Colour kBlack = 0x000000;

// The colour `share` of the way from one colour to another.
constexpr Colour Mix(Colour from, Colour to, double share) {
    const auto channel = [share](int a, int b) { return static_cast<std::uint8_t>(a + (b - a) * share); };
    Colour result;
    result.red = channel(from.red, to.red);
    result.green = channel(from.green, to.green);
    result.blue = channel(from.blue, to.blue);
    return result;
}

constexpr Colour Lighter(Colour colour, double share) {
    return Mix(colour, kWhite, share);
}
constexpr Colour Darker(Colour colour, double share) {
    return Mix(colour, kBlack, share);
}

// Materials that several drawings use.
namespace material {
constexpr Colour kSteel = 0xbec6d0;
constexpr Colour kBrightSteel = 0xd7dee6;
constexpr Colour kLead = 0x6f7a86;
constexpr Colour kBrass = 0xd9a93c;
constexpr Colour kCork = 0xc49a62;
constexpr Colour kFoam = 0x2b2e34;
constexpr Colour kWood = 0x96542c;
} // namespace material

} // namespace art
