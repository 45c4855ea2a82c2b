/*
 * Supplies the steps that lead the player from the main menu into the equipment shop, through
 * buying one bait, and on to choosing a location. A step puts up its hints through Data and, where
 * the player has to act, names the event that NextAt waits for. Price checks and the highlighted
 * cell share the index kGreens, so the tutor points at the very item whose cost was compared.
 * Targets inside windows are looked up after short delays, while the event is often awaited
 * earlier.
 */
#include "game/core/AssetsSystem.h"
#include "game/economy/ui/EquipmentShopView.h"
#include "game/travel/ui/LocationSelectionView.h"
#include "game/tutorial/ui/TutorialSteps.h"
#include "game/tutorial/ui/TutorialUIDataV3.h"
#include "game/ui/framework/UIManager.h"
#include "game/world/LocalPlayer.h"
#include "game/world/Player.h"
#include "game/world/ui/MainMenuView.h"
#include "game/world/ui/MenuPanels.h"

namespace game::tutorial {
namespace {

using Data = TutorialUIDataV3;
using Placement = TutorialArrowPlacement;

constexpr int kBaits = static_cast<int>(EquipmentTable::Baits);
constexpr std::size_t kGreens = 3; // the bait that the tutor recommends

EquipmentShopView& Shop() {
    return *UIManager::Instance()->View<EquipmentShopView>();
}

// The same index 3 picks the price here and the cell in s34, so the order of the bait table and of
// the shop's list have to agree.
const ShopValuesData& Greens() {
    return AssetsSystem::Instance()->EquipmentTablesV2.at(kBaits).at(kGreens);
}

// An exact amount is enough: with a price of 50, a balance of 50 passes and 49 doesn't.
bool HasSilver() {
    return LocalPlayer().Money() >= Greens().Price;
}

bool HasGold() {
    return LocalPlayer().Gold() >= Greens().PriceGold;
}

/// One that the player can pay: any other would lead to the bank.
TutorialTarget BuyButton() {
    // Silver wins when both balances suffice. Gold is the answer in all other cases, so this
    // relies on s31 having turned away a player who has neither.
    return Of(Shop().Root().Find(HasSilver() ? "shop-buy-btn-silver" : "shop-buy-btn-gold"));
}

void ChooseBaits(TutorialScript& script) {
    Data().AddHighlight(Coming()).Show(); // the window slides in
    // All that touches the list waits 0.7 seconds. The script is captured by reference, so it must
    // still exist when the callback runs.
    script.Later(0.7, [&script] {
        Shop().CategorySetSelection(0); // a category that is chosen already can't be chosen
        Shop().ScrollCategoryTo(kBaits);
        // The wait for the click starts only once the list has been reset and scrolled, but before
        // the hint appears, so a quick player isn't missed.
        script.NextAt(Shop().OnBaitsClicked);
        // The row is fetched in a second callback, about 0.8 seconds after the step began, because
        // the scrolling above decides where it stands.
        script.Later(0.1, [] {
            const auto row = Of(Shop().CategoriesListView().RowAt(kBaits));
            Data()
                .AddMiniMessage("SelectBait")
                .AddHighlight(row, {.padding = 3})
                .AddArrow(row, Placement::Right)
                .Show();
        });
    });
}

} // namespace

TutorialScript::Steps ShopLesson() {
    return {
        {"s31_shop_prompt_buy_bait",
         [](auto& script) {
             // Nobody is sent shopping without money.
             if (!HasSilver() && !HasGold())
                 return script.Enter("s39_postshop_return_to_fishing");
             // Reached when at least one currency covers the price. Without either, the return
             // above goes straight to s39, so that this message and the steps s32 to s38 are
             // passed over.
             Data().AddBlackScreen().AddCharacter().AddMessage("LetsBuyNewBait").Show();
         }},
        {"s32_shop_open_window",
         [](auto& script) {
             auto& manager = *UIManager::Instance();
             script.NextAt(manager.OnPurchaseItemsViewOpened);
             const auto button =
                 Of(manager.View<MainMenuView>()->ImportantButtonsView().PurchaseOfEquipmentButton());
             Data().AddMiniMessage("PressBuyEquipment").AddHighlight(button).AddArrow(button).Show();
         }},
        {"s33_shop_open_bait_tab", ChooseBaits},
        {"s34_shop_select_moth",
         [](auto& script) {
             // The cell is looked up inside the callback, not when the step begins, since the list
             // belongs to the category chosen in the step before.
             script.Later(0.2, [&script] {
                 script.NextAt(Shop().OnZelenClicked);
                 const auto cell = Of(Shop().ItemsInScrollView().at(kGreens));
                 Data()
                     .AddMiniMessage("SelectGreens")
                     .AddHighlight(cell)
                     .AddArrow(cell, Placement::Bottom)
                     .Show();
             });
         }},
        {"s35_shop_buy_info",
         [](auto&) { Data().AddBlackScreen().AddCharacter().AddMessage("CanBuyWithSilverOrGold").Show(); }},
        {"s36_shop_buy_confirm",
         [](auto& script) {
             script.NextAt(Shop().OnZelenBuyed);
             // The balance is read once, as the step begins, and the highlight and arrow share the
             // result, so they can't point at different buttons.
             const auto button = BuyButton();
             Data()
                 .AddMiniMessage("BuyOnePackOfBait")
                 .AddHighlight(button)
                 .AddArrow(button, Placement::Left)
                 .Show();
         }},
        {"s37_shop_buy_success",
         [](auto&) {
             Data().AddBlackScreen().AddCharacter().AddMessage("BaitPurchasedReturnToFishing").Show();
         }},
        {"s38_shop_back_to_location",
         [](auto& script) {
             script.NextAt(UIManager::Instance()->OnHomeButtonCliked);
             const auto button = Of(Shop().Root().Find("home-btn"));
             Data()
                 .AddMiniMessage("BackToMainMenu")
                 .AddHighlight(button)
                 .AddArrow(button, Placement::Bottom)
                 .Show();
         }},
        {"s39_postshop_return_to_fishing",
         [](auto& script) {
             Data().AddHighlight(Coming()).Show();
             // Reached from s38 or directly from s31. The wait begins before the delay, so that
             // opening the location view within the first half second counts, too.
             script.NextAt(UIManager::Instance()->OnLocationSelectionViewOpened);
             script.Later(0.5, [] {
                 const auto button =
                     Of(UIManager::Instance()->View<MainMenuView>()->BigButtonsView().GoFishButton());
                 Data().AddMiniMessage("PressGoFishing").AddHighlight(button).AddArrow(button).Show();
             });
         }},
        {"s40_postshop_select_location",
         [](auto& script) {
             Data().AddHighlight(Coming()).Show();
             auto& choice = *UIManager::Instance()->View<LocationSelectionView>();
             script.NextAt(choice.OnLocationSelected);
             // The view is captured by reference and must outlive the 0.4 seconds. Card 0, the
             // first one, is the one pointed at.
             script.Later(0.4, [&choice] {
                 const auto card = Of(&choice.Card(0));
                 Data()
                     .AddMiniMessage("SelectLocation")
                     .AddHighlight(card)
                     .AddArrow(card, Placement::Right)
                     .Show();
             });
         }},
        {"s41_postshop_ready_to_cast",
         [](auto& script) {
             // A player for whom this holds jumps to the question for his name, and the return
             // keeps the message below from being shown over that step.
             if (HadHisLevel())
                 return script.Enter("s51_playername_ask");
             Data()
                 .AddBlackScreen("s45_levelup_popup")
                 .AddCharacter()
                 .AddMessage("GreatYouMasteredBasics")
                 .Show();
         }},
    };
}

} // namespace game::tutorial
