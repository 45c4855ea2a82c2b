/*
 * Makes new daily and weekly quests with random targets and the rewards that belong to them.
 * MakeDaily and MakeWeekly start from MakeEmpty, which sets the dates, then take the first type
 * missing from the given list and fill in the rest by that type. The caller must therefore remove
 * a quest before asking for its replacement. Nothing is stored here: the finished quest is only
 * returned.
 */
#include "game/progress/QuestMaker.h"

#include "engine/scene/Scene.h"
#include "game/core/AssetsSystem.h"
#include "game/economy/EquipmentKinds.h"
#include "game/fishing/catch/FishingSystem.h"
#include "game/platform/Language.h"
#include "game/platform/OrvexSDK.h"
#include "game/world/Base.h"
#include "game/world/Game.h"
#include "game/world/LocalPlayer.h"
#include "game/world/LocationData.h"
#include "game/world/Player.h"

#include <algorithm>

namespace game {
namespace {

constexpr const char* kDateFormat = "yyyy-MM-dd HH:mm:ss";
constexpr const char* kAnyFish = "Плотва"; // where the base's species aren't known yet
constexpr int kBaitRows = 22;              // only these are baits that every player can buy

/// From `lowest` up to, but without, `end`.
struct Targets {
    int lowest;
    int end;
};
constexpr Targets kAnyFishCount{40, 50};
constexpr Targets kTargetFishCount{10, 20};
constexpr Targets kBaitCount{25, 35};
constexpr Targets kTotalWeight{100, 500};
constexpr Targets kHeavyFishCount{40, 60};
constexpr int kWeekFishCount = 500;
constexpr int kWeekFishReward = 200;
constexpr int kHeavyFishReward = 4; // for each

template <typename Type>
Type FirstMissing(const std::vector<QuestData>& present, Type QuestData::*member,
                  std::initializer_list<Type> types) {
    // The order of the types is their priority: if only the first is present, the second is
    // chosen. Null means that the list has them all.
    for (const auto type : types)
        if (std::none_of(present.begin(), present.end(),
                         [&](const auto& quest) { return quest.*member == type; }))
            return type;
    return Type::Null;
}

} // namespace

QuestData QuestMaker::MakeEmpty(int days) const {
    // Both dates come from one reading of the clock, so they are exactly the given number of days
    // apart.
    const auto now = scene_.GetWallClock().Now();
    QuestData quest;
    quest.StartTime = now.Format(kDateFormat);
    quest.FinishTime = now.AddDays(days).Format(kDateFormat);
    return quest;
}

QuestData QuestMaker::MakeDaily(const std::vector<QuestData>& present) const {
    using enum QuestDailyType;
    QuestData quest = MakeEmpty(1);
    quest.DailyType =
        FirstMissing(present, &QuestData::DailyType,
                     {DayCatchQuantity, DayCatchQuantityTargetFish, DaySpendTargetBaitQuantity});
    Targets targets{0, 0};
    switch (quest.DailyType) {
    case DayCatchQuantity:
        targets = kAnyFishCount;
        break;
    case DayCatchQuantityTargetFish:
        ChooseFish(quest);
        targets = kTargetFishCount;
        break;
    case DaySpendTargetBaitQuantity:
        ChooseBait(quest);
        targets = kBaitCount;
        break;
    case Null:
        break;
    }
    // One draw serves as both reward and target, so a quest for 45 fish pays 45. For any fish the
    // range is 40 to 49, as the end is left out.
    quest.Reward = scene_.GetRandom().Range(targets.lowest, targets.end);
    quest.TargetValue = static_cast<float>(quest.Reward);
    return quest;
}

QuestData QuestMaker::MakeWeekly(const std::vector<QuestData>& present) const {
    using enum QuestWeeklyType;
    QuestData quest = MakeEmpty(7);
    quest.WeeklyType = FirstMissing(present, &QuestData::WeeklyType,
                                    {WeekCatchQuantity, WeekFishedTotalWeight, WeekFishedWeightMoreThan});
    int target = 0;
    switch (quest.WeeklyType) {
    case WeekCatchQuantity:
        target = kWeekFishCount;
        quest.Reward = kWeekFishReward;
        break;
    case WeekFishedTotalWeight:
        target = scene_.GetRandom().Range(kTotalWeight.lowest, kTotalWeight.end);
        // Multiplied before the division, since 4 / 5 in whole numbers is 0. A target of 333 gives
        // 1332 / 5, which is 266 after rounding down; the range runs from 80 for 100 kilograms to
        // 399 for 499.
        quest.Reward = target * 4 / 5;
        break;
    case WeekFishedWeightMoreThan:
        target = scene_.GetRandom().Range(kHeavyFishCount.lowest, kHeavyFishCount.end);
        // The target is 40 to 59 fish, so the reward lies between 160 and 236.
        quest.Reward = target * kHeavyFishReward;
        break;
    case Null:
        break;
    }
    quest.TargetValue = static_cast<float>(target);
    return quest;
}

void QuestMaker::ChooseFish(QuestData& quest) const {
    auto* base = LocalPlayer().CurrentBase;
    const auto* species = base ? &base->FishesInBase() : nullptr;
    // Set first as the fallback, and replaced only when the player is at a base with a list of
    // species.
    quest.TargetFishName = kAnyFish;
    if (species && !species->empty())
        quest.TargetFishName =
            (*species)[scene_.GetRandom().Range(0, static_cast<int>(species->size()))]->Name;
    const auto& table = FishingSystem::Instance()->Fishes();
    // Looked up by the Russian name, so it has to come after the final choice. The Russian one is
    // what QuestSystem compares with a catch.
    quest.TargetFishNameEng = table.EnglishName(table.Find(quest.TargetFishName));
}

void QuestMaker::ChooseBait(QuestData& quest) const {
    // Draws a row from 0 to 21. When there is no such row, the quest's bait names stay unset.
    const auto* bait =
        FindEquipment(static_cast<int>(EquipmentTable::Baits), scene_.GetRandom().Range(0, kBaitRows));
    if (!bait)
        return;
    // The table's name is also the key for translations, and the one that is compared with the
    // bait of a catch.
    quest.TargetBaitName = bait->Name;
    quest.TargetBaitNameRu = OrvexSDK::Language()->GetLocalizedValueByLanguage(bait->Name, LanguageId::RU);
}

} // namespace game
