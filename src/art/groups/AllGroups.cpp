#include "art/groups/AllGroups.h"

#include "art/fish/FishSpecies.h"
#include "art/groups/SceneryGroups.h"
#include "art/icons/Icons.h"

#include <fstream>
#include <iterator>
#include <memory>

namespace art {

namespace {

Group fishGroup() {
    Group group{"Fishes", {}};
    for (const FishSpecies& species : allFishSpecies()) {
        group.sprites.push_back({std::string(species.russianName), [&species] { return species.svg(); }});
    }
    return group;
}

Group iconGroup() {
    std::ifstream file(GAME_ICONS_JSON);
    const auto icons = std::make_shared<IconSet>(file);
    Group group{"MainMenuIcons", {}};
    for (const GameIcon& icon : gameIcons()) {
        group.sprites.push_back(
            {std::string(icon.name), [icons, &icon] { return icons->svg(icon.silhouette, icon.colours); }});
    }
    return group;
}

} // namespace

std::vector<Group> allGroups() {
    std::vector<Group> groups = {fishGroup(), iconGroup(), menuBackgroundGroup(), basePreviewGroup()};
    std::vector<Group> places = placeGroups();
    std::move(places.begin(), places.end(), std::back_inserter(groups));
    return groups;
}

} // namespace art
