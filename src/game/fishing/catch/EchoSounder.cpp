/*
 * Shows the depth under the float as text and can draw the river bed as a profile with a marker
 * for the float. SetValues turns the location and the float's position into grid indices and
 * scales, writes the text and asks for a repaint; the drawing later works from these stored
 * values. The interface is built when the component is enabled, and only if there is a panel.
 * Without it, the text and the row count are still kept up to date for other readers.
 */
#include "game/fishing/catch/EchoSounder.h"

#include "engine/base/Culture.h"
#include "engine/base/Log.h"
#include "engine/render/Painter.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/Label.h"
#include "engine/ui/LayoutDocument.h"
#include "engine/ui/Panel.h"
#include "game/core/StyleColors.h"
#include "game/fishing/catch/Tackle.h"
#include "game/platform/Logger.h"
#include "game/platform/OrvexSDK.h"
#include "game/world/Game.h"

#include <algorithm>
#include <cmath>

namespace game {

namespace {

// Pixels.
constexpr float kGraphWidth = 250;
constexpr float kGraphHeight = 150;
constexpr float kGraphBottom = 142;
constexpr float kFirstRow = 20;
constexpr float kMarker = 5;

constexpr int kBelowScreens = -20;

} // namespace

void EchoSounder::Created() {
    auto* game = Game::Instance();
    if (!game)
        return;
    game->EchoSounder = this;
    // The handler also runs once right after it is connected, so the panel is correct before the
    // first change of the fishing state.
    const auto follow = [this, game] { Object().SetActive(game->IsFishing()); };
    fishing_ = game->OnFishingChanged.Connect(follow);
    follow();
}

void EchoSounder::Enabled() {
    // An existing label means that the layout was built already; enabling the component again must
    // not add a second one.
    if (label_ || !engine::Panel::Current())
        return;
    auto& root =
        Object().Add<engine::LayoutDocument>("layouts/fishing/echo-sounder.xml", kBelowScreens).Root();
    label_ = root.Find<engine::Label>("echo-sounder-depth");
    graph_ = root.Find<engine::Element>("echo-sounder-graph");
    graph_->SetDrawing([this](engine::Painter& painter) { OnGenerateVisualContent(painter); });
}

void EchoSounder::SetValues(const LocationData& location, engine::Vec2 floater, float depth,
                            bool isAbandoned) {
    depths_ = Location::MakeDepthGrid(location);
    hasDepths_ = true;
    currentDepth_ = depth;
    // The field's origin is its centre, so half the width is added first. Rounding down matters: a
    // float just outside the edge gives -1, which IsInside rejects, while a plain cast would move
    // it into column 0.
    column_ = static_cast<int>(std::floor((floater.x + field::kHalfWidth) / field::kCellWidth));
    rowFromBank_ = static_cast<int>(std::floor((floater.y + field::kHalfHeight) / field::kCellHeight));
    // Reads depths_, so the grid must be filled before this.
    riverY_ = CountRows();
    // The depth map must not be empty, because the result is dereferenced.
    const int deepest = *std::max_element(location.DepthMap.begin(), location.DepthMap.end());
    stepX_ = kGraphWidth / static_cast<float>(riverY_);
    // The extra 10 cm leave room under the deepest place and keep the divisor above zero on a dry
    // map. With a deepest place of 90 the scale is 150 / 100 = 1.5 pixels a centimetre.
    stepY_ = kGraphHeight / static_cast<float>(deepest + 10);
    WriteText(isAbandoned);
    if (graph_)
        graph_->Repaint();
}

bool EchoSounder::IsInside() const {
    return column_ >= 0 && column_ < field::kCells && rowFromBank_ >= 0 && rowFromBank_ < field::kCells;
}

// Turns the row around, because the grid starts far out: row 0 from the bank is the grid's last.
// It checks nothing, so the float's column must have passed IsInside.
int EchoSounder::DepthAt(int rowFromBank) const {
    return depths_[static_cast<std::size_t>(column_)]
                  [static_cast<std::size_t>(field::kCells - 1 - rowFromBank)];
}

// The first row that is dry in every column ends the river: water in rows 0 to 5 and a dry row 6
// give 6. A dry row at the bank gives the full count, so the result can serve as a divisor.
int EchoSounder::CountRows() const {
    for (int row = 0; row < field::kCells; ++row) {
        const auto fromTop = static_cast<std::size_t>(field::kCells - 1 - row);
        const bool isDry = std::all_of(depths_.begin(), depths_.end(),
                                       [fromTop](const auto& column) { return column[fromTop] == 0; });
        // Water that begins farther out has no such end here.
        if (isDry)
            return row == 0 ? field::kCells : row;
    }
    return field::kCells;
}

void EchoSounder::WriteText(bool isAbandoned) {
    // Outside the chart the question mark appears whether or not the float is out. Inside, the
    // text gives the depth of the bed, not the depth at which the bait hangs.
    if (!IsInside())
        text_ = "?";
    else
        text_ = isAbandoned
                    ? OrvexSDK::Culture().Format(static_cast<float>(DepthAt(rowFromBank_)) / 100) + "m"
                    : "";
    if (!label_)
        return;
    label_->SetText(text_);
    label_->SetDisplay(engine::DisplayIf(!text_.empty()));
}

void EchoSounder::OnGenerateVisualContent(engine::Painter& painter) {
    const auto* tackle = Game::Instance() ? Game::Instance()->GetActiveTackle() : nullptr;
    if (!hasDepths_ || !tackle || !tackle->IsAbandoned() || !IsBuyed)
        return;
    // The drawing below indexes the grid without checks, so a float outside it must stop here.
    if (!IsInside())
        return engine::Log::Warning("EchoSounder: _currentX or _currentY out of bounds. _currentX: " +
                                    std::to_string(column_) + ", _currentY: " + std::to_string(rowFromBank_));
    DrawProfile(painter);
    DrawFloat(painter);
}

void EchoSounder::DrawProfile(engine::Painter& painter) const {
    painter.strokeColor = Colors::EchoDepthLine;
    painter.fillColor = Colors::EchoDepth;
    painter.lineJoin = engine::LineJoin::Round;
    painter.lineCap = engine::LineCap::Round;
    painter.lineWidth = 2;
    painter.BeginPath();
    painter.MoveTo({1, 1});
    // With 10 rows the step is 25 pixels: the points lie at 20, 45 and so on up to 245, and the
    // last step is cut to 250, the graph's width. From there the outline runs down and back along
    // the bottom, so that it can be filled.
    float x = kFirstRow;
    for (int row = 0; row < riverY_; ++row) {
        painter.LineTo({x, stepY_ * static_cast<float>(DepthAt(row))});
        x = std::min(x + stepX_, stepX_ * static_cast<float>(riverY_));
    }
    painter.LineTo({x, kGraphBottom});
    painter.LineTo({1, kGraphBottom});
    painter.LineTo({1, 1});
    painter.Stroke();
    painter.Fill();
}

void EchoSounder::DrawFloat(engine::Painter& painter) {
    const auto bottom = static_cast<float>(DepthAt(rowFromBank_));
    // A bait cannot hang below the bed. The corrected depth is stored, so repaints with the same
    // values do not log it again.
    if (currentDepth_ > bottom) {
        currentDepth_ = bottom;
        Orvex::Logger::Log("Неправильная глубина");
    }
    if (Game::Instance()->GetActiveTackle()->GetCurrentRodType() == RodType::Bottom)
        currentDepth_ = bottom;
    // Rows are counted from one here: with steps of 25 pixels, row 3 puts the marker's right edge
    // at 100.
    const engine::Vec2 point{stepX_ + static_cast<float>(rowFromBank_) * stepX_, currentDepth_ * stepY_};
    painter.fillColor = {1, 0, 0, 1};
    painter.BeginPath();
    painter.MoveTo({point.x - kMarker, point.y + kMarker});
    painter.LineTo({point.x, point.y + kMarker});
    painter.LineTo(point);
    painter.LineTo({point.x - kMarker, point.y});
    painter.ClosePath();
    painter.Fill();
}

} // namespace game
