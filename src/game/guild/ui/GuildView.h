#pragma once

#include "game/guild/ui/GuildPanels.h"
#include "game/ui/framework/WindowUIView.h"

#include <memory>
#include <optional>

namespace game {
inline namespace Windows {
class ChatUserActionsWindow;
}
} // namespace game

namespace game::UI::UIWindows::Scripts {

/// The guild window: a frame around `GuildPanels`.
class GuildView : public WindowUIView {
public:
    static constexpr const char* kDocument = "layouts/guild/guild.xml";
    static constexpr const char* kRoot = "GuildScreen";

    explicit GuildView(engine::Element& root);
    ~GuildView() override;

    /// Opens it over whatever is there, at the water too, and asks for the guild's news.
    static void Open();
    /// Opens it for the card of this guild.
    static void OpenGuild(int guildId);

    void RegisterCallbacks() override;
    void ShowElements() override;
    [[nodiscard]] ChatUserActionsWindow& PlayerActions();

protected:
    void Refresh() override;

private:
    void GoBack();

    std::optional<GuildPanels> panels_;                    // made when the window first opens
    std::unique_ptr<ChatUserActionsWindow> playerActions_; // made for the first player who is clicked
    engine::Ref<engine::Element> content{this, "guild-content"};
};

} // namespace game::UI::UIWindows::Scripts
