/*
 * Declares a bar that keeps its range and value as plain numbers and derives the drawn fill from
 * them.
 */
#pragma once

#include "engine/ui/Element.h"

#include <memory>
#include <string>

namespace engine {

// The declaration is enough for the shared_ptr below; code that calls into the title includes
// Label.h itself.
class Label;

/// A bar with a text on it.
class ProgressBar : public Element {
public:
    ProgressBar();
    void SetRange(float low, float high);
    void SetValue(float value);
    [[nodiscard]] float Value() const { return value_; }
    [[nodiscard]] float LowValue() const { return low_; }
    [[nodiscard]] float HighValue() const { return high_; }
    void SetTitle(const std::string& text);

    [[nodiscard]] Element& Fill() { return *fill_; } // "progress-fill"
    [[nodiscard]] std::string_view TypeName() const override { return "ProgressBar"; }

protected:
    void ReadAttributes(const Attributes& attributes) override; // low-value, high-value, value, title

private:
    void Update();

    float low_ = 0;
    float high_ = 100;
    // Kept as given: it may lie outside low_ to high_, and Value() returns it unclamped.
    float value_ = 0;
    std::shared_ptr<Element> fill_;
    std::shared_ptr<Label> title_; // "progress-title"
};

} // namespace engine
