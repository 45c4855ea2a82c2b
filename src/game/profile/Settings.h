#pragma once

#include "engine/base/Event.h"
#include "game/net/ICloudHandler.h"

namespace game::GameLogic::Clouds::Tables {

/// Language, sound switches and volumes.
class Settings : public ICloudHandler {
public:
    /// The save record has the server's settings; with the rows as they came.
    engine::Event<const engine::Json&> OnSettingsReceived;

    void DataHandler(const engine::Json& rows) override;

    /// Sends the settings as the save record has them now.
    static void SetValues();
};

} // namespace game::GameLogic::Clouds::Tables
