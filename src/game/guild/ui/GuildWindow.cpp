/*
 * Runs the guild button and the older guild window. Both the button and a guild clicked in a
 * profile first check HasOlderWindows: without older windows they pass on to GuildView, otherwise
 * they show this window and ask for the guild's data. Refresh creates the pages on first use and
 * puts them on Home.
 */
#include "game/guild/ui/GuildWindow.h"

#include "game/core/AssetsSystem.h"
#include "game/core/Shortcuts.h"
#include "game/guild/GuildSystem.h"
#include "game/guild/Guilds.h"
#include "game/guild/ui/GuildView.h"
#include "game/platform/IAnalytics.h"
#include "game/platform/OrvexSDK.h"
#include "game/platform/StoredData.h"
#include "game/profile/ui/ProfileWindow.h"
#include "game/ui/framework/UtilsUI.h"
#include "game/ui/framework/WindowSet.h"
#include "game/world/FloaterSystem.h"

namespace game::Windows {

void GuildWindow::Created(const WindowSet& others) {
    guildClicked_ =
        others.Get<ProfileWindow>().OnGuildClicked.Connect([this](int guildId) { ShowGuild(guildId); });
}

void GuildWindow::ShowGuild(int guildId) {
    if (!FloaterSystem::Settings().HasOlderWindows())
        return GuildView::OpenGuild(guildId);
    // Does not toggle as the button does: if the window is already open, the clicked guild is
    // still requested.
    Show();
    GuildSystem::GetGuildInfo(guildId);
}

void GuildWindow::RegisterCallbacks() {
    OlderWindow::RegisterCallbacks();
    guildButton->OnClick(this, [this] { ClickGuildButton(); });
    UtilsUI::PlayOnHover(*guildButton, *this);
    guildButtonLabel->SetText(LocalText("Guild"));
}

void GuildWindow::ClickGuildButton() {
    // Returns before the sound below, since GuildView::Open plays the same one itself.
    if (!FloaterSystem::Settings().HasOlderWindows())
        return GuildView::Open();
    PlaySound("uiclick");
    // A second click closes the window, with no new request and no analytics goal.
    if (Window()->IsShown())
        return Hide();
    Guilds::GetGuild(Saved().GuildId);
    Show();
    OrvexSDK::Analytics()->ReachGoal("OpenGuildPanel");
}

void GuildWindow::Refresh() {
    if (!panels_)
        panels_.emplace(*content);
    AssetsSystem::Instance()->LoadTitleSprites();
    panels_->ShowPanel(GuildPanels::Home);
}

} // namespace game::Windows
