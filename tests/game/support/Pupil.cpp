/*
 * Plays the tutorial by looking at the screen and answering with clicks. Learn repeats Act, and
 * each Act makes one decision: the name panel comes first, then the older overlay through Follow,
 * then a fight, then whatever the newer overlay shows. Both overlays share Fight and Strike, which
 * read the tackle's state instead of the screen.
 */
#include "game/support/Pupil.h"

#include "engine/ui/TextField.h"
#include "game/core/Shortcuts.h"
#include "game/fishing/catch/Fish.h"
#include "game/fishing/catch/Tackle.h"
#include "game/platform/StoredData.h"
#include "game/tutorial/ui/TutorialSystem.h"
#include "game/tutorial/ui/TutorialUI.h"
#include "game/tutorial/ui/TutorialUIV3.h"
#include "game/world/Game.h"

namespace game::test {
namespace {

constexpr float kTense = 0.65f;
constexpr float kRelaxed = 0.25f;

float Load(const Tackle& tackle) {
    return std::max(tackle.RodLoadBarData.Value(), tackle.LineLoadBarData.Value()) / LoadBarData::kMaxValue;
}

} // namespace

std::string Pupil::Step() {
    const auto& tutorial = TutorialSystem::Instance()->Tutorials().CurrentTutorial;
    return tutorial ? tutorial->Steps()[static_cast<std::size_t>(tutorial->StepIndex())].Name() : "";
}

/// Holds the reel's button as long as the bars allow it.
bool Pupil::Fight() {
    auto* tackle = Game::Instance()->GetActiveTackle();
    if (!tackle || !tackle->CurrentFish() || !tackle->CurrentFish()->IsFight)
        return false;
    // Cutting spends one of `linesToCut` and ends the action before any reeling.
    if (linesToCut > 0) {
        --linesToCut;
        game_.Click("dumping-button");
        return true;
    }
    // The whole fight is played inside one action, so Learn counts it once however long it lasts.
    while (tackle->CurrentFish() && tackle->CurrentFish()->IsFight) {
        if (tackle->IsPulling() && Load(*tackle) > kTense)
            tackle->ReleaseReel();
        else if (!tackle->IsPulling() && Load(*tackle) < kRelaxed)
            tackle->PressReel();
        game_.Wait(0.02);
    }
    // The fight can end with the button still down, which would reach into the next action.
    tackle->ReleaseReel();
    return true;
}

void Pupil::Act() {
    if (onStep)
        onStep(Step());
    if (game_.IsShown("user-name-panel")) {
        dynamic_cast<engine::TextField&>(game_.Shown("user-name-input")).SetValue(name);
        return game_.Click("user-name-confirm-button");
    }
    if (const auto* older = TutorialUI::Instance(); older && older->Object().IsActive())
        return Follow(*older);
    const auto* overlay = TutorialUIV3::Instance();
    // Fight is asked first, so a hooked fish is fought even when no overlay is active.
    if (Fight() || !overlay || !overlay->Object().IsActive())
        return game_.Wait(0.1);
    if (game_.IsShown("dialog-panel"))
        return game_.Click("dialog-panel");
    const auto* hint = game_.FindShown("small-window");
    if (hint && hint->HasClass("skippable"))
        return game_.ClickAt({30, game_.Panel().Size().y / 2});
    if (const auto& hole = overlay->Highlight().Hole())
        return game_.ClickAt(hole->Centre());
    if (!Strike()) // later the tutor says no more when
        game_.Wait(0.1);
}

void Pupil::Follow(const TutorialUI& older) {
    if (Fight())
        return;
    if (game_.IsShown("black-screen-full"))
        return game_.ClickAt({30, game_.Panel().Size().y / 2});
    const auto hand = older.HandTarget() ? older.HandTarget()() : std::nullopt;
    if (!Strike())
        hand ? game_.ClickAt(hand->Centre()) : game_.Wait(0.1);
}

bool Pupil::Strike() {
    const auto* tackle = Game::Instance()->GetActiveTackle();
    if (!tackle || !tackle->CurrentFish() || !tackle->CurrentFish()->IsBaitSwallowed)
        return false;
    game_.Click("pulling-button");
    return true;
}

bool Pupil::Learn(int actions) {
    // The count is checked before the saved flag, so Learn(0) does nothing but report.
    while (actions-- > 0 && !Saved().TutorialCompleted)
        Act();
    return Saved().TutorialCompleted;
}

} // namespace game::test
