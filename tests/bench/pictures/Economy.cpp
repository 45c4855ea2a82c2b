/*
 * Adds the screens of inventory, shops, bank, kits and fish sale to the common collection, each
 * with the steps that lead to it. The helpers don't open anything themselves: they return a
 * function that does so once it gets a scene. An entry either stores such a function or calls it
 * at once and goes on clicking, as in Tab("bank-button", 1)(game). Newer windows are reached by
 * clicks from the main menu, older ones mostly by showing them on the base's interface.
 */
#include "bench/pictures/Pictures.h"

#include "engine/ui/ListView.h"
#include "game/core/Shortcuts.h"
#include "game/economy/ui/BankWindow.h"
#include "game/economy/ui/BuyingEquipmentWindow.h"
#include "game/economy/ui/FishSaleWindow.h"
#include "game/economy/ui/RookieKitsWindow.h"
#include "game/platform/StoredData.h"
#include "game/world/ui/BaseUI.h"
#include "game/world/ui/UISystem.h"

namespace game::test {
namespace {

// The button clicked here belongs to the location, so the player has to be at the water first.
void OpenOlderBackpack(ScreenScene& game) {
    game.GoFishing();
    game.UseOlderWindows();
    game.Click("location-btn-backpack");
}

// The returned function outlives this call and keeps only the pointer to the button's name, so
// pass a string literal. The row's position must exist in the list, because the result is
// dereferenced.
std::function<void(ScreenScene&)> Category(const char* button, int row) {
    return [=](ScreenScene& game) {
        game.Click(button);
        game.Click(*dynamic_cast<engine::ListView&>(game.Shown("shop-item-categories-listview")).RowAt(row));
    };
}

/// A window of the older base.
template <typename Window>
std::function<void(ScreenScene&)> Older() {
    // Switches to the older windows, then activates the base's object and gives it a moment before
    // the window is shown on it.
    return [](ScreenScene& game) {
        game.UseOlderWindows();
        auto& base = *UISystem::Instance()->BaseUI();
        base.Object().SetActive(true);
        game.Wait(0.1);
        base.Window<Window>().Show();
        game.Wait(1);
    };
}

// The tab is the position among the children of shop-tabs, counted from 0.
std::function<void(ScreenScene&)> Tab(const char* button, int tab) {
    return [=](ScreenScene& game) {
        game.Click(button);
        game.Click(game.Shown("shop-tabs").Child(tab));
    };
}

const Pictures kPictures{
    {"inventory", Menu("inventory-button")},
    {"inventory-baits", Category("inventory-button", 4)},
    {"inventory-empty", Category("inventory-button", 5)},
    {"repair",
     [](ScreenScene& game) {
         game.Click("inventory-button");
         game.Click("repair-btn");
     }},
    {"throw-away",
     [](ScreenScene& game) {
         game.Click("inventory-button");
         game.Click("delete-btn");
     }},
    {"tackle-shop", Menu("tackle-shop-button")},
    {"tackle-shop-hooks",
     [](ScreenScene& game) {
         Category("tackle-shop-button", 5)(game);
         game.Click("shop-buy-btn-silver");
     }},
    {"fish-sale", Menu("fish-sale-button")},
    {"bank", Menu("bank-button")},
    {"bank-gold", Tab("bank-button", 1)},
    {"bank-vip", Tab("bank-button", 2)},
    {"bank-silver", Tab("bank-button", 3)},
    {"bank-refusal",
     [](ScreenScene& game) {
         Tab("bank-button", 1)(game);
         // Picks the cell inside the second panel, so the picture depends on the order of the
         // offers in the tab.
         game.Click(*game.Shown("shop-scroll-view").FindAll("shop-panel").at(1)->Find("shop-cell"));
     }},
    {"kits", Menu("beginner-kit-button")},
    {"kits-sets",
     [](ScreenScene& game) {
         // Set before the window opens, so that it is already in force when the window is filled.
         Saved().BeginnerKit = true;
         Tab("beginner-kit-button", 1)(game);
     }},
    {"bank-vip-help",
     [](ScreenScene& game) {
         Tab("bank-button", 2)(game);
         game.Click(*game.Shown("shop-scroll-view").FindAll("shop-panel-help").at(2));
     }},
    {"older-bank", Older<BankWindow>()},
    {"older-bank-silver",
     [](ScreenScene& game) {
         Older<BankWindow>()(game);
         game.Click("bkc-btn-silver");
     }},
    {"older-kits", Older<RookieKitsWindow>()},
    {"older-tackle-shop", Older<BuyingEquipmentWindow>()},
    {"older-fish-sale", Older<FishSaleWindow>()},
    {"older-backpack", OpenOlderBackpack},
    {"older-backpack-repair",
     [](ScreenScene& game) {
         OpenOlderBackpack(game);
         game.Click("i-repair-btn");
     }},
};

} // namespace
} // namespace game::test
