/*
 * Joins three single groups and six lists into one vector, keeping the order in which they are
 * written.
 */
#include "art/groups/AllGroups.h"

#include "art/groups/EmblemGroups.h"
#include "art/groups/EquipmentGroups.h"
#include "art/groups/FishGroups.h"
#include "art/groups/MenuGroups.h"
#include "art/groups/SceneryGroups.h"
#include "art/groups/WorldGroups.h"

#include <iterator>

namespace art {

std::vector<Group> AllGroups() {
    std::vector<Group> groups = {OtherEquipmentGroup(), MenuBackgroundGroup(), BasePreviewGroup()};
    for (std::vector<Group> more :
         {FishGroups(), MenuGroups(), EmblemGroups(), EquipmentGroups(), WorldGroups(), PlaceGroups()}) {
        // Initializer list elements are const, so the loop takes a copy and moves the groups out
        // of that.
        std::move(more.begin(), more.end(), std::back_inserter(groups));
    }
    return groups;
}

} // namespace art
