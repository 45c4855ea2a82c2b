/*
 * Reads a weekly challenge from JSON and puts it into words. GetData copies the fields as they
 * come, and the type decides later which of them matter: Work, Unit and Condition each choose
 * their part of the sentence by it. GetInfo and GetInfoWithoutColors join the parts through
 * Describe, while ToLocGuildTask adds the progress. A type outside the known range gets a fixed
 * text and a target of 0.
 */
#include "game/guild/GuildWeeklyTask.h"

#include "engine/base/Culture.h"
#include "engine/base/Text.h"
#include "game/core/Shortcuts.h"
#include "game/platform/OrvexSDK.h"

#include <algorithm>

namespace game {
namespace {

using enum GuildWeeklyTaskType;
using engine::json::At;
using engine::json::ToFloat;
using engine::json::ToInt;

constexpr const char* kUnknown = "Bug: To be fixed in the next patch";

// Relies on the enum having no gaps between its first and last value, 0 to 8. A type added after
// CatchFishCountSpinning has to become the new upper bound here, or it is treated as unknown.
bool IsKnown(GuildWeeklyTaskType type) {
    return type >= CatchFishCount && type <= CatchFishCountSpinning;
}

std::string Number(float value) {
    return OrvexSDK::Culture().Format(value);
}

// Asks for three decimals, so that the two ends of a narrow weight range can be told apart.
std::string Exactly(float weight) {
    return OrvexSDK::Culture().Format(static_cast<double>(weight), 3);
}

/// What is to be done, with the tackle if that matters.
std::string Work(const GuildWeeklyTask& task) {
    const std::string work = LocalText(task.Type == UseBaitsCount ? "Use bait" : "Fish catch");
    switch (task.Type) {
    case CatchFishCountFloater:
        return work + " (" + LocalText("Float tackle") + ")";
    case CatchFishCountBottom:
        return work + " (" + LocalText("Bottom tackle") + ")";
    case CatchFishCountSpinning:
        return work + " (" + LocalText("Spinning tackle") + ")";
    default:
        return work;
    }
}

std::string Unit(const GuildWeeklyTask& task) {
    return LocalText(task.Type == CatchFishWeight ? "kg" : "pcs");
}

/// Which fish count, by their weight; empty: all.
std::string Condition(const GuildWeeklyTask& task) {
    const std::string kilograms = " " + LocalText("kg");
    switch (task.Type) {
    case CatchFishWeightLessThan:
        return LocalText("weight less than") + " " + Number(task.WeightLessThan) + kilograms;
    case CatchFishMinMaxWeight:
        return LocalText("weighing") + " " + Exactly(task.MinWeight) + "-" + Exactly(task.MaxWeight) +
               kilograms;
    case CatchFishWeightMoreThan:
        return LocalText("Weight More Than") + " " + Number(task.WeightMoreThan) + kilograms;
    default:
        return {};
    }
}

// With type 3, Count 10 and WeightLessThan 2, the English text is "Fish catch: 10 pcs weight less
// than 2 kg", and the colour tags go around "10 pcs". Without a condition the text ends after the
// unit, with no trailing space.
std::string Describe(const GuildWeeklyTask& task, const char* colour, const char* colourEnd) {
    if (!IsKnown(task.Type))
        return kUnknown;
    const std::string condition = Condition(task);
    return Work(task) + ": " + colour + Number(task.GetValue()) + " " + Unit(task) + colourEnd +
           (condition.empty() ? "" : " " + condition);
}

} // namespace

void GuildWeeklyTask::GetData(const engine::Json& task) {
    // The cast accepts any number, even one that no enumerator has; IsKnown sorts those out when
    // the task is used.
    Type = static_cast<GuildWeeklyTaskType>(ToInt(At(task, "type_id")));
    WeightLessThan = ToFloat(At(task, "weight_less_than"));
    WeightMoreThan = ToFloat(At(task, "weight_more_than"));
    Weight = ToFloat(At(task, "weight"));
    MinWeight = ToFloat(At(task, "min_weight"));
    MaxWeight = ToFloat(At(task, "max_weight"));
    Count = ToInt(At(task, "count"));
    Reward = ToInt(At(task, "reward"));
    CurrentValue = ToFloat(At(task, "current_value"));
}

// CatchFishWeight alone is measured in kilograms. The types that limit the weight of a fish still
// count pieces, as does the one for bait.
float GuildWeeklyTask::GetValue() const {
    if (!IsKnown(Type))
        return 0;
    return Type == CatchFishWeight ? Weight : static_cast<float>(Count);
}

std::string GuildWeeklyTask::GetInfo() const {
    return Describe(*this, "<color=white>", "</color>");
}

std::string GuildWeeklyTask::GetInfoWithoutColors() const {
    return Describe(*this, "", "");
}

std::string GuildWeeklyTask::ToLocGuildTask(int number) const {
    if (!IsKnown(Type))
        return kUnknown;
    const float target = GetValue();
    // Applies to challenge 16 alone and needs more than the target: at 10 of 10 the fraction is
    // still shown, at 11 the word. Earlier challenges keep the fraction, capped by the min below,
    // so 12 of 10 reads 10/10.
    if (number == kTasksInWeek && CurrentValue > target)
        return LocalText("Completed");
    const std::string condition = Condition(*this);
    return Work(*this) + ": <color=white>" + (condition.empty() ? "" : " " + condition + " ") + "(" +
           Number(std::min(CurrentValue, target)) + "/" + Number(target) + " " + Unit(*this) + ")</color>";
}

} // namespace game
