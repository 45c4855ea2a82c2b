/*
 * Reports initialization as done within the call, whatever platform id it gets.
 */
#include "game/platform/standby/BaseSDK.h"

#include "game/platform/OrvexSDK.h"

namespace game::Orvex {

void BaseSDK::Initialize(PlatformId) {
    OrvexSDK::Instance()->SDKInitializeHandler();
}

} // namespace game::Orvex
