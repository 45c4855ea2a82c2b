/*
 * Turns a save record into text and back in three layers: the record as JSON, a JSON wrapper
 * around that text, and a binary frame around any text. The layers are independent, so a caller
 * undoes just those it applied, in reverse order.
 */
#include "game/platform/SaveFormat.h"

#include "engine/base/Json.h"
#include "game/core/RecordJson.h"
#include "game/platform/StoredData.h"

#include <cstdint>

namespace game::Orvex {

using engine::Json;
namespace json = engine::json;

namespace {

// Header record: root id 1, header id -1, version 1.0; then the text as object 1; then the end.
constexpr std::string_view
    kBeforeLength("\x00\x01\x00\x00\x00\xFF\xFF\xFF\xFF\x01\x00\x00\x00\x00\x00\x00\x00"
                  "\x06\x01\x00\x00\x00",
                  22);
constexpr char kEnd = '\x0B';

} // namespace

std::string SaveFormat::ToRecordText(const StoredData& data) {
    return json::Print(ToJson(data));
}

std::optional<StoredData> SaveFormat::FromRecordText(std::string_view text, StoredData base) {
    const auto record = json::Parse(text);
    // What has no "Check" is an answer or a message, not a record.
    if (!record || !record->is_object() || !record->contains("Check"))
        return std::nullopt;
    // `base` is this function's own copy, so the caller's record does not change.
    FromJson(*record, base);
    return base;
}

std::string SaveFormat::Wrap(const std::string& recordText) {
    Json wrapper;
    // The record goes in as a string, not as a nested object, so what `Unwrap` returns must be
    // parsed once more.
    wrapper["keys"] = Json::array({Json{{"key", "_save"}, {"value", recordText}}});
    return json::Print(wrapper);
}

std::optional<std::string> SaveFormat::Unwrap(std::string_view wrapper) {
    const auto parsed = json::Parse(wrapper);
    if (!parsed)
        return std::nullopt;
    const Json& value = json::At(json::At(json::At(*parsed, "keys"), std::size_t{0}), "value");
    return value.is_string() ? std::optional(value.get<std::string>()) : std::nullopt;
}

std::string SaveFormat::SerializeString(std::string_view text) {
    std::string bytes(kBeforeLength);
    auto length = static_cast<std::uint32_t>(text.size());
    // Seven bits go into each byte, lowest first, and the high bit says that more follow. A length
    // of 300 becomes AC 02.
    for (; length >= 0x80; length >>= 7)
        bytes += static_cast<char>((length & 0x7F) | 0x80);
    bytes += static_cast<char>(length);
    bytes += text;
    bytes += kEnd;
    return bytes;
}

std::optional<std::string> SaveFormat::DeserializeString(std::string_view bytes) {
    if (!bytes.starts_with(kBeforeLength))
        return std::nullopt;
    bytes.remove_prefix(kBeforeLength.size());
    std::uint64_t length = 0;
    for (int shift = 0;; shift += 7) {
        // Five length bytes at most (shifts 0 to 28). The 64-bit `length` holds all their bits.
        if (bytes.empty() || shift > 28)
            return std::nullopt;
        const auto byte = static_cast<std::uint8_t>(bytes.front());
        bytes.remove_prefix(1);
        length |= std::uint64_t{byte & 0x7Fu} << shift;
        if (byte < 0x80)
            break;
    }
    // The first test keeps `bytes[length]` in range: a text of 5 bytes needs at least 6 here.
    if (length >= bytes.size() || bytes[length] != kEnd)
        return std::nullopt;
    return std::string(bytes.substr(0, length));
}

} // namespace game::Orvex
