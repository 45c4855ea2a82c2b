#pragma once

#include "game/net/ICloudHandler.h"

namespace game::GameLogic::Clouds::Tables {

/// Language, sound switches and volumes.
class Settings : public ICloudHandler {
public:
    void DataHandler(const engine::Json& rows) override;

    /// Sends the settings as the save record has them now.
    static void SetValues();
};

} // namespace game::GameLogic::Clouds::Tables
