/*
 * Gives the player a level, explains the skills and waits until he has chosen one. The choice
 * still open in LevelRewards is the state that the steps share: it tells whether a level must be
 * given, whether there is anything to wait for and when the waiting is over. WaitForSkill() serves
 * the older tutorial as well, which passes in its own way of pointing at the skills.
 */
#include "engine/ui/LayoutDocument.h"
#include "game/fishing/ui/LocationUI.h"
#include "game/progress/LevelRewards.h"
#include "game/progress/ui/NewLevelPopup.h"
#include "game/tutorial/ui/TutorialSteps.h"
#include "game/tutorial/ui/TutorialUIDataV3.h"
#include "game/world/LocalPlayer.h"
#include "game/world/Player.h"
#include "game/world/ui/UISystem.h"

namespace game::tutorial {
namespace {

using Data = TutorialUIDataV3;

void Say(const char* key, bool animateCharacter) {
    Data().AddCharacter().AddMessage(key, true, animateCharacter).Show();
}

} // namespace

// A level alone is not enough: while a skill is still to be chosen, this stays false.
bool HadHisLevel() {
    return LocalPlayer().Level() > 1 && !LevelRewards::Instance()->HasChoice();
}

void WaitForSkill(TutorialScript& script, const Pointing& showSkills) {
    auto& hud = *UISystem::Instance()->LocationUI();
    auto& popup = hud.Window<NewLevelPopup>();
    // Returns before a handler is set, so that a later choice cannot move the script on a second
    // time.
    if (!LevelRewards::Instance()->HasChoice())
        return script.Next();
    if (!popup.Window()->IsShown())
        popup.Show();
    script.When(popup.OnTitleSelected, [&script] {
        // With two levels gained at once, the first choice leaves another open and the step stays.
        // The second choice leaves none and leads on.
        if (!LevelRewards::Instance()->HasChoice()) // else the next level's follows
            script.Next();
    });
    showSkills(Of(hud.Document().Root().Find("skill-select")));
}

TutorialScript::Steps LevelLesson() {
    return {
        {"s45_levelup_popup",
         [](auto&) {
             auto& player = LocalPlayer();
             // One point more than needed, for example 101 where 100 are asked for, so that the
             // level is surely reached. With a choice still open nothing is given, or a repeated
             // lesson would hand out one level after another.
             if (!LevelRewards::Instance()->HasChoice()) // else he got it at an earlier try
                 player.SetExperience(player.ExperienceForNextLevel() + 1);
             Say("YouReceiveNewLevelCongrats", true);
         }},
        {"s46_levelup_skills_explain", [](auto&) { Say("ThreeSkillsOfferedImproveStats", false); }},
        {"s47_levelup_skills_advice", [](auto&) { Say("ChooseWiselySkillsOnlyOnLevelUp", false); }},
        {"s48_levelup_select_skill",
         [](auto& script) {
             WaitForSkill(script, [&script](const auto& skills) {
                 // The target is copied into the delayed call because the reference belongs to
                 // WaitForSkill() and is gone by then.
                 script.Later(0.2, [skills] {
                     Data().AddMiniMessage("ChooseOneOfThree").AddHighlight(skills).Show();
                 });
             });
         }},
        {"s49_levelup_skill_selected", CloseAchievements},
    };
}

} // namespace game::tutorial
