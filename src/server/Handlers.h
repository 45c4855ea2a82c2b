#pragma once

#include "server/HandledMessages.h"
#include "server/World.h"

#include <optional>
#include <string>
#include <vector>

namespace server {

struct Outcome {
    /// What is to be said to whom. Empty when the handler failed.
    std::vector<Outgoing> messages;
    /// False: the disk is full, say. The client must hear that the server can't go on.
    bool isStored = true;
};

/// Finds the handler of a client's message in the one table of handlers and runs it. What it stored is undone
/// when it fails; nothing a client sends ends the server. A message that was handled before gets the same
/// answers and changes nothing.
Outcome HandleMessage(World& world, Session& session, const engine::Json& message, const MessageName& name);

/// A client is gone.
void HandleClosed(World& world, ConnectionId connection);

/// The scripts that the game calls over plain HTTP. Nothing when there is no such script.
std::optional<std::string> HandlePost(World& world, const std::string& path, const std::string& body);

/// The news with their pictures. Nothing when there is no such page.
std::optional<std::string> HandleGet(World& world, const std::string& path, const std::string& host);

} // namespace server
