#pragma once

#include "engine/base/Event.h"
#include "engine/scene/Routine.h"
#include "engine/ui/Label.h"
#include "game/Namespaces.h"
#include "game/ui/framework/IWindow.h"
#include "game/ui/framework/LoadBar.h"

#include <optional>
#include <string>

namespace game::Windows {

/// Covers the screen while a base or the tutorial's pictures load: a bar, a caption with the share that is
/// done, a ring of circles. Follows the loads that `Game` and `AssetsSystem` tell of. Owned by `UISystem`, on
/// the object of the loading panel.
class LoadingWindow : public IWindow {
public:
    explicit LoadingWindow(engine::LayoutDocument& document);

    void FindElements() override;
    void RegisterCallbacks() override {}
    void Show() override;
    /// Uncovers the main menu, unless the tutorial goes on without it.
    void Hide() override;
    /// The tutorial's last step: brings the menu that `Hide` held back.
    void ShowMainMenuAfterTutorial();

    void StartLoading(int baseIndex);
    void AddTextToLoadingBar(const std::string& text);
    /// How much is done, from 0 to 1.
    void ShowProgress(float share);
    [[nodiscard]] LoadBar* LoadingBar() { return bar_ ? &*bar_ : nullptr; }

private:
    engine::Routine TurnCircles();
    void HideSoon();
    engine::Routine HideWhenDrawn();
    [[nodiscard]] static bool IsTutorialPending();
    void OpenMainMenu();

    engine::Ref<engine::Element> barValue{this, "load-bar-value"};
    engine::Ref<engine::Label> caption{this, "rod-load-bar-text"};
    engine::RefList<engine::Element> circles{this, "circle#"};
    std::optional<LoadBar> bar_;
    engine::RoutineHandle turning_;
    engine::RoutineHandle hiding_;
    engine::Connections connections_;
    bool isMainMenuDeferred_ = false;
};

} // namespace game::Windows
