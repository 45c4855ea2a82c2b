/*
 * A button that shows a garment's picture, the colour of its rarity and how many there are.
 * ShowItem chooses between a real item and an empty place, and Fill builds a grid of such cells
 * and passes their clicks on with the item.
 */
#include "game/profile/ui/wardrobe/ClothesCell.h"

#include "game/core/AssetsSystem.h"
#include "game/core/Utils.h"
#include "game/profile/wardrobe/PersonSystem.h"
#include "game/ui/framework/UtilsUI.h"

namespace game {

ClothesCell::ClothesCell() {
    AddClass("clothes-cell empty");
    picture_ = &Add<engine::Element>();
    picture_->AddClass("clothes-picture");
    // The children let the pointer through, so that the cell itself gets the clicks.
    picture_->SetPicking(engine::Picking::Ignore);
    count_ = &Add<engine::Label>("", "clothes-count");
    count_->SetPicking(engine::Picking::Ignore);
}

void ClothesCell::ShowItem(const CosmeticItem& item, int count) {
    if (item.CaseId == 0) {
        ShowEmpty();
        // What he wears without it; his bare head is no picture.
        const bool isHat = item.Type == ItemCategory::Hat;
        // Has to follow ShowEmpty, which takes the picture away.
        picture_->SetBackgroundImage(isHat ? AssetsSystem::Instance()->GetMainMenuSpriteByName("hat")
                                           : PersonSystem::GetItemSprite(0, item.Type));
        return;
    }
    RemoveClass("empty");
    picture_->SetBackgroundImage(PersonSystem::GetItemSprite(item.CaseId, item.Type));
    SetBorderColor(Utils::HexToStyleColor(ItemRareColors::GetColors(item.Rare).second));
    // A count of 1 leaves the label blank, 3 writes "3".
    count_->SetText(count > 1 ? std::to_string(count) : "");
}

void ClothesCell::ShowEmpty() {
    AddClass("empty");
    picture_->SetBackgroundImage(nullptr);
    SetBorderColor(Utils::HexToStyleColor("#ADC7FF"));
    count_->SetText("");
}

void ClothesCell::Fill(engine::Element& list, const std::vector<CosmeticItem>& items,
                       const std::function<int(const CosmeticItem&)>& countOf,
                       const std::function<void(ClothesCell&, const CosmeticItem&)>& onClick) {
    list.Clear();
    auto& grid = list.Add<engine::Element>();
    grid.AddClass("clothes-grid");
    for (const CosmeticItem& item : items) {
        auto& cell = grid.Add<ClothesCell>();
        cell.name = "clothes-" + std::to_string(item.Index);
        cell.ShowItem(item, countOf(item));
        // The item and the callback are copied, as the caller's list may be gone by the time of
        // the click. The cell can be a reference, since the handler belongs to it.
        cell.OnClick(&cell, [&cell, item, onClick] { onClick(cell, item); });
    }
}

} // namespace game
