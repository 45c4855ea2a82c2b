/*
 * Puts two layers over the travel map, one with a sign for each known base and one with guild
 * flags, and shows one of them at a time. CreateMap comes first: it builds the layers and the
 * signs, and until then ShowBases and ShowGuilds do nothing. The signs are made once and only
 * refreshed later, through the pointers kept in bases_, whereas the flags are thrown away and
 * built anew on each ShowGuilds. PlaceOnMap turns map pixels into percentages for both.
 */
#include "game/travel/ui/TravelMapMarkers.h"

#include "engine/base/Text.h"
#include "engine/ui/Label.h"
#include "game/core/AssetsSystem.h"
#include "game/core/Shortcuts.h"
#include "game/guild/ui/GMapFlagElement.h"
#include "game/travel/RegionMap.h"
#include "game/travel/TravelSystem.h"
#include "game/travel/ui/GuildTerritories.h"
#include "game/world/Base.h"
#include "game/world/Game.h"
#include "game/world/LocalPlayer.h"
#include "game/world/Player.h"

namespace game {
namespace {

using UI::UIWindows::Scripts::Components::GMapFlagElement;

constexpr engine::Color kNormal = engine::kWhite;
constexpr engine::Color kDimmed = engine::kWhite.WithAlpha(90.0f / 255);

} // namespace

// Percentages keep the element on its point when the map is drawn at another size. Map points
// count upwards from the bottom and the top style downwards, hence the 100 minus. On a map of 1000
// by 500, the point (250, 100) gives left 25 and top 80; an offset of (-2, -5) makes that 23 and
// 75.
void PlaceOnMap(engine::Element& element, const RegionMap& map, engine::Vec2 point, engine::Vec2 offset) {
    element.SetLeft(engine::Percent(point.x / static_cast<float>(map.Width()) * 100 + offset.x));
    element.SetTop(engine::Percent(100 - point.y / static_cast<float>(map.Height()) * 100 + offset.y));
}

engine::Element& TravelMapMarkers::AddLayer() {
    auto& layer = mapElement_.Add<engine::Element>();
    layer.AddClass("travel-map-element");
    layer.SetPicking(engine::Picking::Ignore);
    return layer;
}

// A second call would add two more layers and append to bases_, so one call per map element is
// expected. The map is kept by pointer and must outlive the markers.
void TravelMapMarkers::CreateMap(const RegionMap& map) {
    map_ = &map;
    labels_ = &AddLayer();
    flags_ = &AddLayer();
    for (const auto& region : map.Regions()) {
        // A region whose colour belongs to no base gets no sign.
        const Base* base = Game::Instance()->GetBaseByMapColor(region.key);
        if (!base)
            continue;
        auto& container = labels_->Add<engine::Element>();
        container.AddClass("travel-map-base");
        PlaceOnMap(container, map, region.centre);
        auto& image = container.Add<engine::Element>();
        image.AddClass("travel-map-base-img");
        auto& label = container.Add<engine::Label>();
        label.AddClass("travel-map-base-name-label");
        bases_.push_back({&container, &image, &label, base});
    }
    // Done last, when the signs exist, so that they too let the pointer through to the map.
    labels_->SetPickingRecursive(engine::Picking::Ignore);
}

void TravelMapMarkers::ShowBases() {
    if (!map_)
        return;
    labels_->SetDisplay(engine::Display::Flex);
    flags_->SetDisplay(engine::Display::None);
    const auto& assets = *AssetsSystem::Instance();
    for (const auto& marker : bases_) {
        // A base of exactly the player's level is open. The player's own base is dimmed like a
        // locked one but keeps the ordinary picture.
        const bool isLocked = marker.Base->Level > LocalPlayer().Level();
        const bool isHere = marker.Base == LocalPlayer().CurrentBase;
        marker.BaseNameLabel->SetText(LocalText(marker.Base->Name) + "\n(" +
                                      engine::text::ToLower(LocalText("lvl")) + " " +
                                      std::to_string(marker.Base->Level) + ")");
        marker.BaseImg->SetBackgroundImage(assets.GetMainMenuIconsByName(isLocked ? "lock" : "BaseImg"));
        marker.BaseImg->SetTint(isLocked || isHere ? kDimmed : kNormal);
    }
}

void TravelMapMarkers::ShowGuilds() {
    if (!map_)
        return;
    labels_->SetDisplay(engine::Display::None);
    flags_->SetDisplay(engine::Display::Flex);
    flags_->Clear();
    for (const auto& base : Game::Instance()->Bases()) {
        const auto* region = map_->Find(base->MapColor);
        if (!region)
            continue;
        // An owner of the whole base gets one big flag at the region's centre, and the single
        // waters are then passed over.
        if (const auto* guild = GuildTerritories::FindOwner(*base)) {
            AddFlag(*guild, region->centre, true);
            continue;
        }
        for (std::size_t sector = 0; sector < region->sectorCentres.size(); ++sector) {
            // Sectors count from 0 in the region but from 1 for FindOwner. A sector may lack a
            // centre, and then gets no flag.
            const auto* guild = GuildTerritories::FindOwner(*base, static_cast<int>(sector) + 1);
            if (guild && region->sectorCentres[sector])
                AddFlag(*guild, *region->sectorCentres[sector], false);
        }
    }
    flags_->SetPickingRecursive(engine::Picking::Ignore);
}

void TravelMapMarkers::AddFlag(const GuildLeaderboardData& guild, engine::Vec2 place, bool isForWholeBase) {
    auto& holder = flags_->Add<engine::Element>();
    holder.AddClass("travel-map-base");
    PlaceOnMap(holder, *map_, place);
    auto& frame = holder.Add<engine::Element>();
    frame.AddClass("travel-flag");
    frame.SetClass("big", isForWholeBase);
    frame.Add<GMapFlagElement>().SetFlag(guild);
    if (!isForWholeBase)
        return;
    // The guild's name is escaped so that tags in it are shown as text instead of changing the
    // label.
    auto& label = holder.Add<engine::Label>(engine::text::EscapeMarkup(guild.Name));
    label.AddClass("guild-name-label");
}

} // namespace game
