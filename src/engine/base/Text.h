#pragma once

#include <cstddef>
#include <string>
#include <string_view>
#include <vector>

/// Texts are UTF-8 everywhere. Lengths that players or the server see count 16-bit units, as the game's peers
/// do.
namespace engine::text {

/// How many 16-bit units the text takes; a character outside the basic plane counts two.
std::size_t Length16(std::string_view text);
/// The first `count` 16-bit units, never half a character.
std::string Prefix16(std::string_view text, std::size_t count);
/// From position `start`, at most `count` units.
std::string Substring16(std::string_view text, std::size_t start, std::size_t count = std::string::npos);

/// Latin, Greek and Cyrillic letters change; all others stay as they are.
std::string ToLower(std::string_view text);
std::string ToUpper(std::string_view text);

/// Decodes one character at `position` and moves past it. Damaged bytes give U+FFFD, one at a time.
char32_t NextCodePoint(std::string_view text, std::size_t& position);
void AppendCodePoint(std::string& text, char32_t codePoint);
std::u32string ToCodePoints(std::string_view text);

std::vector<std::string> Split(std::string_view text, char separator);
std::string Trim(std::string_view text);
/// For names and other lines that players type: nothing is left where there is nothing to see.
std::string TrimTyped(std::string_view text);
std::string Replace(std::string text, std::string_view from, std::string_view to);

/// On one line and readable from its first to its last letter: control characters and line breaks become
/// blanks, and marks that turn the direction of what follows are left out.
std::string ToPlainLine(std::string_view text);

/// Makes a text that came from outside harmless inside rich text: its `<` no longer open a tag.
std::string EscapeMarkup(std::string_view text);

} // namespace engine::text
