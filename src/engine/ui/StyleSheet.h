#pragma once

#include "engine/ui/StyleParser.h"

#include <cstdint>
#include <map>
#include <memory>
#include <string>
#include <string_view>
#include <unordered_map>
#include <unordered_set>
#include <vector>

namespace engine {

class Element;

/// States of an element that rules can ask for: `.button:hover`.
enum class ElementState : std::uint8_t {
    Hover = 1,
    Active = 2,
    Disabled = 4,
    Checked = 8,
    Focus = 16,
    Enabled = 32
};

/// All rules of the program. Selectors know types, .classes, #names, the states above, descendants ("a b")
/// and children ("a > b"); variables are set in `:root` and hold everywhere. `:root.night` sets some of them
/// anew for elements of the class `night` and all below: every class that is written with variables then
/// looks as it does there.
class StyleSheet {
public:
    explicit StyleSheet(StyleParser::SpriteFinder findSprite) : findSprite_(std::move(findSprite)) {}

    void Add(std::string_view css);
    [[nodiscard]] Declarations ParseInline(std::string_view text) const;
    [[nodiscard]] std::shared_ptr<const MatchedStyle> Match(const Element& element);

    /// Whether elements below can look different when this one gains or loses a class or a state.
    [[nodiscard]] bool ReachesBelow(const std::string& className) const {
        return classesAbove_.contains(className);
    }
    [[nodiscard]] bool ReachesBelow(const Element& element, ElementState state) const;

private:
    struct Compound {
        std::string type;
        std::string name;
        std::vector<std::string> classes;
        std::uint8_t states = 0;
        bool isChild = false; // of the one before: "a > b"
    };
    struct Rule {
        std::vector<Compound> selector;
        std::string palette; // the class that an element or one above must have; empty: none
        int weight = 0;
        std::shared_ptr<const Declarations> declarations;
    };

    void AddVariables(std::string_view palette, std::string_view body);
    void AddRules(std::string_view selectors, std::string_view body);
    void AddRule(std::string_view selector, std::shared_ptr<const Declarations> declarations,
                 const std::string& palette = {});
    static Compound ParseCompound(std::string_view text);
    static bool Matches(const Compound& compound, const Element& element, bool asksStates);
    static bool MatchesAll(const std::vector<Compound>& selector, std::size_t position,
                           const Element& element);
    static bool IsInPalette(const Element& element, const std::string& palette);

    StyleParser::SpriteFinder findSprite_;
    StyleParser::Variables variables_;
    std::map<std::string, StyleParser::Variables> palettes_; // what each sets anew
    std::vector<Rule> rules_;
    std::unordered_map<std::string, std::vector<int>>
        index_;                                    // rules by the most telling part of their last element
    std::unordered_set<std::string> classesAbove_; // named for an element above the one that is styled
    std::vector<Compound> statesAbove_;
    std::map<std::vector<int>, std::shared_ptr<const MatchedStyle>> matched_;
};

} // namespace engine
