#pragma once

#include "game/net/ICloudHandler.h"
#include "game/records/Records.h"

namespace game::GameLogic::Clouds::Tables {

/// The two guild tasks that the player works on today.
class GuildDailyTasks : public ICloudHandler {
public:
    void DataHandler(const engine::Json& rows) override;
    /// Of the player's slots and of the day's board alike.
    static GuildTask ReadTask(const engine::Json& row);

    /// `slot` counts from 0.
    static void UpdateValueTask(const GuildTask& task, int slot);
    static void UpdateTask(const GuildTask& task, int slot);
};

} // namespace game::GameLogic::Clouds::Tables
