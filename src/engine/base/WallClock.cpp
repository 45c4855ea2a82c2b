/*
 * Reads the system clock in UTC and converts between UTC and local time with the system's offset
 * for the given moment. `ToLocal` and `ToUtc` go by the kind a date carries: one that already has
 * the wanted kind comes back unchanged, any other is shifted.
 */
#include "engine/base/WallClock.h"

#include <ctime>

namespace engine {

DateTime WallClock::UtcNow() const {
    const auto now = std::chrono::system_clock::now().time_since_epoch();
    return DateTime::FromUnixSeconds(std::chrono::duration<double>(now).count());
}

TimeSpan WallClock::OffsetAt(DateTime utc) const {
    static const DateTime epoch(1970, 1, 1);
    const std::time_t seconds = static_cast<std::time_t>(ToSeconds(utc - epoch));
    std::tm local{};
    localtime_r(&seconds, &local);
    return FromSeconds(static_cast<double>(local.tm_gmtoff));
}

DateTime WallClock::ToLocal(DateTime date) const {
    if (date.GetKind() == DateTime::Kind::Local)
        return date;
    return (date + OffsetAt(date)).WithKind(DateTime::Kind::Local);
}

DateTime WallClock::ToUtc(DateTime date) const {
    if (date.GetKind() == DateTime::Kind::Utc)
        return date;
    // The offset belongs to the universal moment: ask again with the first answer applied.
    const auto guess = date - OffsetAt(date);
    // If the offset goes from 1 to 2 hours at 01:00 UTC, local 01:30 first gets 2 hours and the
    // guess 23:30; there 1 hour holds, which gives 00:30.
    return (date - OffsetAt(guess)).WithKind(DateTime::Kind::Utc);
}

} // namespace engine
