#pragma once

#include "server/World.h"

#include <optional>
#include <string>

namespace server {

/// Finds the handler of a client's message in the one table of handlers and runs it. What it stored is undone
/// when it fails; nothing a client sends ends the server.
void HandleMessage(World& world, Session& session, const engine::Json& message);

/// A client is gone.
void HandleClosed(World& world, ConnectionId connection);

/// The scripts that the game calls over plain HTTP. Nothing when there is no such script.
std::optional<std::string> HandlePost(World& world, const std::string& path, const std::string& body);

/// The news with their pictures. Nothing when there is no such page.
std::optional<std::string> HandleGet(World& world, const std::string& path, const std::string& host);

} // namespace server
