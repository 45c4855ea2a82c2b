/*
 * Drives the guild windows from both sides, with clicks and typed values as the player and JSON
 * messages as the server, then checks what is shown, what the save and the local player hold, and
 * what was sent. A shared helper puts the player in a guild, opens the window and empties the list
 * of sent messages, so later counts cover the test's own steps. In messages that begin with
 * 23,20,6 the next number tells the deed: 0 joins a guild, 1 takes a member out, 2 changes a role.
 * Invitations arrive as 16,18 and news of the own guild as 16,4.
 */
#include "engine/ui/DropDown.h"
#include "engine/ui/Label.h"
#include "engine/ui/ListView.h"
#include "engine/ui/Slider.h"
#include "engine/ui/TextField.h"
#include "engine/ui/UserInterface.h"
#include "game/core/Shortcuts.h"
#include "game/fishing/catch/FishingSystem.h"
#include "game/fishing/catch/IFishingScreen.h"
#include "game/guild/GuildSystem.h"
#include "game/platform/StoredData.h"
#include "game/support/GuildRecords.h"
#include "game/support/ScreenScene.h"
#include "game/ui/framework/UIManager.h"
#include "game/world/LocalPlayer.h"
#include "game/world/Player.h"

#include <gtest/gtest.h>

using namespace game;
using namespace game::test;

namespace {

// GoogleTest builds a new fixture for each test, so the scene and its list of sent messages start
// afresh. The helpers below only shorten the steps that the tests share.
struct GuildWindow : testing::Test {
    ScreenScene game;

    // The guild and the task board have to be there before the click that opens the window. What
    // was sent up to then is dropped, so a count of 0 or 1 in a test speaks of that test alone.
    void JoinAndOpen(engine::Json guild = MakeGuild()) {
        game.Receive(OwnGuildAnswer(guild));
        GuildSystem::Instance()->DailyTasks.SetTasks(MakeTaskBoard());
        game.Click("guild-button");
        game.server.sent.clear();
    }
    // Tabs are found by their order in the tree: the tests use 1 for tasks, 2 for the ranking, 3
    // for the members and 5 for the guild's own data. A number beyond the last tab makes at()
    // throw instead of clicking something else.
    void OpenPage(std::size_t tab) { game.Click(*game.Panel().Root().FindAll("guild-tab").at(tab)); }
    template <typename T>
    T& Input(const std::string& path) {
        // The cast to a reference throws std::bad_cast when the element is of another type, so a
        // changed layout ends the test here.
        return dynamic_cast<T&>(game.Shown(path));
    }
    static engine::Json OtherGuild(int id) {
        engine::Json guild = MakeGuild();
        // Only the id differs from the player's own guild. That is enough for the card to offer
        // joining instead of leaving.
        guild["info"][0]["id"] = id;
        return guild;
    }
    void Invite(int guild = 5) {
        // The name after the guild's number is the guild's, the last one belongs to the member who
        // invites.
        game.Receive(engine::Json::array({16, 18, guild, "Pikes", "Bob"}));
        // The invitation is looked for only after half a second of game time, not in the frame in
        // which the message comes.
        game.Wait(0.5);
    }
    // Wraps a guild as the answer to a request for its card. GuildCloudTypes 2 marks a card, while
    // the answer about the player's own guild carries 1. A guild with an empty info list stands
    // for one that no longer exists.
    static engine::Json CardAnswer(const engine::Json& guild) {
        return {{"t", 23},
                {"cloudType", 20},
                {"data", {{"GuildCloudTypes", 2}, {"CRUDType", 2}, {"Data", guild}}}};
    }
};

TEST_F(GuildWindow, FoundsAGuild) {
    game.Click("guild-button");
    // Half a gold piece short of the price of 20. The name is too short as well, and the error
    // speaks of the gold, so the purse is checked before the name.
    LocalPlayer().SetGold(19.5F);
    Input<engine::TextField>("guild-not-guild-name-field").SetValue("ab");
    game.Click("guild-not-guild-create-btn");
    EXPECT_EQ(game.Text("guild-not-guild-error"), "Not enough gold");
    LocalPlayer().SetGold(20);
    game.Click("guild-not-guild-create-btn");
    EXPECT_EQ(game.Text("guild-not-guild-error"), "The name needs at least 3 characters");
    Input<engine::TextField>("guild-not-guild-name-field").SetValue("Pikes");
    // Typing a new name takes the old error away before the next try.
    EXPECT_FALSE(game.IsShown("guild-not-guild-error"));
    game.Click("guild-not-guild-create-btn");
    game.Click("guild-not-guild-create-btn");
    EXPECT_EQ(game.server.Count(R"([23,20,1,1,"Pikes")"), 1) << "one request for two clicks";

    // The server confirms the founding with the new guild's id, and the guild itself follows in a
    // second message. Only after both does the test expect the main panel, with the purse down
    // from 20 to 0.
    game.Receive({{"t", 23},
                  {"cloudType", 20},
                  {"data", {{"GuildCloudTypes", 1}, {"CRUDType", 1}, {"Status", true}, {"GuildId", 9}}}});
    game.Receive(OwnGuildAnswer(MakeGuild(1)));
    EXPECT_TRUE(game.IsShown("guild-main-panel"));
    EXPECT_EQ(LocalPlayer().Gold(), 0);
}

TEST_F(GuildWindow, TakesATask) {
    JoinAndOpen();
    Saved().ActiveTasks[1] = {};
    OpenPage(1);
    EXPECT_TRUE(game.IsShown("guild-task-dark-panel"));
    game.Click("guild-task-active-task-1");
    // The number of offers before one is picked. A picked card leaves the list, and picking
    // another puts the first one back: of 5 cards 4 remain after the first pick and still 4, not
    // 3, after the second.
    const int tasks = game.Shown("scrollContainer").ChildCount();
    game.Click(game.Shown("scrollContainer").Child(0));
    EXPECT_EQ(game.Shown("scrollContainer").ChildCount(), tasks - 1);
    game.Click(game.Shown("scrollContainer").Child(0)); // another one instead
    EXPECT_EQ(game.Shown("scrollContainer").ChildCount(), tasks - 1);
    // Picking only prepares the task. The save stays empty and nothing binds the player until the
    // accept button is clicked.
    EXPECT_TRUE(Saved().ActiveTasks[0].IsEmptyTask());
    game.Click("guild-task-active-task-1/gccp-at-accept-btn");
    EXPECT_FALSE(Saved().ActiveTasks[0].IsEmptyTask());
    EXPECT_EQ(game.server.Count("[23,18,3,"), 1);

    game.Click("guild-task-active-task-2"); // for VIPs
    game.Wait(1);
    EXPECT_TRUE(game.IsShown("BankShopScreen"));
    game.Click("BankShopScreen/back-btn");
    EXPECT_TRUE(game.IsShown("guild-task-panel"));

    // Server time in UTC. The countdown runs to midnight: from 22:59:30 to 24:00:00 it is
    // 01:00:30.
    game.Receive(engine::Json::array({15, "2024-05-01T22:59:30.000Z"}));
    EXPECT_EQ(game.Text("guild-task-time"), "01:00:30");
    // Moves the clock without running a frame. The hour must still be missing from the countdown
    // afterwards, so it has to be worked out from the clock and not summed up from frame times.
    game.clock->Advance(std::chrono::hours(1)); // the computer sleeps
    game.Wait(1.1);
    EXPECT_EQ(game.Text("guild-task-time"), "00:00:30");
}

TEST_F(GuildWindow, OnlyTheCreatorChangesIt) {
    JoinAndOpen();
    OpenPage(5);
    game.Click("gccp-my-gd-edit-btn");
    Input<engine::TextField>("gccp-d-my-element-name/gccp-de-input").SetValue("Pikes");
    game.Shown("gccp-img-selector/selector-arrow-right").Click();
    // Read after the arrow was clicked but before the form is left. The comparison after the
    // second edit shows that the cancelled choice of an emblem did not slip into what was saved.
    const int emblem = LocalPlayer().Guild().Flag.Emblem;
    game.Receive(engine::Json::array({16, 4, MakeGuild(3)})); // news from others don't disturb
    EXPECT_EQ(Input<engine::TextField>("gccp-d-my-element-name/gccp-de-input").Value(), "Pikes");
    game.Click("gccp-my-gd-cancel-btn");
    // Cancelling drops the typed name, and no change was sent while the form was open.
    EXPECT_EQ(LocalPlayer().Guild().Name, "Early Risers");
    EXPECT_EQ(game.server.Count("[23,20,1,3,"), 0);

    game.Click("gccp-my-gd-edit-btn");
    auto sliders = game.Panel().Root().FindAll<engine::IntegerSlider>("gccp-rgb-slider");
    // The first slider is the red part of the first colour, two hexadecimal digits of its text.
    // Moving it from 0x7A, which is 122, to 255 turns these digits into FF and leaves the other
    // parts alone.
    EXPECT_EQ(sliders.at(0)->Value(), 0x7A);
    sliders.at(0)->SetValue(255);
    // The same button that opened the form saves it on the second click.
    game.Click("gccp-my-gd-edit-btn");
    EXPECT_EQ(LocalPlayer().Guild().Flag.FirstColor, "#FF4B1EFF");
    EXPECT_EQ(LocalPlayer().Guild().Flag.Emblem, emblem);
    EXPECT_EQ(game.server.Count("[23,20,1,3,"), 1);

    engine::Json others = MakeGuild();
    // Takes the creator's role from the player. The buttons for editing and for buying places must
    // then be gone, although the window stays open.
    others["players"][0]["role"] = 3;
    game.Receive(OwnGuildAnswer(others));
    OpenPage(5);
    EXPECT_FALSE(game.IsShown("gccp-my-gd-edit-btn"));
    OpenPage(3);
    EXPECT_FALSE(game.IsShown("gccp-group-upgrade-btn"));
}

/// A stored role of 11 would be the entry that sends a member away.
TEST_F(GuildWindow, LookingAtMembersRemovesNobody) {
    engine::Json guild = MakeGuild();
    guild["players"][1]["role"] = 11;
    JoinAndOpen(guild);
    OpenPage(3);
    // Building the rows sets each drop-down to the stored role. That must not count as a choice,
    // or merely opening the page would send a member away.
    EXPECT_EQ(game.server.Count("[23,20,6,"), 0);
    auto& list = Input<engine::ListView>("gccp-group-users-listview");
    // Row 2 shows the member with the id 59, which both messages below name.
    auto& role = *list.RowAt(2)->Find<engine::DropDown>();
    EXPECT_EQ(role.Choices().front(), "Deputy") << "nobody else can become the creator";
    role.SetValue("Recruiter");
    // Guild 9, member 59, new role 4 for a recruiter.
    EXPECT_EQ(game.server.Count("[23,20,6,2,9,59,4]"), 1);
    role.SetValue("Remove player");
    EXPECT_EQ(game.server.Count("[23,20,6,1,9,59,"), 1);
    // One member fewer at once: no answer from the server has come in between.
    EXPECT_EQ(LocalPlayer().Guild().Memberships.size(), 8U);
}

TEST_F(GuildWindow, LeadsFromTheRankingToACardAndBack) {
    JoinAndOpen();
    game.Receive(RankingAnswer(1000));
    OpenPage(2);
    auto& list = Input<engine::ListView>("guild-leaderboard-list");
    // Of the 1000 guilds only those near the visible part have a row, so RowAt gives null further
    // down and a caller has to check it.
    EXPECT_TRUE(list.RowAt(0));
    EXPECT_FALSE(list.RowAt(20)) << "rows out of sight don't exist";
    game.Click(*list.RowAt(1));
    EXPECT_EQ(game.server.Count("[23,20,2,2,101]"), 1);

    engine::Json other = MakeGuild();
    other["info"][0]["id"] = 101;
    game.Receive(CardAnswer(other));
    EXPECT_TRUE(game.IsShown("guild-guild-info-join-btn"));
    game.Click("guild-guild-info-join-btn");
    game.Click("guild-leave-confirmation-no");
    EXPECT_EQ(game.server.Count("[23,20,6,"), 0);
    game.Click("guild-guild-info-join-btn");
    game.Click("guild-leave-confirmation-yes");
    // The first yes only asks for the card again. Leaving and joining wait for that answer, since
    // a player who left first could end up with no guild at all.
    EXPECT_EQ(game.server.Count("[23,20,6,"), 0) << "it may be full by now";
    game.Receive(CardAnswer(other));
    // The player, 57, leaves guild 9, and the next line expects the request to join 101. Both go
    // out once the fresh card has come.
    EXPECT_EQ(game.server.Count("[23,20,6,1,9,57,"), 1);
    EXPECT_EQ(game.server.Count("[23,20,6,0,101]"), 1);
    // The first step back leads from the card to the ranking it was opened from, the second closes
    // the window.
    game.Click("GuildScreen/back-btn");
    EXPECT_TRUE(game.IsShown("guild-leaderboard-panel"));
    game.Click("GuildScreen/back-btn");
    EXPECT_FALSE(game.IsShown("GuildScreen"));
}

TEST_F(GuildWindow, ShowsWhatOthersWroteAsItStands) {
    // Markup that would change size and colour, a text between percent signs, the character that
    // turns the writing direction around, and a length no label has room for.
    const std::string hostile = "<size=200><color=red>%GM%\u202Ex" + std::string(10'000, 'W');
    engine::Json guild = MakeGuild();
    for (const char* member : {"name", "daily_message", "description"})
        guild["info"][0][member] = hostile;
    guild["info"][0]["last_messages"] = {hostile};
    guild["players"][1]["user_name"] = hostile;
    JoinAndOpen(guild);
    game.Receive(CardAnswer(guild));
    // Looks at each shown label for an opening size tag. Labels on hidden pages are passed over,
    // which is why the loop below has to open the pages one by one.
    const auto isHarmless = [&] {
        return !game.Panel().Root().VisitBelow([](engine::Element& element) {
            const auto* label = dynamic_cast<engine::Label*>(&element);
            return label && label->IsShown() && label->Text().find("<size") != std::string::npos;
        });
    };
    // The card is checked first, because opening a page takes its place.
    EXPECT_TRUE(isHarmless());
    for (std::size_t tab = 0; tab < 6; ++tab) {
        OpenPage(tab);
        EXPECT_TRUE(isHarmless()) << tab;
    }
}

/// A window that covers it, such as the shop or a profile, must not leave old things behind.
TEST_F(GuildWindow, IsUpToDateWhenAnotherWindowGivesWay) {
    JoinAndOpen();
    Saved().ActiveTasks[1] = {};
    OpenPage(1);
    // The text of the second place while the player is no VIP. It is compared after the shop
    // closes, so the test does not depend on the wording.
    const std::string locked = game.Text("guild-task-active-task-2/gccp-at-select-task");
    game.Click("guild-task-active-task-2");
    game.Wait(1);
    // Changed while the shop covers the window, so the page has to refresh when it comes back into
    // view.
    Saved().IsVIP = true;
    game.Click("BankShopScreen/back-btn");
    EXPECT_NE(game.Text("guild-task-active-task-2/gccp-at-select-task"), locked);

    // Opens the shop directly and not through a click in the guild window, so that window cannot
    // have prepared itself for a return.
    UIManager::Instance()->FindView("BankShopScreen")->Show();
    UIManager::Instance()->SetModalView(UIManager::Instance()->FindView("BankShopScreen"));
    game.Wait(1);
    // This message puts the player out of his guild. It comes while the window is covered and must
    // still decide which panel appears afterwards.
    game.Receive(engine::Json::array({16, 17}));
    game.Click("BankShopScreen/back-btn");
    EXPECT_TRUE(game.IsShown("guild-not-guild-panel"));
}

TEST_F(GuildWindow, TheCardOfTheOwnGuildFollowsIt) {
    JoinAndOpen();
    game.Receive(CardAnswer(MakeGuild()));
    ASSERT_TRUE(game.IsShown("guild-guild-info-leave-btn"));
    // The news replaces the guild by one of three members, and the open card has to follow: 3 of
    // 20 places.
    game.Receive(engine::Json::array({16, 4, MakeGuild(3)}));
    EXPECT_NE(game.Text("guild-guild-info-stats-text").find("3/20"), std::string::npos);
    game.Click("guild-guild-info-leave-btn");
    // Leaving without joining another guild needs no fresh card, so the panel changes without an
    // answer from the server.
    game.Click("guild-leave-confirmation-yes");
    EXPECT_TRUE(game.IsShown("guild-not-guild-panel"));
}

TEST_F(GuildWindow, AGuildThatIsGoneHasNoCard) {
    JoinAndOpen();
    OpenPage(2);
    // Drops what opening the ranking page sent, so the one request counted below is caused by the
    // empty card.
    game.server.sent.clear();
    game.Receive(CardAnswer({{"info", engine::Json::array()}, {"players", engine::Json::array()}}));
    EXPECT_FALSE(game.IsShown("guild-guild-info-panel"));
    EXPECT_EQ(game.server.Count("[23,20,0,2]"), 1) << "the ranking is out of date";
}

/// In a busy guild news comes with every fish.
TEST_F(GuildWindow, NewsDoesNotTakeAChoiceOutOfTheCreatorsHands) {
    JoinAndOpen();
    OpenPage(3);
    auto& list = Input<engine::ListView>("gccp-group-users-listview");
    // The same reference is used before and after the news, so the list has to update its rows in
    // place. A rebuilt row would destroy the drop-down together with the open choice.
    auto& role = *list.RowAt(2)->Find<engine::DropDown>();
    role.Open();
    game.Receive(engine::Json::array({16, 4, MakeGuild()}));
    EXPECT_TRUE(role.IsOpen());
    engine::Json guild = MakeGuild();
    guild["players"].erase(1); // another member stands in this row now
    game.Receive(engine::Json::array({16, 4, guild}));
    // An open choice would now fall on somebody else, so it has to close.
    EXPECT_FALSE(role.IsOpen());

    OpenPage(1);
    game.Click("guild-task-active-task-1");
    const auto* card = &game.Shown("scrollContainer").Child(0);
    game.Receive(engine::Json::array({16, 4, MakeGuild()}));
    // Compares addresses and not contents: a new card with the same text would fail here.
    EXPECT_EQ(&game.Shown("scrollContainer").Child(0), card) << "a click on it would be lost";
}

TEST_F(GuildWindow, InvitationsComeWhereverThePlayerIs) {
    const auto invite = [this](int guild) {
        game.Receive(engine::Json::array({16, 18, guild, "Pikes", "<b>Bob"}));
        game.Wait(0.5);
    };
    game.GoFishing();
    invite(5);
    ASSERT_TRUE(game.IsShown("g-invite-yes"));
    EXPECT_FALSE(game.IsShown("menu-screen")) << "the purse would lie over the water's buttons";
    // Without a guild there is nothing to lose, so one yes joins directly. The second click of the
    // pair must not send a second request.
    game.Click("g-invite-yes", 2);
    EXPECT_EQ(game.server.Count("[23,20,6,0,5]"), 1);

    game.Wait(5);
    invite(6);
    // Turns further invitations off. The next one arrives after a pause of six seconds, so its
    // absence comes from this switch and not from following too closely.
    game.Click("g-invite-toggle-invites");
    game.Click("g-invite-no");
    game.Wait(6);
    invite(7);
    EXPECT_FALSE(game.IsShown("g-invite-yes"));
}

/// Somebody else was faster.
TEST_F(GuildWindow, WhoseInvitationComesToNothingHearsOfIt) {
    Invite();
    game.Click("g-invite-yes");
    // An own guild without info tells that the player is in none, so the request to join has
    // failed.
    game.Receive(OwnGuildAnswer({{"info", engine::Json::array()}}));
    game.Wait(0.5);
    EXPECT_EQ(game.Text("g-invite-message"), "This guild can't take you in any more.");
}

/// In both interfaces, and two quick clicks answer only the invitation.
TEST_F(GuildWindow, AsksBeforeAGuildIsLeftForAnother) {
    const auto invite = [this] {
        game.Wait(6);
        game.Receive(engine::Json::array({16, 18, 5, "Pikes", "Bob"}));
        game.Wait(0.5);
        // The first click accepts the invitation and brings up the question whether to leave the
        // present guild. The second lands in the same place and must not answer that question.
        game.Click("g-invite-yes", 2);
        game.Wait(1);
    };
    game.GoFishing();
    // The newer windows come first, and the second pass switches to the older ones.
    for (const bool isOlder : {false, true}) {
        if (isOlder)
            GameScene::UseOlderWindows();
        // The pass before ended with leaving the guild, so each pass hands it back and starts its
        // counts at zero.
        game.Receive(OwnGuildAnswer(MakeGuild()));
        game.server.sent.clear();
        invite();
        game.Receive(engine::Json::array({16, 18, 5, "Pikes", "Greta"})); // another member asks, too
        game.Wait(0.5);
        EXPECT_EQ(game.server.Count("[23,20,6,"), 0) << isOlder;
        // Now an answer to the question and no longer to the invitation: the player stays where he
        // is.
        game.Click("g-invite-no");
        EXPECT_TRUE(LocalPlayer().IsInGuild());
        invite();
        game.Click("g-invite-yes");
        game.Receive(CardAnswer(OtherGuild(5)));
        EXPECT_EQ(game.server.Count("[23,20,6,1,9,57,"), 1);
        EXPECT_EQ(game.server.Count("[23,20,6,0,5]"), 1);
    }
}

/// The founder of a guild would lose it with its gold.
TEST_F(GuildWindow, IsOnlyLeftForAGuildThatTakesThePlayer) {
    engine::Json full = OtherGuild(5);
    // As many places as the guild has members, so nobody else fits in.
    full["info"][0]["max_players"] = 9;
    engine::Json closed = OtherGuild(5);
    // Closed to players who come by themselves, but an invitation still opens it. This is the one
    // case in which the player leaves his guild.
    closed["info"][0]["invite_type"] = 0;
    const engine::Json gone{{"info", engine::Json::array()}};
    struct {
        const char* state;
        engine::Json answer;
        bool mayBeInvited;
    } const cases[]{
        {"full", full, false}, {"closed", closed, true}, {"gone", gone, false}, {"silent", {}, false}};
    // Each state is tried on both ways into a guild, first from its card and then through an
    // invitation.
    for (const auto& each : cases) {
        SCOPED_TRACE(each.state);
        game.Receive(OwnGuildAnswer(MakeGuild()));
        const auto answer = [&] {
            // A null answer plays a server that stays silent. The eleven seconds outlast the time
            // for which the game waits, so a card that comes later must change nothing.
            if (!each.answer.is_null())
                game.Receive(CardAnswer(each.answer));
            game.Wait(11);
        };
        game.Click("guild-button");
        game.Receive(CardAnswer(OtherGuild(5)));
        game.Click("guild-guild-info-join-btn");
        game.server.sent.clear();
        game.Click("guild-leave-confirmation-yes");
        answer();
        EXPECT_EQ(game.server.Count("[23,20,6,"), 0);
        game.Receive(CardAnswer(OtherGuild(5)));
        EXPECT_EQ(game.server.Count("[23,20,6,"), 0) << "the answer comes too late";
        game.Click("GuildScreen/home-btn");

        Invite();
        game.Click("g-invite-yes");
        // The first yes took the invitation, this one agrees to leave the present guild.
        game.Click("g-invite-yes");
        answer();
        // Two messages, one to leave and one to join, or none at all. A single one would mean a
        // player who left and was not taken in.
        EXPECT_EQ(game.server.Count("[23,20,6,"), each.mayBeInvited ? 2 : 0);
        EXPECT_EQ(game.IsShown("g-invite-ok"), !each.mayBeInvited) << "the player hears why";
        if (!each.mayBeInvited)
            game.Click("g-invite-ok");
    }
}

TEST_F(GuildWindow, AnInvitationLiesOverAllWindowsAndEscapeClosesItAlone) {
    const auto check = [this](const char* below) {
        SCOPED_TRACE(below);
        game.Wait(6);
        ASSERT_TRUE(game.IsShown(below));
        Invite();
        // Two clicks set the switch back to where it was, so the invitations of the later checks
        // still come.
        game.Click("g-invite-toggle-invites", 2); // throws when something covers it
        EXPECT_TRUE(game.IsShown("g-invite-yes"));
        game.PressEscape();
        EXPECT_FALSE(game.IsShown("g-invite-yes"));
        EXPECT_TRUE(game.IsShown(below));
    };
    game.Click("fishing-button");
    check("LocationSelectionScreen");
    game.Click("LocationSelectionScreen/popup-close-button");
    game.GoFishing();
    game.Click("location-btn-backpack");
    check("InventoryScreen");
    game.PressEscape();
    game.Click("location-btn-base");
    game.Wait(1);
    GameScene::UseOlderWindows();
    game.Wait(0.5);
    game.Click("settings-button");
    check("settings-container");
}

/// He can click nothing but what the lesson shows.
TEST_F(GuildWindow, WhoLearnsIsNotInvited) {
    Invite();
    ASSERT_TRUE(game.IsShown("g-invite-yes"));
    Saved().TutorialCompleted = false; // he starts over
    // Signals loaded player data by hand, which makes the open invitation give way to the lesson.
    Cloud::Instance()->OnPlayerDataReceived();
    EXPECT_FALSE(game.IsShown("g-invite-yes"));
    // Keeps the pause between invitations, so that only the lesson can be the reason why the next
    // one stays away.
    game.Wait(6);
    Invite();
    EXPECT_FALSE(game.IsShown("g-invite-yes"));
}

TEST_F(GuildWindow, ADoubleClickBuysPlacesOnce) {
    engine::Json rich = MakeGuild();
    rich["info"][0]["balance"] = 1000;
    JoinAndOpen(rich);
    OpenPage(3);
    // No answer arrives between the two clicks, so the window itself has to hold the second one
    // back.
    game.Click("gccp-group-upgrade-btn", 2);
    EXPECT_EQ(game.server.Count("[23,20,7,"), 1);
}

TEST_F(GuildWindow, ALateCardTakesNothingOutOfThePlayersHands) {
    JoinAndOpen();
    game.Receive(CardAnswer(OtherGuild(5)));
    game.Click("guild-guild-info-join-btn");
    // The open question concerns guild 5. If it stayed over the card of guild 6, a yes could join
    // the wrong one.
    game.Receive(CardAnswer(OtherGuild(6)));
    EXPECT_FALSE(game.IsShown("guild-leave-confirmation-yes")) << "it was about another guild";

    OpenPage(5);
    game.Click("gccp-my-gd-edit-btn");
    game.Receive(CardAnswer(OtherGuild(5)));
    // Here the card has to give way: showing it would throw away what the creator is typing.
    EXPECT_TRUE(game.IsShown("gccp-my-gd-cancel-btn"));
    game.Click("gccp-my-gd-cancel-btn");

    game.Receive(CardAnswer(OtherGuild(5)));
    game.Receive(CardAnswer({{"info", engine::Json::array()}}));
    EXPECT_TRUE(game.IsShown("guild-leaderboard-panel")) << "nobody can join what is gone";
}

TEST_F(GuildWindow, ANewDayBringsNewTasks) {
    JoinAndOpen();
    OpenPage(1);
    game.Click("guild-task-active-task-1");
    game.Click(game.Shown("scrollContainer").Child(0));
    ASSERT_TRUE(game.IsShown("gccp-at-accept-btn"));
    const engine::Json today{{"task_type", 2}, {"difficulty", 0}, {"count", 77}};
    // Two places of the type 1, which stands for no task.
    const engine::Json slots{{{"task_type", 1}}, {{"task_type", 1}}};
    const engine::Json news{{"type", 23},
                            {"cloudType", 18},
                            {"data", {{"player_guild_daily_tasks", slots}, {"server_daily_tasks", {today}}}}};
    game.Receive(news);
    EXPECT_FALSE(game.IsShown("gccp-at-accept-btn")) << "yesterday's task";
    game.Click(game.Shown("scrollContainer").Child(0));
    game.Click("gccp-at-accept-btn");
    // The count of 77 exists only on the new board, so the accepted task is surely today's.
    EXPECT_EQ(GuildTasks::ActiveTask(0).Count, 77);
    // The same message again: its empty places overwrite the accepted task.
    game.Receive(news); // the next day
    EXPECT_TRUE(GuildTasks::ActiveTask(0).IsEmptyTask());
}

TEST_F(GuildWindow, OlderOneLeadsToAMembersProfile) {
    game.GoFishing();
    GameScene::UseOlderWindows();
    // Read before and after the window opens, because the fishing screen goes by this to tell
    // whether keys belong to the rods.
    EXPECT_FALSE(FishingSystem::Screen().IsTyping());
    JoinAndOpen();
    EXPECT_TRUE(FishingSystem::Screen().IsTyping()) << "the rods' keys are off";
    game.Click(*Input<engine::ListView>("guild-main-p1-members-listview").RowAt(2));
    game.Click("Profile");
    EXPECT_EQ(game.server.Count("[23,16,2,59]"), 1);
    // The menu with the entry for the profile closes after the choice.
    EXPECT_FALSE(game.IsShown("chat-user-actions-container"));
}

} // namespace
