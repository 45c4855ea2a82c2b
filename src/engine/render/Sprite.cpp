/*
 * Sprites are made here from a file, an image or a render target, and each records its size at
 * once. A file sprite keeps only path and size; its pixels come later through `Sized`, at the size
 * asked for.
 */
#include "engine/render/Sprite.h"

#include "engine/base/Files.h"
#include "engine/render/Image.h"
#include "engine/render/RenderTarget.h"
#include "engine/render/SizedPicture.h"

namespace engine {

SpritePtr Sprite::FromFile(const Files& files, const std::string& path) {
    const auto file = files.Find(path);
    const auto bytes = file ? ReadFile(*file) : std::nullopt;
    // A file that isn't found or can't be read leaves the size at zero, so one check covers these
    // cases and pictures without a usable size.
    const Vec2 size = bytes ? Image::ReadSize(*bytes) : Vec2{};
    if (size.x <= 0 || size.y <= 0)
        return nullptr;
    auto sprite = std::make_shared<Sprite>();
    sprite->name = file->stem().string();
    sprite->file_ = file->string();
    sprite->size_ = size;
    return sprite;
}

SpritePtr Sprite::FromImage(std::string name, std::shared_ptr<Image> image) {
    auto sprite = std::make_shared<Sprite>();
    sprite->name = std::move(name);
    sprite->size_ = {static_cast<float>(image->Width()), static_cast<float>(image->Height())};
    sprite->image_ = std::move(image);
    return sprite;
}

SpritePtr Sprite::FromTarget(std::string name, std::shared_ptr<RenderTarget> target) {
    auto sprite = std::make_shared<Sprite>();
    sprite->name = std::move(name);
    sprite->size_ = {static_cast<float>(target->Width()), static_cast<float>(target->Height())};
    sprite->target_ = std::move(target);
    return sprite;
}

std::shared_ptr<SizedPicture> Sprite::Sized(int width, int height) const {
    auto sized = sized_.lock();
    // Only the last size is remembered. A new picture is made when nobody holds that one any more,
    // the size differs, or its pixels were already taken.
    if (!sized || !sized->Fits(width, height)) {
        sized = std::make_shared<SizedPicture>(file_, width, height);
        sized_ = sized;
    }
    return sized;
}

} // namespace engine
