#pragma once

#include "game/net/Cloud.h"
#include "game/net/Message.h"

namespace game {

/// A message to one of the server's tables, its fields in their order.
template <typename... Fields>
engine::Json MakeCloudMessage(Cloud::Packet table, const Fields&... fields) {
    return MakeMessage(PacketTypes::cloudMessage, table, fields...);
}

/// Does nothing without a server link.
template <typename... Fields>
void SendCloudMessage(Cloud::Packet table, const Fields&... fields) {
    SendMessage(PacketTypes::cloudMessage, table, fields...);
}

} // namespace game
