#pragma once

#include "game/Namespaces.h"

#include <string>

namespace engine {
class Preferences;
}

namespace game {

inline namespace Orvex {
struct StoredData;
}

// What every part of the game needs, in one word each. References are there once somebody has logged in: a
// call before that throws. What may be absent is a pointer.

/// A text in the player's language; the key itself when there is none.
[[nodiscard]] std::string LocalText(const std::string& key);
/// The same within a sentence: in small letters where the language has nouns so.
[[nodiscard]] std::string LowerText(const std::string& key);
/// In capitals, by the language's own rules.
[[nodiscard]] std::string UpperText(const std::string& key);
/// "1 day", "3 days". Russian has more forms than two: see `Utils::DayString`.
[[nodiscard]] std::string CountText(int number, const std::string& one, const std::string& many);
/// The name of an item of the equipment tables as players read it. Grades of a lure, "Spoon-2", share one
/// text; brands are the same in all languages.
[[nodiscard]] std::string LocalItemName(const std::string& name);
/// Of the table in `AudioMono`. Silent without sound.
void PlaySound(const std::string& name);
/// The player's own record.
[[nodiscard]] StoredData& Saved();
/// Small things that this device remembers, whoever plays.
[[nodiscard]] engine::Preferences& DevicePreferences();

} // namespace game
