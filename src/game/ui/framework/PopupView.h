#pragma once

#include "engine/scene/Routine.h"
#include "engine/ui/Button.h"
#include "engine/ui/Label.h"
#include "game/ui/framework/UIView.h"

namespace game {

/// A box that pops up over a screen that darkens.
class PopupView : public UIView {
public:
    /// `shadeName`: the element that darkens the screen. `fadeSeconds`: until it is dark and the box begins
    /// to grow.
    PopupView(engine::Element& root, const char* shadeName, double fadeSeconds)
        : UIView(root), shade(this, shadeName), fadeSeconds_(fadeSeconds) {}

    void RegisterCallbacks() override;
    void Show() override;
    void Hide() override;
    void ShowElements() override;
    /// Closes: the box shrinks, then `Hide` runs.
    void HideElements() override;

protected:
    /// A layer of its own over all windows, older and newer ones; only loading and notices cover it.
    void MoveOverAllWindows();

    engine::Ref<engine::Element> shade;
    engine::Ref<engine::Element> popup{this, "popup"};
    engine::Ref<engine::Label> title{this, "popup-title-label"};
    engine::Ref<engine::Button> closeButton{this, "popup-close-button"};

private:
    double fadeSeconds_;
    engine::RoutineHandle pending_;
    bool isClosing_ = false;
};

} // namespace game
