/*
 * Creates the views of the newer interface and moves between them with a stack whose last entry is
 * the view on screen. SetModalView puts a view on top, Back removes one, and Home goes down to the
 * lowest. While the player is fishing, the home document is displayed only as long as a view is
 * open over it, which ShowDocumentAtWater and HideDocumentAtWater take care of.
 */
#include "game/ui/framework/UIManager.h"

#include "engine/base/Log.h"
#include "engine/ui/LayoutDocument.h"
#include "game/ui/framework/Screens.h"
#include "game/ui/framework/UtilsUI.h"
#include "game/world/Game.h"

#include <algorithm>

namespace game {
namespace {

using engine::Log;

constexpr double kSlideOut = 0.5; // of a window that closes

} // namespace

UIManager::UIManager(MakeHome makeHome) : makeHome_(std::move(makeHome)) {}
UIManager::~UIManager() = default;

void UIManager::Enabled() {
    if (!views_.empty())
        return; // the document and its views last as long as this component
    CreateViews(Object().Get<engine::LayoutDocument>()->Root());
    SetModalView(home_);
}

void UIManager::CreateViews(engine::Element& document) {
    auto home = makeHome_(document);
    // Taken before the move on the next line, which leaves the local pointer empty. The list owns
    // the view; home_ only points to it.
    home_ = home.get();
    views_.push_back(std::move(home));
    auto& windows = *document.Find("windows");
    for (const auto& entry : Screens::Instance()->Views()) {
        auto* root = document.Find(entry.root); // the home view's document may have it
        if (!root) {
            root = &Screens::AddDocument(entry.isPopup ? document : windows, entry.document);
            // FindView searches by this name, so a newly added root must carry it.
            root->name = entry.root;
        }
        views_.push_back(entry.make(*root));
    }
}

void UIManager::Disabled() {
    for (const auto& view : views_)
        view->Dispose();
}

UIView* UIManager::FindView(const std::string& rootName) const {
    const auto found = std::find_if(views_.begin(), views_.end(),
                                    [&](const auto& view) { return view->Root().name == rootName; });
    return found == views_.end() ? nullptr : found->get();
}

void UIManager::SetModalView(UIView* view) {
    if (!view) {
        Log::Error("[UIManager] SetModalView called with null view.");
        return;
    }
    if (IsCurrentView(view)) {
        Log::Warning("[UIManager] View " + view->Root().name + " already in stack, not adding duplicate.");
        return;
    }
    ShowDocumentAtWater();
    if (Game::Instance() && Game::Instance()->IsFishing())
        home_->SetPurseShown(true);
    // The old top has to be hidden before the stack changes, while it is still the last entry.
    if (!stack_.empty())
        stack_.back()->HideElements();
    // With home, A and B on the stack, opening A gives home, B, A, and Back then leads to B.
    std::erase(stack_, view); // never twice, or it would have to lead back to itself
    stack_.push_back(view);
    view->Show();
}

void UIManager::ShowDocumentAtWater() {
    if (!Game::Instance() || !Game::Instance()->IsFishing())
        return;
    // A hiding that still waits from the last Back would otherwise take away the view that is
    // about to open.
    hidingDocument_.Stop();
    home_->HideElementsWithoutAnimation();
    home_->Root().SetDisplay(engine::Display::Flex);
}

// Does nothing while more than one view is on the stack, as the document is still needed then.
void UIManager::HideDocumentAtWater() {
    if (!Game::Instance()->IsFishing() || stack_.size() > 1)
        return;
    home_->SetPurseShown(false);
    hidingDocument_.Stop();
    hidingDocument_ = UtilsUI::CallMethodAfterDelay(
        [this] {
            // Asked again because the player may have stopped fishing during the half second, and
            // the home document must then stay.
            if (Game::Instance()->IsFishing())
                home_->Root().SetDisplay(engine::Display::None);
        },
        kSlideOut);
}

void UIManager::Back() {
    PlaySound("uiclick");
    // The lowest view stays, so there is always one left to show below.
    if (stack_.size() < 2) {
        Log::Warning("[UIManager.Back] Cannot go back, only one view in stack.");
        return;
    }
    UIView* closed = stack_.back();
    stack_.pop_back();
    closed->HideElements();
    stack_.back()->ShowElements();
    HideDocumentAtWater();
}

void UIManager::Home() {
    PlaySound("uiclick");
    OnHomeButtonCliked();
    // Closes from the top down to the lowest view, which is then shown again without a new entry.
    while (stack_.size() >= 2) {
        UIView* closed = stack_.back();
        stack_.pop_back();
        closed->HideElements();
    }
    if (stack_.empty())
        SetModalView(home_);
    else
        stack_.back()->ShowElements();
    HideDocumentAtWater();
}

void UIManager::Translate() {
    for (const auto& view : views_)
        if (view.get() == home_ || !view->IsHidden())
            view->Translate();
}

// Unlike Home, this empties the stack completely, so the home view becomes its lowest entry
// whatever was there before.
void UIManager::ResetToMainMenu() {
    while (!stack_.empty()) {
        UIView* closed = stack_.back();
        stack_.pop_back();
        closed->HideElements();
    }
    SetModalView(home_);
    home_->ShowElements(); // its panels were on their way out
}

} // namespace game
