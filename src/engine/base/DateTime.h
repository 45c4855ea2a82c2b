#pragma once

#include <algorithm>
#include <chrono>
#include <compare>
#include <cstdint>
#include <optional>
#include <ratio>
#include <string>
#include <string_view>

namespace engine {

using TimeSpan = std::chrono::duration<std::int64_t, std::ratio<1, 10'000'000>>;

/// Longer ones than there are between two dates are cut, so that dates stay what they are.
inline TimeSpan FromSeconds(double seconds) {
    constexpr double kLongest = 5e11;
    return TimeSpan(static_cast<std::int64_t>(std::clamp(seconds, -kLongest, kLongest) * 1e7));
}
inline double ToSeconds(TimeSpan span) {
    return static_cast<double>(span.count()) / 1e7;
}

/// A date with a time of day, in steps of 100 ns from the year 1 to 9999, that knows whether it is meant in
/// universal or local time. Comparing and subtracting look at the clock values only. `WallClock` converts.
class DateTime {
public:
    enum class Kind { None, Utc, Local };

    /// The earliest date there is: it also stands for "not yet known".
    constexpr DateTime() = default;
    DateTime(int year, int month, int day, int hour = 0, int minute = 0, int second = 0, int millisecond = 0,
             Kind kind = Kind::None);
    static DateTime FromTicks(std::int64_t ticks, Kind kind = Kind::None);
    static DateTime FromUnixSeconds(double seconds);

    /// Patterns: d dd M MM MMM MMMM yy yyyy H HH h hh m mm s ss f to fffffff, 'quoted' text; all other
    /// characters stand for themselves. Months are named in English; `Culture::Format` names them in its
    /// language.
    [[nodiscard]] std::string Format(std::string_view pattern) const;
    /// Nothing unless the whole text fits the pattern and is a real date. A pattern's Z makes it universal.
    static std::optional<DateTime> ParseExact(std::string_view text, std::string_view pattern);
    /// The usual machine-written forms: "2024-01-09", "2024-01-09T03:00:00.123Z",
    /// "2024-01-09 03:00:00+02:00".
    static std::optional<DateTime> ParseIso(std::string_view text);

    [[nodiscard]] int Year() const;
    [[nodiscard]] int Month() const;
    [[nodiscard]] int Day() const;
    [[nodiscard]] int Hour() const { return static_cast<int>(ticks_ / 36'000'000'000 % 24); }
    [[nodiscard]] int Minute() const { return static_cast<int>(ticks_ / 600'000'000 % 60); }
    [[nodiscard]] int Second() const { return static_cast<int>(ticks_ / 10'000'000 % 60); }
    [[nodiscard]] int Millisecond() const { return static_cast<int>(ticks_ / 10'000 % 1000); }
    /// Sunday is 0.
    [[nodiscard]] int DayOfWeek() const { return static_cast<int>((ticks_ / kTicksPerDay + 1) % 7); }
    [[nodiscard]] std::int64_t Ticks() const { return ticks_; }
    [[nodiscard]] Kind GetKind() const { return kind_; }

    /// Midnight of the same day.
    [[nodiscard]] DateTime Date() const { return FromTicks(ticks_ - ticks_ % kTicksPerDay, kind_); }
    [[nodiscard]] DateTime AddDays(double days) const { return *this + FromSeconds(days * 86400); }
    [[nodiscard]] DateTime WithKind(Kind kind) const { return FromTicks(ticks_, kind); }

    friend DateTime operator+(DateTime date, TimeSpan span);
    friend DateTime operator-(DateTime date, TimeSpan span) { return date + -span; }
    friend TimeSpan operator-(DateTime a, DateTime b) { return TimeSpan(a.ticks_ - b.ticks_); }
    friend auto operator<=>(DateTime a, DateTime b) { return a.ticks_ <=> b.ticks_; }
    friend bool operator==(DateTime a, DateTime b) { return a.ticks_ == b.ticks_; }

private:
    static constexpr std::int64_t kTicksPerDay = 864'000'000'000;

    std::int64_t ticks_ = 0;
    Kind kind_ = Kind::None;
};

} // namespace engine
