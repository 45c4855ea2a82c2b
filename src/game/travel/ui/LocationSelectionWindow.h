#pragma once

#include "engine/ui/Button.h"
#include "game/ui/framework/OlderWindow.h"

namespace game {

/// The older choice of one of the current base's three waters, with a way to other bases.
class LocationSelectionWindow : public OlderWindow {
public:
    static constexpr const char* kDocument = "layouts/travel/older-locations.xml";

    explicit LocationSelectionWindow(engine::LayoutDocument& document)
        : OlderWindow(document, "location-selection-container", "l-s-close-btn") {}

    void Created(const WindowSet& others) override;
    void RegisterCallbacks() override;

protected:
    void Refresh() override;

private:
    engine::RefList<engine::Element> cards{this, "l-s-element#"};
    engine::Ref<engine::Button> travelButton{this, "l-s-travel-btn"};

    const WindowSet* windows_ = nullptr;
    engine::Connection shown_;
};

} // namespace game
