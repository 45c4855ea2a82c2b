#include "engine/render/Canvas.h"

#include "engine/render/CanvasHelpers.h"
#include "engine/render/Image.h"
#include "engine/render/RenderTarget.h"
#include "engine/render/TextPainter.h"
#include "engine/render/TextureCache.h"

#include <SDL.h>

#include <algorithm>

namespace engine {
namespace {

Rect Intersection(Rect a, Rect b) {
    const float left = std::max(a.x, b.x), top = std::max(a.y, b.y);
    return {left, top, std::max(0.0f, std::min(a.x + a.width, b.x + b.width) - left),
            std::max(0.0f, std::min(a.y + a.height, b.y + b.height) - top)};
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
    textures_->EndFrame(Size());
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
    if (isRehearsal_)
        return;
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

// --- shapes ---

void Canvas::FillRect(Rect area, Color color, Blend blend) {
    const SDL_Color bytes = ToSdl(color.WithAlpha(color.a * alphas_.back()));
    if (bytes.a == 0 || area.width <= 0 || area.height <= 0)
        return;
    if (isRehearsal_)
        return Note(area, bytes, blend);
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
    if (text.IsEmpty())
        return;
    if (isRehearsal_)
        return Note(text.layout_.get(), position, tint);
    const float unit = Unit();
    const auto margin = static_cast<float>(TextMargin(*text.layout_));
    const Vec2 extent = text.Size() * (1 / unit);
    if (!IsInSight({position.x, position.y, extent.x, extent.y}, margin + 1))
        return; // not even painted
    const auto* texture = textures_->OfText(text);
    if (!texture)
        return;
    const Vec2 size{static_cast<float>(texture->width), static_cast<float>(texture->height)};
    DrawOptions options;
    options.tint = tint;
    DrawTexture(texture->handle.get(), size,
                {position.x - margin / unit, position.y - margin / unit, size.x / unit, size.y / unit},
                options);
}

// --- targets ---

void Canvas::BeginTarget(RenderTarget& target, Color clear) {
    if (!target.texture_ && !isRehearsal_) {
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
    if (isRehearsal_)
        return Note(&target, clear);
    SDL_SetRenderTarget(renderer_, target.texture_.get());
    ApplyClip();
    Clear(clear);
}

void Canvas::EndTarget() {
    TargetState state = std::move(targets_.back());
    RenderTarget& target = *state.target;
    if (!isRehearsal_ && SDL_SetTextureBlendMode(target.texture_.get(), PremultipliedMode()) != 0)
        DivideByAlpha(renderer_, target.texture_.get(), target.width_, target.height_);
    targets_.pop_back();
    if (!isRehearsal_)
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

bool Canvas::IsSettling() const {
    return textures_->HadMakeshifts();
}

std::size_t Canvas::TexturesMade() const {
    return textures_->Made();
}

void Canvas::ForgetTextures() {
    textures_->Clear();
}

} // namespace engine
