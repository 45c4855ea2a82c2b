/*
 * Builds a card from a picture, a name and a background, and fills it from a fish or from a bait.
 * Without a FishingSystem a fish leaves the card as it was; without an AssetsSystem a bait still
 * gets its name.
 */
#include "game/fishing/ui/EncyclopediaFishElement.h"

#include "game/core/AssetsSystem.h"
#include "game/core/Shortcuts.h"
#include "game/fishing/catch/FishingSystem.h"
#include "game/ui/framework/UtilsUI.h"
#include "game/world/LocationData.h"

namespace game::UI::Components {

EncyclopediaFishElement::EncyclopediaFishElement() : image_(Add<Element>()), name_(Add<engine::Label>()) {
    AddClass("e-fish-element cursor-b");
    image_.AddClass("e-fish-img");
    name_.AddClass("e-fish-name");
    Add<Element>().AddClass("e-fish-bg");
    UtilsUI::SetPickingModeIgnoreRecursiveChildren(*this);
}

void EncyclopediaFishElement::Set(const FishData& fish) {
    if (const auto* fishing = FishingSystem::Instance()) {
        image_.SetBackgroundImage(fishing->GetFishSpriteByName(fish.Name));
        name_.SetText(fishing->GetTranslatedNameByRusName(fish.Name));
    }
}

// A bait's name without a hyphen is kept whole, as find then gives npos and substr takes
// everything.
void EncyclopediaFishElement::Set(const BaitData& bait) {
    SetInlineStyle("width: 32%; height: 164px; padding: 0 3px 4px");
    image_.SetInlineStyle("width: 90px; height: 90px; top: 10px");
    // Grades of a lure, "Spoon-2", share picture and name.
    const std::string name = bait.NameEng.substr(0, bait.NameEng.find('-'));
    if (const auto* assets = AssetsSystem::Instance())
        image_.SetBackgroundImage(assets->GetSpriteByName(name));
    name_.SetText(LocalText(name));
}

} // namespace game::UI::Components
