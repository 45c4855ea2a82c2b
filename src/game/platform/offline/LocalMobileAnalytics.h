/*
 * Writes event names and ad networks to an EventFile, and remembers whether Activate was called.
 */
#pragma once

#include "game/platform/IMobileAnalytics.h"
#include "game/platform/offline/EventFile.h"

namespace game::Orvex {

/// Notes events in a local file; sends nothing.
class LocalMobileAnalytics : public IMobileAnalytics {
public:
    explicit LocalMobileAnalytics(std::filesystem::path path) : file_(std::move(path)) {}
    // The configuration is ignored; only the call counts.
    void Activate(const Configuration&) override { isActivated_ = true; }
    [[nodiscard]] bool IsActivated() const override { return isActivated_; }
    // Noted even before activation, since isActivated_ is not consulted.
    void ReportEvent(const std::string& name) override { file_.Add("event " + name); }
    void ReportAdRevenue(const AdRevenue& revenue) override {
        // Of the revenue record only the network is kept.
        file_.Add("ad revenue from " + revenue.adNetwork);
    }

private:
    EventFile file_;
    bool isActivated_ = false;
};

} // namespace game::Orvex
