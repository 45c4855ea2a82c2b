#include "art/groups/AllGroups.h"

#include "art/fish/FishSpecies.h"
#include "art/groups/SceneryGroups.h"
#include "art/icons/Icons.h"

#include <fstream>
#include <iterator>
#include <memory>

namespace art {

namespace {

Group FishGroup() {
    Group group{"Fishes", {}};
    for (const FishSpecies& species : AllFishSpecies()) {
        group.sprites.push_back({std::string(species.russianName), [&species] { return species.Svg(); }});
    }
    return group;
}

Group IconGroup() {
    std::ifstream file(GAME_ICONS_JSON);
    const auto icons = std::make_shared<IconSet>(file);
    Group group{"MainMenuIcons", {}};
    for (const GameIcon& icon : GameIcons()) {
        group.sprites.push_back(
            {std::string(icon.name), [icons, &icon] { return icons->Svg(icon.silhouette, icon.colours); }});
    }
    return group;
}

} // namespace

std::vector<Group> AllGroups() {
    std::vector<Group> groups = {FishGroup(), IconGroup(), MenuBackgroundGroup(), BasePreviewGroup()};
    std::vector<Group> places = PlaceGroups();
    std::move(places.begin(), places.end(), std::back_inserter(groups));
    return groups;
}

} // namespace art
