/*
 * Sends a goal to as many as two services, each under its own condition.
 */
#include "game/platform/AnalyticsAndroid.h"

#include "game/platform/IAdMediation.h"
#include "game/platform/IMobileAnalytics.h"
#include "game/platform/IPlatform.h"
#include "game/platform/Logger.h"
#include "game/platform/OrvexSDK.h"

namespace game::Orvex::Android {

AnalyticsAndroid::AnalyticsAndroid(IPlatform& platform, IMobileAnalytics& analytics, IAdMediation* ads)
    : analytics_(analytics), ads_(ads) {
    // The handler captures `this`, so the connection is kept as a member, next to what it relies
    // on.
    platformData_ = platform.OnDataHandler.Connect([this] { SetCounterInPage(); });
}

void AnalyticsAndroid::ReachGoal(const std::string& goal) {
    if (OrvexSDK::Instance()->CurrentPlaftormId == PlatformId::GOOGLE_PLAY) {
        if (ads_)
            ads_->LogEvent(goal);
        Logger::Log("goal");
    }
    // A goal reached before activation is not kept for later; this service never hears of it.
    if (analytics_.IsActivated())
        analytics_.ReportEvent(goal);
}

} // namespace game::Orvex::Android
