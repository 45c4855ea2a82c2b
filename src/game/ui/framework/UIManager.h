#pragma once

#include "engine/base/Event.h"
#include "engine/scene/Routine.h"
#include "engine/scene/Singleton.h"
#include "game/Namespaces.h"

#include <memory>
#include <string>
#include <vector>

namespace engine {
class Element;
}

namespace game {

inline namespace UI {
inline namespace UIWindows {
inline namespace Scripts {
class OptionsBarView;
}
} // namespace UIWindows
} // namespace UI
class MainMenuView;
class MenuStage;
class UIView;

/// Owns the main menu's document and every view of the newer interface, and the stack on which they are
/// opened and closed. The main menu lies at its bottom. Sits beside the document's component.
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

    [[nodiscard]] const std::vector<std::unique_ptr<UIView>>& Views() const { return views_; }
    /// By the name of its root in the document; null when there is none.
    [[nodiscard]] UIView* FindView(const std::string& rootName) const;
    /// By its class.
    template <typename T>
    [[nodiscard]] T* View() const {
        for (const auto& view : views_)
            if (auto* found = dynamic_cast<T*>(view.get()))
                return found;
        return nullptr;
    }
    [[nodiscard]] game::MainMenuView* MainMenuView() const { return mainMenu_; }
    [[nodiscard]] game::OptionsBarView* OptionsBarView() const { return optionsBar_; }

    void OnMainMenu();
    void OffMainMenu();
    /// Leaves the water for the base's menu.
    void ReturnToBase();

    /// The camp with the angler, behind the menu. Windows that show the player bring it elsewhere and back.
    void SetStage(MenuStage& stage) { stage_ = &stage; }
    void DefaultLocationPerson();
    void ShowLocationPerson();
    void HideLocationPerson();
    void SetPersonShown(bool isShown);

    // For the tutorial, which waits for the player to do these.
    engine::Event<> OnHomeButtonCliked;
    engine::Event<> OnLocationSelectionViewOpened;
    engine::Event<> OnPurchaseItemsViewOpened;
    engine::Event<> OnSellFishViewOpened;

    void Enabled() override;
    void Disabled() override;

private:
    void CreateViews(engine::Element& document);
    void MoveStage(float x);
    /// At the water the menu is put away with its whole document. A window opened there brings that back
    /// without the menu's panels, and puts it away again when it closes.
    void ShowDocumentAtWater();
    void HideDocumentAtWater();

    std::vector<std::unique_ptr<UIView>> views_;
    std::vector<UIView*> stack_;
    engine::RoutineHandle hidingDocument_;
    MenuStage* stage_ = nullptr;
    game::MainMenuView* mainMenu_ = nullptr;
    game::OptionsBarView* optionsBar_ = nullptr;
};

} // namespace game
