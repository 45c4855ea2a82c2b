#pragma once

#include "engine/render/TextBlock.h"

namespace engine {

class Element;

/// An element's text styles in pixels of the window.
TextStyle MakeTextStyle(const Element& element, float scale);

} // namespace engine
