#pragma once

#include <string>

namespace game {

/// The game's text for an English key, in the player's language; the key itself without a platform layer.
std::string LocalText(const std::string& key);

} // namespace game
