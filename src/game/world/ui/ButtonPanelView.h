#pragma once

#include "engine/base/Event.h"
#include "game/ui/framework/MenuButton.h"
#include "game/ui/framework/UIView.h"

#include <string>
#include <vector>

namespace game {

/// How the buttons of one panel are built in the document.
struct MenuPanelParts {
    const char* container;
    const char*
        prefix; // of the names inside a button: "additional-btn" has "additional-btn-img", "-label", …
};

/// A panel of icon buttons of the main menu: those of `Screens::MenuButtons` that its container has a place
/// for. Made with `ViewStart::ByItself`.
class ButtonPanelView : public UIView {
public:
    ButtonPanelView(engine::Element& root, const MenuPanelParts& parts) : UIView(root), parts_(parts) {}

    void SetVisualElements() override;
    void RegisterCallbacks() override;
    void Created() override;
    void Show() override;
    /// Icons, captions and badges.
    virtual void UpdateIcons();
    void Translate() override { FillButtons(); }
    void SetButtonAlert(const std::string& button, int count);
    /// By its name; null when the panel has none.
    [[nodiscard]] engine::Element* Button(const std::string& name) const;

protected:
    /// Icons and captions.
    virtual void FillButtons();
    void ClearBadges();
    engine::Connections connections_;

private:
    void FillButton(const MenuButton& button);
    void OnNotificationChanged(NotificationType type, int count);

    const MenuPanelParts& parts_;
    std::vector<MenuButton> buttons_;
    engine::Element* container_ = nullptr;
};

} // namespace game
