#pragma once

#include "game/net/ICloudHandler.h"
#include "game/records/Records.h"

namespace game::GameLogic::Clouds::Tables {

/// The daily and weekly quests.
class Quests : public ICloudHandler {
public:
    void DataHandler(const engine::Json& rows) override;

    static void UpdateQuest(const QuestData& quest);
    /// The quest's number in messages; the server tells quests apart by it alone.
    static int GetQuestTypeId(const QuestData& quest);
};

} // namespace game::GameLogic::Clouds::Tables
