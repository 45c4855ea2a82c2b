#include "game/core/Shortcuts.h"

#include "engine/base/Text.h"
#include "game/core/Audio.h"
#include "game/platform/ISaves.h"
#include "game/platform/Language.h"
#include "game/platform/OrvexSDK.h"

#include <algorithm>
#include <stdexcept>

namespace game {

std::string LocalText(const std::string& key) {
    auto* language = OrvexSDK::Language();
    return language ? language->GetLocalizedValue(key) : key;
}

std::string LowerText(const std::string& key) {
    const auto* language = OrvexSDK::Language();
    const bool isGerman = language && language->Current == LanguageId::DE;
    return isGerman ? LocalText(key) : engine::text::ToLower(LocalText(key));
}

std::string LocalItemName(const std::string& name) {
    const auto grade = std::min(name.find('-'), name.size());
    return LocalText(name.substr(0, grade)) + name.substr(grade);
}

void PlaySound(const std::string& name) {
    if (auto* audio = OrvexSDK::Audio())
        audio->PlaySound(name);
}

StoredData& Saved() {
    auto* saves = OrvexSDK::Saves();
    if (!saves)
        throw std::logic_error("there is no save record yet");
    return saves->StoredData;
}

engine::Preferences& DevicePreferences() {
    return *OrvexSDK::Instance()->Host().preferences;
}

} // namespace game
