#pragma once

#include "engine/base/Event.h"
#include "engine/ui/Toggle.h"
#include "game/Namespaces.h"
#include "game/ui/framework/PopupView.h"

#include <string>

namespace game::UI::UIWindows::Scripts {

/// Somebody invites the player to a guild; or a plain message about invitations. Lies over whatever is open,
/// in both interfaces and at the water too.
class GuildInvitePanel : public PopupView {
public:
    static constexpr const char* kDocument = "layouts/guild/invitation.xml";
    static constexpr const char* kRoot = "GuildInviteScreen";
    /// The player's choice: 1 wants none. The settings change it, too.
    static constexpr const char* kPreference = "ShowGuildInvitesSetting";

    explicit GuildInvitePanel(engine::Element& root);

    void RegisterCallbacks() override;
    void Created() override;

    void ShowInvitation(const std::string& message, int guildId);
    void ShowMessage(const std::string& message);

private:
    enum class Kind { Invitation, LeavingQuestion, Message };
    void Tell(Kind kind, const std::string& message);
    void Accept();

    Kind kind_ = Kind::Message;
    int lastInviteGuildId_ = -1;
    double lastInviteTime_ = 0; // seconds of the scene
    double toldTime_ = 0;
    engine::Connections connections_;
    engine::Ref<engine::Label> messageLabel{this, "g-invite-message"};
    engine::Ref<engine::Button> yesButton{this, "g-invite-yes"};
    engine::Ref<engine::Button> noButton{this, "g-invite-no"};
    engine::Ref<engine::Button> okButton{this, "g-invite-ok"};
    engine::Ref<engine::Toggle> disableInvites{this, "g-invite-toggle-invites"};
};

} // namespace game::UI::UIWindows::Scripts
