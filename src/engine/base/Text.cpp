/*
 * Walks UTF-8 text one code point at a time to measure it, cut it, change its case and clean it.
 * `NextCodePoint` carries these walks: it moves the position on by at least one byte, so the loops
 * end on damaged input too. `AppendCodePoint` is its counterpart for writing. `Split`, `Trim` and
 * `Replace` search the bytes directly, without decoding.
 */
#include "engine/base/Text.h"

#include <algorithm>
#include <iterator>

namespace engine::text {
namespace {

constexpr char32_t kReplacement = 0xFFFD;

std::size_t UnitsOf(char32_t codePoint) {
    return codePoint > 0xFFFF ? 2 : 1;
}

/// The byte position after `count` 16-bit units, counted from `start`.
std::size_t Advance16(std::string_view text, std::size_t start, std::size_t count) {
    std::size_t position = start;
    std::size_t units = 0;
    while (position < text.size()) {
        std::size_t next = position;
        units += UnitsOf(NextCodePoint(text, next));
        // A character that would pass the count stays out whole: with a count of 1, one that takes
        // 2 units leaves the position in front of it.
        if (units > count)
            break;
        position = next;
    }
    return position;
}

char32_t Lower(char32_t c) {
    // In these ranges a small letter lies 0x20 above its capital: 0x41 becomes 0x61. 0xD7 is the
    // multiplication sign and 0x3A2 is unassigned, so both are left out.
    if ((c >= 'A' && c <= 'Z') || (c >= 0xC0 && c <= 0xDE && c != 0xD7) || (c >= 0x410 && c <= 0x42F) ||
        (c >= 0x391 && c <= 0x3A9 && c != 0x3A2))
        return c + 0x20;
    if (c >= 0x400 && c <= 0x40F)
        return c + 0x50;
    // Must come before the rule for pairs below, which would turn 0x130 into 0x131, the dotless i.
    if (c == 0x130)
        return 'i';
    if (c == 0x178)
        return 0xFF;
    // Capitals are even here and their small letters follow them: 0x100 becomes 0x101, and 0x101
    // stays.
    if ((c >= 0x100 && c <= 0x137) || (c >= 0x14A && c <= 0x177) || (c >= 0x460 && c <= 0x481) ||
        (c >= 0x48A && c <= 0x4BF) || (c >= 0x4D0 && c <= 0x52F))
        return c | 1;
    // Here the capitals are the odd ones: 0x139 becomes 0x13A, and 0x13A stays.
    if ((c >= 0x139 && c <= 0x148) || (c >= 0x179 && c <= 0x17E))
        return c % 2 == 1 ? c + 1 : c;
    return c;
}

// Mirrors `Lower` but does not undo it in every case: 0x130 becomes 'i' there, and 'i' becomes 'I'
// here. 0x3C2, the final sigma, stays as it is, because 0x20 below it lies the unassigned 0x3A2.
char32_t Upper(char32_t c) {
    if ((c >= 'a' && c <= 'z') || (c >= 0xE0 && c <= 0xFE && c != 0xF7) || (c >= 0x430 && c <= 0x44F) ||
        (c >= 0x3B1 && c <= 0x3C9 && c != 0x3C2))
        return c - 0x20;
    if (c >= 0x450 && c <= 0x45F)
        return c - 0x50;
    // As in `Lower`, this goes before the rule for pairs, which would make 0x131 the dotted
    // capital 0x130.
    if (c == 0x131)
        return 'I';
    if (c == 0xFF)
        return 0x178;
    if ((c >= 0x100 && c <= 0x137) || (c >= 0x14A && c <= 0x177) || (c >= 0x460 && c <= 0x481) ||
        (c >= 0x48A && c <= 0x4BF) || (c >= 0x4D0 && c <= 0x52F))
        return c & ~char32_t{1};
    if ((c >= 0x139 && c <= 0x148) || (c >= 0x179 && c <= 0x17E))
        return c % 2 == 0 ? c - 1 : c;
    return c;
}

/// Blanks, joiners, fillers, selectors and marks: alone they show nothing.
bool IsInvisible(char32_t letter) {
    // Both ends of a range belong to it; a single character has the same first and last.
    constexpr struct {
        char32_t first, last;
    } kRanges[] = {{0, 0x20},        {0x7F, 0xA0},       {0xAD, 0xAD},      {0x34F, 0x34F},
                   {0x61C, 0x61C},   {0x115F, 0x1160},   {0x17B4, 0x17B5},  {0x180B, 0x180F},
                   {0x2000, 0x200F}, {0x2028, 0x202F},   {0x205F, 0x206F},  {0x2800, 0x2800},
                   {0x3000, 0x3000}, {0x3164, 0x3164},   {0xFE00, 0xFE0F},  {0xFEFF, 0xFEFF},
                   {0xFFA0, 0xFFA0}, {0x1D173, 0x1D17A}, {0xE0000, 0xE0FFF}};
    return std::any_of(std::begin(kRanges), std::end(kRanges),
                       [letter](const auto& range) { return letter >= range.first && letter <= range.last; });
}

// Puts one code point in the place of one, so a letter whose other case needs two, such as 0xDF,
// cannot be changed here. Damaged bytes come out as U+FFFD, three bytes each, so the result may
// outgrow what was reserved.
template <typename Change>
std::string Map(std::string_view text, Change change) {
    std::string result;
    result.reserve(text.size());
    for (std::size_t position = 0; position < text.size();)
        AppendCodePoint(result, change(NextCodePoint(text, position)));
    return result;
}

} // namespace

// The position must lie inside the text. It passes the first byte at once, but the following bytes
// only after every check has held, so the next call after a damaged sequence starts at its second
// byte.
char32_t NextCodePoint(std::string_view text, std::size_t& position) {
    const auto first = static_cast<unsigned char>(text[position++]);
    if (first < 0x80)
        return first;
    const int following = first >= 0xF0 ? 3 : first >= 0xE0 ? 2 : 1;
    // 0x80 to 0xC1 and everything above 0xF4 cannot start a valid sequence. The last test catches
    // a sequence that the end of the text cuts off, before its bytes are read.
    if (first < 0xC2 || first > 0xF4 || position + following > text.size())
        return kReplacement;
    // Keeps the first byte's share of the value: the mask is 0x1F, 0x0F or 0x07 for one, two or
    // three following bytes. E2 82 AC starts with 2, grows to 0x82 and ends as 0x20AC.
    char32_t codePoint = first & (0x3F >> following);
    for (int i = 0; i < following; ++i) {
        const auto byte = static_cast<unsigned char>(text[position + i]);
        if ((byte & 0xC0) != 0x80)
            return kReplacement;
        codePoint = codePoint << 6 | (byte & 0x3F);
    }
    // The smallest value that needs each length, by the number of following bytes. E0 80 80 would
    // give 0, which fits in one byte, and is refused; so are surrogates, which UTF-8 does not
    // allow.
    constexpr char32_t kLowest[] = {0, 0x80, 0x800, 0x10000};
    if (codePoint < kLowest[following] || codePoint > 0x10FFFF || (codePoint >= 0xD800 && codePoint < 0xE000))
        return kReplacement;
    position += following;
    return codePoint;
}

// The first byte tells the length, and each later one carries six bits: 0xE9 becomes C3 A9.
void AppendCodePoint(std::string& text, char32_t c) {
    if (c < 0x80) {
        text += static_cast<char>(c);
    } else if (c < 0x800) {
        text += static_cast<char>(0xC0 | c >> 6);
        text += static_cast<char>(0x80 | (c & 0x3F));
    } else if (c < 0x10000) {
        text += static_cast<char>(0xE0 | c >> 12);
        text += static_cast<char>(0x80 | (c >> 6 & 0x3F));
        text += static_cast<char>(0x80 | (c & 0x3F));
    } else {
        text += static_cast<char>(0xF0 | c >> 18);
        text += static_cast<char>(0x80 | (c >> 12 & 0x3F));
        text += static_cast<char>(0x80 | (c >> 6 & 0x3F));
        text += static_cast<char>(0x80 | (c & 0x3F));
    }
}

std::u32string ToCodePoints(std::string_view text) {
    std::u32string result;
    for (std::size_t position = 0; position < text.size();)
        result += NextCodePoint(text, position);
    return result;
}

std::size_t Length16(std::string_view text) {
    std::size_t units = 0;
    for (std::size_t position = 0; position < text.size();)
        units += UnitsOf(NextCodePoint(text, position));
    return units;
}

std::string Prefix16(std::string_view text, std::size_t count) {
    return std::string(text.substr(0, Advance16(text, 0, count)));
}

std::string Substring16(std::string_view text, std::size_t start, std::size_t count) {
    // A start in the middle of a two-unit character falls back to its beginning, and the count
    // runs from there. A start past the end gives an empty text.
    const std::size_t from = Advance16(text, 0, start);
    return std::string(text.substr(from, Advance16(text, from, count) - from));
}

std::string ToLower(std::string_view text) {
    return Map(text, Lower);
}
std::string ToUpper(std::string_view text) {
    return Map(text, Upper);
}

// Gives at least one part, and keeps empty ones: "a,,b" split at ',' gives "a", "" and "b", and an
// empty text gives one empty part.
std::vector<std::string> Split(std::string_view text, char separator) {
    std::vector<std::string> parts;
    for (;;) {
        const auto end = text.find(separator);
        parts.emplace_back(text.substr(0, end));
        if (end == std::string_view::npos)
            return parts;
        text.remove_prefix(end + 1);
    }
}

std::string Trim(std::string_view text) {
    constexpr std::string_view kBlank = " \t\r\n";
    const auto begin = text.find_first_not_of(kBlank);
    if (begin == std::string_view::npos)
        return {};
    return std::string(text.substr(begin, text.find_last_not_of(kBlank) - begin + 1));
}

std::string TrimTyped(std::string_view text) {
    const std::u32string letters = ToCodePoints(text);
    // The wide list of invisible characters only decides whether the whole text is dropped. One
    // visible letter is enough to keep it, and then just the four blanks of `Trim` go from its
    // ends.
    return std::all_of(letters.begin(), letters.end(), IsInvisible) ? std::string() : Trim(text);
}

std::string Replace(std::string text, std::string_view from, std::string_view to) {
    // An empty search text is found at every position, so the loop below would not end.
    if (from.empty())
        return text;
    // The search goes on behind what was put in, so a replacement may contain the searched text,
    // as the one in `EscapeMarkup` does.
    for (auto position = text.find(from); position != std::string::npos;
         position = text.find(from, position + to.size()))
        text.replace(position, from.size(), to);
    return text;
}

std::string ToPlainLine(std::string_view text) {
    std::string line;
    for (std::size_t position = 0; position < text.size();) {
        const char32_t letter = NextCodePoint(text, position);
        // These become blanks instead of vanishing, so that words on two lines stay apart: "a", a
        // line break and "b" give "a b".
        const bool isControl =
            letter < 0x20 || (letter >= 0x7F && letter < 0xA0) || letter == 0x2028 || letter == 0x2029;
        const bool isTurning = letter == 0x200E || letter == 0x200F || letter == 0x61C ||
                               (letter >= 0x202A && letter <= 0x202E) ||
                               (letter >= 0x2066 && letter <= 0x2069);
        if (isControl)
            line += ' ';
        else if (!isTurning)
            AppendCodePoint(line, letter);
    }
    return line;
}

std::string EscapeMarkup(std::string_view text) {
    // A word joiner takes no room and keeps "<" from being read as the start of a tag.
    return Replace(std::string(text), "<", "<\u2060");
}

} // namespace engine::text
