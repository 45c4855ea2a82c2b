#pragma once

#include "game/ui/framework/IWindow.h"

namespace game {

/// The base of an older window with a close button: finds its root and its elements, shows and hides it. A
/// window fills itself in `Refresh`; fixed texts stand in its document, whose root begins with `display:
/// none`.
class OlderWindow : public IWindow {
public:
    /// The names of the window's root and of its close button.
    OlderWindow(engine::LayoutDocument& document, const char* root, const char* closeButton)
        : IWindow(document), root_(root), closeButton_(closeButton) {}

    void FindElements() override;
    void RegisterCallbacks() override;
    void Show() override;
    void Hide() override;

protected:
    virtual void Refresh() {}

private:
    void SetShown(bool isShown);

    const char* root_;
    const char* closeButton_;
};

} // namespace game
