#pragma once

#include "engine/ui/Button.h"
#include "game/profile/wardrobe/CosmeticItem.h"

#include <functional>
#include <vector>

namespace game {

/// A piece of clothing with a border in the colour of its rarity.
class ClothesCell : public engine::Button {
public:
    ClothesCell();

    /// `count` is written from 2 on. An item of collection 0 is an empty place.
    void ShowItem(const CosmeticItem& item, int count = 1);
    void ShowEmpty();

    /// Fills `list` with a cell for each item.
    static void Fill(engine::Element& list, const std::vector<CosmeticItem>& items,
                     const std::function<int(const CosmeticItem&)>& countOf,
                     const std::function<void(ClothesCell&, const CosmeticItem&)>& onClick);

private:
    engine::Element* picture_;
    engine::Label* count_;
};

} // namespace game
