/*
 * Reads a picture in which the red value of a pixel names its region, and answers which region and
 * which sector of it lies at a point. The constructor copies the keys and FindCentres then works
 * out the middle of each region and of its sectors. PlaceAt combines KeyAt, Find and SectorOf and
 * changes nothing.
 */
#include "game/travel/RegionMap.h"

#include "engine/render/Image.h"

#include <algorithm>
#include <cmath>

namespace game {
namespace {

/// Whole numbers: a region may have more points than a float can add up.
struct Mean {
    // A region of 1000 by 1000 points around x = 500 sums to about 500 million, while a float
    // holds whole numbers exactly only up to 16,777,216.
    std::int64_t x = 0;
    std::int64_t y = 0;
    std::int64_t count = 0;

    void Add(int atX, int atY) { x += atX, y += atY, ++count; }
    // Needs at least one point, or it divides zero by zero. Regions get their first point on
    // creation, and sectors are checked for a count.
    [[nodiscard]] engine::Vec2 Value() const {
        return {static_cast<float>(x) / static_cast<float>(count),
                static_cast<float>(y) / static_cast<float>(count)};
    }
};

} // namespace

RegionMap::RegionMap(const engine::Image& picture)
    : width_(picture.Width()), height_(picture.Height()),
      keys_(static_cast<std::size_t>(width_) * static_cast<std::size_t>(height_)) {
    auto* key = keys_.data();
    // Starts with the picture's last row, which turns it upside down: of 4 rows, row 3 becomes row
    // 0 of the keys.
    for (int y = height_ - 1; y >= 0; --y)
        for (int x = 0; x < width_; ++x) {
            // Key 0 means no region, whether the pixel is transparent or has no red.
            const engine::Pixel pixel = picture.At(x, y);
            *key++ = pixel.a == 0 ? std::uint8_t{0} : pixel.r;
        }
    FindCentres();
}

void RegionMap::FindCentres() {
    std::array<int, 256> positions{}; // in `regions_`, by key
    positions.fill(-1);
    std::vector<Mean> whole;
    const auto forEach = [this](auto visit) {
        const auto* key = keys_.data();
        for (int y = 0; y < height_; ++y)
            for (int x = 0; x < width_; ++x, ++key)
                if (*key != 0)
                    visit(*key, x, y);
    };
    forEach([&](int key, int x, int y) {
        int& position = positions[static_cast<std::size_t>(key)];
        // The first point of a key opens its region. `regions_` and `whole` grow together, so one
        // position serves both.
        if (position < 0) {
            position = static_cast<int>(regions_.size());
            regions_.push_back({key, {}, {}});
            whole.emplace_back();
        }
        whole[static_cast<std::size_t>(position)].Add(x, y);
    });
    for (std::size_t i = 0; i < regions_.size(); ++i)
        regions_[i].centre = whole[i].Value();

    // A second pass is needed because a point's sector depends on the finished centre of its
    // region.
    std::vector<std::array<Mean, kSectors>> parts(regions_.size());
    forEach([&](int key, int x, int y) {
        const auto position = static_cast<std::size_t>(positions[static_cast<std::size_t>(key)]);
        const int sector =
            SectorOf({static_cast<float>(x), static_cast<float>(y)}, regions_[position].centre);
        parts[position][static_cast<std::size_t>(sector)].Add(x, y);
    });
    for (std::size_t i = 0; i < regions_.size(); ++i)
        for (std::size_t sector = 0; sector < kSectors; ++sector)
            if (parts[i][sector].count > 0)
                regions_[i].sectorCentres[sector] = parts[i][sector].Value();
}

const RegionMap::Region* RegionMap::Find(int key) const {
    const auto found =
        std::find_if(regions_.begin(), regions_.end(), [key](const Region& one) { return one.key == key; });
    return found == regions_.end() ? nullptr : &*found;
}

// Gives -1 outside the map, 0 where there is no region, and otherwise a key from 1 to 255.
int RegionMap::KeyAt(int x, int y) const {
    if (x < 0 || y < 0 || x >= width_ || y >= height_)
        return -1;
    return keys_[static_cast<std::size_t>(y) * static_cast<std::size_t>(width_) +
                 static_cast<std::size_t>(x)];
}

RegionMap::Place RegionMap::PlaceAt(engine::Vec2 point) const {
    // Rounds down, since a plain cast would turn -0.5 into 0 and count a point outside the map as
    // inside.
    const int key = KeyAt(static_cast<int>(std::floor(point.x)), static_cast<int>(std::floor(point.y)));
    const Region* region = key > 0 ? Find(key) : nullptr;
    // Without a region the key stays 0 on the map and -1 outside it, and the sector is -1.
    return region ? Place{key, SectorOf(point, region->centre)} : Place{std::min(key, 0), -1};
}

int RegionMap::SectorOf(engine::Vec2 point, engine::Vec2 centre) {
    constexpr float kDegrees = 57.29578f;
    constexpr float kSectorAngle = 360.0f / kSectors;
    float angle = std::atan2(point.y - centre.y, point.x - centre.x) * kDegrees;
    // atan2 gives -180 to 180 degrees. A point one left of and one below the centre has -135,
    // which becomes 225.
    if (angle < 0)
        angle += 360;
    // A tiny negative angle plus 360 can round to exactly 360, which would give kSectors; the
    // remainder brings it back to sector 0.
    return static_cast<int>(angle / kSectorAngle) % kSectors;
}

} // namespace game
