#pragma once

namespace game {

/// The sounds of the catch by name; silent without a platform layer.
struct CatchSounds {
    static void Play(const char* name);
    static void Stop(const char* name);
};

} // namespace game
