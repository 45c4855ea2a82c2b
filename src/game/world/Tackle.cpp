/*
 * Gives the kind of the rod in use, and Float when there is none.
 */
#include "game/world/Tackle.h"

#include "game/economy/InventoryData.h"

namespace game {

RodType Tackle::GetCurrentRodType() const {
    return Rod ? Rod->GetRodType() : RodType::Float;
}

} // namespace game
