/*
 * Advances the game's clock in a routine and derives the light and the music from it. Each tick
 * adds to `Time`, switches the music when day turns to night or back, and shifts the day share
 * during two fading hours. `SetTime` instead works the share out directly from a `Time` written
 * from outside. Ticks change the music only while `Game` reports fishing; `PlayMusic` leaves that
 * check to its caller.
 */
#include "game/world/DayNightSystem.h"

#include "game/core/Audio.h"
#include "game/core/AudioMono.h"
#include "game/core/Shortcuts.h"
#include "game/platform/Logger.h"
#include "game/platform/OrvexSDK.h"
#include "game/world/Game.h"

#include <algorithm>
#include <cstdio>

namespace game {

namespace {

constexpr double kTickSeconds = 0.25;
constexpr float kHoursPerTick = 0.004175f;
// An hour is about 239 ticks, and 239 * 0.00425 is about 1.016, so a full fade ends within its
// hour and the clamp in `SetDayShare` cuts the excess.
constexpr float kFadePerTick = 0.00425f;
constexpr float kEveningFade = 21; // lasts an hour; so the morning's
constexpr float kMorningFade = 3;

constexpr const char* kDayMusic = "bgday";
constexpr const char* kNightMusic = "bgnight";

bool IsFading(float time, float start) {
    return time > start && time < start + 1;
}

void Play(const char* music, const char* before) {
    if (auto* audio = OrvexSDK::Audio()) {
        audio->StopMusic(before);
        audio->PlayMusic(music);
    }
}

} // namespace

void DayNightSystem::Created() {
    if (Instance() != this)
        Object().Destroy();
}

void DayNightSystem::Started() {
    // At the base there is no music.
    if (auto* audio = AudioMono::Instance())
        loaded_ = audio->OnLoaded.Connect([this] {
            if (const auto* game = Game::Instance(); game && game->IsFishing())
                Play(IsDay() ? kDayMusic : kNightMusic, IsDay() ? kNightMusic : kDayMusic);
        });
    StartRoutine(Run());
}

engine::Routine DayNightSystem::Run() {
    while (true) {
        Tick();
        co_await engine::Seconds(kTickSeconds);
    }
}

void DayNightSystem::Tick() {
    Time += kHoursPerTick;
    if (Time > 24)
        Time = 0;
    const bool isDay = Time >= DayStart && Time < DayEnd;
    if (isDay != isDay_) {
        isDay_ = isDay;
        const auto* game = Game::Instance();
        if (game && game->IsFishing())
            Play(isDay ? kDayMusic : kNightMusic, isDay ? kNightMusic : kDayMusic);
    }
    if (IsFading(Time, kEveningFade))
        SetDayShare(dayShare_ - kFadePerTick);
    if (IsFading(Time, kMorningFade))
        SetDayShare(dayShare_ + kFadePerTick);
    OnTick();
}

// Leaves `isDay_` alone; the next tick corrects it. At 21.25 the share becomes 22 - 21.25 = 0.75,
// at 3.25 it becomes 0.25.
void DayNightSystem::SetTime() {
    Orvex::Logger::Log("SetTime()");
    if (IsFading(Time, kEveningFade))
        SetDayShare(kEveningFade + 1 - Time);
    else if (IsFading(Time, kMorningFade))
        SetDayShare(Time - kMorningFade);
    else
        SetDayShare(Time >= DayStart && Time <= DayEnd ? 1 : 0);
}

void DayNightSystem::SetDayShare(float share) {
    share = std::clamp(share, 0.0f, 1.0f);
    // Exact comparison works at the ends because the clamp yields exactly 0 or 1, so a finished
    // fade raises no more events.
    if (share == dayShare_)
        return;
    dayShare_ = share;
    OnDayShareChanged();
}

void DayNightSystem::PlayMusic() const {
    // Reads `Time` itself, since `isDay_` may be a tick behind after `SetTime`.
    const bool isNight = Time > DayEnd || Time < kMorningFade;
    Play(isNight ? kNightMusic : kDayMusic, isNight ? kDayMusic : kNightMusic);
}

TimeOfDay DayNightSystem::GetTimeOfDay() const {
    if (Time < 3.5f || Time >= 22)
        return TimeOfDay::Night;
    if (Time < 10)
        return TimeOfDay::Morning;
    return Time < 17 ? TimeOfDay::Day : TimeOfDay::Evening;
}

std::string DayNightSystem::TimeToString() const {
    const int hours = static_cast<int>(Time);
    // The fraction of the hour in minutes, cut off: 7.5 gives 7 and 30.
    const int minutes = static_cast<int>((Time - static_cast<float>(hours)) * 60);
    char digits[32];
    std::snprintf(digits, sizeof digits, ": %02d:%02d", hours, minutes);
    return LocalText("Time") + digits;
}

} // namespace game
