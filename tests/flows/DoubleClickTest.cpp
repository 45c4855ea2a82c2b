/*
 * Clicks twice in quick succession on buttons that change the screen, and checks that the second
 * click does not act on whatever has come up under the pointer. The fixture starts a server and
 * enters the game; ClickTwice then drives the pointer while the scene runs on between its steps.
 */
#include "flows/ServerFlow.h"

#include "engine/ui/Input.h"
#include "engine/ui/ScrollView.h"
#include "game/progress/SkillsSystem.h"
#include "game/world/Game.h"
#include "game/world/LocalPlayer.h"
#include "game/world/Player.h"

#include <numeric>

namespace game::test {
namespace {

/// The first half changes what lies below the pointer; the second half means what was there before.
struct DoubleClick : ScreenFlow {
    DoubleClick() {
        StartServer({});
        Enter();
    }
    void ClickTwice(const engine::Element& element) const {
        auto& input = engine::UserInterface::Instance()->GetInput();
        // The place is worked out once, before the first click. The second click hits the same
        // spot even if the element has moved or gone by then.
        const engine::Vec2 place = screens->Panel().ToScreen(element.WorldBound().Centre());
        for (int half = 0; half < 2; ++half) {
            input.BeginFrame();
            input.MovePointer(place);
            input.PressPointer();
            // Press and release fall into separate frames with a step of the scene between them,
            // so that both are noticed.
            screens->Wait(engine::Scene::kFixedStep);
            input.BeginFrame();
            input.ReleasePointer();
            screens->Wait(0.25);
        }
        // A longer pause than the 0.25 within the pair sets this double click apart from the next
        // one.
        screens->Wait(1.5);
    }
    void ClickTwice(const std::string& path) const { ClickTwice(screens->Shown(path)); }
};

TEST_F(DoubleClick, GoFishingAsksWhere) {
    ClickTwice("fishing-button");
    EXPECT_TRUE(screens->IsShown("LocationSelectionScreen"));
    EXPECT_FALSE(Game::Instance()->IsFishing());
}

TEST_F(DoubleClick, ClosingAWindowAtTheWaterDoesNotLeadToTheCamp) {
    screens->GoFishing();
    const std::pair<const char*, const char*> windows[] = {
        {"profile-button", "ProfileScreen/home-btn"},
        {"guild-button", "GuildScreen/home-btn"},
        {"location-btn-backpack", "InventoryScreen/home-btn"},
        {"location-btn-fish-cage", "fcc-close-btn"}};
    for (const auto& [opens, closes] : windows) {
        screens->Click(opens);
        ClickTwice(closes);
        EXPECT_FALSE(screens->IsShown(closes));
        // Fatal, because the buttons of the next round are those at the water.
        ASSERT_TRUE(Game::Instance()->IsFishing()) << closes;
    }
}

TEST_F(DoubleClick, EachLevelHasAChoiceOfItsOwn) {
    // The sum of all skill levels, so it shows how many choices were taken, whichever skill they
    // went to.
    const auto raised = [] {
        const auto& skills = SkillsSystem::Instance()->Skills();
        return std::accumulate(skills.begin(), skills.end(), 0,
                               [](int total, const SkillData& skill) { return total + skill.Level; });
    };
    screens->GoFishing();
    const int before = raised();
    // The needed experience is read again in each round, so the second round aims at the level
    // after the first.
    for (int level = 0; level < 2; ++level)
        LocalPlayer().SetExperience(LocalPlayer().ExperienceForNextLevel());
    screens->Wait(1);
    const auto& skills = dynamic_cast<engine::ScrollView&>(screens->Shown("skills-choose-scrollview"));
    ClickTwice(skills.Child(1));
    // Two choices are waiting. If the second click counted too, it would spend the other level's
    // choice and the sum would rise by 2.
    EXPECT_EQ(raised(), before + 1);
    ClickTwice(skills.Child(1));
    EXPECT_EQ(raised(), before + 2);
    EXPECT_FALSE(screens->IsShown("new-level-popup-container"));
}

} // namespace
} // namespace game::test
