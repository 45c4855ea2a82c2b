/*
 * Lower-cases the language that the host reports and hands it to `OrvexSDK::LanguageReceiver`,
 * which sets `Current` on the platform's language service.
 */
#include "game/platform/LanguageAndroid.h"

#include "engine/base/Log.h"
#include "engine/base/Text.h"
#include "game/platform/OrvexSDK.h"

namespace game::Orvex::Android {

void LanguageAndroid::GetCurrentLanguage() {
    auto* platform = OrvexSDK::Instance();
    const std::string language = engine::text::ToLower(platform->Host().systemLanguage);
    engine::Log::Info("GetCurrentLanguage");
    engine::Log::Info(language);
    platform->LanguageReceiver(language);
}

} // namespace game::Orvex::Android
