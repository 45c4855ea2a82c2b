#include "engine/ui/LayoutDocument.h"
#include "game/fishing/ui/LocationUI.h"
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

TutorialScript::Steps LevelLesson() {
    return {
        {"s45_levelup_popup",
         [](auto&) {
             auto& player = LocalPlayer();
             player.SetExperience(player.ExperienceForNextLevel() + 1);
             Say("YouReceiveNewLevelCongrats", true);
         }},
        {"s46_levelup_skills_explain", [](auto&) { Say("ThreeSkillsOfferedImproveStats", false); }},
        {"s47_levelup_skills_advice", [](auto&) { Say("ChooseWiselySkillsOnlyOnLevelUp", false); }},
        {"s48_levelup_select_skill",
         [](auto& script) {
             auto& hud = *UISystem::Instance()->LocationUI();
             auto& popup = hud.Window<NewLevelPopup>();
             if (!popup.Window()->IsShown())
                 return script.Next();
             script.NextAt(popup.OnTitleSelected);
             script.Later(0.2, [&hud] {
                 const auto skills = Of(hud.Document().Root().Find("skill-select"));
                 Data().AddMiniMessage("ChooseOneOfThree").AddHighlight(skills).Show();
             });
         }},
        {"s49_levelup_skill_selected", CloseAchievements},
    };
}

} // namespace game::tutorial
