#pragma once

#include "engine/base/Event.h"

#include <string>
#include <string_view>

namespace engine {

enum class LogLevel { Debug, Info, Warning, Error };

/// The program's log: writes to the standard error stream and tells its listeners. May be used from any
/// thread; listeners run on the thread that logs and may log themselves. Never hand it a token, password or
/// address.
class Log {
public:
    static void Debug(std::string_view text) { Write(LogLevel::Debug, text); }
    static void Info(std::string_view text) { Write(LogLevel::Info, text); }
    static void Warning(std::string_view text) { Write(LogLevel::Warning, text); }
    static void Error(std::string_view text) { Write(LogLevel::Error, text); }
    static void Write(LogLevel level, std::string_view text);

    /// Lines below this level are dropped. `Info` at start.
    static void SetLowestLevel(LogLevel level);

    using Listener = std::function<void(LogLevel, const std::string&)>;
    [[nodiscard]] static Connection Listen(Listener listener);
};

} // namespace engine
