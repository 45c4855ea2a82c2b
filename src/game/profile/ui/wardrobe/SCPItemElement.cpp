/*
 * Builds a cell for one thing a case may hold, filled once from its record and not updated later.
 */
#include "game/profile/ui/wardrobe/SCPItemElement.h"

#include "engine/base/Culture.h"
#include "engine/ui/Label.h"
#include "game/core/Shortcuts.h"
#include "game/core/Utils.h"
#include "game/platform/OrvexSDK.h"
#include "game/profile/CollectionRecords.h"
#include "game/profile/wardrobe/PersonSystem.h"

namespace game::UI::UIWindows::Scripts::Components {

SCPItemElement::SCPItemElement(const CollectionItem& item) {
    AddClass("collection-item-cell");
    SetBorderColor(Utils::HexToStyleColor(ItemRareColors::GetColors(item.rarity).second));
    auto& picture = Add<engine::Element>();
    picture.AddClass("clothes-picture");
    picture.SetBackgroundImage(
        PersonSystem::GetItemSprite(static_cast<int>(item.collectionId), MapSlotToCategory(item.slot)));
    Add<engine::Label>(LocalText(item.slot), "collection-item-label");
    // The chance is printed as it stands, not multiplied by 100: 12 reads "12%".
    Add<engine::Label>(OrvexSDK::Culture().Format(item.baseDropChance) + "%", "scp-item-percent");
    // Runs after the last child was added, so that the pointer meets the cell and not its parts.
    for (const auto& child : Children())
        child->SetPicking(engine::Picking::Ignore);
}

} // namespace game::UI::UIWindows::Scripts::Components
