/*
 * Plays the mail, chat and news screens as a user would: server answers come in through Receive,
 * clicks go to named elements, and the tests read labels, badges, money and sent messages. Many
 * tests are about order, such as an answer that comes twice, too late, or after the letter or
 * guild it belongs to is gone. Mailbox and kReward describe the same letter, number 7 with 100
 * silver, so a claim and its answer fit together. The chat tests go through the screen at the base
 * and the one at the water, which share one ChatSystem.
 */
#include "engine/net/HttpRequest.h"
#include "engine/ui/Label.h"
#include "engine/ui/ListView.h"
#include "engine/ui/TextField.h"
#include "game/core/NotificationSystem.h"
#include "game/social/ChatSystem.h"
#include "game/support/GuildRecords.h"
#include "game/support/ScreenScene.h"
#include "game/world/LocalPlayer.h"
#include "game/world/Player.h"

#include <gtest/gtest.h>

#include <map>

namespace game::test {
namespace {

// The flag is what the server says about the claim; the letter is otherwise the same, so a second
// mailbox updates it and does not add another.
engine::Json Mailbox(bool isClaimed) {
    return {{"type", 23},
            {"cloudType", 24},
            {"data",
             {{"action", "get_mails"},
              {"mails",
               {{{"id", 7},
                 {"sent_at", "2026-06-01T10:00:00.000Z"},
                 {"template_key", "gift_awarded"},
                 {"param_json", "{}"},
                 {"reward_json", R"({"silver":100})"},
                 {"reward_claimed", isClaimed}}}}}}};
}

// The answer to a claim. It names the letter and repeats the reward, so it can be paid even when
// the letter is no longer in the list.
const engine::Json kReward{
    {"type", 23},
    {"cloudType", 24},
    {"data", {{"action", "reward_claimed"}, {"mail_id", 7}, {"reward", {{"silver", 100}}}}}};

// Starts with the letter open and its reward untouched. The silver is read last, so Earned shows
// what the test itself brought in.
struct MailWindow : ScreenScene {
    MailWindow() {
        Receive(Mailbox(false));
        Click("mail-button");
        Click(*dynamic_cast<engine::ListView&>(Shown("mail-listview")).RowAt(0));
        silver = LocalPlayer().Money();
    }
    [[nodiscard]] int Earned() const { return LocalPlayer().Money() - silver; }
    int silver = 0;
};

TEST(MailWindow, PaysARewardOnceHoweverOftenTheAnswerComes) {
    MailWindow game;
    game.Click("get-reward-btn");
    EXPECT_EQ(game.server.Count(R"([23,24,"claim_reward",7])"), 1);
    EXPECT_FALSE(game.Shown("get-reward-btn").IsEnabled());
    // The reward arrives, the mailbox confirms it and the reward arrives again. Paying must happen
    // at the first of these and not be repeated.
    game.Receive(kReward);
    game.Receive(Mailbox(true));
    game.Receive(kReward);
    // Longer than the 15 seconds after which an unanswered claim is given back, so the button
    // would be here again if the claim still counted as open.
    game.Wait(16);
    EXPECT_EQ(game.Earned(), 100);
    EXPECT_FALSE(game.IsShown("get-reward-btn"));
    EXPECT_TRUE(game.IsShown("reward-received-label"));
}

TEST(MailWindow, GivesTheClaimBackWhenNoAnswerComes) {
    MailWindow game;
    game.Click("get-reward-btn");
    game.Wait(15);
    EXPECT_TRUE(game.Shown("get-reward-btn").IsEnabled());
    // A second request for the same letter may bring two answers, and together they must pay 100
    // and not 200.
    game.Click("get-reward-btn");
    EXPECT_EQ(game.server.Count(R"([23,24,"claim_reward",7])"), 2);
    game.Receive(kReward);
    game.Receive(kReward); // the late one
    EXPECT_EQ(game.Earned(), 100);
}

TEST(MailWindow, BackLeadsToTheListAndOutAndDeletingToo) {
    MailWindow game;
    // From an open letter Back goes to the list; from the list, at the end of this test, it leaves
    // the screen.
    game.Click("back-btn");
    EXPECT_TRUE(game.IsShown("mail-list"));
    game.Click(*dynamic_cast<engine::ListView&>(game.Shown("mail-listview")).RowAt(0));
    game.Click("delete-mail-btn");
    EXPECT_EQ(game.server.Count(R"([23,24,"delete_mail",7])"), 1);
    EXPECT_TRUE(game.IsShown("mail-empty"));
    game.Click("back-btn");
    EXPECT_FALSE(game.IsShown("MailScreen"));
}

TEST(MailWindow, StaysWhereItWasAfterALetterAndOpensAtTheTop) {
    ScreenScene game;
    engine::Json mailbox = Mailbox(false);
    // Copies the letter until there are 30, enough to scroll. The new ids run from 102 to 130, so
    // that no two letters are taken for the same one.
    for (auto& mails = mailbox["data"]["mails"]; mails.size() < 30;) {
        mails.push_back(mails.front());
        mails.back()["id"] = 100 + mails.size();
    }
    game.Receive(mailbox);
    game.Click("mail-button");
    auto& list = dynamic_cast<engine::ListView&>(game.Shown("mail-listview"));
    list.ScrollTo(20);
    const float offset = list.Scroll().Offset().y;
    // Without a real scroll the comparison below would pass with 0 on both sides.
    ASSERT_GT(offset, 0);
    game.Wait(0.1);
    game.Click(*list.RowAt(20));
    game.Wait(0.1);
    game.Click("back-btn");
    game.Wait(0.1);
    // Going back to the list keeps the place, while leaving the screen and opening it again starts
    // at the top.
    EXPECT_EQ(list.Scroll().Offset().y, offset);
    game.Click("home-btn");
    game.Wait(1);
    game.Click("mail-button");
    EXPECT_EQ(list.Scroll().Offset().y, 0);
}

TEST(MailWindow, PaysTheRewardOfALetterThatIsDeletedMeanwhile) {
    MailWindow game;
    game.Click("get-reward-btn");
    // The claim is already with the server, so deleting the letter must not lose the silver.
    game.Click("delete-mail-btn");
    game.Receive(kReward);
    EXPECT_EQ(game.Earned(), 100);
}

/// The game asks for the mailbox every half a minute, and an answer may be on its way.
TEST(MailWindow, ADeletedLetterStaysAway) {
    MailWindow game;
    game.Click("delete-mail-btn");
    // This answer still contains the deleted letter, and it must not bring it back.
    game.Receive(Mailbox(false));
    EXPECT_TRUE(game.IsShown("mail-empty"));
}

TEST(MailWindow, MenuAndListCountWhatWaits) {
    ScreenScene game;
    const auto isBlue = [&] { return game.Shown("mail-button/additional-btn-alert-bg").HasClass("blue"); };
    game.Receive(Mailbox(false));
    game.Wait(1);
    EXPECT_EQ(game.Text("mail-button/additional-btn-alert-label"), "2"); // one letter, one reward
    EXPECT_FALSE(isBlue());
    game.Click("mail-button");
    EXPECT_EQ(game.Text("mail-counter"), "1");
    EXPECT_EQ(game.Text("reward-counter"), "1");
    // The reward is taken and the letter is still unread. One thing is left to count, and the
    // badge turns blue because no reward is waiting.
    game.Receive(kReward);
    EXPECT_FALSE(game.IsShown("reward-counter"));
    game.Click("home-btn");
    EXPECT_EQ(game.Text("mail-button/additional-btn-alert-label"), "1");
    EXPECT_TRUE(isBlue());

    engine::Json many = Mailbox(true);
    auto& mails = many["data"]["mails"];
    // A copy, because the array it comes from grows in the loop below.
    const engine::Json mail = mails[0];
    while (mails.size() < 100)
        mails.push_back(mail);
    game.Receive(many);
    EXPECT_EQ(game.Text("mail-button/additional-btn-alert-label"), "99+");
}

// Sets the whole value at once, replacing what the field held. The cast throws if the name belongs
// to another kind of element.
void Type(ScreenScene& game, const char* field, const char* text) {
    dynamic_cast<engine::TextField&>(game.Shown(field)).SetValue(text);
}

// Joins the labels with a bar after each, so a test sees where one label ends and the next begins,
// not just the words.
std::string TextsIn(ScreenScene& game, const char* list) {
    std::string texts;
    for (const auto* label : game.Shown(list).FindAll<engine::Label>())
        texts += label->Text() + "|";
    return texts;
}

TEST(ChatScreen, SendsWhatIsTypedWithoutListedWords) {
    ScreenScene game;
    game.Receive({15, "2026-06-01T12:00:00.000Z"});
    game.Click("menu-screen__chat-btn");
    game.Click("chat-btn-events");
    // Events are written by the game, so their channel has no field to type in.
    EXPECT_FALSE(game.IsShown("message-input"));
    game.Click("chat-btn-base");
    // Blanks are trimmed before sending, and a text that is nothing but blanks is not sent.
    Type(game, "message-input", "  ");
    game.Click("send-button");
    EXPECT_EQ(game.server.Count("[2,"), 0);
    Type(game, "message-input", " hello dimwit ");
    game.Click("send-button");
    EXPECT_EQ(game.server.Count(R"([2,3,2,"hello ******"])"), 1);
    game.Click("popup-close-button");
    EXPECT_FALSE(game.IsShown("ChatScreen"));
    EXPECT_TRUE(game.IsShown("menu-screen__chat-btn"));
}

/// The name ends where its colour does, whatever is in it.
TEST(ChatScreen, NobodySpeaksForAnotherByHisName) {
    ScreenScene game;
    LocalPlayer().SetName("Ann");
    game.Click("menu-screen__chat-btn");
    game.Click("chat-btn-base");
    game.Receive({2, 3, 2, "Ann: no", "Hello"});
    EXPECT_EQ(TextsIn(game, "messages-list"), "<color=yellow>Ann: no</color>|Hello|");
    // The name begins like the player's own, but the row must not be styled as the player's.
    EXPECT_FALSE(game.Shown("messages-list").FindAll<engine::Label>().front()->Parent()->HasClass("me"));
}

/// Who reads the chat has read it.
TEST(ChatScreen, LeavesNoBadgeForWhatWasRead) {
    ScreenScene game;
    game.Click("menu-screen__chat-btn");
    game.Click("chat-btn-base");
    game.Receive({2, 3, 2, "Bob", "Hello"});
    game.Click("popup-close-button");
    EXPECT_EQ(NotificationSystem::Instance()->GetNotification(NotificationType::Chat), 0);
}

TEST(ChatAtTheWater, HoldsALongLineInItsBox) {
    ScreenScene game;
    game.GoFishing();
    game.Receive({2, 1, 2, "Bob", "Hello"});
    game.Wait(0.1);
    auto& label = game.Shown("chat-new-message-label");
    // Measured before the long message comes, as the same label shows both.
    const auto line = label.WorldBound();
    // There are no spaces in it, so the line has to be broken in the middle of the word to stay in
    // the box.
    game.Receive({2, 1, 2, "Bob", std::string(300, 'W')});
    game.Wait(0.1);
    const auto lines = label.WorldBound();
    EXPECT_GT(lines.height, line.height * 4);
    EXPECT_NEAR(lines.y + lines.height, line.y + line.height, 1) << "it grows upwards";
}

TEST(ChatAtTheWater, ShowsTheNewestLineUntilItIsOpened) {
    ScreenScene game;
    game.GoFishing();
    game.Receive({2, 1, 2, "Bob", "Hello"});
    game.Wait(0.1);
    EXPECT_EQ(game.Text("chat-new-message-label"), "<color=yellow>Bob</color>: Hello");
    // The line over the water goes away by itself within three seconds.
    game.Wait(3);
    EXPECT_FALSE(game.IsShown("chat-new-message-label"));

    game.Click("chat-button");
    game.Click("chat-btn-location");
    EXPECT_EQ(game.Shown("chat-list-textfield").ChildCount(), 1);
    game.Receive({2, 1, 2, "Bob", "Anybody here?"});
    game.Wait(0.1);
    EXPECT_EQ(game.Shown("chat-list-textfield").ChildCount(), 2);
    // The open chat already shows the message in its list, so the line must not appear as well.
    EXPECT_FALSE(game.IsShown("chat-new-message-label"));
    game.Click("location-btn-base");
    EXPECT_FALSE(ChatSystem::Instance()->IsActive);
}

TEST(NewsScreen, ShowsTheArticleThatWasClickedLast) {
    // Declared before the scene, so it outlives the web handler that keeps a reference to it.
    std::map<std::string, std::function<void()>> answers;
    GameSceneOptions options;
    options.adjust = [&answers](GameStartSettings& settings) {
        settings.platform.WebHost = "https://example.org";
        // The list is answered at once, but an article's answer is stored under its address and
        // given when the test calls it. That lets the test choose the order of the answers.
        settings.host.web = [&answers](const engine::HttpRequest& request, const auto& answer) {
            if (request.url.ends_with(".json"))
                return answer(
                    {.status = 200, .error = {}, .body = R"([{"id":"2","link":"b"},{"id":"1","link":"a"}])"});
            answers[request.url] = [answer, title = request.url] {
                answer({.status = 200, .error = {}, .body = R"({"title":")" + title + R"(","article":[]})"});
            };
        };
    };
    ScreenScene game(MakeFullLoad(), {1280, 720}, std::move(options));
    game.Click("news-button");
    auto& list = dynamic_cast<engine::ListView&>(game.Shown("news-listview"));
    game.Click(*list.RowAt(0));
    game.Click(*list.RowAt(1));
    // The rows are b and then a, so a was clicked last. Its answer comes first, and the late one
    // for b must not replace it.
    answers.at("a")();
    answers.at("b")();
    EXPECT_EQ(TextsIn(game, "news-page-scrollview"), "a|");
}

/// At the base and at the water.
TEST(ChatScreens, FollowTheGuild) {
    // The same steps for both chats, with the names of the player list and the text field as
    // parameters. It ends with the player out of the guild, so the guild has to be received again
    // before the next call.
    const auto play = [](ScreenScene& game, const char* players, const char* field) {
        game.Click("chat-btn-artel");
        game.Receive({{"type", 16}, {"command", 22}, {"messages", {"Bob: first", "Bob: second"}}});
        game.Receive({16, 23, {{{"name", "Bob"}, {"uniqueId", "58"}}}});
        EXPECT_TRUE(dynamic_cast<engine::ListView&>(game.Shown(players)).RowAt(0)) << players;
        // Searches the labels that are shown anywhere on the panel, so a line left in a hidden
        // list does not count.
        const auto reads = [&](const char* text) {
            return game.Panel().Root().VisitBelow([&](engine::Element& element) {
                const auto* label = dynamic_cast<engine::Label*>(&element);
                return label && label->IsShown() && label->Text().find(text) != std::string::npos;
            });
        };
        EXPECT_TRUE(reads("second"));
        Type(game, field, "Our secret");
        game.Receive({16, 17}); // removed: nobody there would hear what is typed
        EXPECT_EQ(dynamic_cast<engine::TextField&>(game.Shown(field)).Value(), "")
            << "and nobody else should";
        EXPECT_FALSE(reads("second"));
        // The guild's channel goes together with its lines and the typed text.
        EXPECT_FALSE(game.IsShown("chat-btn-artel"));
    };
    ScreenScene game;
    game.Receive(OwnGuildAnswer(MakeGuild()));
    game.Click("menu-screen__chat-btn");
    play(game, "players-list", "message-input");
    game.Click("popup-close-button");
    game.GoFishing();
    game.Receive(OwnGuildAnswer(MakeGuild()));
    game.Click("chat-button");
    play(game, "player-list", "chat-textfield");
}

/// The text waits for those it was meant for, not for whom the next opening leads to.
TEST(ChatScreens, ForgetWhatWasTypedForAGuildThatIsLeftMeanwhile) {
    ScreenScene game;
    game.Receive(OwnGuildAnswer(MakeGuild()));
    game.Click("menu-screen__chat-btn");
    game.Click("chat-btn-artel");
    Type(game, "message-input", "Our secret");
    game.Click("popup-close-button");
    game.Click("menu-screen__chat-btn");
    // Closing the chat alone keeps the draft, so the empty field at the end comes from leaving the
    // guild.
    EXPECT_EQ(dynamic_cast<engine::TextField&>(game.Shown("message-input")).Value(), "Our secret");
    game.Click("popup-close-button");
    // The removal arrives while the chat is closed, so the screen cannot count on being open to
    // clear its field.
    game.Receive({16, 17});
    game.Click("menu-screen__chat-btn");
    EXPECT_EQ(dynamic_cast<engine::TextField&>(game.Shown("message-input")).Value(), "");
}

} // namespace
} // namespace game::test
