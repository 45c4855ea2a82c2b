#pragma once

#include "engine/render/TextBlock.h"
#include "engine/ui/Element.h"

#include <string>

namespace engine {

/// A text. Wraps where its place ends, unless the style says `white-space: nowrap`. Understands <b>, <i>,
/// <size=20> and <color=#ff0000>; hand texts that other players wrote through `text::EscapeMarkup`.
class Label : public Element {
public:
    explicit Label(std::string text = {}, const std::string& classes = {});

    void SetText(std::string text);
    [[nodiscard]] const std::string& Text() const { return text_; }
    /// Off: tags are shown as they stand.
    void SetRich(bool isRich);

    [[nodiscard]] std::string_view TypeName() const override { return "Label"; }

protected:
    void ReadAttributes(const Attributes& attributes) override;
    void DrawContent(Canvas& canvas, float scale) override;
    Vec2 Measure(float maxWidth, float maxHeight) override;
    void StyleChanged() override;
    void LayoutChanged() override;

private:
    friend class Panel;
    [[nodiscard]] TextStyle MakeStyle(float scale) const;

    std::string text_;
    std::string key_; // of a text that follows the language
    bool isRich_ = true;
    TextBlock block_;        // as it is drawn
    Vec2 blockArea_{-1, -1}; // which area it was made for
    float blockScale_ = 0;
};

} // namespace engine
