#pragma once

#include "engine/base/Json.h"
#include "game/platform/IServerConfig.h"

#include <map>
#include <optional>
#include <string>

namespace game::GameLogic {

/// The settings that the game server hands out. Owned by `NetworkManager`.
class ServerRemoteConfig : public IServerConfig {
public:
    enum class SRemoteConfigType { GetConfig = 1, GetKey = 2 };

    [[nodiscard]] static engine::Json MakeRequest();
    void GetConfig() const override;
    void Handlers(const engine::Json& message);
    [[nodiscard]] std::optional<std::string> GetKey(const std::string& key) const override;

private:
    std::map<std::string, std::string> config_;
};

} // namespace game::GameLogic
