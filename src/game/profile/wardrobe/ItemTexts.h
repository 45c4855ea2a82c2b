#pragma once

#include <cstdint>
#include <optional>
#include <string>

namespace game {

struct CollectionItem;

/// What a piece of clothing is and does, in the player's words.
struct ItemTexts {
    /// "Makes fish bite sooner by 4%"; nothing for an item without a bonus.
    [[nodiscard]] static std::optional<std::string> Bonus(const CollectionItem& item);
    /// In the player's language; empty for an unknown collection.
    [[nodiscard]] static std::string CollectionName(std::int64_t collectionId);
};

} // namespace game
