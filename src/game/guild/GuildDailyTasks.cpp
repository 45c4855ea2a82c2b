/*
 * Carries the player's guild tasks between the server's rows and the slots of GuildTasks. Incoming
 * rows pass through ReadTask into the slots by position; the two update methods send a slot back,
 * one with the progress alone, the other with the whole task.
 */
#include "game/guild/GuildDailyTasks.h"

#include "game/guild/GuildTasks.h"
#include "game/net/CRUDType.h"
#include "game/net/CloudMessage.h"

#include <algorithm>

namespace game::GameLogic::Clouds::Tables {

using engine::Json;
using engine::json::At;
using engine::json::ToInt;
using engine::json::ToText;

namespace {

constexpr int kEmptySlot = 1; // the kinds of tasks come after it
constexpr int kFirstType = 2;

} // namespace

GuildTask GuildDailyTasks::ReadTask(const Json& row) {
    GuildTask task;
    // A row without a type counts as an empty slot.
    const int type = ToInt(At(row, "task_type"), kEmptySlot);
    if (type == kEmptySlot) {
        task.Difficulty = GuildTaskDifficulty::Easy;
        return task;
    }
    // The server's type 2 is the first kind, 0 here; a number past the last known kind becomes the
    // last one. UpdateTask adds the 2 again.
    task.Type = static_cast<GuildTaskType>(
        std::clamp(type - kFirstType, 0, static_cast<int>(GuildTaskType::CatchFishLessThanWeight)));
    task.Difficulty = static_cast<GuildTaskDifficulty>(std::clamp(ToInt(At(row, "difficulty")) + 1, 1, 3));
    task.TargetName = ToText(At(row, "target_name"));
    task.FishName = ToText(At(row, "fish_name"));
    task.Weight = engine::json::ToFloat(At(row, "weight"));
    task.Count = ToInt(At(row, "count"));
    task.Reward = ToInt(At(row, "reward"));
    task.CurrentValue = engine::json::ToFloat(At(row, "current_value"));
    task.IsComplete = engine::json::ToBool(At(row, "is_completed"));
    return task;
}

void GuildDailyTasks::DataHandler(const Json& rows) {
    // Surplus rows are ignored, and with too few the remaining slots keep their tasks. A reply
    // that is no array changes nothing.
    for (std::size_t i = 0; rows.is_array() && i < std::min(rows.size(), GuildTasks::kSlots); ++i)
        GuildTasks::ActiveTask(i) = ReadTask(rows[i]);
}

void GuildDailyTasks::UpdateValueTask(const GuildTask& task, int slot) {
    SendCloudMessage(Cloud::Packet::guildDailyTask, CRUDType::Update, slot, task.CurrentValue,
                     task.IsComplete);
}

void GuildDailyTasks::UpdateTask(const GuildTask& task, int slot) {
    SendCloudMessage(Cloud::Packet::guildDailyTask, CRUDType::Update,
                     static_cast<int>(task.Type) + kFirstType, task.Difficulty, task.TargetName,
                     task.FishName, task.Weight, task.Count, task.Reward, task.CurrentValue, task.IsComplete,
                     slot);
}

} // namespace game::GameLogic::Clouds::Tables
