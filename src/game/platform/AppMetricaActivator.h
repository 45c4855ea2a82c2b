#pragma once

#include <filesystem>
#include <string>

namespace game {
inline namespace Orvex {
class IMobileAnalytics;
}

/// Activates the mobile analytics service, before the platform's services begin to report to it.
class AppMetricaActivator {
public:
    /// With an empty key the build's own is taken.
    static void Activate(IMobileAnalytics& analytics, const std::filesystem::path& dataFolder,
                         std::string apiKey = {});
    /// Nobody has played here yet.
    [[nodiscard]] static bool IsFirstLaunch(const std::filesystem::path& dataFolder);
};

} // namespace game
