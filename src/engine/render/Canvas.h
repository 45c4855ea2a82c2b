#pragma once

#include "engine/base/Color.h"
#include "engine/base/Geometry.h"
#include "engine/render/Box.h"
#include "engine/render/Matrix.h"
#include "engine/render/Sprite.h"

#include <cstdint>
#include <functional>
#include <memory>
#include <span>
#include <string>
#include <vector>

struct SDL_Rect;
struct SDL_Renderer;
struct SDL_Surface;
struct SDL_Texture;
struct SDL_Window;

namespace engine {

class Image;
class RenderTarget;
class TextBlock;
class TextureCache;

enum class Blend { Normal, Add, Multiply };

/// How a picture is laid into its place; every part may be left out.
struct DrawOptions {
    Color tint = kWhite;    // multiplied with the picture, alpha too
    float rotation = 0;     // degrees, clockwise
    Vec2 pivot{0.5f, 0.5f}; // the point it turns about, as a share of the place
    bool flipX = false;
    bool flipY = false;
    Blend blend = Blend::Normal;
    Rect part{0, 0, 1, 1}; // which part of the picture is shown, in shares of it
};

/// A corner of a mesh; `uv` is a share of the picture.
struct MeshVertex {
    Vec2 position;
    Color tint = kWhite;
    Vec2 uv;
};

/// Draws into a window or, where there is no display, into a picture in memory: same calls, same result.
/// Coordinates are pixels of the target, x to the right and y down, changed by the transforms pushed. Main
/// thread only.
class Canvas {
public:
    /// With the window's own renderer. Null when the machine offers none.
    static std::unique_ptr<Canvas> ForWindow(SDL_Window* window);
    /// Needs no display and no video driver.
    static std::unique_ptr<Canvas> ForImage(int width, int height);
    ~Canvas();
    Canvas(const Canvas&) = delete;
    Canvas& operator=(const Canvas&) = delete;

    /// Of the window, or of the target that is being drawn into.
    [[nodiscard]] Vec2 Size() const;
    void Clear(Color color = kBlack);
    /// Shows what was drawn.
    void Present();

    // --- state: every push needs its pop ---
    void PushTransform(const Matrix& transform); // on top of the one before
    void PopTransform();
    [[nodiscard]] const Matrix& CurrentTransform() const { return transforms_.back(); }
    /// Nothing is drawn outside; within the clip before. A turned rectangle clips to its bounds.
    void PushClip(Rect area);
    void PopClip();
    /// Multiplied with the alpha before.
    void PushAlpha(float alpha);
    void PopAlpha();

    /// For user interfaces, whose units are larger or smaller than pixels: pictures, texts and boxes are made
    /// for exactly so many pixels a unit and lie on whole ones. 0 (at the start): free movement, pictures of
    /// about the size they are shown in.
    void SetPixelsPerUnit(float pixels) { pixelsPerUnit_ = pixels; }

    // --- pictures ---
    /// Runs a drawing without drawing: the pictures it needs and that are not there yet are read all at once,
    /// on all cores. The number it gives stays the same while the drawing would look the same.
    std::uint64_t Rehearse(const std::function<void()>& draw);
    /// Pictures are loaded at the size shown: the first drawing of a new size costs the most.
    void DrawSprite(const Sprite& sprite, Rect place, const DrawOptions& options = {});
    /// Behind a frame with round corners. `place`: of the picture; nothing of it is seen outside the frame.
    void DrawFramed(const Sprite& sprite, Rect frame, const Corners& radius, Rect place,
                    const DrawOptions& options = {});
    /// The corners keep their size, edges and middle stretch. `border`: left, top, right, bottom, in picture
    /// pixels.
    void DrawNineSlice(const Sprite& sprite, Rect place, const Edges<float>& border, float scale = 1,
                       Color tint = kWhite);
    /// Triangles; without a sprite in plain colours. Edges are not smoothed: fine for a picture bent over a
    /// grid, not for shapes.
    void DrawMesh(std::span<const MeshVertex> vertices, std::span<const std::uint16_t> indices,
                  const Sprite* sprite = nullptr, Blend blend = Blend::Normal);

    // --- shapes ---
    void FillRect(Rect area, Color color, Blend blend = Blend::Normal);
    /// Rounded corners, borders, gradient and shadows, from cached textures. The box counts in the same units
    /// as the area.
    void DrawBox(Rect area, const Box& box);
    /// A smooth line with round joins and ends, made for lines that move: costs by its length.
    void DrawPolyline(std::span<const Vec2> points, float width, Color color);

    // --- text: see TextBlock.h ---
    void DrawText(const TextBlock& text, Vec2 position, Color tint = kWhite);

    // --- targets ---
    /// What follows is drawn into the target, from a clear state, until `EndTarget`. May be nested.
    void BeginTarget(RenderTarget& target, Color clear = kTransparent);
    void EndTarget();

    /// What has been drawn so far. Ask before `Present`.
    [[nodiscard]] Image Read() const;
    [[nodiscard]] bool SavePng(const std::string& path) const;

    /// While a picture grows, one of about its size is shown: once it rests, some more frames make it sharp.
    [[nodiscard]] bool IsSettling() const;
    /// Textures made since the start: stands still while nothing new is shown.
    [[nodiscard]] std::size_t TexturesMade() const;
    [[nodiscard]] TextureCache& Textures() { return *textures_; }
    /// The graphics device lost its textures: all are made anew when next shown.
    void ForgetTextures();

private:
    struct TargetState {
        RenderTarget* target;
        SDL_Texture* before;
        std::vector<Matrix> transforms;
        std::vector<Rect> clips;
        std::vector<float> alphas;
        float pixelsPerUnit;
    };

    Canvas();
    enum class Alpha { Apart, Multiplied, None }; // how the texture holds its colours
    void DrawTexture(SDL_Texture* texture, Vec2 size, Rect place, const DrawOptions& options,
                     Alpha alpha = Alpha::Apart);
    struct Sliced {
        SDL_Texture* texture;
        const Image* image; // the same, where it is kept in memory
        Vec2 size;
        Edges<int> margin;
    };
    enum class Middle { Shown, Hidden };
    void DrawSliced(const Sliced& picture, Rect pixels, const Edges<int>& target, Color tint,
                    Middle middle = Middle::Shown);
    bool FillStretched(const Image& image, const SDL_Rect& from, const SDL_Rect& to, Color tint);
    void ApplyClip();
    /// In a rehearsal: something is drawn here, and this is how.
    template <typename... Values>
    void Note(const Values&... values);
    /// False for what lies outside the clip or the target, by more than so many pixels.
    [[nodiscard]] bool IsInSight(Rect area, float beyond = 1) const;
    [[nodiscard]] float Unit() const { return pixelsPerUnit_ > 0 ? pixelsPerUnit_ : 1; }

    SDL_Surface* surface_ = nullptr; // of a canvas without a window
    SDL_Renderer* renderer_ = nullptr;
    std::unique_ptr<TextureCache> textures_;
    std::vector<Matrix> transforms_;
    std::vector<Rect> clips_; // in pixels of the target
    std::vector<float> alphas_;
    std::vector<TargetState> targets_;
    std::vector<std::uint8_t> coverage_; // of the line that is being drawn
    std::shared_ptr<bool> alive_;        // asked by textures that may outlive the canvas
    float pixelsPerUnit_ = 0;
    bool isSoftware_ = false;
    bool isRehearsal_ = false;
    std::uint64_t noted_ = 0; // in the rehearsal, all calls as one number
};

} // namespace engine
