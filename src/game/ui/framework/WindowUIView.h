#pragma once

#include "engine/scene/Routine.h"
#include "engine/ui/Button.h"
#include "game/ui/framework/UIView.h"

#include <string>

namespace game {

/// A full-screen window of the newer interface, with a way back, a way home and a title. It slides in from
/// the left and out again. A window says its title and fills itself in `Refresh`; most need no more.
class WindowUIView : public UIView {
public:
    /// `title`: the text's key; empty for a window without one.
    explicit WindowUIView(engine::Element& root, std::string title = {})
        : UIView(root), title_(std::move(title)) {}

    void RegisterCallbacks() override;
    /// Slides in, writes the title, then fills the content.
    void Show() override;
    void ShowElements() override;
    void HideElements() override;
    void Translate() override;

protected:
    void WriteTitle();

    engine::Ref<engine::Button> backButton{this, "back-btn"};
    engine::Ref<engine::Button> homeButton{this, "home-btn"};
    engine::OptionalRef<engine::Label> windowName{this, "window-name"};

private:
    std::string title_;
    engine::RoutineHandle pending_; // showing or hiding the root when the slide is that far
};

} // namespace game
