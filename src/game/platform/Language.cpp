/*
 * Holds the current language and answers text lookups from a table that is loaded on first need.
 * Three connections drive it: user data triggers detection, the first loaded save may replace the
 * language, and the change event copies the choice into the stored data. Detection is empty in the
 * base class; a subclass supplies it.
 */
#include "game/platform/Language.h"

#include "engine/scene/Scene.h"
#include "game/platform/ISaves.h"
#include "game/platform/IUser.h"
#include "game/platform/OrvexSDK.h"
#include "game/platform/TextTable.h"

namespace game::Orvex {

Language::Language(IUser& user, ISaves& saves) : saves_(saves), texts_(std::make_unique<TextTable>()) {
    userData_ = user.OnDataHandler.Connect([this] { GetCurrentLanguage(); });
    saveLoaded_ = saves.DataLoadedHandler.Connect([this] { LoadLanguageFromSaveFile(); });
    // The first listener: all others find the new texts.
    languageChanged_ = DataHandler.Connect([this] { LocalizationInit(); });
}

Language::~Language() = default;

std::string Language::GetLocalizedValue(const std::string& key) {
    if (texts_->IsEmpty())
        LocalizationInit();
    return GetLocalizedValueByLanguage(key, Current);
}

std::string Language::GetLocalizedValueByLanguage(const std::string& key, LanguageId languageId) {
    if (texts_->IsEmpty())
        LocalizationInit();
    const std::string* text = texts_->Find(key, languageId);
    return text ? *text : key;
}

void Language::SetLanguage(LanguageId languageId) {
    Current = languageId;
    DataHandler();
}

void Language::LocalizationInit() {
    const auto* scene = engine::Scene::Current();
    // Without a scene there are no files to read, so the flag stays false and a later lookup tries
    // again.
    if (texts_->IsEmpty() && !areTextsLoaded_ && scene) {
        areTextsLoaded_ = true; // once, even when there are none
        texts_->Load(engine::Scene::Current()->GetFiles());
    }
    saves_.StoredData.Language = Current;
}

void Language::LoadLanguageFromSaveFile() {
    saveLoaded_.Disconnect(); // only the first load counts
    auto& data = saves_.StoredData;
    const auto* platform = OrvexSDK::Instance();
    if (data.LanguageGetted && platform && platform->IsLoadLanguageFromSave)
        Current = data.Language;
    // From now on the save counts as having a language: the event below writes the current one
    // into it through `LocalizationInit`.
    data.LanguageGetted = true;
    DataHandler();
}

} // namespace game::Orvex
