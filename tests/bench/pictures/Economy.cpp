#include "bench/pictures/Pictures.h"

#include "engine/ui/ListView.h"

namespace game::test {
namespace {

void OpenOlderBackpack(ScreenScene& game) {
    game.UseOlderWindows();
    game.GoFishing();
    game.Click("location-btn-backpack");
}

std::function<void(ScreenScene&)> Category(const char* button, int row) {
    return [=](ScreenScene& game) {
        game.Click(button);
        game.Click(*dynamic_cast<engine::ListView&>(game.Shown("shop-item-categories-listview")).RowAt(row));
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
    {"tackle-shop", Menu("tackle-shop-button")},
    {"tackle-shop-hooks",
     [](ScreenScene& game) {
         Category("tackle-shop-button", 5)(game);
         game.Click("shop-buy-btn-silver");
     }},
    {"fish-sale", Menu("fish-sale-button")},
    {"older-backpack", OpenOlderBackpack},
    {"older-backpack-repair",
     [](ScreenScene& game) {
         OpenOlderBackpack(game);
         game.Click("i-repair-btn");
     }},
};

} // namespace
} // namespace game::test
