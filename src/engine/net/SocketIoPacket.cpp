/*
 * Builds the texts that a Socket.IO client sends and reads those it gets back. Events are checked
 * by the JSON parser and then cut and joined as plain text, so the searches in MakeEventPacket and
 * ParseEvent rely on IsJsonArray having agreed first. No state is kept between calls. Unreadable
 * text from the other end gives an empty result or a fallback rather than an exception.
 */
#include "engine/net/SocketIoPacket.h"

#include "engine/base/Json.h"

#include <algorithm>
#include <charconv>
#include <random>

namespace engine::socketio {
namespace {

using std::chrono::milliseconds;

/// A server that asks for a longer silence than this is not taken seriously.
constexpr milliseconds kLargestHeartbeat = std::chrono::hours(1);
constexpr const char* kJsonSpace = " \t\r\n";
constexpr const char* kSender = "sender";

bool IsJsonArray(std::string_view text) {
    // The parser takes a zero byte for the end of the text, so what follows one would go unchecked.
    if (text.find('\0') != text.npos || !Json::accept(text))
        return false;
    // Accepted text holds at least one value, so the search can't come back with npos.
    return text[text.find_first_not_of(kJsonSpace)] == '[';
}

} // namespace

std::optional<std::string> MakeEventPacket(std::string_view name, std::string_view arguments) {
    if (!IsJsonArray(arguments))
        return std::nullopt;
    // The rest keeps its closing bracket, which also closes the packet. For the name "data",
    // `[7,"x"]` leaves `7,"x"]` and gives `42["data",7,"x"]`; `[]` needs no comma and gives
    // `42["data"]`.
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

    // Steps over a backslash together with the character after it, so an escaped quote doesn't end
    // the name. The loop needs no bounds check because valid JSON has a closing quote.
    std::size_t nameEnd = nameStart + 1;
    while (text[nameEnd] != '"')
        nameEnd += text[nameEnd] == '\\' ? 2 : 1;
    ++nameEnd;

    // After the name comes a comma or the closing bracket. `["data",7]` leaves `7]`, which becomes
    // `[7]` below, while `["data"]` leaves `]` and becomes `[]`.
    std::string_view rest = text.substr(text.find_first_not_of(kJsonSpace, nameEnd));
    if (rest.front() == ',')
        rest.remove_prefix(1);
    // Only the name goes through the parser again, to resolve its escapes.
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
    // Less than one millisecond would be cut to 0, which the session takes for "no handshake yet".
    // The upper limit also keeps the cast in range. For example, 25000 and 20000 give 45000.
    if (total < 1 || total > kLargestHeartbeat.count())
        return std::nullopt;
    return milliseconds(static_cast<milliseconds::rep>(total));
}

std::string MakeName() {
    constexpr std::string_view kLetters = "0123456789abcdefghijklmnopqrstuvwxyz";
    std::random_device random;
    std::string name(20, ' ');
    std::generate(name.begin(), name.end(), [&] { return kLetters[random() % kLetters.size()]; });
    return name;
}

std::string AddSender(std::string_view auth, const std::string& name) {
    Json fields = Json::parse(auth, nullptr, /*allow_exceptions=*/false);
    // Auth that is no JSON object goes out unchanged, so the client then stays unnamed. In an
    // object, an existing "sender" is overwritten.
    if (!fields.is_object())
        return std::string(auth);
    fields[kSender] = name;
    return fields.dump(-1, ' ', false, Json::error_handler_t::replace);
}

std::string ParseSender(std::string_view auth) {
    constexpr std::size_t kLongestName = 40;
    const auto fields = json::Parse(auth);
    const std::string name = fields ? json::ToText(json::At(*fields, kSender)) : std::string();
    // A name that is too long counts as none; it isn't shortened, since two long names could then
    // become the same.
    return name.size() <= kLongestName ? name : std::string();
}

bool PromisesReceipts(std::string_view payload) {
    const auto fields = json::Parse(payload);
    return fields && json::ToBool(json::At(*fields, "receipts"));
}

std::string AskForReceipt(std::string_view eventPacket, std::uint64_t number) {
    // Drops the leading "42" and puts it back before the number: 12 turns `42["data",7]` into
    // `4212["data",7]`. The packet must have at least those two characters.
    return "42" + std::to_string(number) + std::string(eventPacket.substr(2));
}

std::optional<Receipt> ParseReceipt(std::string_view text) {
    Receipt receipt;
    const char* end = text.data() + text.size();
    const auto digits = std::from_chars(text.data(), end, receipt.number);
    // Without digits the pointer stays at the start, so this cut is valid even before the error is
    // checked. `12[["data",7]]` gives number 12 and the rest `[["data",7]]`.
    const std::string_view rest = text.substr(static_cast<std::size_t>(digits.ptr - text.data()));
    if (digits.ec != std::errc() || !IsJsonArray(rest))
        return std::nullopt;
    const auto answers = json::Parse(rest);
    if (!answers)
        return std::nullopt;
    // An answer that isn't an event is skipped, and the receipt still counts for its number.
    for (const Json& answer : *answers)
        if (auto event = ParseEvent(json::Print(answer)))
            receipt.answers.push_back(std::move(*event));
    return receipt;
}

std::string ParseRefusal(std::string_view payload) {
    const Json fields = Json::parse(payload, nullptr, /*allow_exceptions=*/false);
    const auto message = fields.is_object() ? fields.find("message") : fields.end();
    const bool readable = message != fields.end() && message->is_string();
    return "refused by the server" + (readable ? ": " + message->get<std::string>() : "");
}

} // namespace engine::socketio
