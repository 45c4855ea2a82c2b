#pragma once

#include "engine/base/Event.h"
#include "game/net/ICloudHandler.h"
#include "game/records/Records.h"

namespace game::GameLogic::Clouds::Tables {

/// The daily and weekly quests.
class Quests : public ICloudHandler {
public:
    /// The save record's two lists of quests are new.
    engine::Event<> OnQuestsReceived;

    void DataHandler(const engine::Json& rows) override;

    static void UpdateQuest(const QuestData& quest);
    /// The quest's number in messages; the server tells quests apart by it alone.
    static int GetQuestTypeId(const QuestData& quest);
};

} // namespace game::GameLogic::Clouds::Tables
