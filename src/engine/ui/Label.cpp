/*
 * Measures and draws a text. Both go through BlockFor, which keeps a few laid-out blocks in made_
 * so that the same text isn't laid out again for each request. Blocks are in scaled pixels, while
 * Measure and DrawContent take and give unscaled sizes. Whatever changes the text or its looks
 * must clear made_.
 */
#include "engine/ui/Label.h"

#include "engine/render/Canvas.h"
#include "engine/ui/Panel.h"
#include "engine/ui/TextStyles.h"

namespace engine {

Label::Label(std::string text, const std::string& classes) : text_(std::move(text)) {
    AddClass(classes);
    UseMeasure();
}

void Label::SetText(std::string text) {
    // Text set by code cuts the tie to a translation; ReadAttributes calls ShowText instead and
    // leaves it.
    ForgetTranslation("text");
    ShowText(std::move(text));
}

void Label::ShowText(std::string text) {
    if (text_ == text)
        return;
    text_ = std::move(text);
    made_.clear();
    MeasureAgain();
}

void Label::SetRich(bool isRich) {
    isRich_ = isRich;
    made_.clear();
    MeasureAgain();
}

void Label::ReadAttributes(const Attributes& attributes) {
    Element::ReadAttributes(attributes);
    if (attributes.Has("text"))
        ShowText(attributes.Text("text"));
    if (attributes.Has("rich"))
        SetRich(attributes.Flag("rich", true));
}

void Label::StyleChanged() {
    made_.clear();
}

TextStyle MakeTextStyle(const Element& element, float scale) {
    TextStyle result;
    result.size = element.Resolved(style::FontSize) * scale;
    result.tagScale = scale;
    result.weight = static_cast<int>(element.Resolved(style::FontWeight));
    result.color = element.Resolved(style::Color);
    result.lineHeight = element.Resolved(style::LineHeight);
    result.outlineWidth = element.Resolved(style::TextOutlineWidth) * scale;
    result.outlineColor = element.Resolved(style::TextOutlineColor);
    result.shadowOffset = element.Resolved(style::TextShadowOffset) * scale;
    result.shadowColor = element.Resolved(style::TextShadowColor);
    // Anchors count row by row, three to a row, so the remainder is the column: anchor 5 gives
    // column 2.
    result.align = static_cast<TextAlign>(static_cast<int>(element.Resolved(style::TextAnchor)) % 3);
    result.wrap =
        element.Resolved(style::WhiteSpace) == WhiteSpace::Normal ? TextWrap::Words : TextWrap::None;
    result.hasEllipsis = element.Resolved(style::TextOverflow) == TextOverflow::Ellipsis;
    return result;
}

TextStyle Label::MakeStyle(float scale) const {
    TextStyle result = MakeTextStyle(*this, scale);
    result.isRich = isRich_;
    return result;
}

// The area is in scaled pixels, with a negative side for no limit. The reference holds until the
// next call, which may add or drop blocks.
const TextBlock& Label::BlockFor(Vec2 area, float scale) {
    for (const auto& made : made_) {
        if (made.scale != scale)
            continue;
        // One that was not broken serves for every place that holds it.
        const Vec2 size = made.block.Size();
        // An unbroken block 80 wide serves a place 100 wide, but not one 60 wide. The small
        // allowances keep rounding from forcing a new layout.
        const bool isWhole = made.area.x < 0 && (area.x < 0 || size.x <= area.x + 0.5f) &&
                             (area.y < 0 || size.y <= area.y + 1);
        if (isWhole || made.area == area)
            return made.block;
    }
    // Drops the oldest, so no more than three are kept.
    if (made_.size() >= 3)
        made_.erase(made_.begin());
    GetPanel()->CountText();
    made_.push_back(
        {area, scale, TextBlock(GetPanel()->GetFonts(), text_, MakeStyle(scale), area.x, area.y)});
    return made_.back().block;
}

Vec2 Label::Measure(float maxWidth, float /*maxHeight*/) {
    if (!GetPanel())
        return {};
    const float scale = GetPanel()->Scale();
    // Laid out unbroken first, and a second time only when too wide. At scale 2 with a limit of
    // 100, a block of 300 exceeds 200.5 and is made again for 200.
    Vec2 size = BlockFor({-1, -1}, scale).Size();
    if (maxWidth >= 0 && size.x > maxWidth * scale + 0.5f)
        size = BlockFor({maxWidth * scale, -1}, scale).Size();
    return size * (1 / scale);
}

void Label::DrawContent(Canvas& canvas, float scale) {
    if (text_.empty())
        return;
    const Rect area = OwnContentArea();
    const bool isCut = Now(style::TextOverflow) == TextOverflow::Ellipsis;
    // The height matters only for an ellipsis. Without one it stays open, so the block that
    // Measure made can be used again.
    const auto& block = BlockFor({area.width * scale, isCut ? area.height * scale : -1}, scale);
    const Vec2 size = block.Size() * (1 / scale);
    const int anchor = static_cast<int>(Now(style::TextAnchor));
    // Shares of the free space before the text. Anchor 5 gives 1 and 0.5: right edge, middle row.
    // Centred text 60 wide in an area of 100 starts 20 in.
    const Vec2 share{static_cast<float>(anchor % 3) / 2, static_cast<float>(anchor / 3) / 2};
    canvas.DrawText(block,
                    {area.x + (area.width - size.x) * share.x, area.y + (area.height - size.y) * share.y});
}

} // namespace engine
