/*
 * Declares the window that offers the bases as cards and keeps which one is chosen. The elements
 * are looked up by their names in the layout, so a name changed there must change here too.
 */
#pragma once

#include "engine/ui/Button.h"
#include "engine/ui/ScrollView.h"
#include "game/ui/framework/OlderWindow.h"

namespace game {

class Base;

/// The older way to travel: a card for each base, the cheapest first.
class BaseSelectionWindow : public OlderWindow {
public:
    static constexpr const char* kDocument = "layouts/travel/older-bases.xml";

    explicit BaseSelectionWindow(engine::LayoutDocument& document)
        : OlderWindow(document, "base-selection-container", "bselection-close-btn") {}

    void RegisterCallbacks() override;

protected:
    void Refresh() override;

private:
    void SetBaseInfo();
    void SelectBase(std::size_t position);
    void ViewLocationDatas();
    void Travel();

    engine::Ref<engine::ScrollView> list{this, "base-select-scrollview"};
    engine::Ref<engine::Element> cards{this, "base-selection-parent"};
    engine::Ref<engine::Label> baseName{this, "base-select-info-panel-label"};
    engine::Ref<engine::Element> places{this, "bec-info-locations"};
    engine::Ref<engine::Label> price{this, "travel-price"};
    engine::Ref<engine::Button> travelButton{this, "travel-btn"};

    // Borrowed from the game, which owns the bases. The order is that of the cards.
    std::vector<game::Base*> sortedBases_;
    // Null until SelectBase first runs; ViewLocationDatas and Travel use it without a check.
    game::Base* selected_ = nullptr;
};

} // namespace game
