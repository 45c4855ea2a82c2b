#pragma once

#include "engine/render/TextBlock.h"
#include "engine/ui/Element.h"

#include <string>
#include <vector>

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
    [[nodiscard]] bool HasOwnContent() const override { return !text_.empty(); }

private:
    void ShowText(std::string text);
    [[nodiscard]] TextStyle MakeStyle(float scale) const;
    /// The text broken for a width (negative: any), in pixels. Kept as long as nothing changes.
    const TextBlock& BlockFor(Vec2 area, float scale);

    std::string text_;
    bool isRich_ = true;
    struct Made {
        Vec2 area;
        float scale = 0;
        TextBlock block;
    };
    std::vector<Made> made_; // the last few
};

} // namespace engine
