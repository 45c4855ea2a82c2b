#pragma once

#include "game/records/Enums.h"

#include <optional>
#include <string_view>

namespace game {

/// A language by its English name ("Russian") or its code ("ru", "ru_RU"); nothing when the game lacks it.
std::optional<LanguageId> FindLanguage(std::string_view text);
/// "en"
const char* LanguageCode(LanguageId language);

inline constexpr int kLanguageCount = 9;

} // namespace game
