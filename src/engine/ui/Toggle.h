#pragma once

#include "engine/ui/Field.h"

#include <memory>
#include <string>

namespace engine {

class Label;

/// A switch with a caption. Style sheets see it as `:checked`.
class Toggle : public Field<bool> {
public:
    explicit Toggle(const std::string& text = {});
    void SetText(const std::string& text);
    [[nodiscard]] std::string_view TypeName() const override { return "Toggle"; }

protected:
    void ReadAttributes(const Attributes& attributes) override;
    void ValueShown() override;

private:
    std::shared_ptr<Element> box_; // class "toggle-box", with a "toggle-mark" inside
    std::shared_ptr<Label> label_; // class "toggle-label"
};

} // namespace engine
