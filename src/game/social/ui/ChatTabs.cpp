/*
 * Ties four channel buttons to one callback, marks the chosen one and hides those the player has
 * no use for. A click only calls the callback; the mark moves when the owner calls Select, as
 * ChatView::SwitchChat does. FindElements has to run first, because the other methods dereference
 * the bound buttons.
 */
#include "game/social/ui/ChatTabs.h"

#include "game/guild/GuildSystem.h"
#include "game/world/Game.h"

namespace game {
namespace {

constexpr ChatType kChannels[] = {ChatType::Events, ChatType::Location, ChatType::Guild, ChatType::Base};

} // namespace

void ChatTabs::FindElements(engine::Element& root) {
    Bind(root);
    for (const ChatType channel : kChannels)
        TabOf(channel).OnClick(this, [this, channel] { choose_(channel); });
}

// A channel without a case of its own falls to the events button, so the result is a button for
// whatever value comes in.
engine::Button& ChatTabs::TabOf(ChatType channel) const {
    switch (channel) {
    case ChatType::Location:
        return *location;
    case ChatType::Guild:
        return *guild;
    case ChatType::Base:
        return *base;
    default:
        return *events;
    }
}

void ChatTabs::Select(ChatType channel) {
    for (const ChatType other : kChannels)
        TabOf(other).SetClass("selected", other == channel);
}

void ChatTabs::ShowAvailable() {
    location->SetDisplay(engine::DisplayIf(Game::Instance()->IsFishing()));
    guild->SetDisplay(engine::DisplayIf(GuildSystem::IsPlayerInGuild()));
}

} // namespace game
