#pragma once

#include "engine/render/Image.h"
#include "engine/render/TextBlock.h"

namespace engine {

/// The picture of a measured text, `TextMargin` wider on all sides than the text itself.
Image PaintText(const TextBlock::Layout& layout);
/// What outline and shadow need beyond the text.
int TextMargin(const TextBlock::Layout& layout);

} // namespace engine
