/*
 * Fills one quest card and handles its two buttons. A card knows only its side and position;
 * Quest() looks the quest up in QuestSystem whenever Show needs it, and Take and Refresh pass the
 * same pair back to the system. They only animate the result, so new content appears on the card
 * with the next Show.
 */
#include "game/progress/ui/QuestCard.h"

#include "engine/base/Culture.h"
#include "game/core/AssetsSystem.h"
#include "game/core/Shortcuts.h"
#include "game/platform/OrvexSDK.h"
#include "game/ui/framework/UIManager.h"
#include "game/ui/framework/UtilsUI.h"
#include "game/world/ui/OptionsBarView.h"

namespace game::UI::Components {
namespace {

/// Of the fish or bait that it is about, or of its kind.
engine::SpritePtr PictureOf(const QuestData& quest) {
    const auto* assets = AssetsSystem::Instance();
    if (!assets)
        return nullptr;
    // The two daily types with a named target are tried first; any other quest is decided by its
    // weekly type, with a general picture as the default.
    if (quest.DailyType == QuestDailyType::DayCatchQuantityTargetFish)
        return assets->GetFishSpriteByName(quest.TargetFishName);
    if (quest.DailyType == QuestDailyType::DaySpendTargetBaitQuantity)
        return assets->GetSpriteByName(quest.TargetBaitName);
    switch (quest.WeeklyType) {
    case QuestWeeklyType::WeekFishedTotalWeight:
        return assets->GetSpriteByNameCompare("fishing-net (2)");
    case QuestWeeklyType::WeekFishedWeightMoreThan:
        return assets->GetMainMenuSpriteByName("BigFish");
    default:
        return assets->GetSpriteByNameCompare("fishing");
    }
}

} // namespace

// The root is kept as a reference and has to outlive the card.
QuestCard::QuestCard(engine::Element& root, const Names& names, QuestSystem::Side side, std::size_t position)
    : root_(root), side_(side), position_(position), isTakenAtProgress_(names.isTakenAtProgress),
      description(this, names.description), reward(this, names.reward), count(this, names.count),
      take(this, names.take), refresh(this, names.refresh) {
    // Comes before the first use of take and refresh, which are searched under this root.
    Bind(root);
    take->OnClick(this, [this] { Take(); });
    refresh->OnClick(this, [this] { Refresh(); });
    UtilsUI::PlayOnHover(*take, *this);
    UtilsUI::PlayOnHover(*refresh, *this);
}

// Null without a system or when the list is shorter: position 2 of two quests has none. The
// pointer leads into the system's list, so it is fetched anew and not stored.
const QuestData* QuestCard::Quest() const {
    const auto* system = QuestSystem::Instance();
    if (!system)
        return nullptr;
    const auto& quests = system->QuestsOf(side_);
    return position_ < quests.size() ? &quests[position_] : nullptr;
}

void QuestCard::Show() {
    const QuestData* quest = Quest();
    root_.SetVisibility(engine::VisibleIf(quest != nullptr));
    if (!quest)
        return;
    const auto& culture = OrvexSDK::Culture();
    const bool isReady = quest->IsCompleted;
    picture->SetBackgroundImage(PictureOf(*quest));
    description->SetText(quest->ToString());
    reward->SetText(std::to_string(quest->Reward));
    // At 3 of 10 this reads "3/10". Once completed it turns to "Get" only where the reward is
    // taken at the progress control; elsewhere the numbers stay.
    count->SetText(isReady && isTakenAtProgress_
                       ? LocalText("Get")
                       : culture.Format(quest->CurrentValue) + "/" + culture.Format(quest->TargetValue));
    progress->SetRange(0, quest->TargetValue);
    progress->SetValue(quest->CurrentValue);
    refresh->SetTooltip(LocalText("Another quest"));
    root_.SetClass("quest-ready", isReady);
    // With isTakenAtProgress_ the control can be clicked before the quest is completed, so Take
    // has to cope with a refusal.
    take->SetDisplay(engine::DisplayIf(isReady || isTakenAtProgress_));
    refresh->SetDisplay(engine::DisplayIf(QuestSystem::Instance()->CanRefresh()));
}

void QuestCard::Take() {
    // Nothing was taken: the click is heard, but there is no pulse and nothing is collected.
    if (!QuestSystem::Instance()->TakeReward(side_, position_))
        return PlaySound("uiclick");
    UtilsUI::AnimatePulse(&root_);
    // The reward is already taken at this point; without a manager only the display in the options
    // bar is left out.
    if (auto* manager = UIManager::Instance())
        manager->View<OptionsBarView>()->Collect(OptionsBarView::Currency::Silver, *reward);
}

void QuestCard::Refresh() {
    // The card pulses only if another quest was really drawn.
    if (QuestSystem::Instance()->Refresh(side_, position_))
        UtilsUI::AnimatePulse(&root_);
}

} // namespace game::UI::Components
