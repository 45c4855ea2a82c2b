#pragma once

namespace game {

class Player;

/// The player at this device; null before the login.
[[nodiscard]] Player* FindLocalPlayer();
/// The same for those who only run after it; throws before.
[[nodiscard]] Player& LocalPlayer();

} // namespace game
