#pragma once

#include "game/net/Cloud.h"
#include "game/net/CloudValue.h"
#include "game/net/NetworkManager.h"
#include "game/net/PacketTypes.h"

namespace game {

/// A message to one of the server's tables, its fields in their order.
template <typename... Fields>
engine::Json MakeCloudMessage(Cloud::Packet table, const Fields&... fields) {
    auto message = engine::Json::array();
    message.push_back(ToCloudValue(PacketTypes::cloudMessage));
    message.push_back(ToCloudValue(table));
    (message.push_back(ToCloudValue(fields)), ...);
    return message;
}

/// Does nothing without a server link.
template <typename... Fields>
void SendCloudMessage(Cloud::Packet table, const Fields&... fields) {
    if (auto* link = NetworkManager::Instance())
        link->SendData(MakeCloudMessage(table, fields...));
}

} // namespace game
