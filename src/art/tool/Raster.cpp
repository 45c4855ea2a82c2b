#include "art/tool/Raster.h"

#include <SDL_image.h>
#include <webp/encode.h>

#include <stdexcept>

namespace art {

Surface Rasterise(const std::string& svg, int width, int height) {
    SDL_RWops* source = SDL_RWFromConstMem(svg.data(), static_cast<int>(svg.size()));
    Surface surface(IMG_LoadSizedSVG_RW(source, width, height));
    SDL_RWclose(source);
    if (!surface) {
        throw std::runtime_error(std::string("cannot draw a picture: ") + IMG_GetError());
    }
    if (surface->format->format != SDL_PIXELFORMAT_RGBA32) {
        surface.reset(SDL_ConvertSurfaceFormat(surface.get(), SDL_PIXELFORMAT_RGBA32, 0));
    }
    return surface;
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
    std::string content(reinterpret_cast<const char*>(memory.mem), memory.size);
    WebPPictureFree(&source);
    WebPMemoryWriterClear(&memory);
    if (!isWritten) {
        throw std::runtime_error("cannot encode a picture");
    }
    return content;
}

} // namespace art
