#pragma once

#include "engine/ui/Field.h"

#include <memory>

namespace engine {

/// A handle on a track. `Slider` holds fractions, `IntegerSlider` whole numbers.
template <typename T>
class BasicSlider : public Field<T> {
public:
    BasicSlider();
    void SetRange(T low, T high);
    [[nodiscard]] T LowValue() const { return low_; }
    [[nodiscard]] T HighValue() const { return high_; }

    [[nodiscard]] Element& Track() { return *track_; }   // "slider-track"
    [[nodiscard]] Element& Handle() { return *handle_; } // "slider-handle"
    [[nodiscard]] Element& Fill() { return *fill_; }     // "slider-fill", from the low end to the handle
    [[nodiscard]] std::string_view TypeName() const override { return "Slider"; }

protected:
    void ReadAttributes(const Attributes& attributes) override; // low-value, high-value, value
    [[nodiscard]] T Allowed(T value) const override;
    void ValueShown() override;

private:
    void MoveTo(Vec2 onPanel);

    T low_ = 0;
    T high_;
    std::shared_ptr<Element> track_;
    std::shared_ptr<Element> fill_;
    std::shared_ptr<Element> handle_;
    bool isDragged_ = false;
};

using Slider = BasicSlider<float>;
using IntegerSlider = BasicSlider<int>;

} // namespace engine
