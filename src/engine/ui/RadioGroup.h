#pragma once

#include "engine/ui/Field.h"

#include <string>
#include <vector>

namespace engine {

/// Buttons of which one is chosen: its value is that one's position, −1 at first. Each is a "radio-choice";
/// style sheets see the chosen one as `:checked`.
class RadioGroup : public Field<int> {
public:
    RadioGroup();
    void SetChoices(const std::vector<std::string>& texts);
    [[nodiscard]] std::string_view TypeName() const override { return "RadioGroup"; }

protected:
    void ReadAttributes(const Attributes& attributes) override; // choices="Day|Week"
    [[nodiscard]] int Allowed(int value) const override;
    void ValueShown() override;
};

} // namespace engine
