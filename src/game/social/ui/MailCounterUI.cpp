/*
 * Shows the numbers of unread letters and unclaimed rewards as badges, and pulses the letter when
 * either has grown since the last call. Both numbers are read from MailNotificationSystem.
 */
#include "game/social/ui/MailCounterUI.h"

#include "game/core/AssetsSystem.h"
#include "game/social/MailNotificationSystem.h"
#include "game/ui/framework/UtilsUI.h"

#include <utility>

namespace game {
namespace {

constexpr double kPulse = 0.5; // seconds

void ShowCount(engine::Label& label, int count) {
    label.SetDisplay(engine::DisplayIf(count > 0));
    label.SetText(UtilsUI::BadgeText(count));
}

} // namespace

void MailCounterUI::UpdateCounters() {
    const auto& system = *MailNotificationSystem::Instance();
    const int unread = system.GetCurrentUnreadCount();
    const int unclaimed = system.GetCurrentUnclaimedCount();
    ShowCount(*mailCounter, unread);
    ShowCount(*rewardCounter, unclaimed);
    const auto& assets = *AssetsSystem::Instance();
    mailIcon->SetBackgroundImage(assets.GetMainMenuIconsByName(unread > 0 ? "MailClosed2" : "IconMail"));
    rewardIcon->SetBackgroundImage(assets.GetMainMenuIconsByName("IconGift"));
    // The exchange stores the new count and hands back the old one: 2 then 3 pulses, 3 then 1 does
    // not.
    const bool isMore = unread > std::exchange(unread_, unread);
    // The exchange stands before `isMore`, since a short circuit would otherwise skip it and leave
    // the old count stored.
    if (unclaimed > std::exchange(unclaimed_, unclaimed) || isMore)
        UtilsUI::PulseOnce(*mailIcon, kPulse);
}

} // namespace game
