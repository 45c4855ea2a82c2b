#pragma once

#include "game/Namespaces.h"

#include <string>

namespace game::Orvex {

/// Reports goals the player has reached.
class IAnalytics {
public:
    virtual ~IAnalytics() = default;

    virtual void SetCounterInPage() = 0;
    virtual void ReachGoal(const std::string& goal) = 0;
};

} // namespace game::Orvex
