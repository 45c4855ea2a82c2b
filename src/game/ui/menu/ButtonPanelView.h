#pragma once

#include "engine/base/Event.h"
#include "game/ui/framework/UIView.h"
#include "game/ui/menu/NotificationSystem.h"

#include <functional>
#include <optional>
#include <string>
#include <vector>

namespace game {

/// One button of a panel of the main menu. Its caption's key also tells how large the caption is written.
struct MenuButton {
    int index; // among the container's children
    const char* caption;
    const char* icon;
    float offset = 0; // of the icon from the top, or of the caption from the bottom
    std::function<void()> open;
    std::optional<NotificationType> badge;
};

/// How the buttons of one panel are built in the document.
struct MenuPanelStyle {
    const char* container;
    const char*
        prefix; // of the names inside a button: "additional-btn" has "additional-btn-img", "-label", …
    enum class Offset { None, IconTop, CaptionBottom } offset;
    // The caption's size for short keys, how much a long key takes off it, and the limits.
    float fontSize;
    float lettersPerPixel;
    float smallestFont;
    float largestFont;
    int usedChildren; // the rest is hidden; −1: all are used
};

/// A panel of icon buttons of the main menu. Made with `ViewStart::ByItself`.
class ButtonPanelView : public UIView {
public:
    ButtonPanelView(engine::Element& root, const MenuPanelStyle& style, std::vector<MenuButton> buttons)
        : UIView(root), style_(style), buttons_(std::move(buttons)) {}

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
    engine::Connections connections_;

private:
    void FillButton(const MenuButton& button);
    void OnNotificationChanged(NotificationType type, int count);

    const MenuPanelStyle& style_;
    std::vector<MenuButton> buttons_;
    engine::Element* container_ = nullptr;
};

} // namespace game
