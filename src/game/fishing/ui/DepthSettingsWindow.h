#pragma once

#include "engine/base/Event.h"
#include "engine/ui/Button.h"
#include "engine/ui/Label.h"
#include "engine/ui/Slider.h"
#include "game/Namespaces.h"
#include "game/records/Enums.h"
#include "game/ui/framework/IWindow.h"

namespace game {

class Tackle;

inline namespace Windows {

/// How deep the float's hook hangs, or how fast a lure is reeled in. The tackle gets the value when the
/// window closes.
class DepthSettingsWindow : public IWindow {
public:
    static constexpr const char* kDocument = "layouts/fishing/depth-settings.xml";

    using IWindow::IWindow;

    void FindElements() override;
    void RegisterCallbacks() override;
    /// For the tackle in hand.
    void Show() override;
    /// Only the tackle in hand can be set.
    void Show(Tackle& tackle);
    void Hide() override;

    engine::Event<const Tackle&> OnSet;

private:
    void ShowValue();

    Tackle* current_ = nullptr;
    RodType rod_{};         // whose setting is shown
    int smallestDepth_ = 0; // centimetres, as the layout has it
    engine::Ref<engine::Label> title{this, "depth-title"};
    engine::Ref<engine::IntegerSlider> slider{this, "depth-slider"};
    engine::Ref<engine::Label> valueLabel{this, "depth-slider-value"};
    engine::Ref<engine::Button> closeButton{this, "depth-close-btn"};
};

} // namespace Windows
} // namespace game
