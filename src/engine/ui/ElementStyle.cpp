/*
 * Holds what an element's style is resolved from, its classes, state flags and inline values, and
 * tells StyleResolver when one of them really changes. Reading a sheet or resolved value refreshes
 * the style first, so callers don't see a stale one. Work still to be done is kept as bits in
 * styleTasks_, with a trail of kBelow marks on the elements above. Own drawing is marked old and
 * redrawn on the panel's next draw.
 */
#include "engine/base/Text.h"
#include "engine/ui/ElementInternals.h"
#include "engine/ui/Panel.h"
#include "engine/ui/StyleResolver.h"
#include "engine/ui/StyleSheet.h"

#include <algorithm>

namespace engine {
namespace {

template <typename Call>
void ForEachWord(const std::string& text, const Call& call) {
    for (const auto& word : text::Split(text, ' '))
        if (!word.empty())
            call(word);
}

} // namespace

// --- classes and states ---

Element& Element::AddClass(const std::string& names) {
    ForEachWord(names, [&](const std::string& added) {
        // Also catches a name given twice in one call: with "a a" the second word finds the first
        // already in the list.
        if (HasClass(added))
            return;
        classes_.push_back(added);
        StyleResolver::ClassChanged(*this, added);
    });
    return *this;
}

Element& Element::RemoveClass(const std::string& names) {
    ForEachWord(names, [&](const std::string& removed) {
        if (std::erase(classes_, removed) > 0)
            StyleResolver::ClassChanged(*this, removed);
    });
    return *this;
}

bool Element::HasClass(const std::string& wanted) const {
    return std::find(classes_.begin(), classes_.end(), wanted) != classes_.end();
}

// Hover and active are hidden while the element is disabled, but their flags stay and show again
// once it is enabled. A hovered, checked element that is disabled gives Disabled and Checked.
// Exactly one of Enabled and Disabled is set.
std::uint8_t Element::States() const {
    const auto bit = [](bool isOn, ElementState state) { return isOn ? static_cast<int>(state) : 0; };
    const bool isEnabled = IsEnabled();
    return static_cast<std::uint8_t>(
        bit(isHovered_ && isEnabled, ElementState::Hover) |
        bit(isActive_ && isEnabled, ElementState::Active) | bit(!isEnabled, ElementState::Disabled) |
        bit(isEnabled, ElementState::Enabled) | bit(isChecked_, ElementState::Checked) |
        bit(hasFocus_, ElementState::Focus));
}

// Takes a pointer to the flag's member, so all flags set through here share one rule: store first,
// then tell the resolver, and do neither when nothing changes.
void Element::SetState(bool Element::*state, ElementState which, bool isOn) {
    if (this->*state == isOn)
        return;
    this->*state = isOn;
    StyleResolver::StateChanged(*this, which);
}

void Element::SetChecked(bool isChecked) {
    SetState(&Element::isChecked_, ElementState::Checked, isChecked);
}

void Element::MarkStyle(std::uint8_t tasks) {
    styleTasks_ |= tasks;
    // Stops at the first ancestor that already has kBelow, relying on those above it being marked
    // too. Code that clears the marks or moves elements must keep that rule, or changes further
    // down won't be found from the root.
    for (Element* above = parent_; above && !(above->styleTasks_ & kBelow); above = above->parent_)
        above->styleTasks_ |= kBelow;
    if (panel_)
        panel_->RequestDraw();
}

void Element::MarkStyleBelow() {
    MarkStyle(kMatch);
    for (const auto& child : children_)
        child->MarkStyleBelow();
}

// --- the three layers of a style ---

const StyleValue* Element::FindInline(StyleProperty property) const {
    // The result points into inline_, so it must not be kept across a SetInline or ClearInline.
    for (const auto& [id, value] : inline_)
        if (id == property)
            return &value;
    return nullptr;
}

const StyleValue* Element::FindInSheet(StyleProperty property) const {
    // Resolving is put off until someone asks, so even this const read may change the element's
    // stored style; hence the cast.
    StyleResolver::Refresh(*const_cast<Element*>(this));
    return sheet_ ? sheet_->Find(property) : nullptr;
}

const StyleValue& Element::ResolvedValue(StyleProperty property) const {
    StyleResolver::Refresh(*const_cast<Element*>(this));
    return resolved_[static_cast<std::size_t>(property)];
}

void Element::SetInline(StyleProperty property, StyleValue value) {
    auto found = std::find_if(inline_.begin(), inline_.end(),
                              [&](const auto& entry) { return entry.first == property; });
    // The insertion may move the entries, so found is replaced by the iterator it returns. A new
    // property is reported without a comparison, even when its value equals the default one.
    if (found == inline_.end())
        found = inline_.insert(found, {property, {}});
    else if (found->second == value)
        return;
    found->second = std::move(value);
    StyleResolver::InlineChanged(*this, property);
}

void Element::ClearInline(StyleProperty property) {
    if (std::erase_if(inline_, [&](const auto& entry) { return entry.first == property; }) > 0)
        StyleResolver::InlineChanged(*this, property);
}

void Element::SetInlineStyle(const std::string& declarations) {
    // An element that is not in a panel yet borrows the current one for its parser. With neither,
    // the declarations are dropped.
    Panel* panel = panel_ ? panel_ : Panel::Current();
    if (!panel)
        return;
    for (auto& [property, value] : panel->Sheet().ParseInline(declarations))
        SetInline(property, std::move(value));
}

// --- several properties at once ---

void Element::SetBorderWidth(float width) {
    for (const auto key :
         {style::BorderLeftWidth, style::BorderTopWidth, style::BorderRightWidth, style::BorderBottomWidth})
        Set(key, width);
}

void Element::SetBorderColor(Color color) {
    for (const auto key :
         {style::BorderLeftColor, style::BorderTopColor, style::BorderRightColor, style::BorderBottomColor})
        Set(key, color);
}

// Offsets of 0 on all four sides pin each edge to the parent's, so no width or height has to be
// set.
void Element::FillParent() {
    Set(style::Position, PositionKind::Absolute);
    for (const auto key : {style::Left, style::Top, style::Right, style::Bottom})
        Set(key, 0);
}

// --- own drawing ---

void Element::SetDrawing(std::function<void(Painter&)> draw) {
    if (!painted_)
        painted_ = std::make_unique<Painted>();
    // Painted must exist before Repaint, which marks the drawing as old only when there is one.
    painted_->draw = std::move(draw);
    Repaint();
}

void Element::Repaint() {
    if (painted_)
        painted_->isDrawingOld = true;
    if (panel_)
        panel_->RequestDraw();
}

} // namespace engine
