#pragma once

#include "engine/ui/Label.h"
#include "game/ui/framework/IWindow.h"

namespace game {

/// The menu of the older base screen. It knows the windows that its buttons open only by the names of their
/// roots; the buttons of windows that no feature brought are switched off.
class MainMenuWindow : public IWindow {
public:
    static constexpr const char* kDocument = "layouts/world/older-menu.xml";

    explicit MainMenuWindow(engine::LayoutDocument& document);

    void Created(const WindowSet& others) override;
    void FindElements() override;
    void RegisterCallbacks() override;
    void Show() override;
    void Hide() override;

    /// The offers beside the menu: away while a window is open.
    void HideSideButtons();
    void ShowSideButtons();

private:
    void Open(const char* window);
    void UpdateText();
    void ShowIcons();

    engine::Ref<engine::Label> baseName{this, "base-name"};
    engine::Ref<engine::Element> kitButton{this, "rookie-kit-btn"};
    engine::Ref<engine::Element> eventButton{this, "halloween-event-btn"};
    engine::Ref<engine::Element> inviteButton{this, "invite-friends"};
    engine::Ref<engine::Element> groupButton{this, "join-group"};

    const WindowSet* windows_ = nullptr;
    double closedAt_ = -1; // the last window, by the panel's clock
    engine::Connections connections_;
    engine::Connection languageChanged_;
};

} // namespace game
