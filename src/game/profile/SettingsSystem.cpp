/*
 * Applies changes of settings and keeps two kinds apart. Volumes live in the save record and are
 * sent to the server, while a `Choice` lives in the device's preferences under its own key. Saving
 * volumes fills the record first, because the storing, the audio and the message to the server all
 * come after it.
 */
#include "game/profile/SettingsSystem.h"

#include "engine/storage/Preferences.h"
#include "game/core/Audio.h"
#include "game/core/Shortcuts.h"
#include "game/net/SaveSystem.h"
#include "game/platform/Language.h"
#include "game/platform/OrvexSDK.h"
#include "game/platform/StoredData.h"
#include "game/profile/Settings.h"
#include "game/world/FloaterSystem.h"

#include <algorithm>

namespace game {
namespace {

engine::Preferences* FindPreferences() {
    const auto* platform = OrvexSDK::Instance();
    return platform ? platform->Host().preferences.get() : nullptr;
}

} // namespace

// The order must follow `LanguageId`, since LanguageSelect turns a position into an id: "Deutsch"
// stands at 4 and selects id 4.
const std::array<std::string, 9> SettingsSystem::Languages{
    "English", "Русский", "Türkçe", "Español", "Deutsch", "Français", "日本語", "Português", "Italiano"};

SettingsSystem::Volumes SettingsSystem::CurrentVolumes() {
    const auto& saved = Saved();
    return {saved.SoundNatures, saved.SoundEffects, saved.SoundUI};
}

void SettingsSystem::Save(const Volumes& volumes) {
    auto& saved = Saved();
    saved.SoundNatures = volumes.natures;
    saved.SoundEffects = volumes.effects;
    saved.SoundUI = volumes.ui;
    saved.Check = true; // from now on the server's language counts
    SaveSystem::Save();
    if (auto* audio = OrvexSDK::Audio())
        audio->LoadVolume();
    Settings::SetValues();
}

void SettingsSystem::LanguageSelect(const std::string& name) {
    const auto found = std::find(Languages.begin(), Languages.end(), name);
    if (found != Languages.end())
        OrvexSDK::Language()->SetLanguage(static_cast<LanguageId>(found - Languages.begin()));
}

int SettingsSystem::Get(const Choice& choice) {
    const auto* preferences = FindPreferences();
    // Without a platform or its preferences the choice's own default counts.
    return preferences ? preferences->GetInt(choice.Key, choice.Default) : choice.Default;
}

void SettingsSystem::Set(const Choice& choice, int value) {
    if (auto* preferences = FindPreferences())
        preferences->SetInt(choice.Key, value);
    // Compared as a string, because comparing two `const char*` would compare addresses. The
    // floater hears of the change even if there were no preferences to store it in.
    if (std::string(choice.Key) == kBiteAnimation.Key)
        FloaterSystem::Instance()->OnBiteAnimationChanged(value);
}

bool SettingsSystem::HasPolicyPages() {
    const auto platform = OrvexSDK::Instance()->CurrentPlaftormId;
    return platform == PlatformId::GOOGLE_PLAY || platform == PlatformId::RUSTORE;
}

} // namespace game
