#pragma once

#include "engine/base/Event.h"
#include "engine/scene/Routine.h"
#include "engine/scene/Singleton.h"
#include "game/ui/framework/UIView.h"

#include <functional>
#include <memory>
#include <string>
#include <vector>

namespace engine {
class Element;
}

namespace game {

/// The view at the bottom of the stack. The others lie in its document.
class HomeView : public UIView {
public:
    using UIView::UIView;
    /// Leaves nothing but the windows that lie over it.
    virtual void HideElementsWithoutAnimation() = 0;
    /// At the water the purse comes and goes with the windows; at the base it stays.
    virtual void SetPurseShown(bool isShown) = 0;
};

/// Owns every view of the newer interface, and the stack on which they are opened and closed. It knows none
/// of them: the features bring them, see `Screens`. Sits beside the component of the home view's document.
class UIManager : public engine::Singleton<UIManager> {
public:
    using MakeHome = std::function<std::unique_ptr<HomeView>(engine::Element& document)>;

    explicit UIManager(MakeHome makeHome);
    ~UIManager() override;

    /// Opens a view over the one on top. One that lies further down comes up: from a member's profile to his
    /// guild, and on to another member.
    void SetModalView(UIView* view);
    template <typename T>
    void Open() {
        SetModalView(View<T>());
    }
    void Back();
    void Home();
    void ResetToMainMenu();
    /// Writes the texts of all that is open in the present language.
    void Translate();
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
    /// The one at the bottom.
    [[nodiscard]] HomeView* Bottom() const { return home_; }

    // For the tutorial, which waits for the player to do these.
    engine::Event<> OnHomeButtonCliked;
    engine::Event<> OnLocationSelectionViewOpened;
    engine::Event<> OnPurchaseItemsViewOpened;
    engine::Event<> OnSellFishViewOpened;

    void Enabled() override;
    void Disabled() override;

private:
    void CreateViews(engine::Element& document);
    /// At the water the menu is put away with its whole document. A window opened there brings that back
    /// without the menu's panels, and puts it away again when it closes.
    void ShowDocumentAtWater();
    void HideDocumentAtWater();

    std::vector<std::unique_ptr<UIView>> views_;
    std::vector<UIView*> stack_;
    engine::RoutineHandle hidingDocument_;
    MakeHome makeHome_;
    HomeView* home_ = nullptr;
};

} // namespace game
