#pragma once

#include "engine/base/Event.h"
#include "engine/scene/Singleton.h"

namespace game {

/// Where the game says that it reached a point worth saving. The server keeps everything, so both calls do
/// nothing.
class SaveSystem : public engine::Singleton<SaveSystem> {
public:
    /// The full load from the server has been applied.
    engine::Event<> OnLoaded;

    static void Save() {}
    static void Load() {}
};

} // namespace game
