/*
 * Plays the rattling of a closed case and hands over to ItemReveal once the prize is known and the
 * shortest rattling time is over. `showPrize_` joins the two: it is empty until the answer comes,
 * and then either a click or the delayed call runs it. Whichever is first clears it through
 * StopRattle, so the prize appears once.
 */
#include "game/profile/ui/wardrobe/CaseAnimationController.h"

#include "engine/scene/Scene.h"
#include "engine/ui/ElementTweens.h"
#include "engine/ui/Ui.h"
#include "game/core/AssetsSystem.h"
#include "game/core/Audio.h"
#include "game/core/Shortcuts.h"
#include "game/platform/OrvexSDK.h"
#include "game/profile/CollectionRecords.h"
#include "game/ui/framework/UtilsUI.h"

#include <algorithm>

namespace game {
namespace {

constexpr double kMinShakeDuration = 1.5;
constexpr double kSwing = 0.18;
constexpr float kDegrees = 4;

void Silence() {
    if (auto* audio = OrvexSDK::Audio())
        audio->StopSound("caseOpening");
}

} // namespace

CaseAnimationController::~CaseAnimationController() {
    // The delayed call captures `this` and must not outlive it.
    pending_.Stop();
}

void CaseAnimationController::Connect(engine::Element& root) {
    Bind(root);
    reveal_.Connect(root);
}

void CaseAnimationController::StartCaseShakeAnimation(const std::string& spriteName) {
    pending_.Stop();
    showPrize_ = {};
    isSkipped_ = false;
    startTime_ = engine::Scene::Current()->GetClock().Time();
    reveal_.ShowOpeningCasePanel();
    const auto& assets = *AssetsSystem::Instance();
    closedCase->SetBackgroundImage(assets.GetMainMenuSpriteByName(spriteName));
    openCase->SetBackgroundImage(assets.GetMainMenuSpriteByName(spriteName + "Open"));
    closedCase->SetDisplay(engine::Display::Flex);
    openCase->SetDisplay(engine::Display::None);
    // Before the answer a click just sets the flag, which CompleteCaseOpenAnimation reads; after
    // it the click shows the prize at once.
    reveal_.Panel().OnClick({this, "skip"}, [this] {
        isSkipped_ = true;
        // Runs a copy, because ShowPrize empties `showPrize_` and would destroy the function in
        // the middle of its own call.
        if (const auto show = showPrize_)
            show();
    });
    PlaySound("caseOpening");
    Rattle();
}

void CaseAnimationController::Rattle() {
    engine::TweenSequence swings;
    swings.Append(engine::ElementTweens::Rotate(*closedCase, kDegrees, kSwing))
        .Append(engine::TweenStep::Call([] { PlaySound("rattlehit"); }))
        .Append(engine::ElementTweens::Rotate(*closedCase, -kDegrees, kSwing))
        .Append(engine::TweenStep::Call([] { PlaySound("rattlehit"); }));
    shake_ = engine::Scene::Current()->Tweens().Play(std::move(swings), {.loops = -1});
}

void CaseAnimationController::StopRattle() {
    shake_.Kill();
    pending_.Stop();
    showPrize_ = {};
    // The rattling can be cut off at a slant, and StartCaseShakeAnimation doesn't straighten the
    // picture.
    closedCase->SetRotation(0);
    Silence();
}

void CaseAnimationController::CompleteCaseOpenAnimation(const CollectionItem& item) {
    showPrize_ = [this, item] { ShowPrize(item); };
    const double shaken = engine::Scene::Current()->GetClock().Time() - startTime_;
    // An answer after 0.4 s waits 1.1 s more; one after 2 s, or after a click, doesn't wait.
    const double remaining = isSkipped_ ? 0 : std::max(0.0, kMinShakeDuration - shaken);
    pending_ = UtilsUI::CallMethodAfterDelay(
        [this] {
            if (const auto show = showPrize_)
                show();
        },
        remaining);
}

void CaseAnimationController::ShowPrize(const CollectionItem& item) {
    const CollectionItem prize = item; // the copy in `showPrize_` ends now
    StopRattle();
    // Takes the place of the skipping handler under the same key; Reveal adds its own click that
    // closes the panel.
    reveal_.Panel().OnClick({this, "skip"}, [] {});
    closedCase->SetDisplay(engine::Display::None);
    openCase->SetDisplay(engine::Display::Flex);
    PlaySound("unlock");
    PlaySound("caseOpened");
    reveal_.Reveal(prize);
}

void CaseAnimationController::Close() {
    StopRattle();
    reveal_.HideOpeningCasePanel();
}

} // namespace game
