#pragma once

#include "engine/base/DateTime.h"
#include "engine/base/Event.h"
#include "engine/scene/Component.h"
#include "game/Namespaces.h"
#include "game/records/Records.h"

#include <string>

namespace game {

/// One day of the gifts' cycle.
struct DailyGiftNew {
    DailyGiftType Type{};
    std::string BaitName;
    int Value = 0; // silver, gold or pieces of bait
};

inline namespace Systems {

/// One gift a day, in a cycle of fourteen. Days are counted by the server's clock: whoever shows the gift
/// asks for the time. Both windows of the gift claim it here.
class DailyGiftSystem : public engine::Component {
public:
    static constexpr int kDays = 14;

    [[nodiscard]] static DailyGiftSystem* Instance();

    /// By position, from 0; the nearest one for a position outside the cycle.
    [[nodiscard]] const DailyGiftNew& GetDailyGiftData(int dayIndex) const;
    /// The number of the day to claim, 1 to 14.
    [[nodiscard]] int CurrentDay() const;
    /// Server time of the last claim.
    [[nodiscard]] engine::DateTime LastGiftGetted() const;
    [[nodiscard]] bool CanAcceptGift() const;
    /// Until the next gift; nothing or less when it is due.
    [[nodiscard]] engine::TimeSpan TimeLeft() const;
    /// False when it isn't time yet.
    bool AcceptGift();

    void Started() override;

    /// Is a gift waiting? The menu shows it, once the tutorial is over. Asks again when the next one is due.
    void CheckDailyRewardNotification();

private:
    void Give(const DailyGiftNew& gift);
    engine::Routine AskWhenDue(engine::TimeSpan left);
    void AddBait(const std::string& name, int count);

    engine::RoutineHandle nextCheck_;
    engine::Connections connections_;
};

} // namespace Systems
} // namespace game
