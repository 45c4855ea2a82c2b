/*
 * Turns pressed keys into progress for the current player. Read looks at the keys independently,
 * so several can take effect in one call; the changes are made on the player, the achievements and
 * the stored data directly, except for the guild task, which goes out as a message.
 */
#include "game/fishing/ui/HudDebugKeys.h"

#include "engine/ui/Input.h"
#include "game/guild/GuildCommand.h"
#include "game/net/Message.h"
#include "game/platform/ISaves.h"
#include "game/platform/Logger.h"
#include "game/platform/OrvexSDK.h"
#include "game/progress/AchievementsSystem.h"
#include "game/world/Game.h"
#include "game/world/Player.h"

namespace game {
namespace {

constexpr int kLevelsForTitles = 50;

void ReachFirstAchievement() {
    auto* achievements = AchievementsSystem::Instance();
    // An empty list must be turned away before front(), which is undefined on it.
    if (!achievements || !achievements->AchievementsV2 || achievements->AchievementsV2->empty())
        return;
    auto& first = achievements->AchievementsV2->front();
    first.CurrentValue = first.TargetValue;
    achievements->UpdateAchievementsV2(first.Type, 0);
    Orvex::Logger::Log(first.Name);
    Orvex::Logger::Log(std::to_string(first.CurrentValue));
}

void UnlockAllTitles(Player& player) {
    Orvex::Logger::Log("Unlock all titles");
    // Added to what is there, so repeating it goes on: level 7 becomes 57, then 107. The counters
    // below grow likewise.
    player.SetLevel(player.Level() + kLevelsForTitles);
    auto& saved = OrvexSDK::Saves()->StoredData;
    saved.One_hundred_grams += 5;
    saved.Storm_of_gudgeons += 1000;
    saved.Sniper += 10;
    saved.Crawfish_catcher += 500;
    saved.Shchukar += 200;
    saved.Catfish_expert += 100;
    saved.NumberOfFishCaught += 1000;
    saved.BaitUsed += 1200;
    saved.QuestCompleted += 250;
    saved.MoneyEarned += 50000;
    saved.FishReleased += 1000;
    saved.WorldRecords += 10;
}

} // namespace

void HudDebugKeys::Read(const engine::Input& input) {
    using engine::Key;
    Player* player = Game::Instance()->Player();
    // Without a player no key works, not even the guild one, which doesn't use the player.
    if (!player)
        return;
    // Adds the full amount for the next level on top of what is gathered: 30 with 100 needed
    // becomes 130.
    if (input.IsPressed(Key::L))
        player->SetExperience(player->Experience() + player->ExperienceForNextLevel());
    if (input.IsPressed(Key::Q))
        ReachFirstAchievement();
    if (input.IsPressed(Key::U))
        UnlockAllTitles(*player);
    if (input.IsPressed(Key::Digit8))
        SendMessage(PacketTypes::guild, GuildCommand::CheatCompleteWeeklyGuildTask);
}

} // namespace game
