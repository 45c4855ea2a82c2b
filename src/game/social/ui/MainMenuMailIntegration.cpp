/*
 * Keeps the mail button of the main menu in step with the mailbox. Started finds the button, ties
 * UpdateMailCounter to the three mailbox events and to the loading of the menu's assets, and calls
 * it once for the present state. Each call reads both counts, chooses picture and badge colour,
 * and compares with the counts of the call before.
 */
#include "game/social/ui/MainMenuMailIntegration.h"

#include "engine/ui/Element.h"
#include "game/core/AssetsSystem.h"
#include "game/net/Cloud.h"
#include "game/social/MailNotificationSystem.h"
#include "game/social/Mails.h"
#include "game/ui/framework/UIManager.h"
#include "game/ui/framework/UtilsUI.h"
#include "game/world/ui/MainMenuView.h"
#include "game/world/ui/MenuPanels.h"

#include <utility>

namespace game {
namespace {

constexpr double kPulse = 0.3; // seconds

} // namespace

void MainMenuMailIntegration::Started() {
    auto* screens = UIManager::Instance();
    // Nothing is connected in this case, so UpdateMailCounter is never called with a null button.
    if (!screens)
        return; // a game without screens
    mailButton_ = screens->View<MainMenuView>()->AdditionalButtonsLeft().Button("mail-button");
    auto& mails = Cloud::Instance()->Table<Mails>();
    connections_ += mails.OnMailsUpdated.Connect([this] { UpdateMailCounter(); });
    connections_ += mails.OnMailOpened.Connect([this](const auto&) { UpdateMailCounter(); });
    connections_ += mails.OnRewardClaimed.Connect([this](const auto&, const auto&) { UpdateMailCounter(); });
    connections_ += AssetsSystem::Instance()->MainMenuLoaded.Connect([this] { UpdateMailCounter(); });
    // The stored counts are still zero unless an event came first, so mail already waiting makes
    // the letter pulse.
    UpdateMailCounter();
}

void MainMenuMailIntegration::UpdateMailCounter() {
    const auto& system = *MailNotificationSystem::Instance();
    const int unread = system.GetCurrentUnreadCount();
    const int unclaimed = system.GetCurrentUnclaimedCount();
    auto& icon = *mailButton_->Find("mail-icon");
    icon.SetBackgroundImage(
        AssetsSystem::Instance()->GetMainMenuIconsByName(unread > 0 ? "MailClosed2" : "IconMail"));
    mailButton_->Find("additional-btn-alert-bg")->SetClass("blue", unclaimed == 0);
    // One rise is enough: unread going from 4 to 3 while unclaimed goes from 0 to 1 still pulses,
    // once.
    const bool isMore = unread > std::exchange(lastUnreadCount_, unread);
    if (unclaimed > std::exchange(lastUnclaimedCount_, unclaimed) || isMore)
        UtilsUI::PulseOnce(icon, kPulse);
}

} // namespace game
