/*
 * Draws sprites onto SDL surfaces and encodes pictures as PNG or WebP. Render picks the path by
 * the kind of sprite: plates go through SurfaceOf, SVG text through Rasterise. Both give surfaces
 * with bytes in the order red, green, blue, alpha, which EncodeWebp expects of its input.
 */
#include "art/tool/Raster.h"

#include <SDL_image.h>
#include <webp/encode.h>

#include <algorithm>
#include <cstring>
#include <stdexcept>

namespace art {

namespace {

Surface SurfaceOf(const Bitmap& bitmap) {
    Surface surface(
        SDL_CreateRGBSurfaceWithFormat(0, bitmap.width, bitmap.height, 32, SDL_PIXELFORMAT_RGBA32));
    // Rows are copied singly because SDL may pad them: pitch can be larger than rowBytes.
    const std::size_t rowBytes = static_cast<std::size_t>(bitmap.width) * sizeof(Bitmap::Pixel);
    for (int y = 0; y < bitmap.height; ++y) {
        std::memcpy(static_cast<char*>(surface->pixels) + y * surface->pitch,
                    bitmap.pixels.data() + static_cast<std::ptrdiff_t>(y) * bitmap.width, rowBytes);
    }
    return surface;
}

} // namespace

Surface Rasterise(const std::string& svg, int width, int height) {
    SDL_RWops* source = SDL_RWFromConstMem(svg.data(), static_cast<int>(svg.size()));
    Surface surface(IMG_LoadSizedSVG_RW(source, width, height));
    // Closed here because the loader leaves the source open, and before the test so that a failure
    // closes it too.
    SDL_RWclose(source);
    if (!surface) {
        throw std::runtime_error(std::string("cannot draw a picture: ") + IMG_GetError());
    }
    if (surface->format->format != SDL_PIXELFORMAT_RGBA32) {
        surface.reset(SDL_ConvertSurfaceFormat(surface.get(), SDL_PIXELFORMAT_RGBA32, 0));
    }
    return surface;
}

Surface Render(const Sprite& sprite, int width, int height) {
    if (const auto* plate = std::get_if<Plate>(&sprite.picture)) {
        const Surface whole = SurfaceOf((*plate)());
        double scale = double(width) / whole->w;
        // The smaller scale wins: 400 by 400 into 100 by 50 gives 0.125 and so 50 by 50. A height
        // of 0 leaves the width alone to decide.
        scale = height > 0 ? std::min(scale, double(height) / whole->h) : scale;
        Surface surface(SDL_CreateRGBSurfaceWithFormat(0, std::max(1, int(whole->w * scale)),
                                                       std::max(1, int(whole->h * scale)), 32,
                                                       SDL_PIXELFORMAT_RGBA32));
        SDL_BlitScaled(whole.get(), nullptr, surface.get(), nullptr);
        return surface;
    }
    const auto* painting = std::get_if<Painting>(&sprite.picture);
    // A painting's own pixel width plays no part here; the caller's size counts.
    const SvgDrawing drawing = painting ? painting->draw() : std::get<Drawing>(sprite.picture)();
    return Rasterise(drawing.Str(), width, height);
}

std::string EncodePng(const Bitmap& bitmap) {
    // The memory stream cannot grow, and a PNG of noise is a little larger than its pixels, hence
    // the spare room.
    const std::size_t room = bitmap.pixels.size() * sizeof(Bitmap::Pixel) + 65536;
    std::string content(room, '\0');
    SDL_RWops* target = SDL_RWFromMem(content.data(), static_cast<int>(room));
    // The 0 leaves the stream open, so that its position can tell how many bytes were written.
    const int result = IMG_SavePNG_RW(SurfaceOf(bitmap).get(), target, 0);
    const Sint64 size = SDL_RWtell(target);
    SDL_RWclose(target);
    if (result != 0 || size <= 0) {
        throw std::runtime_error(std::string("cannot encode a picture: ") + IMG_GetError());
    }
    content.resize(static_cast<std::size_t>(size));
    return content;
}

std::string EncodeWebp(const SDL_Surface& picture) {
    constexpr float kQuality = 86;
    WebPConfig config;
    WebPPicture source;
    if (WebPConfigPreset(&config, WEBP_PRESET_DRAWING, kQuality) == 0 || WebPPictureInit(&source) == 0) {
        throw std::runtime_error("libwebp does not fit its headers");
    }
    config.method = 3; // half the time of the default for a few percent more bytes
    config.alpha_quality = 90;
    source.width = picture.w;
    source.height = picture.h;
    WebPMemoryWriter memory;
    WebPMemoryWriterInit(&memory);
    source.writer = WebPMemoryWrite;
    source.custom_ptr = &memory;
    const bool isWritten = WebPPictureImportRGBA(&source, static_cast<const std::uint8_t*>(picture.pixels),
                                                 picture.pitch) != 0 &&
                           WebPEncode(&config, &source) != 0;
    // The bytes are copied before the writer's memory is cleared. Picture and writer are freed
    // ahead of the test, so a failed encoding frees them too.
    std::string content(reinterpret_cast<const char*>(memory.mem), memory.size);
    WebPPictureFree(&source);
    WebPMemoryWriterClear(&memory);
    if (!isWritten) {
        throw std::runtime_error("cannot encode a picture");
    }
    return content;
}

} // namespace art
