#pragma once

#include "engine/ui/Label.h"

namespace engine {

/// A label that answers to the pointer; it may hold other elements too (then leave its text empty). While it
/// has the focus, Return and Space click it.
class Button : public Label {
public:
    explicit Button(std::string text = {}, const std::string& classes = {});
    [[nodiscard]] std::string_view TypeName() const override { return "Button"; }
};

} // namespace engine
