#pragma once

#include "engine/ui/StyleTable.h"

struct YGNode;

namespace engine {

/// Tells the layout engine the new value of one of the properties that it cares for.
void ApplyToLayout(YGNode* node, StyleProperty property, const StyleValue& value);

} // namespace engine
