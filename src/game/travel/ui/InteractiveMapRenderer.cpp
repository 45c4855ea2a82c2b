/*
 * Turns the region map into a transparent picture of grounds and borders that is laid over the
 * travel map. The constructor does the slow work once: it numbers the place of each pixel and
 * measures how far each lies from the edge of its region. The setters only store what is marked or
 * owned. Render then makes a small table of colours for each place and distance, and looks up
 * every pixel in it, so a change shows only after the next Render.
 */
#include "game/travel/ui/InteractiveMapRenderer.h"

#include "engine/render/Image.h"
#include "engine/render/Sprite.h"
#include "engine/ui/ImageElement.h"

#include <algorithm>

namespace game {
namespace {

using engine::Color;
using engine::Pixel;

constexpr float kBorder = 5; // pixels of the map
// White though invisible, so that fading from a white border to it changes only the opacity and
// doesn't darken.
constexpr Color kNothing{1, 1, 1, 0};
constexpr Color kHover{1, 1, 1, 0.2f};
constexpr Color kHoverBorder{1, 1, 1, 0.9f};
constexpr Color kChosen{1, 0.9f, 0.45f, 0.2f};
constexpr Color kChosenBorder{1, 0.78f, 0.1f, 1};
constexpr Color kSectorBorder{1, 1, 1, 0.45f};

} // namespace

InteractiveMapRenderer::InteractiveMapRenderer(const RegionMap& map)
    : map_(map), picture_(std::make_shared<engine::Image>(map.Width(), map.Height())),
      sprite_(engine::Sprite::FromImage("InteractiveMap", picture_)) {
    places_.reserve(static_cast<std::size_t>(map.Width()) * static_cast<std::size_t>(map.Height()));
    const auto& regions = map.Regions();
    // The map counts rows from below, the picture from above; starting at the highest y gives the
    // places the picture's order, on which Render relies.
    for (int y = map.Height() - 1; y >= 0; --y)
        for (int x = 0; x < map.Width(); ++x) {
            const int key = map.KeyAt(x, y);
            const auto* region = key > 0 ? map.Find(key) : nullptr;
            // The second region (index 1) with sector 2 gets 1 × 3 + 1 + 2 = 6. A byte has room
            // for 85 regions, the last number being 84 × 3 + 3 = 255.
            places_.push_back(region ? static_cast<std::uint8_t>(
                                           (region - regions.data()) * RegionMap::kSectors + 1 +
                                           RegionMap::SectorOf({static_cast<float>(x), static_cast<float>(y)},
                                                               region->centre))
                                     : std::uint8_t{0});
        }
    regionEdges_ = MeasureEdges(RegionMap::kSectors);
}

/// Twice over the picture, once from each corner: every point learns from its neighbours. `group`: so many
/// sectors count as one.
InteractiveMapRenderer::Distances InteractiveMapRenderer::MeasureEdges(int group) const {
    constexpr float kSlanting = 1.4f;
    const int width = map_.Width();
    const int height = map_.Height();
    // Starting at the limit caps the result, as a distance is only ever lowered.
    Distances distances(places_.size(), kBorder);
    const auto groupOf = [&](int index) {
        // With a group of 3, the places 1 to 3 give 1 and 4 to 6 give 2, while the sea stays 0.
        // With a group of 1 each place is its own.
        return (places_[static_cast<std::size_t>(index)] + group - 1) / group;
    };
    const auto learn = [&](int x, int y, int byX, int byY) {
        const int own = y * width + x;
        auto& distance = distances[static_cast<std::size_t>(own)];
        const int otherX = x + byX;
        const int otherY = y + byY;
        // The rim of the picture doesn't count as an edge.
        if (otherX < 0 || otherY < 0 || otherX >= width || otherY >= height)
            return;
        const int other = otherY * width + otherX;
        const float step = byX != 0 && byY != 0 ? kSlanting : 1;
        const float there = groupOf(own) == groupOf(other) ? distances[static_cast<std::size_t>(other)] : 0;
        distance = std::min(distance, there + step);
    };
    // This pass asks only neighbours it has already visited, to the left and above; the second
    // runs backwards for the other four. Changing the direction of a loop without its neighbours
    // would break the spreading.
    for (int y = 0; y < height; ++y)
        for (int x = 0; x < width; ++x)
            for (const auto& [byX, byY] : {std::pair{-1, 0}, {-1, -1}, {0, -1}, {1, -1}})
                learn(x, y, byX, byY);
    for (int y = height - 1; y >= 0; --y)
        for (int x = width - 1; x >= 0; --x)
            for (const auto& [byX, byY] : {std::pair{1, 0}, {1, 1}, {0, 1}, {-1, 1}})
                learn(x, y, byX, byY);
    return distances;
}

void InteractiveMapRenderer::AttachTo(engine::Element& element) {
    auto image = std::make_shared<engine::ImageElement>(sprite_);
    image->name = "travel-map-regions";
    image->SetFit(engine::ImageFit::Stretch);
    image->FillParent();
    image->SetPicking(engine::Picking::Ignore);
    element.Insert(0, image);
}

bool InteractiveMapRenderer::Covers(Place mark, Place place) const {
    // The key 0 of an empty mark covers nothing. Outside guild mode the sector is ignored, so the
    // whole region lights up.
    return mark.key > 0 && mark.key == place.key &&
           (!isGuildMode_ || mark.sector < 0 || mark.sector == place.sector);
}

InteractiveMapRenderer::Look InteractiveMapRenderer::LookOf(Place place) const {
    Look look{kNothing, isGuildMode_ ? kSectorBorder : kNothing};
    if (isGuildMode_)
        for (const OwnedSector& owned : owned_)
            if (owned.place == place)
                look.ground = owned.color;
    const auto mark = [&look](Color ground, Color border) {
        // A ground gives way only to a more opaque one, so a guild's colour survives the marks.
        // The border is always replaced, and as the choice is marked last, its border beats that
        // of the pointer.
        if (look.ground.a < ground.a)
            look.ground = ground;
        look.border = border;
    };
    if (Covers(highlighted_, place))
        mark(kHover, kHoverBorder);
    if (Covers(selected_, place))
        mark(kChosen, kChosenBorder);
    return look;
}

void InteractiveMapRenderer::Render() {
    // The order must match the numbers in `places_`: the sea first, then three sectors for each
    // region.
    std::vector<Look> looks{{kNothing, kNothing}};
    for (const auto& region : map_.Regions())
        for (int sector = 0; sector < RegionMap::kSectors; ++sector)
            looks.push_back(LookOf({region.key, sector}));
    // Between border and ground in steps, so that no colour is mixed for each point.
    constexpr int kSteps = 16;
    std::vector<Pixel> mixed;
    for (const Look& look : looks)
        for (int step = 0; step <= kSteps; ++step) {
            // Up to a distance of 3 the border is pure, from 4 on only the ground is left, and
            // between them they blend.
            const float distance = kBorder * static_cast<float>(step) / kSteps;
            mixed.push_back(
                Pixel::From(Lerp(look.border, look.ground, std::clamp(distance - 3, 0.0f, 1.0f))));
        }
    // Measured at the first guild painting and then kept, since the places never change.
    if (isGuildMode_ && sectorEdges_.empty())
        sectorEdges_ = MeasureEdges(1);
    const Distances& edges = isGuildMode_ ? sectorEdges_ : regionEdges_;
    Pixel* pixel = picture_->Row(0);
    // Each place has 17 colours. Place 6 at distance 2 takes entry 6 × 17 + 6 = 108, as 2 × 16 / 5
    // = 6.4 is cut to 6. The greatest distance, 5, gives step 16, the last. Running on from row 0
    // needs the rows to follow each other without gaps.
    for (std::size_t i = 0; i < places_.size(); ++i)
        pixel[i] = mixed[places_[i] * (kSteps + 1) + static_cast<std::size_t>(edges[i] * kSteps / kBorder)];
    picture_->Changed();
}

} // namespace game
