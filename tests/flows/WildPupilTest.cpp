/*
 * Starts a new game in the middle of an old one and checks that the tutorial can be finished
 * whatever comes in between. The constructor makes a player with a finished tutorial, and the test
 * then starts over. From there Pupil does what the current step asks, while Disturb adds clicks,
 * keys, resizes, language changes and lost connections. A counter of attempts at the same step
 * decides when disturbances stop, when windows are closed and when to give up.
 */
#include "flows/ServerFlow.h"

#include "engine/world/WorldRenderer.h"
#include "game/core/Shortcuts.h"
#include "game/platform/Language.h"
#include "game/platform/StoredData.h"
#include "game/profile/NewGame.h"
#include "game/progress/AchievementsSystem.h"
#include "game/support/Pupil.h"

#include <array>
#include <cstdlib>
#include <random>

namespace game::test {
namespace {

/// RUNS=90 build/tests/flows_tests --gtest_filter='*WildPupil*' for a thorough look.
int Runs() {
    const char* value = std::getenv("RUNS");
    return value ? std::atoi(value) : 4;
}

/// Starts over in the middle of a game. Then the tutor talks, and everything else comes in between.
struct WildPupil : ScreenFlow, testing::WithParamInterface<int> {
    WildPupil() {
        server::ServerOptions options;
        options.newPlayer.isTutorialCompleted = false;
        StartServer(std::move(options));
        // The first start creates the player that the update below needs. The game is then dropped
        // and entered again, so that it loads the changed values.
        StartGame();
        server->Query("UPDATE players SET tutorial_completed = 1, silver = 20000, gold = 500, level = 5");
        game.reset();
        Enter();
    }

    int Below(int count) { return std::uniform_int_distribution(0, count - 1)(chance); }

    /// What a click would hit.
    void Collect(engine::Element& element, std::vector<engine::Element*>& found) {
        if (!element.IsShown())
            return;
        const auto box = element.WorldBound();
        const bool isOnScreen = screens->Panel().Root().WorldBound().Contains(box.Centre());
        // Picks at the centre and keeps the element only if it or something inside it is hit; a
        // button under an open window isn't found.
        if (isOnScreen && !element.name.empty() && box.width < 900 &&
            element.Contains(screens->Panel().Pick(box.Centre())))
            found.push_back(&element);
        for (const auto& child : element.Children())
            Collect(*child, found);
    }

    void ClickOneOf(const std::vector<engine::Element*>& elements) {
        // Below needs a count of at least 1, and there may be nothing to click.
        if (elements.empty())
            return;
        const auto& element = *elements[static_cast<std::size_t>(Below(static_cast<int>(elements.size())))];
        screens->ClickAt(element.WorldBound().Centre(), element.name, 1 + Below(2));
    }

    void ClickSomething() {
        std::vector<engine::Element*> found;
        Collect(screens->Panel().Root(), found);
        ClickOneOf(found);
    }

    void CloseSomething() {
        std::vector<engine::Element*> found;
        Collect(screens->Panel().Root(), found);
        // Keeps the ways out: names with "close" in them and the two exact names.
        std::erase_if(found, [](const auto* element) {
            return element->name.find("close") == std::string::npos && element->name != "back-btn" &&
                   element->name != "home-btn";
        });
        ClickOneOf(found);
    }

    void PressKey() {
        using engine::Key;
        constexpr std::array kKeys{Key::Escape, Key::Space, Key::Digit1, Key::Digit2, Key::Return};
        const Key key = kKeys.at(static_cast<std::size_t>(Below(kKeys.size())));
        auto& input = engine::UserInterface::Instance()->GetInput();
        // The key is held for one fixed step, so the game sees it down in an update before it is
        // released.
        input.BeginFrame();
        input.PressKey(key);
        screens->Wait(engine::Scene::kFixedStep);
        input.ReleaseKey(key);
        input.BeginFrame();
    }

    void Resize() {
        constexpr std::array kSizes{engine::Vec2{1280, 720}, engine::Vec2{960, 720}, engine::Vec2{1280, 580}};
        const auto size = kSizes.at(static_cast<std::size_t>(Below(kSizes.size())));
        screens->Panel().SetWindowSize(size);
        // Panel and world each keep a size of their own, so both are told; otherwise they would
        // disagree about the screen.
        engine::WorldRenderer::Of(*screens->scene).SetScreenSize(size);
        screens->Wait(0.1);
    }

    void Disturb() {
        // Five disturbances have one chance in ten each, and the remaining half are plain clicks.
        switch (Below(10)) {
        case 0:
            return PressKey();
        case 1:
            return AchievementsSystem::Instance()->UpdateAchievementsV2(AchievementType::FishCatched, 30);
        case 2:
            return server->DropConnections();
        case 3:
            return Resize();
        case 4:
            return OrvexSDK::Language()->SetLanguage(static_cast<LanguageId>(Below(9)));
        default:
            return ClickSomething();
        }
    }

    // The seed is the test's parameter, so a failing run can be repeated by its number.
    std::mt19937 chance{static_cast<unsigned>(GetParam())};
};

TEST_P(WildPupil, IsNeverLockedIn) {
    for (int i = 0; i < 6; ++i)
        ClickSomething(); // whatever is open when he starts over
    NewGame::Instance()->Start();
    // The first step must be reached before the pupil acts, or he would act on what was left of
    // the old game.
    ASSERT_TRUE(screens->WaitUntil([] { return Pupil::Step().starts_with("s01"); }));
    screens->Wait(0.1);
    EXPECT_FALSE(screens->IsShown("options-bar__currency-button")) << "it leads to the shop";
    Pupil pupil(*screens);
    std::string step;
    int tries = 0; // at the same step
    // The limit is for one step, not the whole tutorial: tries falls back to 0 whenever the step
    // changes.
    while (!Saved().TutorialCompleted && tries < 1600) {
        // After 300 attempts at a step the disturbances end, so that the pupil can get on if there
        // is a way at all.
        if (tries < 300 && Below(4) == 0)
            Disturb();
        pupil.Act();
        // Compared before step is updated, so it is the step of the round before. The first round
        // compares with an empty string and gives 0.
        tries = step == Pupil::Step() ? tries + 1 : 0;
        step = Pupil::Step();
        // True at 19, 39 and so on: something that covers the screen may be what holds the pupil
        // up.
        if (tries % 20 == 19)
            CloseSomething();
        if (tries % 500 == 499) // in real time: a new connection takes a second of it
            screens->WaitUntil([] { return false; }, std::chrono::seconds(2));
    }
    EXPECT_TRUE(Saved().TutorialCompleted) << step;
}

// Range leaves out its end, so four runs use the seeds 1 to 4.
INSTANTIATE_TEST_SUITE_P(Seeds, WildPupil, testing::Range(1, 1 + Runs()));

} // namespace
} // namespace game::test
