/*
 * Frames the guild pages in a window and links them to its opening, return and back button.
 * Refresh creates the pages on first use and puts them on Home, while ShowElements only brings
 * existing pages up to date. Going back first tries a step within the pages and leaves the window
 * when there is none.
 */
#include "game/guild/ui/GuildView.h"

#include "game/core/AssetsSystem.h"
#include "game/core/Shortcuts.h"
#include "game/guild/GuildSystem.h"
#include "game/guild/Guilds.h"
#include "game/platform/StoredData.h"
#include "game/social/ui/ChatUserActionsWindow.h"
#include "game/ui/framework/Screens.h"
#include "game/ui/framework/UIManager.h"
#include "game/world/Game.h"

namespace game::UI::UIWindows::Scripts {

GuildView::GuildView(engine::Element& root) : WindowUIView(root, "Guild") {}
// Defined here because the header only declares ChatUserActionsWindow, and the unique_ptr needs
// the complete type to delete it.
GuildView::~GuildView() = default;

void GuildView::Open() {
    Guilds::GetGuild(Saved().GuildId);
    UIManager::Instance()->Open<GuildView>();
    PlaySound("uiclick");
}

void GuildView::OpenGuild(int guildId) {
    UIManager::Instance()->Open<GuildView>();
    GuildSystem::GetGuildInfo(guildId);
    PlaySound("uiclick");
}

void GuildView::RegisterCallbacks() {
    WindowUIView::RegisterCallbacks();
    backButton->OnClick(this, [this] { GoBack(); });
}

void GuildView::ShowElements() {
    WindowUIView::ShowElements();
    if (panels_)
        panels_->CatchUp(); // a shop or a profile has covered them
}

void GuildView::Refresh() {
    auto& assets = *AssetsSystem::Instance();
    assets.LoadLocationStaff(); // emblems of rank, flags
    assets.LoadTitleSprites();
    if (!panels_)
        panels_.emplace(*content);
    panels_->ShowPanel(GuildPanels::Home);
}

void GuildView::GoBack() {
    // While fishing, back leaves the window at once without stepping through pages. Otherwise
    // panels_ is used directly, so Refresh must have run before.
    if (!Game::Instance()->IsFishing() && panels_->GoBack())
        return PlaySound("uiclick");
    UIManager::Instance()->Back();
}

ChatUserActionsWindow& GuildView::PlayerActions() {
    // Built once and then kept, so the returned reference holds as long as this view. Its layout
    // is added to the shared document first, and its elements are looked up before anyone gets it.
    if (!playerActions_) {
        auto& document = *UIManager::Instance()->Object().Get<engine::LayoutDocument>();
        Screens::AddDocument(document.Root(), ChatUserActionsWindow::kDocument);
        playerActions_ = std::make_unique<ChatUserActionsWindow>(document);
        playerActions_->FindElements();
    }
    return *playerActions_;
}

} // namespace game::UI::UIWindows::Scripts
