#pragma once

#include "engine/base/Event.h"
#include "game/Namespaces.h"
#include "game/platform/PlatformId.h"

namespace game::Orvex {

/// What kind of device the game runs on.
class IDevice {
public:
    virtual ~IDevice() = default;

    DeviceType Current = DeviceType::Desktop;
    engine::Event<> OnDataHandler;

    virtual void GetCurrentDevice() = 0;
};

} // namespace game::Orvex
