/*
 * Turns the key, text, composition and pointer events of a text field into moves of the caret,
 * selections and new values. caret_ and anchor_ are byte offsets into the UTF-8 value; the
 * selection lies between them and is empty when they are equal. Moves end in Select, edits in
 * Change, which hands the new value to the field and sets isChanging_ meanwhile, so that
 * FollowValue keeps the caret. isUntouched_ stands for a text selected as a whole by
 * SelectForReplacing, until the next selection, press or blur.
 */
#include "engine/ui/TextEditor.h"

#include "engine/base/Text.h"
#include "engine/ui/Clipboard.h"
#include "engine/ui/Panel.h"
#include "engine/ui/TextField.h"

#include <algorithm>
#include <utility>

namespace engine {

// The handlers hold `this`, so the editor must stay at its address for as long as they can be
// called.
void TextEditor::Connect() {
    const HandlerKey key{&field_, "edit"};
    field_.On<KeyDownEvent>(key, [this](KeyDownEvent& event) { HandleKey(event); });
    field_.On<TextInputEvent>(key, [this](TextInputEvent& event) {
        composed_.clear();
        Insert(event.text);
        event.StopPropagation();
    });
    field_.On<TextComposeEvent>(key, [this](TextComposeEvent& event) {
        composed_ = field_.isReadOnly_ ? "" : event.text;
        field_.isBlockOld_ = true;
        field_.Repaint();
    });
    field_.On<FocusEvent>(key, [this] {
        if (field_.isReplaced_)
            SelectForReplacing();
    });
    field_.On<PointerDownEvent>(key, [this](PointerDownEvent& event) {
        // The first press after SelectForReplacing only uses up the flag; otherwise it would set
        // the caret and lose the selection. The next press works as usual.
        if (std::exchange(isUntouched_, false))
            return;
        isDragging_ = field_.isSelectable_;
        HandlePointer(event, false);
    });
    field_.On<PointerMoveEvent>(key, [this](PointerMoveEvent& event) {
        if (!isDragging_)
            return;
        HandlePointer(event, true);
        event.StopPropagation();
    });
    field_.On<PointerUpEvent>(key, [this] { isDragging_ = false; });
    field_.On<BlurEvent>(key, [this] {
        composed_.clear();
        // The caret stays where it was; only the selection goes.
        anchor_ = caret_;
        isUntouched_ = false;
    });
}

std::size_t TextEditor::Next(std::size_t position) const {
    if (position < field_.value_.size())
        text::NextCodePoint(field_.value_, position);
    return position;
}

// UTF-8 is walked from the start up to the position. In "aé" from 3, the steps begin at 0 and 1,
// so the result is 1; from 0 it stays 0.
std::size_t TextEditor::Previous(std::size_t position) const {
    std::size_t before = 0;
    for (std::size_t at = 0; at < position;) {
        before = at;
        text::NextCodePoint(field_.value_, at);
    }
    return before;
}

void TextEditor::Clamp() {
    const auto clamp = [&](std::size_t position) {
        position = std::min(position, field_.value_.size());
        // Bytes of the form 10xxxxxx continue a character, so the position moves back to its first
        // byte: 2 in "aé" becomes 1. The end of the value is a valid place and is not read.
        while (position > 0 && position < field_.value_.size() &&
               (static_cast<unsigned char>(field_.value_[position]) & 0xc0) == 0x80)
            --position;
        return position;
    };
    caret_ = clamp(caret_);
    anchor_ = clamp(anchor_);
}

void TextEditor::FollowValue() {
    // During an edit of its own the caret was already chosen by Change. Other new values select
    // everything again if the field is still untouched, or else move the caret to the end, in a
    // read-only field to the start.
    if (isChanging_)
        return Clamp();
    if (isUntouched_)
        return SelectForReplacing();
    caret_ = anchor_ = field_.isReadOnly_ ? 0 : field_.value_.size();
}

void TextEditor::SelectForReplacing() {
    Select(0, field_.value_.size());
    // Must follow Select, which clears the flag.
    isUntouched_ = true;
}

void TextEditor::Select(std::size_t from, std::size_t to) {
    isUntouched_ = false;
    anchor_ = from;
    caret_ = to;
    Clamp();
    field_.KeepCaretInSight();
}

void TextEditor::MoveTo(std::size_t position, bool extendsSelection) {
    Select(extendsSelection && field_.isSelectable_ ? anchor_ : position, position);
}

void TextEditor::Erase(std::size_t from, std::size_t to) {
    // An empty range also covers Backspace at the start and Delete at the end, where Previous and
    // Next return the position itself.
    if (field_.isReadOnly_ || from >= to)
        return;
    std::string value = field_.value_;
    value.erase(from, to - from);
    Change(std::move(value), from);
}

void TextEditor::Change(std::string value, std::size_t caret) {
    // Set before the value, so that a FollowValue run by SetValue clamps the new caret and not the
    // old one. The last line reads caret_ again to keep such a correction.
    caret_ = anchor_ = caret;
    isChanging_ = true;
    field_.SetValue(std::move(value));
    isChanging_ = false;
    Select(caret_, caret_);
}

void TextEditor::Insert(const std::string& inserted) {
    if (field_.isReadOnly_ || inserted.empty())
        return;
    const std::string before = field_.value_.substr(0, SelectionStart()),
                      after = field_.value_.substr(SelectionEnd());
    std::string fitting = inserted;
    if (field_.maxLength_ >= 0) {
        // What does not fit is cut from the new text, not from the old one's end.
        const auto taken = text::Length16(before) + text::Length16(after),
                   all = static_cast<std::size_t>(field_.maxLength_);
        // With a limit of 5 and "cd" selected in "abcd", inserting "wxyz" leaves room for 5 - 2 =
        // 3: the value becomes "abwxy" with the caret at 5. The comparison keeps the unsigned
        // difference from wrapping when the old text is already too long.
        fitting = text::Prefix16(fitting, all > taken ? all - taken : 0);
    }
    Change(before + fitting + after, before.size() + fitting.size());
}

std::size_t TextEditor::LineAway(int lines) const {
    const TextBlock& block = field_.Block();
    const Vec2 at = block.PositionOf(caret_);
    const float y = at.y + (static_cast<float>(lines) + 0.5f) * block.LineHeight();
    if (y < 0)
        return 0;
    return y >= block.Size().y ? field_.value_.size() : block.IndexAt({at.x, y});
}

// The result says whether the key is a known shortcut, not whether it did something, so an empty
// copy still uses up the key. A password is neither copied nor cut; in a read-only field, cutting
// copies but Erase removes nothing.
bool TextEditor::HandleShortcut(Key key) {
    const std::string selected = field_.SelectedText();
    switch (key) {
    case Key::A:
        if (field_.isSelectable_)
            Select(0, field_.value_.size());
        return true;
    case Key::C:
    case Key::X:
        if (!selected.empty() && !field_.isPassword_) {
            Clipboard::Set(selected);
            if (key == Key::X)
                Erase(SelectionStart(), SelectionEnd());
        }
        return true;
    case Key::V:
        Insert(Clipboard::Get());
        return true;
    default:
        return false;
    }
}

void TextEditor::HandleKey(KeyDownEvent& event) {
    const bool hasSelection = caret_ != anchor_;
    const bool isMultiline = field_.isMultiline_;
    bool isUsed = true;
    switch (event.key) {
    case Key::Left:
        // Without Shift, a selection collapses to its edge and the caret goes no further: with 2
        // to 5 selected, Left leads to 2 and Right to 5.
        MoveTo(hasSelection && !event.hasShift ? SelectionStart() : Previous(caret_), event.hasShift);
        break;
    case Key::Right:
        MoveTo(hasSelection && !event.hasShift ? SelectionEnd() : Next(caret_), event.hasShift);
        break;
    case Key::Up:
        MoveTo(isMultiline ? LineAway(-1) : 0, event.hasShift);
        break;
    case Key::Down:
        MoveTo(isMultiline ? LineAway(1) : field_.value_.size(), event.hasShift);
        break;
    case Key::Home:
        MoveTo(0, event.hasShift);
        break;
    case Key::End:
        MoveTo(field_.value_.size(), event.hasShift);
        break;
    case Key::Backspace:
        hasSelection ? Erase(SelectionStart(), SelectionEnd()) : Erase(Previous(caret_), caret_);
        break;
    case Key::Delete:
        hasSelection ? Erase(SelectionStart(), SelectionEnd()) : Erase(caret_, Next(caret_));
        break;
    case Key::PageUp:
    case Key::PageDown: {
        // Scrolls by the visible height and leaves the caret where it is.
        const float page = field_.ContentArea().height;
        field_.Vertical().SetValue(field_.Vertical().Value() + (event.key == Key::PageDown ? page : -page));
        break;
    }
    case Key::Return:
    case Key::KeypadEnter:
        if (isMultiline) {
            Insert("\n");
        } else {
            SubmitEvent submit;
            field_.Send(submit);
            isUsed = false; // windows may listen for the key itself
        }
        break;
    default:
        // Other keys are passed on unused; the text they type arrives as a TextInputEvent.
        isUsed = event.hasControl && HandleShortcut(event.key);
    }
    if (isUsed)
        event.StopPropagation();
}

void TextEditor::HandlePointer(const PointerEvent& event, bool extendsSelection) {
    const Rect area = field_.OwnContentArea();
    const float scale = field_.GetPanel()->Scale();
    // Subtracting the corner less the scroll adds the scroll: a local y of 30 with the area at 10
    // and 50 scrolled gives 70. Times a scale of 2, the block is asked at 140.
    const Vec2 inText =
        field_.ToLocal(event.position) -
        Vec2{area.x - field_.sideways_, area.y - (field_.isMultiline_ ? field_.Vertical().Value() : 0)};
    MoveTo(field_.value_.empty() ? 0 : field_.Block().IndexAt(inText * scale), extendsSelection);
}

} // namespace engine
