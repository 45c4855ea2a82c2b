/*
 * Turns pointer events on the map element into regions and keeps which one is highlighted and
 * which is selected. Moves and clicks go through PlaceUnder; each change is handed to the
 * renderer, which is then told to render. The renderer exists only after CreateMap, yet guild mode
 * and selection may be set earlier, as they are stored here and passed on then.
 */
#include "game/travel/ui/TravelMapRegions.h"

#include "engine/ui/Element.h"
#include "game/core/Shortcuts.h"
#include "game/platform/OrvexSDK.h"
#include "game/travel/ui/InteractiveMapRenderer.h"
#include "game/travel/ui/MapOverlaySimpleRenderer.h"

namespace game {

TravelMapRegions::TravelMapRegions(engine::Element& mapElement) : mapElement_(mapElement) {}
TravelMapRegions::~TravelMapRegions() = default;

void TravelMapRegions::RegisterCallbacks() {
    mapElement_.On<engine::PointerMoveEvent>(this, [this](auto& event) { Highlight(PlaceUnder(event)); });
    mapElement_.On<engine::PointerLeaveEvent>(this, [this] { ClearHighlight(); });
    mapElement_.OnClick(this, [this](auto& event) { OnClick(event); });
}

void TravelMapRegions::CreateMap(const RegionMap& map) {
    map_ = &map;
    renderer_ = std::make_unique<InteractiveMapRenderer>(map);
    renderer_->AttachTo(mapElement_);
    renderer_->SetGuildMode(isGuildMode_);
    renderer_->SetSelectedRegion(selected_);
    renderer_->Render();
    // The overlay object is a temporary; what stays is the image element it adds to the map.
    if (OrvexSDK::Instance()->DebogMode)
        MapOverlaySimpleRenderer(map.Width(), map.Height()).AttachTo(mapElement_);
}

TravelMapRegions::Place TravelMapRegions::PlaceUnder(const engine::PointerEvent& event) const {
    const engine::Vec2 local = event.LocalPosition();
    const float width = mapElement_.LayoutWidth();
    const float height = mapElement_.LayoutHeight();
    if (!map_ || width <= 0 || height <= 0)
        return {};
    // Scales from the element's laid-out size to map pixels and turns y to count from the bottom.
    // In an element of 500 by 250 over a map of 1000 by 500, the point (100, 50) becomes (200,
    // 400).
    Place place = map_->PlaceAt({local.x / width * static_cast<float>(map_->Width()),
                                 (height - local.y) / height * static_cast<float>(map_->Height())});
    if (place.key <= 0)
        return {};
    // Outside guild mode the sector is dropped, so moving or clicking within one region counts as
    // the same place.
    if (!isGuildMode_)
        place.sector = -1;
    return place;
}

void TravelMapRegions::OnClick(const engine::PointerEvent& event) {
    const Place place = PlaceUnder(event);
    // Clicking the selected place again neither plays the sound nor raises OnSelected.
    if (place.key == 0 || place == selected_)
        return;
    Select(place);
    PlaySound("uiclick");
}

void TravelMapRegions::Highlight(Place place) {
    // Pointer moves come often; painting only when the place changes spares the rest.
    if (!renderer_ || place == highlighted_)
        return;
    highlighted_ = place;
    renderer_->SetHighlightedRegion(place);
    renderer_->Render();
    mapElement_.SetClass("cursor-a", place.key == 0);
    mapElement_.SetClass("cursor-b", place.key != 0);
}

void TravelMapRegions::Select(Place place) {
    selected_ = place;
    if (renderer_) {
        renderer_->SetSelectedRegion(place);
        renderer_->Render();
    }
    OnSelected(place);
}

// Unlike Select, this does not raise OnSelected.
void TravelMapRegions::ClearSelection() {
    selected_ = {};
    if (!renderer_)
        return;
    renderer_->SetSelectedRegion(selected_);
    renderer_->Render();
}

void TravelMapRegions::SetGuildMode(bool isOn) {
    isGuildMode_ = isOn;
    if (renderer_)
        renderer_->SetGuildMode(isOn);
    ClearHighlight();
    ClearSelection();
}

} // namespace game
