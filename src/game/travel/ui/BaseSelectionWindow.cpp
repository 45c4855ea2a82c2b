/*
 * Lists the bases as cards by price, shows the details of the chosen one, and starts the journey
 * to it. Each refresh rebuilds the sorted list, fills the cards from it, then chooses and scrolls
 * to the base where the player is. Cards and bases are tied by position alone: the click on card i
 * picks entry i of the sorted list. A journey goes through the travel system with the price shown
 * here, and only a successful one closes the window, reports a goal and saves.
 */
#include "game/travel/ui/BaseSelectionWindow.h"

#include "engine/base/Culture.h"
#include "engine/ui/Panel.h"
#include "game/core/AssetsSystem.h"
#include "game/core/Shortcuts.h"
#include "game/fishing/catch/FishingSystem.h"
#include "game/net/SaveSystem.h"
#include "game/platform/IAnalytics.h"
#include "game/platform/OrvexSDK.h"
#include "game/travel/TravelSystem.h"
#include "game/ui/framework/UtilsUI.h"
#include "game/world/Base.h"
#include "game/world/Game.h"
#include "game/world/LocalPlayer.h"
#include "game/world/Player.h"
#include "game/world/WorldData.h"

#include <algorithm>

namespace game {
namespace {

/// What the analytics service calls the journeys to the first bases.
constexpr const char* kGoals[] = {"TravelRookiePlace", "TravelGreenHouse", "TravelMushroomHouse",
                                  "TravelHorizon", "Travel3Lakes"};

} // namespace

void BaseSelectionWindow::RegisterCallbacks() {
    OlderWindow::RegisterCallbacks();
    // The handler keeps the position, not the base, so the handlers stay valid when the list is
    // rebuilt.
    for (int i = 0; i < cards->ChildCount(); ++i)
        cards->Child(i).OnClick(this, [this, i] {
            PlaySound("uiclick");
            SelectBase(static_cast<std::size_t>(i));
        });
    travelButton->OnClick(this, [this] { Travel(); });
    UtilsUI::PlayOnHover(*travelButton, *this);
}

void BaseSelectionWindow::Refresh() {
    SetBaseInfo();
    const auto current = std::find(sortedBases_.begin(), sortedBases_.end(), LocalPlayer().CurrentBase);
    // Without a current base in the list, the earlier choice and the scroll position stay as they
    // were.
    if (current == sortedBases_.end())
        return;
    const auto position = static_cast<std::size_t>(current - sortedBases_.begin());
    SelectBase(position);
    // The cards have just got new texts, so the layout is settled before their places are used for
    // scrolling.
    Window()->GetPanel()->ForceLayout();
    list->ScrollTo(cards->Child(static_cast<int>(position)));
}

void BaseSelectionWindow::SetBaseInfo() {
    sortedBases_.clear();
    for (const auto& base : Game::Instance()->Bases())
        sortedBases_.push_back(base.get());
    // Stable, so that bases of equal price keep the game's order and don't trade cards between
    // refreshes.
    std::stable_sort(sortedBases_.begin(), sortedBases_.end(),
                     [](const Base* a, const Base* b) { return a->Price < b->Price; });
    const auto& assets = *AssetsSystem::Instance();
    for (std::size_t i = 0; i < sortedBases_.size(); ++i) {
        const Base& base = *sortedBases_[i];
        auto& card = cards->Child(static_cast<int>(i));
        card.Find<engine::Label>("bse-name-label")->SetText(LocalText(base.Name));
        const auto& names = *card.Find("bse-locations-names");
        for (int place = 0; place < names.ChildCount(); ++place) {
            // Pictures count from 0, waters from 1: "bse-img0" shows preview 1 and the name of
            // location 1.
            card.Find("bse-img" + std::to_string(place))
                ->SetBackgroundImage(assets.GetPreviewSprite(base.Id, place + 1));
            dynamic_cast<engine::Label&>(names.Child(place))
                .SetText(LocalText(base.Locations.at(static_cast<std::size_t>(place) + 1)->Name));
        }
    }
}

void BaseSelectionWindow::SelectBase(std::size_t position) {
    // Throws for a position beyond the list, before any card has changed its look.
    selected_ = sortedBases_.at(position);
    for (int i = 0; i < cards->ChildCount(); ++i)
        cards->Child(i).SetClass("selected", i == static_cast<int>(position));
    ViewLocationDatas();
}

void BaseSelectionWindow::ViewLocationDatas() {
    const auto& assets = *AssetsSystem::Instance();
    baseName->SetText(LocalText(selected_->Name));
    // Also wipes the message about missing funds that Travel writes into the same label.
    price->SetText(LocalText("Cost of travel") + ": " +
                   OrvexSDK::Culture().Format(TravelSystem::GetOlderTravelPrice(*selected_)) + " " +
                   LocalText("psilver"));
    travelButton->SetEnabled(selected_ != LocalPlayer().CurrentBase);
    for (int place = 0; place < places->ChildCount(); ++place) {
        const auto& row = places->Child(place);
        const int number = place + 1;
        row.Find<engine::Label>("beci-location-name")
            ->SetText(LocalText(selected_->Locations.at(static_cast<std::size_t>(number))->Name));
        row.Find("bec-info-location-img")->SetBackgroundImage(assets.GetPreviewSprite(selected_->Id, number));
        const auto* data = WorldData::Instance()->GetLocationData(selected_->Id, number);
        const auto top = data ? data->GetTop3Fish() : std::vector<LocationFishSettings>();
        const auto& entries = *row.Find("bec-data-fishes");
        for (int rank = 0; rank < entries.ChildCount(); ++rank) {
            // Entries without a fish are emptied rather than skipped, or those of the base chosen
            // before would remain.
            const auto* fish =
                rank < static_cast<int>(top.size()) ? top[static_cast<std::size_t>(rank)].FishData : nullptr;
            const auto& entry = entries.Child(rank);
            entry.Find("bec-data-fish-img")
                ->SetBackgroundImage(fish ? assets.GetFishSpriteByName(fish->Name) : nullptr);
            entry.Find<engine::Label>("bec-data-fish-label")
                ->SetText(fish ? FishingSystem::Instance()->GetTranslatedNameByRusName(fish->Name) : "");
        }
    }
}

void BaseSelectionWindow::Travel() {
    PlaySound("uiclick");
    // Measured by the full price, not the discounted one: with a price of 200 that discounts bring
    // to 170, a purse of 180 is turned away here.
    if (selected_->Price > LocalPlayer().Money()) {
        price->SetText(LocalText("Not enough funds for the trip"));
        return;
    }
    // Refused when the player is already there or another journey is underway; the window then
    // stays open and nothing is saved.
    if (!TravelSystem::Instance()->TravelToBase(*selected_, TravelSystem::GetOlderTravelPrice(*selected_)))
        return;
    Hide();
    // Only the ids 0 to 4 have a goal; journeys to later bases go unreported.
    if (selected_->Id < static_cast<int>(std::size(kGoals)))
        OrvexSDK::Analytics()->ReachGoal(kGoals[selected_->Id]);
    SaveSystem::Save();
}

} // namespace game
