#pragma once

#include "engine/base/Event.h"
#include "engine/ui/Button.h"
#include "game/ui/framework/UIView.h"

#include <optional>
#include <string>

namespace game::UI::UIWindows::Scripts {

/// The player's silver and gold at the top of the menu, each with a way to the bank.
class OptionsBarView : public UIView {
public:
    static constexpr const char* kDocument = "layouts/world/main-menu.xml";
    static constexpr const char* kRoot = "OptionsBar";

    enum class Currency { Silver, Gold };

    using UIView::UIView;

    void RegisterCallbacks() override;
    void Created() override;
    void ShowElements() override;
    void HideElements() override;
    void ShowElementsInstant();
    void HideElementsInstant();
    /// Coins fly from what has just paid the player to the bar.
    void Collect(Currency currency, const engine::Element& source);

private:
    /// None before the login.
    using ShownSum = std::optional<double>;
    /// The sum runs from what is shown to what the player has now.
    static void Count(engine::Label& label, ShownSum& shown, double sum, std::string (*format)(double));
    void SubscribeToPlayer();
    void UpdateSilver();
    void UpdateGold();
    void UpdateIcons();
    static void Pop(engine::Element& group);

    engine::Ref<engine::Element> silver{this, "options-bar__silver-currency-group"};
    engine::Ref<engine::Element> gold{this, "options-bar__gold-currency-group"};
    engine::Ref<engine::Label> silverCount{this,
                                           "options-bar__silver-currency-group/options-bar__currency-count"};
    engine::Ref<engine::Label> goldCount{this,
                                         "options-bar__gold-currency-group/options-bar__currency-count"};
    engine::RefList<engine::Button> shopButtons{this, "options-bar__currency-button"};
    ShownSum shownSilver_;
    ShownSum shownGold_;
    engine::Connections connections_;
    engine::Connections playerConnections_;
};

} // namespace game::UI::UIWindows::Scripts
