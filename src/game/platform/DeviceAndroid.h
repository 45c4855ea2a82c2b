/*
 * Reports the device kind as mobile without asking the platform. The value changes when the
 * platform's start-up event fires; until then the inherited desktop default stands.
 */
#pragma once

#include "game/platform/IDevice.h"
#include "game/platform/ISDK.h"

namespace game::Orvex::Android {

/// A phone or tablet.
class DeviceAndroid : public IDevice {
public:
    explicit DeviceAndroid(ISDK& sdk) {
        initialized_ = sdk.OnInitialized.Connect([this] { GetCurrentDevice(); });
    }
    void GetCurrentDevice() override { Current = DeviceType::Mobile; }

private:
    engine::Connection initialized_;
};

} // namespace game::Orvex::Android
