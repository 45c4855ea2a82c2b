#pragma once

#include "engine/render/Image.h"
#include "engine/render/TextBlock.h"

namespace engine {

/// The picture of a measured text, `TextMargin` wider on all sides than the text itself. In white when the
/// text has one colour only, to be tinted.
Image PaintText(const TextBlock::Layout& layout);
/// What outline and shadow need beyond the text.
int TextMargin(const TextBlock::Layout& layout);
/// Whether the picture has its colours already.
bool HasOwnColours(const TextBlock::Layout& layout);
Color TextColour(const TextBlock::Layout& layout);

} // namespace engine
