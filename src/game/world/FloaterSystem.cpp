/*
 * Keeps the texts that tune bite and fight, and turns them and random numbers into the movement of
 * a nibbling float. The settings are read at the start and again at each update of the remote
 * configuration, after which `OnSettingsChanged` tells the listeners. `Settings` and
 * `GetNibbleDurationTime` are static and work without an instance, on the defaults.
 */
#include "game/world/FloaterSystem.h"

#include "engine/base/Culture.h"
#include "engine/storage/Preferences.h"
#include "game/platform/OrvexSDK.h"
#include "game/platform/RemoteConfig.h"

#include <cmath>

namespace game::Systems {

namespace {

constexpr const char* kAnimationPreference = "BiteAnimationType";
constexpr int kRings = 1;

/// How long a fish up to a weight nibbles, in seconds.
struct NibbleTime {
    float upTo;
    float seconds;
};
// Must stay sorted by weight, because the search takes the first row that fits.
constexpr NibbleTime kNibbleTimes[] = {{0.45f, 9},   {0.95f, 8}, {1.7f, 7},     {2.7f, 6.5f}, {3.5f, 5},
                                       {4.8f, 3.5f}, {9.5f, 2},  {19.5f, 1.5f}, {48, 1}};
constexpr float kHeaviestNibbleTime = 0.5f;
constexpr float kUsualSpeed = 1.2f;

// The float's height while it nibbles, and at the end, when the bait is taken.
constexpr float kLowestNibble = -0.4f;
constexpr float kHighestNibble = 0.11f;
constexpr float kTaken = -0.45f;

} // namespace

void FloaterSystem::Started() {
    if (auto* config = OrvexSDK::RemoteConfig())
        configuration_ = config->OnUpdated.Connect([this] { ReadSettings(); });
    const auto* platform = OrvexSDK::Instance();
    // The player's choice has to be stored before `ReadSettings`, which uses the current
    // `SplashVersion` as its fallback. In the other order the choice would overwrite the
    // configured value.
    if (platform && platform->Host().preferences)
        OnBiteAnimationChanged(platform->Host().preferences->GetInt(kAnimationPreference, kRings));
    ReadSettings();
}

void FloaterSystem::ReadSettings() {
    using Settings = FloaterSettings;
    const auto read = [](std::string& setting, const char* key, const std::string& otherwise) {
        setting = RemoteConfig::GetConfigValue(key, otherwise);
    };
    read(settings_.NibbleVersion, "nibbleVariations", Settings::DEFAULT_NIBBLE_VERSION);
    read(settings_.NibbleSpeedMultiplier, "nSpeedMultiplier", Settings::DEFAULT_NIBBLE_SPEED_MULTIPLIER);
    read(settings_.FishTimeToBait, "fishTimeToBait", Settings::DEFAULT_FISH_TIME_TO_BAIT);
    read(settings_.BlackFridayActive, "bFridayActive", Settings::DEFAULT_BLACK_FRIDAY_ACTIVE);
    read(settings_.FishStrengthMultiplier, "fishStrMul", Settings::DEFAULT_FISH_STRENGTH_MULTIPLIER);
    read(settings_.LineView, "lineView", Settings::DEFAULT_LINE_VIEW);
    read(settings_.Fatigue, "fatigueTest", Settings::DEFAULT_FATIGUE);
    read(settings_.UIVersion, "uiVersionTest", Settings::DEFAULT_UI_VERSION);
    // The player's own choice stands unless the configuration has a word on it.
    read(settings_.SplashVersion, "splashVersion", std::string(settings_.SplashVersion));
    OnSettingsChanged();
}

const FloaterSettings& FloaterSystem::Settings() {
    static const FloaterSettings kDefaults;
    const auto* system = Instance();
    return system ? system->settings_ : kDefaults;
}

void FloaterSystem::OnBiteAnimationChanged(int type) {
    settings_.SplashVersion = type == kRings ? "shader" : "animator";
}

// Keys lie 1 / `KeyDensity` seconds apart, at random heights between the first and the last. For 5
// seconds at a density of 1.5, `count` is 7: the random keys run from 0.67 to 4 seconds, and the
// bait is taken at 4.67. Rounding down keeps the last key within the duration. The returned
// reference is to the member, so the next call changes the curve behind it.
const AnimationCurve& FloaterSystem::GenerateNewAnimationCurve(float duration) {
    auto& random = GetScene().GetRandom();
    Duration = duration;
    KeyDensity = random.Range(1.25f, 2.0f);
    const int count = static_cast<int>(std::floor(Duration * KeyDensity));
    FishingCurve = AnimationCurve({{0, 0}});
    for (int i = 1; i < count; ++i)
        FishingCurve.AddKey(static_cast<float>(i) / KeyDensity, random.Range(kLowestNibble, kHighestNibble));
    FishingCurve.AddKey(static_cast<float>(count) / KeyDensity, kTaken);
    return FishingCurve;
}

float FloaterSystem::GetNibbleDurationTime(float fishWeight) {
    // Stands when no row fits, that is above 48.
    float seconds = kHeaviestNibbleTime;
    for (const NibbleTime& time : kNibbleTimes) {
        if (fishWeight <= time.upTo) {
            seconds = time.seconds;
            break;
        }
    }
    const float speed = engine::Culture::ParseFloat(Settings().NibbleSpeedMultiplier).value_or(kUsualSpeed);
    // A weight of 1 falls in the row up to 1.7, so it gives 7 / 1.2, about 5.8 seconds. A
    // multiplier that is zero or negative would stop or reverse the time, so the usual speed
    // replaces it, as it does for text that is no number.
    return seconds / (speed > 0 ? speed : kUsualSpeed);
}

} // namespace game::Systems
