/*
 * Requests the settings and keeps the answer as a flat map of texts for `GetKey`. Until an answer
 * has been handled, every key is missing.
 */
#include "game/net/ServerRemoteConfig.h"

#include "game/net/Message.h"

namespace game::GameLogic {

using engine::Json;

Json ServerRemoteConfig::MakeRequest() {
    return MakeMessage(PacketTypes::remoteConfig, SRemoteConfigType::GetConfig);
}

void ServerRemoteConfig::GetConfig() const {
    // Without a network manager the request is dropped, not kept for later.
    if (auto* link = NetworkManager::Instance())
        link->SendData(MakeRequest());
}

void ServerRemoteConfig::Handlers(const Json& message) {
    // The kind is told by its place, behind the message's type.
    if (!message.is_object() || message.size() < 2)
        return;
    const auto kind = engine::json::ToInt(std::next(message.begin()).value());
    if (kind != static_cast<int>(SRemoteConfigType::GetConfig))
        return;
    // Each answer replaces the whole map, so a key it lacks is gone afterwards.
    config_.clear();
    // Texts are kept without quotes, other values as printed JSON: 5 becomes "5".
    for (const auto& [key, value] : engine::json::At(message, "config").items())
        config_[key] = value.is_string() ? value.get<std::string>() : engine::json::Print(value);
    OnConfigReceived();
}

std::optional<std::string> ServerRemoteConfig::GetKey(const std::string& key) const {
    const auto found = config_.find(key);
    return found == config_.end() ? std::nullopt : std::optional(found->second);
}

} // namespace game::GameLogic
