#pragma once

#include <string>

namespace game {

/// A text with tags that appears letter by letter: every beginning of it is a proper text of its own.
class TypedText {
public:
    explicit TypedText(std::string text = {});

    [[nodiscard]] const std::string& Full() const { return full_; }
    /// Without the tags, in 16-bit units. A `<` that is never closed ends the count.
    [[nodiscard]] int VisibleCharacters() const { return visible_; }
    /// The first visible characters with their tags, all closed.
    [[nodiscard]] std::string Prefix(int visibleCharacters) const;

private:
    std::string full_;
    int visible_ = 0;
};

} // namespace game
