/*
 * Writes and reads numbers and dates by the habits of a language, and changes case and sorts text.
 * A fixed table gives each language its decimal mark, date patterns and month names, and For hands
 * out references into it. Formatting a date only puts in the words and leaves the numbers to
 * DateTime. Reading one tries ISO first, then works out the order of day, month and year from the
 * culture and the text itself.
 */
#include "engine/base/Culture.h"

#include "engine/base/Text.h"

#include <charconv>
#include <cmath>

namespace engine {
namespace {

using Months = std::array<std::string_view, 12>;

// January is at index 0, so a month's number is lowered by one to find its name.
constexpr Months kEnglish = {"January", "February", "March",     "April",   "May",      "June",
                             "July",    "August",   "September", "October", "November", "December"};
// After a day Russian wants the genitive; months never stand alone here.
constexpr Months kRussian = {"января", "февраля", "марта",    "апреля",  "мая",    "июня",
                             "июля",   "августа", "сентября", "октября", "ноября", "декабря"};
constexpr Months kTurkish = {"Ocak",   "Şubat",   "Mart",  "Nisan", "Mayıs", "Haziran",
                             "Temmuz", "Ağustos", "Eylül", "Ekim",  "Kasım", "Aralık"};
constexpr Months kSpanish = {"enero", "febrero", "marzo",      "abril",   "mayo",      "junio",
                             "julio", "agosto",  "septiembre", "octubre", "noviembre", "diciembre"};
constexpr Months kGerman = {"Januar", "Februar", "März",      "April",   "Mai",      "Juni",
                            "Juli",   "August",  "September", "Oktober", "November", "Dezember"};
constexpr Months kFrench = {"janvier", "février", "mars",      "avril",   "mai",      "juin",
                            "juillet", "août",    "septembre", "octobre", "novembre", "décembre"};
constexpr Months kJapanese = {"1月", "2月", "3月", "4月",  "5月",  "6月",
                              "7月", "8月", "9月", "10月", "11月", "12月"};
constexpr Months kPortuguese = {"janeiro", "fevereiro", "março",    "abril",   "maio",     "junho",
                                "julho",   "agosto",    "setembro", "outubro", "novembro", "dezembro"};
constexpr Months kItalian = {"gennaio", "febbraio", "marzo",     "aprile",  "maggio",   "giugno",
                             "luglio",  "agosto",   "settembre", "ottobre", "novembre", "dicembre"};

// Writes the fewest digits that read back as the same value of this type. That is why float isn't
// widened to double first: 0.1f gives "0.1", but as a double it would give "0.10000000149011612".
template <typename Number>
std::string Shortest(Number value, char decimalMark) {
    if (!std::isfinite(value))
        return std::isnan(value) ? "NaN" : value < 0 ? "-∞" : "∞";
    // Catches negative zero too, which would otherwise come out as "-0".
    if (value == 0)
        return "0";
    // Fixed notation can get long: the largest double has 309 digits before the point, the
    // smallest 324 places after it.
    char buffer[400];
    const auto end = std::to_chars(buffer, buffer + sizeof buffer, value, std::chars_format::fixed).ptr;
    std::string text(buffer, end);
    for (char& character : text)
        if (character == '.')
            character = decimalMark;
    return text;
}

/// The letter without its accent, for sorting.
char32_t BaseLetter(char32_t c) {
    struct Range {
        char32_t first, last;
        char base;
    };
    // Lowercase letters only, because Compare lowers both texts first. For example é, 0xE9, lies
    // between 0xE8 and 0xEB and becomes e.
    constexpr Range kRanges[] = {
        {0xE0, 0xE5, 'a'}, {0xE7, 0xE7, 'c'}, {0xE8, 0xEB, 'e'},   {0xEC, 0xEF, 'i'},   {0xF1, 0xF1, 'n'},
        {0xF2, 0xF6, 'o'}, {0xF9, 0xFC, 'u'}, {0x11F, 0x11F, 'g'}, {0x131, 0x131, 'i'}, {0x15F, 0x15F, 's'}};
    for (const auto& range : kRanges)
        if (c >= range.first && c <= range.last)
            return static_cast<char32_t>(range.base);
    // By its own number ё would come after я, which is 0x44F.
    return c == 0x451 ? 0x435 : c; // ё sorts with е
}

/// Splits "9.1.2024 3:00:00" into up to six numbers; false on anything but digits and marks.
bool TakeNumbers(std::string_view text, std::array<int, 6>& numbers, std::size_t& count) {
    count = 0;
    while (!text.empty()) {
        const auto start = text.find_first_not_of("./-: ,");
        if (start == std::string_view::npos)
            return true;
        text.remove_prefix(start);
        // A seventh number makes the whole text invalid instead of being dropped.
        if (count == numbers.size())
            return false;
        // "9.1.2024 3:00:00" leaves 9, 1, 2024, 3, 0 and 0 with a count of 6. A number too large
        // for an int fails below.
        const auto result = std::from_chars(text.data(), text.data() + text.size(), numbers[count]);
        if (result.ec != std::errc{} || numbers[count] < 0)
            return false;
        text.remove_prefix(static_cast<std::size_t>(result.ptr - text.data()));
        ++count;
    }
    return true;
}

} // namespace

Culture::Culture(std::string code, char decimalMark, std::string shortDate, std::string longTime,
                 Months months)
    : code_(std::move(code)), decimalMark_(decimalMark), shortDate_(std::move(shortDate)),
      longTime_(std::move(longTime)), months_(months) {}

const Culture& Culture::Invariant() {
    static const Culture invariant("", '.', "MM/dd/yyyy", "HH:mm:ss", kEnglish);
    return invariant;
}

const Culture& Culture::For(std::string_view code) {
    // Built at the first call and kept to the end of the program, so the references handed out
    // stay valid.
    static const Culture all[] = {
        {"en", '.', "M/d/yyyy", "h:mm:ss tt", kEnglish}, {"ru", ',', "dd.MM.yyyy", "HH:mm:ss", kRussian},
        {"tr", ',', "d.MM.yyyy", "HH:mm:ss", kTurkish},  {"es", ',', "d/M/yyyy", "H:mm:ss", kSpanish},
        {"de", ',', "dd.MM.yyyy", "HH:mm:ss", kGerman},  {"fr", ',', "dd/MM/yyyy", "HH:mm:ss", kFrench},
        {"ja", '.', "yyyy/MM/dd", "H:mm:ss", kJapanese}, {"pt", ',', "dd/MM/yyyy", "HH:mm:ss", kPortuguese},
        {"it", ',', "dd/MM/yyyy", "HH:mm:ss", kItalian},
    };
    for (const auto& culture : all)
        if (culture.code_ == code)
            return culture;
    // An unknown code gets the first entry, so English has to stay in front.
    return all[0];
}

std::string Culture::Format(float value) const {
    return Shortest(value, decimalMark_);
}
std::string Culture::Format(double value) const {
    return Shortest(value, decimalMark_);
}

std::string Culture::Format(double value, int decimals) const {
    char buffer[400];
    const auto result =
        std::to_chars(buffer, buffer + sizeof buffer, value, std::chars_format::fixed, decimals);
    std::string text(buffer, result.ptr);
    // With three decimals -0.0004 is rounded to "-0.000", which holds nothing but zeros and loses
    // its sign, while "-0.010" keeps it. This looks for a point and so comes before the decimal
    // mark is changed.
    if (text.starts_with('-') && text.find_first_not_of("-0.") == std::string::npos)
        text.erase(0, 1); // no "-0.000"
    for (char& character : text)
        if (character == '.')
            character = decimalMark_;
    return text;
}

// Comma and point both count as the decimal mark in every culture, so "1,5" and "1.5" give the
// same. Marks between thousands aren't understood: "1,234.5" turns into "1.234.5" and is refused.
std::optional<float> Culture::ParseFloat(std::string_view text) {
    std::string plain = text::Trim(text);
    for (char& character : plain)
        if (character == ',')
            character = '.';
    std::string_view digits = plain;
    // from_chars accepts a minus but no plus.
    if (digits.starts_with('+'))
        digits.remove_prefix(1);
    float value = 0;
    const auto result = std::from_chars(digits.data(), digits.data() + digits.size(), value);
    // All of the text has to be a number; "12abc" gives nothing.
    if (result.ec != std::errc{} || result.ptr != digits.data() + digits.size() || digits.empty())
        return std::nullopt;
    return value;
}

// Changes only the pattern: on 9 January "d MMMM" becomes "d 'января'" in Russian before DateTime
// sees it.
std::string Culture::Format(DateTime date, std::string_view pattern) const {
    std::string own;
    // The month's name and the half of the day are put in as quoted text, the rest is the same in all
    // languages.
    const auto quoted = [](std::string_view text) { return "'" + std::string(text) + "'"; };
    // The half of the day comes first: some months have "tt" in their names.
    own = text::Replace(std::string(pattern), "tt", quoted(date.Hour() < 12 ? "AM" : "PM"));
    // Before the short form, which would otherwise match the first three letters of "MMMM" and
    // leave an M behind.
    own = text::Replace(std::move(own), "MMMM", quoted(months_[date.Month() - 1]));
    own = text::Replace(std::move(own), "MMM", quoted(text::Prefix16(months_[date.Month() - 1], 3)));
    return date.Format(own);
}

std::string Culture::FormatGeneral(DateTime date) const {
    return Format(date, shortDate_ + " " + longTime_);
}

std::optional<DateTime> Culture::ParseDate(std::string_view given) const {
    std::string text = text::Trim(given);
    // An ISO date reads the same in each culture, so it is tried before any order is guessed.
    if (const auto iso = DateTime::ParseIso(text))
        return iso;
    const bool isAfternoon = text.ends_with("PM");
    const bool isTwelveHours = isAfternoon || text.ends_with("AM");
    // The blank before the two letters may stay, as TakeNumbers skips it.
    if (isTwelveHours)
        text.resize(text.size() - 2);

    std::array<int, 6> numbers{};
    std::size_t count = 0;
    // Three numbers are a date without a time; the hour, minute and seconds then stay 0.
    if (!TakeNumbers(text, numbers, count) || count < 3)
        return std::nullopt;
    const int first = numbers[0], second = numbers[1], third = numbers[2];
    const int minute = numbers[4], seconds = numbers[5];
    int hour = numbers[3];
    // 12 AM becomes 0 and 12 PM stays 12, because 12 % 12 is 0; 3 PM becomes 15.
    if (isTwelveHours)
        hour = hour % 12 + (isAfternoon ? 12 : 0);
    if (hour > 23 || minute > 59 || seconds > 59)
        return std::nullopt;

    const auto build = [&](int year, int month, int day) -> std::optional<DateTime> {
        const std::chrono::year_month_day date{std::chrono::year(year),
                                               std::chrono::month(static_cast<unsigned>(month)),
                                               std::chrono::day(static_cast<unsigned>(day))};
        // Knows the length of each month and the leap years. 31 February gives nothing here, which
        // lets the caller try the other order, and DateTime is only built from a day that exists.
        if (year < 1 || year > 9999 || !date.ok())
            return std::nullopt;
        return DateTime(year, month, day, hour, minute, seconds);
    };
    // Neither a day nor a month goes above 31, so this text begins with the year, as "2024/1/9"
    // does.
    if (first > 31)
        return build(first, second, third);
    // Dots are only written by cultures that put the day first.
    const bool isMonthFirst = shortDate_.starts_with('M') && text.find('.') == std::string::npos;
    const auto usual = isMonthFirst ? build(third, first, second) : build(third, second, first);
    // If the usual order gives no date, day and month change places. In English "1/9/2024" is 9
    // January, but "13/1/2024" has no month 13 and becomes 13 January.
    return usual ? usual : isMonthFirst ? build(third, second, first) : build(third, first, second);
}

std::string Culture::ToLower(std::string_view text) const {
    return text::ToLower(code_ == "tr" ? text::Replace(std::string(text), "I", "ı") : std::string(text));
}

std::string Culture::ToUpper(std::string_view text) const {
    return text::ToUpper(code_ == "tr" ? text::Replace(std::string(text), "i", "İ") : std::string(text));
}

// Goes by base letters, then by length, then by the bytes as given. "été" and "ete" tie in the
// first two steps and are told apart by the last, so only identical texts give 0 and a sort has a
// fixed order.
int Culture::Compare(std::string_view a, std::string_view b) const {
    const auto left = text::ToCodePoints(text::ToLower(a));
    const auto right = text::ToCodePoints(text::ToLower(b));
    const std::size_t shared = std::min(left.size(), right.size());
    for (std::size_t i = 0; i < shared; ++i) {
        const auto x = BaseLetter(left[i]);
        const auto y = BaseLetter(right[i]);
        if (x != y)
            return x < y ? -1 : 1;
    }
    if (left.size() != right.size())
        return left.size() < right.size() ? -1 : 1;
    // May be any negative or positive number, not just -1 or 1, so callers should look at the sign
    // alone.
    return a.compare(b);
}

} // namespace engine
