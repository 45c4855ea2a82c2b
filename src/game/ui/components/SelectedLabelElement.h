#pragma once

#include "engine/ui/Label.h"
#include "game/Namespaces.h"

namespace game::UI::Components {

/// A line of a list with a marker before its text.
class SelectedLabelElement : public engine::Element {
public:
    SelectedLabelElement();

    engine::Element& Img;
    engine::Label& Label;

    void Select();
    void Deselect();
};

} // namespace game::UI::Components
