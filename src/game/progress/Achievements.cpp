/*
 * Reads the achievements table from the cloud into the save and sends single records back. Each
 * row is converted and, if needed, repaired; then the record for the player's level is brought in
 * line with the game. Both corrections go to the server at once through `UpdateAchievement`, and
 * only then does the finished list replace the saved one.
 */
#include "game/progress/Achievements.h"

#include "game/core/Shortcuts.h"
#include "game/net/CRUDType.h"
#include "game/net/CloudMessage.h"
#include "game/platform/ISaves.h"
#include "game/platform/OrvexSDK.h"
#include "game/world/Game.h"
#include "game/world/Player.h"

#include <algorithm>

namespace game::GameLogic::Clouds::Tables {

using engine::Json;
using engine::json::At;
using engine::json::ToInt;
using engine::json::ToText;

namespace {

constexpr int kLastLevel = 7;

AchievementDataV2 ReadAchievement(const Json& row) {
    AchievementDataV2 achievement;
    achievement.Name = ToText(At(row, "name"));
    achievement.Description = ToText(At(row, "description"));
    // The server counts types from one and the enum from zero; `UpdateAchievement` adds the one
    // again. Both places must change together.
    achievement.Type = static_cast<AchievementType>(ToInt(At(row, "type")) - 1);
    achievement.ScaleTargetValue = static_cast<AchievementScaleTargetValue>(ToInt(At(row, "scale_type")));
    achievement.Level = ToInt(At(row, "level"));
    achievement.Reward = ToInt(At(row, "reward"));
    achievement.CurrentValue = ToInt(At(row, "current_value"));
    achievement.TargetValue = ToInt(At(row, "target_value"));
    achievement.TargetValues = ToText(At(row, "target_values"));
    achievement.IsCompleted = engine::json::ToBool(At(row, "is_completed"));
    return achievement;
}

/// Some players have a last level that was called complete too early.
void RepairCompletion(AchievementDataV2& achievement) {
    // All three must hold: a last level at 80 of 100 that is marked complete is wrong, one at 100
    // of 100 is left alone.
    const bool isWrong = achievement.Level == kLastLevel && achievement.IsCompleted &&
                         achievement.CurrentValue < achievement.TargetValue;
    if (!isWrong)
        return;
    achievement.IsCompleted = false;
    // One level back and open again, so that progress can count; `UpdateAchievementsV2` skips
    // completed records.
    achievement.Level = kLastLevel - 1;
    Achievements::UpdateAchievement(achievement);
}

void FollowPlayerLevel(std::vector<AchievementDataV2>& achievements) {
    const auto* game = Game::Instance();
    const auto found = std::find_if(achievements.begin(), achievements.end(), [](const auto& achievement) {
        return achievement.Type == AchievementType::LevelUp;
    });
    // The order matters: the game and its player are checked before use, and `found` before it is
    // read. An equal value ends here too, which saves a needless message at each load.
    if (!game || !game->Player() || found == achievements.end() ||
        found->CurrentValue == game->Player()->Level())
        return;
    found->CurrentValue = game->Player()->Level();
    Achievements::UpdateAchievement(*found);
}

} // namespace

void Achievements::DataHandler(const Json& rows) {
    // Anything but an array leaves the saved list untouched, while an empty array empties it.
    if (!rows.is_array())
        return;
    std::vector<AchievementDataV2> achievements;
    for (const auto& row : rows) {
        achievements.push_back(ReadAchievement(row));
        RepairCompletion(achievements.back());
    }
    FollowPlayerLevel(achievements);
    Saved().AchievementsV2 = std::move(achievements);
}

void Achievements::UpdateAchievement(const AchievementDataV2& achievement) {
    // The type serves as the record's key. Texts, reward and the list of targets are not sent, so
    // changes to them here stay local.
    SendCloudMessage(Cloud::Packet::playerAchievements, CRUDType::Update,
                     static_cast<int>(achievement.Type) + 1, achievement.Level, achievement.CurrentValue,
                     achievement.TargetValue, achievement.IsCompleted);
}

} // namespace game::GameLogic::Clouds::Tables
