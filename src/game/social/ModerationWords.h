#pragma once

#include <span>
#include <string_view>

namespace game {

/// What players may not show each other, in lower case, in the order in which it is masked.
struct ModerationWords {
    static std::span<const std::string_view> Russian();
    static std::span<const std::string_view> English();
};

} // namespace game
