/*
 * Puts a card on each daily and weekly element of the older quest window and redraws the cards
 * when an event reports new quests or sprites. FindElements does both the building and the
 * subscribing, and Refresh leaves the drawing to the cards.
 */
#include "game/progress/ui/QuestWindow.h"

#include "game/core/AssetsSystem.h"

namespace game::Windows {
namespace {

constexpr QuestCard::Names kNames{"qcc-quest-description", "qcc-q-e-t-label",   "qcc-q-e-b-label",
                                  "qcc-q-e-b-background",  "qcc-q-e-t-refresh", true};

} // namespace

void QuestWindow::FindElements() {
    OlderWindow::FindElements();
    cards_.clear();
    for (std::size_t i = 0; i < dailyQuests.size(); ++i)
        cards_.push_back(std::make_unique<QuestCard>(dailyQuests[i], kNames, QuestSystem::Side::Daily, i));
    for (std::size_t i = 0; i < weeklyQuests.size(); ++i)
        cards_.push_back(std::make_unique<QuestCard>(weeklyQuests[i], kNames, QuestSystem::Side::Weekly, i));
    const auto refresh = [this] {
        // Events that arrive while the window is hidden draw nothing.
        if (Window()->IsShown())
            Refresh();
    };
    auto& assets = *AssetsSystem::Instance();
    // Without this, a second call would add four more connections beside the old ones.
    changed_.Clear();
    for (auto* event : {&QuestSystem::Instance()->OnQuestsChanged, &assets.OnFishSpritesLoaded,
                        &assets.OnEquipmentSpritesLoaded, &assets.MainMenuLoaded})
        changed_ += event->Connect(refresh);
}

void QuestWindow::Refresh() {
    for (const auto& card : cards_)
        card->Show();
}

} // namespace game::Windows
