/*
 * Gives a script the commands cast and fish, and carries them out by moving, pressing and
 * releasing the pointer. Cast is done in one call, while fish returns Again and is called turn
 * after turn: it checks whether its goal is reached and otherwise lets Play choose between
 * casting, holding the reel's button and letting it go. Progress between calls lies in isFishing_,
 * isLanded_ and isHeld_; the landing arrives through an event, and the rest is read afresh from
 * the tackle.
 */
#include "ScriptedAngler.h"

#include "engine/ui/UserInterface.h"
#include "engine/world/Camera.h"
#include "game/fishing/catch/Fish.h"
#include "game/fishing/catch/FishingSystem.h"
#include "game/fishing/catch/Tackle.h"
#include "game/fishing/ui/LocationUI.h"
#include "game/world/Game.h"
#include "game/world/ui/UISystem.h"

#include <algorithm>

namespace {

// Shares of a full bar between which a careful angler stays.
constexpr float kStopReeling = 0.65f;
constexpr float kReelAgain = 0.25f;

// The more strained of rod and line decides, as a share of a full bar.
float Load(game::Tackle& tackle) {
    return std::max(tackle.RodLoadBarData.Value(), tackle.LineLoadBarData.Value()) /
           game::LoadBarData::kMaxValue;
}

} // namespace

ScriptedAngler::ScriptedAngler(engine::Script& script, engine::UserInterface& userInterface)
    : userInterface_(userInterface) {
    script.Add("cast", [this, &script](const auto& words) {
        if (words.size() != 2)
            return script.Fail("it takes a point of the water: X Y");
        Cast(std::stof(words[0]), std::stof(words[1]));
        return engine::Script::Result::Done;
    });
    script.Add("fish", [this, &script](const auto& words) {
        if (words.size() < 2 || !game::Game::Instance()->GetActiveTackle())
            return script.Fail("it takes a point of the water, X Y, and a rod in hand");
        return Fish(words);
    });
}

engine::Script::Result ScriptedAngler::Fish(const engine::Script::Words& words) {
    using Result = engine::Script::Result;
    // Only the first call of a fish command gets here. The flag is cleared when the command is
    // done, so the next fish line starts afresh and forgets the earlier landing.
    if (!isFishing_) {
        isFishing_ = true;
        isLanded_ = false;
        landed_ = game::FishingSystem::Instance()->Events.OnCatched.Connect(
            [this](game::Tackle&) { isLanded_ = true; });
    }
    // A landed fish ends the command whichever moment was asked for. The button is let go first,
    // so the next command starts with the pointer up.
    if (isLanded_ || (words.size() > 2 && Is(words[2]))) {
        Hold(false);
        isFishing_ = false;
        return Result::Done;
    }
    // For danger the limit is a full bar, because letting go at 0.65 could keep the load below the
    // warning.
    const bool isBold = words.size() > 2 && words[2] == "danger";
    Play(std::stof(words[0]), std::stof(words[1]), isBold ? 1 : kStopReeling);
    return Result::Again;
}

// Needs an active tackle, which the fish command has checked. A word other than "bite" and "fight"
// is treated as "danger".
bool ScriptedAngler::Is(const std::string& moment) const {
    auto& tackle = *game::Game::Instance()->GetActiveTackle();
    const auto& fish = tackle.CurrentFish();
    if (!fish)
        return false;
    // On a lure it hooks itself at once.
    return moment == "bite" ? fish->IsBaitSwallowed || fish->IsFight
                            : fish->IsFight && (moment == "fight" || tackle.RodTension().IsDangerous ||
                                                tackle.LineTension().IsDangerous);
}

void ScriptedAngler::Play(float x, float y, float highestLoad) {
    auto& tackle = *game::Game::Instance()->GetActiveTackle();
    const auto& fish = tackle.CurrentFish();
    if (!fish) {
        // A lure has to be moved before anything takes it.
        const bool isInWater = tackle.IsAbandoned() && !tackle.IsTackleThrowing();
        // Remembered before Hold changes it: if the button has just been let go, the cast waits
        // for the next call, so that its press doesn't fall together with that release.
        const bool wasHeld = isHeld_;
        Hold(isInWater && tackle.GetCurrentRodType() == game::RodType::Spinning);
        if (!tackle.IsAbandoned() && !wasHeld)
            Cast(x, y);
    } else if (!fish->IsFight) {
        Hold(fish->IsBaitSwallowed);
    } else {
        // Two limits keep the button from flickering. At a load of 0.4 a held button stays held,
        // as 0.4 is below 0.65, and a released one stays released until the load falls under 0.25.
        Hold(Load(tackle) < (isHeld_ ? highestLoad : kReelAgain));
    }
}

void ScriptedAngler::Cast(float x, float y) {
    auto& input = userInterface_.GetInput();
    input.MovePointer(engine::Camera::Main()->WorldToScreen({x, y}));
    input.PressPointer();
    input.ReleasePointer();
}

void ScriptedAngler::Hold(bool isHeld) {
    // Only a change reaches the input, so a held button isn't pressed anew on each call. The
    // pointer is moved for the release too, so that it also lands on the button.
    if (isHeld_ == isHeld)
        return;
    isHeld_ = isHeld;
    auto& input = userInterface_.GetInput();
    const auto& button = game::UISystem::Instance()->LocationUI()->Reel().PullingButton();
    input.MovePointer(userInterface_.GetPanel().ToScreen(button.WorldBound().Centre()));
    isHeld ? input.PressPointer() : input.ReleasePointer();
}
