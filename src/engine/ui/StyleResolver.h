#pragma once

#include "engine/ui/StyleTable.h"

#include <cstdint>
#include <string>

namespace engine {

class Element;
class Panel;
enum class ElementState : std::uint8_t;

/// Brings elements' styles up to date: what code set, then what the sheets say, then what the parent hands
/// down, then the initial value. Works only where something changed, and not in what is not displayed.
class StyleResolver {
public:
    /// All that is displayed below an element.
    static void Run(Panel& panel, Element& root);
    /// One element, with those above it, now.
    static void Refresh(Element& element);

    static void InlineChanged(Element& element, StyleProperty property);
    static void ClassChanged(Element& element, const std::string& name);
    static void StateChanged(Element& element, ElementState state);

    enum class Change { Smooth, AtOnce }; // whether a transition may lead to the new value
    static void Apply(Element& element, StyleProperty property, const StyleValue& value, Change change);
    /// Writes a value and starts what depends on it.
    static void Write(Element& element, StyleProperty property, const StyleValue& value);

private:
    static void Resolve(Element& element);
    static const StyleValue& Wanted(const Element& element, StyleProperty property);
};

} // namespace engine
