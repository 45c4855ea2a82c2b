#pragma once

#include "game/Namespaces.h"
#include "game/guild/ui/GuildPanels.h"
#include "game/ui/framework/OlderWindow.h"

#include <optional>

namespace game {
inline namespace Windows {

/// The guild button over the water, and the older guild window: another frame around the newer one's pages.
class GuildWindow : public OlderWindow {
public:
    static constexpr const char* kDocument = "layouts/guild/older-guild.xml";

    explicit GuildWindow(engine::LayoutDocument& document)
        : OlderWindow(document, "guild-container", "guild-close-btn") {}

    void Created(const WindowSet& others) override;
    void RegisterCallbacks() override;
    [[nodiscard]] engine::Element& GuildButton() const { return *guildButton; }

protected:
    void Refresh() override;

private:
    void ClickGuildButton();
    void ShowGuild(int guildId);

    engine::Connection guildClicked_; // in somebody's profile

    std::optional<GuildPanels> panels_; // made when the window first opens
    engine::Ref<engine::Element> guildButton{this, "guild-button"};
    engine::Ref<engine::Label> guildButtonLabel{this, "guild-button/loc-btn-name"};
    engine::Ref<engine::Element> content{this, "guild-content"};
};

} // namespace Windows
} // namespace game
