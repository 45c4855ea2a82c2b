/*
 * Throws 90 snippets from the middle of an element and lets one tween move them all. Place
 * computes a snippet's state from its number and the time alone, so nothing is stored between
 * frames and the children's order in `sky` has to stay as it was made.
 */
#include "game/profile/ui/wardrobe/Confetti.h"

#include "engine/scene/Scene.h"

#include <algorithm>
#include <cmath>
#include <numbers>

namespace game {
namespace {

constexpr int kCount = 90;
constexpr float kSeconds = 3.4F;
constexpr float kFall = 200;  // units per second, squared
constexpr float kFade = 0.3F; // the last share of the time
constexpr engine::Color kGolden{1, 0.84F, 0.4F, 1};

/// Where a snippet is after so many seconds. The golden angle spreads them without a pattern.
void Place(engine::Element& snippet, int number, float time) {
    const auto seed = static_cast<float>(number);
    const float angle = seed * std::numbers::pi_v<float> * (3 - std::sqrt(5.0F));
    // Later numbers fly farther: number 0 reaches 320, number 89 about 797.
    const float reach = 320 + 480 * std::sqrt(seed / kCount);
    // At time 0 this is 0, so all start in the middle; after 1 s it is 0.95.
    const float flown = 1 - std::exp(-3 * time); // the air slows them down
    snippet.SetTranslate(1.3F * reach * flown * std::cos(angle),
                         reach * flown * std::sin(angle) + kFall / 2 * time * time);
    snippet.SetRotation(seed * 47 + time * (number % 2 == 0 ? 300.0F : -240.0F));
    // Opaque until 2.38 s, half faded at 2.89 s, gone at 3.4 s.
    snippet.SetOpacity(std::clamp((1 - time / kSeconds) / kFade, 0.0F, 1.0F));
}

} // namespace

engine::TweenHandle Confetti::Throw(engine::Element& sky, engine::Color color) {
    sky.Clear();
    const engine::Color colors[] = {color, kGolden, engine::kWhite};
    for (int i = 0; i < kCount; ++i) {
        auto& snippet = sky.Add<engine::Element>();
        snippet.AddClass("case-confetti");
        snippet.SetPicking(engine::Picking::Ignore);
        snippet.SetBackgroundColor(colors[i % std::size(colors)]);
        Place(snippet, i, 0);
    }
    // The tween's share runs from 0 to 1 and is turned back into seconds here.
    const auto move = [&sky](float share) {
        for (int i = 0; i < sky.ChildCount(); ++i)
            Place(sky.Child(i), i, share * kSeconds);
    };
    return engine::Scene::Current()->Tweens().Play(
        engine::TweenStep{{sky.weak_from_this(), &sky, "confetti"}, kSeconds, {}, move, engine::Ease::Linear},
        {.onComplete = [&sky] { sky.Clear(); }});
}

} // namespace game
