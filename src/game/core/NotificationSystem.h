#pragma once

#include "engine/base/Event.h"
#include "engine/scene/Singleton.h"
#include "game/Namespaces.h"

#include <map>

namespace game {

enum class NotificationType { Mail = 0, News = 1, Collection = 2, Chat = 3, DailyReward = 4 };

inline namespace Systems {

/// One badge count for each kind of news. Those who have news set it, the menu's buttons show it.
class NotificationSystem : public engine::Singleton<NotificationSystem> {
public:
    engine::Event<NotificationType, int> OnNotificationChanged;

    /// An unchanged count is no news.
    void SetNotification(NotificationType type, int count) {
        if (GetNotification(type) == count)
            return;
        notifications_[type] = count;
        OnNotificationChanged(type, count);
    }
    [[nodiscard]] int GetNotification(NotificationType type) const {
        const auto found = notifications_.find(type);
        return found == notifications_.end() ? 0 : found->second;
    }
    void ClearNotification(NotificationType type) { SetNotification(type, 0); }

    void Created() override {
        if (Instance() != this)
            Object().Destroy();
    }

private:
    std::map<NotificationType, int> notifications_;
};

} // namespace Systems
} // namespace game
