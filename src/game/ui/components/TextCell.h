#pragma once

#include "engine/ui/Label.h"

#include <string>

namespace game {

/// Part of a row built in code: a text in its own style that leaves the pointer to the row.
inline engine::Label& AddTextCell(engine::Element& row, const std::string& style,
                                  const std::string& text = {}) {
    auto& label = row.Add<engine::Label>(text);
    label.SetInlineStyle(style);
    label.SetPicking(engine::Picking::Ignore);
    return label;
}

} // namespace game
