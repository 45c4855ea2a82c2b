/*
 * Counts the player's progress in achievements, pays for each level reached and moves the record
 * on to the next. Game events come in through `UpdateAchievementsV2`, which changes the records in
 * the save directly and sends them to the cloud. A finished level goes through `PayLevel`, whose
 * reward is itself earned money and therefore enters `UpdateAchievementsV2` again.
 * `LoadAchievements` must have run first, since it sets the pointer to the list and converts an
 * old save where needed.
 */
#include "game/progress/AchievementsSystem.h"

#include "engine/base/Json.h"
#include "engine/base/Log.h"
#include "engine/base/Text.h"
#include "engine/scene/Scene.h"
#include "game/core/Shortcuts.h"
#include "game/economy/EconomyReports.h"
#include "game/net/Cloud.h"
#include "game/net/SaveSystem.h"
#include "game/platform/ISaves.h"
#include "game/platform/Logger.h"
#include "game/platform/OrvexSDK.h"
#include "game/progress/AchievementEvents.h"
#include "game/progress/Achievements.h"
#include "game/progress/OldAchievements.h"
#include "game/world/Game.h"
#include "game/world/Player.h"
#include "game/world/Stats.h"

#include <algorithm>
#include <cmath>
#include <optional>

namespace game {
namespace {

constexpr int kLastLevel = 7;

/// The target of a level; nothing when the record lacks it.
std::optional<int> TargetOf(const AchievementDataV2& achievement, int level) {
    // Targets stand in one text, level by level: from "10|50|200" level 2 takes entry 1, which is
    // 50. A level outside the list, or a target that isn't positive, gives nothing.
    const auto targets = engine::text::Split(achievement.TargetValues, '|');
    if (level < 1 || static_cast<std::size_t>(level) > targets.size())
        return std::nullopt;
    const int target = engine::json::ToInt(engine::Json(targets[level - 1]));
    return target > 0 ? std::optional(target) : std::nullopt;
}

void Complete(AchievementDataV2& achievement) {
    achievement.CurrentValue = achievement.TargetValue;
    achievement.IsCompleted = true;
}

void RaiseLevel(AchievementDataV2& achievement) {
    const auto target = TargetOf(achievement, achievement.Level + 1);
    // At the last level, or without a further target, the record stays at its level and closes for
    // good instead of getting a target it can't have.
    if (achievement.Level >= kLastLevel || !target)
        return Complete(achievement);
    // The current value is kept, so progress adds up over the levels: after 10 of 10 the next
    // level starts at 10 of 50.
    achievement.Level += 1;
    achievement.TargetValue = *target;
    achievement.IsCompleted = false;
}

} // namespace

int AchievementDataV2::GetReward() const {
    switch (ScaleTargetValue) {
    case AchievementScaleTargetValue::PowTwo:
        // Doubles with each level: a reward of 100 pays 100, 200 and 400 at levels 1 to 3.
        // `Multiply` would pay 100, 200 and 300.
        return static_cast<int>(Reward * std::exp2(Level - 1));
    case AchievementScaleTargetValue::Multiply:
        return Level * Reward;
    }
    return 0;
}

AchievementsSystem* AchievementsSystem::Instance() {
    auto* scene = engine::Scene::Current();
    return scene ? scene->Find<AchievementsSystem>() : nullptr;
}

void AchievementsSystem::Created() {
    if (auto* game = Game::Instance())
        connections_ += game->OnAchievementProgress.Connect(
            [this](AchievementType type, int value) { UpdateAchievementsV2(type, value); });
    if (auto* cloud = Cloud::Instance()) {
        connections_ += cloud->OnAchievementsReady.Connect([this] { LoadAchievements(); });
        connections_ += cloud->OnOldSaveWanted.Connect([this] { ConvertOldAchievementsToNewSaveData(); });
    }
}

void AchievementsSystem::LoadAchievements() {
    auto& saved = OrvexSDK::Saves()->StoredData;
    // Points into the save instead of copying, so progress is written where `SaveSystem::Save` is
    // meant to find it. Until this line runs, updates are refused with an error.
    AchievementsV2 = &saved.AchievementsV2;
    if (saved.AchievementConverted || !saved.Check || saved.Achievements.empty()) {
        Logger::Log("AchievementsV2 loaded");
    } else {
        // A single record of type `Floater` shows that the old list already has the newer kinds;
        // without one they are appended first, so that the conversion sees them too.
        const bool hasNewKinds =
            std::any_of(saved.Achievements.begin(), saved.Achievements.end(),
                        [](const auto& old) { return old.Type == AchievementType::Floater; });
        Logger::Log(std::string("existNewAchievements: ") + (hasNewKinds ? "True" : "False"));
        if (!hasNewKinds) {
            const auto missing = OldAchievements::AchievementsV1280();
            saved.Achievements.insert(saved.Achievements.end(), missing.begin(), missing.end());
        }
        OldAchievements::ConvertOldAchievementsToNew(saved);
    }
    // Set on both paths, so that a save converted once isn't converted again at the next load.
    saved.AchievementConverted = true;
    Stats::SetValue("achievement_converted", true);
    SaveSystem::Save();
    OnAchievementsChanged();
}

void AchievementsSystem::ConvertOldAchievementsToNewSaveData() {
    OldAchievements::ConvertOldAchievementsToNewSaveData(OrvexSDK::Saves()->StoredData);
}

void AchievementsSystem::UpdateAchievementsV2(AchievementType type, int value) {
    if (!AchievementsV2) {
        engine::Log::Error("Achievements list is null.");
        return;
    }
    // Once per event and outside the loop, so the totals grow even when no record has this type or
    // all are completed.
    CountStatistics(type, value);
    for (auto& achievement : *AchievementsV2) {
        if (achievement.Type != type)
            continue;
        if (!achievement.IsCompleted) {
            achievement.CurrentValue += value;
            // Marked before the payment, because `PayLevel` calls this method again with the
            // reward. The mark keeps a `MoneyEarned` record from feeding on its own payment and
            // ends the recursion.
            achievement.IsCompleted = AchievementIsCompleted(achievement);
            if (achievement.IsCompleted)
                PayLevel(achievement);
        }
        // Sent after the payment, so the server gets the next level and target, not the finished
        // one.
        Achievements::UpdateAchievement(achievement);
    }
    OnAchievementsChanged();
}

void AchievementsSystem::CountStatistics(AchievementType type, int value) {
    auto& saved = OrvexSDK::Saves()->StoredData;
    // Takes the counter by reference: the save and the statistics get the same new total.
    const auto add = [](const char* key, int& counter, int amount) {
        Stats::SetValue(key, counter += amount);
    };
    switch (type) {
    case AchievementType::BaitUsed:
        return add("bait_used", saved.BaitUsed, 1);
    case AchievementType::QuestCompleted:
        return add("quest_completed", saved.QuestCompleted, 1);
    case AchievementType::WorldRecords:
        return add("world_records", saved.WorldRecords, 1);
    case AchievementType::MoneyEarned:
        // Money adds its amount, while the three cases above count one per event whatever the
        // value is.
        return add("money_earned", saved.MoneyEarned, value);
    default:
        return;
    }
}

void AchievementsSystem::PayLevel(AchievementDataV2& achievement) {
    // Read first, since it depends on the level that `RaiseLevel` changes below.
    const int reward = achievement.GetReward();
    auto* game = Game::Instance();
    if (game && game->Player())
        game->Player()->SetMoney(game->Player()->Money() + reward);
    else
        engine::Log::Error("Achievements: Game.Instance or Player is null.");
    EconomyReports::Resource(ResourceFlow::Source, "silver", static_cast<float>(reward), "AchievementReward",
                             achievement.Name);
    // The record still counts as completed: its own reward brings it no progress.
    UpdateAchievementsV2(AchievementType::MoneyEarned, reward);
    // Cuts off what went beyond the target: from 48, a step of 5 makes 53 of 50, and the next
    // level starts from 50.
    achievement.CurrentValue = achievement.TargetValue;
    Logger::Log("Достижение\n" + achievement.Name + "\nполучено");
    // The caller's loop and this method hold references into the list, so listeners must not add
    // or remove records.
    OnAchievementReached(achievement);
    AchievementEvents::Report(achievement);
    // After the event and the report, which both need the finished level, and before saving, so
    // that the save holds the new one.
    RaiseLevel(achievement);
    SaveSystem::Save();
}

std::string AchievementsSystem::GetTranslatedDescription(const AchievementDataV2& achievement) {
    // The target is put into the text before `LocalText` gets it: a target of 5000 asks for "Earn
    // 5000 credits", so each target is a text of its own.
    if (achievement.Type == AchievementType::MoneyEarned)
        return LocalText("Earn " + std::to_string(achievement.TargetValue) + " credits");
    return LocalText(achievement.Description);
}

} // namespace game
