#pragma once

#include "game/net/ICloudHandler.h"

namespace game::GameLogic::Clouds::Tables {

/// The titles that the player may carry. The server opens them.
class Titles : public ICloudHandler {
public:
    void DataHandler(const engine::Json& rows) override;
};

} // namespace game::GameLogic::Clouds::Tables
