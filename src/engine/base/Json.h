#pragma once

#include <cstdint>
#include <nlohmann/json.hpp>
#include <optional>
#include <string>
#include <string_view>

namespace engine {

/// Keeps the order of members: to the game server the first member of an object is its type.
using Json = nlohmann::ordered_json;

/// Lenient readers: what is absent or of another kind reads as nothing, 0, false or an empty text. Numbers in
/// texts and texts of numbers are understood. None of them throws.
namespace json {

/// The value, or nothing when the text is no JSON, or nested deeper than anything sensible: copying and
/// printing such a value would use up the stack.
std::optional<Json> Parse(std::string_view text);

/// A member or an item; a shared null when there is none.
const Json& At(const Json& value, std::string_view member);
const Json& At(const Json& value, std::size_t index);

std::int64_t ToInt64(const Json& value, std::int64_t otherwise = 0);
int ToInt(const Json& value, int otherwise = 0);
float ToFloat(const Json& value, float otherwise = 0);
double ToDouble(const Json& value, double otherwise = 0);
bool ToBool(const Json& value, bool otherwise = false);
/// A text as it is; a number or truth value as JSON writes it; anything else is `otherwise`.
std::string ToText(const Json& value, std::string otherwise = {});

/// The node's own JSON text: a text stays in its quotes. Two spaces of indent when asked for.
std::string Print(const Json& value, int indent = -1);

/// A number that is written with the fewest digits that give the same 32-bit value: 0.123, not 0.12300000338.
/// Whole values keep ".0".
Json FromFloat(float value);

} // namespace json
} // namespace engine
