/*
 * Lays out, scrolls and draws a text that can be edited; what keys and pointer do is left to
 * `TextEditor`, which holds the caret, the selection and the composed text. A new value, style,
 * placeholder or line mode marks the layout as old, and `Block` makes it anew when drawing or
 * scrolling next asks for it. Multi-line text is moved by the scroller, a single line by
 * `sideways_`. The layout counts in window pixels, areas and offsets in units, so positions are
 * divided by the scale.
 */
#include "engine/ui/TextField.h"

#include "engine/base/Text.h"
#include "engine/render/Canvas.h"
#include "engine/ui/Panel.h"
#include "engine/ui/TextEditor.h"
#include "engine/ui/TextStyles.h"

#include <algorithm>

namespace engine {
namespace {

constexpr float kCaretWidth = 3;
constexpr Color kSelectionColor{0.25f, 0.6f, 1, 0.35f};

} // namespace

TextField::TextField() : editor_(std::make_unique<TextEditor>(*this)) {
    UseMeasure();
    scroller_ = AddPart<Scroller>("scroller", Axis::Vertical);
    scroller_->AddClass("text-scroller");
    scroller_->SetDisplay(Display::None);
    scroller_->OnChange({this, "scroll"}, [this] { Repaint(); });
    GrowOwnContent();
    SetFocusable(true);
    editor_->Connect();
    On<FocusEvent>({this, "caret"}, [this] { Blink(); });
    On<BlurEvent>({this, "caret"}, [this] {
        blink_.Stop();
        isCaretShown_ = false;
        Repaint();
    });
    On<WheelEvent>({this, "scroll"}, [this](WheelEvent& event) {
        const float before = scroller_->Value();
        // Positive turns go towards the top, so they are subtracted: one turn up leads from 100 to
        // 40.
        scroller_->SetValue(before - event.turns.y * 60);
        // At either end the value stays as it is and the event travels on, so that a scroll view
        // around the field can take it.
        if (scroller_->Value() != before)
            event.StopPropagation();
    });
}

// `TextEditor` is only declared in the header, and the `unique_ptr` needs the whole class to
// delete it.
TextField::~TextField() = default;

// Lights the caret at once and starts a fresh interval, so a restart gives it a full 530 ms before
// it goes dark.
void TextField::Blink() {
    isCaretShown_ = true;
    blink_.Stop();
    blink_ = Every(Milliseconds(530), [this] {
        isCaretShown_ = !isCaretShown_;
        Repaint();
    });
    Repaint();
}

// --- settings ---

void TextField::SetPlaceholder(std::string text) {
    ForgetTranslation("placeholder");
    placeholder_ = std::move(text);
    StyleChanged();
    Repaint();
}

void TextField::SetMaxLength(int length) {
    maxLength_ = length;
    SetValueWithoutNotify(value_);
}

void TextField::SetMultiline(bool isMultiline) {
    isMultiline_ = isMultiline;
    SetClass("multiline", isMultiline);
    StyleChanged();
    UpdateScroller();
}

void TextField::SetPassword(bool isPassword) {
    isPassword_ = isPassword;
    StyleChanged();
}

void TextField::SetScrollerVisibility(ScrollerVisibility visibility) {
    scrollerVisibility_ = visibility;
    UpdateScroller();
}

void TextField::ReadAttributes(const Attributes& attributes) {
    Field::ReadAttributes(attributes);
    if (attributes.Has("placeholder"))
        SetPlaceholder(attributes.Text("placeholder"));
    SetMultiline(attributes.Flag("multiline", isMultiline_));
    SetReadOnly(attributes.Flag("read-only", isReadOnly_));
    SetSelectable(attributes.Flag("selectable", isSelectable_));
    SetPassword(attributes.Flag("password", isPassword_));
    SetReplaced(attributes.Flag("replaced", isReplaced_));
    SetScrollerVisibility(
        attributes.Choice("vertical-scroller", {"auto", "always", "hidden"}, scrollerVisibility_));
    SetMaxLength(attributes.Whole("max-length", maxLength_));
    if (attributes.Has("value"))
        SetValueWithoutNotify(attributes.Text("value"));
}

// --- value and selection ---

std::string TextField::Allowed(std::string value) const {
    // A pasted "a\r\nb" becomes "a b" in a single line and keeps one break in a multi-line field.
    std::erase(value, '\r');
    if (!isMultiline_)
        std::replace(value.begin(), value.end(), '\n', ' ');
    return maxLength_ >= 0 ? text::Prefix16(value, static_cast<std::size_t>(maxLength_)) : value;
}

void TextField::ValueShown() {
    // The editor settles its caret first, and the layout is marked old before `UpdateScroller`
    // asks for the text's height and `KeepCaretInSight` for the caret's place.
    editor_->FollowValue();
    StyleChanged();
    MeasureAgain();
    UpdateScroller();
    if (!HasFocus())
        sideways_ = 0; // it is read from its beginning
    else if (!isMultiline_)
        KeepCaretInSight();
}

void TextField::Select(std::size_t from, std::size_t to) {
    editor_->Select(from, to);
}

std::string TextField::SelectedText() const {
    return value_.substr(editor_->SelectionStart(), editor_->SelectionEnd() - editor_->SelectionStart());
}

// --- text as it is shown ---

std::string TextField::ShownText() const {
    std::string shown = value_;
    if (isPassword_) {
        // One byte for a byte keeps positions right; the sign is one of the plainest.
        std::fill(shown.begin(), shown.end(), '*');
        return shown;
    }
    // Text being composed is shown at the caret but is not part of the value; the bound keeps
    // `insert` from throwing for a caret past the end.
    return shown.insert(std::min(editor_->Caret(), shown.size()), editor_->Composed());
}

void TextField::StyleChanged() {
    isBlockOld_ = true;
}

void TextField::LayoutChanged() {
    UpdateScroller();
    KeepCaretInSight();
}

// Lays the text out only if it was marked old or the width or scale differs. The text itself is
// not compared, so whoever changes what `ShownText` returns has to call `StyleChanged`. Needs a
// panel: `UpdateScroller` and `KeepCaretInSight` test for one first.
const TextBlock& TextField::Block() {
    const float scale = GetPanel()->Scale();
    const float width = isMultiline_ ? OwnContentArea().width * scale : -1;
    if (!isBlockOld_ && width == blockWidth_ && scale == blockScale_)
        return block_;
    isBlockOld_ = false;
    blockWidth_ = width;
    blockScale_ = scale;
    TextStyle look = MakeTextStyle(*this, scale);
    look.isRich = false;
    look.hasEllipsis = false;
    look.align = TextAlign::Left;
    look.wrap = isMultiline_ ? TextWrap::Words : TextWrap::None;
    GetPanel()->CountText();
    block_ = TextBlock(GetPanel()->GetFonts(), ShownText(), look, width);
    // Only the placeholder gets paler, as the block above is already made: alpha 1 becomes 0.45.
    look.color.a *= 0.45f;
    placeholderBlock_ = TextBlock(GetPanel()->GetFonts(), placeholder_, look, width);
    return block_;
}

Vec2 TextField::Measure(float /*maxWidth*/, float /*maxHeight*/) {
    if (!GetPanel())
        return {};
    constexpr float kUsualWidth = 10; // in font sizes
    const float size = Resolved(style::FontSize), line = size * Resolved(style::LineHeight);
    return {size * kUsualWidth, line * (isMultiline_ ? 3.0f : 1.0f)};
}

void TextField::UpdateScroller() {
    if (!GetPanel())
        return;
    const float height = OwnContentArea().height;
    const float hidden = isMultiline_ ? Block().Size().y / GetPanel()->Scale() - height : 0;
    // Text 300 high in an area of 200 hides 100. An overhang of up to one unit counts as none, so
    // that rounding doesn't bring up a scroller.
    scroller_->SetRange(hidden > 1 ? hidden : 0, height);
    const bool isShown = scrollerVisibility_ == ScrollerVisibility::Always ||
                         (scrollerVisibility_ == ScrollerVisibility::Auto && hidden > 1);
    scroller_->SetDisplay(DisplayIf(isMultiline_ && isShown));
}

void TextField::KeepCaretInSight() {
    Repaint();
    if (!GetPanel() || !HasFocus())
        return;
    const float scale = GetPanel()->Scale();
    const Vec2 caret = Block().PositionOf(editor_->Caret() + editor_->Composed().size()) * (1 / scale);
    const Rect area = OwnContentArea();
    if (isMultiline_) {
        const float line = Block().LineHeight() / scale, top = scroller_->Value();
        if (caret.y < top)
            scroller_->SetValue(caret.y);
        else if (caret.y + line > top + area.height)
            scroller_->SetValue(caret.y + line - area.height);
        return;
    }
    // Moves the line no further than needed: with a width of 100 and the caret at 150, an offset
    // of 0 becomes 53, which leaves room for the caret's own width. The limit `longest` then draws
    // a shortened text back, so that no empty room stays at its right.
    const float longest = std::max(0.0f, Block().Size().x / scale + kCaretWidth - area.width);
    sideways_ = std::clamp(sideways_, std::max(0.0f, caret.x + kCaretWidth - area.width), caret.x);
    sideways_ = std::min(sideways_, longest);
    if (isCaretShown_)
        Blink(); // it stays lit while it moves
}

void TextField::DrawContent(Canvas& canvas, float scale) {
    const Rect area = OwnContentArea();
    const TextBlock& block = Block();
    const float line = block.LineHeight() / scale;
    const float down = isMultiline_ ? -scroller_->Value() : (area.height - line) / 2;
    const Vec2 origin{area.x - (isMultiline_ ? 0 : sideways_), area.y + down};
    canvas.PushClip({area.x - 1, area.y, area.width + 2, area.height});
    if (value_.empty() && editor_->Composed().empty())
        canvas.DrawText(placeholderBlock_, {area.x, area.y + down});
    const std::size_t start = editor_->SelectionStart(), end = editor_->SelectionEnd();
    if (start != end) {
        const Vec2 from = block.PositionOf(start) * (1 / scale), to = block.PositionOf(end) * (1 / scale);
        for (float y = from.y; y <= to.y + 0.5f; y += line) {
            const float left = y <= from.y + 0.5f ? from.x : 0,
                        right = y + line > to.y + 0.5f ? to.x : area.width;
            canvas.FillRect({origin.x + left, origin.y + y, std::max(right - left, 1.0f), line},
                            kSelectionColor);
        }
    }
    canvas.DrawText(block, origin);
    if (isCaretShown_ && !isReadOnly_) {
        const Vec2 caret = block.PositionOf(editor_->Caret() + editor_->Composed().size()) * (1 / scale);
        canvas.FillRect({origin.x + caret.x, origin.y + caret.y + line * 0.12f, kCaretWidth, line * 0.76f},
                        Resolved(style::Color));
    }
    canvas.PopClip();
}

} // namespace engine
