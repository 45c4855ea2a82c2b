#pragma once

#include <string>

namespace engine {
class Preferences;
}

namespace game {

/// One run of the program, as the revenue reports tell runs apart.
struct GaSession {
    std::string SessionId;
    int SessionNum = 0;
    bool Initialized = false;

    /// Counts on from the last run on this device.
    void StartNew(engine::Preferences& preferences);
};

} // namespace game
