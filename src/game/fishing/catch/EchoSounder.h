#pragma once

#include "engine/base/Event.h"
#include "engine/base/Geometry.h"
#include "engine/scene/Component.h"
#include "game/world/Location.h"

#include <string>

namespace engine {
class Element;
class Label;
class Painter;
} // namespace engine

namespace game {

/// A small panel of the fishing screen: how deep the water is under the float, and its profile from the bank
/// outwards. Tackles feed it; it shows itself where there is a user interface.
class EchoSounder : public engine::Component {
public:
    /// The profile is drawn, too. Nothing in the game grants it yet.
    bool IsBuyed = false;

    void SetValues(const LocationData& location, engine::Vec2 floater, float depth, bool isAbandoned);
    /// "2.4m"; empty without a float in the water, "?" outside the chart.
    [[nodiscard]] const std::string& DepthText() const { return text_; }
    /// How many rows of water there are from the bank outwards.
    [[nodiscard]] int RiverY() const { return riverY_; }

    void Created() override;
    void Enabled() override;

private:
    [[nodiscard]] bool IsInside() const;
    [[nodiscard]] int DepthAt(int rowFromBank) const;
    [[nodiscard]] int CountRows() const;
    void WriteText(bool isAbandoned);
    void OnGenerateVisualContent(engine::Painter& painter);
    void DrawProfile(engine::Painter& painter) const;
    void DrawFloat(engine::Painter& painter);

    Location::DepthGrid depths_{}; // [column][row], row 0 far out
    bool hasDepths_ = false;
    int column_ = 0;
    int rowFromBank_ = 0;
    int riverY_ = field::kCells;
    float currentDepth_ = 0; // centimetres
    float stepX_ = 0;        // pixels a row
    float stepY_ = 0;        // pixels a centimetre
    std::string text_;
    engine::Element* graph_ = nullptr;
    engine::Label* label_ = nullptr;
    engine::Connection fishing_;
};

} // namespace game
