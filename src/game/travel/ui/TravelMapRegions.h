#pragma once

#include "engine/base/Event.h"
#include "engine/ui/UiOwner.h"
#include "game/travel/RegionMap.h"

#include <memory>

namespace engine {
class Element;
struct PointerEvent;
} // namespace engine

namespace game {

class InteractiveMapRenderer;

/// The regions of the travel map as the player meets them: follows the pointer, keeps what is chosen, and has
/// it painted. On the guild map a click chooses one of a region's three waters.
class TravelMapRegions : public engine::UiOwner {
public:
    using Place = RegionMap::Place;

    explicit TravelMapRegions(engine::Element& mapElement);
    ~TravelMapRegions() override;

    void RegisterCallbacks();
    /// Until then nothing answers to the pointer.
    void CreateMap(const RegionMap& map);
    [[nodiscard]] const RegionMap* Map() const { return map_; }
    [[nodiscard]] InteractiveMapRenderer* Renderer() const { return renderer_.get(); }

    /// Forgets what was chosen and what the pointer is over.
    void SetGuildMode(bool isOn);
    void SelectRegionByColorKey(int key) { Select({key, -1}); }
    void DrawSelectedSector(int key, int sector) { Select({key, sector}); }
    void ClearHighlight() { Highlight({}); }
    void ClearSelection();

    /// A base, or on the guild map one of its waters; by the player or by code.
    engine::Event<Place> OnSelected;

private:
    [[nodiscard]] Place PlaceUnder(const engine::PointerEvent& event) const;
    void OnClick(const engine::PointerEvent& event);
    void Highlight(Place place);
    void Select(Place place);

    engine::Element& mapElement_;
    const RegionMap* map_ = nullptr;
    std::unique_ptr<InteractiveMapRenderer> renderer_;
    Place highlighted_;
    Place selected_;
    bool isGuildMode_ = false;
};

} // namespace game
