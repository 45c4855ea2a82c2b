#pragma once

#include "game/Namespaces.h"

namespace game::Orvex {

/// The screen that waits for the player's data while the game starts.
class IFirstScreen {
public:
    virtual ~IFirstScreen() = default;
    /// Called once, when the platform's services exist: listens to `OrvexSDK::User()` and to the server's
    /// tables.
    virtual void Subscribe() = 0;
};

} // namespace game::Orvex
