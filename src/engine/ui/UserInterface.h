#pragma once

#include "engine/scene/Singleton.h"
#include "engine/ui/Input.h"
#include "engine/ui/Panel.h"

#include <memory>

namespace engine {

/// The scene's one panel and its input. Comes first in the start list. The main loop calls, in this order:
/// `GetInput().BeginFrame()`, the window's events, `Scene::Advance`, `Update`, `GetPanel().Draw`.
class UserInterface : public Singleton<UserInterface> {
public:
    void Created() override;
    /// After the scene's frame, so that what the frame changed is laid out before it is drawn.
    void Update() { panel_->Update(GetScene().GetClock().UnscaledDelta()); }

    [[nodiscard]] Panel& GetPanel() { return *panel_; }
    [[nodiscard]] Input& GetInput() { return *input_; }

private:
    std::unique_ptr<Panel> panel_;
    std::unique_ptr<Input> input_;
};

} // namespace engine
