#pragma once

#include <optional>
#include <string_view>

namespace engine {

/// Four shares from 0 to 1, not multiplied by alpha.
struct Color {
    float r = 0;
    float g = 0;
    float b = 0;
    float a = 1;

    static constexpr Color FromBytes(int red, int green, int blue, int alpha = 255) {
        return {red / 255.0f, green / 255.0f, blue / 255.0f, alpha / 255.0f};
    }
    /// "#rgb", "#rrggbb", "#rrggbbaa", "rgb(…)", "rgba(…)", "transparent" or one of the usual colour names.
    static std::optional<Color> Parse(std::string_view text);

    [[nodiscard]] constexpr Color WithAlpha(float alpha) const { return {r, g, b, alpha}; }
    friend bool operator==(const Color&, const Color&) = default;
};

inline constexpr Color kWhite{1, 1, 1, 1};
inline constexpr Color kBlack{0, 0, 0, 1};
inline constexpr Color kTransparent{0, 0, 0, 0};

constexpr Color Lerp(Color from, Color to, float share) {
    return {from.r + (to.r - from.r) * share, from.g + (to.g - from.g) * share,
            from.b + (to.b - from.b) * share, from.a + (to.a - from.a) * share};
}

} // namespace engine
