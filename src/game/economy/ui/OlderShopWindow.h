#pragma once

#include "engine/base/Event.h"
#include "game/ui/framework/OlderWindow.h"

namespace game {

/// An older window where money changes hands: it shows the player's purse, which it covers at the base.
class OlderShopWindow : public OlderWindow {
public:
    using OlderWindow::OlderWindow;
    void Show() override;

private:
    void ShowPurse();

    engine::Connections purseChanged_;
};

} // namespace game
