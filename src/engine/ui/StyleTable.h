#pragma once

#include "engine/ui/Style.h"

#include <array>
#include <utility>
#include <vector>

namespace engine {

/// A value for every property.
using StyleTable = std::array<StyleValue, static_cast<std::size_t>(StyleProperty::Count)>;

/// What a change of a property makes necessary.
enum class StyleEffect {
    None,
    Place,  // drawn elsewhere or otherwise, with the same picture
    Paint,  // a new picture
    Text,   // the text is measured again
    Layout, // the layout engine must know
};

const StyleTable& InitialStyle();
bool IsInherited(StyleProperty property);
StyleEffect EffectOf(StyleProperty property);

using Declarations = std::vector<std::pair<StyleProperty, StyleValue>>;

/// What the style sheets say of one element; shared by all that match the same rules.
struct MatchedStyle {
    Declarations declarations; // each property once

    [[nodiscard]] const StyleValue* Find(StyleProperty property) const {
        for (const auto& [id, value] : declarations)
            if (id == property)
                return &value;
        return nullptr;
    }
};

} // namespace engine
