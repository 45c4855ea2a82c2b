/*
 * Answers questions about a place's fish from its settings and builds short texts, without
 * changing the data.
 */
#include "game/world/LocationData.h"

#include <algorithm>
#include <numeric>

namespace game {

std::string FishData::GetDepths() const {
    const auto text = [this](Depth depth) {
        return DesiredDepth[static_cast<std::size_t>(depth)] ? "True" : "False";
    };
    return std::string("Surface: ") + text(Depth::Surface) + "\nMiddle: " + text(Depth::Middle) +
           "\nBottom: " + text(Depth::Bottom) + "\nAll: " + text(Depth::All);
}

std::vector<LocationFishSettings> LocationData::GetTop3Fish() const {
    // A copy is sorted, so the place keeps its own order, which also settles ties.
    auto sorted = FishSettings;
    std::stable_sort(sorted.begin(), sorted.end(),
                     [](const auto& a, const auto& b) { return a.FishQTY > b.FishQTY; });
    // The minimum keeps a place with two species from gaining an empty third entry.
    sorted.resize(std::min<std::size_t>(sorted.size(), 3));
    return sorted;
}

int LocationData::GetCurrentFishQTY() const {
    return std::accumulate(FishSettings.begin(), FishSettings.end(), 0,
                           [](int sum, const auto& setting) { return sum + setting.FishQTY; });
}

std::string LocationData::GetSpriteName() const {
    // Base 2 and place 1 give "2-1Day".
    return std::to_string(BaseId) + "-" + std::to_string(LocationId) + "Day";
}

} // namespace game
