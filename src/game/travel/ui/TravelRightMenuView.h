#pragma once

#include "engine/base/Event.h"
#include "engine/ui/Button.h"
#include "engine/ui/RadioGroup.h"
#include "game/ui/framework/UIView.h"

namespace game {

class Base;

/// Beside the travel map: what the chosen base offers, asks and costs, the button that leads there, and the
/// choice between the usual and the guild map.
class TravelRightMenuView : public engine::UiOwner {
public:
    explicit TravelRightMenuView(engine::Element& root);

    /// Fills itself with the base.
    void Show(game::Base& base);
    void SetTravelButton(const std::string& text, bool isEnabled);
    void SetupMapTypeChoices();
    [[nodiscard]] game::Base* SelectedBase() const { return base_; }

    /// The player wants the guild map, or back to the usual one.
    engine::Event<bool> OnGuildMapChosen;
    engine::Event<> OnTravelClicked;

private:
    void ShowPlaces();
    void ShowFacts();

    engine::Ref<engine::RadioGroup> types{this, "menu-map-type-select"};
    engine::Ref<engine::Label> baseName{this, "menu-map-info/menu-map-base-info-name"};
    engine::Ref<engine::Label> facts{this, "menu-map-info/menu-map-base-info-stat"};
    engine::Ref<engine::Button> travelButton{this, "menu-map-travel-button"};
    engine::Ref<engine::Element> pictures{this, "menu-map-locations-imgs"};
    engine::Ref<engine::Element> names{this, "menu-map-locations-names"};
    engine::RefList<engine::Element> ranks{this, "menu-map-fish-container"};

    game::Base* base_ = nullptr;
};

} // namespace game
