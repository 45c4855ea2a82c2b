#pragma once

#include "game/platform/IDevice.h"

namespace game::Orvex {

class ISDK;

/// The kind of device that the platform layer's settings name.
class DeviceBase : public IDevice {
public:
    explicit DeviceBase(ISDK& sdk);
    void GetCurrentDevice() override;

private:
    engine::Connection initialized_;
};

} // namespace game::Orvex
