#pragma once

#include "engine/base/Event.h"
#include "engine/base/Json.h"
#include "game/Namespaces.h"

#include <map>
#include <optional>
#include <string>

namespace game::GameLogic {

/// The settings that the game server hands out at every connection. Owned by `NetworkManager`.
class ServerRemoteConfig {
public:
    enum class SRemoteConfigType { GetConfig = 1, GetKey = 2 };

    /// After each received configuration.
    engine::Event<> OnConfigReceived;

    [[nodiscard]] static engine::Json MakeRequest();
    void GetConfig() const;
    void Handlers(const engine::Json& message);
    /// Nothing when the last configuration lacks the key.
    [[nodiscard]] std::optional<std::string> GetKey(const std::string& key) const;

private:
    std::map<std::string, std::string> config_;
};

} // namespace game::GameLogic
