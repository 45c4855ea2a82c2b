/*
 * Runs the tutorial overlay: it shows and hides the parts, places the small window and turns
 * clicks into steps. Created binds the layout and builds the highlight, dialog, arrow and name
 * panel on the same root, so it must run before the other methods that use them. StartTutorial
 * sets the tutorial in current_, which clicks on the dialog or the backdrop then move on. Frame
 * keeps the parts in step with what they point at.
 */
#include "game/tutorial/ui/TutorialUIV3.h"

#include "engine/base/Log.h"
#include "engine/scene/Scene.h"
#include "engine/ui/LayoutDocument.h"
#include "engine/ui/Panel.h"
#include "game/core/Shortcuts.h"
#include "game/tutorial/Tutorial.h"
#include "game/tutorial/TutorialCharacterVariantManager.h"
#include "game/tutorial/ui/TutorialSystem.h"
#include "game/world/Game.h"

#include <algorithm>
#include <array>

namespace game {
namespace {

using engine::Rect;
using engine::Vec2;

constexpr float kMargin = 24;      // from what the small window must not hide, and from the edges
constexpr float kUsualPlace = 150; // from the upper edge: between the displays and the water

bool Overlap(const Rect& a, const Rect& b) {
    // Strict comparisons, so rectangles that merely share an edge do not overlap.
    return a.x < b.x + b.width && b.x < a.x + a.width && a.y < b.y + b.height && b.y < a.y + a.height;
}

Rect Around(const Rect& a, const std::optional<Rect>& b) {
    if (!b)
        return a;
    const float x = std::min(a.x, b->x);
    const float y = std::min(a.y, b->y);
    // The smallest rectangle that holds both: (10, 10, 20, 20) and (50, 0, 10, 10) give (10, 0,
    // 50, 30).
    return {x, y, std::max(a.x + a.width, b->x + b->width) - x,
            std::max(a.y + a.height, b->y + b->height) - y};
}

/// The usual place, or else the nearest one beside `taken` that the screen has room for.
Vec2 PlaceFor(Vec2 size, const std::optional<Rect>& taken, Vec2 screen) {
    const float middle = (screen.x - size.x) / 2;
    const Vec2 usual{middle, kUsualPlace};
    if (!taken || !Overlap({usual.x, usual.y, size.x, size.y}, *taken))
        return usual;
    // The furthest left and top values that still leave the margin at the right and lower edges.
    const Vec2 last = screen - size - Vec2{kMargin, kMargin};
    // The inner max keeps the upper bound from falling below the lower one when the window is too
    // large for the screen; std::clamp is undefined for such bounds.
    const float beside = std::clamp(taken->Centre().x - size.x / 2, kMargin, std::max(kMargin, last.x));
    const float level = std::clamp(taken->Centre().y - size.y / 2, kMargin, std::max(kMargin, last.y));
    // Tried above, below, left, then right, and the first that fits wins. With a 1000x600 screen,
    // a 300x100 window and taken at (400, 100, 200, 200), above gives y = -24 and fails; below
    // gives (350, 324), within last (676, 476).
    for (const Vec2 place : std::array{
             Vec2{beside, taken->y - size.y - kMargin}, Vec2{beside, taken->y + taken->height + kMargin},
             Vec2{taken->x - size.x - kMargin, level}, Vec2{taken->x + taken->width + kMargin, level}})
        if (place.x >= kMargin && place.y >= kMargin && place.x <= last.x && place.y <= last.y)
            return place;
    // With no room on any side, the window goes to the middle of the lower edge, whatever is
    // there.
    return {middle, last.y};
}

} // namespace

TutorialUIV3* TutorialUIV3::Instance() {
    auto* system = TutorialSystem::Instance();
    return system ? system->OverlayV3() : nullptr;
}

void TutorialUIV3::Created() {
    auto& root = Object().Get<engine::LayoutDocument>()->Root();
    Bind(root);
    highlight_ = std::make_unique<TutorialHighlightController>(root);
    dialog_ = std::make_unique<TutorialDialog>(root);
    arrow_ = std::make_unique<TutorialArrow>(root);
    namePanel_ = std::make_unique<UserNamePanel>(root);
    auto& world = *Game::Instance();
    const auto followLight = [this, &world] {
        Object().Get<engine::LayoutDocument>()->Root().SetClass("night", world.IsFishing());
    };
    connections_ += world.OnFishingChanged.Connect(followLight);
    // The connection serves later changes; this call sets the class for the state at creation.
    followLight();
    connections_ += highlight_->OnBackdropClicked.Connect([this] { OnBackdropClicked(); });
    connections_ += TutorialCharacterVariantManager::Instance()->OnVariantChanged.Connect(
        [this] { dialog_->UpdateTutor(); });
    dialogPanel->OnClick(this, [this] { OnDialogClicked(); });
    HideSmallWindow();
    SetPauseIndicatorVisible(false);
}

void TutorialUIV3::Hide() {
    highlight_->HideHighlight();
    highlight_->SetBackdropVisible(false);
    arrow_->HideArrow();
    dialog_->HideDialogPanel();
    HideSmallWindow();
    Object().SetActive(false);
}

void TutorialUIV3::StartTutorial(std::shared_ptr<Tutorial> tutorial) {
    if (!tutorial)
        return engine::Log::Warning("TutorialUIV3: Attempted to start a null tutorial.");
    engine::Log::Info("StartTutorial: " + tutorial->Name());
    current_ = std::move(tutorial);
    // Both records are set before Start, so code run by the first step already finds the new
    // tutorial.
    TutorialSystem::Instance()->Tutorials().CurrentTutorial = current_;
    const auto started = current_; // a step may start another one
    started->Start();
}

void TutorialUIV3::SetBackdropVisible(bool isVisible, const std::string& nextStepOnClick) {
    // Each call replaces the target step, so leaving the argument out clears an earlier one.
    nextStepOnClick_ = nextStepOnClick;
    highlight_->SetBackdropVisible(isVisible);
}

void TutorialUIV3::OnDialogClicked() {
    // A click that completes the typing is spent on that and does not also move the tutorial on.
    if (dialog_->TryCompleteTyping() || !current_)
        return;
    PlaySound("uiclick");
    // The local copy keeps the tutorial alive if its step starts another one and current_ is
    // replaced.
    const auto tutorial = current_;
    tutorial->NextStep();
}

void TutorialUIV3::OnBackdropClicked() {
    if (dialog_->TryCompleteTyping() || !current_)
        return;
    const auto tutorial = current_;
    // A named step takes precedence over canSkip_. The name is passed as a copy because entering
    // the step may call SetBackdropVisible, which overwrites the member.
    if (!nextStepOnClick_.empty())
        tutorial->SetStep(std::string(nextStepOnClick_));
    else if (canSkip_)
        tutorial->NextStep();
}

void TutorialUIV3::ShowSmallWindow(const std::string& message, bool canSkip) {
    canSkip_ = canSkip;
    smallWindow->SetDisplay(engine::Display::Flex);
    smallWindow->SetClass("skippable", canSkip);
    smallWindowText->SetText(message);
    PlaceSmallWindow();
}

void TutorialUIV3::HideSmallWindow() {
    canSkip_ = false;
    smallWindow->SetDisplay(engine::Display::None);
}

void TutorialUIV3::PlaceSmallWindow() {
    const auto* panel = engine::Panel::Current();
    const auto& hole = highlight_->Hole();
    // Covers the lit hole and the arrow together, the arrow alone if nothing is lit, or nothing if
    // there is neither.
    const auto taken = hole ? std::optional(Around(*hole, arrow_->Place())) : arrow_->Place();
    const Vec2 place =
        PlaceFor({smallWindow->LayoutWidth(), smallWindow->LayoutHeight()}, taken, panel->Size());
    smallWindow->SetLeft(place.x);
    smallWindow->SetTop(place.y);
}

void TutorialUIV3::SetPauseIndicatorVisible(bool isVisible) {
    pauseIndicator->SetDisplay(engine::DisplayIf(isVisible));
}

void TutorialUIV3::Frame() {
    auto& clock = GetScene().GetClock();
    // Highlight and arrow move first, so that the small window is placed by their positions of
    // this frame. Unscaled time keeps the overlay moving while game time is slowed or stopped.
    highlight_->Follow();
    arrow_->Follow(clock.UnscaledTime());
    dialog_->Advance(clock.UnscaledDelta(), clock.UnscaledTime());
    if (smallWindow->IsDisplayed())
        PlaceSmallWindow();
}

} // namespace game
