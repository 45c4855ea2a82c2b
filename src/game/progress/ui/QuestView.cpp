/*
 * Makes a card for each child of the two quest containers, daily ones from the first and weekly
 * ones from the second, and redraws them when the quests or the sprites change. RegisterCallbacks
 * must run before a refresh can show anything, since it fills the list that SetQuests walks.
 */
#include "game/progress/ui/QuestView.h"

#include "game/core/AssetsSystem.h"

namespace game::UI::UIWindows {
namespace {

constexpr QuestCard::Names kNames{"main-label",  "reward-label",   "count-label",
                                  "take-button", "refresh-button", false};

} // namespace

void QuestView::RegisterCallbacks() {
    WindowUIView::RegisterCallbacks();
    // Emptied first, so that a second call replaces the cards instead of doubling them.
    cards_.clear();
    for (const auto side : {QuestSystem::Side::Daily, QuestSystem::Side::Weekly}) {
        const auto& container = side == QuestSystem::Side::Daily ? *easyQuests : *hardQuests;
        for (int i = 0; i < container.ChildCount(); ++i)
            cards_.push_back(std::make_unique<QuestCard>(container.Child(i), kNames, side, i));
    }
}

void QuestView::Created() {
    RefreshAt(QuestSystem::Instance()->OnQuestsChanged);
    RefreshAt(AssetsSystem::Instance()->OnFishSpritesLoaded);
    RefreshAt(AssetsSystem::Instance()->OnEquipmentSpritesLoaded);
    RefreshAt(AssetsSystem::Instance()->MainMenuLoaded);
}

void QuestView::SetQuests() {
    for (const auto& card : cards_)
        card->Show();
}

} // namespace game::UI::UIWindows
