#pragma once

#include "engine/scene/Singleton.h"
#include "game/Namespaces.h"

#include <memory>
#include <vector>

namespace engine {
class LayoutDocument;
}

namespace game {

class MainMenuView;
class OptionsBarView;
class UIView;

/// Owns the main menu's document and every view of the newer interface, and the stack on which they are opened and
/// closed. The main menu lies at its bottom.
class UIManager : public engine::Singleton<UIManager> {
public:
    UIManager();
    ~UIManager() override;

    /// Opens a view over the one on top. One that is open already stays where it is.
    void SetModalView(UIView* view);
    void Back();
    void Home();
    void ResetToMainMenu();
    [[nodiscard]] UIView* GetCurrentView() const { return stack_.empty() ? nullptr : stack_.back(); }
    [[nodiscard]] int GetStackCount() const { return static_cast<int>(stack_.size()); }
    [[nodiscard]] bool IsCurrentView(const UIView* view) const { return view && view == GetCurrentView(); }

    void OnMainMenu();
    void OffMainMenu();
    /// Leaves the water for the base's menu.
    void ReturnToBase();

    [[nodiscard]] game::MainMenuView* MainMenuView() const;
    [[nodiscard]] game::OptionsBarView* OptionsBarView() const;

    void Enabled() override;
    void Disabled() override;

private:
    std::vector<UIView*> stack_;
    std::vector<std::unique_ptr<UIView>> all_;
};

} // namespace game
