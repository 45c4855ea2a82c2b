#pragma once

#include "game/platform/IStoreReview.h"

namespace game::Orvex {

/// Stands in where no store offers reviews inside the game.
class OfflineStoreReview : public IStoreReview {
public:
    void RequestReviewFlow(Answer answer) override { answer("reviews are not available on this platform"); }
    void LaunchReviewFlow(Answer answer) override { answer("reviews are not available on this platform"); }
};

} // namespace game::Orvex
