/*
 * Adds the windows for quests, achievements, daily gifts and records to the common collection, in
 * their newer and older forms. The helpers first prepare what a window shows, by changing the
 * saved data or the quests or by sending server messages, and then click the button in the main
 * menu. For the older form the same preparation runs first and OpenAtOlderBase then shows the
 * window on the base's interface. The order matters throughout: data first, window second.
 */
#include "bench/pictures/Pictures.h"

#include "game/core/Shortcuts.h"
#include "game/platform/OrvexSDK.h"
#include "game/platform/StoredData.h"
#include "game/progress/AchievementsSystem.h"
#include "game/progress/QuestSystem.h"
#include "game/progress/ui/AchievementsWindow.h"
#include "game/progress/ui/DailyGiftWindow.h"
#include "game/progress/ui/HalloweenEventWindow.h"
#include "game/progress/ui/QuestWindow.h"
#include "game/progress/ui/WorldRecordsWindow.h"
#include "game/world/ui/BaseUI.h"
#include "game/world/ui/UISystem.h"

namespace game::test {
namespace {

void OpenQuests(ScreenScene& game) {
    auto& quests = *QuestSystem::Instance();
    // Gives one daily and one weekly quest some progress, then has the system check for completion
    // before the window opens, so that it shows the outcome. Both lists need at least two quests.
    quests.DailyQuests()[1].CurrentValue = 15;
    quests.WeeklyQuests()[1].CurrentValue = 212;
    quests.CheckQuestIsCompleted();
    game.Click("quests-button");
}

void OpenAchievements(ScreenScene& game) {
    auto& achievements = Saved().AchievementsV2;
    // Puts the list of a new record in place of the saved one, so the progress set below starts
    // from a known state.
    achievements = OrvexSDK::MakeNewRecord().AchievementsV2;
    int progress = 3;
    // Each value is worked out from the one before: 3 gives 3 * 7 % 60 + 1 = 22, then 35, 6, 43,
    // 2. They look random but are the same in each run and stay between 1 and 60, so pictures can
    // be compared.
    for (auto& achievement : achievements)
        AchievementsSystem::Instance()->UpdateAchievementsV2(achievement.Type,
                                                             progress = progress * 7 % 60 + 1);
    game.Click("achievements-button");
}

/// What a busy server tells.
void ReceiveRecords(ScreenScene& game) {
    struct Record {
        const char* fish;
        double weight;
        const char* player;
        int level;
        int title;
        const char* bait;
        const char* guild;
    };
    auto rows = engine::Json::object();
    int index = 0;
    // The rows differ on purpose: Latin, Cyrillic and Japanese names, a long fish name, players
    // without a guild, and one fish with weight 0 and no player at all.
    for (const Record& record :
         std::initializer_list<Record>{{"Плотва", 0.84, "Ann", 14, 4, "Maggot", "The Pikes"},
                                       {"Щука", 11.35, "Old Captain", 61, 9, "Spinner-2", ""},
                                       {"Лещ", 4.12, "Рыбак77", 23, 3, "Worm", "Северные воды"},
                                       {"Окунь речной", 1.905, "釣り太郎", 8, 1, "Wobbler-1", ""},
                                       {"Карась серебряный", 0, "", 0, 1, "", ""},
                                       {"Рак американский болотный", 0.11, "Bea", 3, 1, "Frog", ""}}) {
        // The index serves as the row's key, as text, and as the fish's number. The other numbers
        // come from it: row 4 has player 64, base 0 and location 2.
        rows[std::to_string(index)] = {{"fish_index", index},          {"fish_name", record.fish},
                                       {"fish_weight", record.weight}, {"player_id", 60 + index},
                                       {"base_id", index % 4},         {"location_id", index % 3 + 1},
                                       {"bait_name", record.bait},     {"date", "2026-06-01T10:20:30.000Z"},
                                       {"user_name", record.player},   {"level", record.level},
                                       {"title_id", record.title},     {"guild_id", 1},
                                       {"guild_name", record.guild}};
        ++index;
    }
    game.Receive(engine::Json::array({8, rows}));
}

void OpenRecords(ScreenScene& game) {
    ReceiveRecords(game);
    game.Click("records-button");
}

// The number of the gift is the same in both pictures; only the server's time differs, and it has
// to arrive before the window opens.
void OpenGifts(ScreenScene& game, const char* time) {
    Saved().DayGiftNumber = 9;
    game.Receive(engine::Json::array({15, time}));
    game.Click("rewards-button");
}

// Shows a window directly on the older base, without a click. Callers must have prepared its data,
// since the window is shown at once and just a second is waited afterwards.
template <typename T>
void OpenAtOlderBase(ScreenScene& game) {
    game.UseOlderWindows();
    auto& base = *UISystem::Instance()->BaseUI();
    base.Object().SetActive(true);
    base.Window<T>().Show();
    game.Wait(1);
}

const Pictures kPictures{
    {"achievements", OpenAchievements},
    {"daily-gift", [](ScreenScene& game) { OpenGifts(game, "2026-06-01T10:20:30.000Z"); }},
    {"daily-gift-taken", [](ScreenScene& game) { OpenGifts(game, "2024-05-01T18:03:07.000Z"); }},
    {"older-achievements",
     [](ScreenScene& game) {
         // Called for the progress it sets, though it also opens the newer window from the menu
         // before the older one is shown.
         OpenAchievements(game);
         OpenAtOlderBase<AchievementsWindow>(game);
     }},
    {"older-daily-gift", OpenAtOlderBase<DailyGiftWindow>},
    {"older-quests",
     [](ScreenScene& game) {
         OpenQuests(game);
         OpenAtOlderBase<QuestWindow>(game);
     }},
    {"older-records",
     [](ScreenScene& game) {
         ReceiveRecords(game);
         OpenAtOlderBase<WorldRecordsWindow>(game);
     }},
    {"older-seasonal-event",
     [](ScreenScene& game) {
         game.Receive(engine::Json::array({15, "2024-01-09T10:00:00.000Z"}));
         // Agrees with the score of 37 at rank 3 in the two answers below; change them together.
         Saved().NYCnt24 = 37;
         OpenAtOlderBase<HalloweenEventWindow>(game);
         // The answers come once the window is up, the whole table first and the player's own
         // place after it. The adjacent literals join into one JSON text, in which rank and score
         // are strings.
         OrvexSDK::Instance()->LeaderboardPlayersReceiver(
             R"({"entries":[{"rank":"1","publicName":"Old Captain","score":"212"},)"
             R"({"rank":"2","publicName":"Рыбак77","score":"96"},{"rank":"3","publicName":"Ann","score":"37"}]})");
         OrvexSDK::Instance()->LeaderboardPlayerDataReceiver(R"({"rank":"3","score":"37"})");
         game.Wait(0.1);
     }},
    {"quests", OpenQuests},
    {"records", OpenRecords},
};

} // namespace
} // namespace game::test
