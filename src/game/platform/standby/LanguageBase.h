#pragma once

#include "game/platform/Language.h"

namespace game::Orvex {

/// Stays in the language that is set: for platforms that cannot tell the player's.
class LanguageBase : public Language {
public:
    using Language::Language;
    void GetCurrentLanguage() override;
};

} // namespace game::Orvex
