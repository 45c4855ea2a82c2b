/*
 * Fills the panel beside the travel map for one base and passes the player's wishes on as events.
 * Show keeps the base and then writes its places and its facts, which read it through base_. The
 * travel button's text and state are not touched by Show; they come from outside through
 * SetTravelButton. Neither travelling nor switching maps happens here: OnTravelClicked and
 * OnGuildMapChosen leave that to their listeners.
 */
#include "game/travel/ui/TravelRightMenuView.h"

#include "engine/base/Culture.h"
#include "engine/ui/Button.h"
#include "game/core/AssetsSystem.h"
#include "game/core/Shortcuts.h"
#include "game/fishing/catch/FishingSystem.h"
#include "game/platform/OrvexSDK.h"
#include "game/travel/TravelSystem.h"
#include "game/ui/framework/UtilsUI.h"
#include "game/world/Base.h"
#include "game/world/LocalPlayer.h"
#include "game/world/Player.h"
#include "game/world/WorldData.h"

namespace game {
namespace {

std::string Number(float value) {
    return OrvexSDK::Culture().Format(value);
}

std::string RedIf(bool isBad, const std::string& text) {
    return isBad ? "<color=#D8342C>" + text + "</color>" : text;
}

// Only the number turns red, and only when the price is above the player's money; a price equal to
// it stays plain.
std::string CostOf(const Base& base) {
    const float price = TravelSystem::GetTravelPrice(base);
    if (price == 0)
        return LocalText("Free");
    return RedIf(price > static_cast<float>(LocalPlayer().Money()), Number(price)) + " " +
           LocalText("psilver");
}

} // namespace

TravelRightMenuView::TravelRightMenuView(engine::Element& root) {
    // Binding comes first, because the handlers below are attached to elements found under the
    // root.
    Bind(root);
    types->OnChange(this, [this](auto& event) {
        PlaySound("uiclick");
        // Value 1 is the second entry given in SetupMapTypeChoices, the guild map; the order there
        // and this test must change together.
        OnGuildMapChosen(event.value == 1);
    });
    travelButton->OnClick(this, [this] { OnTravelClicked(); });
    UtilsUI::PlayOnHover(*travelButton, *this);
}

void TravelRightMenuView::SetupMapTypeChoices() {
    types->SetChoices({LocalText("Usual"), LocalText("Guild")});
    // Set without notice, so filling the list neither plays the click sound nor raises
    // OnGuildMapChosen.
    types->SetValueWithoutNotify(0);
}

void TravelRightMenuView::SetTravelButton(const std::string& text, bool isEnabled) {
    travelButton->SetText(text);
    travelButton->SetEnabled(isEnabled);
}

void TravelRightMenuView::Show(game::Base& base) {
    // Only the pointer is kept, so the base must live as long as it is shown.
    base_ = &base;
    baseName->SetText(LocalText(base.Name));
    ShowPlaces();
    ShowFacts();
}

void TravelRightMenuView::ShowPlaces() {
    const auto& assets = *AssetsSystem::Instance();
    // The child index ties everything together: picture, name and the fish of each rank for one
    // water share it, and the water itself is Locations at that index plus 1.
    for (int place = 0; place < pictures->ChildCount(); ++place) {
        const auto& location = *base_->Locations.at(static_cast<std::size_t>(place) + 1);
        pictures->Child(place).SetBackgroundImage(assets.GetPreviewSprite(base_->Id, location.Id));
        dynamic_cast<engine::Label&>(names->Child(place)).SetText(LocalText(location.Name));

        // The base may never have been loaded: its own records are empty then.
        const auto* data = WorldData::Instance()->GetLocationData(base_->Id, location.Id);
        const auto fishes = data ? data->GetTop3Fish() : std::vector<LocationFishSettings>();
        // Ranks without a fish are written too, with no picture and an empty name; otherwise those
        // of the base shown before would remain. With two fishes known, the ranks from index 2 on
        // are emptied.
        for (std::size_t rank = 0; rank < ranks.size(); ++rank) {
            const auto* fish = rank < fishes.size() ? fishes[rank].FishData : nullptr;
            auto& picture = ranks[rank].Find("menu-map-fishes-imgs")->Child(place);
            picture.Find("img")->SetBackgroundImage(fish ? assets.GetFishSpriteByName(fish->Name) : nullptr);
            auto& name = ranks[rank].Find("menu-map-fishes-names")->Child(place);
            dynamic_cast<engine::Label&>(name).SetText(
                fish ? FishingSystem::Instance()->GetTranslatedNameByRusName(fish->Name) : "");
        }
    }
}

void TravelRightMenuView::ShowFacts() {
    const auto [lightest, heaviest] = base_->GetFishMinMaxWeight();
    // The required level turns red only while the player is below it.
    facts->SetText(LocalText("Fish weight") + ": " + Number(lightest) + " - " + Number(heaviest) + " " +
                   LocalText("kg") + "\n" + LocalText("Required level") + ": " +
                   RedIf(LocalPlayer().Level() < base_->Level, std::to_string(base_->Level)) + "\n" +
                   LocalText("The cost of travel") + ": " + CostOf(*base_));
}

} // namespace game
