/*
 * Builds one line of text from an item's fields; the invariant culture keeps the number format
 * independent of the player's language, and absent optional texts come out empty.
 */
#include "game/profile/CollectionRecords.h"

#include "engine/base/Culture.h"

namespace game {

std::string CollectionItem::ToString() const {
    // Spells flags as words, where std::to_string would give 1 and 0.
    const auto flag = [](bool value) { return value ? "True" : "False"; };
    return "CollectionItem: ItemId=" + std::to_string(itemId) +
           ", CollectionId=" + std::to_string(collectionId) + ", Quantity=" + std::to_string(quantity) +
           ", Slot=" + slot + ", Rarity=" + rarity +
           ", BaseDropChance=" + engine::Culture::Invariant().Format(baseDropChance) +
           ", ExchangeGroup=" + exchangeGroup.value_or("") + ", BonusJson=" + bonusJson.value_or("") +
           ", IsFrozen=" + flag(isFrozen) + ", IsEquipped=" + flag(isEquipped);
}

} // namespace game
