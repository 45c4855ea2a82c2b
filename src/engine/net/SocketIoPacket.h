#pragma once

#include <chrono>
#include <optional>
#include <string>
#include <string_view>

/// The text forms of Socket.IO's messages. Used by both ends: the game's client and the game's server.
namespace engine::socketio {

struct Event {
    std::string name;
    /// JSON text of an array.
    std::string arguments;
};

/// Joins name and arguments to the packet `42["name",...]`; nothing when the arguments are no JSON array.
std::optional<std::string> MakeEventPacket(std::string_view name, std::string_view arguments);

/// Splits `["name",...]` as text: building a JSON tree of a long message would take several times as long.
std::optional<Event> ParseEvent(std::string_view text);

/// The longest silence that the server's handshake allows.
std::optional<std::chrono::milliseconds> ParseHeartbeat(std::string_view handshake);

/// Says why the server refused the client.
std::string ParseRefusal(std::string_view payload);

} // namespace engine::socketio
