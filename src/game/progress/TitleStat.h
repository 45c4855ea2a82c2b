#pragma once

#include "game/records/Enums.h"

namespace game {

/// How far the player is on the way to a title.
struct TitleStat {
    PlayerTitle Title{};
    int CurrentValue = 0;
    int TargetValue = 0;

    template <typename Visitor>
    void Visit(Visitor&& visit) {
        visit("Title", Title);
        visit("CurrentValue", CurrentValue);
        visit("TargetValue", TargetValue);
    }
};

} // namespace game
