/*
 * Adds the profile and settings screens to the common collection. The profile comes in two parts:
 * a click opens the window, then ReceiveProfile plays the server and sends the data to fill it.
 * OpenProfile and OpenOlderProfile do this for the newer and the older window, and the entries for
 * name and title click on from there.
 */
#include "bench/pictures/Pictures.h"

namespace game::test {
namespace {

void ReceiveProfile(ScreenScene& game) {
    using engine::Json;
    // Starts from the same player the pictures use, so money, tackle and fish agree, and then
    // turns the load into a profile message by changing its cloudType.
    Json profile = WellStockedPlayer(0);
    profile["cloudType"] = 17;
    Json& tables = profile["data"]["pInfo"];
    tables["player_data"][0]["experience"] = 1240;
    tables["player_data"][0]["base_id"] = 1;
    tables["player_data"][0]["location_id"] = 2;
    tables["player_stat"][0]["number_of_fish_caught"] = 1437;
    tables["player_stat"][0]["bait_used"] = 640;
    // The worn items 1 and 2 are the hat and the jacket of the set below, so the ids must stay in
    // step.
    tables["player_equipped_items"] = {{{"item_id", 1}}, {{"item_id", 2}}};
    const Json clothes{{{"id", 1}, {"collection_id", 2}, {"slot", "hat"}},
                       {{"id", 2}, {"collection_id", 2}, {"slot", "jacket"}}};
    const Json sets = Json::array({{{"id", 2}, {"name", "Tropical Angler Set"}, {"items", clothes}}});
    // The sets are sent before the profile that refers to their items.
    game.Receive(Json{{"t", 23}, {"cloudType", 26}, {"data", {{"action", "all"}, {"collections", sets}}}});
    profile["data"]["guild_data"] = {{"id", 3}, {"name", "Night herons"}};
    game.Receive(profile);
}

// Clicks first and receives afterwards, as a real answer would arrive; the short wait lets the
// window take it in.
void OpenOlderProfile(ScreenScene& game) {
    game.GoFishing();
    game.UseOlderWindows();
    game.Click("profile-button");
    ReceiveProfile(game);
    game.Wait(0.2);
}

void OpenProfile(ScreenScene& game) {
    game.Click("profile-bar");
    ReceiveProfile(game);
    game.Wait(1);
}

const Pictures kPictures{
    {"profile", OpenProfile},
    {"profile-name",
     [](ScreenScene& game) {
         OpenProfile(game);
         game.Click("profile-text-name");
     }},
    {"profile-title",
     [](ScreenScene& game) {
         OpenProfile(game);
         game.Click("profile-text-titles");
     }},
    {"settings",
     [](ScreenScene& game) {
         game.Click("menu-screen__settings-btn");
         game.Wait(1);
     }},
    {"older-profile", OpenOlderProfile},
    {"older-profile-titles",
     [](ScreenScene& game) {
         OpenOlderProfile(game);
         game.Click("profile-title-name/profile-name-edit");
     }},
    {"older-profile-name",
     [](ScreenScene& game) {
         OpenOlderProfile(game);
         game.Click("profile-name/profile-name-edit");
     }},
};

} // namespace
} // namespace game::test
