#pragma once

#include "engine/ui/Label.h"
#include "engine/ui/Ref.h"
#include "game/Namespaces.h"

namespace game {

struct WorldRecordData;

inline namespace UI {
inline namespace Components {

/// A world record as a row of the older window: the fish, its holder, and on what and where it was caught.
class WorldRecordElementV2 : public engine::Element {
public:
    WorldRecordElementV2();
    void Set(const WorldRecordData& record);

private:
    engine::Ref<engine::Element> FishImg{this, "fish-img"};
    engine::Ref<engine::Label> FishName{this, "fish-name"};
    engine::Ref<engine::Label> FishWeight{this, "fish-weight"};
    engine::Ref<engine::Label> PlayerName{this, "player-name"};
    engine::Ref<engine::Element> BaitImg{this, "bait-img"};
    engine::Ref<engine::Label> BaitName{this, "bait-name"};
    engine::Ref<engine::Label> LocationName{this, "location-name"};
    engine::Ref<engine::Label> Date{this, "date"};
};

} // namespace Components
} // namespace UI
} // namespace game
