#pragma once

#include "engine/ui/UiEvents.h"

#include <cstddef>
#include <string>

namespace engine {

class TextField;

/// The caret and the selection of a text field, and what keys and pointer do with them. Positions are bytes
/// of the value, always between two characters.
class TextEditor {
public:
    explicit TextEditor(TextField& field) : field_(field) {}

    void Connect();
    void Select(std::size_t from, std::size_t to);
    /// After a new value: one that the program set is continued at its end.
    void FollowValue();

    [[nodiscard]] std::size_t Caret() const { return caret_; }
    [[nodiscard]] std::size_t SelectionStart() const { return caret_ < anchor_ ? caret_ : anchor_; }
    [[nodiscard]] std::size_t SelectionEnd() const { return caret_ < anchor_ ? anchor_ : caret_; }
    [[nodiscard]] const std::string& Composed() const { return composed_; }

private:
    void HandleKey(KeyDownEvent& event);
    bool HandleShortcut(Key key);
    void HandlePointer(const PointerEvent& event, bool extendsSelection);
    void SelectForReplacing();
    void Insert(const std::string& text);
    void Change(std::string value, std::size_t caret);
    void Clamp();
    void Erase(std::size_t from, std::size_t to);
    void MoveTo(std::size_t position, bool extendsSelection);
    [[nodiscard]] std::size_t Next(std::size_t position) const;
    [[nodiscard]] std::size_t Previous(std::size_t position) const;
    [[nodiscard]] std::size_t LineAway(int lines) const;

    TextField& field_;
    std::size_t caret_ = 0;
    std::size_t anchor_ = 0;
    std::string composed_; // by an input method, at the caret
    bool isDragging_ = false;
    bool isChanging_ = false;  // by the player's hand
    bool isUntouched_ = false; // since the field got the focus: a click leaves all selected
};

} // namespace engine
