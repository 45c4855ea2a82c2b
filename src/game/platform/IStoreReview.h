#pragma once

#include "game/Namespaces.h"

#include <functional>
#include <string>

namespace game::Orvex {

/// The store's form for reviews inside the game. An empty error text: it went well. Whether a form is then
/// really shown is the store's decision.
class IStoreReview {
public:
    virtual ~IStoreReview() = default;
    using Answer = std::function<void(const std::string& error)>;

    virtual void RequestReviewFlow(Answer answer) = 0;
    virtual void LaunchReviewFlow(Answer answer) = 0;
};

} // namespace game::Orvex
