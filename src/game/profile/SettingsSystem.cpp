#include "game/profile/SettingsSystem.h"

#include "game/core/Audio.h"
#include "game/net/Cloud.h"
#include "game/net/SaveSystem.h"
#include "game/platform/Language.h"
#include "game/platform/OrvexSDK.h"
#include "game/platform/StoredData.h"
#include "game/profile/Settings.h"

#include <algorithm>

namespace game {

const std::array<std::string, 9> SettingsSystem::Languages{
    "English", "Русский", "Türkçe", "Español", "Deutsch", "Français", "", "Português", "Italiano"};

void SettingsSystem::Started() {
    if (auto* language = OrvexSDK::Language())
        connections_ += language->DataHandler.Connect([this] { OnLanguageChanged(); });
    if (auto* cloud = Cloud::Instance())
        connections_ += cloud->Table<Settings>().OnSettingsReceived.Connect([this](const auto&) {
            areSettingsLoaded_ = true;
            OnSettingsLoaded();
        });
}

SettingsSystem::Volumes SettingsSystem::CurrentVolumes() {
    const auto& saved = Saved();
    return {saved.SoundNatures, saved.SoundEffects, saved.SoundUI};
}

void SettingsSystem::Save(const Volumes& volumes) {
    auto& saved = Saved();
    saved.SoundNatures = volumes.natures;
    saved.SoundEffects = volumes.effects;
    saved.SoundUI = volumes.ui;
    SaveSystem::Save();
    if (auto* audio = OrvexSDK::Audio())
        audio->LoadVolume();
    Settings::SetValues();
}

void SettingsSystem::LanguageSelect(const std::string& name) {
    const auto found = std::find(Languages.begin(), Languages.end(), name);
    if (!name.empty() && found != Languages.end())
        OrvexSDK::Language()->SetLanguage(static_cast<LanguageId>(found - Languages.begin()));
    OnLanguageChanged();
}

bool SettingsSystem::HasPolicyPages() {
    const auto platform = OrvexSDK::Instance()->CurrentPlaftormId;
    return platform == PlatformId::GOOGLE_PLAY || platform == PlatformId::RUSTORE;
}

} // namespace game
