#pragma once

#include "game/net/CloudValue.h"
#include "game/net/NetworkManager.h"
#include "game/net/PacketTypes.h"

namespace game {

/// A message to the server, its fields in their order.
template <typename... Fields>
engine::Json MakeMessage(PacketTypes type, const Fields&... fields) {
    auto message = engine::Json::array();
    message.push_back(ToCloudValue(type));
    (message.push_back(ToCloudValue(fields)), ...);
    return message;
}

/// Does nothing without a server link.
template <typename... Fields>
void SendMessage(PacketTypes type, const Fields&... fields) {
    if (auto* link = NetworkManager::Instance())
        link->SendData(MakeMessage(type, fields...));
}

} // namespace game
