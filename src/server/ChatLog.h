#pragma once

#include "server/World.h"

#include <string>

namespace server {

/// Keeps a line for those who come later; the oldest ones go.
void KeepChatLine(World& world, const std::string& place, const std::string& line);
engine::Json ChatLines(World& world, const std::string& place);
/// What players have said, as this one reads it: a player's own name is green.
engine::Json ChatLinesFor(World& world, const Session& reader, const std::string& place);
/// Before what a player has said.
std::string ChatName(const std::string& name, const char* colour = "yellow");

/// A sentence of the server's own for all members of a guild who are here, and for its history.
void TellGuild(World& world, std::int64_t guildId, const std::string& notice);

/// The guild's history for a member who comes, and for all of them who is here now.
void TellGuildChat(World& world, const Session& session);
void TellMembersOnline(World& world, std::int64_t guildId);

} // namespace server
