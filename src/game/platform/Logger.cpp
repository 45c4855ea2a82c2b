/*
 * Gates debug output on the platform layer's debug flag, which is asked for at each call, and
 * formats fractions with the invariant culture so that the device's language doesn't change them.
 */
#include "game/platform/Logger.h"

#include "engine/base/Culture.h"
#include "engine/base/Log.h"
#include "game/platform/OrvexSDK.h"

namespace game::Orvex {

bool Logger::IsEnabled() {
    const auto* platform = OrvexSDK::Instance();
    return platform && platform->DebogMode;
}

void Logger::Log(std::string_view text) {
    if (IsEnabled())
        engine::Log::Info(text);
}

void Logger::Log(float value) {
    Log(engine::Culture::Invariant().Format(value));
}

void Logger::Log(double value) {
    Log(engine::Culture::Invariant().Format(value));
}

} // namespace game::Orvex
