#pragma once

#include "engine/base/Color.h"
#include "engine/base/Geometry.h"

#include <cstdint>
#include <optional>
#include <string>
#include <vector>

namespace engine {

/// One point of an `Image`: bytes from 0 to 255, not multiplied by alpha.
struct Pixel {
    std::uint8_t r = 0;
    std::uint8_t g = 0;
    std::uint8_t b = 0;
    std::uint8_t a = 0;

    static Pixel From(Color color);
    friend bool operator==(const Pixel&, const Pixel&) = default;
};

/// One pixel laid over another.
Pixel Over(Pixel above, Pixel below);

/// A picture in memory, top row first. Code may write it at will; call `Changed` afterwards so that the next
/// drawing sees it.
class Image {
public:
    Image() = default;
    Image(int width, int height, Pixel fill = {});

    /// PNG, JPEG, WebP or SVG from a file's bytes. Nothing when it is damaged, or larger than 8192 pixels a
    /// side.
    static std::optional<Image> Decode(const std::string& bytes);
    /// The same, at the size wanted: vector pictures are drawn at that size, others scaled smoothly.
    static std::optional<Image> Decode(const std::string& bytes, int width, int height);
    /// Width and height without reading the whole picture; 0 × 0 for anything else.
    static Vec2 ReadSize(const std::string& bytes);

    [[nodiscard]] int Width() const { return width_; }
    [[nodiscard]] int Height() const { return height_; }
    [[nodiscard]] bool IsEmpty() const { return pixels_.empty(); }
    [[nodiscard]] Pixel& At(int x, int y) { return pixels_[static_cast<std::size_t>(y) * width_ + x]; }
    [[nodiscard]] Pixel At(int x, int y) const { return pixels_[static_cast<std::size_t>(y) * width_ + x]; }
    [[nodiscard]] Pixel* Row(int y) { return pixels_.data() + static_cast<std::size_t>(y) * width_; }
    [[nodiscard]] const Pixel* Row(int y) const {
        return pixels_.data() + static_cast<std::size_t>(y) * width_;
    }

    /// Averages over all pixels that fall together: no shimmer when a picture shrinks.
    [[nodiscard]] Image Scaled(int width, int height) const;
    /// Lays another picture over this one.
    void Blend(const Image& other, int x, int y);
    [[nodiscard]] bool SavePng(const std::string& path) const;

    void Changed() { ++revision_; }
    [[nodiscard]] std::uint32_t Revision() const { return revision_; }

private:
    int width_ = 0;
    int height_ = 0;
    std::uint32_t revision_ = 0;
    std::vector<Pixel> pixels_;
};

} // namespace engine
