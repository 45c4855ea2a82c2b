/*
 * Runs the bank, the store and the adverts in a simulated game and reads what arrives in the
 * player's wallet, the saved data and the messages to the server. An EconomyScene may be given the
 * silver and gold to start with; then BankShopSystem starts purchases, StoreSystem hands out packs
 * and reports refusals, and a watched advert goes through the reward handler of OrvexSDK. Doubles
 * for the host's services have to be in the options before the scene is built. Waiting is done by
 * moving the game's clock.
 */
#include "game/economy/AdSystem.h"
#include "game/economy/BankShopSystem.h"
#include "game/economy/SimulatedStore.h"
#include "game/economy/StoreSystem.h"
#include "game/platform/IAd.h"
#include "game/platform/IAdMediation.h"
#include "game/platform/IGameAnalyticsSdk.h"
#include "game/profile/Collections.h"
#include "game/support/EconomyScene.h"

#include <gtest/gtest.h>

namespace game::test {
namespace {

// Callers build an EconomyScene first, as the instance isn't checked for null.
BankShopSystem& Bank() {
    return *BankShopSystem::Instance();
}

/// Notes what money came and went, and where.
struct MoneyReport : IGameAnalyticsSdk {
    std::vector<std::string> lines;

    void NewResourceEvent(ResourceFlow flow, const std::string& currency, float amount,
                          const std::string& itemType, const std::string& itemId) override {
        // Gives lines such as "+2500 silver NewbieKit Expert": the sign from the direction of the
        // flow, the amount cut to a whole number, then currency, type and id.
        lines.push_back((flow == ResourceFlow::Source ? "+" : "-") +
                        std::to_string(static_cast<int>(amount)) + " " + currency + " " + itemType + " " +
                        itemId);
    }
    void Initialize() override {}
    bool IsRemoteConfigsReady() const override { return false; }
    std::string GetRemoteConfigsValue(const std::string&, const std::string& value) const override {
        return value;
    }
    void NewBusinessEvent(const std::string&, int, const std::string&, const std::string&,
                          const std::string&) override {}
    void NewAdEvent(AdAction, AdType, const std::string&, const std::string&) override {}
    void NewDesignEvent(const std::string&, std::optional<float>) override {}
    void NewProgressionEvent(ProgressionStatus, const std::string&, const std::string&, const std::string&,
                             std::optional<int>) override {}
};

/// Always has an advert to show.
struct AdvertsAtHand : IAdMediation {
    // Counts the calls to Show, which tell the test whether an advert got through.
    int shown = 0;
    void Initialize(const Settings&) override {}
    bool IsLoaded(int) const override { return true; }
    void MuteVideosIfCallsMuted(bool) override {}
    void Show(int) override { ++shown; }
    void Hide(int) override {}
    void LogEvent(const std::string&) override {}
};

// Stands in for a rewarded advert watched to its end. The handler takes the offer to pay from
// RewardId, so that has to be set first.
void WatchAdvert(int offer) {
    OrvexSDK::Ad()->RewardId = offer;
    OrvexSDK::Ad()->RewardAdHandler();
}

TEST(EconomyBank, EveryKitHoldsTackleThatExists) {
    const EconomyScene game;
    // An ItemIndex of -1 marks a line without an item, so only the other lines have to lead to
    // shop data.
    for (const auto& kits : {Bank().Kits, BankShopSystem::BeginnerKits()})
        for (const auto& kit : kits)
            for (const auto& line : kit.PackItemDatas)
                EXPECT_TRUE(line.ItemIndex == -1 || line.GetShopValuesData())
                    << kit.Name << line.GetCategoryName();
}

TEST(EconomyBank, PaysForEveryThirdAdvertOfTheFirstOffer) {
    EconomyScene game({}, 0, 0);
    Bank().RewardStats[0].CurrentValue = 0;
    // Three adverts complete the first offer: the third pays 150 silver and sets the count back to
    // 0, so the fourth begins the next round at 1/3 and pays nothing.
    const char* const kProgress[]{"1/3", "2/3", "0/3", "1/3"};
    constexpr int kSilver[]{0, 0, 150, 150};
    for (int i = 0; i < 4; ++i) {
        WatchAdvert(1);
        EXPECT_EQ(Bank().ViewAds[0].GetPrice(), kProgress[i]);
        EXPECT_EQ(EconomyScene::Player().Money(), kSilver[i]);
    }
    EXPECT_EQ(game.server.Count("[23,11,3,1,0]"), 1);

    Bank().RewardStats[1].CurrentValue = 17; // a server's counter that ran past its target
    WatchAdvert(2);
    // Offer 2 adds 275 to the 150 from before, as a count beyond the target still passes as
    // complete. Its statistics sit at index 1, one below the number of the offer.
    EXPECT_EQ(EconomyScene::Player().Money(), 425);
    // A number without a paying offer leaves the silver as it was.
    WatchAdvert(7);
    EXPECT_EQ(EconomyScene::Player().Money(), 425);
}

TEST(EconomyBank, ExchangesOnlyWhatThePlayerHas) {
    const EconomyScene game({}, 10, 63.5F);
    // The larger exchange costs more than the 63.5 gold at hand and changes nothing. The smaller
    // one takes 32, which leaves 31.5, and adds 7040 to the 10 silver.
    Bank().TryBuyItem(Bank().Silver14400);
    EXPECT_EQ(EconomyScene::Player().Money(), 10);
    Bank().TryBuyItem(Bank().Silver7040);
    EXPECT_EQ(EconomyScene::Player().Money(), 7050);
    EXPECT_EQ(EconomyScene::Player().Gold(), 31.5F);
}

TEST(EconomyBank, PacksGiveWhatTheyPromise) {
    struct Case {
        const char* id;
        float gold;
        int silver;
        int vipDays;
        float olderGold;
        int olderSilver;
        int olderVipDays;
    };
    // The same ids run with and without the older windows, under which some packs differ: 2 gives
    // 10.5 gold instead of 11, and 55 gives no VIP days instead of 365. A leading zero, as in 07,
    // still finds a pack, while an id that is no number, such as gold, gives nothing.
    constexpr Case kCases[]{
        {"1", 5, 0, 0, 5, 0, 0},         {"2", 11, 0, 0, 10.5F, 0, 0},      {"07", 500, 0, 0, 500, 0, 0},
        {"8", 1040, 0, 0, 1040, 0, 0},   {"9", 0, 0, 0, 0, 0, 0},           {"52", 0, 0, 7, 0, 0, 7},
        {"55", 0, 0, 365, 0, 0, 0},      {"201", 10, 2000, 3, 10, 2000, 3}, {"202", 0, 0, 0, 0, 0, 0},
        {"150", 0, 0, 0, 0, 0, 0},       {"gold", 0, 0, 0, 0, 0, 0},        {"102", 0, 0, 0, 0, 1000, 0},
        {"105", 0, 6000, 0, 0, 6000, 0}, {"113", 0, 2000, 0, 0, 0, 0}};
    for (const bool isOlder : {false, true}) {
        EconomyScene game;
        if (isOlder)
            game.UseOlderWindows();
        for (const auto& test : kCases) {
            SCOPED_TRACE(std::string(test.id) + (isOlder ? ", older windows" : ""));
            // The ids share one scene, so the wallet and the VIP days are emptied before each
            // pack, and what is read afterwards comes from that pack alone.
            game.SetMoney(0, 0);
            EconomyScene::Saved().VIPStatusDurationTime = 0;
            StoreSystem::Instance()->OnPackObtained(test.id);
            EXPECT_EQ(EconomyScene::Player().Gold(), isOlder ? test.olderGold : test.gold);
            EXPECT_EQ(EconomyScene::Player().Money(), isOlder ? test.olderSilver : test.silver);
            EXPECT_EQ(EconomyScene::Saved().VIPStatusDurationTime,
                      isOlder ? test.olderVipDays : test.vipDays);
        }
    }
}

TEST(EconomyBank, VipBeginsNowInWhateverLanguage) {
    EconomyScene game;
    StoreSystem::Instance()->OnPackObtained("53");
    // The start is taken from the game's clock and sent in ISO form, which doesn't vary with the
    // language of the game.
    EXPECT_EQ(game.server.Count(R"([23,12,"time_purchased_vip_status","2026-06-01T12:00:00"])"), 1);
    game.clock->Advance(std::chrono::days(29));
    // Called for its effect: it brings the saved flag up to date with the clock. After 29 days the
    // status still holds, after 31 it has run out.
    EconomyScene::Player().IsVIP();
    EXPECT_TRUE(EconomyScene::Saved().IsVIP);
    game.clock->Advance(std::chrono::days(2));
    EconomyScene::Player().IsVIP();
    EXPECT_FALSE(EconomyScene::Saved().IsVIP);
}

TEST(EconomyBank, NothingCanBeBoughtWithoutAStore) {
    // With no makeStore in the options there is no store to ask, so the refusal comes through
    // OnUnavailable and the gold stays at 0.
    const EconomyScene game({}, 0, 0);
    std::string reason;
    const auto connection =
        StoreSystem::Instance()->OnUnavailable.Connect([&](const auto& text) { reason = text; });
    Bank().TryBuyItem(Bank().Golds[7]);
    EXPECT_EQ(EconomyScene::Player().Gold(), 0);
    EXPECT_EQ(reason, "Purchases are not available on this device.");
    EXPECT_EQ(Bank().Golds[7].GetPrice(), "Not available");
}

TEST(EconomyBank, ABeginnerKitIsSoldOnce) {
    auto report = std::make_shared<MoneyReport>();
    GameSceneOptions options;
    options.makeStore = [] { return std::make_unique<SimulatedStore>(); };
    options.adjust = [&report](GameStartSettings& settings) { settings.host.gameAnalytics = report; };
    EconomyScene game(std::move(options), 0, 0);
    // A cast to a reference throws if another kind of store is in place, so the test can't go on
    // with the wrong one.
    auto& store = dynamic_cast<SimulatedStore&>(StoreSystem::Instance()->Store());
    std::vector<std::string> questions;
    std::string reason;
    const auto question =
        store.OnQuestion.Connect([&](const auto& asked) { questions.push_back(asked.text); });
    const auto refusal =
        StoreSystem::Instance()->OnUnavailable.Connect([&](const auto& text) { reason = text; });
    const auto& inventory = EconomyScene::Player().Inventory();
    const auto expert = BankShopSystem::BeginnerKits()[2];

    Bank().TryBuyItem(expert);
    // A no hands out nothing and leaves the kit for sale, so the next attempt asks again.
    store.Answer(false);
    EXPECT_EQ(inventory.Rods.size(), 1U);
    Bank().TryBuyItem(expert);
    EXPECT_EQ(inventory.Rods.size(), 1U);
    store.Answer(true);
    // The second yes finds no open question, so the kit is handed out once: two rods, not three.
    store.Answer(true);
    ASSERT_EQ(inventory.Rods.size(), 2U);
    EXPECT_EQ(inventory.Rods[1]->Value, 20);
    EXPECT_EQ(inventory.Hooks.size(), 2U);
    EXPECT_EQ(EconomyScene::Player().Money(), 2500);
    EXPECT_EQ(report->lines, std::vector<std::string>{"+2500 silver NewbieKit Expert"});

    // One beginner kit bought closes the others too. The refusal comes before the store is asked,
    // so the questions stay at two.
    Bank().TryBuyItem(BankShopSystem::BeginnerKits()[0]);
    EXPECT_EQ(reason, "Already purchased");
    ASSERT_EQ(questions.size(), 2U);
    EXPECT_EQ(questions[0], "This purchase is simulated: no money is taken.\nKit: Expert");
    Bank().TryBuyItem(Bank().Kits[0]); // these are sold again and again
    EXPECT_EQ(questions.size(), 3U);
}

TEST(EconomyBank, RandomCollectionItemsComeWhenTheCollectionsAreKnown) {
    EconomyScene game;
    StoreSystem::Instance()->OnPackObtained("115");
    // The text breaks off after "item", so a message about whichever item would count. None can be
    // drawn yet, as no collection is known.
    EXPECT_EQ(game.server.Count(R"([23,26,1,"item")"), 0);
    EXPECT_EQ(game.server.Count(R"([23,26,2,"all")"), 1);
    const auto item = std::make_shared<CollectionItem>();
    item->itemId = 5;
    // This is the one item in the collections, with a drop chance of 1, so the random draws have
    // to give id 5.
    item->baseDropChance = 1;
    auto& collections = Cloud::Instance()->Table<Collections>();
    collections.AllCollections.push_back({1, "", 0, "", {item}});
    collections.OnAllCollectionsUpdated();
    // A second update must add nothing: the pack's three items go out at the first one and are
    // then no longer owed.
    collections.OnAllCollectionsUpdated();
    EXPECT_EQ(game.server.Count(R"([23,26,1,"item",{"player_id":57,"item_id":5,"quantity":1}])"), 3);
}

TEST(EconomyBank, AdvertsInterruptNeitherTooEarlyNorThoseWhoPaid) {
    struct Case {
        int level;
        int seconds;
        bool isDisabled;
        int shown;
    };
    // An advert needs a level above 1, more than 180 seconds and adverts that aren't disabled. The
    // first, second and fourth rows each miss one of these; 180 seconds are still too few, 181 are
    // enough.
    constexpr Case kCases[]{{1, 1000, false, 0}, {2, 180, false, 0}, {2, 181, false, 1}, {2, 1000, true, 0}};
    for (const auto& [level, seconds, isDisabled, shown] : kCases) {
        const auto adverts = std::make_shared<AdvertsAtHand>();
        GameSceneOptions options;
        options.adjust = [&](GameStartSettings& settings) { settings.host.ads = adverts; };
        // Built anew for each row, so the wait counts from a fresh start and nothing saved in one
        // row reaches the next.
        const EconomyScene game(std::move(options));
        EconomyScene::Player().SetLevel(level);
        EconomyScene::Saved().IsAdsDisabled = isDisabled;
        game.clock->Advance(std::chrono::seconds(seconds));
        AdSystem::Instance()->ShowInterstitialAd();
        EXPECT_EQ(adverts->shown, shown) << level << " " << seconds;
    }
}

} // namespace
} // namespace game::test
