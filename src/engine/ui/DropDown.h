#pragma once

#include "engine/ui/Field.h"

#include <memory>
#include <string>
#include <vector>

namespace engine {

class Label;

/// One of several texts, chosen from a list that opens over everything else.
class DropDown : public Field<std::string> {
public:
    DropDown();
    ~DropDown() override;

    /// Keeps the value when it is still among them.
    void SetChoices(std::vector<std::string> choices);
    [[nodiscard]] const std::vector<std::string>& Choices() const { return choices_; }
    [[nodiscard]] int Index() const; // −1: the value is none of the choices
    void SetIndex(int index);
    void SetIndexWithoutNotify(int index);

    void Open();
    void Close();
    [[nodiscard]] bool IsOpen() const { return list_ != nullptr; }
    [[nodiscard]] std::string_view TypeName() const override { return "DropDown"; }

protected:
    void ReadAttributes(const Attributes& attributes) override; // choices="One|Two", index="0"
    void ValueShown() override;

private:
    std::vector<std::string> choices_;
    std::shared_ptr<Label> label_; // "dropdown-text"
    ElementPtr list_;              // "dropdown-list" with a "dropdown-choice" each, while it is open
};

} // namespace engine
