#pragma once

#include "engine/base/Color.h"
#include "engine/scene/Component.h"
#include "game/Namespaces.h"

#include <string>

namespace game::Orvex {

/// Stands for an advert: lives for one second of real time, then reports it as watched and closed. A screen
/// shows it and takes the pointer meanwhile.
class AdsExample : public engine::Component {
public:
    static constexpr const char* kInterstitial = "Interstitial";
    static constexpr const char* kReward = "Reward";
    static constexpr double kDuration = 1;

    AdsExample(std::string adsType, engine::Color tint) : AdsType(std::move(adsType)), Tint(tint) {}

    const std::string AdsType;
    const engine::Color Tint;

    void Created() override;
    void Started() override;
    void Destroyed() override;
};

} // namespace game::Orvex
