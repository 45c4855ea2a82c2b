/*
 * Text is laid out here into placed pieces, and positions in it are translated to byte indices and
 * back. The text is first cut into atoms that are not broken unless they are too long for a line;
 * these are then set into lines from left to right, given heights, shortened with dots if the
 * style wants it, and aligned. The steps share one `Layout` and depend on this order, as each
 * reads what the one before it wrote. Pieces stay sorted by line throughout, which the shortening
 * relies on.
 */
#include "engine/render/TextBlock.h"

#include "engine/base/Text.h"
#include "engine/render/RichText.h"
#include "engine/render/TextLayout.h"

#include <algorithm>
#include <cctype>
#include <cmath>

namespace engine {
namespace {

using Layout = TextBlock::Layout;
using Piece = Layout::Piece;

constexpr char32_t kZeroWidthSpace = 0x200b, kWordJoiner = 0x2060, kJoiner = 0x200d, kTextForm = 0xfe0e,
                   kPictureForm = 0xfe0f;

constexpr std::size_t kMostBytes = 40'000; // of a text: nobody reads more at once
constexpr std::size_t kLongestPiece = 200; // bytes: cutting a longer one to the line's end takes too long

/// Only another program's mistake is longer. Cut between two characters.
std::string Readable(std::string text) {
    std::size_t end = std::min(text.size(), kMostBytes);
    // Bytes of the form 10xxxxxx continue a UTF-8 character. If a three-byte character starts at
    // byte 39,999, the cut at 40,000 would split it, so the end steps back to 39,999.
    while (end > 0 && end < text.size() && (static_cast<unsigned char>(text[end]) & 0xc0) == 0x80)
        --end;
    text.resize(end);
    return text;
}

// One unit for line filling. Neighbouring words stay together unless the later one has
// `mayBreakBefore`, so a word in several looks, such as "fi<b>sh</b>", is several atoms but wraps
// as one.
struct Atom {
    enum class Kind { Word, Space, LineFeed } kind = Kind::Word;
    Piece piece;
    bool mayBreakBefore = false;
};

/// Japanese may break between any two of its characters.
bool IsIdeographic(char32_t c) {
    return (c >= 0x2e80 && c < 0xa000) || (c >= 0xf900 && c < 0xfb00) || (c >= 0xff00 && c < 0xfff0);
}
/// What must not begin a line.
bool ClosesSentence(char32_t c) {
    constexpr std::u32string_view kClosing =
        U"、。，．！？）」』】〕：；ー…‥々ぁぃぅぇぉっゃゅょァィゥェォッャュョ";
    return kClosing.find(c) != std::u32string_view::npos;
}
/// A line may end with the hyphen of "Black-bass", not with that of "FinForce-1" or "-5".
bool JoinsWords(std::string_view before, char32_t next) {
    // Any byte or character from 0x80 up counts as a letter, since the byte before the hyphen may
    // be the tail of a longer UTF-8 character.
    const auto isLetter = [](char32_t c) { return c >= 0x80 || std::isalpha(static_cast<int>(c)) != 0; };
    return before.size() > 1 && before.ends_with('-') &&
           isLetter(static_cast<unsigned char>(before[before.size() - 2])) && isLetter(next);
}
bool ContinuesPicture(char32_t c) {
    return c == kPictureForm || c == kJoiner || (c >= 0x1f3fb && c <= 0x1f3ff) || c == 0x20e3 ||
           (c >= 0xe0020 && c <= 0xe007f);
}
bool IsRegionalLetter(char32_t c) {
    return c >= 0x1f1e6 && c <= 0x1f1ff;
}

/// Cuts a text into what can't be broken.
class AtomMaker {
public:
    // The style is kept by reference and must outlive the maker.
    AtomMaker(Fonts& fonts, const TextStyle& style) : fonts_(fonts), style_(style) {}

    void Add(const RichRun& run) {
        Fonts::Face face;
        // `tagScale` applies only to sizes from tags: with a scale of 1.5, <size=20> gives 30,
        // while the style's own size is used as it is. Faces have whole sizes, at least 1.
        face.size =
            std::max(1, static_cast<int>(std::round(run.size ? *run.size * style_.tagScale : style_.size)));
        face.weight = run.isBold ? std::max(700, style_.weight) : style_.weight;
        face.isItalic = run.isItalic || style_.isItalic;
        for (std::size_t position = 0; position < run.text.size();) {
            const std::size_t start = position;
            const char32_t c = text::NextCodePoint(run.text, position);
            AddCharacter(c, std::string_view(run.text).substr(start, position - start), run, face,
                         run.start + start);
        }
        // The next run may have another face, so it can't continue this atom. `mayBreak_` is left
        // alone, so the end of a run is not by itself a place to break.
        FinishAtom();
    }
    std::vector<Atom> Take() { return std::move(atoms_); }

private:
    void AddCharacter(char32_t c, std::string_view bytes, const RichRun& run, Fonts::Face face,
                      std::size_t start) {
        // These characters leave no piece behind. A zero-width space does allow a break before
        // what follows; dropping the carriage return makes "\r\n" a single line feed.
        if (c == kZeroWidthSpace || c == kWordJoiner || c == kTextForm || c == '\r') {
            if (c == kZeroWidthSpace)
                FinishAtom(), mayBreak_ = true;
            return;
        }
        const bool wasJoined = isJoined_;
        isJoined_ = c == kJoiner;
        // A flag is two regional letters. The count of letters in a row tells whether this one is
        // the second of a pair, so four in a row become two flags and not one long picture.
        const bool isFlagEnd = IsRegionalLetter(c) && regionalLetters_ % 2 == 1;
        regionalLetters_ = IsRegionalLetter(c) ? regionalLetters_ + 1 : 0;
        const bool isOpenPicture = isOpen_ && atoms_.back().piece.face.isEmoji;
        // Modifiers, whatever follows a joiner, and the second half of a flag go into the open
        // picture, so that the sequence is measured and drawn as one.
        if (isOpenPicture && (ContinuesPicture(c) || wasJoined || isFlagEnd)) {
            atoms_.back().piece.text += bytes;
            return;
        }
        if (c == kPictureForm || c == kJoiner)
            return;
        face.isEmoji = fonts_.IsEmoji(c);
        const auto kind = c == '\n'               ? Atom::Kind::LineFeed
                          : c == ' ' || c == '\t' ? Atom::Kind::Space
                                                  : Atom::Kind::Word;
        const bool isAlone = kind != Atom::Kind::Word || face.isEmoji || IsIdeographic(c);
        const bool isAfterHyphen = isOpen_ && !isAlone && JoinsWords(atoms_.back().piece.text, c);
        // A character joins the open word only if none of the reasons to split applies. Past
        // `kLongestPiece` a new atom starts without leave to break, so the parts still count as
        // one word when lines are filled.
        if (isOpen_ && !isAlone && !atoms_.back().piece.face.isEmoji && !isAfterIdeograph_ &&
            !isAfterHyphen && atoms_.back().piece.text.size() < kLongestPiece) {
            atoms_.back().piece.text += bytes;
            return;
        }
        FinishAtom();
        Atom atom;
        atom.kind = kind;
        atom.piece = {c == '\t' ? "    " : std::string(bytes), face, run.color, 0, 0, 0, start};
        // In "Black-bass" the "b" may start a line because of the hyphen. An ideographic full stop
        // may not, whatever stands before it, so it stays with the character it follows.
        atom.mayBreakBefore =
            !ClosesSentence(c) &&
            (mayBreak_ || isAfterHyphen || (isAlone && kind == Atom::Kind::Word) || isAfterIdeograph_);
        atoms_.push_back(std::move(atom));
        isOpen_ = kind == Atom::Kind::Word;
        mayBreak_ = kind != Atom::Kind::Word;
        isAfterIdeograph_ = isAlone && kind == Atom::Kind::Word;
    }
    void FinishAtom() { isOpen_ = false; }

    Fonts& fonts_;
    const TextStyle& style_;
    std::vector<Atom> atoms_;
    bool isOpen_ = false;
    bool isJoined_ = false;
    bool mayBreak_ = true;
    bool isAfterIdeograph_ = false;
    int regionalLetters_ = 0;
};

/// The longest beginning, in bytes, that fits; at least one character when `takesOne`.
std::size_t FittingPrefix(Fonts& fonts, const Piece& piece, float width, bool takesOne) {
    std::size_t fitting = 0;
    for (std::size_t position = 0; position < piece.text.size();) {
        text::NextCodePoint(piece.text, position);
        const bool fits = fonts.Width(piece.face, std::string_view(piece.text).substr(0, position)) <= width;
        if (!fits && !(takesOne && fitting == 0))
            break;
        fitting = position;
        if (!fits)
            break;
    }
    return fitting;
}

/// Fills lines from left to right.
class LineMaker {
public:
    // There is a line from the start, so even an empty text has one and `lines.back()` is valid.
    LineMaker(Layout& layout, float maxWidth) : layout_(layout), maxWidth_(maxWidth) {
        layout_.lines.emplace_back();
    }

    void Place(std::vector<Atom>& atoms) {
        // A negative width means no limit.
        const bool wraps = layout_.style.wrap == TextWrap::Words && maxWidth_ >= 0;
        for (std::size_t i = 0; i < atoms.size();) {
            if (atoms[i].kind == Atom::Kind::LineFeed) {
                layout_.lines.back().end = atoms[i].piece.start;
                StartLine(atoms[i].piece.start + 1);
                ++i;
                continue;
            }
            // Collects the words that must stay together, so that the decision to wrap is made on
            // their joint width.
            std::size_t end = i + 1;
            while (end < atoms.size() && atoms[end].kind == Atom::Kind::Word &&
                   atoms[i].kind == Atom::Kind::Word && !atoms[end].mayBreakBefore)
                ++end;
            float width = 0;
            for (std::size_t k = i; k < end; ++k)
                width += atoms[k].piece.width =
                    layout_.fonts->Width(atoms[k].piece.face, atoms[k].piece.text);
            const bool isSpace = atoms[i].kind == Atom::Kind::Space;
            // Spaces never cause a wrap; they may hang over the right edge. Half a unit of
            // tolerance absorbs rounding: with a limit of 100 and `x_` at 70, a word of 30.4 stays
            // and one of 31 moves down. At the start of a line wrapping would only leave an empty
            // one.
            if (wraps && !isSpace && x_ > 0 && x_ + width > maxWidth_ + 0.5f)
                StartLine(atoms[i].piece.start);
            for (; i < end; ++i)
                PlaceOne(std::move(atoms[i].piece), isSpace, wraps);
        }
        layout_.lines.back().end = layout_.text.size();
    }

private:
    void StartLine(std::size_t start) {
        if (layout_.lines.back().end == 0)
            layout_.lines.back().end = start;
        layout_.lines.emplace_back();
        layout_.lines.back().start = start;
        x_ = 0;
    }
    void PlaceOne(Piece piece, bool isSpace, bool wraps) {
        // A word longer than the line is cut where it must be.
        while (wraps && !isSpace && piece.width > maxWidth_ + 0.5f) {
            // With a limit of 100, a word of 25 characters, each 10 wide, becomes lines of 100,
            // 100 and 50. In the middle of a line the cut may be 0; then nothing is put there and
            // the next pass, at the line's start, takes at least one character.
            const std::size_t cut = FittingPrefix(*layout_.fonts, piece, maxWidth_ - x_, x_ == 0);
            if (cut >= piece.text.size())
                break;
            Piece rest = piece;
            rest.text.erase(0, cut);
            // Moves with the cut, so that the rest still points to its own bytes in the source.
            rest.start += cut;
            rest.width = layout_.fonts->Width(rest.face, rest.text);
            piece.text.resize(cut);
            if (cut > 0) {
                piece.width = layout_.fonts->Width(piece.face, piece.text);
                Put(std::move(piece), isSpace);
            }
            StartLine(rest.start);
            piece = std::move(rest);
        }
        Put(std::move(piece), isSpace);
    }
    void Put(Piece piece, bool isSpace) {
        piece.x = x_;
        piece.line = static_cast<int>(layout_.lines.size()) - 1;
        x_ += piece.width;
        // Spaces move `x_` but not the line's width. A space between words is counted once the
        // next word is put; trailing ones don't count, so they don't disturb alignment.
        if (!isSpace)
            layout_.lines.back().width = x_;
        layout_.pieces.push_back(std::move(piece));
    }

    Layout& layout_;
    float maxWidth_;
    float x_ = 0;
};

/// Heights and baselines. Capital letters stand in the middle of their line.
void SetHeights(Layout& layout) {
    std::vector<float> sizes(layout.lines.size(), 0);
    for (const auto& piece : layout.pieces)
        sizes[static_cast<std::size_t>(piece.line)] =
            std::max(sizes[static_cast<std::size_t>(piece.line)], static_cast<float>(piece.face.size));
    constexpr float kHalfCapital = 0.365f;
    float top = 0;
    layout.width = 0;
    for (std::size_t i = 0; i < layout.lines.size(); ++i) {
        auto& line = layout.lines[i];
        // The largest face decides the line's height; a line without pieces takes the style's
        // size. With size 20 and a line height of 1.2, the line is 24 high and its baseline lies
        // at round(12 + 7.3) = 19 below its top.
        const float size = sizes[i] > 0 ? sizes[i] : layout.style.size;
        line.top = top;
        line.height = std::round(size * layout.style.lineHeight);
        line.baseline = std::round(top + line.height / 2 + size * kHalfCapital);
        top += line.height;
        layout.width = std::max(layout.width, line.width);
    }
    layout.height = top;
}

/// Shortens a line so that dots fit after it. Three plain ones: the single sign stands too high in Japanese
/// fonts.
void EndWithEllipsis(Layout& layout, int line, float maxWidth) {
    auto& pieces = layout.pieces;
    const std::string ellipsis = "...";
    // Works from the end of the piece list, so the line must be the last one that has pieces. A
    // piece of which nothing fits beside the dots is dropped and the one before it tried; the
    // line's first piece is kept, if need be as dots alone. A line without pieces gets no dots.
    while (!pieces.empty() && pieces.back().line == line) {
        Piece& last = pieces.back();
        const float mark = layout.fonts->Width(last.face, ellipsis);
        const float room = maxWidth < 0 ? last.width : maxWidth - last.x - mark;
        const bool isFirst = pieces.size() == 1 || pieces[pieces.size() - 2].line != line;
        // A picture is kept whole or not at all, since cutting between its characters would change
        // it.
        const std::size_t kept = last.width <= room  ? last.text.size()
                                 : last.face.isEmoji ? 0
                                                     : FittingPrefix(*layout.fonts, last, room, false);
        if (kept == 0 && !isFirst) {
            pieces.pop_back();
            continue;
        }
        last.text.resize(kept);
        while (last.text.ends_with(' '))
            last.text.pop_back();
        last.text += ellipsis;
        last.width = layout.fonts->Width(last.face, last.text);
        layout.lines[static_cast<std::size_t>(line)].width = last.x + last.width;
        return;
    }
}

void CutToFit(Layout& layout, float maxWidth, float maxHeight) {
    // Without wrapping, each line that is too wide is shortened by itself and the height is not
    // looked at. With wrapping, whole lines are dropped from the bottom and only the last one kept
    // gets dots.
    if (layout.style.wrap == TextWrap::None) {
        for (int line = 0; maxWidth >= 0 && line < static_cast<int>(layout.lines.size()); ++line) {
            if (layout.lines[static_cast<std::size_t>(line)].width <= maxWidth + 0.5f)
                continue;
            // Pieces of later lines step aside: the line is shortened from its end.
            const auto next = std::find_if(layout.pieces.begin(), layout.pieces.end(),
                                           [&](const Piece& piece) { return piece.line > line; });
            std::vector<Piece> later(std::make_move_iterator(next),
                                     std::make_move_iterator(layout.pieces.end()));
            layout.pieces.erase(next, layout.pieces.end());
            EndWithEllipsis(layout, line, maxWidth);
            layout.pieces.insert(layout.pieces.end(), std::make_move_iterator(later.begin()),
                                 std::make_move_iterator(later.end()));
        }
        return;
    }
    if (maxHeight < 0 || layout.height <= maxHeight + 1)
        return;
    // The first line stays even if it is too high. With lines of 24 and a limit of 50, two are
    // kept: they end at 48, the third would end at 72.
    std::size_t kept = 1;
    while (kept < layout.lines.size() && layout.lines[kept].top + layout.lines[kept].height <= maxHeight + 1)
        ++kept;
    if (kept == layout.lines.size())
        return;
    std::erase_if(layout.pieces, [&](const Piece& piece) { return piece.line >= static_cast<int>(kept); });
    layout.lines.resize(kept);
    EndWithEllipsis(layout, static_cast<int>(kept) - 1, maxWidth);
}

void AlignLines(Layout& layout) {
    if (layout.style.align == TextAlign::Left)
        return;
    // Lines are aligned within the widest line, not within the width allowed. Beside a line of
    // 100, one of 60 moves by 20 when centred and by 40 when set to the right.
    const float share = layout.style.align == TextAlign::Centre ? 0.5f : 1;
    for (auto& piece : layout.pieces)
        piece.x +=
            std::round((layout.width - layout.lines[static_cast<std::size_t>(piece.line)].width) * share);
}

} // namespace

TextBlock::TextBlock(Fonts& fonts, std::string text, const TextStyle& style, float maxWidth,
                     float maxHeight) {
    auto layout = std::make_shared<Layout>();
    // Only the address is kept, and it is used again when positions are looked up, so the fonts
    // must outlive the block.
    layout->fonts = &fonts;
    layout->style = style;
    layout->text = Readable(std::move(text));
    AtomMaker maker(fonts, layout->style);
    if (style.isRich) {
        for (const auto& run : ParseRichText(layout->text))
            maker.Add(run);
    } else {
        RichRun run;
        run.text = layout->text;
        maker.Add(run);
    }
    auto atoms = maker.Take();
    LineMaker(*layout, maxWidth).Place(atoms);
    SetHeights(*layout);
    if (style.hasEllipsis) {
        CutToFit(*layout, maxWidth, maxHeight);
        // Shortening changes line widths and may remove the largest piece of a line, so sizes are
        // worked out again before alignment uses them.
        SetHeights(*layout);
    }
    AlignLines(*layout);
    layout_ = std::move(layout);
}

Vec2 TextBlock::Size() const {
    return layout_ ? Vec2{layout_->width, layout_->height} : Vec2{};
}

bool TextBlock::IsEmpty() const {
    // Trailing spaces have no width in a line, so a text of nothing but spaces counts as empty
    // too.
    return !layout_ || layout_->width <= 0;
}

float TextBlock::LineHeight() const {
    return layout_ ? layout_->lines.front().height : 0;
}

Vec2 TextBlock::PositionOf(std::size_t byteIndex) const {
    if (!layout_)
        return {};
    std::size_t line = layout_->lines.size() - 1;
    while (line > 0 && layout_->lines[line].start > byteIndex)
        --line;
    Vec2 position{0, layout_->lines[line].top};
    for (const auto& piece : layout_->pieces) {
        // Later pieces overwrite the result, so the last one that starts at or before the index
        // wins. An index inside a tag lands at the end of the piece before it: in "<b>ab</b>c",
        // index 5 gives the right edge of "ab".
        if (piece.line != static_cast<int>(line) || piece.start > byteIndex)
            continue;
        const std::size_t inside = std::min(byteIndex - piece.start, piece.text.size());
        position.x = piece.x + (inside == piece.text.size()
                                    ? piece.width
                                    : layout_->fonts->Width(piece.face, piece.text.substr(0, inside)));
    }
    return position;
}

std::size_t TextBlock::IndexAt(Vec2 position) const {
    if (!layout_)
        return 0;
    std::size_t line = 0;
    while (line + 1 < layout_->lines.size() && position.y >= layout_->lines[line + 1].top)
        ++line;
    // The line's start, measured from the left edge, is the first candidate and the answer for a
    // line without pieces. Then the edges of all characters compete, and on a tie the earlier one
    // stays. With two characters 10 wide from x = 0, a position of 14 is nearest to the edge at
    // 10, between them.
    std::size_t best = layout_->lines[line].start;
    float nearest = std::abs(position.x);
    for (const auto& piece : layout_->pieces) {
        if (piece.line != static_cast<int>(line))
            continue;
        for (std::size_t at = 0; at <= piece.text.size();) {
            const float x = piece.x + layout_->fonts->Width(piece.face, piece.text.substr(0, at));
            if (std::abs(position.x - x) < nearest) {
                nearest = std::abs(position.x - x);
                best = piece.start + at;
            }
            if (at == piece.text.size())
                break;
            text::NextCodePoint(piece.text, at);
        }
    }
    return best;
}

} // namespace engine
