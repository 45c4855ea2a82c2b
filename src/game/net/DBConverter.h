#pragma once

#include "engine/base/DateTime.h"
#include "game/Namespaces.h"

#include <optional>
#include <string_view>

namespace game::GameLogic {

/// Reads the dates that the server stamps on its rows.
class DBConverter {
public:
    /// "2024-05-01T10:20:30.123Z" gives the same clock values in whole seconds, without zone. Nothing when
    /// the text has another form.
    [[nodiscard]] static std::optional<engine::DateTime>
    DateTimeToDateTimeWithoutTimeZone(std::string_view text);
};

} // namespace game::GameLogic
