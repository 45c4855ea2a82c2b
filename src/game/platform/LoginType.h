#pragma once

namespace game {

/// How the player signed in. The numbers are stored.
enum class LoginType { None = 0, Google = 1, VKID = 2, Guest = 3 };

const char* NameOf(LoginType login);

} // namespace game
