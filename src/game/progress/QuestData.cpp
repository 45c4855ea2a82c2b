/*
 * Turns a quest into text for the player, in the current language. Describe picks the task, object
 * and unit by the quest's type; ToString joins them with the target on separate lines, and
 * LocToString puts them on one line with the progress. An empty task marks a quest without a type,
 * for which both return the error text.
 */
#include "engine/base/Culture.h"
#include "game/core/Shortcuts.h"
#include "game/fishing/catch/FishingSystem.h"
#include "game/platform/OrvexSDK.h"
#include "game/records/Records.h"

#include <algorithm>

namespace game {
namespace {

std::string Number(float value) {
    return OrvexSDK::Culture().Format(value);
}

/// What a quest's two texts are made of.
struct QuestText {
    std::string task;
    std::string object; // fish or bait; empty: any
    std::string unit;
};

QuestText Describe(const QuestData& quest) {
    if (quest.DailyType == QuestDailyType::DaySpendTargetBaitQuantity)
        return {LocalText("Spend"), LocalText(quest.TargetBaitName), LocalText("pcs")};
    if (quest.DailyType == QuestDailyType::DayCatchQuantityTargetFish)
        return {LocalText("Catch"),
                FishingSystem::Instance()->GetTranslatedNameByRusName(quest.TargetFishName),
                LocalText("pcs")};
    if (quest.WeeklyType == QuestWeeklyType::WeekFishedTotalWeight)
        return {LocalText("Fish catch"), "", LocalText("kg")};
    // Must stand before the last return, which takes whatever is left, the plain catch counts and
    // the weekly heavy fish, as a number of fish.
    if (quest.DailyType == QuestDailyType::Null && quest.WeeklyType == QuestWeeklyType::Null)
        return {};
    return {LocalText("Fish catch"), "", LocalText("pcs")};
}

} // namespace

std::string QuestData::ToString() const {
    // The 1 is the weight limit, not the target, and has to match kHeavyFish in QuestSystem.cpp.
    // LocToString writes the same limit.
    if (WeeklyType == QuestWeeklyType::WeekFishedWeightMoreThan)
        return LocalText("Fish catch") + "\n" + LocalText("weight >") + " 1 " + LocalText("kg");
    const auto text = Describe(*this);
    if (text.task.empty())
        return "Error/";
    return text.task + "\n" + (text.object.empty() ? "" : text.object + "\n") + Number(TargetValue) + " " +
           text.unit;
}

std::string QuestData::LocToString() const {
    const auto text = Describe(*this);
    if (text.task.empty())
        return "Error/";
    // Capped at the target, since a catch can go past it: 312 of 300 kilograms shows as 300/300.
    const std::string progress =
        "(" + Number(std::min(CurrentValue, TargetValue)) + "/" + Number(TargetValue) + " " + text.unit + ")";
    if (WeeklyType == QuestWeeklyType::WeekFishedWeightMoreThan)
        return text.task + ": " + LocalText("weight >") + " 1 " + LocalText("kg") + " " + progress;
    return text.task + ": " + (text.object.empty() ? "" : text.object + " ") + progress;
}

} // namespace game
