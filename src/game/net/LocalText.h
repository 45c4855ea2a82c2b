#pragma once

#include <string>

namespace game {

/// The game's text for an English key, in the player's language; the key itself without a platform layer.
std::string LocalText(const std::string& key);

/// The name of an item of the equipment tables as players read it. Grades of a lure, "Spoon-2", share one
/// text; brands are the same in all languages.
std::string LocalItemName(const std::string& name);

} // namespace game
