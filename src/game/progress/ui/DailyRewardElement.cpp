/*
 * Builds one day's tile of the gift calendar and colours it as claimed, current or still to come.
 * The texts, picture and marks are set for every day, and the styling only for the first two
 * states. That styling isn't reset by a later call, so a tile that changes state should be made
 * anew, as ShowDailyGifts does.
 */
#include "game/progress/ui/DailyRewardElement.h"

#include "game/core/Shortcuts.h"
#include "game/ui/framework/UtilsUI.h"

namespace game::UI::Components {
namespace {

constexpr auto kClaimed = engine::Color::FromBytes(0, 175, 0);
constexpr auto kFaded = engine::Color::FromBytes(100, 100, 100);
constexpr auto kToday = engine::Color::FromBytes(255, 235, 4);
constexpr float kTodayScale = 1.05f;

} // namespace

DailyRewardElement::DailyRewardElement() {
    LoadTemplate("layouts/progress/daily-reward-element.xml");
    Bind(*this);
    AddClass("daily-reward-element cursor-b");
}

void DailyRewardElement::SetData(int day, const std::string& reward, engine::SpritePtr icon, bool isClaimed,
                                 bool isCurrentDay) {
    dayLabel->SetText(LocalText("Day") + " " + std::to_string(day));
    rewardLabel->SetText(reward);
    rewardIcon->SetBackgroundImage(std::move(icon));
    checkmark->SetDisplay(engine::DisplayIf(isClaimed));
    arrowUp->SetVisibility(engine::VisibleIf(isCurrentDay));
    arrowDown->SetVisibility(engine::VisibleIf(isCurrentDay));
    // Days to come keep the look of the template.
    if (!isClaimed && !isCurrentDay)
        return;
    // Claimed takes precedence over current wherever a colour is chosen.
    background->SetBorderColor(isClaimed ? kClaimed : kToday);
    dayLabel->SetColor(isClaimed ? kClaimed : kToday);
    rewardLabel->SetColor(isClaimed ? kFaded : kToday);
    // Leaves before the highlight below, so a claimed tile isn't enlarged or given the class for
    // today.
    if (isClaimed) {
        rewardIcon->SetTint(kFaded);
        return;
    }
    arrowUp->SetTint(kToday);
    arrowDown->SetTint(kToday);
    background->SetScale({kTodayScale, kTodayScale});
    background->AddClass("today");
}

} // namespace game::UI::Components
