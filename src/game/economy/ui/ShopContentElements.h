#pragma once

#include "engine/ui/Label.h"
#include "game/Namespaces.h"

namespace game::UI::Components {

/// A category of the older tackle shop.
class ShopContentTypeElement : public engine::Element {
public:
    ShopContentTypeElement();

    int Id = 0;
    bool IsSelected = false;
    engine::Element& TypeImage;
    engine::Label& TypeName;
};

/// An item of the older tackle shop: name, value and price.
class ShopContentValueElement : public engine::Element {
public:
    ShopContentValueElement();

    int Id = 0;
    bool IsSelected = false;
    engine::Label& ValueName;
    engine::Label& ValueChanged;
    engine::Label& ValuePrice;

protected:
    void ReadAttributes(const engine::Attributes& attributes) override; // my_Name, my_ChangedValue, my_Price
};

} // namespace game::UI::Components
