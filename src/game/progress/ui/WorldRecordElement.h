#pragma once

#include "engine/ui/Label.h"
#include "game/Namespaces.h"

namespace game::UI::Components {

/// A world record as a row that a layout document fills: my_FishName, my_PlayerName, my_FishWeight,
/// my_LocationName.
class WorldRecordElement : public engine::Element {
public:
    WorldRecordElement();

    engine::Label& ValueFishName;
    engine::Label& ValuePlayerName;
    engine::Label& ValueFishWeight;
    engine::Label& ValueLocationName;

protected:
    void ReadAttributes(const engine::Attributes& attributes) override;
};

} // namespace game::UI::Components
