/*
 * Answers a language request at once by passing the current language's code to LanguageReceiver.
 */
#include "game/platform/standby/LanguageBase.h"

#include "game/platform/LanguageNames.h"
#include "game/platform/OrvexSDK.h"

namespace game::Orvex {

void LanguageBase::GetCurrentLanguage() {
    OrvexSDK::Instance()->LanguageReceiver(LanguageCode(Current));
}

} // namespace game::Orvex
