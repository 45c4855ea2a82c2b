/*
 * Holds the collection of screens that the other files fill, along with the steps and the player
 * they share. A static Pictures object in each of those files hands over its list while the
 * program starts, before main runs. Pictures::All then gives out the sorted whole, and each
 * screen's steps are run on a scene of its own.
 */
#include "bench/pictures/Pictures.h"

#include <algorithm>
#include <string_view>

namespace game::test {
namespace {

using engine::Json;

// The static sits inside a function so that it exists as soon as the first Pictures object asks
// for it. The order in which statics of different files are constructed is not fixed, so a plain
// global could still be missing.
std::vector<ScreenPicture>& Known() {
    static std::vector<ScreenPicture> pictures;
    return pictures;
}

void AddItems(Json& items, int type, int value, std::initializer_list<const char*> names) {
    for (const char* name : names) {
        const int id = 100 + static_cast<int>(items.size());
        const bool isUsedUp = type > 3; // instead of worn
        // The id comes from the number of rows so far, so it grows with each item. Item 103 gets
        // value + 5, as 103 % 7 is 5, and 100 - 3 * 17.5 = 47.5 as its last argument; the lowest
        // possible is 30.
        items.push_back(
            game::test::MakeItemRow(id, type, name, value + id % 7, isUsedUp ? 100 : 100 - id % 5 * 17.5));
        items.back()["count"] = isUsedUp ? 25 : 1;
    }
}

} // namespace

Pictures::Pictures(std::initializer_list<ScreenPicture> pictures) {
    auto& known = Known();
    known.insert(known.end(), pictures);
    // Sorts everything again after each addition. Comparing the names as string_view matters: two
    // plain pointers would be compared by address. Names should be unique, as they become file
    // names.
    std::sort(known.begin(), known.end(),
              [](const auto& a, const auto& b) { return std::string_view(a.name) < b.name; });
}

const std::vector<ScreenPicture>& Pictures::All() {
    return Known();
}

// Keeps the pointer only, so the name has to be a literal or live as long as the function.
std::function<void(ScreenScene&)> Menu(const char* button) {
    return [=](ScreenScene& game) { game.Click(button); };
}

std::function<void(ScreenScene&)> AtTheWater(const char* button) {
    return [=](ScreenScene& game) {
        game.GoFishing();
        game.Click("rod-select-button1");
        game.Wait(1);
        game.Click(button);
        game.Wait(1);
    };
}

Json WellStockedPlayer(int language) {
    Json load = MakeFullLoad();
    // A reference into load, like those below, so the changes land in the object that is returned.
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
    // Starts well above the items' ids, which begin at 100.
    int id = 500;
    for (const auto& [name, weight] :
         std::initializer_list<std::pair<const char*, double>>{{"Лещ", 2.345},
                                                               {"Щука", 6.4},
                                                               {"Карась серебряный", 0.41},
                                                               {"Плотва", 0.62},
                                                               {"Окунь речной", 0.85}})
        fishes.push_back(MakeFishRow(id++, name, weight));
    // Replaces the table, while items and fishes are added to the rows already there.
    tables["player_fish_targets"] = Json::array();
    // The first pair names its type, and the others take it over.
    for (const auto& [slot, fish] : {std::pair{1, 171}, {2, 104}, {3, 5}, {4, 12}})
        tables["player_fish_targets"].push_back({{"target_position", slot}, {"target_fish_index", fish}});
    return load;
}

} // namespace game::test
