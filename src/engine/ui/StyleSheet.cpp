/*
 * Keeps the rules of the style sheets and merges those that fit an element into one shared style.
 * Add cuts the text into blocks: `:root` blocks fill the variables, others become rules, indexed
 * by a key from their last compound. Match collects candidates by these keys, tests them from the
 * element upwards, sorts them by weight and order and lets later ones overwrite earlier ones.
 * Variables are put in while a rule is added, so `:root` blocks and palettes must come before the
 * rules that use them.
 */
#include "engine/ui/StyleSheet.h"

#include "engine/base/Log.h"
#include "engine/base/Text.h"
#include "engine/ui/Element.h"

#include <algorithm>
#include <array>

namespace engine {
namespace {

constexpr std::string_view kRoot = ":root";

std::string WithoutComments(std::string_view css) {
    std::string result;
    while (true) {
        const auto start = css.find("/*");
        result += css.substr(0, start);
        const auto end = start == std::string_view::npos ? start : css.find("*/", start + 2);
        if (end == std::string_view::npos)
            return result;
        css.remove_prefix(end + 2);
    }
}

ElementState StateByName(std::string_view name) {
    constexpr std::pair<std::string_view, ElementState> kStates[] = {
        {"hover", ElementState::Hover},       {"active", ElementState::Active},
        {"disabled", ElementState::Disabled}, {"checked", ElementState::Checked},
        {"focus", ElementState::Focus},       {"enabled", ElementState::Enabled}};
    for (const auto& [known, state] : kStates)
        if (known == name)
            return state;
    Log::Warning("a style sheet asks for an unknown state: " + std::string(name));
    // No bit is set, so the compound is matched as if the state had not been written.
    return {};
}

} // namespace

void StyleSheet::Add(std::string_view source) {
    const std::string css = WithoutComments(source);
    for (std::size_t position = 0;;) {
        const auto open = css.find('{', position), close = css.find('}', position);
        if (open == std::string::npos || close == std::string::npos)
            break;
        const std::string selectors = text::Trim(std::string_view(css).substr(position, open - position));
        const auto body = std::string_view(css).substr(open + 1, close - open - 1);
        position = close + 1;
        if (selectors.starts_with(kRoot))
            AddVariables(std::string_view(selectors).substr(kRoot.size()), body);
        else
            AddRules(selectors, body);
    }
    // Elements keep their old styles alive through shared pointers. The next Match builds new
    // objects, which StyleResolver takes for a changed sheet and resolves in full.
    matched_.clear();
}

void StyleSheet::AddVariables(std::string_view palette, std::string_view body) {
    // The palette arrives as ".night" and is stored without its dot; a plain `:root` leaves it
    // empty.
    auto& variables = palette.empty() ? variables_ : palettes_[std::string(palette.substr(1))];
    for (const auto& line : text::Split(body, ';'))
        if (const auto colon = line.find(':'); colon != std::string::npos)
            variables[text::Trim(line.substr(0, colon))] = text::Trim(line.substr(colon + 1));
}

void StyleSheet::AddRules(std::string_view selectors, std::string_view body) {
    const auto usual = std::make_shared<const Declarations>(ParseInline(body));
    for (const auto& selector : text::Split(selectors, ','))
        AddRule(text::Trim(selector), usual);
    // Without variables, no palette can make a difference.
    if (body.find("var(") == std::string_view::npos)
        return;
    for (const auto& [palette, changed] : palettes_) {
        auto variables = changed;
        // insert leaves existing keys alone, so the palette's own values win and `:root` fills the
        // gaps. With ink black and gap 4px in `:root` and ink white in the palette, the result is
        // white and 4px.
        variables.insert(variables_.begin(), variables_.end());
        const StyleParser parser(variables, findSprite_);
        // A palette that changes none of the variables used here would only repeat the usual rule.
        if (parser.WithVariables(body) == StyleParser(variables_, findSprite_).WithVariables(body))
            continue;
        const auto others = std::make_shared<const Declarations>(parser.ParseDeclarations(body));
        // These rules have the weight of the usual ones but are added after them, so they win by
        // order where the palette holds. Between two palettes that both hold, the one later in the
        // alphabet wins.
        for (const auto& selector : text::Split(selectors, ','))
            AddRule(text::Trim(selector), others, palette);
    }
}

// Knows the variables of plain `:root` only; palettes do not reach inline text.
Declarations StyleSheet::ParseInline(std::string_view text) const {
    return StyleParser(variables_, findSprite_).ParseDeclarations(text);
}

StyleSheet::Compound StyleSheet::ParseCompound(std::string_view text) {
    Compound result;
    while (!text.empty()) {
        const char mark = text.front();
        const bool isMarked = mark == '.' || mark == '#' || mark == ':';
        // The search starts at 1 to pass over the leading mark. In ".button:hover" it finds 7,
        // which gives the class "button" and leaves ":hover"; there nothing is found, and the rest
        // is the last part.
        const auto end = text.find_first_of(".#:", 1);
        const std::string part(
            text.substr(isMarked ? 1 : 0, end == std::string_view::npos ? end : end - (isMarked ? 1 : 0)));
        text.remove_prefix(std::min(text.size(), end));
        if (mark == '.')
            result.classes.push_back(part);
        else if (mark == '#')
            result.name = part;
        else if (mark == ':')
            result.states |= static_cast<std::uint8_t>(StateByName(part));
        else if (part != "*")
            result.type = part;
    }
    return result;
}

void StyleSheet::AddRule(std::string_view selector, std::shared_ptr<const Declarations> declarations,
                         const std::string& palette) {
    Rule rule;
    rule.palette = palette;
    // A palette class also works on elements below the one that has it, so ReachesBelow must know
    // it.
    if (!palette.empty())
        classesAbove_.insert(palette);
    bool isChild = false;
    for (const auto& word : text::Split(text::Replace(std::string(selector), "\n", " "), ' ')) {
        if (word.empty())
            continue;
        // Counts as a word of its own, so it needs spaces around it. The flag is used up by the
        // next compound.
        if (word == ">") {
            isChild = true;
            continue;
        }
        Compound compound = ParseCompound(word);
        compound.isChild = std::exchange(isChild, false);
        int states = 0;
        for (int bit = 0; bit < 8; ++bit)
            states += compound.states >> bit & 1;
        // A name counts 10000, a class or state 100, a type 1: `#menu .item:hover` weighs 10000 +
        // 200 = 10200. The ranks stay apart as long as a selector has fewer than 100 of the lower
        // kind.
        rule.weight += (compound.name.empty() ? 0 : 10000) +
                       100 * (static_cast<int>(compound.classes.size()) + states) +
                       (compound.type.empty() ? 0 : 1);
        rule.selector.push_back(std::move(compound));
    }
    // Happens after a stray comma. Match reads the last compound and relies on there being one.
    if (rule.selector.empty())
        return;
    // Notes what is asked of elements above the styled one. For `.list:hover .row`, the class
    // `list` and the whole first compound are kept for the two ReachesBelow.
    for (std::size_t i = 0; i + 1 < rule.selector.size(); ++i) {
        const Compound& above = rule.selector[i];
        classesAbove_.insert(above.classes.begin(), above.classes.end());
        if (above.states != 0)
            statesAbove_.push_back(above);
    }
    const Compound& last = rule.selector.back();
    // Each rule gets a single key, in the forms that Match looks up: "#name", ".class" or the bare
    // type. `*` and `:hover` alone have the empty key.
    const std::string key = !last.name.empty()      ? '#' + last.name
                            : !last.classes.empty() ? '.' + last.classes.front()
                                                    : last.type;
    rule.declarations = std::move(declarations);
    // Must come before the push: the size is the index the rule is about to get.
    index_[key].push_back(static_cast<int>(rules_.size()));
    rules_.push_back(std::move(rule));
}

bool StyleSheet::Matches(const Compound& compound, const Element& element, bool asksStates) {
    if (!compound.name.empty() && compound.name != element.name)
        return false;
    if (!compound.type.empty() && compound.type != element.TypeName())
        return false;
    for (const auto& name : compound.classes)
        if (!element.HasClass(name))
            return false;
    // Every state asked for must be there: `:hover:focus` is 17, and an element that is only
    // hovered has 1, which is not enough.
    return !asksStates || compound.states == 0 || (element.States() & compound.states) == compound.states;
}

bool StyleSheet::MatchesAll(const std::vector<Compound>& selector, std::size_t position,
                            const Element& element) {
    if (!Matches(selector[position], element, true))
        return false;
    if (position == 0)
        return true;
    // Tries one ancestor after another, since the nearest fit may fail further up. For `a > b c`,
    // an inner b whose parent is no a is passed over, and an outer b directly in an a still
    // matches. After ">", the parent alone is tried.
    for (const Element* above = element.Parent(); above; above = above->Parent()) {
        if (MatchesAll(selector, position - 1, *above))
            return true;
        if (selector[position].isChild)
            return false;
    }
    return false;
}

bool StyleSheet::IsInPalette(const Element& element, const std::string& palette) {
    for (const Element* above = &element; above; above = above->Parent())
        if (above->HasClass(palette))
            return true;
    return false;
}

bool StyleSheet::ReachesBelow(const Element& element, ElementState state) const {
    return std::any_of(statesAbove_.begin(), statesAbove_.end(), [&](const Compound& compound) {
        // The states the element has now are not asked, as the change may go either way. A yes may
        // turn out needless, which costs work but leaves no element outdated.
        return (compound.states & static_cast<std::uint8_t>(state)) != 0 && Matches(compound, element, false);
    });
}

std::shared_ptr<const MatchedStyle> StyleSheet::Match(const Element& element) {
    std::vector<int> found;
    const auto collect = [&](const std::string& key) {
        const auto rules = index_.find(key);
        if (rules == index_.end())
            return;
        for (const int rule : rules->second) {
            // Binds the members of Rule by position, so this line must follow any change of their
            // order.
            const auto& [selector, palette, weight, declarations] = rules_[static_cast<std::size_t>(rule)];
            if (MatchesAll(selector, selector.size() - 1, element) &&
                (palette.empty() || IsInPalette(element, palette)))
                found.push_back(rule);
        }
    };
    collect("");
    collect(std::string(element.TypeName()));
    for (const auto& name : element.Classes())
        collect('.' + name);
    if (!element.name.empty())
        collect('#' + element.name);
    // Weakest first, and among equals the earlier rule first, because the merge below lets the
    // last one win.
    std::sort(found.begin(), found.end(), [&](int a, int b) {
        const int weightA = rules_[static_cast<std::size_t>(a)].weight,
                  weightB = rules_[static_cast<std::size_t>(b)].weight;
        return weightA != weightB ? weightA < weightB : a < b;
    });
    // A new list of rules gets an empty entry here, which is filled at the end. Even an empty list
    // yields a style, never null; StyleResolver takes null for an element not yet matched.
    auto& known = matched_[found];
    if (known)
        return known;
    std::array<const StyleValue*, static_cast<std::size_t>(StyleProperty::Count)> last{};
    for (const int rule : found)
        for (const auto& [property, value] : *rules_[static_cast<std::size_t>(rule)].declarations)
            last[static_cast<std::size_t>(property)] = &value;
    auto style = std::make_shared<MatchedStyle>();
    // Copies the winners in the order of the enum, each property once, as MatchedStyle promises.
    for (std::size_t i = 0; i < last.size(); ++i)
        if (last[i])
            style->declarations.emplace_back(static_cast<StyleProperty>(i), *last[i]);
    return known = std::move(style);
}

} // namespace engine
