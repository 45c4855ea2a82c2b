/*
 * Runs the daily gift window: Refresh rebuilds the tiles and remembers today's, and a call each
 * second while the window is shown swaps the accept button for the countdown or back. Accepting
 * goes through DailyGiftSystem first; only after that succeeds is a currency gift collected from
 * today's tile and the window left.
 */
#include "game/progress/ui/DailyRewardView.h"

#include "game/core/AssetsSystem.h"
#include "game/core/Shortcuts.h"
#include "game/net/NetworkManager.h"
#include "game/progress/DailyGiftSystem.h"
#include "game/progress/GameEventSystem.h"
#include "game/progress/ui/DailyGiftCalendar.h"
#include "game/ui/framework/UIManager.h"
#include "game/ui/framework/UtilsUI.h"
#include "game/world/ui/OptionsBarView.h"

namespace game::UI::UIWindows::Scripts {

void DailyRewardView::RegisterCallbacks() {
    WindowUIView::RegisterCallbacks();
    acceptButton->OnClick(this, [this] { AcceptGift(); });
    UtilsUI::PlayOnHover(*acceptButton, *this);
}

void DailyRewardView::Created() {
    RefreshAt(AssetsSystem::Instance()->OnEquipmentSpritesLoaded);
}

void DailyRewardView::ShowElements() {
    WindowUIView::ShowElements();
    // Ends a timer left from an earlier show that had no hide in between.
    countdown_.Stop();
    countdown_ = Root().Every(std::chrono::seconds(1), [this] { HandleTimerAndButtonState(); });
}

void DailyRewardView::HideElements() {
    countdown_.Stop();
    WindowUIView::HideElements();
}

void DailyRewardView::UpdateDailyRewardViews() {
    today_ = &ShowDailyGifts(*grid);
    HandleTimerAndButtonState();
}

void DailyRewardView::HandleTimerAndButtonState() {
    const bool canAccept = DailyGiftSystem::Instance()->CanAcceptGift();
    if (!canAccept)
        NetworkManager::Instance()->GetServerTime(); // it tells the next call when it is time
    acceptButton->SetDisplay(engine::DisplayIf(canAccept));
    timerLabel->SetDisplay(engine::DisplayIf(!canAccept));
    UpdateTimeLeft();
}

void DailyRewardView::UpdateTimeLeft() {
    timerLabel->SetText(LocalText("until_next_reward") + " " +
                        GameEventSystem::Time(DailyGiftSystem::Instance()->TimeLeft()));
}

void DailyRewardView::AcceptGift() {
    using Currency = OptionsBarView::Currency;
    auto& system = *DailyGiftSystem::Instance();
    // Day 1 reads entry 0. The type is read before accepting, so it belongs to this gift even if
    // accepting moves the day on.
    const auto type = system.GetDailyGiftData(system.CurrentDay() - 1).Type;
    if (!system.AcceptGift())
        return; // the second half of a double click
    auto& manager = *UIManager::Instance();
    // Bait is no currency and skips the options bar; of the rest, whatever isn't Gold is collected
    // as Silver.
    if (type != DailyGiftType::Bait)
        manager.View<OptionsBarView>()->Collect(
            type == DailyGiftType::Gold ? Currency::Gold : Currency::Silver, *today_);
    manager.Back();
}

} // namespace game::UI::UIWindows::Scripts
