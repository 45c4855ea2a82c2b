#pragma once

#include "game/records/Enums.h"

#include <memory>
#include <vector>

namespace game {

struct InventoryData;
class Tackle;

/// In the order of `Tackle::Slots`.
enum class TackleSlot { Rod, Reel, Line, Hook, Bait };

/// What fits to a rod, and how it gets there: into the slot, out of the other tackle, into the server's
/// table.
class TackleFitting {
public:
    using Item = std::shared_ptr<InventoryData>;

    /// What of the player's things fits to a slot; without a tackle: of a float rod.
    [[nodiscard]] static std::vector<Item> ItemsFor(const Tackle* tackle, TackleSlot slot);
    /// Takes the line out of the water first. False when the player no longer has the item.
    static bool Fit(Tackle& tackle, TackleSlot slot, const Item& item);
    /// For good. A fight with it ends first, as when the line is cut.
    static void ThrowAway(Item item);
    /// Everything goes back into the bag.
    static void TakeOff(Tackle& tackle);
    /// Which rods a hook or a bait is for.
    [[nodiscard]] static RodType HookType(const InventoryData& hook);
    [[nodiscard]] static RodType BaitType(const InventoryData& bait);
};

} // namespace game
