/*
 * Joins the platform layer's web host to a script path that brings its own slash.
 */
#include "game/platform/PHPLinks.h"

#include "game/platform/OrvexSDK.h"

namespace game {

std::string PHPLinks::At(const char* path) {
    const auto* platform = OrvexSDK::Instance();
    return platform && !platform->WebHost.empty() ? platform->WebHost + path : std::string();
}

} // namespace game
