/*
 * Splits the rows of fish.csv into two groups by whether the name lives at base 0, keeping the
 * table's order in both.
 */
#include "art/groups/FishGroups.h"

#include "art/fish/FishSpecies.h"
#include "art/groups/Tables.h"

#include <set>
#include <stdexcept>

namespace art {

std::vector<Group> FishGroups() {
    const std::set<std::string> early = SpeciesOfBase(0);
    Group first{"FishDefaultSprites", {}};
    Group rest{"Fishes", {}};
    for (const std::vector<std::string>& row : ReadTable("fish.csv")) {
        const std::string& name = row.at(0);
        const FishSpecies* species = FindFishByRussianName(name);
        // Tested here because the closure below runs later and uses the pointer without asking
        // again. One missing species stops the whole list.
        if (species == nullptr) {
            throw std::runtime_error("no drawing for the fish " + name + ": add a row to FishSpecies.cpp");
        }
        (early.contains(name) ? first : rest).sprites.push_back({name, [species] {
                                                                     return species->Draw();
                                                                 }});
    }
    return {std::move(first), std::move(rest)};
}

} // namespace art
