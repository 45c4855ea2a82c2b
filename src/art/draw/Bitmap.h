#pragma once

#include <cstddef>
#include <cstdint>
#include <vector>

namespace art {

/// Pixels that mean something by their exact value: red, green, blue and alpha, top row first.
struct Bitmap {
    struct Pixel {
        std::uint8_t red = 0;
        std::uint8_t green = 0;
        std::uint8_t blue = 0;
        std::uint8_t alpha = 0;
    };

    Bitmap(int width, int height)
        : width(width), height(height),
          pixels(static_cast<std::size_t>(width) * static_cast<std::size_t>(height)) {}

    Pixel& At(int x, int y) {
        return pixels[static_cast<std::size_t>(y) * static_cast<std::size_t>(width) +
                      static_cast<std::size_t>(x)];
    }

    int width;
    int height;
    std::vector<Pixel> pixels;
};

} // namespace art
