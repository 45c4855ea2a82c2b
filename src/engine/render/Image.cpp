/*
 * Reads pictures from bytes in memory, resamples and blends them, and writes them as PNG. Plain
 * decoding begins with ReadSize, which takes the dimensions from the header, so that an oversized
 * picture is turned down before its pixels are allocated. WebP is then decoded straight into the
 * image, with SDL_image as the second try; the other formats come through an SDL surface converted
 * to RGBA. Colours are not multiplied by alpha, so averaging has to weigh each pixel by it, and
 * both decoding paths and Scaled end with SpreadColours.
 */
#include "engine/render/Image.h"

#include <SDL.h>
#include <SDL_image.h>
#include <webp/decode.h>

#include <algorithm>
#include <charconv>
#include <cmath>
#include <cstring>
#include <memory>
#include <string_view>

namespace engine {
namespace {

constexpr int kLargestSide = 8192;

struct FreeSurface {
    void operator()(SDL_Surface* surface) const { SDL_FreeSurface(surface); }
};
using Surface = std::unique_ptr<SDL_Surface, FreeSurface>;

// Highest byte first, as PNG and JPEG store numbers: the bytes 1 and 44 give 1 × 256 + 44 = 300.
// The caller has to make sure that the range lies inside the string.
int BigEndian(const std::string& bytes, std::size_t at, int count) {
    int value = 0;
    for (int i = 0; i < count; ++i)
        value = value * 256 + static_cast<unsigned char>(bytes[at + static_cast<std::size_t>(i)]);
    return value;
}

Vec2 ReadPngSize(const std::string& bytes) {
    if (bytes.size() < 24)
        return {};
    // Eight bytes of signature, four of chunk length and four of chunk name come before the width.
    return {static_cast<float>(BigEndian(bytes, 16, 4)), static_cast<float>(BigEndian(bytes, 20, 4))};
}

/// Walks over the segments until the one that opens the frame.
Vec2 ReadJpegSize(const std::string& bytes) {
    std::size_t at = 2;
    // The frame's width ends at at + 8, so this bound covers every read in the loop.
    while (at + 9 < bytes.size()) {
        if (static_cast<unsigned char>(bytes[at]) != 0xff)
            return {};
        const int marker = static_cast<unsigned char>(bytes[at + 1]);
        const bool isFrame =
            marker >= 0xc0 && marker <= 0xcf && marker != 0xc4 && marker != 0xc8 && marker != 0xcc;
        if (isFrame)
            return {static_cast<float>(BigEndian(bytes, at + 7, 2)),
                    static_cast<float>(BigEndian(bytes, at + 5, 2))};
        // The stored length counts its own two bytes but not the two of the marker.
        at += 2 + static_cast<std::size_t>(BigEndian(bytes, at + 2, 2));
    }
    return {};
}

int LittleEndian(const std::string& bytes, std::size_t at, int count) {
    int value = 0;
    for (int i = count - 1; i >= 0; --i)
        value = value * 256 + static_cast<unsigned char>(bytes[at + static_cast<std::size_t>(i)]);
    return value;
}

Vec2 ReadWebpSize(const std::string& bytes) {
    // The last byte that the branches below read is at 29.
    if (bytes.size() < 30)
        return {};
    const auto size = [](int width, int height) {
        return Vec2{static_cast<float>(width), static_cast<float>(height)};
    };
    // Both sides are stored less one, in three bytes each.
    if (bytes.compare(12, 4, "VP8X") == 0)
        return size(LittleEndian(bytes, 24, 3) + 1, LittleEndian(bytes, 27, 3) + 1);
    if (bytes.compare(12, 4, "VP8L") == 0) {
        // Two numbers of 14 bits, each stored less one: the width fills the low 14 of these 24
        // bits, the height has its low 10 bits above them and its top 4 in the next byte.
        const int bits = LittleEndian(bytes, 21, 3), high = LittleEndian(bytes, 24, 1);
        return size((bits & 0x3fff) + 1, ((bits >> 14) | (high & 0xf) << 10) + 1);
    }
    // The top two bits of each number hold a scaling hint, not size.
    return size(LittleEndian(bytes, 26, 2) & 0x3fff, LittleEndian(bytes, 28, 2) & 0x3fff);
}

// Stops at the first character that is no part of a number, so "24px" gives 24; text without a
// number in front gives 0.
float ReadNumber(std::string_view text) {
    float value = 0;
    std::from_chars(text.data(), text.data() + text.size(), value);
    return value;
}

// The space in front keeps "width" from matching inside "stroke-width". The value runs to the next
// quote of the kind that opened it, single or double; a missing or unfinished attribute gives an
// empty view.
std::string_view SvgAttribute(std::string_view tag, std::string_view name) {
    const auto found = tag.find(std::string(" ") + std::string(name) + "=");
    if (found == std::string_view::npos)
        return {};
    const auto begin = found + name.size() + 3;
    const auto end = begin <= tag.size() ? tag.find(tag[begin - 1], begin) : std::string_view::npos;
    return end == std::string_view::npos ? std::string_view{} : tag.substr(begin, end - begin);
}

Vec2 ReadSvgSize(std::string_view text) {
    const auto open = text.find("<svg");
    const auto close = text.find('>', open);
    if (open == std::string_view::npos || close == std::string_view::npos)
        return {};
    const auto tag = text.substr(open, close - open);
    const Vec2 size{ReadNumber(SvgAttribute(tag, "width")), ReadNumber(SvgAttribute(tag, "height"))};
    if (size.x > 0 && size.y > 0)
        return size;
    // Without usable sides the last two numbers of the box count: "0 0 24 12" loses its first two
    // and gives 24 × 12.
    auto box = SvgAttribute(tag, "viewBox");
    for (int skipped = 0; skipped < 2 && !box.empty(); ++skipped)
        box.remove_prefix(std::min(box.size(), box.find_first_of(" ,") + 1));
    const auto second = box.find_first_of(" ,");
    if (second == std::string_view::npos)
        return {};
    return {ReadNumber(box), ReadNumber(box.substr(second + 1))};
}

bool IsSvg(const std::string& bytes) {
    return std::string_view(bytes).substr(0, 1024).find("<svg") != std::string::npos;
}

/// What is transparent takes the colour beside it: a smooth enlargement would draw a dark rim otherwise.
void SpreadColours(Image& image) {
    for (int y = 0; y < image.Height(); ++y) {
        for (int x = 0; x < image.Width(); ++x) {
            Pixel& pixel = image.At(x, y);
            if (pixel.a != 0)
                continue;
            int red = 0, green = 0, blue = 0, count = 0;
            for (int ny = std::max(0, y - 1); ny <= std::min(image.Height() - 1, y + 1); ++ny)
                for (int nx = std::max(0, x - 1); nx <= std::min(image.Width() - 1, x + 1); ++nx)
                    if (const Pixel near = image.At(nx, ny); near.a != 0)
                        red += near.r, green += near.g, blue += near.b, ++count;
            // Alpha stays 0, so a pixel filled here is no source for its neighbours: colours
            // spread by one pixel, whatever the order of the walk.
            if (count > 0)
                pixel = {static_cast<std::uint8_t>(red / count), static_cast<std::uint8_t>(green / count),
                         static_cast<std::uint8_t>(blue / count), 0};
        }
    }
}

std::optional<Image> FromSurface(Surface surface) {
    if (!surface)
        return std::nullopt;
    const Surface converted(SDL_ConvertSurfaceFormat(surface.get(), SDL_PIXELFORMAT_RGBA32, 0));
    if (!converted || converted->w <= 0 || converted->h <= 0)
        return std::nullopt;
    Image image(converted->w, converted->h);
    // Row by row, since a surface's pitch may be larger than its width in bytes.
    for (int y = 0; y < image.Height(); ++y)
        std::memcpy(image.Row(y), static_cast<const char*>(converted->pixels) + y * converted->pitch,
                    static_cast<std::size_t>(image.Width()) * sizeof(Pixel));
    SpreadColours(image);
    return image;
}

/// Straight into the image: the usual way through a surface copies a large picture four times, which takes
/// five times as long.
std::optional<Image> FromWebp(const std::string& bytes, Vec2 size) {
    Image image(static_cast<int>(size.x), static_cast<int>(size.y));
    const int pitch = image.Width() * static_cast<int>(sizeof(Pixel));
    if (!WebPDecodeRGBAInto(reinterpret_cast<const std::uint8_t*>(bytes.data()), bytes.size(),
                            reinterpret_cast<std::uint8_t*>(image.Row(0)),
                            static_cast<std::size_t>(pitch) * static_cast<std::size_t>(image.Height()),
                            pitch))
        return std::nullopt;
    SpreadColours(image);
    return image;
}

} // namespace

Pixel Pixel::From(Color color) {
    const auto byte = [](float share) {
        // Adding a half rounds to the nearest byte: 0.5 gives 127.5 + 0.5 = 128.
        return static_cast<std::uint8_t>(std::clamp(share, 0.0f, 1.0f) * 255 + 0.5f);
    };
    return {byte(color.r), byte(color.g), byte(color.b), byte(color.a)};
}

Image::Image(int width, int height, Pixel fill)
    : width_(std::max(0, width)), height_(std::max(0, height)),
      pixels_(static_cast<std::size_t>(width_) * static_cast<std::size_t>(height_), fill) {}

Vec2 Image::ReadSize(const std::string& bytes) {
    if (bytes.starts_with("\x89PNG"))
        return ReadPngSize(bytes);
    if (bytes.starts_with("\xff\xd8"))
        return ReadJpegSize(bytes);
    if (bytes.starts_with("RIFF") && bytes.size() > 12 && bytes.compare(8, 4, "WEBP") == 0)
        return ReadWebpSize(bytes);
    return IsSvg(bytes) ? ReadSvgSize(bytes) : Vec2{};
}

std::optional<Image> Image::Decode(const std::string& bytes) {
    const Vec2 size = ReadSize(bytes);
    if (size.x < 1 || size.y < 1 || size.x > kLargestSide || size.y > kLargestSide)
        return std::nullopt;
    // A WebP file that the direct way rejects still goes to SDL_image below.
    if (bytes.starts_with("RIFF"))
        if (auto image = FromWebp(bytes, size))
            return image;
    SDL_RWops* source = SDL_RWFromConstMem(bytes.data(), static_cast<int>(bytes.size()));
    // The 1 makes SDL_image close the source, whether or not loading succeeds.
    return FromSurface(Surface(IMG_Load_RW(source, 1)));
}

std::optional<Image> Image::Decode(const std::string& bytes, int width, int height) {
    width = std::clamp(width, 1, kLargestSide);
    height = std::clamp(height, 1, kLargestSide);
    std::optional<Image> image;
    if (IsSvg(bytes)) {
        SDL_RWops* source = SDL_RWFromConstMem(bytes.data(), static_cast<int>(bytes.size()));
        image = FromSurface(Surface(IMG_LoadSizedSVG_RW(source, width, height)));
        // The sized loader leaves its source open, unlike the call in the other Decode.
        SDL_RWclose(source);
    } else {
        image = Decode(bytes);
    }
    if (image && (image->Width() != width || image->Height() != height))
        image = image->Scaled(width, height);
    return image;
}

Image Image::Scaled(int width, int height) const {
    Image result(width, height);
    if (IsEmpty() || result.IsEmpty())
        return result;
    const float stepX = static_cast<float>(width_) / static_cast<float>(width);
    const float stepY = static_cast<float>(height_) / static_cast<float>(height);
    // The area that one new pixel covers; at least one old pixel wide, which makes enlarging smooth, too.
    const float reachX = std::max(1.0f, stepX) / 2, reachY = std::max(1.0f, stepY) / 2;
    struct Weight {
        int position;
        float share;
    };
    // Lists the old pixels between centre - reach and centre + reach with the length covered of
    // each. From 4 to 2 pixels the first centre is 1 with reach 1, so pixels 0 and 1 count fully;
    // from 2 to 4 the second centre is 0.75 with reach 0.5, so pixel 0 gets 0.75 and pixel 1 gets
    // 0.25. Positions beyond the border fall back to the border pixel.
    const auto weigh = [](float centre, float reach, int count) {
        std::vector<Weight> weights;
        const int first = static_cast<int>(std::floor(centre - reach));
        const int last = static_cast<int>(std::ceil(centre + reach));
        for (int i = first; i < last; ++i) {
            const float share = std::min(centre + reach, static_cast<float>(i + 1)) -
                                std::max(centre - reach, static_cast<float>(i));
            if (share > 0)
                weights.push_back({std::clamp(i, 0, count - 1), share});
        }
        return weights;
    };
    std::vector<std::vector<Weight>> columns;
    for (int x = 0; x < width; ++x)
        columns.push_back(weigh((static_cast<float>(x) + 0.5f) * stepX, reachX, width_));
    for (int y = 0; y < height; ++y) {
        const auto rows = weigh((static_cast<float>(y) + 0.5f) * stepY, reachY, height_);
        for (int x = 0; x < width; ++x) {
            float red = 0, green = 0, blue = 0, alpha = 0, total = 0;
            for (const auto& row : rows) {
                const Pixel* source = Row(row.position);
                for (const auto& column : columns[static_cast<std::size_t>(x)]) {
                    const Pixel pixel = source[column.position];
                    const float share = row.share * column.share;
                    // Weighing by alpha keeps invisible colours out: half opaque red and half
                    // transparent green gives pure red at alpha 128.
                    const float seen = share * static_cast<float>(pixel.a);
                    red += seen * pixel.r, green += seen * pixel.g, blue += seen * pixel.b;
                    alpha += seen, total += share;
                }
            }
            if (alpha > 0)
                result.At(x, y) = {static_cast<std::uint8_t>(red / alpha + 0.5f),
                                   static_cast<std::uint8_t>(green / alpha + 0.5f),
                                   static_cast<std::uint8_t>(blue / alpha + 0.5f),
                                   static_cast<std::uint8_t>(alpha / total + 0.5f)};
        }
    }
    SpreadColours(result);
    return result;
}

void Image::Blend(const Image& other, int left, int top) {
    // Both loops run over the part of the other picture that lands inside this one: with top = -3
    // its first three rows are skipped. The revision stays as it is, so the caller has to call
    // Changed.
    for (int y = std::max(0, -top); y < std::min(other.height_, height_ - top); ++y) {
        const Pixel* source = other.Row(y);
        Pixel* target = Row(y + top);
        for (int x = std::max(0, -left); x < std::min(other.width_, width_ - left); ++x)
            target[x + left] = Over(source[x], target[x + left]);
    }
}

// Integer arithmetic on colours not multiplied by alpha, and the result isn't either. White at
// alpha 128 over opaque black: rest is 255 × 127 / 255 = 127, alpha is 255, and each channel (255
// × 128 + 127) / 255 = 128. The early returns leave above.a at least 1, so the division never
// meets an alpha of 0.
Pixel Over(Pixel above, Pixel below) {
    if (above.a == 255 || below.a == 0)
        return above.a == 0 ? below : above;
    if (above.a == 0)
        return below;
    const int rest = below.a * (255 - above.a) / 255;
    const int alpha = above.a + rest;
    const auto mix = [&](int a, int b) {
        return static_cast<std::uint8_t>((a * above.a + b * rest + alpha / 2) / alpha);
    };
    return {mix(above.r, below.r), mix(above.g, below.g), mix(above.b, below.b),
            static_cast<std::uint8_t>(alpha)};
}

bool Image::SavePng(const std::string& path) const {
    // The surface borrows the pixels instead of copying them, and saving only reads them, so the
    // const can be cast away.
    const Surface surface(SDL_CreateRGBSurfaceWithFormatFrom(
        const_cast<Pixel*>(pixels_.data()), width_, height_, 32, width_ * 4, SDL_PIXELFORMAT_RGBA32));
    return surface && IMG_SavePNG(surface.get(), path.c_str()) == 0;
}

} // namespace engine
