/*
 * Keeps one page of the guild window visible and changes it when the player clicks or guild data
 * arrives. ShowPanel opens the tabs' pages, while the rewards and the guild card open apart and
 * leave tab_ as it was. GuildSystem's events lead to CatchUp or OnOwnGuildArrived, which refresh
 * the open page or replace it. Two tests steer this: a saved GuildId of -1 means no guild, and
 * IsPlayerInGuild tells whether the guild's record can be read.
 */
#include "game/guild/ui/GuildPanels.h"

#include "engine/base/Log.h"
#include "game/core/AssetsSystem.h"
#include "game/core/Shortcuts.h"
#include "game/economy/ui/BankShopView.h"
#include "game/fishing/ui/LocationUI.h"
#include "game/guild/GuildSystem.h"
#include "game/guild/Guilds.h"
#include "game/guild/ui/GuildCompositionPanel.h"
#include "game/guild/ui/GuildDataPanel.h"
#include "game/guild/ui/GuildInfoPanel.h"
#include "game/guild/ui/GuildLeaderboardPanel.h"
#include "game/guild/ui/GuildMainPanel.h"
#include "game/guild/ui/GuildNotGuildPanel.h"
#include "game/guild/ui/GuildProgressionPanel.h"
#include "game/guild/ui/GuildRewardPanel.h"
#include "game/guild/ui/GuildTaskPanel.h"
#include "game/guild/ui/GuildView.h"
#include "game/platform/IAnalytics.h"
#include "game/platform/Language.h"
#include "game/platform/OrvexSDK.h"
#include "game/platform/StoredData.h"
#include "game/social/ui/ChatUserActionsWindow.h"
#include "game/ui/framework/Screens.h"
#include "game/ui/framework/UIManager.h"
#include "game/ui/framework/UtilsUI.h"
#include "game/world/FloaterSystem.h"
#include "game/world/LocalPlayer.h"
#include "game/world/Player.h"
#include "game/world/ui/UISystem.h"

#include <algorithm>

namespace game::UI::UIWindows::Scripts {
namespace {

// The order must follow the Tab enum, because buttons, texts and pages share one index.
constexpr std::array kTabTexts{"Home", "Tasks", "Leaderboard", "Composition", "Progression", "Data"};

} // namespace

GuildPanels::GuildPanels(engine::Element& frame)
    : root_(Screens::AddDocument(frame, "layouts/guild/panels.xml")) {
    auto& root = root_;
    // Fills titleButtons_, which the loop below needs.
    Bind(root);
    // The result of Find is dereferenced unchecked, so the layout must contain every name used
    // below.
    const auto at = [&](const char* name) -> engine::Element& { return *root.Find(name); };
    // Only the home page gets this object, since its titles and buttons open other pages.
    tabPanels_[Home] = std::make_unique<GuildMainPanel>(*this, at("guild-main-panel"));
    tabPanels_[Tasks] = std::make_unique<GuildTaskPanel>(at("guild-task-panel"));
    tabPanels_[Leaderboard] = std::make_unique<GuildLeaderboardPanel>(at("guild-leaderboard-panel"));
    tabPanels_[Composition] = std::make_unique<GuildCompositionPanel>(at("guild-composition-panel"));
    tabPanels_[Progression] = std::make_unique<GuildProgressionPanel>(at("guild-progression-panel"));
    tabPanels_[Data] = std::make_unique<GuildDataPanel>(at("guild-data-panel"));
    notGuildPanel_ = std::make_unique<GuildNotGuildPanel>(at("guild-not-guild-panel"));
    rewardPanel_ = std::make_unique<GuildRewardPanel>(at("guild-reward-panel"));
    infoPanel_ = std::make_unique<GuildInfoPanel>(at("guild-guild-info-panel"));

    for (int tab = 0; tab < static_cast<int>(titleButtons_.size()); ++tab) {
        auto& button = titleButtons_[static_cast<std::size_t>(tab)];
        button.OnClick(this, [this, tab] { ClickTab(tab); });
        UtilsUI::PlayOnHover(button, *this);
    }
    SetLocalizedButtonTexts();
    // Comes after all pages exist, because it calls Hide on each of them.
    HideAllPanels();
    Listen();
}

// Defined here, where the page classes are complete. The header only declares them, and unique_ptr
// needs the full type to delete its object.
GuildPanels::~GuildPanels() = default;

void GuildPanels::Listen() {
    connections_ += OrvexSDK::Language()->DataHandler.Connect([this] { SetLocalizedButtonTexts(); });
    auto& system = *GuildSystem::Instance();
    connections_ += system.OnAnotherGuildInfoReceived.Connect([this](const Guild& guild) {
        // A guild card that arrives late must not close a page where the player is in the middle
        // of something.
        if (!IsBusy())
            ShowGuild(guild);
    });
    connections_ += system.OnAnotherGuildGone.Connect([this] {
        // Only the card of another guild is left for the leaderboard. The player's own guild is
        // handled by CatchUp.
        if (IsOnScreen() && infoPanel_->IsShown() && !infoPanel_->IsOwnGuild())
            ShowPanel(Leaderboard);
    });
    connections_ += system.OnPlayerGuildInfoReceived.Connect([this] { OnOwnGuildArrived(); });
    connections_ += system.OnGuildChanged.Connect([this] { CatchUpOnScreen(); });
    connections_ += system.OnMembershipChanged.Connect([this] { CatchUpOnScreen(); });
    // Pictures may arrive after the window has opened.
    auto& assets = *AssetsSystem::Instance();
    for (auto* event : {&assets.OnTitlesSpritesLoaded, &assets.OnFlagsLoaded})
        connections_ += event->Connect([this] { CatchUpOnScreen(); });
}

bool GuildPanels::IsOnScreen() const {
    return root_.IsShown();
}

bool GuildPanels::IsBusy() const {
    // A page counts only while it is displayed, so work left on a hidden one blocks nothing.
    return std::any_of(tabPanels_.begin(), tabPanels_.end(),
                       [](const auto& panel) { return panel->IsShown() && panel->IsBusy(); });
}

void GuildPanels::CatchUpOnScreen() {
    // Events are ignored while the window is out of sight. CatchUp is public so that it can be
    // called once the window is back.
    if (IsOnScreen())
        CatchUp();
}

/// The page still tells of a guild that isn't the player's any more.
bool GuildPanels::HasLostGuild() const {
    if (Saved().GuildId != -1 || notGuildPanel_->IsShown())
        return false;
    // A card matters only if it is of the player's own former guild. Otherwise tab_ decides, and
    // it still holds the last tab while the rewards are open. The leaderboard may stay, as it
    // needs no guild.
    return infoPanel_->IsShown() ? infoPanel_->IsOwnGuild() : tab_ != Leaderboard;
}

void GuildPanels::CatchUp() {
    const bool isInGuild = GuildSystem::IsPlayerInGuild();
    // Covers both ways: a guild lost, and a guild gained while the founding page is open.
    // ShowPanel picks between the founding page and the home page by the saved id.
    if (HasLostGuild() || (isInGuild && notGuildPanel_->IsShown()))
        return ShowPanel(Home);
    // The founding page is left out of these refreshes, because its Refresh would overwrite the
    // form.
    for (const auto& panel : tabPanels_)
        if (panel->IsShown())
            panel->Refresh();
    if (rewardPanel_->IsShown())
        rewardPanel_->Refresh();
    if (infoPanel_->IsShown())
        isInGuild && infoPanel_->IsOwnGuild() ? infoPanel_->ShowGuild(LocalPlayer().Guild())
                                              : infoPanel_->Refresh();
}

void GuildPanels::OnOwnGuildArrived() {
    if (!IsOnScreen())
        return;
    const bool isInGuild = GuildSystem::IsPlayerInGuild();
    if (infoPanel_->IsShown() && !isInGuild)
        infoPanel_->AskAgain(); // it may have refused the player: full by now, or closed
    else if (infoPanel_->IsShown() || (isInGuild && notGuildPanel_->IsShown()))
        ShowPanel(Home);
    else if (isInGuild && tabPanels_[Leaderboard]->IsShown())
        ShowGuild(LocalPlayer().Guild());
}

void GuildPanels::ShowPanel(int tab) {
    // Set even when the founding page is shown in place of the tab, so the chosen button stays
    // marked.
    tab_ = tab;
    SelectButton(tab);
    HideAllPanels();
    // Without a guild, each tab but the leaderboard gives the founding page. Returning here also
    // skips the goals below.
    if (tab != Leaderboard && Saved().GuildId == -1)
        return notGuildPanel_->Show();
    // A bad index throws here, so callers other than ClickTab must pass a valid tab.
    tabPanels_.at(static_cast<std::size_t>(tab))->Show();
    if (tab == Leaderboard) {
        // The page has already shown the list at hand, and refreshes itself when
        // OnLeaderBoardReceived fires.
        Guilds::GetGuildLeaderBoard();
        OrvexSDK::Analytics()->ReachGoal("OpenGuildLeaderboardPanel");
    } else if (tab == Tasks) {
        OrvexSDK::Analytics()->ReachGoal("OpenGuildTaskPanel");
    }
}

void GuildPanels::ClickTab(int tab) {
    // Rejects a bad index before the sound and before any page is hidden.
    if (tab < 0 || tab >= static_cast<int>(kTabs))
        return engine::Log::Error("Invalid tab index: " + std::to_string(tab));
    PlaySound("uiclick");
    ShowPanel(tab);
}

void GuildPanels::ShowRewards() {
    // The selected tab stays marked, as neither tab_ nor the buttons change.
    HideAllPanels();
    rewardPanel_->Show();
    OrvexSDK::Analytics()->ReachGoal("OpenGuildRewardPanel");
}

void GuildPanels::ShowGuild(const Guild& guild) {
    if (!IsOnScreen())
        return;
    // A card that is already open only gets new contents. It isn't hidden first, and the goal
    // isn't counted again.
    const bool isNew = !infoPanel_->IsShown();
    if (isNew)
        HideAllPanels();
    infoPanel_->ShowGuild(guild);
    if (isNew)
        OrvexSDK::Analytics()->ReachGoal("OpenGuildInfoPanel");
}

void GuildPanels::HideAllPanels() {
    for (const auto& panel : tabPanels_)
        panel->Hide();
    notGuildPanel_->Hide();
    rewardPanel_->Hide();
    infoPanel_->Hide();
}

bool GuildPanels::GoBack() {
    // Read before ShowPanel hides the pages, since it decides the target: a card returns to the
    // leaderboard, the rewards to the home page.
    const bool isCard = infoPanel_->IsShown();
    if (!isCard && !rewardPanel_->IsShown())
        return false;
    ShowPanel(isCard ? Leaderboard : Home);
    return true;
}

void GuildPanels::SelectButton(int tab) {
    // Goes through all buttons, so the earlier choice is cleared in the same pass.
    for (std::size_t i = 0; i < titleButtons_.size(); ++i)
        titleButtons_[i].SetClass("selected", static_cast<int>(i) == tab);
}

void GuildPanels::SetLocalizedButtonTexts() {
    // Stops at the shorter of the two, so an extra button in the layout gets no text and reads
    // nothing past the array.
    for (std::size_t i = 0; i < titleButtons_.size() && i < kTabTexts.size(); ++i)
        titleButtons_[i].SetText(LocalText(kTabTexts[i]));
}

void GuildPanels::ShowPlayerActions(const std::string& playerId) {
    // The settings decide which of the two windows answers. Being static, this can be called by
    // member rows that hold no pointer to the pages.
    auto& actions = FloaterSystem::Settings().HasOlderWindows()
                        ? UISystem::Instance()->LocationUI()->Window<ChatUserActionsWindow>()
                        : UIManager::Instance()->View<GuildView>()->PlayerActions();
    PlaySound("uiclick");
    actions.ShowNotInChat(playerId);
}

void GuildPanels::OpenVipShop() {
    constexpr double kLaidOut = 0.2; // the shop scrolls to its panel
    UIManager::Instance()->Open<BankShopView>();
    // The tab is clicked only after the delay, when the shop has had time for its layout. The view
    // is looked up again then, so no reference is kept meanwhile.
    UtilsUI::CallMethodAfterDelay(
        [] { UIManager::Instance()->View<BankShopView>()->ClickTab(BankShopView::kVipTab); }, kLaidOut);
}

} // namespace game::UI::UIWindows::Scripts
