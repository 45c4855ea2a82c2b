#pragma once

#include "engine/base/Json.h"
#include "game/Namespaces.h"

namespace game::GameLogic::Clouds::Tables {

/// One of the server's tables as the client sees it. Main thread.
///
/// The writers of all tables are static: they only send, change nothing here and await no answer. Without a
/// server link they do nothing.
class ICloudHandler {
public:
    virtual ~ICloudHandler() = default;
    /// Takes the table's rows, or what the server pushed.
    virtual void DataHandler(const engine::Json& data) = 0;
    /// Takes the server's answer to a change.
    virtual void CRUDHandler(const engine::Json& /*reply*/) {}
};

} // namespace game::GameLogic::Clouds::Tables
