#pragma once

#include "engine/base/Event.h"
#include "game/Namespaces.h"
#include "game/platform/PlatformId.h"

namespace game::Orvex {

/// The store platform's start-up: signs the player in and tells the other services when they may begin.
class ISDK {
public:
    virtual ~ISDK() = default;

    bool IsInitialized = false;
    engine::Event<> OnInitialized;

    virtual void Initialize(PlatformId platformId) = 0;
    virtual void CheckIsInitialized() { IsInitialized = true; }
};

} // namespace game::Orvex
