/*
 * Wraps the services of OrvexSDK in short free functions. The text functions all go through
 * LocalText and then adapt its result by the culture of the player's language; without a language
 * service they work with the bare key and English rules.
 */
#include "game/core/Shortcuts.h"

#include "engine/base/Culture.h"
#include "game/core/Audio.h"
#include "game/platform/ISaves.h"
#include "game/platform/Language.h"
#include "game/platform/LanguageNames.h"
#include "game/platform/OrvexSDK.h"

#include <algorithm>
#include <stdexcept>

namespace game {
namespace {

/// Of the language that he has chosen, not of his device.
const engine::Culture& PlayersCulture() {
    const auto* language = OrvexSDK::Language();
    return engine::Culture::For(LanguageCode(language ? language->Current : LanguageId::EN));
}

} // namespace

std::string LocalText(const std::string& key) {
    auto* language = OrvexSDK::Language();
    return language ? language->GetLocalizedValue(key) : key;
}

std::string LowerText(const std::string& key) {
    const auto& culture = PlayersCulture();
    // German writes its nouns with capitals within a sentence too, so its texts stay as they are.
    return culture.Code() == "de" ? LocalText(key) : culture.ToLower(LocalText(key));
}

std::string UpperText(const std::string& key) {
    return PlayersCulture().ToUpper(LocalText(key));
}

std::string CountText(int number, const std::string& one, const std::string& many) {
    return std::to_string(number) + " " + LocalText(number == 1 ? one : many);
}

std::string LocalItemName(const std::string& name) {
    // Without a hyphen, find gives npos and min turns it into the whole length. "Spoon-2" is cut
    // at 5: "Spoon" is looked up, "-2" is appended untranslated.
    const auto grade = std::min(name.find('-'), name.size());
    return LocalText(name.substr(0, grade)) + name.substr(grade);
}

void PlaySound(const std::string& name) {
    if (auto* audio = OrvexSDK::Audio())
        audio->PlaySound(name);
}

StoredData& Saved() {
    auto* saves = OrvexSDK::Saves();
    // A reference can't be null, so absence has to throw.
    if (!saves)
        throw std::logic_error("there is no save record yet");
    return saves->StoredData;
}

engine::Preferences& DevicePreferences() {
    return *OrvexSDK::Instance()->Host().preferences;
}

} // namespace game
