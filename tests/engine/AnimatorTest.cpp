/*
 * Tests clips that move properties of scene objects and raise named moments, and the curve that
 * runs between keys. The fixture builds an object with a child, a sprite and an animator holding
 * two clips, and logs each moment the animator raises. The tests start a clip, let the scene
 * advance in small steps or one long one, and compare the poses and the log.
 */
#include "engine/world/Animator.h"
#include "engine/scene/Scene.h"
#include "engine/world/SpriteRenderer.h"

#include <gtest/gtest.h>

using namespace engine;

namespace {

using Property = AnimationClip::Property;
using Names = std::vector<std::string>;

class AnimatorTest : public testing::Test {
protected:
    AnimatorTest() {
        animator_.AddClip(AnimationClip("cast", 1)
                              .Move("rod", Property::Rotation, {{0, 90}, {0.5f, 130}, {1, 90}})
                              .Move("", Property::Alpha, {{0, 0}, {1, 1}})
                              .At(0, "begin")
                              .At(0.5f, "release")
                              .At(1, "end"));
        // A loop of a quarter second, so at normal speed it clicks four times a second.
        animator_.AddClip(AnimationClip("reel", 0.25f, true).At(0.1f, "click"));
        listening_ = animator_.Reached.Connect([this](const std::string& name) { reached_.push_back(name); });
    }
    // Repeated subtraction of 0.05 leaves a tiny rest; the limit of 1e-9 keeps that from causing
    // one more step.
    void Wait(double seconds) {
        for (; seconds > 1e-9; seconds -= 0.05)
            scene_.Advance(0.05);
    }

    // The scene owns what the references below point to, so it stands first and goes last. The
    // connection stands last and is cut before the log it writes to is gone.
    Scene scene_;
    SceneObject& object_ = scene_.AddObject("tackle");
    SceneObject& rod_ = object_.AddChild("rod");
    SpriteRenderer& sprite_ = object_.Add<SpriteRenderer>();
    Animator& animator_ = object_.Add<Animator>();
    Names reached_;
    Connection listening_;
};

TEST_F(AnimatorTest, MovesItsObjectsAndTellsEachMomentOnce) {
    EXPECT_FALSE(animator_.Play("missing"));
    ASSERT_TRUE(animator_.Play("cast"));
    // No time has passed yet, so Play itself must set the first pose.
    EXPECT_EQ(rod_.transform.rotation, 90) << "posed at once";
    Wait(0.5);
    EXPECT_NEAR(rod_.transform.rotation, 130, 0.1);
    EXPECT_NEAR(sprite_.color.a, 0.5, 0.01);
    Wait(1);
    EXPECT_EQ(reached_, (Names{"begin", "release", "end"}));
    EXPECT_EQ(animator_.Playing(), "");
    // One and a half seconds have run, past the end of the clip, so a value set by hand must now
    // stay.
    rod_.transform.rotation = 12;
    Wait(0.5);
    EXPECT_EQ(rod_.transform.rotation, 12) << "after its end the clip leaves the rod to others";
}

TEST_F(AnimatorTest, LosesNoMomentInALongFrame) {
    animator_.speed = 4;
    animator_.Play("reel");
    // A quarter second at speed 4 is one second of clip time: four rounds of 0.25, each passing
    // 0.1 once.
    scene_.Advance(0.25);
    EXPECT_EQ(reached_, (Names{"click", "click", "click", "click"}));
    animator_.speed = 0;
    Wait(1);
    EXPECT_EQ(reached_.size(), 4u);
}

TEST_F(AnimatorTest, SwitchedOffItWaitsAndHandsTheObjectsOver) {
    // Switches the animator off from within its own event, halfway through the clip and before the
    // wait of 0.6 is over.
    const auto off = animator_.Reached.Connect([this](const std::string& name) {
        if (name == "release")
            animator_.SetEnabled(false);
    });
    animator_.Play("cast");
    Wait(0.6);
    rod_.transform.rotation = 12;
    Wait(1);
    EXPECT_EQ(rod_.transform.rotation, 12);
    animator_.Play("cast");
    EXPECT_EQ(rod_.transform.rotation, 12) << "waits until it is switched on";
    // The pose that Play held back is set by switching on, with no frame in between.
    animator_.SetEnabled(true);
    EXPECT_EQ(rod_.transform.rotation, 90);
}

TEST_F(AnimatorTest, AListenerMayStartTheNextClip) {
    // The new clip starts while the old one is still telling its end, so finishing the old one
    // must not clear what is playing.
    const auto next = animator_.Reached.Connect([this](const std::string& name) {
        if (name == "end")
            animator_.Play("reel");
    });
    animator_.Play("cast");
    Wait(1);
    EXPECT_EQ(animator_.Playing(), "reel");
}

TEST(Curve, RunsSmoothlyThroughItsKeys) {
    Curve curve({{0, 0}, {1, 1}, {2, 0}});
    // The time 1 is taken: the new key is refused and the old value 1 stays, as the loop below
    // shows.
    EXPECT_FALSE(curve.AddKey(1, 5));
    for (const auto& [time, value] : {std::pair{-1.0f, 0.0f}, {0, 0}, {1, 1}, {2, 0}, {9, 0}})
        EXPECT_EQ(curve.Evaluate(time), value) << time;
    EXPECT_NEAR(curve.Evaluate(0.999f), 1, 0.0001) << "flat on top: no corner at a key";
    // A cubic with slope 1 at time 0 and slope 0 at time 1 gives 0.5 + (1 - 0) / 8 = 0.625
    // halfway; a straight line would give 0.5.
    EXPECT_NEAR(curve.Evaluate(0.5f), 0.625f, 0.0001);
    EXPECT_EQ(Curve().Evaluate(1), 0);
    EXPECT_EQ(Curve({{3, 7}}).Evaluate(1), 7);
}

} // namespace
