#include "game/economy/ui/GoldDust.h"

#include "engine/base/Files.h"
#include "engine/render/Sprite.h"
#include "engine/ui/Panel.h"
#include "game/core/AssetsSystem.h"

#include <algorithm>
#include <cmath>
#include <numbers>

namespace game {
namespace {

constexpr int kSize = 150; // pixels of the square picture
constexpr int kSmallest = 6;
constexpr int kSteps = 8; // from the smallest sparkle to the largest
constexpr int kGrowth = 4;
constexpr int kCount = 9;
constexpr double kLife = 1.6; // seconds from nothing to nothing

/// Always the same share of 1 for the same seed, without a pattern that the eye finds.
double Scattered(int seed) {
    const double value = std::sin(seed * 12.9898) * 43758.5453;
    return value - std::floor(value);
}

} // namespace

GoldDust::GoldDust() {
    auto* assets = AssetsSystem::Instance();
    const auto file = engine::Panel::Current()->GetFiles().Read("sprites/Interface/sparkle.svg");
    if (!assets || !file)
        return;
    if (!assets->ParticleGoldEffect)
        assets->ParticleGoldEffect =
            engine::Sprite::FromImage("ParticleGoldEffect", std::make_shared<engine::Image>(kSize, kSize));
    picture_ = assets->ParticleGoldEffect->GetImage();
    for (int step = 0; step < kSteps; ++step) {
        const int size = kSmallest + step * kGrowth;
        if (auto sparkle = engine::Image::Decode(*file, size, size))
            sparkles_.push_back(std::move(*sparkle));
    }
}

void GoldDust::Draw(double time) {
    if (sparkles_.empty())
        return;
    for (int row = 0; row < kSize; ++row)
        std::fill_n(picture_->Row(row), kSize, engine::Pixel{});
    for (int i = 0; i < kCount; ++i) {
        const double lives = time / kLife + Scattered(i);
        const int seed = i + kCount * static_cast<int>(lives); // each life begins elsewhere
        const double brightness = std::sin((lives - std::floor(lives)) * std::numbers::pi);
        const auto& sparkle = sparkles_[static_cast<std::size_t>(brightness * (kSteps - 1))];
        const int room = kSize - sparkle.Width();
        picture_->Blend(sparkle, static_cast<int>(Scattered(seed) * room),
                        static_cast<int>(Scattered(seed + 1000) * room));
    }
    picture_->Changed();
}

} // namespace game
