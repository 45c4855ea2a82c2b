#pragma once

#include "engine/base/DateTime.h"
#include "engine/base/Json.h"

#include <type_traits>

namespace game {

/// How a field's value is written in a message to a server table: floats with the fewest digits and always
/// with a decimal point, enumerations as their number, dates as yyyy-MM-ddTHH:mm:ss with what their kind
/// adds.
engine::Json ToCloudValue(float value);
engine::Json ToCloudValue(double value);
engine::Json ToCloudValue(engine::DateTime value);

template <typename T>
engine::Json ToCloudValue(const T& value) {
    if constexpr (std::is_enum_v<T>)
        return static_cast<int>(value);
    else
        return value;
}

} // namespace game
