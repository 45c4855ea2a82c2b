/*
 * Draws a laid-out text into an image on the CPU. `PaintText` makes a clear image with room around
 * the text, then goes over the same pieces for shadow, outline and fill, each pass lying on the
 * one before. SDL_ttf renders the pieces in white; for letters only the alpha counts, as coverage
 * for the colour of the pass, while emoji are scaled and keep their own colours. All places are
 * shifted by `TextMargin`, so whoever shows the image must allow for the same margin.
 */
#include "engine/render/TextPainter.h"

#include "engine/render/TextLayout.h"

#include <SDL_ttf.h>

#include <algorithm>
#include <cmath>
#include <memory>

namespace engine {
namespace {

// Rounded up to whole pixels: a width of 1.5 gives 2, and one above 0 gives at least 1.
int OutlineOf(const TextBlock::Layout& layout) {
    return static_cast<int>(std::ceil(layout.style.outlineWidth));
}

constexpr int kLargestPicture = 16384; // pixels on a side: no graphics card takes more

/// Lays a rendered piece over the picture, in one colour; pictures of emoji keep theirs.
void Lay(Image& image, const SDL_Surface& surface, int left, int top, const Color* color) {
    const Pixel paint = color ? Pixel::From(*color) : Pixel{};
    // Both loops run over the overlap only: with `top` at -3 the first three rows are skipped.
    // Without this a piece that reaches past the image would write outside its pixels.
    for (int y = std::max(0, -top); y < std::min(surface.h, image.Height() - top); ++y) {
        // The pitch is in bytes and may exceed four times the width, hence the step through
        // `char`.
        const auto* source =
            reinterpret_cast<const Uint32*>(static_cast<const char*>(surface.pixels) + y * surface.pitch);
        Pixel* target = image.Row(y + top);
        for (int x = std::max(0, -left); x < std::min(surface.w, image.Width() - left); ++x) {
            const Uint32 pixel = source[x];
            const auto alpha = static_cast<std::uint8_t>(pixel >> 24);
            if (alpha == 0)
                continue;
            // Coverage times the paint's own alpha: 128 and 128 give 64.
            const Pixel above = {paint.r, paint.g, paint.b, static_cast<std::uint8_t>(alpha * paint.a / 255)};
            target[x + left] = Over(above, target[x + left]);
        }
    }
}

void LayPicture(Image& image, const SDL_Surface& surface, const TextBlock::Layout::Piece& piece, int left,
                float baseline) {
    Image picture(surface.w, surface.h);
    for (int y = 0; y < surface.h; ++y) {
        const auto* source =
            reinterpret_cast<const Uint32*>(static_cast<const char*>(surface.pixels) + y * surface.pitch);
        // The pixels are 0xAARRGGBB as whole numbers; shifting takes them apart whatever the byte
        // order in memory.
        for (int x = 0; x < surface.w; ++x)
            picture.At(x, y) = {
                static_cast<std::uint8_t>(source[x] >> 16), static_cast<std::uint8_t>(source[x] >> 8),
                static_cast<std::uint8_t>(source[x]), static_cast<std::uint8_t>(source[x] >> 24)};
    }
    // The width comes from the layout and the height keeps the proportions: 136 by 128 pixels at a
    // width of 34 become 34 by 32.
    const int width = std::max(1, static_cast<int>(std::round(piece.width)));
    const int height = std::max(1, surface.h * width / std::max(1, surface.w));
    // Centred on a height above the baseline, not set on it: size 40 and baseline 50 give a middle
    // of 35.4, so a picture 32 high starts at 35 - 16 = 19.
    const float middle = baseline - static_cast<float>(piece.face.size) * 0.365f;
    image.Blend(picture.Scaled(width, height), left, static_cast<int>(std::round(middle)) - height / 2);
}

enum class Pass { Shadow, Outline, Fill };

void Paint(Image& image, const TextBlock::Layout& layout, Pass pass) {
    const int margin = TextMargin(layout);
    for (const auto& piece : layout.pieces) {
        // Spaces leave no mark, and emoji get neither shadow nor outline.
        if (piece.text.find_first_not_of(' ') == std::string::npos ||
            (piece.face.isEmoji && pass != Pass::Fill))
            continue;
        Fonts::Face face = piece.face;
        // The shadow is rendered with the outline's width too, so that it matches the outlined
        // shape and not just the bare letters.
        face.outline = pass == Pass::Fill ? 0 : OutlineOf(layout);
        TTF_Font* font = layout.fonts->Open(face);
        if (!font)
            continue;
        const std::unique_ptr<SDL_Surface, void (*)(SDL_Surface*)> surface(
            TTF_RenderUTF8_Blended(font, piece.text.c_str(), {255, 255, 255, 255}), SDL_FreeSurface);
        if (!surface)
            continue;
        const float baseline =
            layout.lines[static_cast<std::size_t>(piece.line)].baseline + static_cast<float>(margin);
        // An outlined surface is larger by the outline on each side. Moving it back by that much
        // keeps the letters in register: margin 8, x 10 and outline 2 start at 16, the fill at 18.
        // The ascent is asked of the face without outline for the same reason.
        int left = margin + static_cast<int>(std::round(piece.x)) - face.outline;
        int top = static_cast<int>(std::round(baseline - layout.fonts->Ascent(piece.face))) - face.outline;
        if (face.isEmoji) {
            LayPicture(image, *surface, piece, left, baseline);
            continue;
        }
        Color color = piece.color.value_or(layout.style.color);
        if (pass == Pass::Outline)
            color = layout.style.outlineColor;
        if (pass == Pass::Shadow) {
            color = layout.style.shadowColor;
            left += static_cast<int>(std::round(layout.style.shadowOffset.x));
            top += static_cast<int>(std::round(layout.style.shadowOffset.y));
        }
        Lay(image, *surface, left, top, &color);
    }
}

} // namespace

// The same on all sides, though a shadow falls to one: outline 2, shadow (3, -4) and size 24 give
// 2 + 4 + 2 + 3 = 11.
int TextMargin(const TextBlock::Layout& layout) {
    const auto& offset = layout.style.shadowOffset;
    const float shadow =
        layout.style.shadowColor.a > 0 ? std::max(std::abs(offset.x), std::abs(offset.y)) : 0;
    // Slanted and overhanging letters reach a little beyond their own place.
    return OutlineOf(layout) + static_cast<int>(std::ceil(shadow)) + 2 +
           static_cast<int>(layout.style.size / 8);
}

Image PaintText(const TextBlock::Layout& layout) {
    const int margin = TextMargin(layout);
    // What is transparent has the text's colour, too: no dark rim where it is drawn between two pixels.
    const Pixel clear = Pixel::From(layout.style.color.WithAlpha(0));
    // A longer text is cut at the limit; `Lay` leaves out what lies beyond.
    Image image(std::min(static_cast<int>(std::ceil(layout.width)) + margin * 2, kLargestPicture),
                std::min(static_cast<int>(std::ceil(layout.height)) + margin * 2, kLargestPicture), clear);
    if (layout.style.shadowColor.a > 0)
        Paint(image, layout, Pass::Shadow);
    if (layout.style.outlineWidth > 0)
        Paint(image, layout, Pass::Outline);
    Paint(image, layout, Pass::Fill);
    return image;
}

} // namespace engine
