/*
 * Plays the wardrobe by clicks against a test server: a case is bought and opened, its prize is
 * worn, and five equal items are exchanged for one. The fixture starts the server once, while
 * Enter replaces the running screens, so a second Enter shows what survives a new start. Results
 * are read both from the game's tables and, by SQL, from the server's database. The second test
 * sends the purchase through a network that loses traffic.
 */
#include "flows/ServerFlow.h"

#include "game/profile/Collections.h"
#include "game/profile/wardrobe/CaseTrade.h"
#include "game/profile/wardrobe/CollectionItemManager.h"
#include "game/profile/wardrobe/PersonSystem.h"
#include "game/progress/PlayerSkillsSystem.h"
#include "game/support/ScreenScene.h"
#include "peers/FlakyNetwork.h"

namespace game::test {
namespace {

constexpr int kArctic = 1;

/// By clicks only.
struct WardrobeFlow : ServerFlow {
    WardrobeFlow() {
        server::ServerOptions options;
        // Enough for two cases at 20 each: the first test ends with 45 - 20 = 25, the second with
        // 45 - 40 = 5.
        options.newPlayer.gold = 45;
        StartServer(std::move(options));
    }
    void Enter(const std::string& url = {}) {
        // The old screens go first; a plain assignment would build the new scene while the old one
        // still lived.
        screens.reset();
        GameSceneOptions options;
        options.serverUrl = url.empty() ? server->Url() : url;
        options.folder = folder.Path();
        screens = std::make_unique<ScreenScene>(engine::Json(), engine::Vec2{1280, 720}, std::move(options));
        // While AllCollections is empty the tables haven't come yet, and the shop would have
        // nothing to click.
        ASSERT_TRUE(screens->WaitUntil([] { return !Table().AllCollections.empty(); }));
    }
    static Collections& Table() { return Cloud::Instance()->Table<Collections>(); }
    // Takes the first column of the first row; at(0) throws when the query gives no row.
    [[nodiscard]] std::int64_t Number(const char* sql) const {
        return engine::json::ToInt64(server->Query(sql).at(0).front());
    }
    /// The second tab's first tile.
    void LookIntoTheArcticCase() {
        screens->Click("collection-button");
        screens->Click(*screens->Shown("shop-scroll-view").FindAll("shop-panel").at(1)->Find("shop-cell"));
    }
    void OpenTheCase() {
        ASSERT_TRUE(screens->WaitUntil([&] { return screens->IsShown("collection-case-open"); }));
        screens->Click("collection-case-open", 2);
        // A filled PlayerProgress counts as the answer. That suits a player's first opening; at a
        // later one it would be true at once.
        ASSERT_TRUE(screens->WaitUntil([] { return !Table().PlayerProgress.empty(); }));
        screens->Wait(3);
        EXPECT_TRUE(screens->IsShown("case-item-bonus"));
        screens->Click("CollectionShopScreen/opening-case-panel");
        EXPECT_FALSE(screens->IsShown("opening-case-panel"));
    }

    std::unique_ptr<ScreenScene> screens;
};

TEST_F(WardrobeFlow, APrizeIsWornAndFiveThingsBecomeOne) {
    Enter();
    LookIntoTheArcticCase();
    // Two clicks must still pay once, or the gold at the end would be 5 and not 25.
    screens->Click("collection-case-action", 2);
    OpenTheCase();
    const auto prize = *Table().PlayerProgress.at(kArctic).lastItemId;
    screens->Click("CollectionShopScreen/home-btn");

    screens->Click("outfit-button");
    screens->Click("PersonCustomization/clothes-" + std::to_string(prize));
    EXPECT_TRUE(screens->IsShown("item-info-bonus"));
    const auto bonuses = [] {
        float sum = 0;
        for (const auto& skill : PlayerSkillsSystem::Instance()->FinalSkills())
            sum += skill.Value;
        return sum;
    };
    // Taken while the outfit screen is still open. After leaving it the sum has to grow by at
    // least 2, say from 3 to 5.
    const float before = bonuses();
    screens->Click("PersonCustomization/home-btn");
    EXPECT_TRUE(screens->WaitUntil([&] { return bonuses() >= before + 2; }))
        << "the catch knows nothing of it";

    // Five common things, as if won earlier.
    server->Query("INSERT INTO player_items(player_id, item_id, quantity) SELECT id, 11, 5 FROM players");
    // The row went straight into the database, so the game starts anew to load it. This also shows
    // whether the prize is still worn.
    Enter();
    ASSERT_TRUE(screens->WaitUntil([] { return CollectionItemManager::QuantityOf(11) == 5; }));
    const Outfit& worn = PersonSystem::Instance()->ShownOutfit();
    EXPECT_TRUE(std::any_of(worn.begin(), worn.end(), [&](const auto& item) { return item.Index == prize; }));
    screens->Click("outfit-button");
    screens->Click("craft-btn");
    for (int i = 0; i < 5; ++i)
        screens->Click("UpgradeCustomizationItems/clothes-11");
    screens->Click("exchange-button", 2);
    ASSERT_TRUE(screens->WaitUntil([] { return CollectionItemManager::QuantityOf(11) == 0; }));
    screens->Wait(2);
    EXPECT_EQ(screens->Text("UpgradeCustomizationItems/case-item-rarity"), "uncommon");
    // One prize and one exchanged item; the five of item 11 have gone down to 0.
    EXPECT_EQ(Number("SELECT sum(quantity) FROM player_items"), 2);
    EXPECT_EQ(Number("SELECT gold FROM players"), 25);
}

TEST_F(WardrobeFlow, ACaseIsPaidOnceWhenTheConnectionBreaks) {
    FlakyNetwork network(server->Port());
    for (const auto state : {FlakyNetwork::State::LosesAll, FlakyNetwork::State::LosesAnswers}) {
        // Starting the game needs a working network, so the loss begins just before the purchase.
        network.Set(FlakyNetwork::State::Works);
        Enter(network.Url());
        LookIntoTheArcticCase();
        const int held = CaseTrade::Held(kArctic);
        int connections = 0;
        // Connected after Enter, so the start itself isn't counted. The callback refers to the
        // counter, which is declared first and so outlives this object.
        const auto connection = NetworkManager::Instance()->OnConnected.Connect([&] { ++connections; });
        network.Set(state);
        screens->Click("collection-case-action");
        network.Cut();
        ASSERT_TRUE(screens->WaitUntil([&] { return connections > 0; }));
        // One more than before: 0 becomes 1 in the first round, 1 becomes 2 in the second.
        ASSERT_TRUE(screens->WaitUntil([&] { return CaseTrade::Held(kArctic) == held + 1; }));
    }
    EXPECT_EQ(Number("SELECT gold FROM players"), 5);
    EXPECT_EQ(Number("SELECT quantity FROM player_cases"), 2);
    OpenTheCase();
    EXPECT_EQ(Number("SELECT quantity FROM player_cases"), 1);
    EXPECT_EQ(Number("SELECT sum(quantity) FROM player_items"), 1);
}

} // namespace
} // namespace game::test
