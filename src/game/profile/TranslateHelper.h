#pragma once

#include <string>

namespace game {

/// Help texts that are put together from several others. Their keys stand in brackets.
struct TranslateHelper {
    static constexpr const char* HelpTextVipStatus = "[HelpTextVipStatus]";

    /// In the player's language.
    [[nodiscard]] static std::string GetTranslatedLines(const std::string& key);
};

} // namespace game
