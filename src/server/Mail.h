#pragma once

#include "server/World.h"

#include <cstdint>

namespace server {

/// A letter that each player reads in his own language: the game has the texts by their key, the server sends
/// what belongs into them.
struct Mail {
    const char* key = "";
    engine::Json values = engine::Json::object();
    engine::Json reward; // null: none
    std::int64_t feedbackId = 0;
};

void SendMail(World& world, std::int64_t playerId, const Mail& mail);

/// The welcome, and one letter of each other kind where the world has neighbours.
void SendFirstMails(World& world, std::int64_t playerId);

} // namespace server
