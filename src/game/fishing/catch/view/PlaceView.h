#pragma once

#include "engine/base/Event.h"
#include "engine/base/Geometry.h"
#include "engine/render/PictureReader.h"
#include "engine/scene/Component.h"

#include <cstddef>
#include <vector>

namespace engine {
class SpriteRenderer;
class WaterSurface;
} // namespace engine

namespace game {

struct LocationSprites;

/// The pictures of the place where the player fishes, by day and by night, and the rings on its water. To be
/// seen only while he is there.
class PlaceView : public engine::Component {
public:
    /// The order of what swims: over the water, below all land.
    static constexpr int kInWater = -90;

    void Created() override;

    /// Rings run from a point of the water; 1 is a big splash.
    void AddRipple(engine::Vec2 point, float size);

private:
    void ShowPlace();
    void FitToScreen();
    void ReadAhead(const std::vector<const LocationSprites*>& places, bool byDay, bool byNight);
    void ReadPlaces(bool arePlacesShown);
    void ShowDaylight();
    void FollowPlayer();

    engine::WaterSurface* nightWater_ = nullptr;
    engine::WaterSurface* dayWater_ = nullptr;
    engine::SpriteRenderer* night_ = nullptr;
    engine::SpriteRenderer* day_ = nullptr;
    engine::PictureReader reader_;
    std::size_t nextRipple_ = 0; // both rods share them
    engine::Connections connections_;
};

} // namespace game
