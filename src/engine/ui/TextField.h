#pragma once

#include "engine/render/TextBlock.h"
#include "engine/ui/ScrollView.h"

#include <cstddef>
#include <string>

namespace engine {

class TextEditor;

/// A text that the player types. Return sends a `SubmitEvent`, or breaks the line in a multi-line field.
class TextField : public Field<std::string> {
public:
    TextField();
    ~TextField() override;

    /// Shown while the field is empty.
    void SetPlaceholder(std::string text);
    /// In 16-bit units, as the game's peers count. Negative: any length.
    void SetMaxLength(int length);
    void SetReadOnly(bool isReadOnly) { isReadOnly_ = isReadOnly; }
    void SetMultiline(bool isMultiline);
    /// Off: the player can't mark anything, as in a text that is only read.
    void SetSelectable(bool isSelectable) { isSelectable_ = isSelectable; }
    void SetPassword(bool isPassword);
    /// For a value that is replaced rather than continued: all of it is selected when the field gets the
    /// focus.
    void SetReplaced(bool isReplaced) { isReplaced_ = isReplaced; }

    /// Byte positions in the value.
    void Select(std::size_t from, std::size_t to);
    [[nodiscard]] std::string SelectedText() const;

    /// Of a multi-line field: its value is the offset of the text.
    [[nodiscard]] Scroller& Vertical() { return *scroller_; }
    void SetScrollerVisibility(ScrollerVisibility visibility);

    [[nodiscard]] std::string_view TypeName() const override { return "TextField"; }
    [[nodiscard]] bool TakesText() const override { return !isReadOnly_; }

protected:
    void
    ReadAttributes(const Attributes& attributes) override; // value, placeholder, max-length, multiline, …
    [[nodiscard]] std::string Allowed(std::string value) const override;
    void ValueShown() override;
    void DrawContent(Canvas& canvas, float scale) override;
    Vec2 Measure(float maxWidth, float maxHeight) override;
    void StyleChanged() override;
    void LayoutChanged() override;

private:
    friend class TextEditor;
    [[nodiscard]] std::string ShownText() const; // dots for a password
    /// The text as it is drawn, in pixels of the window.
    const TextBlock& Block();
    void KeepCaretInSight();
    void UpdateScroller();
    void Blink();

    std::unique_ptr<TextEditor> editor_;
    std::shared_ptr<Scroller> scroller_;
    ScrollerVisibility scrollerVisibility_ = ScrollerVisibility::Auto;
    std::string placeholder_;
    TextBlock block_;
    TextBlock placeholderBlock_;
    float blockWidth_ = -1; // which width they were made for
    float blockScale_ = 0;
    bool isBlockOld_ = true;
    float sideways_ = 0; // how far a single line is moved, in units
    ScheduledCall blink_;
    bool isCaretShown_ = false;
    int maxLength_ = -1;
    bool isReadOnly_ = false;
    bool isMultiline_ = false;
    bool isSelectable_ = true;
    bool isPassword_ = false;
    bool isReplaced_ = false;
};

} // namespace engine
