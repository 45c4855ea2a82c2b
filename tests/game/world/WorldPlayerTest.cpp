/*
 * Checks how the player's level, money, titles, skills and subscription change, and how tackle and
 * fish weight affect the catch. A test sets a value through the player or the stored data, then
 * reads the getters, counts the signals, or looks for the exact message in the server's list. The
 * fixture does not load a saved game, so tests that need one call Load themselves. Signals are
 * connected after the preparation, so that it is not counted.
 */
#include "engine/base/Culture.h"
#include "game/economy/Inventory.h"
#include "game/fishing/BeginnerProtection.h"
#include "game/fishing/catch/Tackle.h"
#include "game/platform/ISaves.h"
#include "game/platform/Language.h"
#include "game/platform/OrvexSDK.h"
#include "game/profile/Collections.h"
#include "game/progress/PlayerSkillsSystem.h"
#include "game/progress/SkillsSystem.h"
#include "game/records/EnumNames.h"
#include "game/support/GameScene.h"
#include "game/world/FloaterSystem.h"
#include "game/world/Game.h"
#include "game/world/Player.h"

#include <gtest/gtest.h>

using namespace game;
using game::test::GameScene;

namespace {

// Looks for a byte with the top bit set, which in UTF-8 belongs to a character outside ASCII. That
// is enough to tell the text from plain English, but not from other languages; an empty text gives
// false.
bool IsJapanese(const std::string& text) {
    return std::any_of(text.begin(), text.end(), [](char byte) { return (byte & 0x80) != 0; });
}

struct WorldPlayer : testing::Test {
    GameScene game;
    Game& world = *Game::Instance();
    Player& player = *world.Player();
    StoredData& saved = OrvexSDK::Saves()->StoredData;

    // The level comes first, because setting experience can raise it. The server's list is emptied
    // last, so that later counts hold just what the test itself causes.
    void SetLevel(int level, int experience = 0) {
        player.SetLevel(level);
        player.SetExperience(experience);
        game.server.sent.clear();
    }
};

TEST_F(WorldPlayer, ExperienceBecomesLevels) {
    struct {
        // The first step costs 100 and the second 200, so 350 - 100 - 200 leaves 50 at level 3.
        // Exactly 100 is enough for level 2, with nothing left over.
        int experience, level, left, gained;
    } const cases[] = {{99, 1, 99, 0}, {100, 2, 0, 1}, {350, 3, 50, 2}, {1400, 5, 0, 4}};
    for (const auto& [experience, level, left, gained] : cases) {
        SetLevel(1);
        int levelUps = 0;
        const auto connection = player.OnLevelGained.Connect([&] { ++levelUps; });
        player.SetExperience(experience);
        EXPECT_EQ(player.Level(), level) << experience;
        EXPECT_EQ(player.Experience(), left) << experience;
        EXPECT_EQ(levelUps, gained) << experience;
        // Each level gained sends a message, and all of them carry the level finally reached: 1400
        // gives four messages with 5, not one each for 2, 3, 4 and 5.
        EXPECT_EQ(game.server.Count("[2,0,4," + std::to_string(level) + "]"), gained) << experience;
    }
}

TEST_F(WorldPlayer, ALoadedLevelIsNoLevelUp) {
    int levelUps = 0;
    // Connected before Load, because the jump to level 4 during loading is the very thing that
    // must stay silent.
    const auto connection = player.OnLevelGained.Connect([&] { ++levelUps; });
    game.Load();
    EXPECT_EQ(player.Level(), 4);
    EXPECT_EQ(levelUps, 0);
}

TEST_F(WorldPlayer, MoneyGoesToTheServerAtEachAssignment) {
    int changes = 0;
    const auto money = player.OnMoneyChanged.Connect([&] { ++changes; });
    const auto gold = player.OnGoldChanged.Connect([&] { ++changes; });
    player.SetMoney(1234567);
    // The same amount again still counts as a change and is sent again: two signals for money and
    // one for gold make 3.
    player.SetMoney(1234567);
    player.SetGold(2.5f);
    EXPECT_EQ(changes, 3);
    EXPECT_EQ(game.server.Count("[23,2,\"silver\",1234567]"), 2);
    EXPECT_EQ(game.server.Count("[23,2,\"gold\",2.5]"), 1);
    EXPECT_EQ(player.GetMoneyString(), "1.234.567");
    EXPECT_EQ(player.GetGoldString(), "2.5");
    player.SetGold(10.123456f);
    EXPECT_EQ(player.GetGoldString(), "10.1235");
}

TEST_F(WorldPlayer, ManySmallPaymentsAddUp) {
    for (const auto& [gold, left] : {std::pair{40.0F, "20"}, {1040.0F, "1020"}, {2999.9F, "2979.9"}}) {
        player.SetGold(gold);
        for (int i = 0; i < 200; ++i)
            player.SetGold(player.Gold() - 0.1F);
        EXPECT_EQ(player.GetGoldString(), left);
    }
}

TEST_F(WorldPlayer, TheSubscriptionEndsToTheMinute) {
    game.Load();
    game.clock->Set(engine::DateTime(2026, 6, 1, 12));
    saved.TimePurchasedVIPStatus = "2026-06-01 12:00:00";
    saved.VIPStatusDurationTime = 1;
    // Called for its effect, not its result: it brings the stored flag and the size of the cage up
    // to date from the date of purchase.
    player.IsVIP();
    EXPECT_TRUE(saved.IsVIP);
    EXPECT_EQ(player.FishCage().MaxFishes, 37);
    // One day was bought at noon, so 24 hours later it has just run out. From here on nobody calls
    // IsVIP: the running game has to notice by itself, shrink the cage from 37 to 25 and tell the
    // server once.
    game.clock->Advance(std::chrono::hours(24));
    game.Advance(200); // nobody has to start the game anew
    EXPECT_FALSE(saved.IsVIP);
    EXPECT_EQ(player.FishCage().MaxFishes, 25);
    EXPECT_EQ(game.server.Count("[23,12,\"is_vip\",false]"), 1);
    // A date that cannot be read counts as no subscription and must not bring the status back.
    saved.TimePurchasedVIPStatus = "no date";
    player.IsVIP();
    EXPECT_FALSE(saved.IsVIP);
}

TEST_F(WorldPlayer, TitlesShowTheirProgress) {
    SetLevel(12);
    saved.Sniper = 3;
    EXPECT_EQ(player.GetTitleCurrentValue(PlayerTitle::Expert), 12);
    EXPECT_EQ(player.GetTitleCurrentValue(PlayerTitle::Sniper), 3);
    EXPECT_EQ(Player::GetTitleTargetValue(PlayerTitle::Sniper), 10);
    EXPECT_EQ(player.GetTitleCurrentValue(PlayerTitle::Helper), -1000);
    // The static form works for another player from two JSON objects. Level comes from the first,
    // catches and VIP from the second, where true becomes 1. Rich and Record_breaker find no value
    // here and give 0.
    const auto other = engine::Json::parse(R"({"level": 7, "id": 5})");
    const auto statistics = engine::Json::parse(R"({"number_of_fish_caught": 40, "is_vip": true})");
    const std::pair<PlayerTitle, int> progress[] = {
        {PlayerTitle::Newbie, 7},       {PlayerTitle::Catcher, 40},   {PlayerTitle::Rich, 0},
        {PlayerTitle::VIP, 1},          {PlayerTitle::Donater, -100}, {PlayerTitle::Record_breaker, 0},
        {PlayerTitle::Developer, -1000}};
    for (const auto& [title, value] : progress)
        EXPECT_EQ(Player::GetTitleCurrentValue(title, other, statistics), value)
            << Player::GetTitleName(title);
    EXPECT_EQ(Player::GetTitleColorHEX(PlayerTitle::Record_breaker), "#F4CA16");
    EXPECT_EQ(Player::GetTitleColorRGB(PlayerTitle::Rich), engine::kWhite);
}

TEST_F(WorldPlayer, TitlesAndSkillsAreTranslated) {
    OrvexSDK::Language()->Current = LanguageId::JA; // looks like English nowhere
    for (const PlayerTitle title : Player::AvailableTitles()) {
        // VIP is exempt, as its name may stay the same in the other language.
        EXPECT_TRUE(title == PlayerTitle::VIP || Player::GetTitleName(title) != ToFriendlyString(title));
        EXPECT_TRUE(IsJapanese(Player::GetTitleDescription(title))) << Player::GetTitleDescription(title);
    }
    for (const SkillData& skill : SkillsSystem::Instance()->Skills()) {
        EXPECT_NE(SkillsSystem::GetName(skill), ToFriendlyString(skill.Type));
        EXPECT_TRUE(IsJapanese(SkillsSystem::GetDescription(skill))) << SkillsSystem::GetDescription(skill);
    }
}

TEST_F(WorldPlayer, SkillsAddLevelsAndWhatIsWorn) {
    auto& skills = *SkillsSystem::Instance();
    game.server.sent.clear();
    for (int i = 0; i < 3; ++i)
        skills.RaiseSkill(SkillType::Merchant);
    // The first raise is sent with 1 in the third place and later ones with 3; the fifth place
    // holds the level reached. The skill is number 12 here but index 11 in the saved list.
    EXPECT_EQ(game.server.sent,
              (std::vector<std::string>{"[23,6,1,12,1,1.0]", "[23,6,3,12,2,1.0]", "[23,6,3,12,3,1.0]"}));
    EXPECT_EQ(PlayerSkillsSystem::FinalValue(SkillType::Merchant), 3);
    EXPECT_EQ(saved.Skills[11].Level, 3);

    auto& collections = Cloud::Instance()->Table<Collections>();
    const auto wear = [&](const char* bonus, bool isEquipped = true) {
        auto item = std::make_shared<CollectionItem>();
        item->bonusJson = bonus;
        item->isEquipped = isEquipped;
        item->quantity = 1;
        collections.PlayerItems.push_back(item);
    };
    // Three levels plus the worn 2 make 5 for Merchant. The 50 is not worn and does not count, and
    // 1.5 is read although it is written as text. Broken JSON, null and an unknown bonus must not
    // disturb the sums.
    wear(R"({"bonusType":"merchant","value":2})");
    wear(R"({"bonusType":"merchant","value":50})", false);
    wear(R"({"bonusType":"tastyBait","value":"1.5"})");
    wear(R"({"bonusType":"merchant")");
    wear("null");
    wear(R"({"bonusType":"unknown","value":2})");
    // The items were put into the list directly, so the change has to be announced by hand before
    // the bonuses are asked for.
    collections.OnInventoryUpdated();
    EXPECT_EQ(PlayerSkillsSystem::FinalValue(SkillType::Merchant), 5);
    EXPECT_EQ(PlayerSkillsSystem::FinalValue(SkillType::Tasty_bait), 1.5f);
    EXPECT_EQ(PlayerSkillsSystem::FinalValue(SkillType::Professional), 0);
}

TEST_F(WorldPlayer, ASkillIsOfferedAgainFiveLevelsLater) {
    auto& skills = *SkillsSystem::Instance();
    SetLevel(9);
    skills.Skills()[0].Level = 1;
    skills.Skills()[1].Level = 2;
    const auto available = skills.GetAvailableSkills();
    EXPECT_EQ(available.size(), 13U);
    EXPECT_EQ(available[0].Type, SkillType::Professional);
    EXPECT_EQ(available[1].Type, SkillType::Tasty_bait);
    // The third field, 2, closes the description: bare for Storekeeper, with a per cent sign for
    // Merchant.
    EXPECT_TRUE(SkillsSystem::GetDescription({SkillType::Storekeeper, 0, 2}).ends_with(" 2"));
    EXPECT_TRUE(SkillsSystem::GetDescription({SkillType::Merchant, 0, 2}).ends_with(" 2%"));
}

TEST_F(WorldPlayer, BeginnersWithWeakTackleAreSparedHeavyFish) {
    auto& protection = *BeginnerProtection::Instance();
    auto& tackle = game.scene->Add<Tackle>("Tackle", 1);
    world.SetTackles({&tackle});
    tackle.IsActive = true;
    tackle.Rod = tackle.Line = std::make_shared<InventoryData>();
    struct {
        const char* setting;
        int level;
        float holds, weight, result;
    } const cases[] = {
        {"0", 4, 3, 4, 4}, {"1", 4, 3, 4, 2.25f}, {"1", 4, 3, 3, 3}, {"1", 5, 3, 4, 4}, {"1", 4, 5, 6, 6}};
    for (const auto& [setting, level, holds, weight, result] : cases) {
        protection.SetIsBeginnerProtectionEnabled(setting);
        SetLevel(level);
        tackle.MaxRodWeight = holds;
        EXPECT_EQ(protection.GetProtectedFishWeight(weight, tackle), result)
            << setting << level << holds << weight;
    }
}

TEST_F(WorldPlayer, HeavyFishNibbleShortly) {
    FloaterSettings settings;
    settings.NibbleSpeedMultiplier = "1,0";
    auto& floater = *FloaterSystem::Instance();
    floater.SetSettings(settings);
    // The limits belong to the lighter group: 0.45 still gives 9 seconds and 48 still gives 1,
    // while a little more gives the next shorter time.
    const std::pair<float, float> times[] = {{0.45f, 9}, {0.46f, 8}, {4.8f, 3.5f}, {48, 1}, {48.1f, 0.5f}};
    for (const auto& [weight, seconds] : times)
        EXPECT_FLOAT_EQ(FloaterSystem::GetNibbleDurationTime(weight), seconds) << weight;
    // All four end at a divisor of 1.2, as 9 / 1.2 = 7.5. Comma and point are both read, and zero
    // or a word that is no number falls back to 1.2.
    for (const char* speed : {"1,2", "1.2", "0", "fast"}) {
        settings.NibbleSpeedMultiplier = speed;
        floater.SetSettings(settings);
        EXPECT_FLOAT_EQ(FloaterSystem::GetNibbleDurationTime(0.1f), 7.5f) << speed;
    }
}

TEST_F(WorldPlayer, ANibbleEndsWithTheFloatUnderWater) {
    auto& floater = *FloaterSystem::Instance();
    for (int i = 0; i < 20; ++i) {
        const AnimationCurve& curve = floater.GenerateNewAnimationCurve(5);
        const auto& keys = curve.Keys();
        // One key more than duration times density, because both ends of the curve have one.
        ASSERT_EQ(keys.size(), static_cast<std::size_t>(5 * floater.KeyDensity) + 1);
        EXPECT_EQ(curve.Evaluate(0), 0);
        // Past its last key the curve holds the final value, so the float stays under water.
        EXPECT_FLOAT_EQ(curve.Evaluate(5.1f), -0.45f);
        for (const auto& key : keys)
            EXPECT_NEAR(curve.Evaluate(key.time), key.value, 1e-5);
    }
    // A duration this short gives a curve that is still 0 long after its end.
    EXPECT_EQ(floater.GenerateNewAnimationCurve(0.1f).Evaluate(1), 0);
}

} // namespace
