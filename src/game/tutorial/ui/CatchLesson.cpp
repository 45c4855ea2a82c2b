/*
 * Takes a player from his first cast to the first fish on land, as a list of named steps. The
 * straight path is cast, wait, bite, hook, fight and catch, but from the bite on, events of the
 * fishing system also choose the step. Too early, too late or a cut line lead to a failure step,
 * which resets the rod and goes back to the cast. Handlers set at the bite must outlive that step,
 * so the waiting step and the last one end them before a new try or the next lesson begins.
 */
#include "engine/ui/LayoutDocument.h"
#include "game/core/AssetsSystem.h"
#include "game/fishing/catch/FishingSystem.h"
#include "game/fishing/catch/Tackle.h"
#include "game/fishing/ui/LocationUI.h"
#include "game/fishing/ui/TackleChooseItemWindow.h"
#include "game/tutorial/ui/TutorialSteps.h"
#include "game/tutorial/ui/TutorialUIDataV3.h"
#include "game/world/Base.h"
#include "game/world/Game.h"
#include "game/world/LocalPlayer.h"
#include "game/world/Player.h"
#include "game/world/ui/UISystem.h"

namespace game::tutorial {
namespace {

using Data = TutorialUIDataV3;
using Look = TutorialHighlightController::Look;

constexpr const char* kCast = "s09_cast_first_aim";
// Marks the reel button in the step that asks for the press. kToSee is for the steps that explain
// something while the game is paused.
constexpr Look kFrame{.isFrameOnly = true};
constexpr Look kToSee{.isBlocked = true};
constexpr int kMissingExperience = 5; // for the next level, after the first fish

CatchEvents& Moments() {
    return FishingSystem::Instance()->Events;
}

Tackle& Rod() {
    return *Game::Instance()->GetActiveTackle();
}

TutorialTarget ReelButton() {
    return Of(&UISystem::Instance()->LocationUI()->Reel().PullingButton());
}

/// Says what went wrong; a click leads to the next cast.
std::function<void(TutorialScript&)> TryAgain(const char* why) {
    // Only the pointer is kept, and it is read when the step is entered, so pass a string literal.
    return [why](TutorialScript& script) {
        Rod().SetDefault();
        // Without this the step's neighbour in the list would follow. For the strike that came too
        // early, that is the step for a swallowed bait.
        script.GoOnWith(kCast);
        Data().AddBlackScreen().AddMiniMessage(why, true).Show();
    };
}

// Sets every way out of the bite before anything is shown, so that an event in the half second
// before the picture is not missed. The hook instructions that follow set no handlers of their own
// and rely on these until the fight or a failure.
void ShowBite(TutorialScript& script) {
    script.EnterAt(Moments().OnNibbleTooEarly, "s14_bite_fail_too_early");
    script.EnterAt(Moments().OnBaitSwallowed, "s13_5_Fish_Fully_Took_Bait_Press_Hook");
    script.EnterAt(Moments().OnNotCatched, "s16_bite_fail_too_late");
    script.EnterAt(Moments().OnDumped, "s17_bite_fail_line_break");
    // A quick player strikes before he is told to.
    script.EnterAt(Moments().OnFight, "s18_fight_hook_set");
    script.Later(0.5, [] {
        Data()
            .AddBlackScreen()
            .AddMiniMessage("ItsBitingFirstBite", true)
            .AddHighlight(Float(), kToSee)
            .AddArrow(Float())
            .PauseGame()
            .Show();
    });
}

void ShowFight(TutorialScript& script) {
    script.When(Moments().OnCatched, [&script] { script.Enter("s19_fight_fish_caught"); });
    script.Later(0.2, [] {
        auto* bars = UISystem::Instance()->LocationUI()->Document().Root().Find("rod-load-bars");
        // A quick strike can lead here straight from a step that paused the game, so the fight
        // resumes it by itself.
        Data()
            .AddMiniMessage("WatchLoadIndicatorsHoldReel")
            .AddHighlight(Of(bars), {.padding = 9, .isFrameOnly = true})
            .AddArrow(ReelButton())
            .ResumeGame()
            .Show();
    });
}

void Congratulate(TutorialScript& script) {
    // Comes first, so that handlers of the bite and the fight cannot pull the player out of the
    // lessons that follow.
    script.EndLasting();
    CloseWindowsAtWater();
    Data().AddBlackScreen().AddCharacter().AddMessage("CongratsFirstFish").Show();
    auto& player = LocalPlayer();
    // Leaves him just short of level 2: if the next level takes 100, he is set to 95. A player who
    // is past level 1 keeps the experience he has.
    if (player.Level() == 1)
        player.SetExperience(player.ExperienceForNextLevel() - kMissingExperience);
    AssetsSystem::Instance()->LoadAllAssets();
    player.CurrentBase->LoadSpriteForBaseNotVisualization();
}

} // namespace

TutorialScript::Steps CatchLesson() {
    return {
        {kCast,
         [](auto& script) {
             CloseWindowsAtWater();
             // The throw itself moves the script on, so the waiting step has to stay right behind
             // this one.
             script.NextAt(Rod().OnThrowing);
             Data()
                 .AddBlackScreen()
                 .AddMiniMessage("ClickLakeWaitForBite")
                 .AddHighlight(Lake())
                 .AddArrow(PartOfScreen({0.43f, 0.55f, 0.02f, 0.02f}), TutorialArrowPlacement::Top, {}, false)
                 .ResumeGame()
                 .Show();
         }},
        {"s10_cast_wait_for_bite",
         [](auto& script) {
             script.EndLasting(); // of the cast before
             // The float comes back for it.
             script.EnterAt(
                 UISystem::Instance()->LocationUI()->Window<TackleChooseItemWindow>().OnTackleItemChanged,
                 kCast);
             script.When(Moments().OnNibble, [&script] { script.Enter("s11_bite_intro"); });
             Data().AddMiniMessage("WaitForBite").Show();
         }},
        {"s11_bite_intro", ShowBite},
        {"s13_bite_hook_instruction",
         [](auto&) {
             // Resumes what ShowBite() paused. Otherwise the float would stand still and the
             // awaited event could not come.
             Data().AddMiniMessage("WaitUntilFloatFullyUnderwater").AddArrow(Float()).ResumeGame().Show();
         }},
        {"s14_bite_fail_too_early", TryAgain("TooEarlyWaitUntilHiddenThenHook"), false},
        {"s13_5_Fish_Fully_Took_Bait_Press_Hook",
         [](auto& script) {
             script.Later(0.5, [] {
                 // The black screen is given the name of the step that comes next, here and in the
                 // step below. Rename or move these steps and the names must follow.
                 Data()
                     .AddBlackScreen("s13_5_A_Hookset_Button_Label")
                     .AddMiniMessage("FloatUnderTimeToHook", true)
                     .AddHighlight(Float(), kToSee)
                     .AddArrow(Float())
                     .PauseGame()
                     .Show();
             });
         },
         false},
        {"s13_5_A_Hookset_Button_Label",
         [](auto&) {
             Data()
                 .AddBlackScreen("s15_bait_swallowed")
                 .AddMiniMessage("HooksetButtonLabel", true)
                 .AddHighlight(ReelButton(), kToSee)
                 .AddArrow(ReelButton())
                 .PauseGame()
                 .Show();
         },
         false},
        {"s15_bait_swallowed",
         [](auto&) {
             // Nothing here waits for the press. The handlers from ShowBite() lead on to the
             // fight, or to the failure if he is too slow.
             Data()
                 .AddMiniMessage("NowSetTheHook")
                 .AddHighlight(ReelButton(), kFrame)
                 .AddArrow(ReelButton())
                 .ResumeGame()
                 .Show();
         }},
        {"s16_bite_fail_too_late", TryAgain("GotAwayPressAsSoonAsHidden"), false},
        {"s17_bite_fail_line_break", TryAgain("YouCutTheLineTip"), false},
        {"s18_fight_hook_set", ShowFight},
        {"s19_fight_fish_caught", Congratulate},
    };
}

} // namespace game::tutorial
