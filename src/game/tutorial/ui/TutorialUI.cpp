/*
 * Runs the older overlay. Created binds the elements and makes the arrow and the name panel, so it
 * has to come before all else. A step then only stores its targets, and Frame asks them anew each
 * time, which keeps hand, frame and arrow on things that move. A click on the dark goes to the
 * current tutorial, which enters its next step.
 */
#include "game/tutorial/ui/TutorialUI.h"

#include "engine/base/Log.h"
#include "engine/scene/Scene.h"
#include "engine/ui/LayoutDocument.h"
#include "engine/ui/Panel.h"
#include "game/core/AssetsSystem.h"
#include "game/core/Shortcuts.h"
#include "game/platform/IUser.h"
#include "game/platform/OrvexSDK.h"
#include "game/platform/TutorialVersion.h"
#include "game/tutorial/Tutorial.h"
#include "game/tutorial/ui/TutorialSystem.h"

#include <algorithm>
#include <cmath>

namespace game {
namespace {

using engine::Rect;
using engine::Vec2;

constexpr float kFrame = 10; // around what is framed

// The hand taps, a circle spreads, both rest.
constexpr double kTapSeconds = 2;
// In seconds of the two: the hand is down at 0.7, the circle gone at 1.2, and the hand drawn back
// again at 2.
constexpr float kTapped = 0.35f; // share of the time until it has tapped
constexpr float kSpread = 0.6f;  // and until the circle is gone
constexpr float kReach = 30;
constexpr float kCircleGrowth = 1.2f;

/// Where the target is as seen from the screen's middle decides on which side the arrow has room.
TutorialArrowPlacement SideFor(const Rect& target) {
    const Vec2 screen = engine::Panel::Current()->Size();
    const Vec2 away = target.Centre() - screen * 0.5f;
    // Compares the distances as shares of width and height, multiplied out to avoid dividing. On
    // 1600 by 900, a target 300 right of and 200 below the middle gives 270000 against 320000, so
    // the vertical one wins and the result is Top. A target right in the middle gets Bottom.
    if (std::abs(away.x) * screen.y > std::abs(away.y) * screen.x)
        return away.x > 0 ? TutorialArrowPlacement::Left : TutorialArrowPlacement::Right;
    return away.y > 0 ? TutorialArrowPlacement::Top : TutorialArrowPlacement::Bottom;
}

} // namespace

TutorialUI* TutorialUI::Instance() {
    auto* system = TutorialSystem::Instance();
    return system ? system->Overlay() : nullptr;
}

void TutorialUI::Created() {
    auto& root = Object().Get<engine::LayoutDocument>()->Root();
    Bind(root);
    arrow_ = std::make_unique<TutorialArrow>(root);
    namePanel_ = std::make_unique<UserNamePanel>(root);
    blackScreenFull->OnClick(this, [this] {
        // A copy, because the next step may start another tutorial and so replace current_ during
        // the call.
        const auto tutorial = current_;
        if (!tutorial)
            return;
        PlaySound("uiclick");
        tutorial->NextStep();
    });
    ShowBlackScreen(false);
    ShowCharacter(false);
    ShowMessage({});
}

void TutorialUI::Open() {
    Object().SetActive(true);
    tutorialPanel->SetClass("second-version", TutorialVersion::Current() == "2");
}

void TutorialUI::AskForName(std::function<void(const std::string&)> confirm) {
    Open();
    ShowBlackScreen(true);
    namePanel_->ShowUserNamePanel(OrvexSDK::User()->Name, std::move(confirm));
}

void TutorialUI::StartTutorial(std::shared_ptr<Tutorial> tutorial) {
    engine::Log::Info("StartTutorial: " + tutorial->Name());
    namePanel_->HideUserNamePanel();
    Open();
    current_ = std::move(tutorial);
    const auto started = current_; // a step may start another one
    started->Start();
}

void TutorialUI::ShowBlackScreen(bool isShown) {
    blackScreenFull->SetDisplay(engine::DisplayIf(isShown));
}

void TutorialUI::ShowCharacter(bool isShown) {
    characterImg->SetDisplay(engine::DisplayIf(isShown));
    if (isShown)
        characterImg->SetBackgroundImage(AssetsSystem::Instance()->GetTutorialSpriteByName("character"));
}

void TutorialUI::ShowMessage(const std::string& text) {
    // Taken off now and put back on the next tick: within one tick the two changes would cancel
    // out, and the panel's style change wouldn't start again for a new message.
    textPanel->RemoveClass("text-panel-up");
    textPanel->SetDisplay(engine::DisplayIf(!text.empty()));
    textLabel->SetText(text);
    textPanel->NextTick([this] { textPanel->AddClass("text-panel-up"); });
}

void TutorialUI::ShowArrow(TutorialTarget target) {
    // The side is picked once, from the place at this moment. A target that is empty or can't be
    // seen now gets no arrow until this is called again.
    const auto place = target ? target() : std::nullopt;
    if (!place)
        return arrow_->HideArrow();
    arrow_->ShowArrow(std::move(target), SideFor(*place), {}, true);
}

void TutorialUI::PlaceHand(double time) {
    const auto target = handTarget_ ? handTarget_() : std::nullopt;
    handAnimation->SetDisplay(engine::DisplayIf(target.has_value()));
    if (!target)
        return;
    handAnimation->SetLeft(target->Centre().x);
    handAnimation->SetTop(target->Centre().y);
    // Where in the cycle we are, from 0 to just under 1: a time of 7 seconds leaves 1 of 2, so
    // 0.5.
    const auto share = static_cast<float>(std::fmod(time, kTapSeconds) / kTapSeconds);
    // Falls from 1 to 0 until the tap, stays at 0 while the circle spreads, then climbs back to 1,
    // where the next cycle begins without a jump. At a share of 0.175 it is 0.5, which puts the
    // hand 15 off its target both ways; at 0.8 it is 0.5 again.
    const float away =
        share < kTapped ? 1 - share / kTapped : std::max(0.0f, (share - kSpread) / (1 - kSpread));
    hand->SetTranslate(kReach * away, kReach * away);
    // Runs from 0 at the tap to 1 when the circle is gone. At a share of 0.475 it is 0.5: half
    // opaque, at scale 0.6.
    const float spread = std::clamp((share - kTapped) / (kSpread - kTapped), 0.0f, 1.0f);
    // Before the tap 1 - spread would be fully opaque, hence the 0.
    circle->SetOpacity(spread > 0 ? 1 - spread : 0);
    circle->SetScale({kCircleGrowth * spread, kCircleGrowth * spread});
}

void TutorialUI::PlaceArea() {
    const auto area = areaTarget_ ? areaTarget_() : std::nullopt;
    areaSelection->SetDisplay(engine::DisplayIf(area.has_value()));
    if (!area)
        return;
    // The margin goes on both sides: an area at 50 that is 100 wide gets a frame at 40 that is 120
    // wide.
    areaSelection->SetLeft(area->x - kFrame);
    areaSelection->SetTop(area->y - kFrame);
    areaSelection->SetWidth(area->width + 2 * kFrame);
    areaSelection->SetHeight(area->height + 2 * kFrame);
}

void TutorialUI::Frame() {
    // Unscaled, so that hand and arrow keep moving while game time is slowed or stopped.
    const double time = GetScene().GetClock().UnscaledTime();
    PlaceHand(time);
    PlaceArea();
    arrow_->Follow(time);
}

} // namespace game
