#pragma once

#include "engine/base/Event.h"
#include "game/Namespaces.h"

#include <optional>
#include <string>

namespace game::Orvex {

/// The settings that the game server hands out at every connection.
class IServerConfig {
public:
    virtual ~IServerConfig() = default;

    /// After each received configuration.
    engine::Event<> OnConfigReceived;

    /// Asks for it.
    virtual void GetConfig() const = 0;
    /// Nothing when the last configuration lacks the key.
    [[nodiscard]] virtual std::optional<std::string> GetKey(const std::string& key) const = 0;
};

} // namespace game::Orvex
