#pragma once

#include "game/records/Enums.h"

#include <optional>
#include <string>
#include <string_view>

namespace game {

/// The names by which pictures, texts and the server know titles and skills: "Storm_of_gudgeons".
const char* NameOf(PlayerTitle title);
const char* NameOf(SkillType skill);
/// The same with blanks: "Storm of gudgeons". The key of the shown name.
std::string ToFriendlyString(PlayerTitle title);
std::string ToFriendlyString(SkillType skill);
/// A skill by its name, with or without "_" and whatever the case, or by its number: "tastyBait", "2".
std::optional<SkillType> ParseSkillType(std::string_view name);

} // namespace game
