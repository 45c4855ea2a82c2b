#pragma once

#include "engine/base/Event.h"
#include "engine/scene/Singleton.h"
#include "game/Namespaces.h"
#include "game/fishing/AnimationCurve.h"

#include <string>
#include <utility>

namespace game {

/// The settings of bite and fight that the remote configuration may change. Texts, as they arrive.
struct FloaterSettings {
    static constexpr const char* DEFAULT_NIBBLE_VERSION = "2";
    static constexpr const char* DEFAULT_NIBBLE_SPEED_MULTIPLIER = "1,2";
    static constexpr const char* DEFAULT_FISH_TIME_TO_BAIT = "0";
    static constexpr const char* DEFAULT_BLACK_FRIDAY_ACTIVE = "0";
    static constexpr const char* DEFAULT_FISH_STRENGTH_MULTIPLIER = "0,1";
    static constexpr const char* DEFAULT_LINE_VIEW = "new";
    static constexpr const char* DEFAULT_FATIGUE = "new";
    static constexpr const char* DEFAULT_UI_VERSION = "1.3.6";
    static constexpr const char* DEFAULT_SPLASH_VERSION = "shader";

    std::string NibbleVersion = DEFAULT_NIBBLE_VERSION;
    std::string NibbleSpeedMultiplier = DEFAULT_NIBBLE_SPEED_MULTIPLIER;
    std::string FishTimeToBait = DEFAULT_FISH_TIME_TO_BAIT;
    std::string BlackFridayActive = DEFAULT_BLACK_FRIDAY_ACTIVE;
    std::string FishStrengthMultiplier = DEFAULT_FISH_STRENGTH_MULTIPLIER;
    std::string LineView = DEFAULT_LINE_VIEW;
    std::string Fatigue = DEFAULT_FATIGUE;
    std::string UIVersion = DEFAULT_UI_VERSION;
    std::string SplashVersion = DEFAULT_SPLASH_VERSION; // "shader": rings on the water; else a splash

    /// The older windows of the base screen are in use, and sell by their own amounts.
    [[nodiscard]] bool HasOlderWindows() const { return UIVersion == "1.3.5"; }
};

inline namespace Systems {

/// Holds the settings above and makes the curves by which a float nibbles.
class FloaterSystem : public engine::Singleton<FloaterSystem> {
public:
    void Started() override;

    /// The defaults when there is no such system.
    [[nodiscard]] static const FloaterSettings& Settings();
    /// For tests and debug tools; an update of the remote configuration replaces them.
    void SetSettings(FloaterSettings settings) {
        settings_ = std::move(settings);
        OnSettingsChanged();
    }
    engine::Event<> OnSettingsChanged;

    /// The player's choice: 1 draws rings on the water.
    void OnBiteAnimationChanged(int type);

    float Duration = 5;
    float KeyDensity = 1;
    AnimationCurve FishingCurve;
    const AnimationCurve& GenerateNewAnimationCurve(float duration);
    /// In seconds.
    [[nodiscard]] static float GetNibbleDurationTime(float fishWeight);

private:
    void ReadSettings();

    FloaterSettings settings_;
    engine::Connection configuration_;
};

} // namespace Systems
} // namespace game
