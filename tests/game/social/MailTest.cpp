/*
 * Checks the two halves of a letter: the text made from a template key and its values, and the
 * reward put into the player's purse and inventory. MailText works on a MailEntry and takes names
 * from the loaded game, so even the text cases need a scene. MailReward takes parsed JSON and
 * changes the player and the saved data directly. Much of the input is incomplete or of the wrong
 * type, and it must lead to a shorter letter or no reward, not to a failure.
 */
#include "game/core/Shortcuts.h"
#include "game/economy/Inventory.h"
#include "game/platform/StoredData.h"
#include "game/records/ServerRecords.h"
#include "game/social/MailReward.h"
#include "game/social/MailText.h"
#include "game/support/GameScene.h"
#include "game/world/LocalPlayer.h"
#include "game/world/Player.h"

#include <gtest/gtest.h>

#include <limits>

namespace game::test {
namespace {

// The player's name carries a tag, so any letter that addresses the player also shows how names
// are disarmed.
struct MailScene : GameScene {
    MailScene() {
        Load();
        LocalPlayer().SetName("<b>Ann");
    }
};

// Title and text are what the letter falls back on when the key names no template.
MailEntry MakeMail(const char* key, const char* values) {
    MailEntry mail;
    mail.title = "Plain title";
    mail.text = "Plain text";
    mail.templateKey = key;
    mail.paramJson = values;
    return mail;
}

TEST(MailText, IsMadeFromTemplatesAndValues) {
    MailScene game;
    // A word joiner after "<" keeps a name from working as a tag. Values may also come as a string
    // that holds JSON, as in the level letter. Ids the game does not know are shown as they are:
    // guild 77, place "x", "Item 4".
    const struct {
        const char* key;
        const char* values;
        const char* body;
    } kCases[] = {
        {"", "{}", "Plain text"},
        {"null", "{}", "Plain text"},
        // lines whose values didn't come are left out
        {"tournament_started", R"({"tournamentName":"Cup","type":3,"fishTarget":"Щука"})",
         "The tournament “Cup” has begun!\nTask: Catch the biggest fish\nFish: Common pike\nTight lines!"},
        {"tournament_started", "", "Tight lines!"},
        {"compensation_given", R"({"reason":2,"hours":0})",
         "We are sorry for the trouble.\nAn error in the game cost you something."},
        {"level_up_reward", R"("{\"level\":5}")",
         "Congratulations, <\u2060b>Ann!\nYou have reached level 5.\nTake your reward, and keep it up!"},
        {"guild_location_captured", R"({"guildId":77,"baseId":"x","locationId":"y"})",
         "The guild 77 has won a place of its own!\nx, y\n"
         "It belongs to the guild until the next tournament ends."},
        {"market_item_sold",
         R"({"buyerName":"<size=200>Bob","categoryId":99,"itemId":4,"count":3,"price":10})",
         "Good news, <\u2060b>Ann!\nYour item has found a buyer.\nBuyer: <\u2060size=200>Bob\n"
         "Item: Item 4 x3\nPrice: 10"},
        {"server_update_notice", "no JSON",
         "On {date} the game will be down for a short while. What you own and have caught stays safe."},
        {"feedback_received", R"({"topic":"Ideas"})",
         "Thank you, <\u2060b>Ann! We have received your letter “Ideas” and will read it."},
    };
    for (const auto& test : kCases)
        EXPECT_EQ(MailText::GetMailBody(MakeMail(test.key, test.values)), test.body);
    // The title comes from the template too, even when there are no values.
    EXPECT_EQ(MailText::GetMailTitle(MakeMail("gift_awarded", "")), "A gift for you");
}

TEST(MailReward, GivesWhatTheServerGrants) {
    // VIP days come as a number or as an object with days, but not as a string. Negative silver
    // takes nothing away. Of the three items the first gives two rods; the unknown category and
    // the count of 0 give none. A reward that is not an object is ignored.
    const struct {
        const char* reward;
        int silver;
        float gold;
        int vipDays;
        std::size_t newRods;
    } kCases[] = {
        {R"({"silver":0,"gold":5})", 0, 5, 0, 0},
        {R"({"silver":30,"vip":3})", 30, 0, 3, 0},
        {R"({"vip":{"days":3}})", 0, 0, 3, 0},
        {R"({"vip":"3","silver":-10})", 0, 0, 0, 0},
        {R"({"items":[{"categoryId":0,"itemId":1,"count":2},{"categoryId":99},{"itemId":1,"count":0}]})", 0,
         0, 0, 2},
        {R"([1,2])", 0, 0, 0, 0},
    };
    for (const auto& test : kCases) {
        SCOPED_TRACE(test.reward);
        // VIP time and rods would otherwise carry over into the next case.
        MailScene game;
        const auto& player = LocalPlayer();
        const int silver = player.Money();
        const float gold = player.Gold();
        const std::size_t rods = player.Inventory().Rods.size();
        MailReward::ApplyRewardsToPlayer(*engine::json::Parse(test.reward));
        EXPECT_EQ(player.Money() - silver, test.silver);
        EXPECT_EQ(player.Gold() - gold, test.gold);
        // The stored duration counts only while the VIP flag is set.
        EXPECT_EQ(Saved().IsVIP ? Saved().VIPStatusDurationTime : 0, test.vipDays);
        EXPECT_EQ(player.Inventory().Rods.size() - rods, test.newRods);
    }
}

TEST(MailReward, FillsThePurseButNotOverItsBrim) {
    const MailScene game;
    // Added to any silver the player already has, this would overflow an int, so the sum has to
    // stop at the limit.
    MailReward::ApplyRewardsToPlayer({{"silver", std::numeric_limits<int>::max()}});
    EXPECT_EQ(LocalPlayer().Money(), std::numeric_limits<int>::max());
}

} // namespace
} // namespace game::test
