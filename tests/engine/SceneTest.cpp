/*
 * Checks the order in which a scene calls its components, and how routines and tweens move on with
 * its clock. Nothing happens by itself: time passes only in Scene::Advance, so each test chooses
 * its frame lengths and can work out the exact result. Components, routines and callbacks write
 * into counters and logs of the test, which are declared so that they outlive whatever still
 * writes to them.
 */
#include "engine/scene/Singleton.h"

#include <gtest/gtest.h>

using namespace engine;

namespace {

class Recorder : public Component {
public:
    Recorder(std::string recorderName, std::vector<std::string>& log)
        : name_(std::move(recorderName)), log_(log) {}
    void Created() override { log_.push_back(name_ + " created"); }
    void Enabled() override { log_.push_back(name_ + " enabled"); }
    void Started() override { log_.push_back(name_ + " started"); }
    void Disabled() override { log_.push_back(name_ + " disabled"); }
    void Destroyed() override { log_.push_back(name_ + " destroyed"); }

private:
    std::string name_;
    // Belongs to the test and must outlive the scene, whose destruction still writes to it.
    std::vector<std::string>& log_;
};

class Manager : public Singleton<Manager> {};

// Never ends by itself, so it runs until its host stops it. The count must live as long as the
// routine.
Routine Tick(int& count, double seconds) {
    while (true) {
        co_await Seconds(seconds);
        ++count;
    }
}

Routine Inner(std::vector<int>& steps) {
    steps.push_back(1);
    co_await NextFrame();
    steps.push_back(2);
}

Routine Outer(std::vector<int>& steps) {
    co_await Inner(steps);
    steps.push_back(3);
    co_await Seconds(0.1);
    steps.push_back(4);
}

Routine Fail() {
    co_await NextFrame();
    throw std::runtime_error("on purpose");
}

TEST(Scene, StartsOnlyWhenAllAreCreated) {
    // Outside the inner scope, because the scene's end adds the last four lines.
    std::vector<std::string> log;
    {
        Scene scene;
        scene.Build([&](Scene& s) {
            s.Add<Recorder>("a", "a", log);
            s.Add<Recorder>("b", "b", log);
        });
        scene.FindObject("a")->SetActive(false);
        scene.FindObject("a")->SetActive(true);
    }
    // Within Build every component is created and enabled before any is started. Switching "a" off
    // and on does not start it again, and the scene is taken down in reverse order, each component
    // being disabled before it is destroyed.
    EXPECT_EQ(log, (std::vector<std::string>{"a created", "a enabled", "b created", "b enabled", "a started",
                                             "b started", "a disabled", "a enabled", "b disabled",
                                             "b destroyed", "a disabled", "a destroyed"}));
}

TEST(Scene, SingletonFollowsTheLivingComponent) {
    EXPECT_EQ(Manager::Instance(), nullptr);
    Scene scene;
    auto& first = scene.Add<Manager>("first");
    auto& second = scene.Add<Manager>("second");
    EXPECT_EQ(Manager::Instance(), &first);
    first.Object().Destroy();
    EXPECT_EQ(Manager::Instance(), &second);
    second.Object().SetActive(false);
    scene.Advance(0.02);
    EXPECT_EQ(Manager::Instance(), &second) << "a known instance stays while it lives";
}

TEST(Routine, WaitsAddUpWhateverTheFrameLength) {
    Scene scene;
    auto& host = scene.Add<Manager>("host");
    int count = 0;
    host.StartRoutine(Tick(count, 0.02));
    for (int frame = 0; frame < 60; ++frame)
        scene.Advance(1.0 / 60);
    // One second holds 50 waits of 0.02 s. A frame lasts 0.0167 s, so the time left over has to
    // count towards the next wait. If each wait began anew at a frame, it would take two frames
    // and the count would be 30.
    EXPECT_EQ(count, 50);
    scene.GetClock().SetScale(0);
    scene.Advance(0.2);
    EXPECT_EQ(count, 50);
}

TEST(Routine, AwaitsOthersAndEndsWithItsObject) {
    Scene scene;
    auto& host = scene.Add<Manager>("host");
    std::vector<int> steps;
    auto handle = host.StartRoutine(Outer(steps));
    // A routine runs at once up to its first wait, here inside Inner.
    EXPECT_EQ(steps, (std::vector{1}));
    scene.Advance(0.02);
    // When Inner ends, Outer goes on within the same frame and adds 3 before its own wait.
    EXPECT_EQ(steps, (std::vector{1, 2, 3}));
    host.Object().SetActive(false);
    // Being active again does not revive the routine, though 0.2 s would have been enough for the
    // last step.
    host.Object().SetActive(true);
    scene.Advance(0.2);
    EXPECT_FALSE(handle.IsRunning());
    EXPECT_EQ(steps, (std::vector{1, 2, 3}));
}

TEST(Routine, FailureEndsOnlyItself) {
    Scene scene;
    auto& host = scene.Add<Manager>("host");
    int count = 0;
    auto failing = host.StartRoutine(Fail());
    host.StartRoutine(Tick(count, 0.1));
    scene.Advance(0.1);
    scene.Advance(0.1);
    EXPECT_FALSE(failing.IsRunning());
    // The exception comes in the first frame, so the second tick shows that the other routine of
    // the same host survived it.
    EXPECT_EQ(count, 2);
}

TEST(Routine, MayDestroyItsOwnObject) {
    Scene scene;
    auto& host = scene.Add<Manager>("host");
    bool called = false;
    host.CallLater(0.1, [&] {
        // The object goes while its own callback runs, so the callback must stay alive for the
        // line after this one.
        host.Object().Destroy();
        called = true;
    });
    scene.Advance(0.2);
    scene.Advance(0.2);
    EXPECT_TRUE(called);
    EXPECT_EQ(Manager::Instance(), nullptr);
}

TEST(Tween, ReplacesTheSameProperty) {
    Scene scene;
    auto owner = std::make_shared<float>(0.0f);
    const auto move = [&](float end, TweenOptions options = {}) {
        // The owner, the address and the name "x" identify the property. The lambdas hold plain
        // pointers, so the tween does not keep the owner alive.
        return scene.Tweens().To<float>(
            {owner, owner.get(), "x"}, [owner = owner.get()] { return *owner; },
            [owner = owner.get()](float value) { *owner = value; }, end, 1, options);
    };
    auto first = move(10, {.ease = Ease::Linear});
    scene.Advance(0.25);
    EXPECT_FLOAT_EQ(*owner, 2.5f);
    move(0, {.ease = Ease::Linear});
    EXPECT_FALSE(first.IsActive());
    scene.Advance(0.2);
    // The new tween starts from the present 2.5, and a fifth of the way to 0 leaves 2.0.
    EXPECT_FLOAT_EQ(*owner, 2.0f);
    move(4, {.ease = Ease::Linear, .loops = -1, .loop = TweenOptions::Loop::BackAndForth});
    for (int i = 0; i < 6; ++i)
        scene.Advance(0.25);
    // From 2 to 4 takes one second. After 1.5 s the value is halfway back, at 3.
    EXPECT_FLOAT_EQ(*owner, 3.0f);
    // With the owner gone the tween must be dropped before it calls a lambda, whose pointer is now
    // invalid.
    owner.reset();
    scene.Advance(0.1);
    EXPECT_EQ(scene.Tweens().Count(), 0u);
}

TEST(Tween, SequenceRunsItsStepsInOrder) {
    Scene scene;
    auto owner = std::make_shared<Vec2>();
    std::string log;
    const auto to = [&](std::string axis, float Vec2::*member, float end) {
        return TweenStep::To<float>(
            {owner, owner.get(), axis}, [=] { return (*owner).*member; },
            [=](float value) { (*owner).*member = value; }, end, 0.1, Ease::Linear);
    };
    TweenSequence sequence;
    // Join runs beside the step before it, while Append waits for it. So x and y move together,
    // and the call follows both.
    sequence.Append(to("x", &Vec2::x, 1)).Join(to("y", &Vec2::y, 2)).Append(TweenStep::Call([&] {
        log += "called ";
    }));
    scene.Tweens().Play(std::move(sequence), {.onComplete = [&] { log += "done"; }});
    scene.Advance(0.05);
    EXPECT_EQ(log, "");
    scene.Advance(0.06);
    EXPECT_EQ(*owner, (Vec2{1, 2}));
    // At 0.11 s the moves of 0.1 s are over, and both the call and the completion happen within
    // that frame.
    EXPECT_EQ(log, "called done");
}

} // namespace
