#include "game/fishing/catch/FishingSystem.h"

#include "game/fishing/AnimationCurve.h"

#include <algorithm>
#include <array>
#include <cstddef>

namespace game::Systems {

namespace {

/// Kilograms: each class goes up to its number, the last one has no end.
constexpr std::array kSizes{0.45f, 0.95f, 1.7f, 2.7f, 3.5f, 4.8f, 9.5f, 19.5f, 48.0f};
constexpr std::array kStaminaSizes{0.8f, 2.5f, 5.0f, 20.0f};

/// From 0.
template <std::size_t Count>
std::size_t ClassOf(const std::array<float, Count>& sizes, float weight) {
    return static_cast<std::size_t>(std::lower_bound(sizes.begin(), sizes.end(), weight) - sizes.begin());
}

} // namespace

float FishingSystem::GetSpeedFishWhenTookTheBait(float weight) {
    constexpr std::array kSpeeds{0.15f, 0.19f, 0.23f, 0.27f, 0.31f, 0.35f, 0.39f, 0.43f, 0.47f, 0.51f};
    return kSpeeds[ClassOf(kSizes, weight)];
}

float FishingSystem::GetStrengthFishByWeight(float weight) {
    return static_cast<float>(ClassOf(kSizes, weight) + 1);
}

float FishingSystem::GetStaminaFishByWeight(float weight) {
    return static_cast<float>(ClassOf(kStaminaSizes, weight) + 1);
}

float FishingSystem::SpeedFromStrength(float strength) {
    // Small ones are quick and soon tired; those of some kilograms last long and may not run away as well.
    static const AnimationCurve kSpeed({{1, 0.4f}, {2, 0.3f}, {4, 0.3f}, {6, 0.45f}, {10, 0.7f}});
    return kSpeed.Evaluate(strength);
}

} // namespace game::Systems
