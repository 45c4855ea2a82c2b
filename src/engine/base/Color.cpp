/*
 * Turns the text of a colour into its four shares. The beginning of the text decides the form: a
 * hash leads to hex digits, "rgb" to the numbers between brackets, and anything else is looked up
 * in a table of names. Text that can't be read gives an empty result, not a default colour.
 */
#include "engine/base/Color.h"

#include <array>
#include <charconv>
#include <string>
#include <utility>

namespace engine {
namespace {

constexpr std::pair<std::string_view, Color> kNames[] = {
    {"transparent", kTransparent},
    {"white", kWhite},
    {"black", kBlack},
    {"red", Color::FromBytes(255, 0, 0)},
    {"green", Color::FromBytes(0, 128, 0)},
    {"lime", Color::FromBytes(0, 255, 0)},
    {"blue", Color::FromBytes(0, 0, 255)},
    {"lightblue", Color::FromBytes(173, 216, 230)},
    {"yellow", Color::FromBytes(255, 235, 4)},
    {"orange", Color::FromBytes(255, 165, 0)},
    {"purple", Color::FromBytes(128, 0, 128)},
    {"magenta", Color::FromBytes(255, 0, 255)},
    {"cyan", Color::FromBytes(0, 255, 255)},
    {"aqua", Color::FromBytes(0, 255, 255)},
    {"grey", Color::FromBytes(128, 128, 128)},
    {"gray", Color::FromBytes(128, 128, 128)},
    {"silver", Color::FromBytes(192, 192, 192)},
    {"brown", Color::FromBytes(165, 42, 42)},
    {"maroon", Color::FromBytes(128, 0, 0)},
    {"navy", Color::FromBytes(0, 0, 128)},
    {"olive", Color::FromBytes(128, 128, 0)},
    {"teal", Color::FromBytes(0, 128, 128)},
    {"gold", Color::FromBytes(255, 215, 0)},
    {"pink", Color::FromBytes(255, 192, 203)},
};

// Short forms are made long by doubling each digit: "f80" becomes "ff8800" and gives the bytes
// 255, 136, 0 and alpha 255.
std::optional<Color> ParseHex(std::string_view digits) {
    std::string full;
    if (digits.size() == 3 || digits.size() == 4)
        for (const char digit : digits)
            full.append(2, digit);
    else
        full = digits;
    if (full.size() != 6 && full.size() != 8)
        return std::nullopt;
    // Six digits fill only the first three, so alpha stays 255.
    std::array<int, 4> bytes{0, 0, 0, 255};
    for (std::size_t i = 0; i * 2 < full.size(); ++i) {
        const char* begin = full.data() + i * 2;
        // Both digits have to be used up: "1g" stops after the first and is refused.
        if (std::from_chars(begin, begin + 2, bytes[i], 16).ptr != begin + 2)
            return std::nullopt;
    }
    return Color::FromBytes(bytes[0], bytes[1], bytes[2], bytes[3]);
}

// Colours are given up to 255, but alpha is already a share: "255, 0, 0, 0.5" becomes 1, 0, 0 and
// 0.5. Blanks and commas both separate.
std::optional<Color> ParseFunction(std::string_view arguments) {
    std::array<float, 4> numbers{0, 0, 0, 1};
    std::size_t count = 0;
    while (!arguments.empty() && count < 4) {
        const auto start = arguments.find_first_not_of(" ,");
        // Only separators are left, which is an end and not an error.
        if (start == std::string_view::npos)
            break;
        arguments.remove_prefix(start);
        const auto result =
            std::from_chars(arguments.data(), arguments.data() + arguments.size(), numbers[count]);
        if (result.ec != std::errc{})
            return std::nullopt;
        arguments.remove_prefix(static_cast<std::size_t>(result.ptr - arguments.data()));
        ++count;
    }
    if (count < 3)
        return std::nullopt;
    return Color{numbers[0] / 255, numbers[1] / 255, numbers[2] / 255, numbers[3]};
}

} // namespace

std::optional<Color> Color::Parse(std::string_view text) {
    if (text.starts_with('#'))
        return ParseHex(text.substr(1));
    if (text.starts_with("rgb")) {
        const auto open = text.find('(');
        const auto close = text.rfind(')');
        // In "rgb)(" the brackets are the wrong way round, and the unsigned length below would
        // wrap.
        if (open == std::string_view::npos || close == std::string_view::npos || close < open)
            return std::nullopt;
        return ParseFunction(text.substr(open + 1, close - open - 1));
    }
    // Compared exactly, so "Red" with a capital isn't found.
    for (const auto& [name, color] : kNames)
        if (name == text)
            return color;
    return std::nullopt;
}

} // namespace engine
