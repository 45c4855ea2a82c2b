/*
 * Works out what a landed fish is worth and passes the catch on to whatever keeps count of it.
 * Fish::Catch calls Pay, Tell and Count in that order, with the fish leaving the tackle between
 * the last two. Pay needs the rod and reel that caught it, while Tell and Count work from the
 * fish's data and the player. Guild, quests and leaderboards are optional, and their steps are
 * skipped when they are absent.
 */
#include "game/fishing/catch/CatchReport.h"

#include "engine/base/Culture.h"
#include "engine/base/Text.h"
#include "game/core/Shortcuts.h"
#include "game/economy/InventoryData.h"
#include "game/fishing/IGuildBonuses.h"
#include "game/fishing/catch/FishingSystem.h"
#include "game/fishing/catch/Tackle.h"
#include "game/platform/ILeaderboard.h"
#include "game/platform/ISaves.h"
#include "game/platform/ISharpLeaderboard.h"
#include "game/platform/Logger.h"
#include "game/platform/OrvexSDK.h"
#include "game/platform/PHPLinks.h"
#include "game/progress/HalloweenSystem.h"
#include "game/progress/PlayerSkillsSystem.h"
#include "game/progress/QuestSystem.h"
#include "game/world/Constants.h"
#include "game/world/FloaterSystem.h"
#include "game/world/Game.h"
#include "game/world/LocalPlayer.h"
#include "game/world/Player.h"
#include "game/world/Stats.h"

#include <cmath>

namespace game {

namespace {

// Factors, not percentages: 1.3 adds 30 percent. Only one of the two owner bonuses applies to a
// catch, but the VIP factor comes on top of either.
constexpr float kBaseOwnerBonus = 1.3f;
constexpr float kPlaceOwnerBonus = 1.15f;
constexpr float kVipBonus = 2;

constexpr const char* kSeasonBase = "Winter's Tale";

void Achieve(AchievementType type) {
    Game::Instance()->OnAchievementProgress(type, 1);
}

/// One more in the save record and in the server's statistics.
void CountOne(int& counter, const char* key) {
    // The counter goes up before it is sent, so the server receives the new total.
    Stats::SetValue(key, ++counter);
}

AchievementType AchievementOf(RodType rod) {
    switch (rod) {
    case RodType::Spinning:
        return AchievementType::Spinning;
    case RodType::Bottom:
        return AchievementType::Bottom;
    case RodType::Float:
        break;
    }
    return AchievementType::Floater;
}

} // namespace

// The fish is copied, so the report does not depend on it staying on the line. Tackle and player
// are only referenced and must outlive the report.
CatchReport::CatchReport(const CaughtFish& fish, Tackle& tackle)
    : fish_(fish), tackle_(tackle), player_(LocalPlayer()) {}

// A 5 kg fish adds 0.5 to the fixed amount. The tilt counts the same in either direction.
float CatchReport::BaseExperience() const {
    return fish_.Weight / 10 + Constants::FISH_EXPERIENCE_DEFAULT + std::abs(tackle_.Tilt());
}

// The float skill is added before the factors and is therefore multiplied too. With a base of 10,
// a skill value of 2, a guild that owns the base and VIP, this gives (10 + 2) * 1.3 * 2 = 31.2.
float CatchReport::Experience() const {
    float experience = BaseExperience();
    if (tackle_.CurrentRodType() == RodType::Float)
        experience += PlayerSkillsSystem::FinalValue(SkillType::Floatman);
    if (const auto* guild = player_.IsInGuild() ? player_.GuildBonuses : nullptr) {
        if (guild->IsGuildBaseOwner())
            experience *= kBaseOwnerBonus;
        else if (guild->IsGuildLocationOwner())
            experience *= kPlaceOwnerBonus;
    }
    return Saved().IsVIP ? experience * kVipBonus : experience;
}

void CatchReport::Pay() const {
    const auto& culture = engine::Culture::Invariant();
    // The log shows the experience before bonuses, so it can be lower than what the player
    // receives below.
    Orvex::Logger::Log("Поймал! " + fish_.FishName + " - " + culture.Format(fish_.Weight, 3) +
                       " kg - Exp - " + culture.Format(BaseExperience()));
    if (FloaterSystem::Settings().Fatigue == "new")
        for (const auto& item : {tackle_.Rod, tackle_.Reel})
            if (item)
                item->AddFatigue();
    Achieve(AchievementOf(tackle_.CurrentRodType()));
    // The fraction is dropped: 31.2 is paid as 31.
    player_.SetExperience(player_.Experience() + static_cast<int>(Experience()));
}

void CatchReport::Tell() const {
    auto& fishing = *FishingSystem::Instance();
    fishing.SendCaughtFishToServer(fish_);
    Achieve(AchievementType::FishCatched);
    // A null result means that the keep net had no room. The catch still counts for the personal
    // statistics, and listeners are told with the null.
    const SFData* kept = player_.FishCage().AddFish(fish_, fishing.GetFishDataByFishName(fish_.FishName));
    fishing.UpdateFishPersonalStat(fishing.GetFishIndexByName(fish_.FishName), fish_.Weight);
    fishing.Events.OnFishShown(kept);
}

void CatchReport::Count() const {
    if (auto* quests = QuestSystem::Instance())
        quests->CheckQuests(fish_);
    // The total must be raised before the leaderboard reads it further down.
    CountOne(Saved().NumberOfFishCaught, "number_of_fish_caught");
    CountWeight();
    CountName();
    if (auto* board = OrvexSDK::Leaderboard())
        board->SetLeaderboardScore(Saved().NumberOfFishCaught);
    CountSeason();
    CountForGuild();
}

// Weights are in kilograms, and at most one branch applies. Exactly 0.1 and exactly 1 are targets
// of their own, 25 belongs to the heavy fish, and a fish of 5 counts for nothing here.
void CatchReport::CountWeight() const {
    const float weight = fish_.Weight;
    if (weight == 0.1f) {
        CountOne(Saved().One_hundred_grams, "one_hundred_grams");
    } else if (weight < 0.1f) {
        CountOne(Saved().Storm_of_gudgeons, "storm_of_gudgeons");
        Achieve(AchievementType::FishLessThan100G);
    } else if (weight == 1) {
        CountOne(Saved().Sniper, "sniper");
    } else if (weight >= 25) {
        Achieve(AchievementType::FishMoreThan25Kg);
    }
}

// Looks for a part of the name in lower case, so longer species names that contain the word count
// too. The first match wins, which gives a fish at most one of these counters.
void CatchReport::CountName() const {
    const std::string name = engine::text::ToLower(fish_.FishName);
    const auto has = [&name](const char* part) { return name.find(part) != std::string::npos; };
    if (has("рак")) {
        CountOne(Saved().Crawfish_catcher, "crawfish_catcher");
        Achieve(AchievementType::Cancer);
    } else if (has("щука")) {
        CountOne(Saved().Shchukar, "shchukar");
        Achieve(AchievementType::Pike);
    } else if (has("сом")) {
        CountOne(Saved().Catfish_expert, "catfish_expert");
        Achieve(AchievementType::Catfish);
    }
}

void CatchReport::CountSeason() const {
    const auto* season = HalloweenSystem::Instance();
    if (!season || !season->IsEventBase(kSeasonBase) || !season->IsEventActive())
        return;
    ++Saved().NYCnt24;
    OrvexSDK::Saves()->Save(); // only the device knows the count
    if (auto* board = OrvexSDK::SharpLeaderboard())
        board->SharpSetLeaderboardScore(TableNames::ReelmoorHalloween, Saved().NYCnt24,
                                        PHPLinks::SetLeaderBoard());
    FishingSystem::ReachGoal("HalloweenFishCatch");
}

// The last argument is -1 except for the task with a weight limit, which gets the catch's own
// weight to compare. A fish of 2.5 kg reports 1 to the counting tasks, 2.5 to the weight tasks,
// and 1 with weight 2.5 to the limited one.
void CatchReport::CountForGuild() const {
    auto* guild = player_.IsInGuild() ? player_.GuildBonuses : nullptr;
    if (!guild)
        return;
    constexpr const char* kAny = "-1";
    guild->AddTaskValue(GuildTaskType::CatchFishCount, 1, kAny, -1);
    guild->AddTaskValue(GuildTaskType::CatchFishCountWithTarget, 1, fish_.FishName, -1);
    guild->AddTaskValue(GuildTaskType::CatchFishWeight, fish_.Weight, kAny, -1);
    guild->AddTaskValue(GuildTaskType::CatchFishWeightWithTarget, fish_.Weight, fish_.FishName, -1);
    guild->AddTaskValue(GuildTaskType::CatchFishLessThanWeight, 1, kAny, fish_.Weight);
}

} // namespace game
