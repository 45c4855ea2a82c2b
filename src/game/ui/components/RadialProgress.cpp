/*
 * Adapts the engine's ring to layout attributes and draws progress in coarse steps.
 */
#include "game/ui/components/RadialProgress.h"

#include <algorithm>
#include <cmath>

namespace game::UI::Components {
namespace {

constexpr float kSteps = 200;
constexpr engine::Color kGrey{0.5f, 0.5f, 0.5f};

} // namespace

RadialProgress::RadialProgress() {
    SetThickness(25);
    SetBackgroundColor(kGrey);
    SetFillColor(engine::kWhite);
}

void RadialProgress::SetProgress(float percent) {
    progress_ = percent;
    // Rounds down to one of 200 steps: 33.7 becomes 67.4, then 67, and shows as 33.5. Progress
    // still returns the unrounded, unclamped number.
    SetValue(std::floor(std::clamp(percent, 0.0f, 100.0f) * kSteps / 100) * 100 / kSteps);
}

void RadialProgress::ReadAttributes(const engine::Attributes& attributes) {
    engine::RadialProgress::ReadAttributes(attributes);
    SetProgress(attributes.Number("progress", 30));
    SetThickness(attributes.Number("width", 25));
    SetBackgroundColor(attributes.Color("background-color", kGrey));
    SetFillColor(attributes.Color("fill-color", engine::kWhite));
}

} // namespace game::UI::Components
