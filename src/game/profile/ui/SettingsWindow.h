/*
 * Declares the older settings window, with its controls bound to the layout by name. Refresh loads
 * the volumes into the sliders and Hide reads them back, so in between a moved slider is the only
 * place that holds the new value. The popup for starting over lies in the same layout and is shown
 * and hidden apart from the window.
 */
#pragma once

#include "engine/ui/Button.h"
#include "engine/ui/DropDown.h"
#include "engine/ui/Slider.h"
#include "game/ui/framework/OlderWindow.h"

namespace game {

/// The older settings: volumes, language, the player's identifier, and the way to start over. What changes is
/// kept when the window closes.
class SettingsWindow : public OlderWindow {
public:
    static constexpr const char* kDocument = "layouts/profile/older-settings.xml";

    explicit SettingsWindow(engine::LayoutDocument& document)
        : OlderWindow(document, "settings-container", "settings-close-btn") {}

    void RegisterCallbacks() override;
    void Hide() override;

protected:
    void Refresh() override;

private:
    void AskForNewGame();
    void StartNewGame();

    // Every volume slider is simply called "slider" in the layout, so the path names its row
    // first.
    engine::Ref<engine::Slider> natures{this, "settings-sound-nature/slider"};
    engine::Ref<engine::Slider> effects{this, "settings-sound-effects/slider"};
    engine::Ref<engine::Slider> sounds{this, "settings-sound-ui/slider"};
    engine::Ref<engine::DropDown> language{this, "ddf-language"};
    // This and the next three are whole rows. The button is looked up inside each, so hiding a row
    // takes its button with it.
    engine::Ref<engine::Element> policy{this, "settings-policy"};
    engine::Ref<engine::Element> terms{this, "settings-terms"};
    engine::Ref<engine::Element> removal{this, "settings-remove-save"};
    engine::Ref<engine::Element> newGame{this, "settings-start-new-game"};
    engine::Ref<engine::Label> identifier{this, "settings-id"};
    engine::Ref<engine::Element> question{this, "start-new-game-window"};
    engine::Ref<engine::Label> questionText{this, "sngw-title"};
    engine::Ref<engine::Button> deleteButton{this, "sngw-delete-btn"};
    engine::Ref<engine::Button> cancelButton{this, "sngw-cancel-btn"};

    engine::Connection newGameLoaded_;
};

} // namespace game
