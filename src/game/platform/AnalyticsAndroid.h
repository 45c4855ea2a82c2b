#pragma once

#include "engine/base/Event.h"
#include "game/platform/IAnalytics.h"

namespace game::Orvex {
class IAdMediation;
class IMobileAnalytics;
class IPlatform;
} // namespace game::Orvex

namespace game::Orvex::Android {

/// Reports goals to the mobile analytics service and, on Google Play, to those the adverts' SDK forwards to.
class AnalyticsAndroid : public IAnalytics {
public:
    /// `ads` may be null.
    AnalyticsAndroid(IPlatform& platform, IMobileAnalytics& analytics, IAdMediation* ads);

    void SetCounterInPage() override {}
    void ReachGoal(const std::string& goal) override;

private:
    IMobileAnalytics& analytics_;
    IAdMediation* ads_;
    engine::Connection platformData_;
};

} // namespace game::Orvex::Android
