#pragma once

#include "engine/base/Event.h"
#include "engine/scene/Singleton.h"

namespace game {

/// Starting over: the server deletes the player's record and sends that of a new one.
class NewGame : public engine::Singleton<NewGame> {
public:
    void Created() override;

    void Start();

    /// The new record has arrived. The screens go back to the menu, the tutorial begins.
    engine::Event<> OnNewGameLoaded;

private:
    static void ForgetProgress();
    void LoadAfterDeletePlayer();

    bool isStarting_ = false;
    engine::Connection playerData_;
    engine::Connection connected_;
    engine::Connection settingsReceived_;
};

} // namespace game
