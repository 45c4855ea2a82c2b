#pragma once

#include "engine/base/Geometry.h"

#include <memory>
#include <string>

namespace engine {

class Files;
class Image;
class RenderTarget;
class SizedPicture;

/// A picture as the game knows it: shared by all who show it, and without pixels of its own until a canvas
/// draws it. Where the pixels come from is one of three: a file, an image in memory, a target that something
/// draws into.
class Sprite {
public:
    /// Changes for everyone who holds the sprite.
    std::string name;

    /// `path` as `Files` knows it, such as "sprites/Fishes/Roach.svg"; the name is the file's, without its
    /// ending. Null when there is no such picture.
    static std::shared_ptr<Sprite> FromFile(const Files& files, const std::string& path);
    static std::shared_ptr<Sprite> FromImage(std::string name, std::shared_ptr<Image> image);
    static std::shared_ptr<Sprite> FromTarget(std::string name, std::shared_ptr<RenderTarget> target);

    /// In the picture's own pixels.
    [[nodiscard]] Vec2 Size() const { return size_; }
    /// The file on this machine; empty when there is none.
    [[nodiscard]] const std::string& File() const { return file_; }
    [[nodiscard]] const std::shared_ptr<Image>& GetImage() const { return image_; }
    [[nodiscard]] const std::shared_ptr<RenderTarget>& GetTarget() const { return target_; }

    /// The file's pixels at this size; the same for all who ask while somebody holds them.
    [[nodiscard]] std::shared_ptr<SizedPicture> Sized(int width, int height) const;

private:
    Vec2 size_;
    std::string file_;
    std::shared_ptr<Image> image_;
    std::shared_ptr<RenderTarget> target_;
    mutable std::weak_ptr<SizedPicture> sized_; // the last one
};

using SpritePtr = std::shared_ptr<Sprite>;

} // namespace engine
