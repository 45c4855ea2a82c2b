/*
 * Holds what is known about style properties apart from any element: their names, their initial
 * values, whether they are inherited and what a change of them affects. Names and initial values
 * are generated from the list ENGINE_STYLE_PROPERTIES, so a new entry there gets both. Inheritance
 * and effect are written by hand below and fall back to a default for what they do not mention.
 * The name lookup and the initial table are built on first use and then shared.
 */
#include "engine/ui/Style.h"

#include "engine/ui/StyleTable.h"

#include <unordered_map>

namespace engine {
namespace {

// Indexed by the number of the property, so the list must keep the order of the enum.
constexpr std::string_view kNames[] = {
#define X(name, css, type) css,
    ENGINE_STYLE_PROPERTIES(X)
#undef X
};

using P = StyleProperty;

StyleTable MakeInitial() {
    StyleTable values;
    // The key brings its own value type, and the value is converted to that before it is stored;
    // the order of calls matters, as a later one replaces an earlier one.
    const auto set = [&](auto key, auto value) {
        values[static_cast<std::size_t>(key.id)] = ToStyleValue<typename decltype(key)::Type>(value);
    };
    // Everything begins as nothing of its type…
#define X(name, css, type) set(style::name, type{});
    ENGINE_STYLE_PROPERTIES(X)
#undef X
    // … but for these.
    for (const auto key :
         {style::Left, style::Top, style::Right, style::Bottom, style::Width, style::Height, style::MinWidth,
          style::MinHeight, style::MaxWidth, style::MaxHeight, style::FlexBasis})
        set(key, kAuto);
    set(style::AlignItems, Align::Stretch);
    set(style::AlignContent, Align::Start);
    set(style::Opacity, 1.0f);
    set(style::Scale, Vec2{1, 1});
    set(style::TransformOrigin, Length2{Percent(50), Percent(50)});
    set(style::BackgroundColor, kTransparent);
    set(style::BackgroundTint, kWhite);
    set(style::FontSize, 24.0f);
    set(style::FontWeight, 500.0f);
    set(style::LineHeight, 1.3f);
    set(style::TextShadowColor, kTransparent);
    return values;
}

} // namespace

std::string_view NameOf(StyleProperty property) {
    // Not for Count, which StylePropertyByName returns for an unknown name: check for it first.
    return kNames[static_cast<std::size_t>(property)];
}

StyleProperty StylePropertyByName(std::string_view name) {
    // The keys are views of the literals in kNames, which live as long as the program, so the map
    // needs no copies.
    static const auto byName = [] {
        std::unordered_map<std::string_view, StyleProperty> result;
        for (std::size_t i = 0; i < std::size(kNames); ++i)
            result[kNames[i]] = static_cast<StyleProperty>(i);
        return result;
    }();
    const auto found = byName.find(name);
    return found == byName.end() ? StyleProperty::Count : found->second;
}

const StyleTable& InitialStyle() {
    static const StyleTable initial = MakeInitial();
    return initial;
}

// A new property is not inherited until it is listed here.
bool IsInherited(StyleProperty property) {
    switch (property) {
    case P::Visibility:
    case P::Color:
    case P::FontSize:
    case P::FontWeight:
    case P::LineHeight:
    case P::TextAnchor:
    case P::WhiteSpace:
    case P::TextOutlineWidth:
    case P::TextOutlineColor:
    case P::TextShadowOffset:
    case P::TextShadowColor:
    case P::Cursor:
        return true;
    default:
        return false;
    }
}

StyleEffect EffectOf(StyleProperty property) {
    // Decided by position in the enum: whatever stands up to AspectRatio means a new layout and
    // never reaches the switch. A layout property added after it would be taken for one that only
    // needs painting.
    if (property <= P::AspectRatio)
        return StyleEffect::Layout;
    switch (property) {
    case P::FontSize:
    case P::FontWeight:
    case P::LineHeight:
    case P::WhiteSpace:
    case P::TextOverflow:
        return StyleEffect::Text;
    case P::Opacity:
    case P::Translate:
    case P::Scale:
    case P::Rotate:
    case P::TransformOrigin:
    case P::Visibility:
    case P::Overflow:
        return StyleEffect::Place;
    case P::Cursor:
    case P::Transition:
        return StyleEffect::None;
    // Also the answer for a later property that nobody listed above.
    default:
        return StyleEffect::Paint;
    }
}

} // namespace engine
