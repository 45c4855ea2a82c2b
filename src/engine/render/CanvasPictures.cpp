/*
 * Draws sprites, framed pictures, nine-slices and meshes, and runs the rehearsal that loads
 * pictures ahead. Sprites and framed pictures work out their size in pixels, get a texture of it
 * from the cache and end in `DrawTexture`, which settles place, turn, tint and blending.
 * Nine-slices go to `DrawSliced`, meshes straight to SDL. Between the two switches of
 * `isRehearsal_` in `Rehearse`, the same calls end in `Note` and, where a picture may have to be
 * read, in `Await`.
 */
#include "engine/render/Canvas.h"

#include "engine/render/CanvasHelpers.h"
#include "engine/render/Image.h"
#include "engine/render/RenderTarget.h"
#include "engine/render/TextureCache.h"

#include <algorithm>
#include <cmath>

namespace engine {

// SDL copies into a rectangle turned by an angle, so the matrix is taken apart into centre, size,
// angle and mirroring. A shear cannot be shown this way.
void Canvas::DrawTexture(SDL_Texture* texture, Vec2 size, Rect place, const DrawOptions& options,
                         Alpha alpha) {
    Matrix matrix = transforms_.back();
    if (options.rotation != 0)
        matrix = matrix * Matrix::Rotate(options.rotation)
                              .About({place.x + place.width * options.pivot.x,
                                      place.y + place.height * options.pivot.y});
    Vec2 scale = ScaleOf(matrix);
    // A negative determinant means mirrored. The angle follows the x axis alone, and a vertical
    // flip supplies the rest: scaling x by -1 gives 180 degrees and that flip, together a
    // horizontal mirroring.
    const bool isMirrored = matrix.a * matrix.d - matrix.b * matrix.c < 0;
    const float angle = std::atan2(matrix.b, matrix.a) * 180 / 3.14159265f;
    const Vec2 centre = matrix.Apply(place.Centre());
    const Vec2 shown{place.width * scale.x, place.height * scale.y};
    // Laid around the centre, because SDL turns about the centre of the target when it is given no
    // other point.
    Rect pixels{centre.x - shown.x / 2, centre.y - shown.y / 2, shown.x, shown.y};
    const bool isTurned = std::abs(angle) > 0.01f;
    const Vec2 part{size.x * options.part.width, size.y * options.part.height};
    if (pixelsPerUnit_ > 0 && !isTurned) {
        pixels.x = std::round(pixels.x);
        pixels.y = std::round(pixels.y);
        // The texture was made for this size; a fraction of a pixel is no reason to blur it.
        if (std::abs(pixels.width - part.x) <= 1)
            pixels.width = part.x;
        if (std::abs(pixels.height - part.y) <= 1)
            pixels.height = part.y;
    }
    const Vec2 all = Size();
    // Width plus height is more than the diagonal, so a turned picture is never dropped while a
    // corner could still show.
    const float reach = isTurned ? pixels.width + pixels.height : 0;
    if (pixels.x - reach > all.x || pixels.y - reach > all.y || pixels.x + pixels.width + reach < 0 ||
        pixels.y + pixels.height + reach < 0)
        return;

    const float opacity = options.tint.a * alphas_.back();
    // The condition also sets the mode: where the renderer refuses the premultiplied one, ordinary
    // blending follows below.
    const bool isMultiplied = alpha == Alpha::Multiplied && options.blend == Blend::Normal &&
                              SDL_SetTextureBlendMode(texture, PremultipliedMode()) == 0;
    if (!isMultiplied)
        SDL_SetTextureBlendMode(texture, Mode(options.blend));
    // Colours already multiplied by alpha must fade along with it: at opacity 0.5 red, green and
    // blue are halved too, or the picture would glow as it fades.
    const float share = isMultiplied ? opacity : 1;
    const SDL_Color tint =
        ToSdl({options.tint.r * share, options.tint.g * share, options.tint.b * share, opacity});
    if (tint.a == 0)
        return;
    // Tint, alpha and scale mode stay with the texture, which other draws share, so each draw sets
    // all of them.
    SDL_SetTextureColorMod(texture, tint.r, tint.g, tint.b);
    SDL_SetTextureAlphaMod(texture, tint.a);
    SDL_SetTextureScaleMode(texture, SDL_ScaleModeLinear);
    const SDL_Rect source{static_cast<int>(std::round(size.x * options.part.x)),
                          static_cast<int>(std::round(size.y * options.part.y)),
                          static_cast<int>(std::round(part.x)), static_cast<int>(std::round(part.y))};
    const SDL_FRect target{pixels.x, pixels.y, pixels.width, pixels.height};
    // A landscape fills the screen: to copy it costs a fraction of blending it.
    if (alpha == Alpha::None && tint.a == 255 && options.blend == Blend::Normal && !isTurned)
        SDL_SetTextureBlendMode(texture, SDL_BLENDMODE_NONE);
    // A flip asked for and a mirroring by the transform cancel each other.
    const int flip =
        (options.flipX ? SDL_FLIP_HORIZONTAL : 0) | (options.flipY != isMirrored ? SDL_FLIP_VERTICAL : 0);
    if (flip == 0 && !isTurned)
        SDL_RenderCopyF(renderer_, texture, &source, &target);
    else
        SDL_RenderCopyExF(renderer_, texture, &source, &target, isTurned ? angle : 0, nullptr,
                          static_cast<SDL_RendererFlip>(flip));
}

// The area goes through the transform, while clips are kept in pixels of the target and do not.
// `beyond` is in pixels as well.
bool Canvas::IsInSight(Rect area, float beyond) const {
    const Rect pixels = transforms_.back().Apply(area);
    const Rect seen = clips_.empty() ? Rect{0, 0, Size().x, Size().y} : clips_.back();
    return pixels.x - beyond < seen.x + seen.width && pixels.x + pixels.width + beyond > seen.x &&
           pixels.y - beyond < seen.y + seen.height && pixels.y + pixels.height + beyond > seen.y;
}

std::uint64_t Canvas::Rehearse(const std::function<void()>& draw) {
    isRehearsal_ = true;
    // The same start each time, so that equal calls give equal numbers.
    noted_ = 0xcbf29ce484222325;
    draw();
    isRehearsal_ = false;
    // Only after the drawing, when the list of awaited pictures is complete, can they be read
    // together.
    textures_->LoadAwaited();
    return noted_;
}

void Canvas::DrawSprite(const Sprite& sprite, Rect place, const DrawOptions& options) {
    if (place.width <= 0 || place.height <= 0)
        return;
    // The rotation in the options is not part of the transform, so this test would judge the
    // unturned place; `DrawTexture` checks turned pictures itself. A sprite out of sight does not
    // change a rehearsal's number either.
    if (options.rotation == 0 && !IsInSight(place))
        return; // not even read
    if (isRehearsal_) {
        // The sprite counts by its address; the revision makes the number change when its image
        // gets new content.
        Note(&sprite, place, options.tint, options.rotation, options.pivot, options.flipX, options.flipY,
             options.blend, options.part, sprite.GetImage() ? sprite.GetImage()->Revision() : 0);
        // These have their pixels in memory already, so there is nothing to await.
        if (sprite.GetTarget() || sprite.GetImage())
            return;
    }
    if (const auto& target = sprite.GetTarget()) {
        if (target->texture_)
            DrawTexture(target->texture_.get(), sprite.Size(), place, options, Alpha::Multiplied);
        return;
    }
    const Vec2 scale =
        pixelsPerUnit_ > 0 ? Vec2{pixelsPerUnit_, pixelsPerUnit_} : ScaleOf(transforms_.back());
    const auto pixels = [](float length) { return static_cast<int>(std::round(length)); };
    // The size is that of the whole picture, not of the part shown: a place 100 wide at scale 2
    // that shows half the width needs 400 pixels.
    const int width = pixels(place.width * scale.x / options.part.width);
    const int height = pixels(place.height * scale.y / options.part.height);
    const auto fit = pixelsPerUnit_ > 0 ? TextureCache::Fit::Exact : TextureCache::Fit::Near;
    // Must ask with the same size and fit as `OfSprite` below, or the picture read ahead is not
    // the one drawn.
    if (isRehearsal_)
        return textures_->Await(sprite, width, height, fit);
    const auto* texture = textures_->OfSprite(sprite, width, height, fit);
    // The texture's real size is passed on, as a near fit may differ from the size asked for.
    if (texture)
        DrawTexture(texture->handle.get(),
                    {static_cast<float>(texture->width), static_cast<float>(texture->height)}, place, options,
                    texture->isOpaque ? Alpha::None : Alpha::Apart);
}

void Canvas::DrawFramed(const Sprite& sprite, Rect frame, const Corners& radius, Rect place,
                        const DrawOptions& options) {
    if (frame.width <= 0 || frame.height <= 0 || !IsInSight(frame))
        return;
    if (sprite.GetTarget()) // drawn anew too often to be cut
        return DrawSprite(sprite, place, options);
    const Vec2 scale =
        pixelsPerUnit_ > 0 ? Vec2{pixelsPerUnit_, pixelsPerUnit_} : ScaleOf(transforms_.back());
    const auto pixels = [](float length) { return std::max(1, static_cast<int>(std::round(length))); };
    // One factor for both directions keeps corners round: radius 8 at scale 2 by 1 gives 8 pixels,
    // not an ellipse.
    const float corner = std::min(scale.x, scale.y);
    // The picture's place is counted from the frame's corner, so moving both together asks for the
    // same texture. Frame at 100, picture at 90, scale 2: -20.
    const TextureCache::Framed framed{pixels(frame.width * scale.x),
                                      pixels(frame.height * scale.y),
                                      {radius.topLeft * corner, radius.topRight * corner,
                                       radius.bottomRight * corner, radius.bottomLeft * corner},
                                      {(place.x - frame.x) * scale.x, (place.y - frame.y) * scale.y,
                                       place.width * scale.x, place.height * scale.y},
                                      options.part};
    if (isRehearsal_) {
        Note(&sprite, frame, radius, place, options.tint, options.part,
             sprite.GetImage() ? sprite.GetImage()->Revision() : 0);
        return textures_->Await(sprite, framed);
    }
    const auto* texture = textures_->OfFramed(sprite, framed);
    // The part was cut out when the texture was made; left in the options, it would be cut a
    // second time.
    DrawOptions whole = options;
    whole.part = {0, 0, 1, 1};
    if (texture)
        DrawTexture(texture->handle.get(),
                    {static_cast<float>(texture->width), static_cast<float>(texture->height)}, frame, whole);
}

void Canvas::DrawNineSlice(const Sprite& sprite, Rect place, const Edges<float>& border, float scale,
                           Color tint) {
    if (isRehearsal_)
        return Note(&sprite, place, border, scale, tint);
    const Vec2 shown = ScaleOf(transforms_.back());
    // The mean of both scales, so that corners keep their proportions: at 2 by 3 a border of 8
    // becomes 20 pixels.
    const float factor = scale * (shown.x + shown.y) / 2;
    // The picture's own size counts here, not the place's: only `DrawSliced` stretches it.
    const Vec2 size = sprite.Size() * factor;
    const auto* texture = textures_->OfSprite(sprite, static_cast<int>(std::round(size.x)),
                                              static_cast<int>(std::round(size.y)), TextureCache::Fit::Near);
    if (!texture)
        return;
    const auto edges = [&](float by) {
        const auto round = [&](float value) { return static_cast<int>(std::round(value * by)); };
        return Edges<int>{round(border.left), round(border.top), round(border.right), round(border.bottom)};
    };
    const Vec2 real{static_cast<float>(texture->width), static_cast<float>(texture->height)};
    // The border is needed twice: in texture pixels to cut and in target pixels to place. A
    // picture 64 wide with a texture of 128 turns a border of 8 into 16 texture pixels. No image
    // is passed, so the parts are always copied, never filled.
    DrawSliced({texture->handle.get(), nullptr, real, edges(real.x / std::max(1.0f, sprite.Size().x))},
               Rounded(transforms_.back().Apply(place)), edges(factor), tint);
}

void Canvas::DrawMesh(std::span<const MeshVertex> vertices, std::span<const std::uint16_t> indices,
                      const Sprite* sprite, Blend blend) {
    if (vertices.empty() || indices.empty())
        return;
    if (isRehearsal_) {
        for (const auto& vertex : vertices)
            Note(vertex);
        return Note(sprite, blend);
    }
    const Matrix& matrix = transforms_.back();
    std::vector<SDL_Vertex> corners;
    corners.reserve(vertices.size());
    // The bounds of the transformed corners; they only tell how large a texture to ask for.
    Vec2 low = matrix.Apply(vertices[0].position), high = low;
    for (const auto& vertex : vertices) {
        const Vec2 at = matrix.Apply(vertex.position);
        low = {std::min(low.x, at.x), std::min(low.y, at.y)};
        high = {std::max(high.x, at.x), std::max(high.y, at.y)};
        corners.push_back({{at.x, at.y},
                           ToSdl(vertex.tint.WithAlpha(vertex.tint.a * alphas_.back())),
                           {vertex.uv.x, vertex.uv.y}});
    }
    SDL_Texture* texture = nullptr;
    if (sprite && sprite->GetTarget())
        texture = sprite->GetTarget()->texture_.get();
    else if (sprite)
        if (const auto* found =
                textures_->OfSprite(*sprite, static_cast<int>(high.x - low.x),
                                    static_cast<int>(high.y - low.y), TextureCache::Fit::Near))
            texture = found->handle.get();
    // A sprite without its texture shows nothing, rather than a mesh in plain colours.
    if (sprite && !texture)
        return;
    if (texture) {
        // Clears what an earlier draw left on the texture; here the tint comes with the corners.
        SDL_SetTextureColorMod(texture, 255, 255, 255);
        SDL_SetTextureAlphaMod(texture, 255);
        SDL_SetTextureBlendMode(texture, Mode(blend));
        SDL_SetTextureScaleMode(texture, SDL_ScaleModeLinear);
    } else {
        SDL_SetRenderDrawBlendMode(renderer_, Mode(blend));
    }
    // SDL is given the indices as `int`, so the 16-bit ones are widened.
    const std::vector<int> order(indices.begin(), indices.end());
    SDL_RenderGeometry(renderer_, texture, corners.data(), static_cast<int>(corners.size()), order.data(),
                       static_cast<int>(order.size()));
}

} // namespace engine
