#pragma once

#include "engine/ui/StyleTable.h"

#include <memory>
#include <vector>

namespace engine {

class Element;

/// Leads changed styles to their new values, as the style sheets' `transition` says. One for each panel.
class TransitionRunner {
public:
    /// False when the element has no transition for the property or the values can't be mixed.
    bool Start(Element& element, StyleProperty property, const StyleValue& from, const StyleValue& to);
    void Stop(const Element& element, StyleProperty property);
    /// Where a running transition leads; null: none runs.
    [[nodiscard]] const StyleValue* Goal(const Element& element, StyleProperty property) const;
    void Advance(double seconds);
    [[nodiscard]] bool IsIdle() const { return running_.empty(); }

private:
    struct Running {
        std::weak_ptr<Element> element;
        const Element* address;
        Transition transition;
        StyleValue from, to;
        double elapsed = 0;
        bool isStopped = false;
    };
    std::vector<Running> running_;
};

} // namespace engine
