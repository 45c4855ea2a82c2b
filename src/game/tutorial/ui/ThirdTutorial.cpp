/*
 * Builds "ThirdTutorial" by taking the step lists of the shared lessons, altering some of them and
 * joining them in order. Steps are found by name, so the names used in jumps and replacements must
 * match those in the lists. The bite is explained in two paused steps before the player may act,
 * and its possible outcomes branch to steps of their own. After the shop, SecondFish lets the
 * player cast repeatedly until his level changes, which leads on to the level lesson.
 */
#include "game/tutorial/ui/ThirdTutorial.h"

#include "game/fishing/catch/FishingSystem.h"
#include "game/fishing/catch/Tackle.h"
#include "game/fishing/ui/LocationUI.h"
#include "game/fishing/ui/TackleChooseItemWindow.h"
#include "game/tutorial/ui/TutorialSteps.h"
#include "game/tutorial/ui/TutorialUIDataV3.h"
#include "game/world/Game.h"
#include "game/world/LocalPlayer.h"
#include "game/world/Player.h"
#include "game/world/ui/UISystem.h"

namespace game {
namespace {

using namespace tutorial;
using Data = TutorialUIDataV3;
using Look = TutorialHighlightController::Look;

constexpr Look kFrame{.isFrameOnly = true};
constexpr const char* kSecondCast = "s43_cast_second_cast";

CatchEvents& Moments() {
    return FishingSystem::Instance()->Events;
}

TutorialTarget ReelButton() {
    return Of(&UISystem::Instance()->LocationUI()->Reel().PullingButton());
}

// Makes the action of a failure step: the tackle is reset, the reason is shown, and the script
// goes on with the aiming of the cast. Only the pointer to the text is kept, so it must outlive
// the tutorial, as a string literal does.
std::function<void(TutorialScript&)> TryAgain(const char* why) {
    return [why](TutorialScript& script) {
        Game::Instance()->GetActiveTackle()->SetDefault();
        script.GoOnWith("s09_cast_first_aim");
        Data().AddBlackScreen().AddMiniMessage(why, true).Show();
    };
}

// All five outcomes are awaited from the start of the step, before the explanation appears, so
// that a bite that ends within the first half second still finds its step.
void ShowBite(TutorialScript& script) {
    script.EnterAt(Moments().OnNibbleTooEarly, "s14_bite_fail_too_early");
    script.EnterAt(Moments().OnBaitSwallowed, "s15_bait_swallowed");
    script.EnterAt(Moments().OnNotCatched, "s16_bite_fail_too_late");
    script.EnterAt(Moments().OnDumped, "s17_bite_fail_line_break");
    script.EnterAt(Moments().OnFight, "s18_fight_hook_set");
    // The bite gets half a second to be seen before the game is paused. The pause holds through
    // s12 and ends with ResumeGame in s13.
    script.Later(0.5, [] {
        Data().AddBlackScreen().AddMiniMessage("YourFirstBite", true).AddArrow(Float()).PauseGame().Show();
    });
}

TutorialScript::Steps BiteInTwoSteps() {
    return {
        {"s11_bite_intro", ShowBite},
        {"s12_bite_watch_float",
         [](auto&) {
             // The button is lit but blocked: the player learns where it is and can't strike while
             // the explanation is up.
             Data()
                 .AddBlackScreen()
                 .AddMiniMessage("HookButtonDontEarly", true)
                 .AddHighlight(ReelButton(), {.isBlocked = true})
                 .AddArrow(ReelButton())
                 .PauseGame()
                 .Show();
         }},
        {"s13_bite_hook_instruction",
         [](auto&) { Data().AddMiniMessage("SetHookWhenFloatMoves").AddArrow(Float()).ResumeGame().Show(); }},
        {"s14_bite_fail_too_early", TryAgain("TooEarlyWaitFloatUnder"), false},
        {"s15_bait_swallowed",
         [](auto& script) {
             // With kFrame the screen stays bright and only a frame surrounds the button, because
             // the float has to be watched while the game runs.
             script.Later(0.3, [] {
                 Data()
                     .AddMiniMessage("SetTheHook")
                     .AddHighlight(ReelButton(), kFrame)
                     .AddArrow(ReelButton())
                     .Show();
             });
         }},
        {"s16_bite_fail_too_late", TryAgain("MissedNoWorriesNextTime"), false},
    };
}

TutorialScript::Steps SecondFish() {
    return {
        {"s42_setup_select_tackle_again",
         [](auto& script) {
             auto& selection = UISystem::Instance()->LocationUI()->TackleSelection();
             script.NextAt(selection.Tackle1Selected);
             const auto button = Of(&selection.SelectBtn1());
             Data()
                 .AddMiniMessage("SelectTackleNo1")
                 .AddHighlight(button)
                 .AddArrow(button, TutorialArrowPlacement::Right)
                 .Show();
         }},
        {kSecondCast,
         [](auto& script) {
             // Windows left open would lie over the lake, which has to be clicked next.
             CloseWindowsAtWater();
             script.NextAt(Game::Instance()->GetActiveTackle()->OnThrowing);
             // The level may change before the next throw; the script then goes to the popup
             // without asking for another cast.
             script.When(LocalPlayer().OnLevelChanged, [&script] { script.Enter("s45_levelup_popup"); });
             Data()
                 .AddBlackScreen()
                 .AddMiniMessage("ClickLakeWaitForBite")
                 .AddHighlight(Lake())
                 .ResumeGame()
                 .Show();
         }},
        {"s44_catch_another_fish",
         [](auto& script) {
             // A changed level is the one way forward. A lost fish or a changed tackle item leads
             // back to s43, whose throw brings the script here again, so the two steps form a
             // loop.
             script.NextAt(LocalPlayer().OnLevelChanged);
             // He casts again, as often as it takes.
             for (auto* lost : {&Moments().OnNibbleTooEarly, &Moments().OnNotCatched, &Moments().OnDumped})
                 script.When(*lost, [&script] { script.Enter(kSecondCast); });
             script.When(
                 UISystem::Instance()->LocationUI()->Window<TackleChooseItemWindow>().OnTackleItemChanged,
                 [&script] { script.Enter(kSecondCast); });
             Data().AddMiniMessage("CatchOneMoreFish").Show();
         }},
    };
}

} // namespace

std::shared_ptr<Tutorial> MakeThirdTutorial() {
    auto catching = CatchLesson();
    // Must come before the search below, since erasing from the list would invalidate the iterator
    // found.
    std::erase_if(catching, [](const auto& step) { return step.name.starts_with("s13_5"); });
    const auto intro = std::find_if(catching.begin(), catching.end(),
                                    [](const auto& step) { return step.name == "s11_bite_intro"; });
    // An empty s12 is put right behind s11 to fix its place in the order, and Replace is then
    // given its content under the same name. The list must contain s11: std::next on the end
    // iterator is undefined.
    catching.insert(std::next(intro), {"s12_bite_watch_float", {}});
    Replace(catching, BiteInTwoSteps());

    auto shop = ShopLesson();
    // Level 1 gets the message about one more fish. From level 2 on, a second fish isn't needed,
    // so the script skips SecondFish: to s51 if HadHisLevel() holds, otherwise to s45.
    Replace(shop, {{"s41_postshop_ready_to_cast", [](auto& script) {
                        if (LocalPlayer().Level() > 1) // since an earlier try
                            return script.Enter(HadHisLevel() ? "s51_playername_ask" : "s45_levelup_popup");
                        Data().AddBlackScreen().AddCharacter().AddMessage("OneFishLeftToLevelUp").Show();
                    }}});
    auto level = LevelLesson();
    Replace(level, {{"s45_levelup_popup",
                     [](auto&) { Data().AddCharacter().AddMessage("CongratsOnLevelUp").Show(); }}});
    // The order matters, because a step that names no other goes on with the one after it.
    // SecondFish stands between shop and level for that reason: s44 then runs into the level
    // lesson.
    return TutorialScript::Make("ThirdTutorial", Join({TackleLesson(),
                                                       catching,
                                                       SaleLesson(),
                                                       shop,
                                                       SecondFish(),
                                                       level,
                                                       {{"s50_levelup_close_skills", CloseKeepNet}},
                                                       Farewell()}));
}

} // namespace game
