#pragma once

#include "engine/ui/Label.h"
#include "game/Namespaces.h"

namespace game::UI::Components {

/// A place in the seasonal event's ranking; its window writes the labels.
class LeaderboardElement : public engine::Element {
public:
    LeaderboardElement();

    engine::Label& PlayerRank;
    engine::Label& PlayerName;
    engine::Label& PlayerScore;
};

} // namespace game::UI::Components
