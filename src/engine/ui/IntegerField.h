#pragma once

#include "engine/ui/Field.h"

#include <limits>
#include <memory>

namespace engine {

class TextField;

/// A whole number that the player types. What is no number reads as 0 when the field is left.
class IntegerField : public Field<int> {
public:
    IntegerField();
    void SetRange(int low, int high);
    [[nodiscard]] TextField& Input() { return *input_; }
    [[nodiscard]] std::string_view TypeName() const override { return "IntegerField"; }

protected:
    void ReadAttributes(const Attributes& attributes) override; // value, low-value, high-value
    [[nodiscard]] int Allowed(int value) const override;
    void ValueShown() override;

private:
    std::shared_ptr<TextField> input_;
    bool isTyping_ = false;
    int low_ = std::numeric_limits<int>::min();
    int high_ = std::numeric_limits<int>::max();
};

} // namespace engine
