/*
 * Wraps nlohmann's JSON so that reading does not throw on odd data. Parse refuses bad or too
 * deeply nested text, At walks into the value, and the To functions convert what it finds or fall
 * back to the caller's default. Most of the numeric ones share Number, which also understands
 * truth values and texts.
 */
#include "engine/base/Json.h"

#include <charconv>
#include <cmath>
#include <limits>

namespace engine::json {
namespace {

// At hands out references to this one value, so lookups can be chained through absent members
// without a check in between.
const Json kNull;

/// Reads the number at the start of a text, decimal point or comma.
std::optional<double> NumberIn(std::string text) {
    for (char& character : text)
        if (character == ',')
            character = '.';
    // from_chars accepts neither leading blanks nor a plus sign, so they are skipped first. It
    // ignores what follows the number: " 12,5 kg" reads as 12.5.
    const auto start = text.find_first_not_of(" \t+");
    if (start == std::string::npos)
        return std::nullopt;
    double number = 0;
    const auto result = std::from_chars(text.data() + start, text.data() + text.size(), number);
    if (result.ec != std::errc{})
        return std::nullopt;
    return number;
}

std::optional<double> Number(const Json& value) {
    if (value.is_number())
        return value.get<double>();
    if (value.is_boolean())
        return value.get<bool>() ? 1 : 0;
    if (value.is_string())
        return NumberIn(value.get<std::string>());
    return std::nullopt;
}

constexpr int kDeepest = 200;

// Scans the raw text before it is parsed, so that no deep value is ever built. Brackets inside
// quotes do not count; 200 open levels pass, the 201st is refused.
bool IsTooDeep(std::string_view text) {
    int depth = 0;
    bool isInText = false;
    for (std::size_t i = 0; i < text.size(); ++i) {
        const char character = text[i];
        // Skips the escaped character, or else \" would seem to end the text.
        if (isInText && character == '\\')
            ++i;
        else if (character == '"')
            isInText = !isInText;
        else if (!isInText && (character == '[' || character == '{') && ++depth > kDeepest)
            return true;
        else if (!isInText && (character == ']' || character == '}'))
            --depth;
    }
    return false;
}

} // namespace

std::optional<Json> Parse(std::string_view text) {
    if (IsTooDeep(text))
        return std::nullopt;
    // The last argument turns exceptions off; a failure comes back as a discarded value instead.
    auto value = Json::parse(text, nullptr, false);
    if (value.is_discarded())
        return std::nullopt;
    return value;
}

const Json& At(const Json& value, std::string_view member) {
    if (!value.is_object())
        return kNull;
    const auto found = value.find(member);
    return found == value.end() ? kNull : *found;
}

const Json& At(const Json& value, std::size_t index) {
    return value.is_array() && index < value.size() ? value[index] : kNull;
}

std::int64_t ToInt64(const Json& value, std::int64_t otherwise) {
    // Must come before the integer case, which is true for unsigned numbers as well and would wrap
    // those above the signed maximum.
    if (value.is_number_unsigned()) {
        const auto number = value.get<std::uint64_t>();
        return number <= static_cast<std::uint64_t>(std::numeric_limits<std::int64_t>::max())
                   ? static_cast<std::int64_t>(number)
                   : otherwise;
    }
    if (value.is_number_integer())
        return value.get<std::int64_t>();
    if (value.is_string()) { // not through double: ids are longer than its digits
        const auto& text = value.get_ref<const std::string&>();
        std::int64_t number = 0;
        const auto result = std::from_chars(text.data(), text.data() + text.size(), number);
        // Only a text that is a whole number to its end counts here; "12.7" goes on to Number and
        // is cut to 12.
        if (result.ec == std::errc{} && result.ptr == text.data() + text.size())
            return number;
    }
    const auto number = Number(value);
    // The limit lies just below 2^63, beyond which the cast is undefined. Written as a negation,
    // it also turns NaN away.
    if (!number || !(std::abs(*number) < 9.2e18))
        return otherwise;
    return static_cast<std::int64_t>(*number);
}

int ToInt(const Json& value, int otherwise) {
    const auto number = ToInt64(value, otherwise);
    // Does not wrap: 3'000'000'000 gives `otherwise`.
    if (number < std::numeric_limits<int>::min() || number > std::numeric_limits<int>::max())
        return otherwise;
    return static_cast<int>(number);
}

float ToFloat(const Json& value, float otherwise) {
    const auto number = Number(value);
    return number && std::abs(*number) <= std::numeric_limits<float>::max() ? static_cast<float>(*number)
                                                                            : otherwise;
}

double ToDouble(const Json& value, double otherwise) {
    const auto number = Number(value);
    return number && std::isfinite(*number) ? *number : otherwise;
}

bool ToBool(const Json& value, bool otherwise) {
    if (value.is_string()) {
        const auto& text = value.get_ref<const std::string&>();
        if (text == "true" || text == "True")
            return true;
        if (text == "false" || text == "False")
            return false;
    }
    // Other texts count as numbers: "1" is true, "0" is false and "yes" gives `otherwise`.
    const auto number = Number(value);
    return number ? *number != 0 : otherwise;
}

std::string ToText(const Json& value, std::string otherwise) {
    if (value.is_string())
        return value.get<std::string>();
    if (value.is_number() || value.is_boolean())
        return Print(value);
    return otherwise;
}

std::string Print(const Json& value, int indent) {
    // Broken UTF-8 is written as replacement characters; by default dump would throw.
    return value.dump(indent, ' ', false, Json::error_handler_t::replace);
}

Json FromFloat(float value) {
    if (!std::isfinite(value))
        return 0.0;
    // The detour through text matters: a direct cast to double would keep the float's rounding
    // error and print it as extra digits.
    char digits[32];
    const auto end = std::to_chars(digits, digits + sizeof digits, value).ptr;
    double shortest = 0;
    std::from_chars(digits, end, shortest);
    return shortest;
}

} // namespace engine::json
