#include "flows/ServerFlow.h"

#include "game/core/Shortcuts.h"
#include "game/fishing/CaughtFish.h"
#include "game/platform/ILeaderboard.h"
#include "game/platform/ISharpLeaderboard.h"
#include "game/platform/IUser.h"
#include "game/platform/PHPLinks.h"
#include "game/progress/HalloweenSystem.h"
#include "game/progress/QuestSystem.h"
#include "game/world/LocalPlayer.h"
#include "game/world/Player.h"

namespace game::test {
namespace {

struct RewardFlow : ScreenFlow {
    [[nodiscard]] int StoredSilver() const { return std::stoi(Stored("silver")); }
};

TEST_F(RewardFlow, AQuestsRewardAndAGiftAreThereAfterARestartOnce) {
    StartServer({});
    Enter();
    for (int i = 0; i < 45; ++i)
        QuestSystem::Instance()->CheckQuests({"Щука", 0.5F, "Maggot", RodType::Float});
    screens->Click("quests-button");
    screens->Click("QuestScreen/take-button");
    EXPECT_FALSE(screens->IsShown("QuestScreen/take-button"));
    screens->Click("QuestScreen/home-btn");
    ASSERT_TRUE(screens->IsShown("rewards-button/additional-btn-alert-bg"));
    screens->Click("rewards-button");
    screens->Click("accept-btn");
    EXPECT_FALSE(screens->IsShown("rewards-button/additional-btn-alert-bg"));
    const int silver = LocalPlayer().Money();
    EXPECT_EQ(silver, 250 + 45 + 50 + 20); // and two achievements
    ASSERT_TRUE(server->WaitFor(R"([23,12,"last_gift_getted")"));
    EXPECT_EQ(StoredSilver(), silver);

    Enter();
    EXPECT_EQ(LocalPlayer().Money(), silver);
    EXPECT_FALSE(screens->IsShown("rewards-button/additional-btn-alert-bg"));
    screens->Click("rewards-button");
    EXPECT_FALSE(screens->IsShown("accept-btn"));
    screens->Click("DailyRewardScreen/back-btn");
    screens->Click("quests-button");
    EXPECT_FALSE(screens->IsShown("QuestScreen/take-button"));
    EXPECT_EQ(StoredSilver(), silver);
}

TEST_F(RewardFlow, ThePrizeOfTheSeasonalContestIsPaidOnce) {
    server::ServerOptions options;
    options.time = engine::DateTime(2024, 1, 9, 12);
    StartServer(std::move(options));
    Enter();
    OrvexSDK::SharpLeaderboard()->SharpSetLeaderboardScore(TableNames::ReelmoorHalloween, 37,
                                                           PHPLinks::SetLeaderBoard());
    const auto isRanked = [&] {
        HalloweenSystem::Instance()->RequestStandings();
        screens->WaitUntil([] { return !OrvexSDK::User()->Rank.empty(); }, std::chrono::seconds(1));
        return HalloweenSystem::Instance()->GetPrizeValue() == 250;
    };
    ASSERT_TRUE(screens->WaitUntil(isRanked));
    EXPECT_TRUE(HalloweenSystem::Instance()->TakePrize());
    EXPECT_EQ(LocalPlayer().Gold(), 250);
    EXPECT_TRUE(screens->WaitUntil(
        [this] { return server->Query("SELECT gold FROM players").at(0).at("gold") == 250; }));
    screens->Wait(0.5);

    Enter();
    ASSERT_TRUE(screens->WaitUntil(isRanked));
    EXPECT_FALSE(HalloweenSystem::Instance()->TakePrize());
}

} // namespace
} // namespace game::test
