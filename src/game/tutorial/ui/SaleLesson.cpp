/*
 * Leads the player from the caught fish back to the base and through the sale of a rare one. First
 * the popups and the keep net at the water must be closed, then the steps follow events of the
 * interface: return to base, sales window opened, fish sold, home button pressed. The functions
 * that wait for open windows are shared with the other lessons and the older tutorial. They take
 * the drawing as a parameter, so each tutorial points at the button in its own way.
 */
#include "engine/ui/LayoutDocument.h"
#include "game/economy/ui/FishSalesView.h"
#include "game/fishing/ui/FishCageWindow.h"
#include "game/fishing/ui/LocationUI.h"
#include "game/progress/ui/AchievementsPopup.h"
#include "game/tutorial/ui/TutorialSteps.h"
#include "game/tutorial/ui/TutorialUIDataV3.h"
#include "game/ui/framework/UIManager.h"
#include "game/world/Game.h"
#include "game/world/ui/MainMenuView.h"
#include "game/world/ui/MenuPanels.h"
#include "game/world/ui/OptionsBarView.h"
#include "game/world/ui/UISystem.h"

namespace game::tutorial {
namespace {

using Data = TutorialUIDataV3;
using Placement = TutorialArrowPlacement;

LocationUI& Hud() {
    return *UISystem::Instance()->LocationUI();
}

TutorialTarget InHud(const char* name) {
    return Of(Hud().Document().Root().Find(name));
}

/// Words over the sale's window.
std::function<void(TutorialScript&)> Say(const char* key, bool animateCharacter) {
    return
        [=](auto&) { Data().AddBlackScreen().AddCharacter().AddMessage(key, true, animateCharacter).Show(); };
}

} // namespace

void WaitForAchievements(TutorialScript& script, const Pointing& showButton) {
    auto& popup = Hud().Window<AchievementsPopup>();
    // Both the first call and the repeated ones end here. With two achievements, closing the first
    // shows the button again for the second, and closing that one finds no popup and goes on.
    if (!popup.Window()->IsShown())
        return script.Next();
    // The next one may be waiting behind it.
    script.When(popup.OnAchievementWindowClosed, [&script, showButton] {
        // Looks again only after a short while, to give a waiting popup time to appear. showButton
        // is copied because the caller's reference would not last that long.
        script.Later(0.4, [&script, showButton] { WaitForAchievements(script, showButton); });
    });
    showButton(InHud("achievement-close-btn"));
}

void WaitForKeepNet(TutorialScript& script, const Pointing& showButton) {
    auto& cage = Hud().Window<FishCageWindow>();
    // With no keep net open there would be no closing to wait for, and the script would stand
    // still here.
    if (!cage.Window()->IsShown())
        return script.Next();
    CloseWindowsAtWater();
    // Set after CloseWindowsAtWater(), so that only a closing from now on counts as the player's.
    script.NextAt(cage.OnClose);
    showButton(InHud("fcc-close-btn"));
}

// Also the last step of the level lesson, since a new level can bring achievements of its own.
void CloseAchievements(TutorialScript& script) {
    WaitForAchievements(script, [](const auto& button) {
        Data().AddHighlight(button, {.isFrameOnly = true}).AddArrow(button, Placement::Left).Show();
    });
}

void CloseKeepNet(TutorialScript& script) {
    WaitForKeepNet(script, [](const auto& button) {
        Data().AddMiniMessage("CloseKeepnet").AddHighlight(button).AddArrow(button, Placement::Left).Show();
    });
}

TutorialScript::Steps SaleLesson() {
    return {
        {"s20_postcatch_fishcard_open", Say("ReturnToBaseAndSell", false)},
        {"s21_postcatch_fishcard_explain", CloseAchievements},
        {"s22_postcatch_close_cage", CloseKeepNet},
        {"s23_postcatch_return_base",
         [](auto& script) {
             CloseWindowsAtWater();
             script.NextAt(Hud().OnReturnToBase);
             // Made visible here, because the step can only go on once the player has pressed it.
             Hud().ReturnToBaseButton().SetVisibility(engine::Visibility::Visible);
             const auto button = Of(&Hud().ReturnToBaseButton());
             Data()
                 .AddMiniMessage("PressBaseButton")
                 .AddHighlight(button)
                 .AddArrow(button, Placement::Left)
                 .Show();
         }},
        {"s24_sell_open_window",
         [](auto& script) {
             auto& manager = *UIManager::Instance();
             // Waits for the window itself to open, and not for a click on the button that the
             // arrow points at.
             script.NextAt(manager.OnSellFishViewOpened);
             manager.View<OptionsBarView>()->Show();
             const auto button = Of(manager.View<MainMenuView>()->ImportantButtonsView().FishSaleButton());
             Data().AddMiniMessage("PressSellFish").AddHighlight(button).AddArrow(button).Show();
         }},
        {"s25_sell_current_rare_weight", Say("YouCaughtRoach123gRareWeight", true)},
        {"s26_sell_explain_weight", Say("RareWeightDefinition", false)},
        {"s27_sell_explain_price", Say("RareWeightSellForGold", false)},
        {"s28_sell_confirm",
         [](auto& script) {
             auto& sales = Game::Instance()->FishSales();
             // A price of zero or less means there is nothing rare to sell and no sale to wait
             // for. The jump also leaves out the next step, which speaks of gold just received.
             if (sales.GetPriceOfSell(FishSales::SellType::Rare) <= 0) // sold already
                 return script.Enter("s30_return_to_base");
             script.NextAt(sales.OnRareFishSelled);
             const auto sale = Of(&UIManager::Instance()->View<FishSalesView>()->SaleRareFishElement());
             Data()
                 .AddMiniMessage("PressSellRareFish")
                 .AddHighlight(sale)
                 .AddArrow(sale, Placement::Right)
                 .Show();
         }},
        {"s29_reward_gold_bonus",
         [](auto&) {
             // The purse is only to be looked at, so the highlight is blocked and the step goes on
             // without a press on it.
             const auto purse = Of(&UIManager::Instance()->View<OptionsBarView>()->Root());
             Data()
                 .AddBlackScreen()
                 .AddCharacter()
                 .AddMessage("ReceivedOneGold")
                 .AddHighlight(purse, {.isBlocked = true})
                 .Show();
         }},
        {"s30_return_to_base",
         [](auto& script) {
             script.NextAt(UIManager::Instance()->OnHomeButtonCliked);
             // The button is looked up in the sales window, which has been open since the start of
             // the sale. The step ends when the manager reports the home button, and with it the
             // lesson.
             const auto button = Of(UIManager::Instance()->View<FishSalesView>()->Root().Find("home-btn"));
             Data()
                 .AddMiniMessage("BackToMainMenu")
                 .AddHighlight(button)
                 .AddArrow(button, Placement::Bottom)
                 .Show();
         }},
    };
}

} // namespace game::tutorial
