#include "art/groups/AllGroups.h"

#include "art/fish/FishSpecies.h"
#include "art/groups/EmblemGroups.h"
#include "art/groups/EquipmentGroups.h"
#include "art/groups/MenuGroups.h"
#include "art/groups/SceneryGroups.h"

#include <iterator>

namespace art {

namespace {

Group FishGroup() {
    Group group{"Fishes", {}};
    for (const FishSpecies& species : AllFishSpecies()) {
        group.sprites.push_back({std::string(species.russianName), [&species] { return species.Draw(); }});
    }
    return group;
}

} // namespace

std::vector<Group> AllGroups() {
    std::vector<Group> groups = {FishGroup(), OtherEquipmentGroup(), MenuBackgroundGroup(),
                                 BasePreviewGroup()};
    for (std::vector<Group> more : {MenuGroups(), EmblemGroups(), EquipmentGroups(), PlaceGroups()}) {
        std::move(more.begin(), more.end(), std::back_inserter(groups));
    }
    return groups;
}

} // namespace art
