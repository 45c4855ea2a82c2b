/*
 * Binds the balance labels to their document and rewrites both whenever the player's silver or
 * gold changes.
 */
#include "game/world/ui/MoneyInfoWindow.h"

#include "game/world/LocalPlayer.h"
#include "game/world/Player.h"

namespace game {

void MoneyInfoWindow::FindElements() {
    auto& root = Document().Root();
    Bind(root);
    SetWindow(root.Find("balance-info"));
    RegisterCallbacks();
}

void MoneyInfoWindow::RegisterCallbacks() {
    // Clearing first keeps a repeated call from connecting twice. The events tell only of later
    // changes, so the labels are also filled once here.
    connections_.Clear();
    auto& player = LocalPlayer();
    connections_ += player.OnMoneyChanged.Connect([this] { UpdateMoneyText(); });
    connections_ += player.OnGoldChanged.Connect([this] { UpdateMoneyText(); });
    UpdateMoneyText();
}

void MoneyInfoWindow::UpdateMoneyText() {
    moneyLabel->SetText(LocalPlayer().GetMoneyString());
    goldLabel->SetText(LocalPlayer().GetGoldString());
}

} // namespace game
