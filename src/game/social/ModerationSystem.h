#pragma once

#include <string>

namespace game {

/// The word filter: for all that a player types and others read, names too.
class ModerationSystem {
public:
    /// With stars for each listed word, also inside longer ones. The text keeps its length in 16-bit units.
    /// Capital letters are never masked.
    [[nodiscard]] static std::string ReplaceMessage(std::string text);
};

} // namespace game
