// Opens the game's screens with a well-stocked player and saves a picture of each:
//
//     screen_pictures FOLDER [LANGUAGE [WIDTH HEIGHT [SCREEN...]]]
//
// LANGUAGE is the number of `LanguageId`. Without names all screens are drawn.

#include "engine/base/Log.h"
#include "engine/ui/ListView.h"
#include "game/fishing/ui/LocationUI.h"
#include "game/platform/ISaves.h"
#include "game/platform/OrvexSDK.h"
#include "game/social/ui/ChatUserActionsWindow.h"
#include "game/support/ScreenScene.h"
#include "game/world/Game.h"
#include "game/world/Player.h"
#include "game/world/ui/UISystem.h"

#include <algorithm>
#include <cstdlib>
#include <filesystem>
#include <functional>
#include <iostream>
#include <vector>

namespace {

using engine::Json;
using game::test::ScreenScene;

struct Screen {
    const char* name;
    std::function<void(ScreenScene&)> open;
};

Json WellStockedPlayer(int language);

/// Leads to a window of the main menu.
std::function<void(ScreenScene&)> Menu(const char* button) {
    return [=](ScreenScene& game) { game.Click(button); };
}

/// Something over the water, with a rod in hand.
std::function<void(ScreenScene&)> AtTheWater(const char* button) {
    return [=](ScreenScene& game) {
        game.GoFishing();
        game.Click("rod-select-button1");
        game.Wait(1);
        game.Click(button);
        game.Wait(1);
    };
}

void GainALevel(ScreenScene& game) {
    game.GoFishing();
    auto& player = *game::Game::Instance()->Player();
    player.SetExperience(player.ExperienceForNextLevel());
    game.Wait(1);
}

void OpenOlderBackpack(ScreenScene& game) {
    game.UseOlderWindows();
    game.GoFishing();
    game.Click("location-btn-backpack");
}

void OpenOlderProfile(ScreenScene& game) {
    game.UseOlderWindows();
    game.GoFishing();
    game.Click("profile-button");
    Json profile = WellStockedPlayer(0);
    profile["cloudType"] = 17;
    Json& tables = profile["data"]["pInfo"];
    tables["player_data"][0]["experience"] = 1240;
    tables["player_stat"][0]["number_of_fish_caught"] = 1437;
    tables["player_stat"][0]["bait_used"] = 640;
    profile["data"]["guild_data"] = {{"id", 3}, {"name", "Night herons"}};
    game.Receive(profile);
    game.Wait(0.2);
}

void OpenPlayerActions(ScreenScene& game) {
    game.GoFishing();
    game::Game::Instance()->ModeratorIds = {game::OrvexSDK::Saves()->StoredData.UserUniqueId};
    game::UISystem::Instance()->LocationUI()->Window<game::ChatUserActionsWindow>().ShowInChat(
        {.Name = "Ann"});
    game.Wait(0.1);
}

const std::vector<Screen>& AllScreens() {
    const auto inventory = Menu("inventory-button");
    const auto shop = Menu("tackle-shop-button");
    const auto category = [](ScreenScene& game, int row) {
        game.Click(*dynamic_cast<engine::ListView&>(game.Shown("shop-item-categories-listview")).RowAt(row));
    };
    static const std::vector<Screen> screens = {
        {"main-menu", [](ScreenScene&) {}},
        {"inventory", inventory},
        {"inventory-baits",
         [=](ScreenScene& game) {
             inventory(game);
             category(game, 4);
         }},
        {"inventory-empty",
         [=](ScreenScene& game) {
             inventory(game);
             category(game, 5);
         }},
        {"repair",
         [=](ScreenScene& game) {
             inventory(game);
             game.Click("repair-btn");
         }},
        {"tackle-shop", shop},
        {"tackle-shop-hooks",
         [=](ScreenScene& game) {
             shop(game);
             category(game, 5);
             game.Click("shop-buy-btn-silver");
         }},
        {"fish-sale", Menu("fish-sale-button")},
        {"encyclopedia", Menu("encyclopedia-button")},
        {"places", Menu("fishing-button")},
        {"older-backpack", OpenOlderBackpack},
        {"older-backpack-repair",
         [](ScreenScene& game) {
             OpenOlderBackpack(game);
             game.Click("i-repair-btn");
         }},
        {"water", [](ScreenScene& game) { game.GoFishing(); }},
        {"keep-net", AtTheWater("location-btn-fish-cage")},
        {"tackle-choice", AtTheWater("rod-settings-elem")},
        {"depth", AtTheWater("settings-rod1")},
        {"help", AtTheWater("help-btn")},
        {"level-up", GainALevel},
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
        {"player-actions", OpenPlayerActions},
        {"mute",
         [](ScreenScene& game) {
             OpenPlayerActions(game);
             game.Click("Disable Chat");
         }},
    };
    return screens;
}

void AddItems(Json& items, int type, int value, std::initializer_list<const char*> names) {
    for (const char* name : names) {
        const int id = 100 + static_cast<int>(items.size());
        const bool isUsedUp = type > 3; // instead of worn
        items.push_back(
            game::test::MakeItemRow(id, type, name, value + id % 7, isUsedUp ? 100 : 100 - id % 5 * 17.5));
        items.back()["count"] = isUsedUp ? 25 : 1;
    }
}

Json WellStockedPlayer(int language) {
    Json load = game::test::MakeFullLoad();
    Json& tables = load["data"]["pInfo"];
    Json& player = tables["player_data"][0];
    player["silver"] = 12480;
    player["gold"] = 36.5;
    player["level"] = 14;
    player["base_id"] = 1;
    tables["player_settings"][0]["language"] = language;
    Json& items = tables["player_inventories"];
    items[0]["depreciation"] = 62.5;
    AddItems(items, 1, 5, {"MarlinMaster-2", "SwiftPerch-2", "OakAnchor-1", "CarpWarden-2", "WolfCurrent-1"});
    AddItems(items, 2, 20, {"FinForce-2", "IronGill-1", "StormDrum-1"});
    AddItems(items, 3, 8, {"DeepBlue-2", "SteelSilk-3"});
    AddItems(items, 4, 20, {"Razorfin-2", "Thornbite-1", "Wirefang-1", "Mudbasket-2"});
    AddItems(items, 5, 18, {"Maggot", "Grasshopper", "Corn", "Spinner-2", "Wobbler-1", "Pearl barley"});
    Json& fishes = tables["player_fishes"];
    int id = 500;
    for (const auto& [name, weight] :
         std::initializer_list<std::pair<const char*, double>>{{"Лещ", 2.345},
                                                               {"Щука", 6.4},
                                                               {"Карась серебряный", 0.41},
                                                               {"Плотва", 0.62},
                                                               {"Окунь речной", 0.85}})
        fishes.push_back(game::test::MakeFishRow(id++, name, weight));
    tables["player_fish_targets"] = Json::array();
    for (const auto& [slot, fish] : {std::pair{1, 171}, {2, 104}, {3, 5}, {4, 12}})
        tables["player_fish_targets"].push_back({{"target_position", slot}, {"target_fish_index", fish}});
    return load;
}

} // namespace

int main(int count, char** values) {
    const std::vector<std::string> arguments(values + 1, values + count);
    if (arguments.empty()) {
        std::cerr << "screen_pictures FOLDER [LANGUAGE [WIDTH HEIGHT [SCREEN...]]]\n";
        return 2;
    }
    const auto number = [&](std::size_t index, int otherwise) {
        return index < arguments.size() ? std::atoi(arguments[index].c_str()) : otherwise;
    };
    const engine::Vec2 size{static_cast<float>(number(2, 1280)), static_cast<float>(number(3, 720))};
    std::filesystem::create_directories(arguments[0]);
    for (const Screen& screen : AllScreens()) {
        if (arguments.size() > 4 &&
            std::find(arguments.begin() + 4, arguments.end(), screen.name) == arguments.end())
            continue;
        ScreenScene game(WellStockedPlayer(number(1, 0)), size);
        game.Receive(Json::array({1, 10, 30})); // the hour
        game.Wait(1);
        screen.open(game);
        game.SavePicture(arguments[0] + "/" + screen.name + ".png");
    }
}
