#pragma once

#include "engine/base/DateTime.h"

#include <string>
#include <string_view>

namespace game {

/// Dates in the save record. They are written the same on every device; the forms that earlier versions wrote
/// in the device's language are still read.
class DateText {
public:
    [[nodiscard]] static std::string Write(engine::DateTime date);
    /// The earliest date there is when the text is none.
    [[nodiscard]] static engine::DateTime Read(std::string_view text);
};

} // namespace game
