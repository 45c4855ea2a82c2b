/*
 * Adds the guild screens to the common collection. Most entries start from OpenGuild, which plays
 * the server's part: it hands the scene a guild, a ranking and tasks, and only then opens the
 * window. Page goes on from there to one of the tabs. The founding screen is the same button
 * without those answers.
 */
#include "bench/pictures/Pictures.h"

#include "engine/ui/ListView.h"
#include "game/guild/GuildSystem.h"
#include "game/support/GuildRecords.h"

namespace game::test {
namespace {

void OpenGuild(ScreenScene& game) {
    game.Receive(OwnGuildAnswer(MakeGuild()));
    game.Receive(RankingAnswer(12));
    GuildSystem::Instance()->DailyTasks.SetTasks(MakeTaskBoard());
    game.Click("guild-button");
    // The condition is always false, so this waits out the full 300 ms.
    game.WaitUntil([] { return false; }, std::chrono::milliseconds(300)); // pictures of flags and emblems
}

// Tabs count from 0 in the order FindAll gives them: 2 is the ranking, 3 the members.
std::function<void(ScreenScene&)> Page(int tab) {
    return [=](ScreenScene& game) {
        OpenGuild(game);
        game.Click(*game.Panel().Root().FindAll("guild-tab").at(static_cast<std::size_t>(tab)));
    };
}

const Pictures kPictures{
    {"guild-founding", Menu("guild-button")},
    {"guild-home", OpenGuild},
    {"guild-tasks",
     [](ScreenScene& game) {
         Page(1)(game);
         game.Click("guild-task-active-task-1");
         game.Click(game.Shown("scrollContainer").Child(2));
     }},
    {"guild-ranking", Page(2)},
    {"guild-members", Page(3)},
    {"guild-member-actions",
     [](ScreenScene& game) {
         OpenGuild(game);
         game.Click(*dynamic_cast<engine::ListView&>(game.Shown("guild-main-p1-members-listview")).RowAt(2));
     }},
    {"guild-challenge", Page(4)},
    {"guild-data", Page(5)},
    {"guild-data-editing",
     [](ScreenScene& game) {
         Page(5)(game);
         game.Click("gccp-my-gd-edit-btn");
     }},
    {"guild-rewards",
     [](ScreenScene& game) {
         OpenGuild(game);
         game.Click("guild-main-p1-reward-btn");
     }},
    {"guild-card",
     [](ScreenScene& game) {
         OpenGuild(game);
         engine::Json guild = MakeGuild(7);
         // Has to be changed before the message is put together, since the message takes the guild
         // as it is then.
         guild["info"][0]["id"] = 5;
         game.Receive({{"t", 23},
                       {"cloudType", 20},
                       {"data", {{"GuildCloudTypes", 2}, {"CRUDType", 2}, {"Data", guild}}}});
         game.Wait(0.2);
     }},
    {"guild-invitation",
     [](ScreenScene& game) {
         // Nothing is clicked here: the message alone brings up the invitation.
         game.Receive(engine::Json::array({16, 18, 5, "Early Risers", "Marta"}));
         game.Wait(1);
     }},
    {"older-guild",
     [](ScreenScene& game) {
         game.GoFishing();
         game.UseOlderWindows();
         // Doesn't use OpenGuild, because going to the water and switching to the older windows
         // must come before the click.
         game.Receive(OwnGuildAnswer(MakeGuild()));
         game.Click("guild-button");
         game.Wait(0.5);
     }},
};

} // namespace
} // namespace game::test
