#include "engine/net/SocketIoPacket.h"

#include "engine/base/Json.h"

namespace engine::socketio {
namespace {

using std::chrono::milliseconds;

/// A server that asks for a longer silence than this is not taken seriously.
constexpr milliseconds kLargestHeartbeat = std::chrono::hours(1);
constexpr const char* kJsonSpace = " \t\r\n";

bool IsJsonArray(std::string_view text) {
    // The parser takes a zero byte for the end of the text, so what follows one would go unchecked.
    if (text.find('\0') != text.npos || !Json::accept(text))
        return false;
    return text[text.find_first_not_of(kJsonSpace)] == '[';
}

} // namespace

std::optional<std::string> MakeEventPacket(std::string_view name, std::string_view arguments) {
    if (!IsJsonArray(arguments))
        return std::nullopt;
    const std::string_view rest = arguments.substr(arguments.find('[') + 1);
    const bool empty = rest[rest.find_first_not_of(kJsonSpace)] == ']';

    std::string packet = "42[" + Json(name).dump(-1, ' ', false, Json::error_handler_t::replace);
    packet += empty ? "" : ",";
    packet += rest;
    return packet;
}

std::optional<Event> ParseEvent(std::string_view text) {
    if (!IsJsonArray(text))
        return std::nullopt;
    const std::size_t nameStart = text.find_first_not_of(kJsonSpace, text.find('[') + 1);
    if (text[nameStart] != '"')
        return std::nullopt;

    std::size_t nameEnd = nameStart + 1;
    while (text[nameEnd] != '"')
        nameEnd += text[nameEnd] == '\\' ? 2 : 1;
    ++nameEnd;

    std::string_view rest = text.substr(text.find_first_not_of(kJsonSpace, nameEnd));
    if (rest.front() == ',')
        rest.remove_prefix(1);
    const Json name = Json::parse(text.substr(nameStart, nameEnd - nameStart));
    Event event{name.get<std::string>(), "["};
    event.arguments += rest;
    return event;
}

std::optional<milliseconds> ParseHeartbeat(std::string_view handshake) {
    const Json fields = Json::parse(handshake, nullptr, /*allow_exceptions=*/false);
    if (!fields.is_object())
        return std::nullopt;

    double total = 0;
    for (const char* name : {"pingInterval", "pingTimeout"}) {
        const auto field = fields.find(name);
        if (field == fields.end() || !field->is_number())
            return std::nullopt;
        total += field->get<double>();
    }
    if (total < 1 || total > kLargestHeartbeat.count())
        return std::nullopt;
    return milliseconds(static_cast<milliseconds::rep>(total));
}

std::string ParseRefusal(std::string_view payload) {
    const Json fields = Json::parse(payload, nullptr, /*allow_exceptions=*/false);
    const auto message = fields.is_object() ? fields.find("message") : fields.end();
    const bool readable = message != fields.end() && message->is_string();
    return "refused by the server" + (readable ? ": " + message->get<std::string>() : "");
}

} // namespace engine::socketio
