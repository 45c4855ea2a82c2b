/*
 * Animates an open shop by redrawing two shared pictures, one of dust and one of rays, which are
 * set as backgrounds wherever cells have parts for them. Start must come after the cells exist, as
 * it searches for those parts once.
 */
#include "game/economy/ui/ShopEffects.h"

#include "game/core/AssetsSystem.h"
#include "game/economy/ui/GoldDust.h"
#include "game/economy/ui/TurningRays.h"

#include <chrono>
#include <numbers>

namespace game {
namespace {

constexpr std::chrono::milliseconds kFrame(50);
constexpr double kTurn = 15; // seconds

} // namespace

ShopEffects::ShopEffects() = default;
ShopEffects::~ShopEffects() = default;

void ShopEffects::Start(engine::Element& root) {
    if (!dust_) {
        dust_ = std::make_unique<GoldDust>();
        rays_ = std::make_unique<TurningRays>();
    }
    if (const auto* assets = AssetsSystem::Instance())
        for (auto* sparkles : root.FindAll("shop-cell-sparkles"))
            sparkles->SetBackgroundImage(assets->ParticleGoldEffect);
    for (auto* rays : root.FindAll("shop-cell-line-effect"))
        rays->SetBackgroundImage(rays_->Picture());
    // Draws at once, so that the first picture does not wait 50 ms for the timer.
    Advance();
    frames_.Stop();
    frames_ = root.Every(kFrame, [this] { Advance(); });
}

void ShopEffects::Advance() {
    time_ += std::chrono::duration<double>(kFrame).count();
    dust_->Draw(time_);
    // One full turn takes 15 seconds, or 300 frames of 50 ms; at 7.5 seconds the angle is pi.
    rays_->Draw(static_cast<float>(2 * std::numbers::pi * time_ / kTurn));
}

} // namespace game
