#pragma once

#include "engine/base/Event.h"
#include "engine/scene/Singleton.h"
#include "game/Namespaces.h"

#include <string>

namespace engine {
class Routine;
}

namespace game {

inline namespace GameLogic {
inline namespace Clouds {
inline namespace Tables {
class Mails;
}
} // namespace Clouds
} // namespace GameLogic

inline namespace Systems {

/// Keeps the mailbox up to date: asks for it after each login and then every half a minute, tells what is
/// new, and sets the badge of the menu.
class MailNotificationSystem : public engine::Singleton<MailNotificationSystem> {
public:
    void Started() override;

    engine::Event<int> OnUnreadMailsChanged;
    engine::Event<int> OnUnclaimedRewardsChanged;

    void ForceCheckMails();
    [[nodiscard]] int GetCurrentUnreadCount() const;
    [[nodiscard]] int GetCurrentUnclaimedCount() const;
    /// Sound and log; the counts are told in any case.
    void SetNotificationsEnabled(bool isEnabled) { showNotifications_ = isEnabled; }

private:
    engine::Routine PeriodicCheck();
    void OnMailsUpdated();
    void ShowBadge() const;
    void Notice(const std::string& text) const;

    bool showNotifications_ = true;
    int lastUnreadCount_ = 0;
    int lastUnclaimedCount_ = 0;
    engine::Connections connections_;
};

} // namespace Systems
} // namespace game
