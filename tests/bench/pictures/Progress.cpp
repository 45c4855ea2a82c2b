/*
 * Adds the screens for a new level, an achievement and a competition to the common collection. All
 * of them happen at the water, so each helper goes fishing and then sets off the event, by
 * changing the player, calling the system or sending what the server would send.
 */
#include "bench/pictures/Pictures.h"

#include "game/progress/AchievementsSystem.h"
#include "game/support/FullLoad.h"
#include "game/world/LocalPlayer.h"
#include "game/world/Player.h"

namespace game::test {
namespace {

void GainALevel(ScreenScene& game) {
    game.GoFishing();
    auto& player = LocalPlayer();
    // Exactly the experience the next level asks for, so one step is enough at any starting level.
    player.SetExperience(player.ExperienceForNextLevel());
    game.Wait(1);
}

void ReachAnAchievement(ScreenScene& game) {
    game.GoFishing();
    auto& system = *AchievementsSystem::Instance();
    // Reports the first achievement as reached without playing for it; the list must not be empty.
    system.OnAchievementReached(system.AchievementsV2->front());
    game.Wait(1);
}

void OpenCompetition(ScreenScene& game) {
    // The competition is announced before the player goes to the water, the standings follow
    // there.
    game.Receive(MakeCompetitionNews("2026-06-01T10:00:00", "2026-06-01T11:00:00"));
    engine::Json standings = engine::Json::array();
    for (const auto& [name, weight] : {std::pair{"Boris", 6.4}, {"Ann", 5.85}, {"Mia", 2.1}, {"Otto", 0.7}})
        standings.push_back({{"playerName", name},
                             {"count", weight},
                             {"playerTitle", 3},
                             {"playerLevel", 14},
                             {"baseName", "Rookie place"},
                             {"locationName", "Old lake"}});
    game.GoFishing();
    game.Receive({{"type", 22}, {"command", 1}, {"leaderboard", standings}, {"playerPos", 1}});
    game.Wait(1.1);
    game.Click("game-event-btn");
}

const Pictures kPictures{
    {"achievement", ReachAnAchievement},
    {"competition", OpenCompetition},
    {"competition-prize",
     [](ScreenScene& game) {
         OpenCompetition(game);
         game.Click("g-e-take-reward");
         // Plays the server's answer to the click on the reward.
         game.Receive({{"type", 22}, {"command", 2}});
         game.Wait(1);
     }},
    {"level-up", GainALevel},
};

} // namespace
} // namespace game::test
