#pragma once

#include "engine/base/Geometry.h"

#include <vector>

namespace engine {
class Element;
class Label;
} // namespace engine

namespace game {

class Base;
class RegionMap;
struct GuildLeaderboardData;

/// What stands on the travel map: a sign with its name at each base, and on the guild map the flags of those
/// who own its waters.
class TravelMapMarkers {
public:
    explicit TravelMapMarkers(engine::Element& mapElement) : mapElement_(mapElement) {}

    void CreateMap(const RegionMap& map);

    /// The signs, as the player's level and place want them.
    void ShowBases();
    /// Instead of them the flags, from the guild map and the ranking as they are now.
    void ShowGuilds();

private:
    struct TravelBaseElements {
        engine::Element* Container;
        engine::Element* BaseImg;
        engine::Label* BaseNameLabel;
        const game::Base* Base;
    };

    engine::Element& AddLayer();
    void AddFlag(const GuildLeaderboardData& guild, engine::Vec2 place, bool isForWholeBase);

    engine::Element& mapElement_;
    const RegionMap* map_ = nullptr;
    engine::Element* labels_ = nullptr;
    engine::Element* flags_ = nullptr;
    std::vector<TravelBaseElements> bases_;
};

/// Puts an element's corner on a point of the map, so many percent of the map beside it.
void PlaceOnMap(engine::Element& element, const RegionMap& map, engine::Vec2 point, engine::Vec2 offset = {});

} // namespace game
