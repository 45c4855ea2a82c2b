/*
 * Checks how marked-up text is split into runs, and how a TextBlock breaks, cuts and measures them
 * with the game's real fonts. Since widths depend on the fonts, most tests compare: a height
 * divided by the line height gives the number of lines, and one text's width is set against
 * another's. The parser is tested alone, through a short notation for its runs.
 */
#include "engine/render/TextBlock.h"
#include "engine/base/Files.h"
#include "engine/render/Fonts.h"
#include "engine/render/RichText.h"
#include "engine/render/TextLayout.h"

#include "engine/base/Text.h"

#include <gtest/gtest.h>

using namespace engine;

namespace {

/// Runs as "text" with b, i, s and c for what is on, between bars.
std::string Describe(const std::string& source) {
    std::string result;
    for (const auto& run : ParseRichText(source)) {
        result += result.empty() ? "" : "|";
        result += run.text + "/" + (run.isBold ? "b" : "") + (run.isItalic ? "i" : "") +
                  (run.size ? "s" : "") + (run.color ? "c" : "");
    }
    return result;
}

class TextBlockTest : public testing::Test {
protected:
    Files files{{GAME_ASSETS}};
    Fonts fonts{files};
    TextStyle wrapped = [] {
        TextStyle style;
        style.wrap = TextWrap::Words;
        return style;
    }();

    static std::vector<std::string> Lines(const TextBlock::Layout& layout) {
        std::vector<std::string> lines(layout.lines.size());
        for (const auto& piece : layout.pieces)
            lines[static_cast<std::size_t>(piece.line)] += piece.text;
        for (auto& line : lines)
            line = text::Trim(line);
        return lines;
    }
};

} // namespace

TEST(RichText, ForgivesWhatPeopleWrite) {
    struct Case {
        const char* source;
        const char* runs;
    };
    // Tags may overlap: in the third case the colour ends while the size goes on. A size tag
    // without a value ends the size, a closing tag without an opening one vanishes but splits the
    // run, and unknown tags stay as text. A known tag with a bad value is dropped without effect.
    const Case cases[] = {
        {"plain", "plain/"},
        {"a<b>b</b>c", "a/|b/b|c/"},
        {"<color=red>a<size=20>b</color>c</size>d", "a/c|b/sc|c/s|d/"},
        {"<color=\"#ff0000\">never closed", "never closed/c"},
        {"<size=14>small<size>large", "small/s|large/"},
        {"stray</b> end", "stray/| end/"},
        {"1 < 2 <3> <unknown>x", "1 < 2 <3> <unknown>x/"},
        {"<size=abc>x</size><color=nothing>y", "x/|y/"},
        {"<b", "<b/"},
        {"", ""},
    };
    for (const auto& [source, runs] : cases)
        EXPECT_EQ(Describe(source), runs) << source;
    EXPECT_EQ(ParseRichText(text::EscapeMarkup("<b>x")).size(), 1u) << "another player's text opens no tag";
}

TEST_F(TextBlockTest, BreaksBetweenWordsAndBetweenJapaneseSigns) {
    const auto lines = [&](const std::string& text, float width) {
        const TextBlock block(fonts, text, wrapped, width);
        EXPECT_LE(block.Size().x, width + 1) << text;
        // The lines are of equal height, so the quotient is their number.
        return block.Size().y / block.LineHeight();
    };
    EXPECT_EQ(lines("one two", 500), 1);
    EXPECT_EQ(lines("one two three four five six", 120), 3);
    EXPECT_GE(lines("釣りに行こう釣りに行こう", 100), 3);
    // Just wide enough for the text up to the hyphen, so the second "Water" can only go to the
    // next line.
    const float first = TextBlock(fonts, "a Water-", wrapped, 500).Size().x + 2;
    EXPECT_EQ(lines("a Water-Water", first), 2) << "a hyphen may end a line";
    EXPECT_GE(lines("Donaudampfschifffahrtsgesellschaft", 100), 4) << "a word longer than the line";
    EXPECT_EQ(lines("a\n\nb", 100), 3);
}

TEST_F(TextBlockTest, EndsWithDotsWhereItIsCut) {
    TextStyle style = wrapped;
    style.hasEllipsis = true;
    // The height of 70 has room for two lines of this text, which would need more.
    const TextBlock two(fonts, "one two three four five six seven eight", style, 120, 70);
    EXPECT_EQ(two.Size().y / two.LineHeight(), 2);
    style.wrap = TextWrap::None;
    const TextBlock one(fonts, "one two three four five six", style, 120);
    EXPECT_LE(one.Size().x, 121);
    // The lower bound makes sure that the text was shortened and not dropped.
    EXPECT_GT(one.Size().x, 60);
}

TEST_F(TextBlockTest, PositionsLeadToCharactersAndBack) {
    TextStyle style = wrapped;
    // With markup on, "<b>" would vanish from the layout, while here it has to be ordinary text
    // with positions of its own.
    style.isRich = false;
    const std::string text = "Щука <b> 釣り 🐟 end\nsecond";
    const TextBlock block(fonts, text, style, 150);
    // The index counts bytes, and NextCodePoint moves it to the start of the next character, so no
    // position inside a character is asked for.
    for (std::size_t at = 0; at < text.size(); text::NextCodePoint(text, at)) {
        const Vec2 position = block.PositionOf(at);
        // Where a line was broken, one place belongs to two positions.
        EXPECT_EQ(block.PositionOf(block.IndexAt(position + Vec2{0, 5})), position) << at;
    }
}

TEST_F(TextBlockTest, OneEmojiIsOnePicture) {
    const auto width = [&](const std::string& text) { return TextBlock(fonts, text, {}).Size().x; };
    EXPECT_GT(width("🐟"), 15);
    // Several code points form one picture here: people linked by joiners, a hand with a skin
    // tone, and a flag made of two letters. Four such letters make two flags, not one or three.
    EXPECT_EQ(width("👨‍👩‍👧"), width("🐟")) << "joined ones, too";
    EXPECT_EQ(width("👍🏽"), width("🐟"));
    EXPECT_EQ(width("🇯🇵"), width("🐟"));
    EXPECT_EQ(width("🇯🇵🇩🇪"), 2 * width("🐟"));
}

TEST_F(TextBlockTest, LaysOutNoMoreThanAnybodyReads) {
    for (const std::string word : {"x", "Щ", "word ", "釣", "\n"}) {
        std::string text = "a";
        while (text.size() < 1'000'000)
            text += word;
        const TextBlock block(fonts, text, wrapped, 300);
        const TextBlock sensible(fonts, text.substr(0, 50'001), wrapped, 300);
        // Text past the first 50,001 bytes must add nothing to the size. For the three-byte sign
        // this cut falls inside a character, which must not matter either.
        EXPECT_EQ(block.Size(), sensible.Size()) << word;
        EXPECT_GT(block.Size().y, 10'000) << word;
    }
}
