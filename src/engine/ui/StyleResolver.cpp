/*
 * Turns the style tasks marked on elements into resolved values and passes the effects on to
 * layout, measuring and painting. Resolve finds the wanted value of every property, Apply decides
 * whether a transition leads there, and Write stores it and marks what depends on it. Inherited
 * values are read from the parent's resolved_, so a parent must be done before its children; Run
 * and Refresh both go from the top down. An inline change is applied at once, while changes of
 * class or state leave marks for a later pass.
 */
#include "engine/ui/StyleResolver.h"

#include "engine/ui/LayoutStyles.h"
#include "engine/ui/Panel.h"
#include "engine/ui/StyleSheet.h"
#include "engine/ui/TransitionRunner.h"

namespace engine {
namespace {

Panel* PanelOf(const Element& element) {
    return element.GetPanel() ? element.GetPanel() : Panel::Current();
}

} // namespace

void StyleResolver::Run(Panel& panel, Element& element) {
    // Comes before the children and the look at Display: both need the values that Resolve writes.
    if (element.styleTasks_ & (Element::kMatch | Element::kInherit))
        Resolve(element);
    if (!(element.styleTasks_ & Element::kBelow))
        return;
    // What is not displayed waits: its tasks are found again when it is.
    if (element.Now(style::Display) == Display::None)
        return;
    // Cleared before the walk, so that a mark set here while the children are resolved is kept for
    // the next run.
    element.styleTasks_ &= static_cast<std::uint8_t>(~Element::kBelow);
    for (std::size_t i = 0; i < element.children_.size(); ++i)
        Run(panel, *element.children_[i]);
}

void StyleResolver::Refresh(Element& element) {
    if (element.parent_)
        Refresh(*element.parent_);
    if (element.styleTasks_ & (Element::kMatch | Element::kInherit))
        Resolve(element);
}

// The reference points into the inline values, the sheet, the parent's table or the initial one,
// and holds no longer than these stay unchanged.
const StyleValue& StyleResolver::Wanted(const Element& element, StyleProperty property) {
    if (const auto* value = element.FindInline(property))
        return *value;
    if (const auto* value = element.sheet_ ? element.sheet_->Find(property) : nullptr)
        return *value;
    if (element.parent_ && IsInherited(property))
        return element.parent_->resolved_[static_cast<std::size_t>(property)];
    return InitialStyle()[static_cast<std::size_t>(property)];
}

void StyleResolver::Resolve(Element& element) {
    const bool mustMatch = element.styleTasks_ & Element::kMatch;
    element.styleTasks_ &= static_cast<std::uint8_t>(~(Element::kMatch | Element::kInherit));
    Panel* panel = PanelOf(element);
    // Read before sheet_ is replaced below. An element styled for the first time takes its values
    // at once instead of gliding there from the initial ones.
    const bool isFirst = !element.sheet_;
    if (mustMatch && panel) {
        auto sheet = panel->Sheet().Match(element);
        panel->CountMatched();
        // Match hands out one shared object for the same list of rules, so comparing pointers is
        // enough.
        const bool isSame = sheet == element.sheet_;
        element.sheet_ = std::move(sheet);
        // The parent may have changed, too: only what is inherited needs a look then.
        if (isSame) {
            for (std::size_t i = 0; i < element.resolved_.size(); ++i)
                if (const auto property = static_cast<StyleProperty>(i); IsInherited(property))
                    Apply(element, property, Wanted(element, property), Change::Smooth);
            return;
        }
    }
    // Transitions are looked up first: a class that brings one also uses it.
    Write(element, StyleProperty::Transition, Wanted(element, StyleProperty::Transition));
    // Builds the same order as Wanted, but for the whole table at once: each later layer
    // overwrites the pointer of the one before. With red from the parent, blue from the sheet and
    // nothing inline, color ends as blue.
    const StyleTable& initial = InitialStyle();
    std::array<const StyleValue*, std::tuple_size_v<StyleTable>> wanted;
    for (std::size_t i = 0; i < wanted.size(); ++i)
        wanted[i] = element.parent_ && IsInherited(static_cast<StyleProperty>(i))
                        ? &element.parent_->resolved_[i]
                        : &initial[i];
    if (element.sheet_)
        for (const auto& [property, value] : element.sheet_->declarations)
            wanted[static_cast<std::size_t>(property)] = &value;
    for (const auto& [property, value] : element.inline_)
        wanted[static_cast<std::size_t>(property)] = &value;
    for (std::size_t i = 0; i < wanted.size(); ++i)
        Apply(element, static_cast<StyleProperty>(i), *wanted[i], isFirst ? Change::AtOnce : Change::Smooth);
    if (element.panel_ && element.HasHandler(typeid(StyleResolvedEvent)))
        element.panel_->TellStyleResolved(element);
}

void StyleResolver::Apply(Element& element, StyleProperty property, const StyleValue& value, Change change) {
    const StyleValue& current = element.resolved_[static_cast<std::size_t>(property)];
    Panel* panel = element.panel_;
    TransitionRunner* transitions = panel ? &panel->Transitions() : nullptr;
    const StyleValue* goal = transitions ? transitions->Goal(element, property) : nullptr;
    // A running transition is judged by its goal, not by the value in between. On the way from 0
    // to 1 and now at 0.4, a wish for 1 changes nothing, while a wish for 0 sets out from 0.4.
    if ((goal ? *goal : current) == value)
        return;
    if (transitions && change == Change::Smooth && transitions->Start(element, property, current, value))
        return;
    // No new transition took over, so the old one must end, or it would go on towards its former
    // goal after the write.
    if (goal)
        transitions->Stop(element, property);
    Write(element, property, value);
}

void StyleResolver::Write(Element& element, StyleProperty property, const StyleValue& value) {
    StyleValue& current = element.resolved_[static_cast<std::size_t>(property)];
    if (current == value)
        return;
    current = value;
    // Children are only marked here; they fetch the value when they are resolved themselves.
    if (IsInherited(property))
        for (const auto& child : element.children_)
            child->MarkStyle(Element::kInherit);
    const StyleEffect effect = EffectOf(property);
    if (effect == StyleEffect::None)
        return;
    if (effect == StyleEffect::Layout) {
        ApplyToLayout(element.node_, property, current);
        // A hidden element's tasks were left alone until now.
        if (property == StyleProperty::Display && (element.styleTasks_ & Element::kBelow))
            element.MarkStyle(Element::kBelow);
        // Compares places in the enum, so it depends on the order of StyleProperty: moving a
        // property across JustifyContent changes whether the content is measured again.
        if (element.contentNode_ && property <= StyleProperty::JustifyContent)
            element.MeasureAgain();
    }
    if (effect == StyleEffect::Text)
        element.MeasureAgain();
    if (effect != StyleEffect::Place)
        element.isPaintOld_ = true;
    if (effect == StyleEffect::Text || effect == StyleEffect::Paint)
        element.StyleChanged();
    if (element.panel_)
        element.panel_->RequestDraw();
}

// Looks the value up anew, so when an inline value is gone the property falls back to the sheet,
// the parent or the initial value.
void StyleResolver::InlineChanged(Element& element, StyleProperty property) {
    Apply(element, property, Wanted(element, property), element.sheet_ ? Change::Smooth : Change::AtOnce);
}

// With a rule `.menu .item`, a change of `menu` marks everything below the element, too, while a
// change of `item` marks just the element.
void StyleResolver::ClassChanged(Element& element, const std::string& name) {
    const Panel* panel = PanelOf(element);
    if (panel && panel->Sheet().ReachesBelow(name))
        element.MarkStyleBelow();
    else
        element.MarkStyle(Element::kMatch);
}

void StyleResolver::StateChanged(Element& element, ElementState state) {
    const Panel* panel = PanelOf(element);
    if (panel && panel->Sheet().ReachesBelow(element, state))
        element.MarkStyleBelow();
    else
        element.MarkStyle(Element::kMatch);
}

} // namespace engine
