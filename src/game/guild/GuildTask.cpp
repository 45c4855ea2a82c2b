/*
 * Turns a guild task into text and tells whether it is done. Target() picks the one number that
 * progress is measured against, and both IsCompleted and the texts use it, so the goal shown is
 * the goal checked. ToString and ToStringWithoutN share Describe and differ in the separator they
 * hand it. ToLocGuildTask builds its own line because it also shows the progress.
 */
#include "engine/base/Culture.h"
#include "engine/base/Text.h"
#include "game/core/Shortcuts.h"
#include "game/fishing/catch/FishingSystem.h"
#include "game/platform/OrvexSDK.h"
#include "game/records/Records.h"

#include <algorithm>
#include <cmath>

namespace game {
namespace {

constexpr std::size_t kLongestFishName = 16;

bool IsWeighed(GuildTaskType type) {
    return type == GuildTaskType::CatchFishWeight || type == GuildTaskType::CatchFishWeightWithTarget;
}

bool IsForOneSpecies(GuildTaskType type) {
    return type == GuildTaskType::CatchFishCountWithTarget ||
           type == GuildTaskType::CatchFishWeightWithTarget;
}

std::string Number(float value) {
    return OrvexSDK::Culture().Format(value);
}

// The two dots come on top of the limit: with 16 letters allowed, a name of 20 becomes 16 + 2 = 18
// long, while one of exactly 16 stays whole.
std::string CompressFishName(const std::string& name, std::size_t letters) {
    return engine::text::Length16(name) <= letters ? name : engine::text::Prefix16(name, letters) + "..";
}

// Without a fishing system there is nothing to translate TargetName with, so the task's own
// FishName is shown.
std::string FishOf(const GuildTask& task) {
    const auto* fishing = FishingSystem::Instance();
    return CompressFishName(fishing ? fishing->GetTranslatedNameByRusName(task.TargetName) : task.FishName,
                            kLongestFishName);
}

std::string Unit(const GuildTask& task) {
    return LocalText(IsWeighed(task.Type) ? "kg" : "pcs");
}

std::string LessThan(const GuildTask& task) {
    return LocalText("weight less than") + " " + Number(task.Weight) + " " + LocalText("kg");
}

std::string Describe(const GuildTask& task, const char* lineEnd) {
    std::string text = LocalText("Fish catch") + lineEnd;
    if (IsForOneSpecies(task.Type))
        text += FishOf(task) + lineEnd;
    text += Number(task.Target()) + " " + Unit(task);
    if (task.Type == GuildTaskType::CatchFishLessThanWeight)
        text += lineEnd + LessThan(task);
    return text;
}

} // namespace

float GuildTask::Target() const {
    return IsWeighed(Type) ? Weight : static_cast<float>(Count);
}

bool GuildTask::IsCompleted() const {
    return CurrentValue >= Target();
}

// CurrentValue and IsComplete are left out, so a taken task still matches its row in the day's
// list after it has advanced. The weight tolerance is relative: about 0.000005 for weights near 5,
// and two zero weights pass as 0 <= 0.
bool GuildTask::Equals(const GuildTask& other) const {
    constexpr float kNear = 1e-6f;
    const float larger = std::max(std::abs(Weight), std::abs(other.Weight));
    return Type == other.Type && Difficulty == other.Difficulty && TargetName == other.TargetName &&
           Count == other.Count && std::abs(Weight - other.Weight) <= kNear * larger;
}

std::string GuildTask::ToString() const {
    return Describe(*this, "\n");
}

std::string GuildTask::ToStringWithoutN() const {
    return Describe(*this, " ");
}

std::string GuildTask::ToLocGuildTask() const {
    // Capped at the target, then rounded to thousandths: 2.34567 of 5 becomes 2346 / 1000 = 2.346,
    // and 6 of 5 shows as 5.
    const double done = std::nearbyint(std::min(CurrentValue, Target()) * 1000.0) / 1000;
    std::string text = LocalText("Fish catch") + ": ";
    if (IsForOneSpecies(Type))
        text += "[" + FishOf(*this) + "] ";
    if (Type == GuildTaskType::CatchFishLessThanWeight)
        text += LessThan(*this) + " ";
    return text + "(" + Number(static_cast<float>(done)) + "/" + Number(Target()) + " " + Unit(*this) + ")";
}

} // namespace game
