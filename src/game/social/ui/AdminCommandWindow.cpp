/*
 * Shows a moderator whom he is about to mute, and sends the order with the number of days when he
 * confirms. Show keeps the name and the id for Mute, because the button's handler gets neither.
 */
#include "game/social/ui/AdminCommandWindow.h"

#include "engine/base/Text.h"
#include "game/core/Shortcuts.h"
#include "game/net/Message.h"
#include "game/platform/ISaves.h"
#include "game/platform/IUser.h"
#include "game/platform/OrvexSDK.h"
#include "game/ui/framework/UtilsUI.h"
#include "game/world/Game.h"
#include "game/world/LocalPlayer.h"
#include "game/world/Player.h"

namespace game::Windows {

void AdminCommandWindow::RegisterCallbacks() {
    OlderWindow::RegisterCallbacks();
    muteBtn->OnClick(this, [this] {
        PlaySound("uiclick");
        Hide();
        Mute();
    });
}

void AdminCommandWindow::Show(const std::string& playerName, const std::string& playerId) {
    playerName_ = playerName;
    playerId_ = playerId;
    // Moderators read Russian.
    message->SetText("Отключить чат для игрока [" + engine::text::EscapeMarkup(playerName) + "] с id [" +
                     playerId + "]?");
    OlderWindow::Show();
}

// Sends the name as it was given; the escaped form is just for the label. The sender's id falls
// back to the platform's when none is saved, the same choice as in PlayerActions::CanMute.
void AdminCommandWindow::Mute() {
    const std::string& stored = Saved().UserUniqueId;
    SendMessage(PacketTypes::adminMute, LocalPlayer().Name(), stored.empty() ? OrvexSDK::User()->Id : stored,
                playerName_, playerId_, days->Value());
}

} // namespace game::Windows
