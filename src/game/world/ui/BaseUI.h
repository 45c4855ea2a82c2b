#pragma once

#include "engine/scene/Component.h"
#include "game/ui/framework/WindowSet.h"

namespace game {

/// The older base screen. Its windows come from the features (`OlderScreen::Base`) and share its element
/// tree; its object is active while the screen is in use. Held by `UISystem`.
class BaseUI : public engine::Component {
public:
    [[nodiscard]] engine::LayoutDocument& Document() const;
    /// The window of this class; throws when there is none.
    template <typename T>
    [[nodiscard]] T& Window() const {
        return windows_.Get<T>();
    }

    void Created() override;
    /// Each time the screen is switched on, the windows find their elements anew.
    void Enabled() override;
    /// The Escape key closes windows.
    void Frame() override;

private:
    WindowSet windows_;
};

} // namespace game
