/*
 * Logs goals and counter placement and sends nothing; the counter entry is written whenever the
 * platform raises OnDataHandler, to which the constructor subscribes.
 */
#pragma once

#include "game/platform/IAnalytics.h"
#include "game/platform/IPlatform.h"
#include "game/platform/Logger.h"

namespace game::Orvex {

/// Notes goals in the debug log.
class AnalyticsBase : public IAnalytics {
public:
    explicit AnalyticsBase(IPlatform& platform) {
        platformData_ = platform.OnDataHandler.Connect([this] { SetCounterInPage(); });
    }
    void SetCounterInPage() override { Logger::Log("SetCounterInPage"); }
    void ReachGoal(const std::string& goal) override { Logger::Log("ReachGoal - " + goal); }

private:
    engine::Connection platformData_;
};

} // namespace game::Orvex
