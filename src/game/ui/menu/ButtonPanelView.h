#pragma once

#include "engine/base/Event.h"
#include "game/ui/framework/UIView.h"
#include "game/ui/menu/NotificationSystem.h"

#include <functional>
#include <optional>
#include <string>
#include <vector>

namespace game {

/// One button of a panel of the main menu.
struct MenuButton {
    int index; // among the container's children
    const char* caption;
    const char* icon;
    std::function<void()> open;
    std::optional<NotificationType> badge;
};

/// How the buttons of one panel are built in the document.
struct MenuPanelParts {
    const char* container;
    const char*
        prefix; // of the names inside a button: "additional-btn" has "additional-btn-img", "-label", …
    int usedChildren = -1; // the rest is hidden; -1: all are used
};

/// A panel of icon buttons of the main menu. Made with `ViewStart::ByItself`.
class ButtonPanelView : public UIView {
public:
    ButtonPanelView(engine::Element& root, const MenuPanelParts& parts, std::vector<MenuButton> buttons)
        : UIView(root), parts_(parts), buttons_(std::move(buttons)) {}

    void SetVisualElements() override;
    void RegisterCallbacks() override;
    void Created() override;
    void Show() override;
    /// Icons, captions and badges.
    virtual void UpdateIcons();
    void SetButtonAlert(int index, int count);
    [[nodiscard]] engine::Element* Button(int index) const;

protected:
    [[nodiscard]] engine::Element* Container() const { return container_; }
    void FillButtons();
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
