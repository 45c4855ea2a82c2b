/*
 * Lists the fish of the current base as cards and shows name, depths, trophy weight and baits of
 * the selected one. Refresh builds the cards anew and selects the first, which fills the details
 * as a click does. The local player has to be at a base, and a FishingSystem has to exist.
 */
#include "game/fishing/ui/EncyclopediaWindow.h"

#include "game/core/Shortcuts.h"
#include "game/core/Utils.h"
#include "game/fishing/FishCage.h"
#include "game/fishing/catch/FishingSystem.h"
#include "game/fishing/ui/EncyclopediaFishElement.h"
#include "game/ui/framework/UtilsUI.h"
#include "game/world/Base.h"
#include "game/world/LocalPlayer.h"
#include "game/world/Player.h"

#include <algorithm>

namespace game {
namespace {

/// In the order of `Depth`.
constexpr const char* kDepthNames[] = {"Surface", "Middle", "Bottom", "Any"};

std::string DepthsOf(const FishData& fish) {
    std::string text;
    // The text is empty just before the first match, so surface and bottom give "Surface, Bottom"
    // with no comma in front. A fish may have no more depths than there are names.
    for (std::size_t i = 0; i < fish.DesiredDepth.size(); ++i)
        if (fish.DesiredDepth[i])
            text += (text.empty() ? "" : ", ") + LocalText(kDepthNames[i]);
    return text;
}

} // namespace

void EncyclopediaWindow::Refresh() {
    CreateFishListPreview();
    fishes->SetOffset({});
}

void EncyclopediaWindow::CreateFishListPreview() {
    auto species = LocalPlayer().CurrentBase->FishesInBase();
    std::stable_sort(species.begin(), species.end(),
                     [](const FishData* a, const FishData* b) { return a->Name < b->Name; });
    fishes->Clear();
    auto& grid = fishes->Add<engine::Element>();
    grid.AddClass("grid-container");
    for (const FishData* fish : species) {
        auto& card = grid.Add<EncyclopediaFishElement>();
        card.SetWidth(engine::Percent(32));
        card.Set(*fish);
        card.OnClick(this, [this, fish, &card] {
            PlaySound("uiclick");
            SelectFish(card, *fish);
        });
        UtilsUI::PlayOnHover(card, *this);
    }
    // A base without fish has no card to select, and the details stay as they were.
    if (!species.empty())
        SelectFish(grid.Child(0), *species.front());
}

void EncyclopediaWindow::SelectFish(engine::Element& card, const FishData& fish) {
    // Goes through all cards of the grid, so the one selected before needn't be remembered.
    for (const auto& other : card.Parent()->Children())
        other->SetClass("e-fish-element-selected", other.get() == &card);
    name->SetText(FishingSystem::Instance()->GetTranslatedNameByRusName(fish.Name));
    depths->SetText(DepthsOf(fish));
    rating->SetText(LocalText("Rated with") + ": " + Utils::ConvertMass(TrophyWeight(fish)));
    baits->Clear();
    auto& grid = baits->Add<engine::Element>();
    grid.AddClass("grid-container-baits");
    // Skips a bait that already stood earlier in the list.
    for (auto bait = fish.Baits.begin(); bait != fish.Baits.end(); ++bait)
        if (std::find(fish.Baits.begin(), bait, *bait) == bait)
            grid.Add<EncyclopediaFishElement>().Set(**bait);
    baits->SetOffset({});
}

} // namespace game
