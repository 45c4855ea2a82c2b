#include "game/progress/ui/QuestWindow.h"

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
    changed_ = QuestSystem::Instance()->OnQuestsChanged.Connect([this] {
        if (Window()->IsShown())
            Refresh();
    });
}

void QuestWindow::Refresh() {
    for (const auto& card : cards_)
        card->Show();
}

} // namespace game::Windows
