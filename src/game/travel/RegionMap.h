#pragma once

#include "engine/base/Geometry.h"

#include <array>
#include <cstdint>
#include <optional>
#include <vector>

namespace engine {
class Image;
}

namespace game {

/// Which base every point of the travel map belongs to, and which of its three waters. Read once from a
/// picture whose red byte tells the region; what isn't opaque is sea.
///
/// Places count from the lower left corner, as in the figures that markers are placed by.
class RegionMap {
public:
    static constexpr int kSectors = 3;

    struct Region {
        int key = 0; // the base's `MapColor`
        engine::Vec2 centre;
        std::array<std::optional<engine::Vec2>, kSectors> sectorCentres; // nothing for an empty sector
    };
    struct Place {
        int key = 0; // 0: the sea
        int sector = -1;
        friend bool operator==(const Place&, const Place&) = default;
    };

    explicit RegionMap(const engine::Image& picture);

    [[nodiscard]] int Width() const { return width_; }
    [[nodiscard]] int Height() const { return height_; }
    /// In the order in which they appear, from below.
    [[nodiscard]] const std::vector<Region>& Regions() const { return regions_; }
    [[nodiscard]] const Region* Find(int key) const;

    /// The key at a pixel; −1 outside.
    [[nodiscard]] int KeyAt(int x, int y) const;
    /// Of a point that need not be whole.
    [[nodiscard]] Place PlaceAt(engine::Vec2 point) const;
    /// Three equal angles around the centre, against the clock from the right.
    [[nodiscard]] static int SectorOf(engine::Vec2 point, engine::Vec2 centre);

private:
    void FindCentres();

    int width_;
    int height_;
    std::vector<std::uint8_t> keys_; // row by row, from below
    std::vector<Region> regions_;
};

} // namespace game
