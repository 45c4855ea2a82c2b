#pragma once

#include "game/Namespaces.h"

#include <string>
#include <string_view>
#include <type_traits>

namespace game::Orvex {

/// The game's debug log: writes only while the platform layer exists and runs in debug mode.
class Logger {
public:
    static void Log(std::string_view text);
    static void Log(const char* text) { Log(std::string_view(text)); }
    static void Log(bool value) { Log(value ? "True" : "False"); }
    static void Log(char value) { Log(std::string_view(&value, 1)); }
    static void Log(float value);
    static void Log(double value);
    template <typename T>
    requires std::is_integral_v<T>
    static void Log(T value) { Log(std::to_string(value)); }

    [[nodiscard]] static bool IsEnabled();
};

} // namespace game::Orvex
