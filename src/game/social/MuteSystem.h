#pragma once

#include "engine/base/Event.h"
#include "engine/scene/Singleton.h"

namespace game {

/// Takes the word from a player when the staff mutes him, for as many days as they say.
class MuteSystem : public engine::Singleton<MuteSystem> {
public:
    void Created() override;

private:
    void Mute(int days);

    engine::Connection muteStart_;
};

} // namespace game
