#include "engine/render/Canvas.h"

#include "engine/render/CanvasHelpers.h"
#include "engine/render/Image.h"
#include "engine/render/RenderTarget.h"
#include "engine/render/TextPainter.h"
#include "engine/render/TextureCache.h"

#include <SDL.h>

#include <algorithm>
#include <cmath>

namespace engine {
namespace {

SDL_BlendMode Mode(Blend blend) {
    switch (blend) {
    case Blend::Add:
        return SDL_BLENDMODE_ADD;
    case Blend::Multiply:
        return SDL_BLENDMODE_MUL;
    case Blend::Normal:
        break;
    }
    return SDL_BLENDMODE_BLEND;
}

Rect Intersection(Rect a, Rect b) {
    const float left = std::max(a.x, b.x), top = std::max(a.y, b.y);
    return {left, top, std::max(0.0f, std::min(a.x + a.width, b.x + b.width) - left),
            std::max(0.0f, std::min(a.y + a.height, b.y + b.height) - top)};
}

/// For textures that were drawn into, whose colours are multiplied by alpha already.
SDL_BlendMode PremultipliedMode() {
    return SDL_ComposeCustomBlendMode(SDL_BLENDFACTOR_ONE, SDL_BLENDFACTOR_ONE_MINUS_SRC_ALPHA,
                                      SDL_BLENDOPERATION_ADD, SDL_BLENDFACTOR_ONE,
                                      SDL_BLENDFACTOR_ONE_MINUS_SRC_ALPHA, SDL_BLENDOPERATION_ADD);
}

/// Software drawing knows no such blending: there the colours are divided again.
void DivideByAlpha(SDL_Renderer* renderer, SDL_Texture* texture, int width, int height) {
    std::vector<std::uint32_t> pixels(static_cast<std::size_t>(width) * static_cast<std::size_t>(height));
    SDL_RenderReadPixels(renderer, nullptr, SDL_PIXELFORMAT_ARGB8888, pixels.data(), width * 4);
    for (auto& pixel : pixels) {
        const std::uint32_t alpha = pixel >> 24;
        if (alpha == 0 || alpha == 255)
            continue;
        const auto divide = [&](int shift) {
            return std::min<std::uint32_t>(255, ((pixel >> shift) & 255) * 255 / alpha) << shift;
        };
        pixel = alpha << 24 | divide(16) | divide(8) | divide(0);
    }
    SDL_UpdateTexture(texture, nullptr, pixels.data(), width * 4);
}

} // namespace

Canvas::Canvas() : transforms_(1), alphas_{1}, alive_(std::make_shared<bool>(true)) {}

std::unique_ptr<Canvas> Canvas::ForWindow(SDL_Window* window) {
    std::unique_ptr<Canvas> canvas(new Canvas);
    canvas->renderer_ =
        SDL_CreateRenderer(window, -1, SDL_RENDERER_PRESENTVSYNC | SDL_RENDERER_TARGETTEXTURE);
    if (!canvas->renderer_)
        canvas->renderer_ =
            SDL_CreateRenderer(window, -1, SDL_RENDERER_SOFTWARE | SDL_RENDERER_TARGETTEXTURE);
    if (!canvas->renderer_)
        return nullptr;
    SDL_RendererInfo info;
    canvas->isSoftware_ =
        SDL_GetRendererInfo(canvas->renderer_, &info) == 0 && (info.flags & SDL_RENDERER_SOFTWARE) != 0;
    canvas->textures_ = std::make_unique<TextureCache>(canvas->renderer_);
    return canvas;
}

std::unique_ptr<Canvas> Canvas::ForImage(int width, int height) {
    std::unique_ptr<Canvas> canvas(new Canvas);
    canvas->isSoftware_ = true;
    canvas->surface_ = SDL_CreateRGBSurfaceWithFormat(0, width, height, 32, SDL_PIXELFORMAT_ARGB8888);
    canvas->renderer_ = canvas->surface_ ? SDL_CreateSoftwareRenderer(canvas->surface_) : nullptr;
    if (!canvas->renderer_)
        return nullptr;
    canvas->textures_ = std::make_unique<TextureCache>(canvas->renderer_);
    return canvas;
}

Canvas::~Canvas() {
    textures_.reset();
    alive_.reset(); // the renderer takes the targets' textures with it
    if (renderer_)
        SDL_DestroyRenderer(renderer_);
    SDL_FreeSurface(surface_);
}

Vec2 Canvas::Size() const {
    if (!targets_.empty())
        return {static_cast<float>(targets_.back().target->Width()),
                static_cast<float>(targets_.back().target->Height())};
    int width = 0, height = 0;
    SDL_GetRendererOutputSize(renderer_, &width, &height);
    return {static_cast<float>(width), static_cast<float>(height)};
}

void Canvas::Clear(Color color) {
    const SDL_Color bytes = ToSdl(color);
    SDL_SetRenderDrawColor(renderer_, bytes.r, bytes.g, bytes.b, bytes.a);
    SDL_RenderClear(renderer_);
}

void Canvas::Present() {
    SDL_RenderPresent(renderer_);
    textures_->EndFrame();
}

// --- state ---

void Canvas::PushTransform(const Matrix& transform) {
    transforms_.push_back(transforms_.back() * transform);
}

void Canvas::PopTransform() {
    transforms_.pop_back();
}

void Canvas::PushClip(Rect area) {
    Rect pixels = Rounded(transforms_.back().Apply(area));
    if (!clips_.empty())
        pixels = Intersection(pixels, clips_.back());
    clips_.push_back(pixels);
    ApplyClip();
}

void Canvas::PopClip() {
    clips_.pop_back();
    ApplyClip();
}

void Canvas::ApplyClip() {
    if (clips_.empty()) {
        SDL_RenderSetClipRect(renderer_, nullptr);
        return;
    }
    const Rect area = clips_.back();
    // An empty rectangle would mean "no clipping": one far outside lets nothing through.
    const bool isEmpty = area.width < 1 || area.height < 1;
    const SDL_Rect clip = isEmpty ? SDL_Rect{-10, -10, 1, 1}
                                  : SDL_Rect{static_cast<int>(area.x), static_cast<int>(area.y),
                                             static_cast<int>(area.width), static_cast<int>(area.height)};
    SDL_RenderSetClipRect(renderer_, &clip);
}

void Canvas::PushAlpha(float alpha) {
    alphas_.push_back(alphas_.back() * alpha);
}

void Canvas::PopAlpha() {
    alphas_.pop_back();
}

// --- pictures ---

void Canvas::DrawTexture(SDL_Texture* texture, Vec2 size, Rect place, const DrawOptions& options,
                         Alpha alpha) {
    Matrix matrix = transforms_.back();
    if (options.rotation != 0)
        matrix = matrix * Matrix::Rotate(options.rotation)
                              .About({place.x + place.width * options.pivot.x,
                                      place.y + place.height * options.pivot.y});
    Vec2 scale = ScaleOf(matrix);
    const bool isMirrored = matrix.a * matrix.d - matrix.b * matrix.c < 0;
    const float angle = std::atan2(matrix.b, matrix.a) * 180 / 3.14159265f;
    const Vec2 centre = matrix.Apply(place.Centre());
    const Vec2 shown{place.width * scale.x, place.height * scale.y};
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
    const float reach = isTurned ? pixels.width + pixels.height : 0;
    if (pixels.x - reach > all.x || pixels.y - reach > all.y || pixels.x + pixels.width + reach < 0 ||
        pixels.y + pixels.height + reach < 0)
        return;

    const float opacity = options.tint.a * alphas_.back();
    const bool isMultiplied = alpha == Alpha::Multiplied && options.blend == Blend::Normal &&
                              SDL_SetTextureBlendMode(texture, PremultipliedMode()) == 0;
    if (!isMultiplied)
        SDL_SetTextureBlendMode(texture, Mode(options.blend));
    const float share = isMultiplied ? opacity : 1;
    const SDL_Color tint =
        ToSdl({options.tint.r * share, options.tint.g * share, options.tint.b * share, opacity});
    if (tint.a == 0)
        return;
    SDL_SetTextureColorMod(texture, tint.r, tint.g, tint.b);
    SDL_SetTextureAlphaMod(texture, tint.a);
    SDL_SetTextureScaleMode(texture, SDL_ScaleModeLinear);
    const SDL_Rect source{static_cast<int>(std::round(size.x * options.part.x)),
                          static_cast<int>(std::round(size.y * options.part.y)),
                          static_cast<int>(std::round(part.x)), static_cast<int>(std::round(part.y))};
    const SDL_FRect target{pixels.x, pixels.y, pixels.width, pixels.height};
    const int flip =
        (options.flipX ? SDL_FLIP_HORIZONTAL : 0) | (options.flipY != isMirrored ? SDL_FLIP_VERTICAL : 0);
    if (flip == 0 && !isTurned)
        SDL_RenderCopyF(renderer_, texture, &source, &target);
    else
        SDL_RenderCopyExF(renderer_, texture, &source, &target, isTurned ? angle : 0, nullptr,
                          static_cast<SDL_RendererFlip>(flip));
}

void Canvas::Preload(const Sprite& sprite, Vec2 pixels) {
    textures_->Preload(sprite, static_cast<int>(std::round(pixels.x)),
                       static_cast<int>(std::round(pixels.y)));
}

void Canvas::DrawSprite(const Sprite& sprite, Rect place, const DrawOptions& options) {
    if (place.width <= 0 || place.height <= 0)
        return;
    if (const auto& target = sprite.GetTarget()) {
        if (target->texture_)
            DrawTexture(target->texture_.get(), sprite.Size(), place, options, Alpha::Multiplied);
        return;
    }
    const Vec2 scale =
        pixelsPerUnit_ > 0 ? Vec2{pixelsPerUnit_, pixelsPerUnit_} : ScaleOf(transforms_.back());
    const auto pixels = [](float length) { return static_cast<int>(std::round(length)); };
    const auto* texture =
        textures_->OfSprite(sprite, pixels(place.width * scale.x / options.part.width),
                            pixels(place.height * scale.y / options.part.height),
                            pixelsPerUnit_ > 0 ? TextureCache::Fit::Exact : TextureCache::Fit::Near);
    if (texture)
        DrawTexture(texture->handle.get(),
                    {static_cast<float>(texture->width), static_cast<float>(texture->height)}, place,
                    options);
}

void Canvas::DrawNineSlice(const Sprite& sprite, Rect place, const Edges<float>& border, float scale,
                           Color tint) {
    const Vec2 shown = ScaleOf(transforms_.back());
    const float factor = scale * (shown.x + shown.y) / 2;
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
    DrawSliced({texture->handle.get(), nullptr, real, edges(real.x / std::max(1.0f, sprite.Size().x))},
               Rounded(transforms_.back().Apply(place)), edges(factor), tint);
}

void Canvas::DrawMesh(std::span<const MeshVertex> vertices, std::span<const std::uint16_t> indices,
                      const Sprite* sprite, Blend blend) {
    if (vertices.empty() || indices.empty())
        return;
    const Matrix& matrix = transforms_.back();
    std::vector<SDL_Vertex> corners;
    corners.reserve(vertices.size());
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
    if (sprite && !texture)
        return;
    if (texture) {
        SDL_SetTextureColorMod(texture, 255, 255, 255);
        SDL_SetTextureAlphaMod(texture, 255);
        SDL_SetTextureBlendMode(texture, Mode(blend));
        SDL_SetTextureScaleMode(texture, SDL_ScaleModeLinear);
    } else {
        SDL_SetRenderDrawBlendMode(renderer_, Mode(blend));
    }
    const std::vector<int> order(indices.begin(), indices.end());
    SDL_RenderGeometry(renderer_, texture, corners.data(), static_cast<int>(corners.size()), order.data(),
                       static_cast<int>(order.size()));
}

// --- shapes ---

void Canvas::FillRect(Rect area, Color color, Blend blend) {
    const SDL_Color bytes = ToSdl(color.WithAlpha(color.a * alphas_.back()));
    if (bytes.a == 0 || area.width <= 0 || area.height <= 0)
        return;
    const Matrix& matrix = transforms_.back();
    if (!matrix.IsUpright()) {
        const MeshVertex corners[] = {{{area.x, area.y}, color, {}},
                                      {{area.x + area.width, area.y}, color, {}},
                                      {{area.x + area.width, area.y + area.height}, color, {}},
                                      {{area.x, area.y + area.height}, color, {}}};
        const std::uint16_t order[] = {0, 1, 2, 0, 2, 3};
        DrawMesh(corners, order, nullptr, blend);
        return;
    }
    const Rect pixels = Rounded(matrix.Apply(area));
    const SDL_FRect target{pixels.x, pixels.y, std::max(1.0f, pixels.width), std::max(1.0f, pixels.height)};
    SDL_SetRenderDrawBlendMode(renderer_, Mode(blend));
    SDL_SetRenderDrawColor(renderer_, bytes.r, bytes.g, bytes.b, bytes.a);
    SDL_RenderFillRectF(renderer_, &target);
}

// --- text ---

void Canvas::DrawText(const TextBlock& text, Vec2 position, Color tint) {
    const auto* texture = textures_->OfText(text);
    if (!texture)
        return;
    const float unit = Unit();
    const auto margin = static_cast<float>(TextMargin(*text.layout_));
    const Vec2 size{static_cast<float>(texture->width), static_cast<float>(texture->height)};
    DrawOptions options;
    options.tint = tint;
    DrawTexture(texture->handle.get(), size,
                {position.x - margin / unit, position.y - margin / unit, size.x / unit, size.y / unit},
                options);
}

// --- targets ---

void Canvas::BeginTarget(RenderTarget& target, Color clear) {
    if (!target.texture_) {
        SDL_Texture* made = SDL_CreateTexture(renderer_, SDL_PIXELFORMAT_ARGB8888, SDL_TEXTUREACCESS_TARGET,
                                              target.width_, target.height_);
        target.texture_ =
            std::shared_ptr<SDL_Texture>(made, [alive = std::weak_ptr<bool>(alive_)](SDL_Texture* texture) {
                if (texture && !alive.expired())
                    SDL_DestroyTexture(texture);
            });
    }
    targets_.push_back({&target, SDL_GetRenderTarget(renderer_), std::move(transforms_), std::move(clips_),
                        std::move(alphas_), pixelsPerUnit_});
    transforms_ = {Matrix{}};
    clips_.clear();
    alphas_ = {1};
    pixelsPerUnit_ = 0;
    SDL_SetRenderTarget(renderer_, target.texture_.get());
    ApplyClip();
    Clear(clear);
}

void Canvas::EndTarget() {
    TargetState state = std::move(targets_.back());
    RenderTarget& target = *state.target;
    if (SDL_SetTextureBlendMode(target.texture_.get(), PremultipliedMode()) != 0)
        DivideByAlpha(renderer_, target.texture_.get(), target.width_, target.height_);
    targets_.pop_back();
    SDL_SetRenderTarget(renderer_, state.before);
    transforms_ = std::move(state.transforms);
    clips_ = std::move(state.clips);
    alphas_ = std::move(state.alphas);
    pixelsPerUnit_ = state.pixelsPerUnit;
    ApplyClip();
}

Image Canvas::Read() const {
    const Vec2 size = Size();
    Image image(static_cast<int>(size.x), static_cast<int>(size.y));
    SDL_RenderReadPixels(renderer_, nullptr, SDL_PIXELFORMAT_RGBA32, image.Row(0), image.Width() * 4);
    return image;
}

bool Canvas::SavePng(const std::string& path) const {
    return Read().SavePng(path);
}

std::size_t Canvas::TexturesMade() const {
    return textures_->Made();
}

void Canvas::ForgetTextures() {
    textures_->Clear();
}

} // namespace engine
