/*
 * Supplies the opening steps at the water: the tutor greets the player, who selects a tackle and
 * adds its reel. The first step clears experience and tackles, and a later one fits all but the
 * reel, so that a single choice is left to the player. The steps depend on this order, because
 * FillTackle works on the active tackle, which the player selects just before. The small accessors
 * fetch the windows anew at each use instead of keeping pointers to them.
 */
#include "game/economy/Inventory.h"
#include "game/fishing/TackleFitting.h"
#include "game/fishing/catch/Tackle.h"
#include "game/fishing/ui/DepthSettingsWindow.h"
#include "game/fishing/ui/HelpWindow.h"
#include "game/fishing/ui/LocationUI.h"
#include "game/fishing/ui/TackleChooseItemWindow.h"
#include "game/tutorial/TutorialCharacterVariantManager.h"
#include "game/tutorial/ui/TutorialSteps.h"
#include "game/tutorial/ui/TutorialUIDataV3.h"
#include "game/world/Game.h"
#include "game/world/LocalPlayer.h"
#include "game/world/Player.h"
#include "game/world/ui/UISystem.h"

#include <string_view>

namespace game::tutorial {
namespace {

using Data = TutorialUIDataV3;
using Placement = TutorialArrowPlacement;

LocationUI& Hud() {
    return *UISystem::Instance()->LocationUI();
}

TackleChooseItemWindow& Choice() {
    return Hud().Window<TackleChooseItemWindow>();
}

// The key is compared by its characters, through string_view. Any key other than Lana's leads to
// Fedor's greeting, so a further tutor would need a case of his own.
const char* Greeting() {
    const auto& tutor = TutorialCharacterVariantManager::Instance()->CurrentVariant();
    return std::string_view(tutor.LocalizationKey) == "TutorialCharacterNameLana" ? "TutorGreetingLana"
                                                                                  : "TutorGreetingFedor";
}

} // namespace

void CloseWindowsAtWater() {
    Hud().Window<HelpWindow>().Hide();
    Hud().Window<DepthSettingsWindow>().Hide();
    Choice().Hide();
}

// Goes through all tackles of the game, not just the active one, so nothing fitted earlier is left
// on the others.
void EmptyTackle() {
    for (auto* tackle : Game::Instance()->Tackles())
        TackleFitting::TakeOff(*tackle);
}

// Fits the first item of each list and leaves a slot alone when its list is empty. The reel is
// left out on purpose: s05 and s06 have the player choose it. An active tackle must exist.
void FillTackle() {
    auto& tackle = *Game::Instance()->GetActiveTackle();
    const auto& inventory = LocalPlayer().Inventory();
    // The pairs hold references to the inventory's own lists, so nothing is copied, and the lists
    // must stay in place until the loop is done.
    const std::pair<TackleSlot, const Inventory::Items&> slots[] = {{TackleSlot::Rod, inventory.Rods},
                                                                    {TackleSlot::Line, inventory.Lines},
                                                                    {TackleSlot::Hook, inventory.Hooks},
                                                                    {TackleSlot::Bait, inventory.Baits}};
    for (const auto& [slot, items] : slots)
        if (!items.empty())
            TackleFitting::Fit(tackle, slot, items.front());
    // Comes after the fitting, so that the window for choosing shows the items that were just put
    // on.
    Choice().UpdateTackleItems();
}

// Returns a function that decides anew at each call. While the window lists reels and has a first
// element, that element is the target; with an empty list or another slot open it is the reel
// button, which leads the player back to the reels.
TutorialTarget ReelToChoose() {
    return [] {
        const auto& choice = Choice();
        const auto first = Of(choice.GetFirstElementInScrollView())();
        return first && choice.BtnId == TackleChooseItemWindow::kReel ? first : Of(&choice.ReelBtn())();
    };
}

TutorialScript::Steps TackleLesson() {
    return {
        {"s01_intro_welcome",
         [](auto&) {
             Data().AddBlackScreen().AddCharacter().AddMessage(Greeting()).Show();
             // Lessons begin from the same state, even if an earlier try left experience or fitted
             // tackles behind.
             LocalPlayer().SetExperience(0);
             EmptyTackle();
         }},
        {"s02_intro_plan",
         [](auto&) {
             Data().AddBlackScreen().AddCharacter().AddMessage("TutorialStartSimple", true, false).Show();
         }},
        {"s03_setup_select_tackle",
         [](auto& script) {
             auto& selection = Hud().TackleSelection();
             script.NextAt(selection.Tackle1Selected);
             const auto button = Of(&selection.SelectBtn1());
             Data()
                 .AddMiniMessage("SelectTackleNo1")
                 .AddHighlight(button)
                 .AddArrow(button, Placement::Right, {10, 0})
                 .Show();
         }},
        {"s04_setup_reel_explain",
         [](auto&) {
             // Must come after s03: only then is the tackle that the player selected the active
             // one.
             FillTackle();
             Data().AddBlackScreen().AddCharacter().AddMessage("TackleAlmostReadyReelLeft").Show();
         }},
        {"s05_setup_reel_slot_click",
         [](auto& script) {
             script.NextAt(Choice().RodClickedBtn);
             const auto button = Of(&Choice().ReelBtn());
             Data().AddMiniMessage("ClickReelSlot").AddHighlight(button).AddArrow(button).Show();
         }},
        {"s06_setup_reel_select",
         [](auto& script) {
             script.NextAt(Choice().TackleCompleted);
             // Closing the window without a choice would leave the hint pointing at nothing, so
             // the script returns to s05, where the reel slot is clicked again.
             script.When(Choice().CloseWindow, [&script] { script.Previous(); });
             // Both events above are awaited at once; just the hint waits 0.1 seconds for the list
             // to be filled.
             script.Later(0.1, [] {
                 const auto reel = ReelToChoose();
                 Data()
                     .AddMiniMessage("SelectReelFromInventory")
                     .AddHighlight(reel)
                     .AddArrow(reel, Placement::Left)
                     .Show();
             });
         }},
        {"s07_setup_reel_installed",
         [](auto&) { Data().AddBlackScreen().AddCharacter().AddMessage("TackleReadyToFish").Show(); }},
        {"s08_setup_ready_to_cast",
         [](auto&) {
             Data().AddBlackScreen().AddCharacter().AddMessage("TimeForFirstCast", true, false).Show();
         }},
    };
}

} // namespace game::tutorial
