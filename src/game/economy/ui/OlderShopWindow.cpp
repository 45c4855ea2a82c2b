/*
 * Keeps two purse labels in step with the player's money and gold. Show drops the connections of
 * an earlier showing before it makes new ones, so reopening does not pile up handlers, and fills
 * the labels before the base class shows the window.
 */
#include "game/economy/ui/OlderShopWindow.h"

#include "engine/ui/Label.h"
#include "game/world/LocalPlayer.h"
#include "game/world/Player.h"

namespace game {

void OlderShopWindow::Show() {
    auto& player = LocalPlayer();
    purseChanged_.Clear();
    purseChanged_ += player.OnMoneyChanged.Connect([this] { ShowPurse(); });
    purseChanged_ += player.OnGoldChanged.Connect([this] { ShowPurse(); });
    ShowPurse();
    OlderWindow::Show();
}

void OlderShopWindow::ShowPurse() {
    const auto& player = LocalPlayer();
    Window()->Find<engine::Label>("purse-silver")->SetText(player.GetMoneyString());
    Window()->Find<engine::Label>("purse-gold")->SetText(player.GetGoldString());
}

} // namespace game
