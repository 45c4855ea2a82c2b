/*
 * Defines the contract for a mobile analytics service: activation with a configuration, events
 * sent by name alone, and advert income sent as a filled record.
 */
#pragma once

#include "game/Namespaces.h"

#include <string>

namespace game::Orvex {

/// What one paid impression of an advert brought in.
struct AdRevenue {
    enum class Type { Interstitial, Rewarded, Banner, Mrec, Other };

    // Has meaning only together with the currency, which starts empty and must be set by whoever
    // fills the record.
    double amount = 0;
    std::string currency;
    std::string adNetwork;
    std::string adPlacementId;
    std::string adPlacementName;
    std::string adUnitId;
    std::string adUnitName;
    std::string precision;
    // Starts as Other, so a record whose type was not set is not mistaken for a named format.
    Type adType = Type::Other;
};

/// The mobile analytics service.
class IMobileAnalytics {
public:
    virtual ~IMobileAnalytics() = default;

    struct Configuration {
        std::string apiKey;
        bool handleFirstActivationAsUpdate = false;
        bool revenueAutoTracking = false;
    };
    virtual void Activate(const Configuration& configuration) = 0;
    [[nodiscard]] virtual bool IsActivated() const = 0;
    virtual void ReportEvent(const std::string& name) = 0;
    virtual void ReportAdRevenue(const AdRevenue& revenue) = 0;
};

} // namespace game::Orvex
