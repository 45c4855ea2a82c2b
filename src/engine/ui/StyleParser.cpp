/*
 * Turns style sheet text into lists of property and value pairs. ParseDeclarations cuts the text
 * at semicolons and hands each name and value to ParseOne, which fills in variables and then takes
 * one of two ways: a name from the property table goes to ParseValue, another name to
 * ParseShorthand, which spreads its words over several properties, again through ParseValue.
 * ParseValue picks the Parse specialisation for the property's type. Failure is passed up as an
 * empty optional, then as a StyleValue with index 0, then as false, and ends as a warning in the
 * log while the remaining declarations are still read.
 */
#include "engine/ui/StyleParser.h"

#include "engine/base/Log.h"
#include "engine/base/Text.h"

#include <charconv>
#include <optional>
#include <span>

namespace engine {
namespace {

using Words = std::vector<std::string>;

/// Splits outside of parentheses.
Words Split(std::string_view text, char separator) {
    // Pieces are trimmed and empty ones dropped, so "a;;b;" gives two words and blank text gives
    // none. Callers therefore check for an empty list before taking words[0].
    Words words;
    std::string word;
    int depth = 0;
    const auto finish = [&] {
        // The parameter named text does not hide the namespace here: a name before :: is looked up
        // among namespaces and types only.
        word = text::Trim(word);
        if (!word.empty())
            words.push_back(std::move(word));
        // Needed after the move too, since a moved-from string has no promised content.
        word.clear();
    };
    for (const char c : text) {
        // Counted before the separator test, so commas and spaces in "rgba(0, 0, 0, 1)" stay
        // within one word. A space as separator also stands for newline and tab, which lets values
        // run over several lines.
        depth += c == '(' ? 1 : c == ')' ? -1 : 0;
        if (depth == 0 && (c == separator || (separator == ' ' && (c == '\n' || c == '\t'))))
            finish();
        else
            word += c;
    }
    finish();
    return words;
}

// Reads the number at the start of the text and hands back what follows it as the unit: "0.2s"
// gives 0.2 and "s". Without a unit pointer, whatever follows the number is ignored. The unit is a
// view into the caller's text and is written only on success.
std::optional<float> ParseNumber(std::string_view text, std::string_view* unit = nullptr) {
    float value = 0;
    if (text.starts_with('+'))
        text.remove_prefix(1);
    // from_chars takes no leading plus sign, hence its removal above. It also ignores the locale,
    // so the decimal sign is a point on any machine.
    const auto result = std::from_chars(text.data(), text.data() + text.size(), value);
    if (result.ec != std::errc{})
        return std::nullopt;
    if (unit)
        *unit = text.substr(static_cast<std::size_t>(result.ptr - text.data()));
    return value;
}

/// Seconds of "0.2s" or "200ms".
std::optional<float> ParseTime(std::string_view text) {
    std::string_view unit;
    const auto value = ParseNumber(text, &unit);
    // A bare number is not a time, which keeps times apart from other words in a transition.
    if (!value || (unit != "s" && unit != "ms"))
        return std::nullopt;
    return unit == "ms" ? *value / 1000 : *value;
}

template <typename T>
using Names = std::initializer_list<std::pair<std::string_view, T>>;

// Compares whole words, with case, in the order given. Several words may lead to one value, as
// "start" and "flex-start" do.
template <typename T>
std::optional<T> ByName(std::string_view text, Names<T> names) {
    for (const auto& [name, value] : names)
        if (name == text)
            return value;
    return std::nullopt;
}

// One `Parse` for each type that a property can have.
template <typename T>
std::optional<T> Parse(const std::string& text);

// The general template above has no body, so a property type without its own Parse fails the
// build. A specialisation must also stand before the code that uses it, which is why float and
// Length come ahead of the types built from them.
template <>
std::optional<float> Parse<float>(const std::string& text) {
    if (text == "bold")
        return 700.0f;
    if (text == "normal" || text == "none")
        return text == "none" ? 0.0f : 500.0f;
    std::string_view unit;
    const auto value = ParseNumber(text, &unit);
    // Percent becomes a fraction, "40%" giving 0.4, while other units are dropped: "4px" is 4 and
    // "45deg" is 45.
    return value && unit == "%" ? *value / 100 : value;
}
template <>
std::optional<Length> Parse<Length>(const std::string& text) {
    // "none" is the word for sizes without a limit, as in "max-width: none", and is held as auto.
    if (text == "auto" || text == "none")
        return kAuto;
    std::string_view unit;
    const auto value = ParseNumber(text, &unit);
    // Stricter than the float version: a unit other than px or % makes the value fail. Here a
    // percentage keeps its number, so "40%" is Percent(40) and not 0.4.
    if (!value || (unit != "" && unit != "px" && unit != "%"))
        return std::nullopt;
    return unit == "%" ? Percent(*value) : Length(*value);
}
template <>
std::optional<Color> Parse<Color>(const std::string& text) {
    return Color::Parse(text);
}
template <>
std::optional<Length2> Parse<Length2>(const std::string& text) {
    const auto words = Split(text, ' ');
    const auto x = words.empty() ? std::nullopt : Parse<Length>(words[0]);
    // A missing second word means zero, so "translate: 10px" moves along x only.
    const auto y = words.size() < 2 ? Length(0.0f) : Parse<Length>(words[1]);
    return x && y ? std::optional(Length2{*x, *y}) : std::nullopt;
}
template <>
std::optional<Vec2> Parse<Vec2>(const std::string& text) {
    const auto words = Split(text, ' ');
    const auto x = words.empty() ? std::nullopt : Parse<float>(words[0]);
    // A missing second word repeats the first, so "scale: 1.2" keeps the proportions. Compare
    // Length2, where it means zero.
    const auto y = words.size() < 2 ? x : Parse<float>(words[1]);
    return x && y ? std::optional(Vec2{*x, *y}) : std::nullopt;
}
template <>
std::optional<Edges<float>> Parse<Edges<float>>(const std::string& text) {
    std::vector<float> values;
    // A word that is not a number counts as 0 instead of failing the whole value; only text
    // without words fails.
    for (const auto& word : Split(text, ' '))
        values.push_back(Parse<float>(word).value_or(0));
    if (values.empty())
        return std::nullopt;
    // Words come as top, right, bottom, left, but Edges is filled as left, top, right, bottom. "1
    // 2" becomes {2, 1, 2, 1}: missing left copies right, missing bottom copies top.
    const float top = values[0], right = values.size() > 1 ? values[1] : top;
    return Edges<float>{values.size() > 3 ? values[3] : right, top, right,
                        values.size() > 2 ? values[2] : top};
}
template <>
std::optional<Display> Parse<Display>(const std::string& text) {
    return ByName<Display>(text, {{"flex", Display::Flex}, {"none", Display::None}});
}
template <>
std::optional<Visibility> Parse<Visibility>(const std::string& text) {
    return ByName<Visibility>(text, {{"visible", Visibility::Visible}, {"hidden", Visibility::Hidden}});
}
template <>
std::optional<PositionKind> Parse<PositionKind>(const std::string& text) {
    return ByName<PositionKind>(text,
                                {{"relative", PositionKind::Relative}, {"absolute", PositionKind::Absolute}});
}
template <>
std::optional<FlexDirection> Parse<FlexDirection>(const std::string& text) {
    return ByName<FlexDirection>(text, {{"column", FlexDirection::Column},
                                        {"row", FlexDirection::Row},
                                        {"column-reverse", FlexDirection::ColumnReverse},
                                        {"row-reverse", FlexDirection::RowReverse}});
}
template <>
std::optional<FlexWrap> Parse<FlexWrap>(const std::string& text) {
    return ByName<FlexWrap>(text, {{"nowrap", FlexWrap::NoWrap}, {"wrap", FlexWrap::Wrap}});
}
template <>
std::optional<Align> Parse<Align>(const std::string& text) {
    return ByName<Align>(text, {{"auto", Align::Auto},
                                {"start", Align::Start},
                                {"flex-start", Align::Start},
                                {"center", Align::Centre},
                                {"end", Align::End},
                                {"flex-end", Align::End},
                                {"stretch", Align::Stretch},
                                {"baseline", Align::Baseline}});
}
template <>
std::optional<Justify> Parse<Justify>(const std::string& text) {
    return ByName<Justify>(text, {{"start", Justify::Start},
                                  {"flex-start", Justify::Start},
                                  {"center", Justify::Centre},
                                  {"end", Justify::End},
                                  {"flex-end", Justify::End},
                                  {"space-between", Justify::SpaceBetween},
                                  {"space-around", Justify::SpaceAround},
                                  {"space-evenly", Justify::SpaceEvenly}});
}
template <>
std::optional<Overflow> Parse<Overflow>(const std::string& text) {
    return ByName<Overflow>(text, {{"visible", Overflow::Visible}, {"hidden", Overflow::Hidden}});
}
template <>
std::optional<TextAnchor> Parse<TextAnchor>(const std::string& text) {
    // The short words name only the horizontal place and get the middle row.
    return ByName<TextAnchor>(text, {{"left", TextAnchor::MiddleLeft},
                                     {"center", TextAnchor::MiddleCentre},
                                     {"right", TextAnchor::MiddleRight},
                                     {"upper-left", TextAnchor::UpperLeft},
                                     {"upper-center", TextAnchor::UpperCentre},
                                     {"upper-right", TextAnchor::UpperRight},
                                     {"middle-left", TextAnchor::MiddleLeft},
                                     {"middle-center", TextAnchor::MiddleCentre},
                                     {"middle-right", TextAnchor::MiddleRight},
                                     {"lower-left", TextAnchor::LowerLeft},
                                     {"lower-center", TextAnchor::LowerCentre},
                                     {"lower-right", TextAnchor::LowerRight}});
}
template <>
std::optional<WhiteSpace> Parse<WhiteSpace>(const std::string& text) {
    return ByName<WhiteSpace>(text, {{"normal", WhiteSpace::Normal}, {"nowrap", WhiteSpace::NoWrap}});
}
template <>
std::optional<TextOverflow> Parse<TextOverflow>(const std::string& text) {
    return ByName<TextOverflow>(text, {{"clip", TextOverflow::Clip}, {"ellipsis", TextOverflow::Ellipsis}});
}
template <>
std::optional<ImageFit> Parse<ImageFit>(const std::string& text) {
    return ByName<ImageFit>(
        text, {{"stretch", ImageFit::Stretch}, {"contain", ImageFit::Contain}, {"cover", ImageFit::Cover}});
}
template <>
std::optional<PointerShape> Parse<PointerShape>(const std::string& text) {
    return ByName<PointerShape>(
        text,
        {{"default", PointerShape::Arrow}, {"pointer", PointerShape::Hand}, {"text", PointerShape::Text}});
}

/// linear-gradient(180deg, #fff, #ccc 40%, #aaa): the angle may be left out.
template <>
std::optional<GradientPtr> Parse<GradientPtr>(const std::string& text) {
    // A null pointer inside a filled optional: "none" is a valid value that can replace an earlier
    // gradient, unlike nullopt, which means the text was not understood.
    if (text == "none")
        return GradientPtr();
    constexpr std::string_view kStart = "linear-gradient(";
    if (!text.starts_with(kStart) || !text.ends_with(')'))
        return std::nullopt;
    // Takes what stands between the opening "linear-gradient(" and the last bracket. The length
    // cannot go below zero, because both checks above passed and the start itself does not end in
    // ')'. Split leaves commas inside nested colour brackets alone.
    auto parts = Split(std::string_view(text).substr(kStart.size(), text.size() - kStart.size() - 1), ',');
    auto gradient = std::make_shared<Gradient>();
    // Only a first part ending in "deg" is an angle, and it is removed so that the stops below
    // count from 0. Without one the gradient keeps the angle it was made with.
    if (!parts.empty() && parts[0].ends_with("deg")) {
        gradient->angle = ParseNumber(parts[0]).value_or(180);
        parts.erase(parts.begin());
    }
    for (std::size_t i = 0; i < parts.size(); ++i) {
        const auto words = Split(parts[i], ' ');
        const auto color = words.empty() ? std::nullopt : Color::Parse(words[0]);
        if (!color)
            return std::nullopt;
        // Stops without a place are spread evenly by index: for "#fff, #ccc 40%, #aaa" the places
        // are 0, 0.4 and 1. The test for more than one part avoids dividing by zero.
        const float even =
            parts.size() > 1 ? static_cast<float>(i) / static_cast<float>(parts.size() - 1) : 0;
        gradient->stops.push_back({words.size() > 1 ? Parse<float>(words[1]).value_or(even) : even, *color});
    }
    return GradientPtr(std::move(gradient));
}

/// "0 4px 8px 2px #0004, inset 0 2px 0 #fff8": offset, blur, spread, colour.
template <>
std::optional<ShadowsPtr> Parse<ShadowsPtr>(const std::string& text) {
    if (text == "none")
        return ShadowsPtr();
    auto shadows = std::make_shared<std::vector<BoxShadow>>();
    for (const auto& part : Split(text, ',')) {
        BoxShadow shadow;
        std::vector<float> numbers;
        // The kind of word decides its meaning, so "inset" and the colour may stand anywhere; only
        // the numbers depend on their order.
        for (const auto& word : Split(part, ' ')) {
            if (word == "inset")
                shadow.isInside = true;
            else if (const auto number = ParseNumber(word))
                numbers.push_back(*number);
            else if (const auto color = Color::Parse(word))
                shadow.color = *color;
            else
                return std::nullopt;
        }
        // Fills missing numbers with 0 and cuts off those past the fourth, so the indices below
        // exist. "0 2px 0" gives offset 0 and 2, blur 0, spread 0.
        numbers.resize(4, 0);
        shadow.offset = {numbers[0], numbers[1]};
        shadow.blur = numbers[2];
        shadow.spread = numbers[3];
        shadows->push_back(shadow);
    }
    return ShadowsPtr(std::move(shadows));
}

/// "opacity 0.3s ease-out 0.1s, scale 0.2s"; "all" stands for what usually moves.
template <>
std::optional<TransitionsPtr> Parse<TransitionsPtr>(const std::string& text) {
    if (text == "none")
        return TransitionsPtr();
    auto transitions = std::make_shared<std::vector<Transition>>();
    for (const auto& part : Split(text, ',')) {
        // Count is a placeholder; the real property is written in the loop at the end, once the
        // whole part has been read.
        Transition transition{StyleProperty::Count, 0, 0, Ease::OutQuad};
        std::vector<StyleProperty> properties;
        int times = 0;
        for (const auto& word : Split(part, ' ')) {
            // The first time is the duration, a later one the delay: "opacity 0.3s ease-out 0.1s"
            // lasts 0.3 after waiting 0.1. Other words may stand between or before them.
            if (const auto time = ParseTime(word))
                (times++ == 0 ? transition.duration : transition.delay) = *time;
            else if (const auto ease = ByName<Ease>(word, {{"linear", Ease::Linear},
                                                           {"ease", Ease::InOutSine},
                                                           {"ease-in", Ease::InQuad},
                                                           {"ease-out", Ease::OutQuad},
                                                           {"ease-in-out", Ease::InOutQuad},
                                                           {"ease-out-back", Ease::OutBack},
                                                           {"ease-in-back", Ease::InBack}}))
                transition.ease = *ease;
            else if (word == "all")
                properties = {
                    StyleProperty::Opacity, StyleProperty::Translate,       StyleProperty::Scale,
                    StyleProperty::Rotate,  StyleProperty::BackgroundColor, StyleProperty::BackgroundTint,
                    StyleProperty::Color};
            else if (word == "border-color")
                properties = {StyleProperty::BorderLeftColor, StyleProperty::BorderTopColor,
                              StyleProperty::BorderRightColor, StyleProperty::BorderBottomColor};
            else if (const auto property = StylePropertyByName(word); property != StyleProperty::Count)
                properties = {property};
            else
                return std::nullopt;
        }
        // One transition per property with the same timing, so "border-color 0.2s" adds four
        // entries. A part that names no property adds none.
        for (const auto property : properties) {
            transition.property = property;
            transitions->push_back(transition);
        }
    }
    return TransitionsPtr(std::move(transitions));
}

// Gives an empty sprite whatever the text is. ParseValue catches "url(" before it comes here,
// because finding a sprite needs the parser's findSprite_.
template <>
std::optional<SpritePtr> Parse<SpritePtr>(const std::string&) {
    return SpritePtr(); // "none"; files are the parser's own business
}

using P = StyleProperty;
// The order top, right, bottom, left is relied upon by ParseShorthand, which matches words to
// entries by index. Each of these arrays needs exactly four entries.
constexpr P kMargins[] = {P::MarginTop, P::MarginRight, P::MarginBottom, P::MarginLeft};
constexpr P kPaddings[] = {P::PaddingTop, P::PaddingRight, P::PaddingBottom, P::PaddingLeft};
constexpr P kInsets[] = {P::Top, P::Right, P::Bottom, P::Left};
constexpr P kBorderWidths[] = {P::BorderTopWidth, P::BorderRightWidth, P::BorderBottomWidth,
                               P::BorderLeftWidth};
constexpr P kBorderColors[] = {P::BorderTopColor, P::BorderRightColor, P::BorderBottomColor,
                               P::BorderLeftColor};
// Corners go clockwise from the top left, so "4 8" gives 4 to top left and bottom right, and 8 to
// the other two.
constexpr P kRadii[] = {P::RadiusTopLeft, P::RadiusTopRight, P::RadiusBottomRight, P::RadiusBottomLeft};

/// One to four words for four sides, in the order top, right, bottom, left.
std::span<const P> FourSides(std::string_view name) {
    if (name == "margin")
        return kMargins;
    if (name == "padding")
        return kPaddings;
    if (name == "inset")
        return kInsets;
    if (name == "border-width")
        return kBorderWidths;
    if (name == "border-color")
        return kBorderColors;
    if (name == "border-radius")
        return kRadii;
    // An empty span tells the caller that the name is not of this kind. The spans returned above
    // stay valid, since the arrays live as long as the program.
    return {};
}

} // namespace

std::string StyleParser::WithVariables(std::string_view value) const {
    std::string result(value);
    // Each round starts again from the front, so a variable's own text is searched as well. The
    // limit ends the loop for one that names itself; what is left of it then stays in the text.
    for (int replaced = 0; replaced < 32; ++replaced) { // variables may name others, even themselves
        const auto start = result.find("var(");
        const auto end = result.find(')', start);
        if (start == std::string::npos || end == std::string::npos)
            break;
        // In "2px var(--edge)" start is 4 and end is 14, so the name is the 6 characters from 8
        // on, and the 11 characters from 4 on are replaced.
        const auto name = text::Trim(result.substr(start + 4, end - start - 4));
        const auto found = variables_.find(name);
        if (found == variables_.end())
            Log::Warning("the style variable " + name + " is not known");
        // An unknown variable becomes empty text, and the rest of the value is still read.
        result.replace(start, end - start + 1, found == variables_.end() ? "" : found->second);
    }
    return text::Trim(result);
}

StyleValue StyleParser::ParseValue(StyleProperty property, const std::string& value) const {
    // Handled ahead of the table because it needs a member of the parser. The result is a
    // SpritePtr even when it is empty, so it counts as understood.
    if (property == P::BackgroundImage && value.starts_with("url(")) {
        // The path runs from after "url(" to the first closing bracket, and quotes around it are
        // taken out below.
        std::string path = value.substr(4, value.find(')') - 4);
        std::erase_if(path, [](char c) { return c == '"' || c == '\''; });
        return findSprite_ ? findSprite_(path) : SpritePtr();
    }
    // The key is passed only for its type: T is deduced from it, so the case and the Parse it
    // calls always come from the same table row. A failed parse becomes a default StyleValue,
    // whose index 0 callers test for.
    const auto parse = [&]<typename T>(style::Key<T>) -> StyleValue {
        auto parsed = Parse<T>(value);
        return parsed ? ToStyleValue<T>(std::move(*parsed)) : StyleValue();
    };
    switch (property) {
#define X(name, css, type)                                                                                   \
    case P::name:                                                                                            \
        return parse(style::name);
        ENGINE_STYLE_PROPERTIES(X)
#undef X
    case P::Count:
        // Not a property, so it falls through to the empty value.
        break;
    }
    return {};
}

bool StyleParser::ParseShorthand(std::string_view name, const std::string& value,
                                 Declarations& result) const {
    const auto words = Split(value, ' ');
    // Parses one word for one property and appends it on success. What was appended before a later
    // word fails stays in the result.
    const auto add = [&](StyleProperty property, const std::string& word) {
        auto parsed = ParseValue(property, word);
        if (parsed.index() == 0)
            return false;
        result.emplace_back(property, std::move(parsed));
        return true;
    };
    if (words.empty())
        return false;
    // Must come before the border branch: border-width, border-color and border-radius begin with
    // "border-" as well, but are spread by side and not by kind of word.
    if (const auto sides = FourSides(name); !sides.empty()) {
        // The fourth is like the second, the third like the first.
        const std::size_t source[4] = {0, words.size() > 1 ? 1u : 0u, words.size() > 2 ? 2u : 0u,
                                       words.size() > 3   ? 3u
                                       : words.size() > 1 ? 1u
                                                          : 0u};
        // With two words the source indices are 0, 1, 0, 1, so "margin: 4 8" gives 4 above and
        // below and 8 at the sides. With three they are 0, 1, 2, 1.
        for (std::size_t i = 0; i < 4; ++i)
            if (!add(sides[i], words[source[i]]))
                return false;
        return true;
    }
    if (name == "border" || name.starts_with("border-")) { // "border-top: 2px #fff", "border: none"
        // Numbers and "none" go to the width, where "none" reads as 0, and other words to the
        // colour; "solid" is skipped. Since &= does not stop early, words after a bad one are
        // still applied.
        bool isGood = true;
        constexpr std::string_view kSides[] = {"border-top", "border-right", "border-bottom", "border-left"};
        for (std::size_t i = 0; i < 4; ++i)
            if (name == "border" || name == kSides[i])
                for (const auto& word : words)
                    if (word != "solid")
                        isGood &= add(
                            ParseNumber(word) || word == "none" ? kBorderWidths[i] : kBorderColors[i], word);
        return isGood;
    }
    // "flex: 1" becomes grow 1, shrink 1, basis 0, and "flex: none" becomes 0, 0, auto.
    if (name == "flex") {
        const bool isNone = value == "none";
        return add(P::FlexGrow, isNone ? "0" : words[0]) &&
               add(P::FlexShrink, isNone             ? "0"
                                  : words.size() > 1 ? words[1]
                                                     : "1") &&
               add(P::FlexBasis, isNone             ? "auto"
                                 : words.size() > 2 ? words[2]
                                                    : "0");
    }
    // With one word, front and back are the same, so "gap: 8" sets both. With two, the row gap
    // comes first; for size below, the width does.
    if (name == "gap")
        return add(P::RowGap, words[0]) && add(P::ColumnGap, words.back());
    if (name == "size")
        return add(P::Width, words[0]) && add(P::Height, words.back());
    // Gradients and images get the whole value, spaces included. A plain colour also writes an
    // empty gradient, so that one set by an earlier rule does not remain beside it.
    if (name == "background")
        return value.starts_with("linear") ? add(P::BackgroundGradient, value)
               : value.starts_with("url")  ? add(P::BackgroundImage, value)
               : value == "none" ? add(P::BackgroundColor, "transparent") && add(P::BackgroundGradient, value)
                                 : add(P::BackgroundColor, value) && add(P::BackgroundGradient, "none");
    if (name == "text-outline")
        return add(P::TextOutlineWidth, words[0]) && (words.size() < 2 || add(P::TextOutlineColor, words[1]));
    // Needs exactly three words: the first two are joined again with a space because the offset is
    // one Vec2 property. "none" leaves the offset alone and makes the colour transparent.
    if (name == "text-shadow")
        return value == "none" ? add(P::TextShadowColor, "transparent")
                               : words.size() == 3 && add(P::TextShadowOffset, words[0] + ' ' + words[1]) &&
                                     add(P::TextShadowColor, words[2]);
    return false;
}

void StyleParser::ParseOne(std::string_view name, std::string_view text, Declarations& result) const {
    // Variables are filled in first, so that one may hold several words of a shorthand. The result
    // is also trimmed, which is why the caller can pass the raw text after the colon.
    const std::string value = WithVariables(text);
    const auto property = StylePropertyByName(name);
    bool isGood = false;
    // Count means the name is not in the table, so only such names are tried as shorthands.
    if (property == StyleProperty::Count) {
        isGood = ParseShorthand(name, value, result);
    } else if (auto parsed = ParseValue(property, value); parsed.index() != 0) {
        result.emplace_back(property, std::move(parsed));
        isGood = true;
    }
    if (!isGood)
        Log::Warning("a style is not understood: " + std::string(name) + ": " + value);
}

Declarations StyleParser::ParseDeclarations(std::string_view text) const {
    Declarations result;
    // Order is kept and repeated properties are not merged: "width: 1; width: 2" gives two
    // entries, the later one last.
    for (const auto& declaration : Split(text, ';')) {
        // Only the first colon divides, so a value may hold further colons, for instance inside a
        // url.
        const auto colon = declaration.find(':');
        if (colon == std::string::npos)
            Log::Warning("a style without a colon: " + declaration);
        else
            ParseOne(text::Trim(declaration.substr(0, colon)),
                     std::string_view(declaration).substr(colon + 1), result);
    }
    return result;
}

} // namespace engine
