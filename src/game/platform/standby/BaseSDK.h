#pragma once

#include "game/platform/ISDK.h"

namespace game::Orvex {

/// For running without a store platform: ready at once.
class BaseSDK : public ISDK {
public:
    void Initialize(PlatformId platformId) override;
};

} // namespace game::Orvex
