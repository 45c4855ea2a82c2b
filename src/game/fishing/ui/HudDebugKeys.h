#pragma once

namespace engine {
class Input;
}

namespace game {

/// Keys of the debug mode that give the player at the water what would take hours to earn.
struct HudDebugKeys {
    static void Read(const engine::Input& input);
};

} // namespace game
