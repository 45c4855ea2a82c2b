/*
 * Draws boxes with round corners, borders, gradients and shadows out of cached textures. `DrawBox`
 * sends a plain box to `FillRect`; any other is scaled to pixels, and its textures are drawn from
 * back to front: outer shadows, shape, overlay. An upright, evenly scaled box goes through
 * `DrawSliced`, which keeps corners at their size and stretches the rest, so one texture can serve
 * many sizes. A turned or distorted one is handed whole to `DrawTexture`. In software drawing
 * `DrawSliced` first offers each part to `FillStretched`. Both multiply the alpha on top of
 * `alphas_` in themselves, so callers pass a tint without it.
 */
#include "engine/render/Canvas.h"

#include "engine/render/CanvasHelpers.h"
#include "engine/render/TextureCache.h"

#include <algorithm>
#include <cmath>

namespace engine {
namespace {

/// Corners and shadows of boxes that grow or shrink are painted anew for every so many steps of their size.
constexpr float kScaleSteps = 20;

// Works on its own copy, so the caller's box keeps its units. Colours and gradient stay as they
// are.
Box Scaled(Box box, float factor) {
    const auto scale = [&](auto&... values) { ((values *= factor), ...); };
    scale(box.radius.topLeft, box.radius.topRight, box.radius.bottomLeft, box.radius.bottomRight);
    auto& width = box.borderWidth;
    // Borders end on whole pixels and never vanish by scaling: a side of 1 at factor 0.4 still
    // gives 1, a side of 2 at 1.3 gives 3, and only a side of 0 stays 0.
    for (float* side : {&width.left, &width.top, &width.right, &width.bottom})
        *side = *side > 0 ? std::max(1.0f, std::round(*side * factor)) : 0;
    for (auto& shadow : box.shadows)
        scale(shadow.offset.x, shadow.offset.y, shadow.blur, shadow.spread);
    return box;
}

// Tells whether what lies behind the box can be left out. The test for empty stops is needed
// because `all_of` is true for an empty range.
bool IsOpaque(const Box& box) {
    const auto& stops = box.gradient.stops;
    return box.color.a >= 1 ||
           (!stops.empty() &&
            std::all_of(stops.begin(), stops.end(), [](const auto& stop) { return stop.color.a >= 1; }));
}

} // namespace

/// Fills the place of a stretched part, stripe by stripe of one colour: software drawing is many times faster
/// at that than at stretching. False when the part is not stretched.
bool Canvas::FillStretched(const Image& image, const SDL_Rect& from, const SDL_Rect& to, Color tint) {
    // Only a source one pixel thick can be filled, and the other direction must be stretched too
    // or keep its size. 1x8 to 40x8 gives up to eight rows, 1x1 to 40x30 a single rectangle; 1x8
    // to 40x9 is refused and left to the caller.
    const bool isWider = from.w == 1 && to.w > 1, isHigher = from.h == 1 && to.h > 1;
    if ((!isWider && !isHigher) || (!isWider && from.w != to.w) || (!isHigher && from.h != to.h))
        return false;
    const int count = isWider && isHigher ? 1 : isWider ? from.h : from.w;
    // No step here: the inner loop moves `i` on by at least one, as a pixel equals itself. That is
    // also why the `continue` below cannot hang.
    for (int i = 0; i < count;) {
        const auto at = [&](int step) {
            return isWider ? image.At(from.x, from.y + step) : image.At(from.x + step, from.y);
        };
        const Pixel pixel = at(i);
        const int begin = i;
        // Neighbours of one colour become one stripe: three equal rows cost one fill of height 3.
        while (i < count && at(i) == pixel)
            ++i;
        const auto mix = [](std::uint8_t byte, float share) {
            return static_cast<Uint8>(static_cast<float>(byte) * share + 0.5f);
        };
        const Uint8 alpha = mix(pixel.a, tint.a * alphas_.back());
        if (alpha == 0)
            continue;
        SDL_Rect stripe = to;
        if (!isHigher)
            stripe.y += begin, stripe.h = i - begin;
        if (!isWider)
            stripe.x += begin, stripe.w = i - begin;
        // A full stripe is written without blending, which gives the same colour for less work.
        SDL_SetRenderDrawBlendMode(renderer_, alpha == 255 ? SDL_BLENDMODE_NONE : SDL_BLENDMODE_BLEND);
        SDL_SetRenderDrawColor(renderer_, mix(pixel.r, tint.r), mix(pixel.g, tint.g), mix(pixel.b, tint.b),
                               alpha);
        SDL_RenderFillRect(renderer_, &stripe);
    }
    return true;
}

/// Corners as they are, edges and middle stretched; all on whole pixels, so that no seam shows.
void Canvas::DrawSliced(const Sliced& picture, Rect pixels, const Edges<int>& target, Color tint,
                        Middle middle) {
    // `source` holds the margins in texture pixels, `target` those on the screen; they differ when
    // the corners are scaled too.
    const auto& [texture, image, size, source] = picture;
    const SDL_Color bytes = ToSdl(tint.WithAlpha(tint.a * alphas_.back()));
    if (bytes.a == 0)
        return;
    SDL_SetTextureColorMod(texture, bytes.r, bytes.g, bytes.b);
    SDL_SetTextureAlphaMod(texture, bytes.a);
    SDL_SetTextureBlendMode(texture, SDL_BLENDMODE_BLEND);
    const int width = static_cast<int>(size.x), height = static_cast<int>(size.y);
    const int left = static_cast<int>(pixels.x), top = static_cast<int>(pixels.y);
    const int right = static_cast<int>(pixels.x + pixels.width),
              bottom = static_cast<int>(pixels.y + pixels.height);
    // Four cuts each way make three parts, each between a cut and the next. A texture 20 wide with
    // margins of 8 is cut at 0, 8, 12, 20; shown from 100 to 200 with the same margins, at 100,
    // 108, 192, 200. The middle then grows from 4 to 84 pixels.
    const int sourceX[] = {0, source.left, width - source.right, width};
    const int sourceY[] = {0, source.top, height - source.bottom, height};
    const int targetX[] = {left, left + target.left, right - target.right, right};
    const int targetY[] = {top, top + target.top, bottom - target.bottom, bottom};
    for (int row = 0; row < 3; ++row) {
        for (int column = 0; column < 3; ++column) {
            SDL_Rect from{sourceX[column], sourceY[row], sourceX[column + 1] - sourceX[column],
                          sourceY[row + 1] - sourceY[row]};
            const SDL_Rect to{targetX[column], targetY[row], targetX[column + 1] - targetX[column],
                              targetY[row + 1] - targetY[row]};
            // A margin of 0 gives an empty part, and margins wider than the place a negative one;
            // neither may reach SDL.
            if (from.w <= 0 || from.h <= 0 || to.w <= 0 || to.h <= 0)
                continue;
            // A stretched band is the same all along: its inner pixels keep the neighbours from shining in.
            if (column == 1 && from.w >= 4 && to.w != from.w && source.left + source.right > 0)
                from.x += 1, from.w = 1;
            if (row == 1 && from.h >= 4 && to.h != from.h && source.top + source.bottom > 0)
                from.y += 1, from.h = 1;
            if (column == 1 && row == 1 && middle == Middle::Hidden)
                continue;
            if (isSoftware_ && image && FillStretched(*image, from, to, tint))
                continue;
            const bool isStretched = to.w != from.w || to.h != from.h;
            const bool isCorner = column != 1 && row != 1;
            // Smoothing only where a part larger than one pixel both ways changes its size. A
            // strip of one pixel would mix in its neighbours from the texture. The mode belongs to
            // the texture, so it is set again for each part.
            SDL_SetTextureScaleMode(texture, isStretched && (isCorner || from.w > 1 || from.h > 1) &&
                                                     from.w != 1 && from.h != 1
                                                 ? SDL_ScaleModeLinear
                                                 : SDL_ScaleModeNearest);
            SDL_RenderCopy(renderer_, texture, &from, &to);
        }
    }
}

void Canvas::DrawBox(Rect area, const Box& box) {
    if (area.width <= 0 || area.height <= 0)
        return;
    // A rehearsal only adds the box to the number; no texture is asked for.
    if (isRehearsal_)
        return Note(area, box.color, box.radius, box.borderWidth, box.borderColor);
    const bool isPlain = box.radius == Corners{} && box.borderWidth == Edges<float>{} &&
                         box.gradient.stops.empty() && box.shadows.empty();
    if (isPlain) {
        FillRect(area, box.color);
        return;
    }
    const Matrix& matrix = transforms_.back();
    const Vec2 scale = ScaleOf(matrix);
    // Only what is turned or distorted has to be painted whole: it costs the most by far.
    const bool isWhole = !matrix.IsUpright() || std::abs(scale.x - scale.y) > 0.001f * scale.x;
    // Size in steps of a twentieth, at least one step: 1.33 and 1.37 both become 27 / 20 = 1.35.
    // While a box grows slowly, its scaled radii and shadows therefore stay the same for several
    // frames.
    const float growth = std::max(1.0f, std::round(scale.x / Unit() * kScaleSteps)) / kScaleSteps;
    // A whole box leaves the transform's scale out, because `DrawTexture` applies the transform
    // later; counted here as well, it would act twice.
    const float unit = isWhole ? Unit() : Unit() * growth;
    const Box scaled = Scaled(box, unit);
    // The farthest any shadow gets from the box, in pixels, so that a box just out of sight still
    // shows its shadow.
    float reach = 1;
    for (const auto& shadow : scaled.shadows)
        reach = std::max(reach, static_cast<float>(BoxPainter::Reach(shadow)) +
                                    std::max(std::abs(shadow.offset.x), std::abs(shadow.offset.y)));
    if (!IsInSight(area, reach))
        return;
    const Rect upright = Rounded(matrix.Apply(area));
    const Vec2 size =
        isWhole ? Vec2{std::round(area.width * unit), std::round(area.height * unit)} : upright.Size();
    if (size.x < 1 || size.y < 1)
        return;
    const auto textures =
        textures_->OfBox(scaled, static_cast<int>(size.x), static_cast<int>(size.y), isWhole);
    const auto draw = [&](const TextureCache::Texture* texture, Color tint, Vec2 offset, int reach,
                          Middle middle = Middle::Shown) {
        if (!texture)
            return;
        const Vec2 real{static_cast<float>(texture->width), static_cast<float>(texture->height)};
        const auto beyond = static_cast<float>(reach);
        // `DrawTexture` expects the box's own units, so texture pixels are divided by `unit`: with
        // unit 2, offset 4 and reach 6 the picture starts 1 unit before the area.
        if (isWhole) {
            DrawOptions options;
            options.tint = tint;
            DrawTexture(texture->handle.get(), real,
                        {area.x + (offset.x - beyond) / unit, area.y + (offset.y - beyond) / unit,
                         real.x / unit, real.y / unit},
                        options);
            return;
        }
        // The offset is rounded by itself, so that the place stays on whole pixels, as
        // `DrawSliced` cuts off fractions.
        const Rect place{upright.x + std::round(offset.x) - beyond, upright.y + std::round(offset.y) - beyond,
                         upright.width + beyond * 2, upright.height + beyond * 2};
        DrawSliced({texture->handle.get(), texture->image.get(), real, texture->slices.margin}, place,
                   texture->slices.margin, tint, middle);
    };
    // Walks from the last shadow to the first, which so ends up on top. `textures.shadows` has
    // entries only for visible outer shadows, in the box's order: with the second of three inside,
    // the third takes entry 1 and the first entry 0. The condition below must match that list, or
    // shadows get each other's textures.
    std::size_t position = textures.shadows.size();
    for (auto shadow = scaled.shadows.rbegin(); shadow != scaled.shadows.rend(); ++shadow)
        if (!shadow->isInside && shadow->color.a > 0) {
            --position;
            // Its middle lies behind the box, unless the shadow was moved far. A pill's has no middle of its
            // own: that row reaches down to the edge.
            const auto* texture = textures.shadows[position];
            // The shadow's middle begins `margin - reach` inside the box's edge. With margin 30
            // and reach 12 it stays covered while the shadow is moved by less than 18 pixels.
            const bool isBehind =
                IsOpaque(box) && texture &&
                std::max(std::abs(shadow->offset.x), std::abs(shadow->offset.y)) <
                    static_cast<float>(std::min(texture->slices.margin.left, texture->slices.margin.top) -
                                       texture->reach);
            draw(texture, kWhite, shadow->offset, BoxPainter::Reach(*shadow),
                 isBehind ? Middle::Hidden : Middle::Shown);
        }
    const int rim = isWhole ? 1 : 0;
    // The shape takes its colour from the tint, while the overlay brings its own and has to come
    // last to lie on top.
    draw(textures.shape, box.color, {}, rim);
    draw(textures.overlay, kWhite, {}, rim);
}

} // namespace engine
