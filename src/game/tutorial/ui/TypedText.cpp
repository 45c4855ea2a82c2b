/*
 * Measures tagged text and cuts it into beginnings that stay well formed. Walk is the single
 * reader behind both: the constructor uses it to count visible units, Prefix to copy up to a
 * limit. Note keeps the stack of open tags from which Prefix adds the missing closing ones.
 */
#include "game/tutorial/ui/TypedText.h"

#include "engine/base/Text.h"

#include <functional>
#include <vector>

namespace game {
namespace {

using engine::text::Trim;

/// Calls with each tag, and with each character and its length in 16-bit units, until one of them returns
/// false.
void Walk(const std::string& text, const std::function<void(const std::string&)>& onTag,
          const std::function<bool(const std::string&, int)>& onCharacter) {
    for (std::size_t at = 0; at < text.size();) {
        if (text[at] == '<') {
            const auto end = text.find('>', at);
            if (end == std::string::npos)
                return;
            onTag(text.substr(at, end - at + 1));
            at = end + 1;
            continue;
        }
        const auto start = at;
        const char32_t character = engine::text::NextCodePoint(text, at);
        // Characters above 0xFFFF take a surrogate pair in UTF-16, hence two units.
        if (!onCharacter(text.substr(start, at - start), character > 0xFFFF ? 2 : 1))
            return;
    }
}

std::string NameOfTag(const std::string& content) {
    // Cuts at the first space, slash or equals sign, so color=red gives color.
    return Trim(Trim(content).substr(0, Trim(content).find_first_of("\t\n\r /=")));
}

void Note(const std::string& tag, std::vector<std::string>& open) {
    const std::string content = Trim(tag.substr(1, tag.size() - 2));
    if (content.starts_with('/')) {
        // Only a closing tag that matches the innermost open one, in the same case, pops the
        // stack.
        if (!open.empty() && open.back() == NameOfTag(content.substr(1)))
            open.pop_back();
        return;
    }
    const std::string name = NameOfTag(content);
    // Self-closing tags and line breaks have no content to close, so they are not remembered.
    if (!name.empty() && !content.ends_with('/') && engine::text::ToLower(name) != "br")
        open.push_back(name);
}

} // namespace

TypedText::TypedText(std::string text) : full_(std::move(text)) {
    Walk(
        full_, [](const auto&) {},
        [this](const auto&, int units) {
            visible_ += units;
            return true;
        });
}

std::string TypedText::Prefix(int visibleCharacters) const {
    std::string prefix;
    std::vector<std::string> open;
    int taken = 0;
    if (visibleCharacters <= 0)
        return prefix;
    Walk(
        full_,
        [&](const std::string& tag) {
            Note(tag, open);
            prefix += tag;
        },
        [&](const std::string& character, int units) {
            prefix += character;
            taken += units;
            // Stops once the limit is reached. For a bold Hi and a limit of 1, the opening tag and
            // H are copied, and the loop below closes the bold. A pair is never split, so a limit
            // of 1 can yield two units.
            return taken < visibleCharacters;
        });
    for (; !open.empty(); open.pop_back())
        prefix += "</" + open.back() + ">";
    return prefix;
}

} // namespace game
