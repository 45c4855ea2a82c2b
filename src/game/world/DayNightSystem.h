#pragma once

#include "engine/base/Event.h"
#include "engine/scene/Singleton.h"
#include "game/Namespaces.h"

#include <string>

namespace game {

enum class TimeOfDay { Morning = 0, Day = 1, Evening = 2, Night = 3 };

/// The game's clock: a day lasts about 24 minutes. The server sets it at the login; it then runs on its own.
/// Screens blend the pictures of day and night by `DayShare`.
class DayNightSystem : public engine::Singleton<DayNightSystem> {
public:
    static constexpr float DayStart = 4;
    static constexpr float DayEnd = 21;

    void Created() override;
    void Started() override;

    /// Hours from 0 to 24.
    float Time = 0;
    /// Applies a `Time` that was assigned, without fading.
    void SetTime();

    [[nodiscard]] bool IsDay() const { return isDay_; }
    [[nodiscard]] TimeOfDay GetTimeOfDay() const;
    /// 1: the pictures of the day; 0: those of the night; between them both.
    [[nodiscard]] float DayShare() const { return dayShare_; }
    /// "Time: 07:30" in the player's language.
    [[nodiscard]] std::string TimeToString() const;

    /// The music of the hour, for somebody who comes to the water.
    void PlayMusic() const;

    /// Four times a second.
    engine::Event<> OnTick;
    engine::Event<> OnDayShareChanged;

private:
    engine::Routine Run();
    void Tick();
    void SetDayShare(float share);

    engine::Connection loaded_;
    float dayShare_ = 0;
    bool isDay_ = false;
};

} // namespace game
