/*
 * Builds one category tile, a background holding a picture and a label, that clicks with a sound.
 */
#include "game/economy/ui/EquipmentCategoryElement.h"

#include "game/core/Shortcuts.h"
#include "game/ui/framework/UtilsUI.h"

namespace game::UI::Components {

EquipmentCategoryElement::EquipmentCategoryElement()
    : Bg(Add<Element>()), Img(Bg.Add<Element>()), Label(Bg.Add<engine::Label>()) {
    AddClass("cursor-b");
    Bg.AddClass("shop-item-category");
    Img.AddClass("shop-item-category-img");
    Label.AddClass("shop-item-category-label");
    UtilsUI::SetPickingModeIgnoreRecursiveChildren(*this);
    OnClick({this, "sound"}, [] { PlaySound("uiclick"); });
}

} // namespace game::UI::Components
