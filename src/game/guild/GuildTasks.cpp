/*
 * Keeps the day's list of tasks and moves the player's taken ones forward. SetTasks fills the
 * list, FreeTasks offers what is left of it, and TakeTask copies one into a slot of the saved
 * data. From then on AddValue works on that copy, not on the list. Changes to a slot are passed to
 * GuildDailyTasks first and announced through OnActiveTasksChanged last, so listeners find the
 * slot already updated.
 */
#include "game/guild/GuildTasks.h"

#include "game/core/Shortcuts.h"
#include "game/guild/GuildDailyTasks.h"
#include "game/platform/IAnalytics.h"
#include "game/platform/OrvexSDK.h"
#include "game/platform/StoredData.h"

#include <array>

namespace game {
namespace {

constexpr std::size_t kVipSlot = 1;
// Stands for a catch without a weight. Fits has to test for it, since -1 would otherwise be below
// any positive limit.
constexpr float kNoWeight = -1;

/// By `GuildTaskType`; the difficulty follows.
constexpr std::array kGoals{"TakeGuildTaskCaughtFish", "TakeGuildTaskCaughtFishTarget",
                            "TakeGuildTaskCaughtFishWeight", "TakeGuildTaskCaughtFishWeightTarget",
                            "TakeGuildTaskCaughtFishWeightLess"};

bool Fits(const GuildTask& task, GuildTaskType type, const std::string& target, float weight) {
    if (task.IsEmptyTask() || task.IsComplete || task.Type != type)
        return false;
    switch (type) {
    case GuildTaskType::CatchFishCountWithTarget:
    case GuildTaskType::CatchFishWeightWithTarget:
        return task.TargetName == target;
    case GuildTaskType::CatchFishLessThanWeight:
        return weight != kNoWeight && weight < task.Weight;
    default:
        return true;
    }
}

} // namespace

void GuildTasks::SetTasks(const engine::Json& rows) {
    tasks_.clear();
    for (const auto& row : rows)
        if (const GuildTask task = GuildDailyTasks::ReadTask(row); !task.IsEmptyTask())
            tasks_.push_back(task);
}

// The pointers lead into tasks_, so they are good only until the next SetTasks.
std::vector<const GuildTask*> GuildTasks::FreeTasks() const {
    std::vector<const GuildTask*> tasks;
    for (const GuildTask& task : tasks_)
        if (!task.Equals(ActiveTask(0)) && !task.Equals(ActiveTask(1)))
            tasks.push_back(&task);
    return tasks;
}

// The reference leads into the saved data, so writing through it changes the save. A slot beyond
// the stored tasks makes at() throw.
GuildTask& GuildTasks::ActiveTask(std::size_t slot) {
    auto& tasks = Saved().ActiveTasks;
    if (tasks.size() < kSlots)
        tasks.resize(kSlots); // a save from before there were tasks
    return tasks.at(slot);
}

bool GuildTasks::IsOpen(std::size_t slot) {
    return slot != kVipSlot || Saved().IsVIP;
}

// Does nothing if the slot is closed or still holds a task; a task is not replaced.
void GuildTasks::TakeTask(const GuildTask& task, std::size_t slot) {
    GuildTask& taken = ActiveTask(slot);
    if (!IsOpen(slot) || !taken.IsEmptyTask())
        return;
    taken = task;
    GuildDailyTasks::UpdateTask(taken, static_cast<int>(slot));
    auto& analytics = *OrvexSDK::Analytics();
    analytics.ReachGoal("TakeGuildTask");
    // The type is the index into kGoals: index 1 with difficulty 2 reports
    // "TakeGuildTaskCaughtFishTarget2". A new type needs its entry there, or at() throws.
    analytics.ReachGoal(kGoals.at(static_cast<std::size_t>(taken.Type)) +
                        std::to_string(static_cast<int>(taken.Difficulty)));
    OnActiveTasksChanged();
}

void GuildTasks::AddValue(GuildTaskType type, float value, const std::string& target, float weight) {
    for (std::size_t slot = 0; slot < kSlots; ++slot) {
        GuildTask& task = ActiveTask(slot);
        if (!Fits(task, type, target, weight))
            continue;
        task.CurrentValue += value;
        if (task.IsCompleted()) {
            task.IsComplete = true;
            OrvexSDK::Analytics()->ReachGoal("CompleteGuildTask");
        }
        GuildDailyTasks::UpdateValueTask(task, static_cast<int>(slot));
        // Stops at the first fit, so one catch isn't counted twice. With two equal tasks for 5
        // fish, the first five catches go to slot 0; Fits then rejects it as complete and the
        // sixth goes to slot 1.
        return OnActiveTasksChanged();
    }
}

} // namespace game
