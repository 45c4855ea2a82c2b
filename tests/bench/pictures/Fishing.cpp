/*
 * Adds the pictures taken at the water, and the encyclopedia from the main menu, to the common
 * collection. Most of them go through AtTheWater, which takes the rod in hand first.
 */
#include "bench/pictures/Pictures.h"

namespace game::test {
namespace {

const Pictures kPictures{
    {"water", [](ScreenScene& game) { game.GoFishing(); }},
    {"rod-in-hand", AtTheWater("rod-select-button1")},
    {"keep-net", AtTheWater("location-btn-fish-cage")},
    {"caught-fish",
     [](ScreenScene& game) {
         AtTheWater("location-btn-fish-cage")(game);
         // Needs the keep net open; takes the second fish in it.
         game.Click(*game.Shown("f-c-scroll-view").FindAll("root").at(1));
     }},
    {"tackle-choice", AtTheWater("rod-settings-elem")},
    {"inventory-at-water", AtTheWater("location-btn-backpack")},
    {"depth", AtTheWater("settings-rod1")},
    {"help", AtTheWater("help-btn")},
    {"encyclopedia", Menu("encyclopedia-button")},
};

} // namespace
} // namespace game::test
