/*
 * Draws small scenes into an image of 200 × 100 pixels and checks single pixels against plain
 * colours. The fixture owns a scene with one main camera; a test adds renderers to it, calls Draw
 * and then asks At for the colour at a point of the world. At reads the picture taken by the last
 * Draw, so a change to the scene shows only after drawing again. Sprites are of one flat colour,
 * and what nothing covers is black, so a pixel tells which object is on top there.
 */
#include "engine/render/Canvas.h"
#include "engine/render/Image.h"
#include "engine/render/RenderTarget.h"
#include "engine/scene/Scene.h"
#include "engine/world/Camera.h"
#include "engine/world/PolylineRenderer.h"
#include "engine/world/SpriteMask.h"
#include "engine/world/WaterSurface.h"
#include "engine/world/WorldRenderer.h"

#include <gtest/gtest.h>

using namespace engine;

namespace {

constexpr Pixel kRed{255, 0, 0, 255};
constexpr Pixel kGreen{0, 255, 0, 255};
constexpr Pixel kBlue{0, 0, 255, 255};
constexpr Pixel kBlack{0, 0, 0, 255};

SpritePtr Plain(Pixel pixel) {
    return Sprite::FromImage("plain", std::make_shared<Image>(4, 4, pixel));
}

/// A screen of 200 × 100 pixels, ten to a world unit.
class WorldTest : public testing::Test {
protected:
    // The size has to agree with the canvas below, since At uses the camera's pixels as places in
    // the picture.
    WorldTest() { WorldRenderer::Of(scene_).SetScreenSize({200, 100}); }

    SpriteRenderer& AddSprite(Pixel pixel, Vec2 position, Vec2 size, SceneObject* parent = nullptr) {
        auto& object = parent ? parent->AddChild("sprite") : scene_.AddObject("sprite");
        object.transform.position = position;
        auto& renderer = object.Add<SpriteRenderer>();
        renderer.sprite = Plain(pixel);
        renderer.size = size;
        return renderer;
    }
    // Clearing first keeps the picture of an earlier Draw in the same test from showing through.
    void Draw() {
        canvas_->Clear();
        WorldRenderer::Of(scene_).Draw(*canvas_);
        picture_ = canvas_->Read();
    }
    /// The pixel that shows a point of the world to the main camera.
    Pixel At(Vec2 world) {
        // The casts cut off fractions: (-1.5, 0) becomes pixel (85, 50). The point has to lie in
        // the camera's view.
        const Vec2 pixel = camera_.WorldToScreen(world);
        return picture_.At(static_cast<int>(pixel.x), static_cast<int>(pixel.y));
    }

    // The scene stands before the camera because members are made in this order and the camera is
    // added to it.
    Scene scene_;
    Camera& camera_ = scene_.Add<Camera>("camera");
    std::unique_ptr<Canvas> canvas_ = Canvas::ForImage(200, 100);
    Image picture_;
};

TEST_F(WorldTest, CamerasTurnPixelsIntoPlacesAndBack) {
    camera_.Object().transform.position = {3, 1};
    EXPECT_EQ(camera_.ScreenToWorld({100, 50}), (Vec2{3, 1}));
    // The corner is 100 pixels left of and 50 above the centre, which is 10 and 5 units: 3 - 10 =
    // -7 and 1 + 5 = 6. World y grows upwards, screen y downwards.
    EXPECT_EQ(camera_.ScreenToWorld({0, 0}), (Vec2{-7, 6}));
    EXPECT_EQ(camera_.WorldToScreen({-7, 6}), (Vec2{0, 0}));
    EXPECT_EQ(camera_.AspectRatio(), 2);
    // Half the width is now 5 units, so 200 pixels show 10 units, 20 pixels each. The height
    // shrinks with it to 2.5 units either way: 3 - 5 = -2 and 1 + 2.5 = 3.5.
    camera_.widestHalfWidth = 5;
    EXPECT_EQ(camera_.ScreenToWorld({0, 0}), (Vec2{-2, 3.5f})) << "cut above rather than wider";
    EXPECT_EQ(Camera::Main(), &camera_);
}

TEST_F(WorldTest, HigherOrderCoversLower) {
    auto& red = AddSprite(kRed, {0, 0}, {4, 4});
    AddSprite(kGreen, {1, 0}, {4, 4});
    Draw();
    // Red spans -2 to 2 and green -1 to 3. With equal orders the sprite added later covers the
    // other.
    EXPECT_EQ(At({0, 0}), kGreen);
    EXPECT_EQ(At({-1.5f, 0}), kRed);
    red.SetOrder(1);
    Draw();
    EXPECT_EQ(At({0, 0}), kRed);
    red.Object().SetActive(false);
    Draw();
    EXPECT_EQ(At({0, 0}), kGreen);
}

TEST_F(WorldTest, SpritesFollowTheirParentsAndAreCulled) {
    auto& parent = scene_.AddObject("parent");
    parent.transform = {{2, 0}, 90, {2, 1}};
    AddSprite(kRed, {1, 0}, {1, 1}, &parent); // stands at (2, 2), two high and one wide
    AddSprite(kGreen, {50, 0}, {4, 4});
    Draw();
    // The sprite reaches from 1.5 to 2.5 across and from 1 to 3 up. Were the scale applied after
    // the turn, both this check and the next would come out the other way round.
    EXPECT_EQ(At({2, 2.8f}), kRed);
    EXPECT_EQ(At({2.8f, 2}), kBlack);
    EXPECT_EQ(WorldRenderer::Of(scene_).DrawnCount(), 1);
}

TEST_F(WorldTest, AMaskHidesWhatIsBelowTheWater) {
    auto& floater = scene_.AddObject("float");
    // The window starts at (-2, 0) and is 4 by 4, so its lower edge cuts the sprite, which spans
    // -1 to 1, in half.
    floater.Add<SpriteMask>().window = {-2, 0, 4, 4};
    auto& sprite = AddSprite(kRed, {0, 0}, {2, 2}, &floater);
    sprite.isMasked = true;
    Draw();
    EXPECT_EQ(At({0, 0.5f}), kRed);
    EXPECT_EQ(At({0, -0.5f}), kBlack);
    sprite.isMasked = false;
    Draw();
    EXPECT_EQ(At({0, -0.5f}), kRed);
}

TEST_F(WorldTest, ASecondCameraFilmsElsewhere) {
    AddSprite(kRed, {50, 0}, {4, 4});
    auto& stage = scene_.Add<Camera>("stage");
    stage.Object().transform.position = {50, 0};
    // The area is in shares of the screen from the top left: pixels 150 to 200 across and 0 to 50
    // down, with the middle at (175, 25).
    stage.area = {0.75f, 0, 0.25f, 0.5f};
    stage.order = 1;
    stage.background = {0, 0, 1, 1};
    Draw();
    EXPECT_EQ(picture_.At(175, 25), kRed);
    EXPECT_EQ(picture_.At(155, 45), kBlue);
    EXPECT_EQ(picture_.At(145, 25), kBlack);

    stage.target = std::make_shared<RenderTarget>(40, 40);
    // The green sprite gets the film in place of its own picture. It stands 50 units from the
    // stage, so the stage does not film itself.
    AddSprite(kGreen, {0, 0}, {4, 4}).sprite = Sprite::FromTarget("film", stage.target);
    Draw();
    EXPECT_EQ(At({0, 0}), kRed);
    EXPECT_EQ(At({-1.8f, 0}), kBlue);
    EXPECT_EQ(picture_.At(175, 25), kBlack);
}

TEST_F(WorldTest, LinesRunThroughTheirPoints) {
    auto& line = scene_.Add<PolylineRenderer>("line");
    line.width = 0.4f;
    line.color = {1, 0, 0, 1};
    const Vec2 points[]{{-5, 3}, {0, 0}, {5, 3}};
    line.SetPoints(points);
    Draw();
    EXPECT_EQ(At({0, 0}), kRed);
    // This point lies between the two arms, so the bend must not be filled.
    EXPECT_EQ(At({0, 2}), kBlack);
    // The points are changed in place, without SetPoints, and the line must still be culled by
    // where they are now.
    for (auto& point : line.Points())
        point = {100, 100};
    Draw();
    EXPECT_EQ(WorldRenderer::Of(scene_).DrawnCount(), 0);
}

TEST_F(WorldTest, RipplesRunOutwardsAndEnd) {
    auto& water = scene_.Add<WaterSurface>("water");
    water.sprite = Plain(kBlue);
    water.size = {20, 10};
    water.glints = 0;
    // How far from the splash the water is stirred.
    const auto reach = [&] {
        // Steps of 0.1 units are one pixel each. Zero means that no stirred pixel was found to the
        // right of the splash.
        Draw();
        float farthest = 0;
        for (float x = 0; x < 5; x += 0.1f)
            if (At({x, 0}) != kBlue)
                farthest = x;
        return farthest;
    };
    EXPECT_EQ(reach(), 0);
    // Slot 0 stays unused, so a ripple in a later slot has to work by itself. It starts at the
    // present time of the scene's clock.
    water.ripples[1] = {{0, 0}, scene_.GetClock().Time(), 1};
    scene_.Advance(0.25);
    scene_.Advance(0.25);
    const float early = reach();
    EXPECT_GT(early, 0);
    scene_.Advance(0.25);
    scene_.Advance(0.25);
    EXPECT_GT(reach(), early);
    for (int i = 0; i < 20; ++i)
        scene_.Advance(0.25);
    EXPECT_EQ(reach(), 0);
}

} // namespace
