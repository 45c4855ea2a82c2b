#pragma once

#include "engine/render/BoxPainter.h"
#include "engine/render/Sprite.h"
#include "engine/render/TextBlock.h"

#include <cstdint>
#include <functional>
#include <map>
#include <memory>
#include <string>
#include <unordered_map>
#include <vector>

struct SDL_Renderer;
struct SDL_Texture;

namespace engine {

/// The textures of one canvas: made when first shown, dropped when long unused. Owned by the canvas.
class TextureCache {
public:
    struct Texture {
        std::shared_ptr<SDL_Texture> handle;
        int width = 0;
        int height = 0;
        std::uint64_t lastUse = 0;
        std::uint32_t revision = 0; // of the image in memory
        BoxPainter::Slices slices;
        bool isOpaque = false;
        int reach = 0;                      // of a shadow
        std::shared_ptr<const Image> image; // of a box
    };
    enum class Fit { Exact, Near }; // whether a picture of about the size will do

    explicit TextureCache(SDL_Renderer* renderer) : renderer_(renderer) {}

    /// Null when the picture can't be read (said once in the log).
    Texture* OfSprite(const Sprite& sprite, int width, int height, Fit fit);
    /// A picture behind a frame with round corners, in pixels of the screen.
    struct Framed {
        int width = 0, height = 0; // of the frame
        Corners radius;
        Rect place; // of the picture, in the frame
        Rect part;  // which part of the picture is shown there, in shares of it
        /// Of the whole picture.
        [[nodiscard]] int PictureWidth() const;
        [[nodiscard]] int PictureHeight() const;
    };
    /// As large as the frame, and nothing where its corners are.
    Texture* OfFramed(const Sprite& sprite, const Framed& framed);
    /// Notes that a picture will be asked for, unless it is there.
    void Await(const Sprite& sprite, int width, int height, Fit fit);
    void Await(const Sprite& sprite, const Framed& framed);
    /// Reads and scales all that are awaited, on as many threads as the machine has cores.
    void LoadAwaited();
    Texture* OfText(const TextBlock& text);

    struct BoxTextures {
        Texture* shape = nullptr;
        Texture* overlay = nullptr;
        std::vector<Texture*> shadows; // outer ones, front to back
    };
    /// Sizes in pixels of the screen; `isWhole`: no stretching, for boxes that are turned.
    BoxTextures OfBox(const Box& box, int width, int height, bool isWhole);

    /// The end of a frame of this size: drops what was not used for long when there is much, and all that the
    /// frame didn't need when the size is a new one.
    void EndFrame(Vec2 size);
    void Clear();
    /// Whether a picture of another size stood in for one in the last frame.
    [[nodiscard]] bool HadMakeshifts() const { return hadMakeshifts_; }
    [[nodiscard]] std::size_t Made() const { return made_; }
    [[nodiscard]] std::size_t Bytes() const { return bytes_; }

private:
    struct Picture {
        std::vector<std::unique_ptr<Texture>> sizes;
        std::weak_ptr<Image> image; // of one that lives in memory
        int wantedWidth = 0;        // the size asked for last, and how often in a row
        int timesWanted = 0;
        bool isBroken = false;
    };
    struct Text {
        std::weak_ptr<const TextBlock::Layout> layout;
        Texture texture;
    };

    std::unique_ptr<Texture> Make(const Image& image);
    void Forget(const Texture& texture);
    /// True when the picture's textures still show the image; otherwise they are gone.
    bool IsCurrent(Picture& picture, const std::shared_ptr<Image>& image);
    Texture* OfImage(Picture& picture, const std::shared_ptr<Image>& image);
    std::shared_ptr<Image> ReadPicture(const Sprite& sprite, int width, int height);
    Texture* PaintedBox(const std::string& key, const std::function<Image(BoxPainter::Slices&)>& paint);

    SDL_Renderer* renderer_;
    std::unordered_map<std::string, Picture> pictures_; // by file, or by the image's address
    std::unordered_map<std::string, std::unique_ptr<Texture>> boxes_;
    std::unordered_map<const void*, Text> texts_;
    struct Awaited {
        std::shared_ptr<SizedPicture> source;
        std::shared_ptr<Image> image;
    };
    std::map<std::string, Awaited> awaited_; // by file and size
    std::uint64_t frame_ = 1;
    Vec2 size_;                  // of the last frame
    bool hasMakeshifts_ = false; // in this frame
    bool hadMakeshifts_ = false; // in the one before
    std::size_t made_ = 0;
    std::size_t bytes_ = 0;
};

} // namespace engine
