/*
 * Asks for the mailbox at each login and, whenever it is updated, puts the unread count on the
 * menu's mail badge; while no NotificationSystem exists the count is dropped.
 */
#include "game/social/MailBadge.h"

#include "game/core/NotificationSystem.h"
#include "game/net/Cloud.h"
#include "game/net/NetworkManager.h"
#include "game/social/Mails.h"

namespace game {

void MailBadge::Started() {
    connections_ += NetworkManager::Instance()->OnConnected.Connect([] { Mails::GetPlayerMails(); });
    auto& mails = Cloud::Instance()->Table<Mails>();
    connections_ += mails.OnMailsUpdated.Connect([&mails] {
        if (auto* badges = NotificationSystem::Instance())
            badges->SetNotification(NotificationType::Mail, mails.GetUnreadMailsCount());
    });
}

} // namespace game
