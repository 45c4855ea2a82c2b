/*
 * Tagged text becomes a flat list of runs, each with its full look and its byte position in the
 * source. The parser walks from one angle bracket to the next and keeps a stack of looks, where
 * each entry already includes everything open beneath it. Opening copies the top entry and changes
 * one property; closing rebuilds the entries above the one removed. The bottom entry has no tag
 * name and stays, so there is always a look to read.
 */
#include "engine/render/RichText.h"

#include "engine/base/Text.h"

#include <algorithm>
#include <charconv>

namespace engine {
namespace {

struct Tag {
    std::string name;
    std::string value;
    bool isClosing = false;
};

constexpr std::string_view kKnown[] = {"b", "i", "size", "color", "br"};

/// `body` is what stands between the angle brackets.
std::optional<Tag> ReadTag(std::string_view body) {
    Tag tag;
    if (body.starts_with('/')) {
        tag.isClosing = true;
        body.remove_prefix(1);
    }
    const auto equals = body.find('=');
    tag.name = text::ToLower(text::Trim(body.substr(0, equals)));
    if (tag.name.ends_with('/'))
        tag.name.pop_back();
    if (std::find(std::begin(kKnown), std::end(kKnown), tag.name) == std::end(kKnown))
        return std::nullopt;
    if (equals != std::string_view::npos) {
        tag.value = text::Trim(body.substr(equals + 1));
        std::erase_if(tag.value, [](char c) { return c == '"' || c == '\''; });
    }
    return tag;
}

struct Look {
    std::string tag;
    RichRun run; // with everything that is open at this depth
};

void Open(std::vector<Look>& open, const Tag& tag) {
    Look look{tag.name, open.back().run};
    if (tag.name == "b")
        look.run.isBold = true;
    if (tag.name == "i")
        look.run.isItalic = true;
    // A colour or size that can't be read changes nothing, but the entry is still pushed, so that
    // its closing tag finds its own partner and doesn't close an outer one.
    if (tag.name == "color")
        if (const auto color = Color::Parse(tag.value))
            look.run.color = color;
    float size = 0;
    if (tag.name == "size" &&
        std::from_chars(tag.value.data(), tag.value.data() + tag.value.size(), size).ec == std::errc{} &&
        size > 0 && size < 500)
        look.run.size = size;
    open.push_back(std::move(look));
}

/// Also closes a tag that was not opened last, without closing those opened after it.
void Close(std::vector<Look>& open, const std::string& name) {
    const auto found =
        std::find_if(open.rbegin(), open.rend(), [&](const Look& look) { return look.tag == name; });
    if (found == open.rend())
        return;
    const auto position = static_cast<std::size_t>(open.rend() - found) - 1;
    // The entries above the closed one are put back on top of what is left. In "<b><i>x</b>y" the
    // italic entry had inherited bold; rebuilt on the bottom entry it keeps only its own italic,
    // so "y" is italic and not bold.
    std::vector<Look> rest(open.begin() + static_cast<std::ptrdiff_t>(position) + 1, open.end());
    open.resize(position);
    for (auto& look : rest) {
        const RichRun& below = open.back().run;
        RichRun run = look.run;
        if (look.tag != "b")
            run.isBold = below.isBold;
        if (look.tag != "i")
            run.isItalic = below.isItalic;
        if (look.tag != "size")
            run.size = below.size;
        if (look.tag != "color")
            run.color = below.color;
        open.push_back({look.tag, run});
    }
}

} // namespace

std::vector<RichRun> ParseRichText(std::string_view source) {
    std::vector<RichRun> runs;
    std::vector<Look> open{{"", {}}};
    const auto append = [&](std::string_view piece, std::size_t start) {
        if (piece.empty())
            return;
        RichRun run = open.back().run;
        run.text = piece;
        run.start = start;
        runs.push_back(std::move(run));
    };
    // `begin` is where the text not yet appended starts, `search` where the next bracket is looked
    // for. In "1 < 2 <b>x" the first bracket gives no known tag, so only `search` moves on, and "1
    // < 2 " is later appended in one piece.
    std::size_t begin = 0, search = 0;
    while (true) {
        const auto left = source.find('<', search);
        const auto right = left == std::string_view::npos ? left : source.find('>', left);
        if (right == std::string_view::npos)
            break;
        const auto tag = ReadTag(source.substr(left + 1, right - left - 1));
        if (!tag) {
            search = left + 1;
            continue;
        }
        append(source.substr(begin, left - begin), begin);
        if (tag->name == "br")
            append("\n", left);
        else if (tag->isClosing || (tag->value.empty() && (tag->name == "size" || tag->name == "color")))
            Close(open, tag->name);
        else
            Open(open, *tag);
        begin = search = right + 1;
    }
    append(source.substr(begin), begin);
    return runs;
}

} // namespace engine
