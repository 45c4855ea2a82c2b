#include "game/economy/ui/ShopEffects.h"

#include "game/core/AssetsSystem.h"
#include "game/economy/ui/GoldDust.h"

#include <chrono>

namespace game {
namespace {

constexpr std::chrono::milliseconds kFrame(50);
constexpr double kTurn = 15; // seconds

} // namespace

ShopEffects::ShopEffects() = default;
ShopEffects::~ShopEffects() = default;

void ShopEffects::Start(engine::Element& root) {
    if (!dust_)
        dust_ = std::make_unique<GoldDust>();
    if (const auto* assets = AssetsSystem::Instance())
        for (auto* sparkles : root.FindAll("shop-cell-sparkles"))
            sparkles->SetBackgroundImage(assets->ParticleGoldEffect);
    rays_.clear();
    for (auto* rays : root.FindAll("shop-cell-line-effect"))
        rays_.push_back(rays->weak_from_this());
    frames_.Stop();
    frames_ = root.Every(kFrame, [this] { Advance(); });
}

void ShopEffects::Advance() {
    time_ += std::chrono::duration<double>(kFrame).count();
    dust_->Draw(time_);
    const auto angle = static_cast<float>(360 * time_ / kTurn);
    for (const auto& one : rays_)
        if (const auto rays = one.lock())
            rays->SetRotation(angle);
}

} // namespace game
