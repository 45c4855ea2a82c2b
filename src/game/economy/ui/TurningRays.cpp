#include "game/economy/ui/TurningRays.h"

#include "engine/render/Image.h"

#include <algorithm>
#include <cmath>
#include <numbers>

namespace game {
namespace {

constexpr int kSize = 200; // pixels of the square picture
constexpr float kPi = std::numbers::pi_v<float>;
constexpr float kPeriod = kPi / 3; // a broad ray and a narrow one
constexpr float kBroad = 0.15F;    // half of a ray's angle
constexpr float kNarrow = 0.08F;

/// How far inside the nearest ray an angle lies; negative: between two.
float DepthInRay(float angle) {
    const float place = angle - std::floor(angle / kPeriod) * kPeriod; // 0 and the period are broad rays
    const float toBroad = std::min(place, kPeriod - place);
    return std::max(kBroad - toBroad, kNarrow - std::abs(place - kPeriod / 2));
}

} // namespace

TurningRays::TurningRays()
    : picture_(engine::Sprite::FromImage("TurningRays", std::make_shared<engine::Image>(kSize, kSize))) {
    constexpr float kMiddle = (kSize - 1) / 2.0F;
    places_.reserve(kSize * kSize);
    for (int y = 0; y < kSize; ++y)
        for (int x = 0; x < kSize; ++x) {
            const float distance = std::hypot(x - kMiddle, y - kMiddle);
            places_.push_back({std::atan2(y - kMiddle, x - kMiddle), distance,
                               0.85F * std::max(0.0F, 1 - distance / kMiddle)});
        }
}

void TurningRays::Draw(float angle) {
    auto& image = *picture_->GetImage();
    engine::Pixel* pixel = image.Row(0);
    for (const auto& place : places_) {
        // Soft within a pixel of the edge.
        const float cover = std::clamp(DepthInRay(place.angle - angle) * place.distance + 0.5F, 0.0F, 1.0F);
        *pixel++ = {255, 255, 255, static_cast<std::uint8_t>(255 * cover * place.light)};
    }
    image.Changed();
}

} // namespace game
