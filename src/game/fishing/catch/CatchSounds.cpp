/*
 * Passes sound names to the platform's audio and does nothing without one, so callers need no
 * check.
 */
#include "game/fishing/catch/CatchSounds.h"

#include "game/core/Audio.h"
#include "game/platform/OrvexSDK.h"

namespace game {

void CatchSounds::Play(const char* name) {
    if (auto* audio = OrvexSDK::Audio())
        audio->PlaySound(name);
}

void CatchSounds::Stop(const char* name) {
    if (auto* audio = OrvexSDK::Audio())
        audio->StopSound(name);
}

} // namespace game
