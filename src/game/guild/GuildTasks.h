#pragma once

#include "engine/base/Event.h"
#include "engine/base/Json.h"
#include "game/records/Records.h"

#include <cstddef>
#include <string>
#include <vector>

namespace game {

/// The guild's tasks of the day, and the two that the player has taken from them: `StoredData::ActiveTasks`.
class GuildTasks {
public:
    /// The second slot is for VIPs.
    static constexpr std::size_t kSlots = 2;

    [[nodiscard]] const std::vector<GuildTask>& Tasks() const { return tasks_; }
    void SetTasks(const engine::Json& rows);
    /// Those that the player hasn't taken.
    [[nodiscard]] std::vector<const GuildTask*> FreeTasks() const;

    [[nodiscard]] static GuildTask& ActiveTask(std::size_t slot);
    [[nodiscard]] static bool IsOpen(std::size_t slot);
    void TakeTask(const GuildTask& task, std::size_t slot);
    /// Advances the first task of this kind that the catch fits. `target`: a species' Russian name.
    void AddValue(GuildTaskType type, float value, const std::string& target, float weight);

    /// The player's own tasks, or how far they are.
    engine::Event<> OnActiveTasksChanged;

private:
    std::vector<GuildTask> tasks_;
};

} // namespace game
