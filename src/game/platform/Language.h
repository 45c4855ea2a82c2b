#pragma once

#include "engine/base/Event.h"
#include "game/Namespaces.h"
#include "game/records/Enums.h"

#include <memory>
#include <string>

namespace game::Orvex {

class ISaves;
class IUser;
class TextTable;

/// The game's texts by their English key, in the player's language. Reached as `OrvexSDK::Language()`.
class Language {
public:
    Language(IUser& user, ISaves& saves);
    virtual ~Language();
    Language(const Language&) = delete;
    Language& operator=(const Language&) = delete;

    LanguageId Current = LanguageId::EN;
    /// The language was set or detected: screens write their texts again.
    engine::Event<> DataHandler;

    /// The key itself when the table lacks it.
    [[nodiscard]] std::string GetLocalizedValue(const std::string& key);
    [[nodiscard]] std::string GetLocalizedValueByLanguage(const std::string& key, LanguageId languageId);

    void SetLanguage(LanguageId languageId);
    /// Detects the device's language.
    virtual void GetCurrentLanguage() {}
    void LocalizationInit();
    void LoadLanguageFromSaveFile();

private:
    ISaves& saves_;
    std::unique_ptr<TextTable> texts_;
    bool areTextsLoaded_ = false;
    engine::Connection userData_;
    engine::Connection saveLoaded_;
    engine::Connection languageChanged_;
};

} // namespace game::Orvex
