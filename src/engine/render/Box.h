#pragma once

#include "engine/base/Color.h"
#include "engine/base/Geometry.h"

#include <vector>

namespace engine {

/// One value for each side.
template <typename T>
struct Edges {
    T left{}, top{}, right{}, bottom{};
    static Edges All(T value) { return {value, value, value, value}; }
    friend bool operator==(const Edges&, const Edges&) = default;
};

/// One value for each corner.
struct Corners {
    float topLeft = 0, topRight = 0, bottomRight = 0, bottomLeft = 0;
    static Corners All(float radius) { return {radius, radius, radius, radius}; }
    friend bool operator==(const Corners&, const Corners&) = default;
};

/// A straight run of colours.
struct Gradient {
    struct Stop {
        float at = 0; // share of the way
        Color color;
        friend bool operator==(const Stop&, const Stop&) = default;
    };
    float angle = 180; // degrees: 0 runs up, 90 to the right, 180 down
    std::vector<Stop> stops;

    [[nodiscard]] Color At(float share) const;
    friend bool operator==(const Gradient&, const Gradient&) = default;
};

struct BoxShadow {
    Vec2 offset;
    float blur = 0;
    float spread = 0;
    Color color;
    bool isInside = false;
    friend bool operator==(const BoxShadow&, const BoxShadow&) = default;
};

/// The look of a rectangle: what a button, a card or a bar is drawn with. All sizes in pixels.
struct Box {
    Color color = kTransparent;
    Gradient gradient; // over the colour when it has stops
    Corners radius;
    Edges<float> borderWidth;
    Edges<Color> borderColor;
    std::vector<BoxShadow> shadows;
    friend bool operator==(const Box&, const Box&) = default;
};

} // namespace engine
