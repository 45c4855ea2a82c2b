#pragma once

#include "game/ui/framework/WindowUIView.h"

namespace game {

/// The window of a part of the game that isn't open yet. Its document says so; the window only leads back.
class ClosedView : public WindowUIView {
public:
    static constexpr const char* kDocument = "layouts/closed-window.xml";
    using WindowUIView::WindowUIView;
};

} // namespace game
