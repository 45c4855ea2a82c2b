/*
 * Declares a window whose two labels follow the player's sums through the connections it holds.
 */
#pragma once

#include "engine/ui/Label.h"
#include "game/ui/framework/IWindow.h"

namespace game {

/// The player's silver and gold on the older base screen.
class MoneyInfoWindow : public IWindow {
public:
    static constexpr const char* kDocument = "layouts/world/older-balance.xml";

    using IWindow::IWindow;

    void FindElements() override;
    void RegisterCallbacks() override;
    // Showing and hiding touch only the visibility; the connections stay, so the sums are up to
    // date when the window comes back.
    void Show() override { Window()->SetVisibility(engine::Visibility::Visible); }
    void Hide() override { Window()->SetVisibility(engine::Visibility::Hidden); }

private:
    void UpdateMoneyText();

    engine::Ref<engine::Label> moneyLabel{this, "bi-text"};
    engine::Ref<engine::Label> goldLabel{this, "bi-gold-text"};
    engine::Connections connections_;
};

} // namespace game
