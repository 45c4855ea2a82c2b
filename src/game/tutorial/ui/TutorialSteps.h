#pragma once

#include "game/tutorial/ui/TutorialScript.h"
#include "game/tutorial/ui/TutorialTarget.h"

/// The lessons of the newer tutorials, each a row of steps. A tutorial is a row of lessons.
namespace game::tutorial {

/// Greeting, and a tackle that only lacks its reel.
[[nodiscard]] TutorialScript::Steps TackleLesson();
/// Cast, bite, strike and fight, up to the first fish.
[[nodiscard]] TutorialScript::Steps CatchLesson();
/// From the keep net to the sale of the fish.
[[nodiscard]] TutorialScript::Steps SaleLesson();
/// Bait is bought, and a place chosen.
[[nodiscard]] TutorialScript::Steps ShopLesson();
/// A new level and its skill.
[[nodiscard]] TutorialScript::Steps LevelLesson();
/// The player's name, and good-bye.
[[nodiscard]] TutorialScript::Steps Farewell();

// Steps that several lessons need. They move on at once when there is nothing to close.
void CloseAchievements(TutorialScript& script);
void CloseKeepNet(TutorialScript& script);

// What several tutorials do, each showing it in its own way.
using Pointing = std::function<void(const TutorialTarget&)>;
void WaitForAchievements(TutorialScript& script, const Pointing& showButton);
void WaitForKeepNet(TutorialScript& script, const Pointing& showButton);
void WaitForSkill(TutorialScript& script, const Pointing& showSkills);
/// The tutorial gives a level, once: whoever had it before he left and began again goes on behind it.
[[nodiscard]] bool HadHisLevel();
/// What the player opened while he was free to: in the dark he couldn't close it.
void CloseWindowsAtWater();
/// So that there is something to fit: whoever begins again may have done it before.
void EmptyTackle();
/// All but the reel: that is the player's.
void FillTackle();
/// The first one in the list; while that isn't open, the slot that opens it.
[[nodiscard]] TutorialTarget ReelToChoose();
/// From now on the game is his own.
void MarkCompleted();

/// The older tutor's words, until a click.
[[nodiscard]] std::function<void(TutorialScript&)> Talk(const char* key);

/// Puts other steps in the place of those of the same names.
void Replace(TutorialScript::Steps& steps, TutorialScript::Steps others);
[[nodiscard]] TutorialScript::Steps Join(std::initializer_list<TutorialScript::Steps> lessons);

} // namespace game::tutorial
