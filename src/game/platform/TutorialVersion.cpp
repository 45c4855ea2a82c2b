/*
 * Reduces the configured tutorial name to a number. Current fetches the raw value and Normalize
 * looks for it, trimmed and in lower case, in rows whose first word is the result: " V3 " gives
 * "3".
 */
#include "game/platform/TutorialVersion.h"

#include "engine/base/Text.h"
#include "game/platform/RemoteConfig.h"

#include <algorithm>
#include <array>

namespace game {

std::string TutorialVersion::Current() {
    return Normalize(RemoteConfig::GetConfigValue("tut_ver_test", kDefault));
}

std::string TutorialVersion::Normalize(std::string_view text) {
    using Words = std::array<std::string_view, 6>;
    // The repeated "2" fills the sixth slot. An empty slot would match blank input, which now
    // reaches the default.
    static constexpr Words kWords[]{{"1", "v1", "first", "classic", "old", "tutorial1"},
                                    {"2", "v2", "second", "middle", "tutorial2", "2"},
                                    {"3", "v3", "third", "new", "latest", "tutorial3"}};
    const std::string word = engine::text::ToLower(engine::text::Trim(text));
    for (const auto& words : kWords)
        if (std::find(words.begin(), words.end(), word) != words.end())
            return std::string(words.front());
    // "4" has no row and also arrives here.
    return kDefault;
}

} // namespace game
