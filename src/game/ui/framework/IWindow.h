#pragma once

#include "engine/base/Event.h"
#include "engine/ui/LayoutDocument.h"
#include "engine/ui/Ref.h"

namespace game {

class WindowSet;

/// A window of the older interface: shares its screen's element tree with other windows and owns one root
/// element in it. The screen has it find its elements and bind its handlers each time the screen is enabled.
class IWindow : public engine::UiOwner {
public:
    explicit IWindow(engine::LayoutDocument& document) : document_(document) {}

    [[nodiscard]] engine::LayoutDocument& Document() const { return document_; }
    /// The window's root; null before `FindElements`, or when the window has none of its own.
    [[nodiscard]] engine::Element* Window() const { return window_; }

    /// All windows of the screen have been made.
    virtual void Created(const WindowSet& /*others*/) {}
    virtual void FindElements() = 0;
    virtual void RegisterCallbacks() = 0;
    virtual void Show() = 0;
    virtual void Hide() = 0;

    /// The window was opened (true) or closed.
    engine::Event<bool> OnShownChanged;

protected:
    void SetWindow(engine::Element* window) { window_ = window; }

private:
    engine::LayoutDocument& document_;
    engine::Element* window_ = nullptr;
};

} // namespace game
