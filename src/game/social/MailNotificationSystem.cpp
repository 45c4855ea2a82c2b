/*
 * Polls the mailbox and turns each fresh one into a badge, events and notices. The requests get
 * their answer through OnMailsUpdated, which compares the new counts with those of the previous
 * mailbox. Opening a mail or claiming a reward only redraws the badge, so the remembered counts
 * catch up at the next update.
 */
#include "game/social/MailNotificationSystem.h"

#include "engine/base/Log.h"
#include "engine/scene/Routine.h"
#include "game/core/NotificationSystem.h"
#include "game/core/Shortcuts.h"
#include "game/net/Cloud.h"
#include "game/net/NetworkManager.h"
#include "game/social/Mails.h"

namespace game::Systems {
namespace {

constexpr double kCheckInterval = 30; // seconds

Mails& Mailbox() {
    return Cloud::Instance()->Table<Mails>();
}

// A count of 3 gives "Новых писем: 3", while 1 gives the singular text without a number.
std::string Count(const char* one, const char* several, int count) {
    return count == 1 ? one : several + std::to_string(count);
}

} // namespace

void MailNotificationSystem::Started() {
    connections_ += NetworkManager::Instance()->OnConnected.Connect([this] { ForceCheckMails(); });
    connections_ += Mailbox().OnMailsUpdated.Connect([this] { OnMailsUpdated(); });
    connections_ += Mailbox().OnMailOpened.Connect([this](const auto&) { ShowBadge(); });
    connections_ += Mailbox().OnRewardClaimed.Connect([this](const auto&, const auto&) { ShowBadge(); });
    StartRoutine(PeriodicCheck());
}

engine::Routine MailNotificationSystem::PeriodicCheck() {
    while (true) {
        // The wait comes first; the login's own request covers the start.
        co_await engine::Seconds(kCheckInterval);
        ForceCheckMails();
    }
}

void MailNotificationSystem::ForceCheckMails() {
    Mails::GetPlayerMails();
}

int MailNotificationSystem::GetCurrentUnreadCount() const {
    return Mailbox().GetUnreadMailsCount();
}
int MailNotificationSystem::GetCurrentUnclaimedCount() const {
    return Mailbox().GetUnclaimedRewardsCount();
}

void MailNotificationSystem::OnMailsUpdated() {
    ShowBadge();
    const int unread = GetCurrentUnreadCount();
    // With 2 remembered and 5 now, more is 3: listeners get the total of 5, the notice tells of
    // the 3 new ones. A fall in the count goes to the listeners but makes no notice.
    if (const int more = unread - lastUnreadCount_; more != 0) {
        OnUnreadMailsChanged(unread);
        if (more > 0)
            Notice("📧 " + Count("Новое письмо!", "Новых писем: ", more));
        lastUnreadCount_ = unread;
    }
    const int unclaimed = GetCurrentUnclaimedCount();
    if (const int more = unclaimed - lastUnclaimedCount_; more != 0) {
        OnUnclaimedRewardsChanged(unclaimed);
        if (more > 0)
            Notice("🎁 " + Count("Новая награда!", "Новых наград: ", more));
        lastUnclaimedCount_ = unclaimed;
    }
}

void MailNotificationSystem::ShowBadge() const {
    // An unread mail with an unclaimed reward adds 2 to the badge, once for each count.
    if (auto* badges = NotificationSystem::Instance())
        badges->SetNotification(NotificationType::Mail, GetCurrentUnreadCount() + GetCurrentUnclaimedCount());
}

void MailNotificationSystem::Notice(const std::string& text) const {
    if (!showNotifications_)
        return;
    engine::Log::Info(text);
    PlaySound("notification");
}

} // namespace game::Systems
