/*
 * Picks the key and activates mobile analytics, telling it whether the game has run here before,
 * judged by the save file alone.
 */
#include "game/platform/AppMetricaActivator.h"

#include "engine/base/Log.h"
#include "game/platform/IMobileAnalytics.h"

#include <system_error>

namespace game {
namespace {

constexpr const char* kDefaultKey = "00000000-0000-0000-0000-000000000000"; // replaced by the store's build

} // namespace

void AppMetricaActivator::Activate(IMobileAnalytics& analytics, const std::filesystem::path& dataFolder,
                                   std::string apiKey) {
    if (apiKey.empty()) {
        apiKey = kDefaultKey;
        engine::Log::Info("Mobile analytics: the default key for Google Play is in use");
    }
    // The launch flag is passed negated: with no save file, the second value is false.
    analytics.Activate({std::move(apiKey), !IsFirstLaunch(dataFolder), true});
}

bool AppMetricaActivator::IsFirstLaunch(const std::filesystem::path& dataFolder) {
    std::error_code ignored;
    // If the check itself fails, the file counts as absent and the launch as the first.
    return !std::filesystem::exists(dataFolder / "saveFile.sf", ignored);
}

} // namespace game
