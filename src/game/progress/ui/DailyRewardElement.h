/*
 * Declares the tile for one day of the gift calendar; its parts are bound by element name, and
 * SetData takes the day, reward, picture and both state flags together.
 */
#pragma once

#include "engine/ui/Label.h"
#include "engine/ui/Ref.h"
#include "game/Namespaces.h"

#include <string>

namespace game::UI::Components {

/// One day of the daily gifts as a tile.
class DailyRewardElement : public engine::Element {
public:
    DailyRewardElement();
    void SetData(int day, const std::string& reward, engine::SpritePtr icon, bool isClaimed,
                 bool isCurrentDay);

private:
    // Each Ref pairs this tile with an element name, so the names must match the layout.
    engine::Ref<engine::Label> dayLabel{this, "day-label"};
    engine::Ref<engine::Label> rewardLabel{this, "reward-label"};
    engine::Ref<engine::Element> rewardIcon{this, "reward-icon"};
    engine::Ref<engine::Element> checkmark{this, "checkmark"};
    engine::Ref<engine::Element> arrowUp{this, "arrow-up"};
    engine::Ref<engine::Element> arrowDown{this, "arrow-down"};
    engine::Ref<engine::Element> background{this, "reward-bg"};
};

} // namespace game::UI::Components
