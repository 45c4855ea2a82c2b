#pragma once

#include "engine/base/Event.h"
#include "engine/scene/Component.h"

namespace engine {
class Element;
}

namespace game {

/// The mail button of the main menu: a closed letter while something is unread, a red badge while a reward
/// waits and a blue one otherwise. The badge's number comes from `MailNotificationSystem`.
class MainMenuMailIntegration : public engine::Component {
public:
    void Started() override;

private:
    void UpdateMailCounter();

    engine::Element* mailButton_ = nullptr;
    int lastUnreadCount_ = 0;
    int lastUnclaimedCount_ = 0;
    engine::Connections connections_;
};

} // namespace game
