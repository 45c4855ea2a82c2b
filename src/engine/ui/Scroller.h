#pragma once

#include "engine/ui/Field.h"

#include <memory>

namespace engine {

enum class Axis { Horizontal, Vertical };

/// The bar beside something that scrolls: its value is the offset, from 0 to `HighValue`. Parts:
/// "scroller-slider" with "scroller-track" and "scroller-handle".
class Scroller : public Field<float> {
public:
    explicit Scroller(Axis axis);
    [[nodiscard]] float HighValue() const { return high_; }
    /// `visible`: how much of the whole is seen at once.
    void SetRange(float high, float visible);

    [[nodiscard]] Element& Slider() { return *slider_; }
    [[nodiscard]] Element& Track() { return *track_; }
    [[nodiscard]] Element& Handle() { return *handle_; }
    [[nodiscard]] std::string_view TypeName() const override { return "Scroller"; }

protected:
    [[nodiscard]] float Allowed(float value) const override;
    void ValueShown() override;
    void LayoutChanged() override { ValueShown(); }

private:
    void DragTo(Vec2 onPanel);

    Axis axis_;
    float high_ = 0;
    float visible_ = 1;
    float grip_ = 0; // where on the handle it is held
    bool isDragged_ = false;
    std::shared_ptr<Element> slider_;
    std::shared_ptr<Element> track_;
    std::shared_ptr<Element> handle_;
};

} // namespace engine
