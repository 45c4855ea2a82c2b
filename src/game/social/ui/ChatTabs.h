#pragma once

#include "engine/ui/Button.h"
#include "engine/ui/Ref.h"
#include "game/social/ChatTypes.h"

#include <functional>

namespace game {

/// The row of channels above a chat.
class ChatTabs : public engine::UiOwner {
public:
    /// `choose`: what a click on a channel does.
    explicit ChatTabs(std::function<void(ChatType)> choose) : choose_(std::move(choose)) {}

    void FindElements(engine::Element& root);
    void Select(ChatType channel);
    /// Guild and place only have a channel for those who are there.
    void ShowAvailable();

private:
    [[nodiscard]] engine::Button& TabOf(ChatType channel) const;

    std::function<void(ChatType)> choose_;
    engine::Ref<engine::Button> events{this, "chat-btn-events"};
    engine::Ref<engine::Button> location{this, "chat-btn-location"};
    engine::Ref<engine::Button> guild{this, "chat-btn-artel"};
    engine::Ref<engine::Button> base{this, "chat-btn-base"};
};

} // namespace game
