/*
 * Works out what a journey costs, tells what stands in its way, and carries it out. Both prices go
 * through one discount formula and differ only in the skill figure they feed it. A journey is paid
 * first, then announced, and then the base starts loading; one flag, held from the payment until a
 * base has loaded, keeps a second journey from starting meanwhile. The region map is decoded once
 * its sprite can be had, and kept.
 */
#include "game/travel/TravelSystem.h"

#include "engine/base/Files.h"
#include "engine/base/Log.h"
#include "engine/render/Image.h"
#include "engine/render/Sprite.h"
#include "game/core/AssetsSystem.h"
#include "game/core/Shortcuts.h"
#include "game/economy/EconomyReports.h"
#include "game/progress/PlayerSkillsSystem.h"
#include "game/progress/SkillsSystem.h"
#include "game/travel/RegionMap.h"
#include "game/world/Base.h"
#include "game/world/Game.h"
#include "game/world/LocalPlayer.h"
#include "game/world/Player.h"

namespace game {
namespace {

/// `skill` in percent, beside the guild's own discount.
float WithDiscount(const Base& base, float skill) {
    const auto price = static_cast<float>(base.Price);
    // A price of 200 with a guild bonus of 5 and a skill of 10 gives 200 − 200 × 0.15 = 170.
    return price + price * -0.01f * (LocalPlayer().GuildBonus(SkillType::Traveler) + skill);
}

} // namespace

TravelSystem::TravelSystem() = default;
TravelSystem::~TravelSystem() = default;

float TravelSystem::GetTravelPrice(const Base& base) {
    return WithDiscount(base, PlayerSkillsSystem::FinalValue(SkillType::Traveler));
}

float TravelSystem::GetOlderTravelPrice(const Base& base) {
    float level = 0;
    if (auto* skills = SkillsSystem::Instance())
        for (const auto& skill : skills->Skills())
            if (skill.Type == SkillType::Traveler)
                level = static_cast<float>(skill.Level);
    return WithDiscount(base, level);
}

TravelObstacle TravelSystem::FindObstacle(const Base& base) {
    const auto& player = LocalPlayer();
    if (player.CurrentBase == &base)
        return TravelObstacle::AlreadyThere;
    if (player.Level() < base.Level)
        return TravelObstacle::LowLevel;
    return player.Money() < base.Price ? TravelObstacle::LowSilver : TravelObstacle::None;
}

bool TravelSystem::TravelToBase(Base& base, float price) {
    auto& player = LocalPlayer();
    // The fraction is dropped, so 170.9 counts as 170 both in the check and in the payment.
    const int silver = static_cast<int>(price);
    if (isUnderway_ || player.CurrentBase == &base || player.Money() < silver)
        return false;
    // Set before the listeners and the loading run, so that a call from either is refused and a
    // load that ends at once can still clear it.
    isUnderway_ = true;
    if (price > 0) {
        player.SetMoney(player.Money() - silver);
        PlaySound("buy");
    }
    if (silver > 0)
        EconomyReports::Resource(ResourceFlow::Sink, "silver", static_cast<float>(silver), "Travel",
                                 base.Name);
    OnDeparture();
    base.Load();
    return true;
}

void TravelSystem::Created() {
    baseLoaded_ = Game::Instance()->OnBaseLoaded.Connect([this] { isUnderway_ = false; });
}

const RegionMap* TravelSystem::Regions() {
    // Null when the map is already kept, but also when the sprite is missing; in that case the
    // next call tries again.
    const auto sprite = regions_ ? nullptr : AssetsSystem::Instance()->GetTravelSprites("ColorMapGray4");
    if (!sprite)
        return regions_.get();
    const auto bytes = engine::ReadFile(sprite->File());
    if (const auto picture = engine::Image::Decode(bytes.value_or("")))
        regions_ = std::make_unique<RegionMap>(*picture);
    else
        engine::Log::Error("The regions of the travel map can't be read.");
    return regions_.get();
}

} // namespace game
