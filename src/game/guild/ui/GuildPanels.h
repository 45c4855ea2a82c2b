#pragma once

#include "engine/base/Event.h"
#include "engine/ui/Button.h"
#include "engine/ui/Label.h"
#include "engine/ui/Ref.h"
#include "game/Namespaces.h"

#include <array>
#include <memory>
#include <string>

namespace game {

class GuildPanel;
struct Guild;

namespace UI::UIWindows::Scripts {

class GuildInfoPanel;

/// The guild's pages and the tabs above them: all that a guild window has inside its frame. It puts them into
/// an empty element, so that a window of another frame needs no more than one of these. The player has logged
/// in by then.
class GuildPanels : public engine::UiOwner {
public:
    enum Tab { Home, Tasks, Leaderboard, Composition, Progression, Data };
    static constexpr std::size_t kTabs = 6;

    explicit GuildPanels(engine::Element& frame);
    ~GuildPanels() override;

    void ShowPanel(int tab);
    /// As a click on the tab does.
    void ClickTab(int tab);
    void ShowRewards();
    void ShowGuild(const Guild& guild);
    void HideAllPanels();
    /// Shows what has changed while nobody looked; another page when the player's guild came or went.
    void CatchUp();
    /// Leaves a page that has no tab of its own. False when none is open.
    bool GoBack();

    /// What can be done with a member who was clicked.
    static void ShowPlayerActions(const std::string& playerId);
    /// The shop's page where VIP is sold.
    static void OpenVipShop();

private:
    void SetLocalizedButtonTexts();
    void SelectButton(int tab);
    void Listen();
    void CatchUpOnScreen();
    [[nodiscard]] bool HasLostGuild() const;
    void OnOwnGuildArrived();
    [[nodiscard]] bool IsOnScreen() const;
    [[nodiscard]] bool IsBusy() const;

    engine::Element& root_;
    int tab_ = Home;
    std::array<std::unique_ptr<GuildPanel>, kTabs> tabPanels_;
    std::unique_ptr<GuildPanel> notGuildPanel_;
    std::unique_ptr<GuildPanel> rewardPanel_;
    std::unique_ptr<GuildInfoPanel> infoPanel_;
    engine::Connections connections_;

    engine::RefList<engine::Button> titleButtons_{this, "guild-tab"};
};

} // namespace UI::UIWindows::Scripts
} // namespace game
