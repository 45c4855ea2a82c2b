#pragma once

#include "engine/base/Event.h"
#include "engine/ui/ScrollView.h"
#include "game/Namespaces.h"
#include "game/ui/framework/IWindow.h"
#include "game/world/PlayerLoc.h"

#include <string>
#include <vector>

namespace game {
inline namespace Windows {

/// The list of what can be done with a player who was picked in the chat or among a guild's members. It opens
/// at the pointer and closes with any click. The player is remembered as he was picked: lists of players
/// change.
class ChatUserActionsWindow : public IWindow {
public:
    static constexpr const char* kDocument = "layouts/social/player-actions.xml";

    using IWindow::IWindow;

    void Created(const WindowSet& others) override;
    void FindElements() override;
    void RegisterCallbacks() override;
    /// For the player picked last.
    void Show() override;
    void Hide() override;
    void ShowInChat(const PlayerLoc& player);
    /// Only his profile can be opened.
    void ShowNotInChat(const std::string& playerId);

    engine::Event<const PlayerLoc&> OnMention;
    engine::Event<const PlayerLoc&> OnInviteToGuild;
    engine::Event<const PlayerLoc&> OnDisableChat;

private:
    engine::Connection disableChat_;
    [[nodiscard]] std::vector<std::string> Actions() const;
    void Run(const std::string& action);

    PlayerLoc player_;
    bool isInChat_ = true;
    engine::Ref<engine::ScrollView> list{this, "chat-user-actions-scrollview"};
};

} // namespace Windows
} // namespace game
