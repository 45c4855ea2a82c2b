/*
 * Tests the windows over the water, from keep net and quest tracker to competition, backpack, chat
 * actions and profile. A WaterScene starts each test already fishing; the test then clicks as a
 * player would, feeds server messages through Receive and checks both what is shown and what was
 * sent. Sent messages pile up from the start of a test, so a count covers all of them unless
 * `sent` was cleared. Several tests change the player or the saved data directly and then let a
 * click or an event bring the window up to date.
 */
#include "engine/ui/ListView.h"
#include "engine/ui/TextField.h"
#include "game/core/AssetsSystem.h"
#include "game/economy/Inventory.h"
#include "game/fishing/ui/FishCageFishElement.h"
#include "game/fishing/ui/LocationUI.h"
#include "game/platform/ISaves.h"
#include "game/platform/Language.h"
#include "game/platform/OrvexSDK.h"
#include "game/progress/QuestSystem.h"
#include "game/social/ui/ChatUserActionsWindow.h"
#include "game/support/ScreenScene.h"
#include "game/world/Game.h"
#include "game/world/Player.h"
#include "game/world/ui/UISystem.h"

#include <gtest/gtest.h>

using namespace game;
using namespace game::test;
using engine::Json;

namespace {

/// The windows over the water, at the first place of the camp.
struct WaterScene : ScreenScene {
    explicit WaterScene(const Json& load = MakeFullLoad()) : ScreenScene(load) { GoFishing(); }
    void Announce(const char* start, const char* end) { Receive(MakeCompetitionNews(start, end)); }
};

Json LoadWithFish(std::initializer_list<double> weights, const char* bait = "Worm") {
    Json load = MakeFullLoad();
    Json& fishes = load["data"]["pInfo"]["player_fishes"];
    // One row of the standard load serves as the pattern and must be copied before its list is
    // cleared.
    Json row = fishes[0];
    fishes.clear();
    for (const double weight : weights) {
        row["id"] = fishes.size() + 1;
        row["weight"] = weight;
        row["bait"] = bait;
        fishes.push_back(row);
    }
    return load;
}

} // namespace

TEST(KeepNetWindow, KeepsTheChosenOrderWhileSearching) {
    WaterScene game(LoadWithFish({0.3, 0.1, 0.2}));
    const auto weights = [&] {
        std::vector<float> shown;
        for (const auto* card : game.Shown("f-c-scroll-view").FindAll<FishCageFishElement>())
            shown.push_back(card->FishData()->Weight);
        return shown;
    };
    game.Click("location-btn-fish-cage");
    auto& search = dynamic_cast<engine::TextField&>(game.Shown("f-c-search-text-field"));
    auto& sortings = dynamic_cast<engine::ListView&>(game.Shown("f-c-sort-type-list-view"));
    // The first click on this row sorts upwards, the second one further down turns the order
    // round.
    game.Click(*sortings.RowAt(1));
    EXPECT_EQ(weights(), (std::vector{0.1F, 0.2F, 0.3F}));
    // Matches all three roaches, so the set stays the same and just the order could get lost.
    search.SetValue("Roa");
    EXPECT_EQ(weights(), (std::vector{0.1F, 0.2F, 0.3F}));
    game.Click(*sortings.RowAt(1));
    EXPECT_EQ(weights(), (std::vector{0.3F, 0.2F, 0.1F}));
    search.SetValue("Pike");
    EXPECT_TRUE(weights().empty());
    // Choosing a kind ends the search: all three are back, though the test hasn't emptied the
    // field.
    game.Click(*dynamic_cast<engine::ListView&>(game.Shown("f-c-select-fish-type-list-view")).RowAt(0));
    EXPECT_EQ(weights().size(), 3U);
}

TEST(KeepNetWindow, ShowsTheLureAndARecordThatIsConfirmedLater) {
    WaterScene game(LoadWithFish({0.3}, "Spinner-2"));
    // The lure's name must appear translated while its number stays.
    OrvexSDK::Language()->SetLanguage(LanguageId::RU);
    game.Click("location-btn-fish-cage");
    game.Click(*game.Shown("f-c-scroll-view").Find<FishCageFishElement>());
    EXPECT_NE(game.Text("fcfv-fish-baits").find(": Вертушка-2\n"), std::string::npos);

    // This message is a list headed by 8, not an object with a type. Its weight matches the only
    // fish's 0.3, so the view that is already open must gain the badge.
    game.Receive(Json::array(
        {8,
         {{"0", {{"fish_name", "Плотва"}, {"fish_weight", 0.3}, {"player_id", 58}, {"user_name", "Bea"}}}}}));
    game.Wait(0.1);
    EXPECT_TRUE(game.IsShown("fcfv-badge-purple-element"));
    game.Click("fcfv-close-btn");
    EXPECT_TRUE(game.IsShown("f-c-scroll-view/purple-badge"));

    game.Click(*game.Shown("f-c-scroll-view").Find<FishCageFishElement>());
    game.Click("fcfv-fish-record");
    EXPECT_EQ(game.server.Count("[23,16,2,58]"), 1);
    EXPECT_TRUE(game.IsShown("ProfileScreen"));
}

TEST(KeepNetWindow, PicturesThatComeLateReachTheCardsBehindTheFish) {
    WaterScene game;
    game.Click("location-btn-fish-cage");
    auto& card = *game.Shown("f-c-scroll-view").Find<FishCageFishElement>();
    // The emptied name serves as a mark: Roach can come back just by the card being filled again.
    card.Find<engine::Label>("name")->SetText("");
    game.Click(card);
    AssetsSystem::Instance()->OnFishSpritesLoaded();
    game.Click("fcfv-close-btn");
    EXPECT_EQ(game.Text("f-c-scroll-view/name"), "Roach");
}

TEST(QuestTracker, FollowsTheQuestsAndFolds) {
    WaterScene game;
    // A reference, so the changes below reach the quest in the system itself.
    auto& quest = QuestSystem::Instance()->WeeklyQuests().at(0);
    const std::string before = game.Text("loc-quest-label3");
    EXPECT_EQ(before, quest.LocToString());
    quest.CurrentValue = quest.TargetValue;
    quest.IsCompleted = true;
    // The fields were set by hand, so the event has to be raised by hand too.
    QuestSystem::Instance()->OnCheckQuest();
    EXPECT_EQ(game.Text("loc-quest-label3"), "<color=#9df07c>" + quest.LocToString() + "</color>");
    EXPECT_EQ(game.Text("loc-quest-label4").find("<color"), std::string::npos);

    EXPECT_FALSE(game.IsShown("loc-guild-task-labels")); // in no guild
    game.Click("quest-show-hide-btn");
    EXPECT_FALSE(game.IsShown("loc-quest-label0"));
    // The guild is joined while the tracker is folded, and its tasks must be there on unfolding.
    OrvexSDK::Saves()->StoredData.GuildId = 7;
    game.Click("quest-show-hide-btn");
    EXPECT_TRUE(game.IsShown("loc-quest-label0"));
    EXPECT_TRUE(game.IsShown("loc-guild-task-labels"));
}

TEST(CompetitionWindow, PaysThePrizeOnceAfterTheEnd) {
    WaterScene game;
    const auto now = game.clock->Now();
    const auto text = [&](double days) { return now.AddDays(days).Format("yyyy-MM-ddTHH:mm:ss"); };
    // Running since yesterday and ending in 0.01 days, which is 14.4 minutes, so the hour added
    // later passes the end.
    game.Announce(text(-1).c_str(), text(0.01).c_str());
    game.Wait(1.2);
    game.Click("game-event-btn");
    game.Receive({{"type", 22},
                  {"command", 1},
                  {"leaderboard", Json::parse(R"([{"playerName":"<b>Ann","count":3.5,"playerLevel":4}])")},
                  {"playerPos", 0},
                  {"rewardReceived", 0}});
    game.Wait(0.1);
    EXPECT_EQ(game.Text("player-count-label"), "3.5");
    EXPECT_EQ(game.Text("g-e-line-element-reward/g-e-l-e-value-label"), "57 gold");
    EXPECT_FALSE(game.Shown("g-e-take-reward").IsEnabled());

    // Cleared so that the count below sees just what is asked after the end.
    game.server.sent.clear();
    game.clock->Advance(std::chrono::hours(1));
    game.Wait(2.5);
    EXPECT_EQ(game.server.Count("[22,1]"), 1) << "somebody may have caught more at the last minute";
    EXPECT_EQ(game.Text("g-e-take-reward"), "Collect");
    const auto standAt = [&](int position) {
        game.Receive({{"type", 22}, {"command", 1}, {"leaderboard", Json::array()}, {"playerPos", position}});
        game.Wait(0.1);
    };
    standAt(3); // one place too low
    EXPECT_FALSE(game.Shown("g-e-take-reward").IsEnabled());
    standAt(0);
    // Taken before the click, so a prize paid at the click and again at the answer would show as
    // 114 more.
    const float gold = Game::Instance()->Player()->Gold();
    game.Click("g-e-take-reward");
    EXPECT_EQ(game.server.Count("[22,2]"), 1);
    game.Receive({{"type", 22}, {"command", 2}});
    EXPECT_EQ(Game::Instance()->Player()->Gold(), gold + 57);
    EXPECT_EQ(game.Text("g-e-take-reward"), "Received");
    EXPECT_FALSE(game.Shown("g-e-take-reward").IsEnabled());
    EXPECT_EQ(game.Text("event-notify-text"), "Reward received");
    game.Wait(4);
    EXPECT_FALSE(game.IsShown("event-notify-text"));
}

TEST(OlderBackpack, RepairsForGoldAndThrowsAway) {
    WaterScene game;
    game.UseOlderWindows();
    auto& player = *Game::Instance()->Player();
    auto& rods = player.Inventory().Rods;
    ASSERT_EQ(rods.size(), 1U);
    rods[0]->Depreciation = 60;
    const float cost = Inventory::GetRepairCost(*rods[0]);
    ASSERT_GT(cost, 0);

    // Without gold the question still opens, but it offers only the no.
    player.SetGold(0);
    game.Click("location-btn-backpack");
    game.Click("i-repair-btn");
    EXPECT_FALSE(game.IsShown("inv-repair-yes"));
    game.Click("inv-repair-no");
    // One more than the cost, so that 1 is left and a double charge would show.
    player.SetGold(cost + 1);
    game.Click("i-repair-btn");
    game.Click("inv-repair-yes");
    EXPECT_NEAR(player.Gold(), 1, 0.001);
    EXPECT_EQ(rods[0]->Depreciation, 100);
    EXPECT_FALSE(game.IsShown("i-repair-btn"));

    game.Click("i-remove-btn");
    game.Click("inv-rmv-yes");
    EXPECT_TRUE(rods.empty());
    EXPECT_EQ(game.Text("i-item-name"), "");
    EXPECT_FALSE(game.IsShown("i-remove-btn"));
}

TEST(OlderBackpack, AQuestionIsAboutTheItemItWasAskedFor) {
    Json load = MakeFullLoad();
    // Three more rods beside the one in the standard load give the indexes 0 to 3.
    for (int id = 11; id < 14; ++id)
        load["data"]["pInfo"]["player_inventories"].push_back(MakeItemRow(id, 1, "MarlinMaster-2", 5, 40));
    WaterScene game(load);
    game.UseOlderWindows();
    auto& bag = Game::Instance()->Player()->Inventory();
    // A copy, not a reference: it keeps the four items in their first order while the bag shrinks.
    const auto rods = bag.Rods;
    game.Click("location-btn-backpack");
    game.Click(game.Shown("scrollContainer").Child(2));
    game.Click("i-remove-btn");
    // The question is about rods[2]. With rods[0] gone, index 2 in the bag means rods[3], so a
    // window that remembered the index would throw away the wrong one.
    bag.RemoveItem(rods[0]); // broken meanwhile
    game.Click("inv-rmv-yes");
    EXPECT_EQ(bag.Rods, (Inventory::Items{rods[1], rods[3]}));

    game.Click("i-repair-btn");
    // The item in question vanishes, so the question must close, and rods[3] must not be repaired
    // in its place.
    bag.RemoveItem(rods[1]);
    game.Wait(0.1);
    EXPECT_FALSE(game.IsShown("inv-repair-yes"));
    EXPECT_EQ(rods[3]->Depreciation, 40);
}

TEST(PlayerActions, OnlyStaffMutesAndItIsThePickedPlayer) {
    WaterScene game;
    auto& actions = UISystem::Instance()->LocationUI()->Window<ChatUserActionsWindow>();
    PlayerLoc ann{.Name = "Ann", .UniqueId = "12", .GuildId = -1, .PlayerPlatformId = "p12"};
    actions.ShowInChat(ann);
    game.Wait(0.1);
    EXPECT_TRUE(game.IsShown("Mention"));
    EXPECT_FALSE(game.IsShown("Invite to guild"));
    EXPECT_FALSE(game.IsShown("Disable Chat"));

    auto& saved = OrvexSDK::Saves()->StoredData;
    // The player gets the id 5, and 5 is then listed as a moderator. Showing the window again must
    // bring the new right into view.
    saved.UserUniqueId = "5";
    Game::Instance()->ModeratorIds = {"5"};
    actions.Show();
    game.Wait(0.1);
    game.Click("Disable Chat");
    EXPECT_FALSE(game.IsShown("chat-user-actions-container"));
    game.Click("mute-mute-btn");
    const std::string name = Game::Instance()->Player()->Name();
    // The muting player's name and id come first, then the picked player's name and platform id,
    // p12 rather than the unique id 12.
    EXPECT_EQ(game.server.Count("[18,\"" + name + "\",\"5\",\"Ann\",\"p12\",1]"), 1);
    EXPECT_FALSE(game.IsShown("admin-command-container"));
}

TEST(OlderProfile, SellsANewNameAndTitlesStayHonest) {
    WaterScene game;
    // Without the older windows the button leads to the newer profile, and from there back to the water.
    game.Click("profile-button");
    EXPECT_TRUE(game.IsShown("ProfileScreen"));
    game.Click("ProfileScreen/home-btn");
    game.Wait(1);
    EXPECT_FALSE(game.IsShown("ProfileScreen"));
    EXPECT_TRUE(Game::Instance()->IsFishing());

    game.UseOlderWindows();
    auto& player = *Game::Instance()->Player();
    auto& saved = OrvexSDK::Saves()->StoredData;
    saved.UserUniqueId = "57";
    saved.OpenedTitles = {0, 14, 14};
    // Builds the server's answer about a profile. The id decides whether it is the player's own,
    // and a null guild means none.
    const auto profile = [&](int id, const Json& guild) {
        return Json{
            {"type", 23},
            {"cloudType", 17},
            {"data",
             {{"pInfo",
               {{"player_data", {{{"id", id}, {"user_name", "<b>Ann"}, {"title_id", 1}, {"level", 12}}}},
                {"player_skills", {{{"type", 1}, {"level", 3}}}},
                {"player_stat", {{{"bait_used", 9}}}}}},
              {"guild_data", guild}}}};
    };
    game.Click("profile-button");
    // Nothing was cleared, so the count runs from the start of the test, with the newer profile's
    // question in it.
    EXPECT_EQ(game.server.Count("[23,16,2,57]"), 2);
    game.Receive(profile(57, {{"id", 8}, {"name", "Herons"}}));
    game.Wait(0.1);
    EXPECT_EQ(game.Text("profile-guild/profile-name-label"), "Guild: Herons ↗");

    game.Click("profile-title-name/profile-name-edit");
    // 14 is among the saved titles, even twice, yet choosing it ends with Newbie and one message
    // with title 1.
    game.Click("14"); // without the records for it
    EXPECT_EQ(player.Title, PlayerTitle::Newbie);
    EXPECT_EQ(game.server.Count("[23,2,\"title_id\",1]"), 1);

    const auto rename = [&](const char* name) {
        game.Click("profile-name/profile-name-edit");
        dynamic_cast<engine::TextField&>(game.Shown("name-change-text-field")).SetValue(name);
        game.Click("ns-confirm-btn");
    };
    player.SetGold(1);
    rename("Bea");
    EXPECT_TRUE(game.IsShown("name-change-low-gold-label"));
    EXPECT_EQ(player.Gold(), 1);
    game.Panel().KeyPressed(engine::Key::Escape);
    EXPECT_FALSE(game.IsShown("name-change-container"));
    player.SetGold(10);
    // Blanks alone are no name: no gold is taken, and the dialog stays open for the cancel below.
    rename("  ");
    EXPECT_EQ(player.Gold(), 10);
    game.Click("ns-cancel-btn");
    rename("Bea");
    // A new name costs 4, so 10 gold become 6.
    EXPECT_EQ(player.Gold(), 6);
    EXPECT_EQ(player.Name(), "Bea");
    // The try with too little gold also used Bea, so a count of 1 shows that it sent nothing.
    EXPECT_EQ(game.server.Count("[9,\"Bea\"]"), 1);

    // Another player's profile offers nothing to change and takes no title away.
    player.OpenedTitles = {PlayerTitle::Expert};
    // 58 differs from the saved id 57, so this is somebody else's profile.
    game.Receive(profile(58, nullptr));
    game.Wait(0.1);
    EXPECT_EQ(game.Text("profile-guild/profile-name-label"), "Guild: No");
    EXPECT_FALSE(game.IsShown("profile-name/profile-name-edit"));
    // The records in this answer belong to the other player and must not be held against the
    // player's own titles.
    EXPECT_EQ(player.OpenedTitles.size(), 1U);
    game.Click("profile-guild");
    EXPECT_TRUE(game.IsShown("profile-container"));
    game.Click("profile-close-btn");
    EXPECT_FALSE(game.IsShown("profile-container"));
}
