/*
 * Keeps a date as ticks of 100 ns counted from 0001-01-01 and lets std::chrono do the calendar
 * work, after a shift of the day count to 1970. Format walks its pattern run by run. ParseExact
 * and ParseIso instead eat their text from the front, field by field, into a Parts, and only the
 * finished Parts is checked and made a date. FromTicks, through which sums pass as well, holds the
 * result between the first and last tick.
 */
#include "engine/base/DateTime.h"

#include <algorithm>
#include <array>
#include <stdexcept>

namespace engine {
namespace {

constexpr std::int64_t kUnixEpochDays = 719162; // from 0001-01-01 to 1970-01-01
// 3'652'059 days of 864'000'000'000 ticks, less one: the last tick of 9999-12-31.
constexpr std::int64_t kLastTick = 3'155'378'975'999'999'999;

constexpr std::array<std::string_view, 12> kMonths = {"January",   "February", "March",    "April",
                                                      "May",       "June",     "July",     "August",
                                                      "September", "October",  "November", "December"};

// The whole division drops the time of day. The ticks per day are spelled out because the class's
// own constant is private.
std::chrono::year_month_day Ymd(std::int64_t ticks) {
    return std::chrono::sys_days(std::chrono::days(ticks / 864'000'000'000 - kUnixEpochDays));
}

// Pads with zeros but never cuts: 7 in width 2 gives "07", 2024 in width 1 stays "2024".
std::string Digits(int value, std::size_t width) {
    std::string digits = std::to_string(value);
    return digits.size() < width ? std::string(width - digits.size(), '0') + digits : digits;
}

/// How often the first character of the pattern repeats.
std::size_t RunLength(std::string_view pattern) {
    // The pattern must not be empty, since front() needs a character; the callers loop only while
    // there is one.
    const auto end = pattern.find_first_not_of(pattern.front());
    return end == std::string_view::npos ? pattern.size() : end;
}

/// Takes from one to `most` digits off the front; exactly `most` when `isFixed`.
std::optional<int> TakeDigits(std::string_view& text, std::size_t most, bool isFixed) {
    int value = 0;
    std::size_t count = 0;
    while (count < most && count < text.size() && text[count] >= '0' && text[count] <= '9')
        value = value * 10 + (text[count++] - '0');
    // On failure the text stays untouched. From "7-" with `most` 2, a fixed field fails and a free
    // one gives 7.
    if (count == 0 || (isFixed && count < most))
        return std::nullopt;
    text.remove_prefix(count);
    return value;
}

// Collects fields as they are read, unchecked. What a pattern leaves out keeps its default, so
// "08:30" read by "HH:mm" becomes 0001-01-01 08:30.
struct Parts {
    int year = 1, month = 1, day = 1, hour = 0, minute = 0, second = 0;
    std::int64_t fraction = 0; // in ticks
    DateTime::Kind kind = DateTime::Kind::None;

    [[nodiscard]] std::optional<DateTime> ToDateTime() const {
        const std::chrono::year_month_day date{std::chrono::year(year),
                                               std::chrono::month(static_cast<unsigned>(month)),
                                               std::chrono::day(static_cast<unsigned>(day))};
        // Checked here because the constructor throws for a date such as 30 February and does not
        // check the time at all. Negative values cannot come from TakeDigits, so upper limits are
        // enough for the time.
        if (!date.ok() || year < 1 || year > 9999 || hour > 23 || minute > 59 || second > 59)
            return std::nullopt;
        // The fraction is added separately, as the constructor takes nothing finer than
        // milliseconds.
        return DateTime(year, month, day, hour, minute, second, 0, kind) + TimeSpan(fraction);
    }
};

/// Reads what one pattern letter stands for. False when the text does not fit.
bool TakeField(char letter, std::size_t length, std::string_view& text, Parts& parts) {
    if (letter == 'f') {
        const auto value = TakeDigits(text, length, true);
        if (!value)
            return false;
        // Ticks per unit of the last digit read: "123" has three digits, so the scale falls to
        // 10'000 and the fraction is 1'230'000 ticks, or 0.123 s.
        std::int64_t scale = 10'000'000;
        for (std::size_t i = 0; i < length; ++i)
            scale /= 10;
        parts.fraction = *value * scale;
        return true;
    }
    // Names are matched in English and with exact case. No month's name begins with another's, so
    // the first match is the right one.
    if (letter == 'M' && length >= 3) {
        for (std::size_t month = 0; month < kMonths.size(); ++month) {
            const auto name = length == 3 ? kMonths[month].substr(0, 3) : kMonths[month];
            if (text.starts_with(name)) {
                text.remove_prefix(name.size());
                parts.month = static_cast<int>(month) + 1;
                return true;
            }
        }
        return false;
    }
    const bool isYear = letter == 'y';
    // A year takes exactly as many digits as it has letters. Other fields take two when the letter
    // is doubled, otherwise one or two: M reads both "1" and "12".
    const auto value = TakeDigits(text, isYear ? length : 2, isYear || length == 2);
    if (!value)
        return false;
    switch (letter) {
    case 'y':
        // Two digits always mean this century: 24 is 2024 and 99 is 2099.
        parts.year = length == 2 ? 2000 + *value : *value;
        break;
    case 'M':
        parts.month = *value;
        break;
    case 'd':
        parts.day = *value;
        break;
    case 'H':
    case 'h':
        parts.hour = *value;
        break;
    case 'm':
        parts.minute = *value;
        break;
    // Only 's' arrives here: both parsers pass no letters but those handled above and this one.
    default:
        parts.second = *value;
        break;
    }
    return true;
}

} // namespace

// Throws std::out_of_range for a day that is not in the calendar or a year outside 1 to 9999. The
// time parts are simply added, so hour 24 is midnight of the next day.
DateTime::DateTime(int year, int month, int day, int hour, int minute, int second, int millisecond, Kind kind)
    : kind_(kind) {
    const std::chrono::year_month_day date{std::chrono::year(year),
                                           std::chrono::month(static_cast<unsigned>(month)),
                                           std::chrono::day(static_cast<unsigned>(day))};
    if (!date.ok() || year < 1 || year > 9999)
        throw std::out_of_range("no such date");
    const std::int64_t days = std::chrono::sys_days(date).time_since_epoch().count() + kUnixEpochDays;
    // 60LL makes the sum 64 bits wide; a day's seconds times 10'000'000 would not fit in an int.
    ticks_ =
        days * kTicksPerDay + ((hour * 60LL + minute) * 60 + second) * 10'000'000 + millisecond * 10'000LL;
}

// Out of range ticks are clamped, not refused: adding days past the year 9999 stops at the last
// tick.
DateTime DateTime::FromTicks(std::int64_t ticks, Kind kind) {
    DateTime date;
    date.ticks_ = std::clamp<std::int64_t>(ticks, 0, kLastTick);
    date.kind_ = kind;
    return date;
}

DateTime DateTime::FromUnixSeconds(double seconds) {
    return FromTicks(kUnixEpochDays * kTicksPerDay + FromSeconds(seconds).count(), Kind::Utc);
}

// FromSeconds gives at most 5e18 ticks and a date has about 3.2e18, so their sum still fits in 64
// bits before FromTicks clamps it. The kind of the date is kept.
DateTime operator+(DateTime date, TimeSpan span) {
    return DateTime::FromTicks(date.ticks_ + span.count(), date.kind_);
}

int DateTime::Year() const {
    return static_cast<int>(Ymd(ticks_).year());
}
int DateTime::Month() const {
    return static_cast<int>(static_cast<unsigned>(Ymd(ticks_).month()));
}
int DateTime::Day() const {
    return static_cast<int>(static_cast<unsigned>(Ymd(ticks_).day()));
}

// Each run of one letter is one field: "d MMM yyyy, HH:mm" gives "9 Jan 2024, 03:00".
std::string DateTime::Format(std::string_view pattern) const {
    std::string text;
    while (!pattern.empty()) {
        const char letter = pattern.front();
        if (letter == '\'') {
            const auto close = pattern.find('\'', 1);
            // Without a closing quote, all the rest of the pattern is copied as it stands.
            text += pattern.substr(1, close == std::string_view::npos ? close : close - 1);
            pattern.remove_prefix(close == std::string_view::npos ? pattern.size() : close + 1);
            continue;
        }
        const std::size_t length = RunLength(pattern);
        switch (letter) {
        case 'y':
            text += length == 2 ? Digits(Year() % 100, 2) : Digits(Year(), length);
            break;
        case 'M':
            text += length == 3  ? std::string(kMonths[Month() - 1].substr(0, 3))
                    : length > 3 ? std::string(kMonths[Month() - 1])
                                 : Digits(Month(), length);
            break;
        case 'd':
            text += Digits(Day(), length);
            break;
        case 'H':
            text += Digits(Hour(), length);
            break;
        case 'h':
            // On a twelve-hour clock both 0 and 12 are written as 12, and 13 as 1.
            text += Digits(Hour() % 12 == 0 ? 12 : Hour() % 12, length);
            break;
        case 'm':
            text += Digits(Minute(), length);
            break;
        case 's':
            text += Digits(Second(), length);
            break;
        case 'f':
            // Padded to seven digits before the cut, so that leading zeros count. The rest is
            // dropped, not rounded: 0.0456 s is "0456000", and fff writes "045".
            text += Digits(static_cast<int>(ticks_ % 10'000'000), 7).substr(0, length);
            break;
        default:
            text += pattern.substr(0, length);
            break;
        }
        pattern.remove_prefix(length);
    }
    return text;
}

std::optional<DateTime> DateTime::ParseExact(std::string_view text, std::string_view pattern) {
    constexpr std::string_view kLetters = "yMdHhmsf";
    Parts parts;
    while (!pattern.empty()) {
        const char letter = pattern.front();
        // A character that is no field letter must stand in the text as well. Quote marks are the
        // exception: they are passed over and match nothing.
        if (kLetters.find(letter) == std::string_view::npos) {
            pattern.remove_prefix(1);
            if (letter == '\'')
                continue;
            if (text.empty() || text.front() != letter)
                return std::nullopt;
            text.remove_prefix(1);
            if (letter == 'Z')
                parts.kind = Kind::Utc;
            continue;
        }
        const std::size_t length = RunLength(pattern);
        pattern.remove_prefix(length);
        if (!TakeField(letter, length, text, parts))
            return std::nullopt;
    }
    // Text left over after the pattern ends is a failure, too.
    return text.empty() ? parts.ToDateTime() : std::nullopt;
}

// Goes from the date to the zone and may stop after the date, the minutes, the seconds or the
// fraction. Without a zone the kind stays None; with one the result is shifted to universal time.
std::optional<DateTime> DateTime::ParseIso(std::string_view text) {
    Parts parts;
    const auto take = [&](char letter, std::size_t length) { return TakeField(letter, length, text, parts); };
    const auto skip = [&](char character) {
        if (!text.starts_with(character))
            return false;
        text.remove_prefix(1);
        return true;
    };
    if (!take('y', 4) || !skip('-') || !take('M', 2) || !skip('-') || !take('d', 2))
        return std::nullopt;
    if (text.empty())
        return parts.ToDateTime();
    if (!skip('T') && !skip(' '))
        return std::nullopt;
    if (!take('H', 2) || !skip(':') || !take('m', 2))
        return std::nullopt;
    // Seconds may be missing, but once their colon is there they must follow.
    if (skip(':') && !take('s', 2))
        return std::nullopt;
    if (skip('.')) {
        const auto end = std::min(text.find_first_not_of("0123456789"), text.size());
        // Ticks hold seven decimals, so further digits are skipped: ".123456789" gives 1'234'567
        // ticks. TakeField eats this separate view, and the whole run of digits is then removed
        // from the text.
        std::string_view digits = text.substr(0, std::min<std::size_t>(end, 7));
        const std::size_t length = digits.size();
        if (length == 0 || !TakeField('f', length, digits, parts))
            return std::nullopt;
        text.remove_prefix(end);
    }
    TimeSpan offset{};
    if (skip('Z')) {
        parts.kind = Kind::Utc;
    } else if (text.starts_with('+') || text.starts_with('-')) {
        const int sign = text.front() == '+' ? 1 : -1;
        text.remove_prefix(1);
        const auto hours = TakeDigits(text, 2, true);
        // The colon is optional: both "+02:00" and "+0200" are read.
        skip(':');
        const auto minutes = TakeDigits(text, 2, true);
        if (!hours || !minutes)
            return std::nullopt;
        offset = FromSeconds(sign * (*hours * 3600.0 + *minutes * 60.0));
        parts.kind = Kind::Utc;
    }
    const auto date = parts.ToDateTime();
    if (!date || !text.empty())
        return std::nullopt;
    // A clock ahead of universal time has its offset taken away: 01:00+02:00 on 1 January becomes
    // 23:00 on 31 December. The date is checked before the shift, as it was written.
    return *date - offset;
}

} // namespace engine
