/*
 * Lets three players at one server chat, mute each other, claim a letter and read the news. Do
 * runs an action inside one player's game, Sees and AllSee advance the three games until a
 * condition holds there, and the checks rest on them because answers arrive only while the games
 * go on. The first player to enter is staff, which the muting test relies on.
 */
#include "flows/ThreePlayers.h"
#include "game/social/ChatSystem.h"
#include "game/social/Feedback.h"
#include "game/social/MailClaims.h"
#include "game/social/Mails.h"
#include "game/social/NewsFeed.h"
#include "game/world/Base.h"
#include "game/world/Game.h"
#include "game/world/LocalPlayer.h"
#include "game/world/Player.h"

#include <algorithm>
#include <filesystem>

namespace game::test {
namespace {

struct SocialFlow : ThreePlayers {
    // Settings is static because it runs before the base class exists, and the base's constructor
    // already starts the server with its result.
    SocialFlow() : ThreePlayers(Settings()) {}
    static server::ServerOptions Settings() {
        server::ServerOptions options;
        options.isFirstPlayerStaff = true;
        options.files = std::filesystem::path(GAME_ASSETS).parent_path().string();
        return options;
    }
    static void Say(const std::string& text) {
        ChatSystem::Instance()->SendToChat(ChatType::Base, MessageType::Message, text);
    }
    /// The last line of the base's chat says so.
    static std::function<bool()> Hears(const std::string& text) {
        // The text is copied into the function, which outlives the argument. Only the end of the
        // last line is compared, so a name may stand before it.
        return [text] {
            const auto& lines = *ChatSystem::Instance()->History(ChatType::Base);
            return !lines.empty() && lines.back().ends_with(text);
        };
    }
};

TEST_F(SocialFlow, AllAtTheBaseHearEachOtherUntilOneIsMuted) {
    for (const Person person : {Ann, Bob, Cara})
        Do(person, [] { Game::Instance()->GetBaseById(0)->Load(); });
    ASSERT_TRUE(AllSee([] { return ChatSystem::PlayersOf(ChatType::Base).size() == 3; }));
    for (const Person person : {Ann, Bob, Cara}) {
        const std::string text = "<size=200>hello " + std::to_string(person);
        Do(person, [&] { Say(text); });
        EXPECT_TRUE(AllSee(Hears("hello " + std::to_string(person))));
    }
    std::string staff;
    Do(Bob,
       [&] { staff = Game::Instance()->ModeratorIds.empty() ? "" : Game::Instance()->ModeratorIds.front(); });
    EXPECT_EQ(staff, ids[Ann]) << "who came first";

    const auto mute = [&](Person by, Person whom) {
        Do(by, [&] { NetworkManager::Instance()->SendData({18, "any name", "any id", "", ids[whom], 1}); });
    };
    mute(Cara, Ann); // not hers to do
    mute(Ann, Bob);
    ASSERT_TRUE(Sees(Bob, [] { return Saved().MutedDays == 1; }));
    Do(Bob, [] { Say("can you hear me?"); });
    EXPECT_TRUE(Sees(Bob, [] {
        return ChatSystem::Instance()->History(ChatSystem::Instance()->CurrentChat())->size() == 1;
    }));
    // This gives the others a later line to wait for before the absence of Bob's is checked. It
    // also shows that Cara's attempt left Ann able to speak.
    Do(Ann, [] { Say("good night"); });
    EXPECT_TRUE(AllSee(Hears("good night")));
    Do(Cara, [] {
        const auto& lines = *ChatSystem::Instance()->History(ChatType::Base);
        EXPECT_TRUE(std::none_of(lines.begin(), lines.end(), [](const std::string& line) {
            return line.find("hear me") != std::string::npos || line.find("<size") != std::string::npos;
        }));
    });
}

TEST_F(SocialFlow, ALetterPaysOnceThroughABrokenConnection) {
    const auto mails = [] { return Cloud::Instance()->Table<Mails>().PlayerMails; };
    ASSERT_TRUE(Sees(Bob, [&] { return mails().size() == 1; }));
    int silver = 0;
    Do(Bob, [&] {
        silver = LocalPlayer().Money();
        MailClaims::Instance()->Claim(mails().front().id);
        MailClaims::Instance()->Claim(mails().front().id);
    });
    // Neither claim has been waited for, so the cut may fall before or after the server's answer;
    // the sum must be 100 higher either way, not 200.
    CutAllConnections();
    EXPECT_TRUE(Sees(Bob, [&] { return LocalPlayer().Money() == silver + 100; }));
    Do(Bob, [&] { Feedback::Send("Idea", "More pikes", "Please!"); });
    Do(Bob, [] { Mails::GetPlayerMails(); });
    // The feedback adds a second letter in front, so back() is still the one claimed.
    EXPECT_TRUE(Sees(Bob, [&] { return mails().size() == 2 && mails().back().rewardReceived; }));
    const auto stored = server->Query("SELECT silver FROM players WHERE id = ?", {std::stoi(ids[Bob])});
    EXPECT_EQ(stored.at(0).at("silver"), silver + 100);
}

TEST_F(SocialFlow, NewsComeFromTheServerWithTheirArticles) {
    ASSERT_TRUE(Sees(Ann, [] { return !NewsFeed::Instance()->AllNews.empty(); }));
    std::optional<NewsArticle> article;
    Do(Ann, [&] {
        const auto& news = NewsFeed::Instance()->AllNews;
        // Higher ids come first, and at least two entries are needed: a single one would be
        // compared with itself and fail.
        EXPECT_GT(std::stoi(news.front().id), std::stoi(news.back().id));
        NewsFeed::LoadArticle(news.front().link, [&](const auto& answer) { article = answer; });
    });
    ASSERT_TRUE(Sees(Ann, [&] { return article.has_value(); }));
    EXPECT_EQ(article->article.at(1).type, "image");
}

} // namespace
} // namespace game::test
