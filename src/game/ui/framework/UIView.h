#pragma once

#include "engine/base/Event.h"
#include "engine/ui/Element.h"
#include "engine/ui/Ref.h"
#include "game/Namespaces.h"

#include <memory>
#include <utility>

namespace game {

/// A screen of the newer interface: owns one named element of the main menu's document and shows, hides and
/// moves it. Make one with `MakeView`; the view manager keeps it for the whole run.
class UIView : public engine::UiOwner {
public:
    explicit UIView(engine::Element& root) : root_(&root) {}

    [[nodiscard]] engine::Element& Root() const { return *root_; }
    [[nodiscard]] bool IsHidden() const { return !root_->IsDisplayed(); }

    /// Hides the root, finds the elements, registers the handlers. May run again: nothing is doubled.
    virtual void Initialize();
    /// Finds what the `Ref` members name.
    virtual void SetVisualElements() { Bind(*root_); }
    virtual void RegisterCallbacks() {}
    /// What else the view does once when it is made: subscriptions, loads. `Initialize` has run, unless the
    /// view is one that runs it here itself.
    virtual void Created() {}

    virtual void Show() { root_->SetDisplay(engine::Display::Flex); }
    virtual void Hide() { root_->SetDisplay(engine::Display::None); }
    /// Comes back to the top of the stack.
    virtual void ShowElements() {}
    /// Is covered by another view or leaves the stack.
    virtual void HideElements() {}
    /// The language has changed while it is open.
    virtual void Translate() { Refresh(); }
    /// Ends subscriptions that its members don't end themselves.
    virtual void Dispose() {}

protected:
    /// Brings the content up to date.
    virtual void Refresh() {}
    /// Does so at this event, too, while the view is open: for pictures that arrive late.
    void RefreshAt(engine::Event<>& event);

private:
    engine::Element* root_;
    engine::Connections refreshes_;
};

/// Whether `MakeView` initialises a view, or its own `Created` does when it has what it needs.
enum class ViewStart { AtOnce, ByItself };

template <typename T, typename... Args>
std::unique_ptr<T> MakeView(ViewStart start, engine::Element& root, Args&&... args) {
    auto view = std::make_unique<T>(root, std::forward<Args>(args)...);
    if (start == ViewStart::AtOnce)
        view->Initialize();
    view->Created();
    return view;
}

} // namespace game
