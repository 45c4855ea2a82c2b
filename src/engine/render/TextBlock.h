#pragma once

#include "engine/base/Color.h"
#include "engine/base/Geometry.h"

#include <memory>
#include <string>

namespace engine {

class Fonts;
class Image;

enum class TextAlign { Left, Centre, Right };
enum class TextWrap { None, Words };

/// How a text looks. Sizes are pixels of the target.
struct TextStyle {
    float size = 24;
    int weight = 500; // 400 regular, 500 medium, 700 bold, 800 extra bold
    bool isItalic = false;
    Color color = kWhite;
    float outlineWidth = 0;
    Color outlineColor = kBlack;
    Vec2 shadowOffset;
    Color shadowColor = kTransparent;
    TextAlign align = TextAlign::Left;
    TextWrap wrap = TextWrap::None;
    bool hasEllipsis = false; // "…" where the text is cut
    bool isRich = true;       // understands <b>, <i>, <size=…>, <color=…>
    float lineHeight = 1.3f;  // in font sizes
    float tagScale = 1;       // pixels for one unit of a <size=…>
    friend bool operator==(const TextStyle&, const TextStyle&) = default;
};

/// A text measured and broken into lines; draw it with `Canvas::DrawText`. Cheap to copy. Needs no canvas.
class TextBlock {
public:
    TextBlock() = default;
    /// Without a width limit (`maxWidth` < 0) only line feeds break. `maxHeight` < 0: all lines are kept.
    TextBlock(Fonts& fonts, std::string text, const TextStyle& style, float maxWidth = -1,
              float maxHeight = -1);

    /// Of the lines; an outline stands out by its width on all sides.
    [[nodiscard]] Vec2 Size() const;
    [[nodiscard]] bool IsEmpty() const;
    /// For plain texts: where the character at a byte position begins (top of its line), and the way back.
    [[nodiscard]] Vec2 PositionOf(std::size_t byteIndex) const;
    [[nodiscard]] std::size_t IndexAt(Vec2 position) const;
    [[nodiscard]] float LineHeight() const;

    struct Layout;

private:
    friend class Canvas;
    friend class TextureCache;
    std::shared_ptr<const Layout> layout_;
};

} // namespace engine
