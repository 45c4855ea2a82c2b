/*
 * Opens the daily gift window when a gift is waiting and passes the player's acceptance to the
 * gift system. The check runs when the elements are found and at every notification change, so a
 * gift announced earlier is noticed too.
 */
#include "game/progress/ui/DailyGiftWindow.h"

#include "game/core/AssetsSystem.h"
#include "game/core/NotificationSystem.h"
#include "game/core/Shortcuts.h"
#include "game/progress/DailyGiftSystem.h"
#include "game/progress/ui/DailyGiftCalendar.h"

namespace game::Windows {

void DailyGiftWindow::FindElements() {
    OlderWindow::FindElements();
    connections_.Clear();
    connections_ += AssetsSystem::Instance()->OnEquipmentSpritesLoaded.Connect([this] {
        // A hidden window needs no redrawing when sprites arrive.
        if (Window()->IsShown())
            Refresh();
    });
    connections_ += NotificationSystem::Instance()->OnNotificationChanged.Connect(
        [this](NotificationType, int) { ShowIfDue(); });
    ShowIfDue();
}

void DailyGiftWindow::RegisterCallbacks() {
    OlderWindow::RegisterCallbacks(); // the click also hides the window
    acceptButton->OnClick({this, "accept"}, [] { DailyGiftSystem::Instance()->AcceptGift(); });
}

void DailyGiftWindow::ShowIfDue() {
    // The parent's visibility tells whether the base screen is open. The last test keeps further
    // notifications from reopening a shown window and repeating its sound.
    const bool isAtBase = Window()->Parent()->IsShown();
    const bool isDue = NotificationSystem::Instance()->GetNotification(NotificationType::DailyReward) > 0;
    if (isAtBase && isDue && !Window()->IsShown())
        Show();
}

void DailyGiftWindow::Show() {
    OlderWindow::Show();
    PlaySound("achievement");
}

void DailyGiftWindow::Refresh() {
    ShowDailyGifts(*daysPanel);
}

} // namespace game::Windows
