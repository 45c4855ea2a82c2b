#pragma once

#include "game/platform/Language.h"

namespace game::Orvex::Android {

/// Begins in the device's language.
class LanguageAndroid : public Language {
public:
    using Language::Language;
    void GetCurrentLanguage() override;
};

} // namespace game::Orvex::Android
