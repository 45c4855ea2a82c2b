#pragma once

#include <cstdint>
#include <optional>

namespace game {

struct PlayerLoc;

/// What the local player may do with another one, wherever he meets him.
struct PlayerActions {
    /// Into the guild: there is room, and he isn't in it.
    [[nodiscard]] static bool CanInvite(const PlayerLoc& player);
    /// The staff takes the word from others.
    [[nodiscard]] static bool CanMute();
    /// The number under which the server knows him. Nothing, and a warning, when the list had none.
    [[nodiscard]] static std::optional<std::int64_t> ProfileId(const PlayerLoc& player);
};

} // namespace game
