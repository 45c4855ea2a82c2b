/*
 * Parses a server date and cuts it down to whole seconds.
 */
#include "game/net/DBConverter.h"

namespace game::GameLogic {

std::optional<engine::DateTime> DBConverter::DateTimeToDateTimeWithoutTimeZone(std::string_view text) {
    const auto date = engine::DateTime::ParseExact(text, "yyyy-MM-ddTHH:mm:ss.fffZ");
    if (!date)
        return std::nullopt;
    constexpr std::int64_t kTicksPerSecond = 10'000'000;
    // The remainder is the fraction: .123 s is 1,230,000 ticks.
    return engine::DateTime::FromTicks(date->Ticks() - date->Ticks() % kTicksPerSecond);
}

} // namespace game::GameLogic
