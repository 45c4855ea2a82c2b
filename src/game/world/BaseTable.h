/*
 * Holds the fixed list of bases as a compile-time table, where the position of a row is its id.
 * New rows belong at the end: one inserted before "Horizon" would turn its id from 3 into 4 and
 * shift all those after it.
 */
#pragma once

#include <array>

/// The bases and their waters, for game and server.
namespace game {

struct BaseRow {
    const char* name;
    int price;
    int mapColor;
    // Does not rise with the position: row 4 needs 7, row 5 only 2.
    int level;
    // All three are needed, as a name left out would be a null pointer.
    std::array<const char*, 3> waters;
};

// A base's id is its position.
inline constexpr BaseRow kBases[] = {
    {"Rookie place", 0, 116, 1, {"Old lake", "Hilly shore", "Catfish place"}},
    {"Green house", 500, 111, 2, {"Silent backwater", "Green paradise", "Place under the tree"}},
    {"Mushroom house", 1000, 132, 3, {"Serenity Springs", "Childhood place", "By the bridge"}},
    {"Horizon", 2000, 122, 5, {"Cliff", "Bay", "Beginning of the forest"}},
    {"3 lakes", 4000, 127, 7, {"Blue lake", "Village pond", "Local bay"}},
    {"Backwater", 0, 106, 2, {"Pine forest", "Yellow forest", "Lilies"}},
    {"Winter's Tale", 0, 137, 2, {"Frosty Paradise", "Snow Lake", "Crystal Cove"}},
    {"Quiet Bay", 0, 142, 2, {"Foggy Depths", "Dead Backwater", "Abandoned Marsh"}},
    {"Valley of Reflections", 1250, 101, 4, {"Maple Backwater", "Chapel Reach", "Farmstead Calm"}},
    {"Steppe Oasis", 5000, 96, 8, {"Kovylinnaya Calm", "Sandy Reach", "Island Backwater"}},
    {"Jungle Lowland", 8000, 91, 11, {"Liana Channel", "Mirror Lagoon", "Reed Floodplain"}},
};

} // namespace game
