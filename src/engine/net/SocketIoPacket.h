#pragma once

#include <chrono>
#include <cstdint>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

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

/// What a server says when it has handled a message: the packet `43<number>[["name",...],...]`.
struct Receipt {
    std::uint64_t number = 0;
    /// What it answered, in order.
    std::vector<Event> answers;
};

// A client that wants to lose nothing names itself when it connects: `40{"sender":"..."}`. A server that
// knows such names replies `40{"receipts":true,...}`. From then on the client numbers its events, and repeats
// on the next connection what hasn't been confirmed. Servers that don't know the names are not bothered.

/// Twenty letters that nobody guesses.
std::string MakeName();
/// `auth` with the sender's name.
std::string AddSender(std::string_view auth, const std::string& name);
/// Empty when the client doesn't name itself.
std::string ParseSender(std::string_view auth);
bool PromisesReceipts(std::string_view payload);
/// `42["name",...]` becomes `42<number>["name",...]`.
std::string AskForReceipt(std::string_view eventPacket, std::uint64_t number);
std::optional<Receipt> ParseReceipt(std::string_view text);

/// The longest silence that the server's handshake allows.
std::optional<std::chrono::milliseconds> ParseHeartbeat(std::string_view handshake);

/// Says why the server refused the client.
std::string ParseRefusal(std::string_view payload);

} // namespace engine::socketio
