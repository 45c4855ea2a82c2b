#pragma once

#include "game/Namespaces.h"

#include <functional>
#include <string>

namespace game::Orvex {

/// One paid impression, as the mediation reports it.
struct AdImpression {
    std::string networkName;
    std::string adType;
    std::string adUnitName;
    std::string placement;
    std::string currency;
    std::string precision;
    std::string demandSource;
    double revenue = 0;
};

/// The SDK that chooses among advertising networks.
class IAdMediation {
public:
    virtual ~IAdMediation() = default;

    // Numbers of the SDK. Types may be added up.
    static constexpr int kInterstitial = 1;
    static constexpr int kBanner = 2;
    static constexpr int kRewardedVideo = 4;
    static constexpr int kShowInterstitial = 1;
    static constexpr int kShowBanner = 16;
    static constexpr int kShowRewardedVideo = 32;

    enum class Notice { Loaded, FailedToLoad, Shown, ShowFailed, Closed, Finished, Clicked, Expired };

    struct Settings {
        std::string appKey;
        int adTypes = 0;
        bool isChildDirected = false;
        bool isTesting = false;
        bool isLogging = false;
    };

    /// May come on any thread.
    std::function<void()> onInitialized;
    std::function<void(int adType, Notice notice)> onNotice;
    /// Comes on the main thread.
    std::function<void(const AdImpression&)> onRevenue;

    virtual void Initialize(const Settings& settings) = 0;
    [[nodiscard]] virtual bool IsLoaded(int adType) const = 0;
    virtual void MuteVideosIfCallsMuted(bool value) = 0;
    virtual void Show(int showStyle) = 0;
    virtual void Hide(int adType) = 0;
    /// Hands an event to every analytics service the SDK forwards to.
    virtual void LogEvent(const std::string& name) = 0;
};

} // namespace game::Orvex
