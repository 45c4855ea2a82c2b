/*
 * Brings the travel screens into fixed states: the list of places, the map with another base
 * chosen, and the guild map with and without its help. The guild map needs data that a server
 * would send, so OpenGuildMap passes in the packets itself, in the order guilds, owners, details
 * of one location.
 */
#include "bench/pictures/Pictures.h"

#include "engine/ui/RadioGroup.h"

namespace game::test {
namespace {

using engine::Json;

void ChooseAnotherBase(ScreenScene& game) {
    game.Click("travel-button");
    const auto map = game.Shown("travel-map").WorldBound();
    // The point is a share of the map's current bounds, so it stays on the same spot of the map at
    // any size. On a map at x = 100 that is 1000 wide, the click lands at x = 430.
    game.ClickAt({map.x + map.width * 0.33f, map.y + map.height * 0.51f});
}

Json MakeGuild(int id, const char* name, const char* color, int emblem) {
    return {{"id", id},
            {"name", name},
            {"emblem", emblem},
            {"bg1", id},
            {"bg2", id + 2},
            {"first_color", color},
            {"second_color", "#FFFFFFFF"},
            {"third_color", "#FFD04080"},
            {"fourth_color", "#10304080"},
            {"points", 100 * id},
            {"percentile", 10},
            {"max_players", 20},
            {"player_activity", 0.5}};
}

void OpenGuildMap(ScreenScene& game) {
    game.Click("travel-button");
    game.Receive(
        {{"type", 23},
         {"cloudType", 20},
         {"data",
          {{"GuildCloudTypes", 0},
           {"CRUDType", 2},
           {"Data",
            {MakeGuild(1, "Pike & Co", "#E0433C", 3), MakeGuild(2, "Night anglers", "#3C6CE0", 5)}}}}});
    Json owners = Json::array();
    // Each tuple holds base, location and guild id, and the ids are those given to MakeGuild
    // above. Guild 2 holds locations 1 to 3 of base 2, while base 1 is split between both guilds.
    // Only the first tuple needs its type spelled out.
    for (const auto& [base, location, guild] :
         {std::tuple{1, 1, 1}, {1, 2, 2}, {2, 1, 2}, {2, 2, 2}, {2, 3, 2}, {4, 3, 1}})
        owners.push_back({{"baseId", base}, {"locationId", location}, {"ownerGuildId", guild}});
    game.Receive({{"type", 23}, {"cloudType", 22}, {"data", {{"GMapCloudType", 0}, {"OwnersMap", owners}}}});
    auto& types = dynamic_cast<engine::RadioGroup&>(game.Shown("menu-map-type-select"));
    // The second map type is chosen before the details of the location arrive.
    game.Click(types.Child(1));
    game.Receive({{"type", 23},
                  {"cloudType", 22},
                  {"data",
                   {{"GMapCloudType", 1},
                    {"LocationData",
                     {{"baseId", 1},
                      {"locationId", 1},
                      {"ownerGuildId", 2},
                      {"fishTarget", "Лещ"},
                      {"startTime", "2024-01-08T00:00:00.000Z"},
                      {"endTime", "2030-01-15T00:00:00.000Z"},
                      {"lastUpdated", "2024-01-10T08:00:00.000Z"}}},
                    {"DayStats", {{{"guild_id", 2}, {"count", 31}}, {{"guild_id", 1}, {"count", 12}}}},
                    {"WeeklyStats", {{{"guild_id", 1}, {"points", 38}}}}}}});
    game.Wait(1);
}

const Pictures kPictures{
    {"places", Menu("fishing-button")},
    {"travel", ChooseAnotherBase},
    {"travel-guilds", OpenGuildMap},
    {"travel-guilds-help",
     [](ScreenScene& game) {
         OpenGuildMap(game);
         game.Click("menu-map-title-help-button"); // the pointer stays there
     }},
};

} // namespace
} // namespace game::test
