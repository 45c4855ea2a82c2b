/*
 * Declares a window with a list of fish and the details of the selected one, where Refresh fills
 * the list and SelectFish the rest.
 */
#pragma once

#include "engine/ui/Label.h"
#include "engine/ui/ScrollView.h"
#include "game/ui/framework/OlderWindow.h"

namespace game {

struct FishData;

/// The older encyclopedia of the current base's fish.
class EncyclopediaWindow : public OlderWindow {
public:
    static constexpr const char* kDocument = "layouts/fishing/older-encyclopedia.xml";

    explicit EncyclopediaWindow(engine::LayoutDocument& document)
        : OlderWindow(document, "encyclopedia-container", "encyclopedia-close-btn") {}

protected:
    void Refresh() override;

private:
    void CreateFishListPreview();
    // The card has to be in the grid already, as the other cards are reached through its parent.
    void SelectFish(engine::Element& card, const FishData& fish);

    engine::Ref<engine::ScrollView> fishes{this, "encyclopedia-fishes-scroll"};
    engine::Ref<engine::ScrollView> baits{this, "encyclopedia-baits-scroll"};
    engine::Ref<engine::Label> name{this, "encyclopedia-current-fish-name-label"};
    engine::Ref<engine::Label> depths{this, "encyclopedia-current-fish-zone-value-label"};
    // Shows the weight from which the fish is a trophy, though the element is named after a price.
    engine::Ref<engine::Label> rating{this, "encyclopedia-current-fish-price-label"};
};

} // namespace game
