#pragma once

#include "engine/ui/RadialProgress.h"
#include "game/Namespaces.h"

namespace game::UI::Components {

/// A ring whose thickness and colours a layout document gives: progress, width, background-color, fill-color.
class RadialProgress : public engine::RadialProgress {
public:
    RadialProgress();

    [[nodiscard]] float Progress() const { return progress_; }
    /// In percent. The ring grows in steps of half a percent.
    void SetProgress(float percent);
    void SetThickness(float pixels) { engine::RadialProgress::SetThickness(pixels); }
    void SetBackgroundColor(engine::Color color) { SetTint(color); }
    void SetFillColor(engine::Color color) { SetColor(color); }

protected:
    void ReadAttributes(const engine::Attributes& attributes) override;

private:
    float progress_ = 0;
};

} // namespace game::UI::Components
