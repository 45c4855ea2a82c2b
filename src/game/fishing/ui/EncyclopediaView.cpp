/*
 * Fills the encyclopedia screen for the player's current base. Refresh first works out the shares,
 * then builds the cards, then shows the details of the first fish; a click on a card repeats the
 * last step for its own fish. Shares and fish are kept until the next Refresh, so a click needs no
 * new count. Without a current base both are empty and the details are hidden.
 */
#include "game/fishing/ui/EncyclopediaView.h"
#include "game/core/AssetsSystem.h"

#include "engine/base/Culture.h"
#include "game/core/Shortcuts.h"
#include "game/core/Utils.h"
#include "game/fishing/FishCage.h"
#include "game/fishing/catch/FishingSystem.h"
#include "game/fishing/ui/EncyclopediaFishElement.h"
#include "game/platform/OrvexSDK.h"
#include "game/ui/framework/UtilsUI.h"
#include "game/world/Base.h"
#include "game/world/Game.h"
#include "game/world/Player.h"

#include <algorithm>
#include <cmath>

namespace game::UI::UIWindows::Scripts {
namespace {

/// In the order of `Depth`.
constexpr const char* kDepthNames[] = {"Surface", "Middle", "Bottom", "Any"};

// Gives null without a world, a player or a base; the callers take that as a base without fish.
Base* CurrentBase() {
    const auto* world = Game::Instance();
    return world && world->Player() ? world->Player()->CurrentBase : nullptr;
}

/// At most two decimals, none of them a last 0.
std::string ShareText(float percent) {
    // 12.346 becomes 1234.6, is rounded to 1235 and ends as 12.35.
    return OrvexSDK::Culture().Format(std::round(static_cast<double>(percent) * 100) / 100) + "%";
}

} // namespace

void EncyclopediaView::Created() {
    // A card takes its picture once, in Set, so pictures that load later need the cards to be
    // built again.
    if (auto* assets = AssetsSystem::Instance())
        RefreshAt(assets->OnFishSpritesLoaded);
}

void EncyclopediaView::Refresh() {
    windowName->SetText(UpperText("Encyclopedia") + "\n<size=26>(" +
                        LocalText("Fish that are found at this base") + ")</size>");
    // Has to come before SetFishInfo, which looks up the share of the fish here.
    shares_ = GetFishPercentageOnBase();
    RegisterFishesScrollView();
    details->SetDisplay(engine::DisplayIf(!fishes_.empty()));
    if (!fishes_.empty())
        SetFishInfo(*fishes_.front());
}

void EncyclopediaView::RegisterFishesScrollView() {
    Base* base = CurrentBase();
    fishes_ = base ? base->FishesInBase() : std::vector<const FishData*>();
    // Sorted by Name while the cards show the translated name, so the order on the screen needn't
    // be alphabetical.
    std::stable_sort(fishes_.begin(), fishes_.end(),
                     [](const FishData* a, const FishData* b) { return a->Name < b->Name; });
    fishGrid->Clear();
    // It points to one of the cards just cleared away and would be used by the next
    // SelectFishElement.
    selectedCard_ = nullptr;
    auto& grid = fishGrid->Add<engine::Element>();
    grid.AddClass("grid-container");
    for (const FishData* fish : fishes_) {
        auto& card = grid.Add<EncyclopediaFishElement>();
        card.SetWidth(engine::Percent(24));
        card.Set(*fish);
        card.OnClick(this, [this, fish, &card] {
            PlaySound("uiclick");
            SetFishInfo(*fish);
            SelectFishElement(card);
        });
    }
    // Child 0 is the card of the first fish, the same one whose details Refresh shows.
    if (!fishes_.empty())
        SelectFishElement(grid.Child(0));
}

void EncyclopediaView::SelectFishElement(engine::Element& card) {
    if (selectedCard_)
        selectedCard_->RemoveClass("e-fish-element-selected");
    selectedCard_ = &card;
    card.AddClass("e-fish-element-selected");
}

std::vector<EncyclopediaView::FishShare> EncyclopediaView::GetFishPercentageOnBase() {
    std::vector<FishShare> shares;
    const Base* base = CurrentBase();
    if (!base)
        return shares;
    int total = 0;
    for (const auto& location : base->Locations) {
        // After the lesson, which is given at the base itself, that has the record of a water, too.
        if (!location->Data || location == base->Locations.front())
            continue;
        for (const auto& settings : location->Data->FishSettings) {
            if (!settings.FishData)
                continue;
            const std::string& name = settings.FishData->Name;
            // A species has one entry for all waters: 3 in one and 5 in another make 8.
            auto found = std::find_if(shares.begin(), shares.end(),
                                      [&](const FishShare& share) { return share.Name == name; });
            // The insertion may move the vector's contents, so the iterator it returns has to
            // replace the old one. Quantity and Percent start at 0.
            if (found == shares.end())
                found = shares.insert(shares.end(), {name});
            found->Quantity += settings.FishQTY;
            total += settings.FishQTY;
        }
    }
    // Also true when there are entries but all their quantities are 0, where the division below
    // would give no number.
    if (total == 0)
        return {};
    // 8 fish of 32 make 25 percent.
    for (auto& share : shares)
        share.Percent = static_cast<float>(share.Quantity) / static_cast<float>(total) * 100;
    std::stable_sort(shares.begin(), shares.end(),
                     [](const FishShare& a, const FishShare& b) { return a.Percent > b.Percent; });
    return shares;
}

// Needs a FishingSystem, which it uses without asking whether there is one.
void EncyclopediaView::SetFishInfo(const FishData& fish) {
    const auto text = LocalText;
    const auto& fishing = *FishingSystem::Instance();
    picture->SetBackgroundImage(fishing.GetFishSpriteByName(fish.Name));
    fishName->SetText(fishing.GetTranslatedNameByRusName(fish.Name));
    depthTitle->SetText(text("Preferred Depth"));
    ShowDepths(fish);
    estimated->SetText(text("Rated with") + ": " + Utils::ConvertMass(TrophyWeight(fish)));
    // The shares come from the settings of the waters and not from FishesInBase, so a listed fish
    // may have none.
    const auto share = std::find_if(shares_.begin(), shares_.end(),
                                    [&](const FishShare& candidate) { return candidate.Name == fish.Name; });
    percent->SetText(text("Share on base") + ": " +
                     (share == shares_.end() ? text("Not found") : ShareText(share->Percent)));
    baitTitle->SetText(text("Bait to catch"));
    RegisterBaitsScrollView(fish.Baits);
}

void EncyclopediaView::ShowDepths(const FishData& fish) {
    for (std::size_t i = 0;
         i < fish.DesiredDepth.size() && i < static_cast<std::size_t>(depths->ChildCount()); ++i) {
        // The cast isn't checked: the children of the container have to be labels, in the order of
        // the names above.
        auto& label = static_cast<engine::Label&>(depths->Child(static_cast<int>(i)));
        label.SetDisplay(engine::DisplayIf(fish.DesiredDepth[i]));
        label.SetText(LocalText(kDepthNames[i]));
    }
}

void EncyclopediaView::RegisterBaitsScrollView(const std::vector<const BaitData*>& baits) {
    baitGrid->Clear();
    auto& grid = baitGrid->Add<engine::Element>();
    grid.AddClass("grid-container-baits");
    // The search ends at the bait itself unless the same pointer stands earlier in the list. Of A,
    // B, A the third is found at the first place and gets no card.
    for (auto bait = baits.begin(); bait != baits.end(); ++bait)
        if (std::find(baits.begin(), bait, *bait) == bait)
            grid.Add<EncyclopediaFishElement>().Set(**bait);
    // Another fish's baits start at the top, wherever the last list was scrolled to.
    baitGrid->SetOffset({});
}

} // namespace game::UI::UIWindows::Scripts
