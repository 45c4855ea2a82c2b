/*
 * Sends a player's feedback to the cloud together with the client version, but refuses with false
 * while there is no connection or a network notice is shown.
 */
#include "game/social/Feedback.h"

#include "game/net/CloudMessage.h"
#include "game/platform/Logger.h"

namespace game {

bool Feedback::Send(const std::string& type, const std::string& topic, const std::string& message) {
    const auto* link = NetworkManager::Instance();
    if (!link || !link->IsConnected() || link->CurrentNotice().isShown)
        return false;
    Logger::Log("Отправка сообщения: Тип=" + type + ", Тема=" + topic + ", Сообщение=" + message);
    SendCloudMessage(Cloud::Packet::playerFeedback, type, topic, message, link->ClientVersion());
    // True means handed over, not answered.
    return true;
}

} // namespace game
