#pragma once

#include "engine/base/Event.h"
#include "engine/scene/Singleton.h"
#include "game/Namespaces.h"

#include <memory>

namespace game {

class Base;
class RegionMap;

/// What keeps a player from travelling to a base.
enum class TravelObstacle { None, AlreadyThere, LowLevel, LowSilver };

/// Journeys between the bases: what they cost, who may make them, and the payment. Both travel windows ask
/// here. Also has the regions of the travel map.
class TravelSystem : public engine::Singleton<TravelSystem> {
public:
    /// In silver, with the player's discounts: not rounded.
    [[nodiscard]] static float GetTravelPrice(const Base& base);
    /// As the older base choice counts it, by the level of the skill instead of its worth.
    [[nodiscard]] static float GetOlderTravelPrice(const Base& base);
    /// The purse must hold the full price, whatever the discount.
    [[nodiscard]] static TravelObstacle FindObstacle(const Base& base);

    /// Pays and goes there; the base's pictures follow. False, and nothing paid, when the player is there or
    /// already on the way to a base.
    bool TravelToBase(Base& base) { return TravelToBase(base, GetTravelPrice(base)); }
    bool TravelToBase(Base& base, float price);

    /// The player left; the pictures of the base he goes to are on their way.
    engine::Event<> OnDeparture;

    /// Read when somebody first asks; null before `AssetsSystem::OnTravelSpritesLoaded`.
    [[nodiscard]] const RegionMap* Regions();

    TravelSystem();
    ~TravelSystem() override;
    void Created() override;

private:
    std::unique_ptr<RegionMap> regions_;
    engine::Connection baseLoaded_;
    bool isUnderway_ = false;
};

} // namespace game
