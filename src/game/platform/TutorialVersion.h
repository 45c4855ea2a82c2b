#pragma once

#include <string>
#include <string_view>

namespace game {

/// Which of the scripted tutorials a new player sees: "1" to "4".
class TutorialVersion {
public:
    static constexpr const char* kDefault = "4";

    /// As the remote configuration has it.
    [[nodiscard]] static std::string Current();
    /// Understands "third", "v3", "new" and the like; anything unknown is the newest.
    [[nodiscard]] static std::string Normalize(std::string_view text);
    /// Two generations, each with an overlay of its own.
    [[nodiscard]] static bool IsNewer(std::string_view version) { return version == "3" || version == "4"; }
};

} // namespace game
