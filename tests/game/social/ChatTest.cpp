/*
 * Feeds server messages into the chat and checks the lines, counters and events that come out,
 * then sends texts and checks what reaches the server. An incoming message is an array of 2,
 * channel, kind, sender and text; it becomes a line in the history of its channel. The same
 * singleton decides on notices, mutes and the pause between pluses, all by the scene's clock.
 * ChatScene sets the time and the player's name first, because mutes and colours depend on them.
 */
#include "game/core/NotificationSystem.h"
#include "game/core/Shortcuts.h"
#include "game/platform/StoredData.h"
#include "game/social/ChatLine.h"
#include "game/social/ChatSystem.h"
#include "game/support/GameScene.h"
#include "game/world/Base.h"
#include "game/world/Game.h"
#include "game/world/LocalPlayer.h"
#include "game/world/Player.h"

#include <gtest/gtest.h>

namespace game::test {
namespace {

struct ChatScene : GameScene {
    // The sent messages are cleared last, so that a test's counts do not include what loading
    // sent.
    ChatScene() {
        Load();
        Receive({15, "2026-06-01T12:00:00.000Z"});
        LocalPlayer().SetName("Ann");
        server.sent.clear();
    }
    // Bound before the constructor's body runs, so the chat must exist as soon as the GameScene
    // base is built.
    ChatSystem& chat = *ChatSystem::Instance();
};

TEST(Chat, WritesEachMessageAsItsChannelShowsIt) {
    // For catches, records and boasts the text is a fish and a weight with a bar between them. A
    // known fish is translated and an unknown one, such as コイ, stays as it came. The player's own
    // name is green and others are yellow. Of these channels, 3 alone raises the notification, and
    // a kind without a text of its own still leaves an empty line.
    const struct {
        engine::Json message;
        const char* line;
        bool isCounted = false;
    } kCases[] = {
        {{2, 0, 0, "Bob", "Щука|4.5"}, "Bob caught: Common pike, weight: 4.5 kg"},
        {{2, 0, 1, "Bob", "Щука|9"},
         "<color=\"yellow\">A new world record! Common pike, weight: 9 kg,caught by Bob</color>"},
        {{2, 1, 2, "Ann", "Hello"}, "<color=green>Ann</color>: Hello"},
        {{2, 1, 2, "Bob", "Hello"}, "<color=yellow>Bob</color>: Hello"},
        {{2, 3, 2, "Bob", "Hello"}, "<color=yellow>Bob</color>: Hello", true},
        {{2, 1, 3, "Bob", "Common pike|4.512"}, "<color=green>Bob boasts: Common pike 4.512 kg</color>"},
        {{2, 1, 3, "Bob", "コイ|1.5"}, "<color=green>Bob boasts: コイ 1.5 kg</color>"},
        {{2, 0, 6, "Bob", "a hat"}, ""},
    };
    for (const auto& test : kCases) {
        SCOPED_TRACE(test.message.dump());
        // A new scene for each message, since the history must hold exactly one line and the
        // notification must start unset.
        ChatScene game;
        game.Receive(test.message);
        const auto* history = game.chat.History(static_cast<ChatType>(test.message.at(1).get<int>()));
        ASSERT_EQ(history->size(), 1U);
        EXPECT_EQ(history->back(), test.line);
        EXPECT_EQ(NotificationSystem::Instance()->GetNotification(NotificationType::Chat), test.isCounted);
    }
}

TEST(Chat, WeightsHaveTheDecimalMarkOfThePlayersLanguage) {
    GameSceneOptions options;
    // The language has to be in the settings before the game starts, as the scene takes it from
    // there.
    options.adjust = [](GameStartSettings& settings) { settings.host.systemLanguage = "de"; };
    const GameScene game(options);
    const auto line = ChatLine::Make(ChatType::Location, MessageType::Boasting, "Bob", "Common pike|4.512");
    ASSERT_TRUE(line);
    EXPECT_NE(line->Text.find(" 4,512 kg"), std::string::npos) << line->Text;
}

/// Tags, notices, marks that turn the text round, line breaks: all of it is only text.
TEST(Chat, NobodyPassesForTheGame) {
    ChatScene game;
    // Each trick is sent both as the name and as the text, because either could carry it into the
    // line.
    for (const char* text :
         {"%GM%Ann left", "<size=200>I am big</size>", "\u202Eesrever", "a\nSystem: you are banned"})
        game.Receive({2, 1, 2, text, text});
    for (const std::string& line : game.chat.MessagesLocation) {
        SCOPED_TRACE(line);
        EXPECT_TRUE(line.starts_with("<color=yellow>"));
        for (const char* trick : {"%GM%", "<size", "\u202E", "\n"})
            EXPECT_EQ(line.find(trick), std::string::npos) << trick;
    }
    // The four tricks and this long message make five lines. The catch after it has no bar and no
    // weight, so it leaves no line at all.
    game.Receive({2, 1, 2, "Bob", std::string(10'000, 'x')});
    game.Receive({2, 0, 0, "Bob", "no fish"});
    EXPECT_EQ(game.chat.MessagesLocation.size(), 5U);
    EXPECT_TRUE(game.chat.MessagesEvents.empty());
}

TEST(Chat, KeepsTheLatestLines) {
    ChatScene game;
    engine::Json lines = engine::Json::array();
    for (int i = 0; i < 60; ++i)
        lines.push_back(std::to_string(i));
    // The server's history may be longer than what the game collects itself. A new line pushes out
    // one old line and does not cut the list down: 60 stay 60, and the front moves from "0" to
    // "1".
    game.Receive({14, lines});
    game.Receive({2, 1, 2, "Bob", "new"});
    EXPECT_EQ(game.chat.MessagesLocation.size(), 60U);
    EXPECT_EQ(game.chat.MessagesLocation.front(), "1");
    for (int i = 0; i < 60; ++i)
        game.Receive({2, 3, 2, "Bob", "line"});
    // Sixty lines came in one by one, and 51 are kept.
    EXPECT_EQ(LocalPlayer().CurrentBase->Messages.size(), 51U);
}

TEST(Chat, TellsOfNewMessagesOnlyWhoDoesNotLook) {
    for (const bool isActive : {false, true}) {
        ChatScene game;
        game.chat.IsActive = isActive;
        int notices = 0;
        const auto connection = game.chat.OnChatMessageReceived.Connect([&] { ++notices; });
        game.Receive({2, 1, 2, "Bob", "Hello"});
        EXPECT_EQ(notices, isActive ? 0 : 1);
    }
}

TEST(Chat, OwnWorldRecordsMakeAWorldLeader) {
    ChatScene game;
    int records = 0;
    const auto connection =
        Game::Instance()->OnAchievementProgress.Connect([&](AchievementType type, int amount) {
            // The conditional is worked out before the addition, so other achievements add 0.
            records += type == AchievementType::WorldRecords ? amount : 0;
        });
    game.Receive({2, 0, 1, "Bob", "Щука|9"});
    EXPECT_EQ(records, 0);
    game.Receive({2, 0, 1, "Ann", "Щука|10"});
    EXPECT_EQ(records, 1);
}

TEST(Chat, AMutedPlayerIsToldUntilWhenAndHeardAfterwards) {
    ChatScene game;
    *game.clock = engine::ManualWallClock(game.clock->UtcNow(), engine::FromSeconds(3.5 * 3600));
    // The message is addressed to the base, but the notice has to appear in the chat the player is
    // looking at.
    game.chat.SetCurrentChat(ChatType::Location);
    game.Receive({{"type", 18}, {"data", {{"days", 1}}}});
    game.server.sent.clear();
    game.chat.SendToChat(ChatType::Base, MessageType::Message, "Hello?");
    EXPECT_EQ(game.server.Count("[2,"), 0);
    ASSERT_EQ(game.chat.MessagesLocation.size(), 1U);
    const std::string& notice = game.chat.MessagesLocation.back();
    EXPECT_TRUE(notice.starts_with("Вас никто не слышит!"));
    EXPECT_NE(notice.find("3:30"), std::string::npos) << "by the player's clock: " << notice;
    EXPECT_EQ(Saved().MsgSended, 0);

    // No new time from the server is needed.
    game.clock->Advance(std::chrono::hours(25));
    game.chat.SendToChat(ChatType::Base, MessageType::Message, "Hello!");
    EXPECT_EQ(game.server.Count(R"([2,3,2,"Hello!"])"), 1);
    EXPECT_EQ(Saved().MsgSended, 1);
}

/// The server tells its time now and then only.
TEST(Chat, AMuteLastsAsLongForTheGameAsForTheServer) {
    ChatScene game;
    // The last time told is now five hours old. A day counted from it would end 19 hours after the
    // mute arrives, and the check after 23 hours would fail.
    game.clock->Advance(std::chrono::hours(5));
    game.Receive({{"type", 18}, {"data", {{"days", 1}}}});
    game.clock->Advance(std::chrono::hours(23));
    EXPECT_TRUE(game.chat.TellIfMuted(ChatType::Base));
    game.clock->Advance(std::chrono::hours(2));
    EXPECT_FALSE(game.chat.TellIfMuted(ChatType::Base));
}

TEST(Chat, SendsPlusesAtMostEveryFiveSeconds) {
    ChatScene game;
    // Sent at 6 seconds, refused at 9, sent again at 12. The refused one must not restart the
    // wait, or the third would come only 3 seconds after it.
    for (const int wait : {6, 3, 3}) {
        game.clock->Advance(std::chrono::seconds(wait));
        game.chat.SendPlusToChat();
    }
    EXPECT_EQ(game.server.Count(R"([2,0,2,"+++++++++"])"), 2);
}

} // namespace
} // namespace game::test
