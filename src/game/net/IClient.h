#pragma once

#include "engine/base/Json.h"

#include <string>

namespace game {

/// The way messages travel to the server and back.
class IClient {
public:
    virtual ~IClient() = default;
    /// Returns at once; only the first call counts.
    virtual void Connect(const std::string& url) = 0;
    virtual void Disconnect() = 0;
    /// Sends one message: an array or an object. Does nothing before `Connect` and after `Disconnect`.
    virtual void SendData(const engine::Json& message) = 0;
    /// What is sent arrives, once, and so does its answer, however often the connection breaks.
    [[nodiscard]] virtual bool IsReliable() const { return false; }
};

} // namespace game
