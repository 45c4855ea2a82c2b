#pragma once

#include "engine/ui/Button.h"
#include "engine/ui/IntegerField.h"
#include "game/Namespaces.h"
#include "game/ui/framework/OlderWindow.h"

#include <string>

namespace game {
inline namespace Windows {

/// Asks a moderator for how many days a player shall not write in the chat, and tells the server, which knows
/// whether he may.
class AdminCommandWindow : public OlderWindow {
public:
    static constexpr const char* kDocument = "layouts/social/mute.xml";

    explicit AdminCommandWindow(engine::LayoutDocument& document)
        : OlderWindow(document, "admin-command-container", "mute-cancel-btn") {}

    void RegisterCallbacks() override;
    /// Nothing: it needs a player.
    void Show() override {}
    void Show(const std::string& playerName, const std::string& playerId);

private:
    void Mute();

    std::string playerName_;
    std::string playerId_;

    engine::Ref<engine::Label> message{this, "mute-msg"};
    engine::Ref<engine::IntegerField> days{this, "mute-days-count-integer-field"};
    engine::Ref<engine::Button> muteBtn{this, "mute-mute-btn"};
};

} // namespace Windows
} // namespace game
