#pragma once

#include "engine/base/Color.h"
#include "game/travel/RegionMap.h"

#include <memory>
#include <vector>

namespace engine {
class Element;
class Sprite;
} // namespace engine

namespace game {

/// Paints the regions of the travel map over its picture: the one under the pointer, the chosen one, and on
/// the guild map who owns which water. Draws only when `Render` is called.
class InteractiveMapRenderer {
public:
    using Place = RegionMap::Place; // a sector of −1 means the whole region
    struct OwnedSector {
        Place place;
        engine::Color color;
    };

    explicit InteractiveMapRenderer(const RegionMap& map);
    /// Shows the painting over the whole element, behind its children.
    void AttachTo(engine::Element& element);

    void SetHighlightedRegion(Place place) { highlighted_ = place; }
    void SetSelectedRegion(Place place) { selected_ = place; }
    void SetGuildMode(bool isOn) { isGuildMode_ = isOn; }
    void UpdateGuildData(std::vector<OwnedSector> owned) { owned_ = std::move(owned); }
    void Render();

    [[nodiscard]] const engine::Image& Picture() const { return *picture_; }

private:
    struct Look {
        engine::Color ground;
        engine::Color border;
    };
    /// How far from its edge a point lies, up to `kBorder`, in the same order as `places_`.
    using Distances = std::vector<float>;

    [[nodiscard]] Distances MeasureEdges(int group) const;
    [[nodiscard]] Look LookOf(Place place) const;
    [[nodiscard]] bool Covers(Place mark, Place place) const;

    const RegionMap& map_;
    std::shared_ptr<engine::Image> picture_;
    std::shared_ptr<engine::Sprite> sprite_;
    std::vector<std::uint8_t> places_; // from above: region × 3 + sector + 1; 0 is the sea
    Distances regionEdges_;
    Distances sectorEdges_;

    Place highlighted_;
    Place selected_;
    bool isGuildMode_ = false;
    std::vector<OwnedSector> owned_;
};

} // namespace game
