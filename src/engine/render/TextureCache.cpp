/*
 * Turns pictures, texts and boxes into SDL textures when asked and keeps them for later frames.
 * Each kind has a map; on a miss the pixels are made on the CPU, and `Make` uploads them and adds
 * their bytes to the total that `Forget` takes them from. File pictures can be noted with `Await`
 * and read together by `LoadAwaited` before they are asked for; others are read on the spot.
 * Lookups stamp a texture with the frame, and `EndFrame` drops by that stamp. The pointers handed
 * out are borrowed and may dangle after `EndFrame` or `Clear`.
 */
#include "engine/render/TextureCache.h"

#include "engine/base/Log.h"
#include "engine/base/Parallel.h"
#include "engine/render/SizedPicture.h"
#include "engine/render/TextPainter.h"

#include <SDL.h>

#include <algorithm>
#include <cmath>
#include <cstring>
#include <utility>

namespace engine {
namespace {

constexpr std::size_t kBudget = 96 * 1024 * 1024; // bytes; above it, what is not in use goes
constexpr std::uint64_t kLongUnused = 120;        // frames

// The line feed keeps name and number apart: "a1" at width 20 and "a" at width 120 must not share
// a key.
std::string SizeKey(const std::string& file, int width, int height) {
    return file + '\n' + std::to_string(width) + 'x' + std::to_string(height);
}

// Adds the raw bytes, so floats match by bits, not by value: 0 and -0 give different keys. Meant
// for plain values without padding, whose bytes would otherwise get into the key.
template <typename T>
void Append(std::string& key, const T& value) {
    key.append(reinterpret_cast<const char*>(&value), sizeof value);
}

/// A rim of transparent pixels: what is turned needs it for smooth edges.
Image WithRim(const Image& image) {
    Image result(image.Width() + 2, image.Height() + 2);
    for (int y = 0; y < image.Height(); ++y)
        std::copy(image.Row(y), image.Row(y) + image.Width(), result.Row(y + 1) + 1);
    return result;
}

/// Of the file, or of the image in memory.
std::string SourceKey(const Sprite& sprite) {
    // The bytes of the pointer itself, not of the pixels. An address can be used again after an
    // image is gone, so the key alone proves nothing; `IsCurrent` checks the rest.
    const auto* address = sprite.GetImage().get();
    return address ? std::string(reinterpret_cast<const char*>(&address), sizeof address) : sprite.File();
}

std::string FramedKey(const Sprite& sprite, const TextureCache::Framed& framed) {
    std::string key = SourceKey(sprite) + '\n';
    // The whole picture's size follows from `place` and `part`, so it needs no entry of its own.
    Append(key, framed.width), Append(key, framed.height), Append(key, framed.radius);
    Append(key, framed.place), Append(key, framed.part);
    return key;
}

Image CutOut(const Image& picture, const TextureCache::Framed& framed) {
    const auto pixel = [](float value) { return static_cast<int>(std::round(value)); };
    Box box;
    box.radius = framed.radius;
    // The alpha of a plain rounded box serves as the mask; its pixels are then replaced one by
    // one.
    Image result = BoxPainter(box, framed.width, framed.height, true).Shape();
    const Rect& place = framed.place;
    // The edges are rounded, not the width: x 0.4 and width 10.2 cover the pixels from 0 up to,
    // but not including, 11.
    const int left = pixel(place.x), right = pixel(place.x + place.width);
    const int top = pixel(place.y), bottom = pixel(place.y + place.height);
    // `part` is in shares: 0.25 of a picture 400 wide skips 100 columns, so the column at `left`
    // shows column 100.
    const int skippedX = pixel(framed.part.x * static_cast<float>(picture.Width()));
    const int skippedY = pixel(framed.part.y * static_cast<float>(picture.Height()));
    for (int y = 0; y < result.Height(); ++y)
        for (int x = 0; x < result.Width(); ++x) {
            // A reference into the mask: its alpha must be read before the picture's pixel
            // overwrites it.
            Pixel& shown = result.At(x, y);
            const std::uint8_t cover = shown.a;
            const bool isInside = x >= left && x < right && y >= top && y < bottom;
            // Rounding can ask for a pixel just past the right or bottom edge; the last one is
            // repeated then.
            shown = isInside ? picture.At(std::min(x - left + skippedX, picture.Width() - 1),
                                          std::min(y - top + skippedY, picture.Height() - 1))
                             : Pixel{};
            shown.a = static_cast<std::uint8_t>(shown.a * cover / 255);
        }
    return result;
}

// All box textures share one map, and `kind` keeps shapes and overlays, whole or not, apart. The
// box's fill colour is not in the key, so boxes that differ only in it share a shape.
std::string BoxKey(char kind, const Box& box, int width, int height) {
    std::string key(1, kind);
    Append(key, width), Append(key, height), Append(key, box.radius);
    Append(key, box.borderWidth);
    Append(key, box.borderColor);
    return key;
}

void AppendLook(std::string& key, const Box& box) {
    Append(key, box.gradient.angle);
    for (const auto& stop : box.gradient.stops)
        Append(key, stop);
    // Inner shadows are part of the overlay; outer ones have textures and keys of their own.
    for (const auto& shadow : box.shadows)
        if (shadow.isInside)
            Append(key, shadow.offset), Append(key, shadow.blur), Append(key, shadow.spread),
                Append(key, shadow.color);
}

} // namespace

int TextureCache::Framed::PictureWidth() const {
    // `place` holds only the shown part: 200 pixels showing a share of 0.5 mean a whole picture
    // 400 wide.
    return std::max(1, static_cast<int>(std::round(place.width / part.width)));
}
int TextureCache::Framed::PictureHeight() const {
    return std::max(1, static_cast<int>(std::round(place.height / part.height)));
}

// Null when SDL can't create the texture; the counts stay as they were then.
std::unique_ptr<TextureCache::Texture> TextureCache::Make(const Image& image) {
    auto texture = std::make_unique<Texture>();
    texture->width = image.Width();
    texture->height = image.Height();
    texture->lastUse = frame_;
    texture->revision = image.Revision();
    // This format is the one that software drawing is fast with.
    SDL_Texture* handle = SDL_CreateTexture(renderer_, SDL_PIXELFORMAT_ARGB8888, SDL_TEXTUREACCESS_STATIC,
                                            image.Width(), image.Height());
    if (!handle)
        return nullptr;
    // The last holder destroys the SDL texture, so a copied handle outlives its entry here.
    texture->handle = std::shared_ptr<SDL_Texture>(handle, SDL_DestroyTexture);
    std::vector<std::uint32_t> pixels(static_cast<std::size_t>(image.Width()) *
                                      static_cast<std::size_t>(image.Height()));
    // Runs through all rows in one go and so relies on the image storing them without gaps.
    const Pixel* source = image.Row(0);
    std::uint8_t alpha = 255;
    for (auto& pixel : pixels) {
        pixel = static_cast<std::uint32_t>(source->a) << 24 | static_cast<std::uint32_t>(source->r) << 16 |
                static_cast<std::uint32_t>(source->g) << 8 | source->b;
        // Stays 255 only if every alpha is 255; a single 254 clears a bit for good.
        alpha &= source->a;
        ++source;
    }
    texture->isOpaque = alpha == 255;
    SDL_UpdateTexture(handle, nullptr, pixels.data(), image.Width() * 4);
    SDL_SetTextureBlendMode(handle, SDL_BLENDMODE_BLEND);
    ++made_;
    // Must equal what `Forget` subtracts, width times height times 4, or the total drifts: 100 by
    // 50 count 20000.
    bytes_ += pixels.size() * 4;
    return texture;
}

// Only the count changes. The caller has to drop the texture itself, and call this once for it.
void TextureCache::Forget(const Texture& texture) {
    bytes_ -= static_cast<std::size_t>(texture.width) * static_cast<std::size_t>(texture.height) * 4;
}

bool TextureCache::IsCurrent(Picture& picture, const std::shared_ptr<Image>& image) {
    // The weak pointer tells a new image at an old address from the old one; the revision tells
    // whether the same image was changed.
    if (!picture.sizes.empty() && picture.image.lock() == image &&
        picture.sizes.front()->revision == image->Revision())
        return true;
    for (const auto& old : picture.sizes)
        Forget(*old);
    picture.sizes.clear();
    // The caller is expected to fill the emptied list; until it does, the next call returns false
    // again.
    picture.image = image;
    return false;
}

TextureCache::Texture* TextureCache::OfImage(Picture& picture, const std::shared_ptr<Image>& image) {
    if (!IsCurrent(picture, image)) {
        // An empty image is not remembered as broken: it may have pixels at the next call.
        if (image->IsEmpty())
            return nullptr;
        if (auto made = Make(*image))
            picture.sizes.push_back(std::move(made));
    }
    if (picture.sizes.empty())
        return nullptr;
    picture.sizes.front()->lastUse = frame_;
    return picture.sizes.front().get();
}

// Gives a picture noted by `Await` away once. `LoadAwaited` has to run in between: an entry still
// without an image yields null, which callers take for an unreadable file.
std::shared_ptr<Image> TextureCache::ReadPicture(const Sprite& sprite, int width, int height) {
    const auto loaded = awaited_.find(SizeKey(sprite.File(), width, height));
    if (loaded == awaited_.end())
        return sprite.Sized(width, height)->Take();
    // Copied first, as erasing destroys the entry.
    const auto image = loaded->second.image;
    awaited_.erase(loaded);
    return image;
}

TextureCache::Texture* TextureCache::OfFramed(const Sprite& sprite, const Framed& framed) {
    Picture& picture = pictures_[FramedKey(sprite, framed)];
    const auto& source = sprite.GetImage();
    // An image in memory is cut anew when it changed; a file is read once, and not again after a
    // failure.
    if (source ? !IsCurrent(picture, source) : picture.sizes.empty() && !picture.isBroken) {
        const int width = framed.PictureWidth(), height = framed.PictureHeight();
        const auto image = !source             ? ReadPicture(sprite, width, height)
                           : source->IsEmpty() ? nullptr
                                               : std::make_shared<Image>(source->Scaled(width, height));
        auto made = image ? Make(CutOut(*image, framed)) : nullptr;
        // Only files are marked broken. An image in memory can be filled later, so it gets another
        // try.
        picture.isBroken = !made && !source;
        if (picture.isBroken)
            Log::Warning("can't read the picture " + sprite.name);
        if (!made)
            return nullptr;
        // `Make` noted the revision of the temporary cut-out. `IsCurrent` compares with the
        // source's, and a mismatch would rebuild the texture at every call.
        made->revision = source ? source->Revision() : 0;
        picture.sizes.push_back(std::move(made));
    }
    if (picture.sizes.empty())
        return nullptr;
    picture.sizes.front()->lastUse = frame_;
    return picture.sizes.front().get();
}

TextureCache::Texture* TextureCache::OfSprite(const Sprite& sprite, int width, int height, Fit fit) {
    // Images in memory have one texture in their own size; the wanted size and `fit` don't matter.
    if (sprite.GetImage())
        return OfImage(pictures_[SourceKey(sprite)], sprite.GetImage());
    Picture& picture = pictures_[sprite.File()];
    if (picture.isBroken || sprite.File().empty())
        return nullptr;
    width = std::max(1, width);
    height = std::max(1, height);
    // Counts calls, not frames, and looks at the width only.
    picture.timesWanted = picture.wantedWidth == width ? picture.timesWanted + 1 : 1;
    picture.wantedWidth = width;
    Texture* near = nullptr;
    for (const auto& candidate : picture.sizes) {
        if (candidate->width == width && candidate->height == height) {
            candidate->lastUse = frame_;
            return candidate.get();
        }
        const float ratio = static_cast<float>(candidate->width) / static_cast<float>(width);
        // For a width of 200, textures 190 to 320 wide will do, and the narrowest of them wins.
        // Heights are not compared.
        if (ratio >= 0.95f && ratio <= 1.6f && (!near || candidate->width < near->width))
            near = candidate.get();
    }
    // While a picture grows or shrinks, a neighbouring size serves; the exact one is made when it comes to
    // rest.
    constexpr int kAtRest = 4;
    // Widths asked as 100, 101, 102, 102, 102, 102: the first is made, the next four show it, and
    // the last makes the exact 102.
    if (near && fit == Fit::Near && picture.timesWanted < kAtRest) {
        near->lastUse = frame_;
        hasMakeshifts_ = true;
        return near;
    }
    const auto image = ReadPicture(sprite, width, height);
    auto made = image ? Make(*image) : nullptr;
    if (!made) {
        // Lasts until `Clear`, so the file is not read and the warning not repeated at each call.
        picture.isBroken = true;
        Log::Warning("can't read the picture " + sprite.name);
        return nullptr;
    }
    // The list holds pointers, so growing it leaves textures handed out before in place.
    return picture.sizes.emplace_back(std::move(made)).get();
}

void TextureCache::Await(const Sprite& sprite, int width, int height, Fit fit) {
    // The same lower limit as in `OfSprite`; otherwise the keys would not meet.
    width = std::max(1, width);
    height = std::max(1, height);
    if (sprite.File().empty())
        return;
    if (const auto known = pictures_.find(sprite.File()); known != pictures_.end()) {
        const auto& [key, picture] = *known;
        // With `Fit::Near` any size at hand is enough here. If it turns out too far off,
        // `OfSprite` reads the picture itself.
        if (picture.isBroken || (fit == Fit::Near && !picture.sizes.empty()) ||
            std::any_of(picture.sizes.begin(), picture.sizes.end(),
                        [&](const auto& made) { return made->width == width && made->height == height; }))
            return;
    }
    // Leaves an entry that is already there alone, with its image if that was loaded.
    awaited_.try_emplace(SizeKey(sprite.File(), width, height), Awaited{sprite.Sized(width, height), {}});
}

void TextureCache::Await(const Sprite& sprite, const Framed& framed) {
    // Images in memory need no reading. The size is exact because `CutOut` counts in pixels of the
    // scaled picture.
    if (!sprite.GetImage() && !pictures_.contains(FramedKey(sprite, framed)))
        Await(sprite, framed.PictureWidth(), framed.PictureHeight(), Fit::Exact);
}

void TextureCache::LoadAwaited() {
    // Pointers into the map stay valid as nothing is added or erased meanwhile, and each task
    // writes to its own entry only, so no lock is needed here. Pictures loaded earlier but not yet
    // taken are left out.
    std::vector<Awaited*> pictures;
    for (auto& [key, picture] : awaited_)
        if (!picture.image)
            pictures.push_back(&picture);
    if (pictures.empty())
        return; // nearly every frame: even to ask for the number of cores reads a file
    ForAllAtOnce(pictures.size(), [&](std::size_t i) {
        Awaited& picture = *pictures[i];
        picture.image = picture.source->Take();
    });
}

TextureCache::Texture* TextureCache::OfText(const TextBlock& text) {
    if (text.IsEmpty())
        return nullptr;
    // Copies of a text share their layout and so their texture.
    Text& known = texts_[text.layout_.get()];
    // A new layout may get the address of a dead one; the weak pointer tells them apart.
    if (!known.texture.handle || known.layout.lock() != text.layout_) {
        if (known.texture.handle)
            Forget(known.texture);
        auto made = Make(PaintText(*text.layout_));
        if (!made)
            return nullptr;
        known = {text.layout_, std::move(*made)};
    }
    known.texture.lastUse = frame_;
    return &known.texture;
}

// `paint` runs only when the key is new, and fills in the slices by reference. After a failure the
// empty slot stays and the next call tries again.
TextureCache::Texture* TextureCache::PaintedBox(const std::string& key,
                                                const std::function<Image(BoxPainter::Slices&)>& paint) {
    auto& texture = boxes_[key];
    if (!texture) {
        BoxPainter::Slices slices;
        auto image = std::make_shared<const Image>(paint(slices));
        texture = Make(*image);
        if (!texture)
            return nullptr;
        // Keeps the pixels at hand beside the texture; `bytes_` doesn't count them.
        texture->image = std::move(image);
        texture->slices = slices;
    }
    texture->lastUse = frame_;
    return texture.get();
}

TextureCache::BoxTextures TextureCache::OfBox(const Box& box, int width, int height, bool isWhole) {
    BoxTextures result;
    const BoxPainter painter(box, width, height, isWhole);
    const auto& slices = painter.BodySlices();
    // The keys take the size of the slices, not of the box: boxes of different sizes share a
    // texture when their slices come out alike. The painter is set up each time, but draws only on
    // a miss.
    if (box.color.a > 0)
        result.shape =
            PaintedBox(BoxKey(isWhole ? 'S' : 's', box, slices.width, slices.height), [&](auto& made) {
                made = slices;
                return isWhole ? WithRim(painter.Shape()) : painter.Shape();
            });
    if (painter.HasOverlay()) {
        std::string key = BoxKey(isWhole ? 'O' : 'o', box, slices.width, slices.height);
        AppendLook(key, box);
        result.overlay = PaintedBox(key, [&](auto& made) {
            made = slices;
            return isWhole ? WithRim(painter.Overlay()) : painter.Overlay();
        });
    }
    for (const auto& shadow : box.shadows) {
        if (shadow.isInside || shadow.color.a <= 0)
            continue;
        // The size only matters where the shadow can't be stretched.
        const int reach = BoxPainter::Reach(shadow);
        // Largest radius 12, blur 8 and spread -2 give 12 + 8 + 2 + 3 = 25. Two such corners and 4
        // pixels between make 54: up to that width the box's own goes into the key, above it 0,
        // and all wider boxes share the texture.
        const int corner = static_cast<int>(std::max({box.radius.topLeft, box.radius.topRight,
                                                      box.radius.bottomLeft, box.radius.bottomRight}) +
                                            shadow.blur + std::abs(shadow.spread)) +
                           3;
        std::string key = "d";
        Append(key, isWhole || corner * 2 + 4 >= width ? width : 0);
        Append(key, isWhole || corner * 2 + 4 >= height ? height : 0);
        // The offset is left out: shadows that differ only in it share a texture.
        Append(key, box.radius), Append(key, shadow.blur), Append(key, shadow.spread),
            Append(key, shadow.color);
        Texture* texture = PaintedBox(key, [&](auto& made) { return painter.Shadow(shadow, reach, made); });
        if (texture)
            texture->reach = reach;
        // Null stays in the list when the texture couldn't be made.
        result.shadows.push_back(texture);
    }
    return result;
}

void TextureCache::EndFrame(Vec2 size) {
    ++frame_;
    hadMakeshifts_ = std::exchange(hasMakeshifts_, false);
    // Texts whose layout is gone can't be asked for again, so they go even when memory is
    // plentiful.
    if (frame_ % 60 == 0)
        std::erase_if(texts_, [&](auto& entry) {
            const bool isGone = entry.second.layout.expired();
            if (isGone && entry.second.texture.handle)
                Forget(entry.second.texture);
            return isGone;
        });
    // While a window's edge is dragged, nearly everything is made for a size that is gone with the next
    // frame.
    const bool isNewSize = std::exchange(size_, size) != size;
    // At a steady size, old textures are looked for only above the budget, and then every 30th
    // frame.
    if (!isNewSize && (bytes_ < kBudget || frame_ % 30 != 0))
        return;
    // `frame_` is already one ahead. After frame 10 it is 11: a texture used in 10 stays, as 10 +
    // 2 > 11, and one last used in 9 goes.
    const std::uint64_t kept = isNewSize ? 2 : kLongUnused;
    // Not a mere question: true has already taken the bytes off the total, so the texture must be
    // erased right after.
    const auto isOld = [&](const Texture& texture) {
        if (texture.lastUse + kept > frame_)
            return false;
        Forget(texture);
        return true;
    };
    for (auto& [key, picture] : pictures_)
        std::erase_if(picture.sizes, [&](const auto& texture) { return isOld(*texture); });
    // Broken files keep their entry, as it is the only note that reading them failed.
    std::erase_if(pictures_,
                  [](const auto& entry) { return entry.second.sizes.empty() && !entry.second.isBroken; });
    // Slots left empty by a failure go as well, and are tested first because `isOld` needs a
    // texture.
    std::erase_if(boxes_, [&](const auto& entry) { return !entry.second || isOld(*entry.second); });
    std::erase_if(texts_, [&](const auto& entry) {
        return entry.second.texture.handle && isOld(entry.second.texture);
    });
}

// Also forgets which files were broken, so they are tried again. The frame number and the count of
// textures made run on.
void TextureCache::Clear() {
    awaited_.clear();
    pictures_.clear();
    boxes_.clear();
    texts_.clear();
    bytes_ = 0;
}

} // namespace engine
