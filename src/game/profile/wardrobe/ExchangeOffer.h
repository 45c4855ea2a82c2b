#pragma once

#include "game/profile/wardrobe/CosmeticItem.h"

#include <array>
#include <optional>
#include <vector>

namespace game {

/// The five things that the player offers for a better one: all of one rarity, none of them legendary, and no
/// more of any than he has.
class ExchangeOffer {
public:
    static constexpr int kSize = 5;
    using Cells = std::array<std::optional<CosmeticItem>, kSize>;

    [[nodiscard]] const Cells& GetExchangeItems() const { return cells_; }
    [[nodiscard]] int Count() const;
    /// How many the player has beside those in the cells.
    [[nodiscard]] int FreeCount(const CosmeticItem& item) const;
    /// What may still be added.
    [[nodiscard]] std::vector<CosmeticItem> Choices() const;

    /// Into the first empty cell. False when it may not be.
    bool Add(const CosmeticItem& item);
    void Remove(int cell);
    void ClearExchangeItems() { cells_ = {}; }
    /// Sends a complete offer to the server and gives what was in it. The cells are empty then.
    std::vector<CosmeticItem> Send();

private:
    [[nodiscard]] bool IsWanted(const CosmeticItem& item) const;

    Cells cells_;
};

} // namespace game
