#pragma once

#include <filesystem>
#include <string>

namespace game {
inline namespace Orvex {
class IMobileAnalytics;
}

/// Activates the mobile analytics service, once, before the first scene.
class AppMetricaActivator {
public:
    /// With an empty key the build's own is taken.
    static void Activate(IMobileAnalytics& analytics, const std::filesystem::path& dataFolder,
                         std::string apiKey = {});
    /// Nobody has played here yet.
    [[nodiscard]] static bool IsFirstLaunch(const std::filesystem::path& dataFolder);
};

} // namespace game
