/*
 * Travels between bases by clicks, in the newer and the older windows, and checks that a journey
 * is paid once, that the player is still there after a restart, and that fishing works at the new
 * place. The constructor starts the server with a purse and level that allow one base and rule out
 * another; Enter then builds the scene, and can be called again for a restart. Arrive has to
 * follow a journey before its result is checked, since loading takes time.
 */
#include "flows/ServerFlow.h"

#include "engine/ui/Label.h"
#include "game/support/EconomyScene.h"
#include "game/support/ScreenScene.h"
#include "game/travel/RegionMap.h"
#include "game/travel/TravelSystem.h"
#include "game/world/Base.h"
#include "game/world/Game.h"
#include "game/world/Player.h"

namespace game::test {
namespace {

constexpr int kGreenHouse = 1;

/// By clicks only.
struct TravelFlow : ServerFlow {
    TravelFlow() {
        server::ServerOptions options;
        // The journey to the green house costs 500, so 1200 leaves 700; paid twice, it would leave
        // 200.
        options.newPlayer.silver = 1200;
        options.newPlayer.level = 3;
        StartServer(std::move(options));
    }
    void Enter(bool hasOlderWindows = false) {
        screens.reset();
        GameSceneOptions options;
        options.serverUrl = server->Url();
        options.folder = folder.Path();
        screens = std::make_unique<ScreenScene>(engine::Json(), engine::Vec2{1280, 720}, std::move(options));
        if (hasOlderWindows)
            GameScene::UseOlderWindows();
        screens->Wait(1);
        if (screens->IsShown("db-accept-btn")) // the day's gift
            screens->Click("db-accept-btn");
    }
    void ClickOnMap(int base) const {
        const auto& regions = *TravelSystem::Instance()->Regions();
        const auto centre = regions.Find(Game::Instance()->GetBaseById(base)->MapColor)->centre;
        // The region's centre is in pixels of the region picture, with y counted from below, and
        // is scaled to the map as shown. A centre at x 250 of 1000, on a map 400 wide that begins
        // at 100, gives 100 + 400 * 0.25 = 200; a y of 100 out of 500 lies at 0.8 of the map's
        // height.
        const auto map = screens->Shown("travel-map").WorldBound();
        screens->ClickAt({map.x + map.width * centre.x / static_cast<float>(regions.Width()),
                          map.y + map.height * (1 - centre.y / static_cast<float>(regions.Height()))});
    }
    [[nodiscard]] bool Arrive(int base) const {
        const bool isThere = screens->WaitUntil([&] {
            // CurrentBase may be null; the base counts as reached when it is loaded and the load
            // bar has gone.
            const auto* at = EconomyScene::Player().CurrentBase;
            return at && at->Id == base && at->IsBaseLoaded() && !screens->IsShown("load-bar-value");
        });
        screens->Wait(5); // the pin walks
        return isThere;
    }
    void CastOnce() const {
        screens->Click("rod-select-button1");
        screens->Wait(1);
        screens->ClickAt({960, 620});
        EXPECT_TRUE(server->WaitFor("[5,")) << "no fish was asked for";
    }
    [[nodiscard]] std::int64_t StoredSilver() const {
        return server->Query("SELECT silver FROM players").at(0).at("silver").get<std::int64_t>();
    }

    std::unique_ptr<ScreenScene> screens;
};

TEST_F(TravelFlow, AJourneyIsPaidOnceAndThePlayerStaysThere) {
    Enter();
    screens->Click("travel-button");
    EXPECT_FALSE(screens->Shown("menu-map-travel-button").IsEnabled()) << "the player is there already";
    ClickOnMap(8); // beyond the purse and the level
    EXPECT_FALSE(screens->Shown("menu-map-travel-button").IsEnabled());
    ClickOnMap(kGreenHouse);
    EXPECT_EQ(screens->Text("menu-map-info/menu-map-base-info-name"), "Green house");
    screens->Click("menu-map-travel-button", 2);
    ASSERT_TRUE(Arrive(kGreenHouse));
    EXPECT_EQ(screens->Text("menu-map-current-base-label"), "You are here: Green house");
    EXPECT_EQ(EconomyScene::Player().Money(), 700);

    screens->Click("TravelScreen/home-btn");
    screens->GoFishing();
    CastOnce();

    Enter();
    EXPECT_EQ(EconomyScene::Player().CurrentBase->Id, kGreenHouse);
    EXPECT_EQ(EconomyScene::Player().Money(), 700);
    EXPECT_EQ(StoredSilver(), 700);
}

TEST_F(TravelFlow, TheOlderInterfaceLeadsToAnotherBaseToTheWaterAndBack) {
    Enter(true);
    // Read after Enter, which may have taken the day's gift, so the price is checked against this
    // and not against 1200.
    const int before = EconomyScene::Player().Money();
    screens->Click("travels-button");
    screens->Click("base-selection-parent/bse-name-label"); // the cheapest: here
    EXPECT_FALSE(screens->Shown("travel-btn").IsEnabled());
    for (auto* name : screens->Shown("base-selection-parent").FindAll<engine::Label>("bse-name-label"))
        if (name->Text() == "Green house")
            screens->Click(*name);
    auto& travel = screens->Shown("travel-btn");
    // Clicked directly on the element, as screens->Click lets time pass and the window could be
    // gone by the second click.
    travel.Click();
    travel.Click(); // the window is closing
    ASSERT_TRUE(Arrive(kGreenHouse));
    EXPECT_EQ(EconomyScene::Player().Money(), before - 500);
    EXPECT_EQ(screens->Text("bi-text"), EconomyScene::Player().GetMoneyString());
    EXPECT_EQ(screens->Text("base-name"), "Camp: Green house");

    screens->Click("location-selection-button");
    screens->Click("l-s-element2");
    ASSERT_TRUE(screens->WaitUntil([] { return Game::Instance()->IsFishing(); }));
    screens->Wait(1);
    EXPECT_FALSE(screens->IsShown("menu-buttons-container"));
    CastOnce();
    screens->Click("location-btn-base");
    screens->Wait(1);
    EXPECT_TRUE(screens->IsShown("menu-buttons-container"));
    EXPECT_FALSE(screens->IsShown("location-selection-container"));

    Enter(true);
    EXPECT_EQ(screens->Text("base-name"), "Camp: Green house");
    EXPECT_EQ(StoredSilver(), before - 500);
}

TEST_F(TravelFlow, AtTheWaterTheTournamentsNewFishIsKnownAtOnce) {
    const engine::DateTime noon(2026, 6, 1, 12, 0, 0, 0, engine::DateTime::Kind::Utc);
    // A round lasts four hours, and 36'000'000'000 ticks of 100 ns make one hour. The table gets a
    // fish for the round at noon and one for the next, which AdvanceTime reaches.
    const std::int64_t round = noon.Ticks() / (4 * 36'000'000'000);
    server->SetTime(noon);
    server->Query("INSERT INTO tournament_targets VALUES(1, 1, ?, 'Плотва'), (1, 1, ?, 'Щука')",
                  {round, round + 1});
    Enter();
    screens->GoFishing();
    // The same label serves both checks: its text has to change while the player stays at the
    // water. The targets are stored by their Russian names and shown in English.
    const auto& label = *screens->Panel().Root().Find<engine::Label>("loc-guild-label3");
    EXPECT_TRUE(label.Text().ends_with("Roach")) << label.Text();
    server->AdvanceTime(std::chrono::hours(4));
    EXPECT_TRUE(screens->WaitUntil([&] { return label.Text().ends_with("Common pike"); })) << label.Text();
}

} // namespace
} // namespace game::test
