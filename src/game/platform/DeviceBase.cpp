/*
 * Copies the device kind from the platform object when start-up fires its event, then notifies
 * listeners, who can already read Current.
 */
#include "game/platform/DeviceBase.h"

#include "game/platform/ISDK.h"
#include "game/platform/OrvexSDK.h"

namespace game::Orvex {

DeviceBase::DeviceBase(ISDK& sdk) {
    initialized_ = sdk.OnInitialized.Connect([this] { GetCurrentDevice(); });
}

void DeviceBase::GetCurrentDevice() {
    Current = OrvexSDK::Instance()->CurrentDevice;
    OnDataHandler();
}

} // namespace game::Orvex
