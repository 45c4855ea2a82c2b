/*
 * Provides the game's analytics interface without a service behind it. Events go to an EventFile,
 * while configuration values come from a map that Initialize fills. Until then, lookups give the
 * caller's default.
 */
#pragma once

#include "game/platform/IGameAnalyticsSdk.h"
#include "game/platform/offline/EventFile.h"

#include <map>

namespace game::Orvex {

/// Notes events in a local file and sends nothing. Its remote configuration is an optional file of lines such
/// as "uiVersionTest=1.3.5"; without one it is never ready, and the game's defaults hold.
class LocalGameAnalytics : public IGameAnalyticsSdk {
public:
    // Only stores its arguments; reading waits for Initialize. An empty path for the events keeps
    // none of them.
    LocalGameAnalytics(std::filesystem::path events, std::string shipped, std::filesystem::path configuration)
        : file_(std::move(events)), shipped_(std::move(shipped)), configuration_(std::move(configuration)) {}

    void Initialize() override;
    [[nodiscard]] bool IsRemoteConfigsReady() const override { return isReady_; }
    // Does not look at isReady_: an unknown key simply gives the default.
    [[nodiscard]] std::string GetRemoteConfigsValue(const std::string& key,
                                                    const std::string& defaultValue) const override;

    void NewResourceEvent(ResourceFlow flowType, const std::string& currency, float amount,
                          const std::string& itemType, const std::string& itemId) override;
    void NewBusinessEvent(const std::string& currency, int amount, const std::string& itemType,
                          const std::string& itemId, const std::string& cartType) override;
    void NewAdEvent(AdAction action, AdType type, const std::string& adSdkName,
                    const std::string& adPlacement) override;
    void NewProgressionEvent(ProgressionStatus status, const std::string& first, const std::string& second,
                             const std::string& third, std::optional<int> score) override;
    void NewDesignEvent(const std::string& eventName, std::optional<float> eventValue) override;

private:
    EventFile file_;
    // The JSON text itself, whereas configuration_ is the path of a file.
    std::string shipped_;
    std::filesystem::path configuration_;
    // Keys are unique, so the value written last holds.
    std::map<std::string, std::string> values_;
    // Becomes true when Initialize has found at least one value, and nothing sets it back.
    bool isReady_ = false;
};

} // namespace game::Orvex
