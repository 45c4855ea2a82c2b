/*
 * Fills a card for each water of the current base with its picture, name, popular fish and weight
 * range, and sends the player to the one he clicks. Showing the view refreshes the cards and tells
 * the game that the places are open; hiding it tells the game the opposite and brings the main
 * menu back. A choice passes through that same hiding, and then puts the menu away again.
 */
#include "game/travel/ui/LocationSelectionView.h"

#include "engine/base/Culture.h"
#include "engine/base/Log.h"
#include "game/core/AssetsSystem.h"
#include "game/core/Shortcuts.h"
#include "game/economy/AdSystem.h"
#include "game/fishing/catch/FishingSystem.h"
#include "game/platform/OrvexSDK.h"
#include "game/ui/framework/UIManager.h"
#include "game/ui/framework/UtilsUI.h"
#include "game/world/Base.h"
#include "game/world/Game.h"
#include "game/world/Player.h"
#include "game/world/ui/MainMenuView.h"
#include "game/world/ui/OptionsBarView.h"

namespace game::UI::UIWindows::Scripts {
namespace {

constexpr double kFade = 0.05;
constexpr double kMenuReturns = 0.1;

std::string NameOf(const FishData& fish) {
    return FishingSystem::Instance()->GetTranslatedNameByRusName(fish.Name);
}

std::string WithWeight(const FishData& fish, float kilograms) {
    // The no-break space keeps the figure and its unit on one line.
    return NameOf(fish) + " (" + OrvexSDK::Culture().Format(kilograms) + "\u00a0" + LocalText("kg") + ")";
}

} // namespace

LocationSelectionView::LocationSelectionView(engine::Element& root)
    : PopupView(root, "location-selection-view", kFade) {}

void LocationSelectionView::RegisterCallbacks() {
    PopupView::RegisterCallbacks();
    int number = 0;
    for (const auto& card : cards) {
        // The number is raised as each handler is made, so the first card holds 1, the number that
        // Refresh uses for its location too.
        card->OnClick(this, [this, location = ++number] { Choose(location); });
        UtilsUI::PlayOnHover(*card, *this);
    }
}

void LocationSelectionView::Created() {
    if (auto* assets = AssetsSystem::Instance())
        RefreshAt(assets->OnFishSpritesLoaded); // the previews come before
}

void LocationSelectionView::Show() {
    PopupView::Show();
    Refresh();
    Game::Instance()->OnPlacesShown(true);
}

void LocationSelectionView::Refresh() {
    title->SetText(LocalText("Select a location for fishing"));
    const auto* world = Game::Instance();
    // A refresh may also come from the loading of the sprites, not just from Show, so a missing
    // game, player or base is accepted and only the title is set.
    const Base* base = world && world->Player() ? world->Player()->CurrentBase : nullptr;
    if (!base)
        return;
    // Number 0 is the base itself.
    for (std::size_t i = 0; i < cards.size() && i + 1 < base->Locations.size(); ++i)
        FillCard(cards[i], *base, *base->Locations[i + 1]);
}

void LocationSelectionView::FillCard(engine::Element& card, const Base& base, Location& location) const {
    // The place by day. Its own pictures would take a second to read, and are far too large for this.
    if (const auto preview = AssetsSystem::Instance()->GetPreviewSprite(base.Id, location.Id))
        card.Find("location-img")->SetBackgroundImage(preview);
    card.Find<engine::Label>("location-name")->SetText(LocalText(location.Name));

    auto& popular = *card.Find("top-fishes-container");
    popular.Find<engine::Label>("container-title")->SetText(LocalText("Most Popular Fish"));
    if (location.Data) {
        // Counts only settings that have a fish, so one without leaves no gap between the entries.
        int entry = 0;
        for (const auto& settings : location.Data->GetTop3Fish())
            if (settings.FishData)
                FillFish(popular, entry++, settings.FishData, NameOf(*settings.FishData));
    }

    auto& range = *card.Find("min-max-fishes-container");
    range.Find<engine::Label>("container-title")->SetText(LocalText("Fish weight range"));
    // Called for its effect: the result is read from `MinMaxFishData`, which may still be empty
    // afterwards.
    location.GetMinMaxFishData();
    if (!location.MinMaxFishData)
        return;
    const auto& [lightest, heaviest] = *location.MinMaxFishData;
    // Either end may be missing. Entry 0 shows the least weight of the lightest fish, entry 1 the
    // greatest weight of the heaviest.
    if (lightest)
        FillFish(range, 0, lightest, WithWeight(*lightest, lightest->FishWeight.Min));
    if (heaviest)
        FillFish(range, 1, heaviest, WithWeight(*heaviest, heaviest->FishWeight.Max));
}

void LocationSelectionView::FillFish(engine::Element& box, int entry, const FishData* fish,
                                     const std::string& text) {
    const auto& entries = *box.Find("fishes-context");
    // The layout decides how many fish fit; more than that are dropped silently.
    if (entry >= entries.ChildCount())
        return;
    const auto sprite = FishingSystem::Instance()->GetFishSpriteByName(fish->Name);
    // Without a sprite the former picture stays, but the name below is still replaced.
    if (sprite)
        entries.Child(entry).Find("fish-img")->SetBackgroundImage(sprite);
    else
        engine::Log::Warning("Sprite not found for fish: " + fish->Name);
    entries.Child(entry).Find<engine::Label>("fish-name")->SetText(text);
}

void LocationSelectionView::Choose(int location) {
    PlaySound("uiclick");
    Game::Instance()->GoToLocation(location);
    // Must come before the menu is put away, because Hide itself makes the menu appear again.
    Hide();
    UIManager::Instance()->View<MainMenuView>()->HideElementsWithLayers();
    if (auto* adverts = AdSystem::Instance())
        adverts->ShowInterstitialAd();
    // Raised last, when the player has been sent off and the view is already hidden.
    OnLocationSelected();
}

void LocationSelectionView::HideElements() {
    PopupView::HideElements();
    UIManager::Instance()->View<OptionsBarView>()->ShowElements();
}

void LocationSelectionView::Hide() {
    // Asked before the base class hides the view, since the answer would be different afterwards.
    // Hiding a view that is already hidden thus neither tells the game again nor brings the menu
    // back over something else.
    const bool wasOpen = !IsHidden();
    PopupView::Hide();
    auto* manager = UIManager::Instance();
    if (!wasOpen || !manager)
        return;
    Game::Instance()->OnPlacesShown(false);
    manager->View<MainMenuView>()->ShowElementsWithSpeedAnimation(kMenuReturns);
}

} // namespace game::UI::UIWindows::Scripts
