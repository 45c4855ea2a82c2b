#pragma once

#include <string>

namespace engine {

/// The system's clipboard; where there is none, one of the program's own.
class Clipboard {
public:
    static void Set(const std::string& text);
    static std::string Get();
};

} // namespace engine
