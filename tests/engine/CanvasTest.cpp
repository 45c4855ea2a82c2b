/*
 * Tests drawing by reading back pixels. A canvas draws sprites, boxes, lines and offscreen targets
 * under a stack of transforms, clips and alphas; a painter fills paths and meshes into an image of
 * its own. Further tests cover the rehearsal, a dry run of the drawing calls that reads pictures
 * ahead and tells whether a drawing changed, as well as the decoding of images and the cache of
 * textures. Probe points lie just inside or outside an edge, so small shifts show.
 */
#include "engine/render/Canvas.h"
#include "engine/base/Files.h"
#include "engine/render/Image.h"
#include "engine/render/Painter.h"
#include "engine/render/PictureReader.h"
#include "engine/render/RenderTarget.h"
#include "engine/render/SizedPicture.h"
#include "engine/render/TextureCache.h"

#include <SDL.h>
#include <gtest/gtest.h>

#include <cstdlib>
#include <filesystem>
#include <random>

using namespace engine;

namespace {

// Compares the three colours but not the alpha. The channels are printed as int, so that they show
// as numbers and not as characters.
void ExpectNear(Pixel actual, Pixel expected, int tolerance, const char* what) {
    const bool isNear = std::abs(actual.r - expected.r) <= tolerance &&
                        std::abs(actual.g - expected.g) <= tolerance &&
                        std::abs(actual.b - expected.b) <= tolerance;
    EXPECT_TRUE(isNear) << what << ": " << int(actual.r) << ' ' << int(actual.g) << ' ' << int(actual.b);
}

constexpr Pixel kRed{255, 0, 0, 255}, kWhitePixel{255, 255, 255, 255};

// In a single colour, so that scaling can't change the pixels the tests look at.
SpritePtr RedSprite(int width, int height) {
    return Sprite::FromImage("red", std::make_shared<Image>(width, height, kRed));
}

} // namespace

TEST(Canvas, DrawsThroughTransformsClipsAndAlpha) {
    const auto canvas = Canvas::ForImage(100, 100);
    canvas->Clear(kWhite);
    const auto red = RedSprite(10, 10);
    canvas->PushTransform(Matrix::Scale({2, 2}));
    // The clip is scaled too: it covers pixels 20 to 30 across and 20 to 60 down, while the sprite
    // fills 20 to 60 both ways. So x = 25 is seen and x = 35 is cut off.
    canvas->PushClip({10, 10, 5, 20});
    canvas->DrawSprite(*red, {10, 10, 20, 20});
    canvas->PopClip();
    canvas->PopTransform();
    canvas->PushAlpha(0.5f);
    canvas->DrawSprite(*red, {80, 80, 20, 20});
    canvas->PopAlpha();
    const Image image = canvas->Read();
    EXPECT_EQ(image.At(25, 40), kRed);
    EXPECT_EQ(image.At(35, 40), kWhitePixel) << "clipped";
    // Half red over white keeps red at 255 and brings green and blue to about 128.
    ExpectNear(image.At(90, 90), {255, 128, 128, 255}, 2, "half seen");
}

TEST(Canvas, TargetsKeepTheColoursOfWhatIsHalfTransparent) {
    const auto canvas = Canvas::ForImage(40, 40);
    canvas->Clear(kWhite);
    const auto target = std::make_shared<RenderTarget>(20, 20);
    canvas->BeginTarget(*target);
    canvas->FillRect({0, 0, 20, 20}, Color{1, 0, 0, 0.5f});
    canvas->EndTarget();
    // The target already holds its red weighted by alpha. If drawing it applied the alpha to the
    // colour once more, red would fall to about 191 instead of 255.
    canvas->DrawSprite(*Sprite::FromTarget("film", target), {10, 10, 20, 20});
    ExpectNear(canvas->Read().At(20, 20), {255, 128, 128, 255}, 3, "no darker than drawn directly");
}

TEST(Canvas, AChangedImageIsSeenAndAKeptOneIsNotMadeAgain) {
    const auto canvas = Canvas::ForImage(20, 20);
    const auto image = std::make_shared<Image>(4, 4, kRed);
    const auto sprite = Sprite::FromImage("live", image);
    canvas->DrawSprite(*sprite, {0, 0, 4, 4});
    canvas->DrawSprite(*sprite, {8, 8, 4, 4});
    // The second draw of the unchanged image reuses the texture of the first.
    EXPECT_EQ(canvas->TexturesMade(), 1u);
    image->At(0, 0) = kWhitePixel;
    // Announces that the pixels were written to, so that the next draw shows the new ones.
    image->Changed();
    canvas->DrawSprite(*sprite, {0, 0, 4, 4});
    EXPECT_EQ(canvas->Read().At(0, 0), kWhitePixel);
}

TEST(Canvas, ReadsOnlyThePicturesInSightAndARehearsalDrawsNothing) {
    const auto folder = std::filesystem::temp_directory_path() / "canvas-pictures";
    std::filesystem::create_directories(folder);
    ASSERT_TRUE(Image(8, 8, kRed).SavePng((folder / "red.png").string()));
    const auto sprite = Sprite::FromFile(Files({folder}), "red.png");
    const auto canvas = Canvas::ForImage(40, 20);
    canvas->Clear(kWhite);
    canvas->PushClip({0, 0, 20, 20});
    const auto draw = [&] {
        canvas->DrawSprite(*sprite, {2, 2, 8, 8});
        // Starts at x = 24, past the clip that ends at 20; the next one lies below the canvas.
        // Both have sizes of their own, so reading them would add textures to the count at the
        // end.
        canvas->DrawSprite(*sprite, {24, 2, 12, 12});
        canvas->DrawSprite(*sprite, {2, 60, 14, 14});
        canvas->FillRect({14, 2, 4, 4}, kBlack);
    };
    // Goes through the same calls as the real drawing, but reads the picture without touching a
    // pixel, neither for the sprite nor for the rectangle.
    canvas->Rehearse(draw);
    EXPECT_EQ(canvas->Read().At(4, 4), kWhitePixel);
    EXPECT_EQ(canvas->Read().At(15, 4), kWhitePixel);
    std::filesystem::remove_all(folder); // it has been read
    draw();
    // The folder is gone, so the red can only come from what the rehearsal read.
    EXPECT_EQ(canvas->Read().At(4, 4), kRed);
    EXPECT_EQ(canvas->TexturesMade(), 1u);
}

TEST(Canvas, ARehearsalTellsWhetherADrawingChanged) {
    const auto canvas = Canvas::ForImage(40, 20);
    const auto image = std::make_shared<Image>(4, 4, kRed);
    const auto sprite = Sprite::FromImage("live", image);
    // Captured by reference, so each look sees the values as they are at that moment.
    Vec2 place{1, 1}, end{9, 9};
    float alpha = 1;
    const auto look = [&] {
        return canvas->Rehearse([&] {
            canvas->PushAlpha(alpha);
            canvas->DrawSprite(*sprite, {place.x, place.y, 8, 8});
            const Vec2 line[] = {{0, 0}, end};
            canvas->DrawPolyline(line, 2, kBlack);
            canvas->PopAlpha();
        });
    };
    auto last = look();
    // With nothing changed, two rehearsals must give equal results; otherwise every comparison
    // below would pass for the wrong reason.
    EXPECT_EQ(look(), last);
    for (const std::function<void()>& change : {std::function<void()>([&] { place.x = 1.5f; }),
                                                {[&] { end.y = 8; }},
                                                {[&] { alpha = 0.5f; }},
                                                {[&] { image->Changed(); }}}) {
        change();
        // The exchange hands back the former result and stores the new one in last, which is
        // compared by reference. So each change is measured against the look just before it and
        // not against the first.
        EXPECT_NE(std::exchange(last, look()), last);
    }
}

TEST(Canvas, APictureThatWasReadAheadIsNotReadAgain) {
    const auto folder = std::filesystem::temp_directory_path();
    // A random name keeps runs that happen at the same time from deleting each other's file.
    const auto file = folder / ("read-ahead-" + std::to_string(std::random_device{}()) + ".png");
    ASSERT_TRUE(Image(8, 8, kRed).SavePng(file.string()));
    const auto sprite = Sprite::FromFile(Files({folder}), file.filename().string());
    PictureReader reader;
    // An entry without a sprite must be passed over and not stop the reader.
    reader.Read({{sprite, {20, 20}}, {nullptr, {20, 20}}});
    sprite->Sized(20, 20)->Read(); // or waits until it is
    // From here on a new read would fail, so the red pixel proves that the picture read ahead is
    // used. It is drawn at the same 20 by 20 it was read for.
    std::filesystem::remove(file);
    const auto canvas = Canvas::ForImage(40, 40);
    canvas->Rehearse([&] { canvas->DrawSprite(*sprite, {10, 10, 20, 20}); });
    canvas->DrawSprite(*sprite, {10, 10, 20, 20});
    EXPECT_EQ(canvas->Read().At(20, 20), kRed);
}

TEST(Canvas, AScaledBoxIsAsSharpAsAnother) {
    const auto canvas = Canvas::ForImage(100, 60);
    canvas->Clear(kWhite);
    canvas->SetPixelsPerUnit(1);
    canvas->PushTransform(Matrix::Scale({0.5f, 0.5f}));
    Box box;
    box.color = Color{1, 0, 0, 1};
    box.radius = Corners::All(20);
    // Halved, the box covers pixels 10 to 70 across and 10 to 50 down with corners of 10. So row
    // 10 and column 69 are fully red, and row 9 and column 70 are fully white.
    canvas->DrawBox({20, 20, 120, 80}, box);
    canvas->PopTransform();
    const Image image = canvas->Read();
    EXPECT_EQ(image.At(30, 10), kRed);
    EXPECT_EQ(image.At(30, 9), kWhitePixel);
    EXPECT_EQ(image.At(69, 30), kRed);
    EXPECT_EQ(image.At(70, 30), kWhitePixel);
    // The middle of this pixel is about 12 from the corner's centre at 20, 20, which is more than
    // the radius of 10.
    EXPECT_EQ(image.At(11, 11), kWhitePixel);
}

TEST(Canvas, BoxesAreSharpAtTheirEdgesAndRoundAtTheirCorners) {
    const auto canvas = Canvas::ForImage(100, 60);
    canvas->Clear(kWhite);
    Box box;
    box.color = Color{1, 0, 0, 1};
    box.radius = Corners::All(15);
    canvas->DrawBox({10, 10, 80, 40}, box);
    Image image = canvas->Read();
    EXPECT_EQ(image.At(50, 10), kRed);
    EXPECT_EQ(image.At(50, 9), kWhitePixel);
    EXPECT_EQ(image.At(10, 30), kRed);
    // The corner's centre lies at 25, 25. Pixel 11, 11 is about 19 away from it, outside the
    // radius of 15; pixel 15, 15 is about 13 away and so inside.
    EXPECT_EQ(image.At(11, 11), kWhitePixel);
    EXPECT_EQ(image.At(15, 15), kRed);

    box.radius = {};
    // The second edge is the top one: rows 10 to 14 turn black and row 15 is the first red one.
    // The box is drawn over the former one.
    box.borderWidth = {0, 5, 0, 0};
    box.borderColor = Edges<Color>::All(kBlack);
    canvas->DrawBox({10, 10, 80, 40}, box);
    image = canvas->Read();
    EXPECT_EQ(image.At(50, 14), (Pixel{0, 0, 0, 255}));
    EXPECT_EQ(image.At(50, 15), kRed);
}

TEST(Canvas, TheShadowOfAPillHasNoGap) {
    const auto canvas = Canvas::ForImage(100, 60);
    canvas->Clear(kWhite);
    Box box;
    box.color = Color{1, 0, 0, 1};
    // Half the height of 40, so the sides have no straight part left between their corners.
    box.radius = Corners::All(20);
    box.shadows = {{.offset = {0, 5}, .color = kBlack}};
    canvas->DrawBox({10, 10, 80, 40}, box);
    // The box ends at 50 and its shadow, moved down by 5, at 55. Row 53 therefore shows shadow
    // alone, and without blur it is fully black.
    EXPECT_EQ(canvas->Read().At(50, 53), (Pixel{0, 0, 0, 255}));
}

TEST(Canvas, LinesCoverTheirWidth) {
    const auto canvas = Canvas::ForImage(100, 100);
    canvas->Clear(kWhite);
    const Vec2 line[] = {{10, 10}, {90, 90}};
    canvas->DrawPolyline(line, 6, kBlack);
    const Image image = canvas->Read();
    // Adds up the darkness of one row, so pixels covered in part count in part. A row crosses a
    // line of width 6 at 45 degrees over 6 times the root of 2, about 8.5 pixels.
    float dark = 0;
    for (int x = 0; x < 100; ++x)
        dark += static_cast<float>(255 - image.At(x, 50).r) / 255;
    EXPECT_NEAR(dark, 6 * std::sqrt(2.0f), 0.3f);
    // Lies beyond the end point but within half the width of it, so an end cut off flat would
    // leave it white. Pixel 5, 5 is more than 6 away, over twice that half width.
    EXPECT_LT(image.At(8, 9).r, 128) << "a round end";
    EXPECT_EQ(image.At(5, 5), kWhitePixel);
}

TEST(Painter, FillsByTheNonZeroRuleAndStrokesWithoutGaps) {
    Painter painter({100, 100});
    painter.fillColor = kBlack;
    painter.BeginPath();
    // Both circles turn the same way, so the middle is wound twice and gets filled; the even-odd
    // rule would leave a hole there.
    painter.Arc({50, 50}, 40, 0, 360);
    painter.ClosePath();
    painter.MoveTo({70, 50}); // turned the same way: no hole
    painter.Arc({50, 50}, 20, 0, 360);
    painter.Fill();
    EXPECT_EQ(painter.Result().At(50, 50).a, 255);
    EXPECT_EQ(painter.Result().At(12, 12).a, 0);

    Painter ring({100, 100});
    ring.lineWidth = 10;
    ring.BeginPath();
    ring.Arc({50, 50}, 40, -90, 90);
    ring.Stroke();
    // Follows the middle of the stroke in steps of 5 degrees and stays 10 degrees clear of both
    // ends. A gap between two pieces of the arc would show as less than full alpha.
    for (int degrees = -80; degrees <= 80; degrees += 5) {
        const float angle = static_cast<float>(degrees) * 3.14159265f / 180;
        const int x = static_cast<int>(50 + 40 * std::cos(angle)),
                  y = static_cast<int>(50 + 40 * std::sin(angle));
        EXPECT_EQ(ring.Result().At(x, y).a, 255) << degrees;
    }
    EXPECT_EQ(ring.Result().At(10, 50).a, 0);
}

TEST(Painter, MeshesShowNoSeams) {
    Painter painter({60, 60});
    const Color half{1, 0, 0, 0.5f};
    const MeshVertex vertices[] = {
        {{5, 5}, half, {}}, {{55, 5}, half, {}}, {{55, 55}, half, {}}, {{5, 55}, half, {}}};
    // The two triangles share the diagonal from 5, 5 to 55, 55, which is where the loop looks.
    // Painted by both, a pixel there would reach an alpha of about 191 instead of 128.
    const std::uint16_t indices[] = {0, 1, 2, 0, 2, 3};
    painter.Mesh(vertices, indices);
    for (int i = 6; i < 54; ++i)
        EXPECT_NEAR(painter.Result().At(i, i).a, 128, 1) << i;
}

TEST(Image, RefusesWhatIsDamagedOrTooLarge) {
    const auto path = (std::filesystem::temp_directory_path() / "image-test.png").string();
    ASSERT_TRUE(Image(30, 20, kRed).SavePng(path));
    const std::string png = *ReadFile(path);
    std::filesystem::remove(path);
    EXPECT_EQ(Image::ReadSize(png), (Vec2{30, 20}));
    ASSERT_TRUE(Image::Decode(png));
    EXPECT_EQ(Image::Decode(png, 15, 10)->At(7, 5), kRed);
    // Forty bytes hold the signature and the header with the size, but not the picture, so a
    // readable header must not be enough.
    EXPECT_FALSE(Image::Decode(png.substr(0, 40)));
    EXPECT_FALSE(Image::Decode("GIF89a"));
    EXPECT_FALSE(Image::Decode(""));
    std::string bomb = png;
    // The width follows eight bytes of signature, four of length and four of block name, and its
    // highest byte comes first.
    bomb[16] = 0x7f; // claims to be two thousand million pixels wide
    EXPECT_FALSE(Image::Decode(bomb));
    const std::string svg =
        R"(<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 40 20"><rect width="40" height="20" fill="red"/></svg>)";
    EXPECT_EQ(Image::ReadSize(svg), (Vec2{40, 20}));
    // Lies outside the drawing's own 40 by 20, so it is red only if the vector picture was scaled
    // up to the size asked for.
    EXPECT_EQ(Image::Decode(svg, 80, 40)->At(70, 30), kRed);
}

TEST(TextureCache, LetsPicturesOfAWindowSizeThatIsGoneGo) {
    // The order matters: the cache goes first, then the renderer that its textures belong to, and
    // last the surface that the renderer draws on.
    const std::unique_ptr<SDL_Surface, void (*)(SDL_Surface*)> surface(
        SDL_CreateRGBSurfaceWithFormat(0, 8, 8, 32, SDL_PIXELFORMAT_ARGB8888), SDL_FreeSurface);
    const std::unique_ptr<SDL_Renderer, void (*)(SDL_Renderer*)> renderer(
        SDL_CreateSoftwareRenderer(surface.get()), SDL_DestroyRenderer);
    TextureCache cache(renderer.get());
    const auto sprite = Sprite::FromFile(Files({GAME_ASSETS}), "sprites/FlagsBG/5.svg");
    ASSERT_TRUE(sprite);
    // Every frame has another window size and asks for another picture size, as when a window is
    // being dragged. Without letting go, all 21 sizes would stay in memory.
    for (int size = 100; size <= 120; ++size) {
        ASSERT_TRUE(cache.OfSprite(*sprite, size, size, TextureCache::Fit::Exact));
        cache.EndFrame({static_cast<float>(size), 100});
    }
    EXPECT_EQ(cache.Bytes(), 120U * 120 * 4);
    ASSERT_TRUE(cache.OfSprite(*sprite, 60, 60, TextureCache::Fit::Exact));
    cache.EndFrame({120, 100});
    // 14400 and 3600 pixels of four bytes. The larger picture wasn't used in this frame, but it
    // stays, as only a new window size makes it go.
    EXPECT_EQ(cache.Bytes(), (120U * 120 + 60 * 60) * 4) << "the window stayed as it was";
}
