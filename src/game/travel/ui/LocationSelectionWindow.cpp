/*
 * Offers the waters of the player's current base as cards and sends the player to the one clicked.
 * RegisterCallbacks ties the clicks while Refresh fills in pictures and names; both take the cards
 * in the same order, so what a card shows and where it leads agree. Created has to run before the
 * travel button is clicked, since that handler opens the base choice through windows_.
 */
#include "game/travel/ui/LocationSelectionWindow.h"

#include "game/core/AssetsSystem.h"
#include "game/core/Shortcuts.h"
#include "game/economy/AdSystem.h"
#include "game/travel/ui/BaseSelectionWindow.h"
#include "game/ui/framework/UtilsUI.h"
#include "game/ui/framework/WindowSet.h"
#include "game/world/Base.h"
#include "game/world/Game.h"
#include "game/world/LocalPlayer.h"
#include "game/world/Player.h"

namespace game {

void LocationSelectionWindow::Created(const WindowSet& others) {
    windows_ = &others;
    shown_ = OnShownChanged.Connect([](bool isShown) { Game::Instance()->OnPlacesShown(isShown); });
}

void LocationSelectionWindow::RegisterCallbacks() {
    OlderWindow::RegisterCallbacks();
    int number = 0;
    for (const auto& card : cards) {
        // The number is raised as each handler is made and captured by value, so the first card
        // keeps 1 and the second 2.
        card->OnClick(this, [this, location = ++number] {
            PlaySound("uiclick");
            Game::Instance()->GoToLocation(location);
            Hide();
            if (auto* adverts = AdSystem::Instance())
                adverts->ShowInterstitialAd();
        });
        UtilsUI::PlayOnHover(*card, *this);
    }
    travelButton->OnClick(this, [this] {
        PlaySound("uiclick");
        Hide();
        windows_->Get<BaseSelectionWindow>().Show();
    });
    UtilsUI::PlayOnHover(*travelButton, *this);
}

void LocationSelectionWindow::Refresh() {
    const Base& base = *LocalPlayer().CurrentBase;
    for (std::size_t i = 0; i < cards.size(); ++i) {
        // Cards count from 0 and Locations from 1: card 0 shows location 1.
        const Location& place = *base.Locations.at(i + 1);
        // The place by day; its own picture is far too large for this.
        cards[i]
            .Find("l-s-image")
            ->SetBackgroundImage(AssetsSystem::Instance()->GetPreviewSprite(base.Id, place.Id));
        cards[i].Find<engine::Label>()->SetText(LocalText(place.Name));
    }
}

} // namespace game
