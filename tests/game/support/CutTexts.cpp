/*
 * Finds labels whose texts don't fit or are written too small, and reports them as lines of text.
 * For fit, each text is laid out a second time in a ruler label with the same font, and the result
 * is compared with the space the real label has. Size needs no layout of its own and is read from
 * the resolved style. An empty result means that nothing was found.
 */
#include "game/support/CutTexts.h"

#include "engine/ui/Label.h"
#include "engine/ui/Panel.h"

#include <algorithm>

namespace game::test {
namespace {

using engine::Label;
using engine::Vec2;

constexpr float kTolerance = 3;

/// Measures texts as a label would write them.
class Ruler {
public:
    explicit Ruler(engine::Panel& panel) : panel_(panel), label_(panel.AddLayer("ruler", 1000).Add<Label>()) {
        label_.Set(engine::style::Position, engine::PositionKind::Absolute);
    }
    // The label's parent is closed along with it, so the panel doesn't keep the ruler after a
    // search.
    ~Ruler() { panel_.Close(*label_.Parent()); }

    // With an automatic width the text stays on one line and x tells how wide it wants to be; with
    // a given width it wraps as the original does and y tells how high it gets. The layout is
    // forced because both are read right away.
    Vec2 Measure(const Label& like, const std::string& text, engine::Length width) {
        label_.Set(engine::style::FontSize, like.Resolved(engine::style::FontSize));
        label_.Set(engine::style::FontWeight, like.Resolved(engine::style::FontWeight));
        label_.Set(engine::style::LineHeight, like.Resolved(engine::style::LineHeight));
        label_.Set(engine::style::WhiteSpace, width.unit == engine::Length::Unit::Auto
                                                  ? engine::WhiteSpace::NoWrap
                                                  : like.Resolved(engine::style::WhiteSpace));
        label_.SetWidth(width);
        label_.SetText(text);
        panel_.ForceLayout();
        return {label_.LayoutWidth(), label_.LayoutHeight()};
    }

private:
    engine::Panel& panel_;
    Label& label_;
};

/// Where a line may not be broken. Japanese breaks anywhere.
std::string LongestWord(const std::string& text) {
    std::string longest, word;
    // The added space closes the last word. Hyphens end a word and are dropped: "well-known fact"
    // gives "known".
    for (const char letter : text + " ") {
        if (letter != ' ' && letter != '\n' && letter != '-') {
            word += letter;
            continue;
        }
        if (word.size() > longest.size())
            longest = word;
        word.clear();
    }
    return longest;
}

bool IsJapanese(const std::string& text) {
    // In UTF-8 these lead bytes begin U+3000 to U+9FFF, which holds kana and the common
    // ideographs; Latin and Cyrillic letters start lower. One such letter is enough for the whole
    // text. The cast matters where char is signed.
    return std::any_of(text.begin(), text.end(), [](char letter) {
        return static_cast<unsigned char>(letter) >= 0xE3 && static_cast<unsigned char>(letter) <= 0xE9;
    });
}

bool SticksOut(const Label& label) {
    const auto inner = label.WorldBound();
    const auto outer = label.Parent()->WorldBound();
    // Looks at left and right only, and leaves out labels that are placed absolutely.
    return label.Resolved(engine::style::Position) == engine::PositionKind::Relative &&
           (inner.x < outer.x - kTolerance || inner.x + inner.width > outer.x + outer.width + kTolerance);
}

} // namespace

std::string FindCutTexts(engine::Panel& panel) {
    // Gathered before the ruler exists, so its own label isn't among those examined.
    std::vector<Label*> labels;
    for (Label* label : panel.Root().FindAll<Label>())
        if (label->IsShown() && !label->Text().empty() && label->Text().find('<') == std::string::npos)
            labels.push_back(label);

    std::string cut;
    Ruler ruler(panel);
    for (const Label* label : labels) {
        const auto place = label->ContentArea();
        const std::string& text = label->Text();
        const bool isOneLine = label->Resolved(engine::style::WhiteSpace) == engine::WhiteSpace::NoWrap;
        // A text that wraps is too wide only if its longest word is: for "Buy bait" that is
        // "bait". A text on one line is measured whole, and wrapping Japanese gets no width test.
        const std::string whole = isOneLine || IsJapanese(text) ? text : LongestWord(text);
        const bool isTooWide = (isOneLine || !IsJapanese(text)) &&
                               ruler.Measure(*label, whole, engine::kAuto).x > place.width + kTolerance;
        // The extra unit of width keeps a rounding difference from pushing a word onto another
        // line.
        const bool isTooHigh = ruler.Measure(*label, text, place.width + 1).y > place.height + kTolerance;
        if (isTooWide || isTooHigh || SticksOut(*label))
            cut += text + (isTooWide ? " (too wide)\n" : isTooHigh ? " (too high)\n" : " (sticks out)\n");
    }
    return cut;
}

std::string FindSmallTexts(engine::Panel& panel, float smallest) {
    std::string small;
    for (const Label* label : panel.Root().FindAll<Label>()) {
        const float size = label->Resolved(engine::style::FontSize);
        if (!label->IsShown() || label->Text().empty() || size >= smallest)
            continue;
        std::string classes;
        for (const std::string& name : label->Classes())
            classes += "." + name;
        // The size is cut, not rounded, so 23.9 is shown as 23 and doesn't look like the permitted
        // 24.
        small += std::to_string(static_cast<int>(size)) + " " + label->name + classes + ": " + label->Text() +
                 "\n";
    }
    return small;
}

} // namespace game::test
