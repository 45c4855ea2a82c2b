/*
 * Defines the main menu's four panels as tables for ButtonPanelView, and adds the badges and
 * clicks that a table alone can't express. A click usually runs the function made by Open, which
 * shows a window and plays a sound; some entries wrap it to request data first or to tell
 * listeners afterwards. Mail and daily gift badges are worked out here from server data, so they
 * are refreshed when that data arrives. Overrides call the base version first, because it resets
 * what they then set.
 */
#include "game/ui/menu/MenuPanels.h"

#include "game/net/Cloud.h"
#include "game/net/NetworkManager.h"
#include "game/net/tables/Guilds.h"
#include "game/net/tables/Mails.h"
#include "game/net/tables/Stats.h"
#include "game/platform/ISaves.h"
#include "game/platform/OrvexSDK.h"
#include "game/platform/StoredData.h"
#include "game/progress/DailyGiftSystem.h"
#include "game/ui/framework/UIManager.h"
#include "game/ui/framework/UtilsUI.h"
#include "game/ui/menu/MainMenuView.h"
#include "game/ui/menu/OptionsBarView.h"

namespace game::UI::UIWindows::Scripts::MainMenu {
namespace {

// This and the next entry share container and prefix and differ only in how many children they
// use. The view keeps a reference to its parts, so these must outlive it, as constants at
// namespace scope do.
constexpr MenuPanelParts kSmallButtons{"menu-additional-buttons", "additional-btn", 8};
constexpr MenuPanelParts kLeftButtons{"menu-additional-buttons", "additional-btn", 3};
// Here usedChildren stays -1, so no child is hidden.
constexpr MenuPanelParts kBigButtons{"menu-big-buttons", "menu-big-btn"};
constexpr MenuPanelParts kImportantButtons{"menu-important-buttons", "menu-imp-btn"};

// These positions serve both the tables and the later calls that address the button, so the two
// can't drift apart.
constexpr int kMailButton = 2;
constexpr int kBeginnerKitButton = 6;

/// What a click does that opens the window on this root.
std::function<void()> Open(const char* root) {
    // Only the pointer is captured, so the text must outlive the button; string literals do. The
    // manager is looked up at the click, not while the panel is built.
    return [root] {
        auto* manager = UIManager::Instance();
        manager->SetModalView(manager->FindView(root));
        UtilsUI::PlaySound("uiclick");
    };
}

} // namespace

AdditionalButtonsLeftView::AdditionalButtonsLeftView(engine::Element& root)
    : ButtonPanelView(root, kLeftButtons,
                      {{0, "News", "IconMegaphone", Open("NewsScreen"), NotificationType::News},
                       {1, "Community", "Group", Open("CommunityScreen"), {}},
                       {kMailButton, "Mail", "IconMail", Open("MailScreen"), {}}}) {}

void AdditionalButtonsLeftView::Created() {
    ButtonPanelView::Created();
    auto* cloud = Cloud::Instance();
    if (!cloud)
        return;
    // Subscribed before the request below, so that its answer can't be missed.
    connections_ += cloud->Mails().OnMailsUpdated.Connect([this] { UpdateMailAlert(); });
    Mails::GetPlayerMails();
}

void AdditionalButtonsLeftView::UpdateIcons() {
    // The base sets every badge without a kept notification to 0, and the mail entry has no badge
    // type at all. The unread count must therefore be put back afterwards.
    ButtonPanelView::UpdateIcons();
    UpdateMailAlert();
}

void AdditionalButtonsLeftView::UpdateMailAlert() {
    const auto* cloud = Cloud::Instance();
    SetButtonAlert(kMailButton, cloud ? cloud->Mails().GetUnreadMailsCount() : 0);
}

AdditionalButtonsView::AdditionalButtonsView(engine::Element& root)
    : ButtonPanelView(
          root, kSmallButtons,
          {{0, "Quests", "IconQuest", Open("QuestScreen"), {}},
           {1, "Encyclopedia", "Encyclopedia", Open("EncyclopediaScreen"), {}},
           {2, "World records", "Trophy", Open("WorldRecordsScreen"), {}},
           {3, "Rewards", "IconGift", Open("DailyRewardScreen"), NotificationType::DailyReward},
           {4,
            "Guild",
            "IconGuild",
            [] {
                // The guild is requested before its window opens. The second pair of brackets on
                // the next line runs the function that Open has just made.
                Guilds::GetGuild(OrvexSDK::Saves()->StoredData.GuildId);
                Open("GuildScreen")();
            },
            {}},
           {5, "Achievements", "Achievement", Open("AchievementsScreen"), {}},
           {kBeginnerKitButton, "Beginner kit", "BeginnerPack", Open("BeginnerKitShopScreen"), {}},
           {7, "Inventory", "Inventory", Open("InventoryScreen"), {}}}) {}

void AdditionalButtonsView::Created() {
    ButtonPanelView::Created();
    // The offer starts hidden. Later refreshes change only the parts inside a button, so they
    // don't bring it back.
    BeginnersKitButtonActive(false);
    auto* link = NetworkManager::Instance();
    if (!link)
        return;
    // The check compares server time with the last gift, and either may arrive last, so both
    // events repeat it.
    connections_ += link->OnServerTimeReceived.Connect([this] { CheckDailyRewardNotification(); });
    connections_ += link->Cloud().Stats().OnStatReceived.Connect([this] { CheckDailyRewardNotification(); });
}

void AdditionalButtonsView::CheckDailyRewardNotification() {
    auto* notifications = NotificationSystem::Instance();
    const auto* gifts = DailyGiftSystem::Instance();
    if (!notifications || !gifts || !OrvexSDK::Saves()->StoredData.TutorialCompleted)
        return;
    // A gift taken on Monday at 10:00 is due again after Tuesday 10:00; at exactly that moment it
    // is not yet.
    const bool isDue = gifts->LastGiftGetted().AddDays(1) < NetworkManager::Instance()->ServerTime();
    // Kept in the notification system rather than set on the button, because ClearBadges asks
    // there for the count to keep.
    notifications->SetNotification(NotificationType::DailyReward, isDue ? 1 : 0);
}

void AdditionalButtonsView::BeginnersKitButtonActive(bool isActive) {
    // Does nothing while the container has not been found.
    if (auto* button = Button(kBeginnerKitButton))
        button->SetDisplay(engine::DisplayIf(isActive));
}

BigButtonsView::BigButtonsView(engine::Element& root)
    : ButtonPanelView(root, kBigButtons,
                      {{0,
                        "Travels",
                        "IconMap",
                        [] {
                            // The same steps as Open, but without the click sound.
                            auto* manager = UIManager::Instance();
                            manager->SetModalView(manager->FindView("TravelScreen"));
                        },
                        {}},
                       {1, "Go fishing", "FishingRod", GoFishing, {}}}) {}

void BigButtonsView::GoFishing() {
    auto* manager = UIManager::Instance();
    // Not on the stack: the choice of the place leads to the water, not back.
    manager->FindView("LocationSelectionScreen")->Show();
    // This path doesn't go through SetModalView, so the menu and the bar are hidden by hand.
    manager->MainMenuView()->HideElements();
    manager->OptionsBarView()->HideElements();
    UtilsUI::PlaySound("uiclick");
    // Told last, so that listeners find the selection shown and the menu hidden.
    manager->OnLocationSelectionViewOpened();
}

ImportantButtonsView::ImportantButtonsView(engine::Element& root)
    : ButtonPanelView(
          root, kImportantButtons,
          {{0,
            "Purchase of equipment",
            "EquipmentShop",
            [] {
                // The window opens before the listeners hear of it, here and in the fish sale
                // below.
                Open("EquipmentShopScreen")();
                UIManager::Instance()->OnPurchaseItemsViewOpened();
            },
            {}},
           {1,
            "Sale of fish",
            "SellFish",
            [] {
                Open("FishSalesScreen")();
                UIManager::Instance()->OnSellFishViewOpened();
            },
            {}},
           {2, "Shop", "IconShop", Open("BankShopScreen"), {}},
           {3, "Customization", "Customization", Open("PersonCustomization"), {}},
           {4, "Collection", "Collection", Open("CollectionShopScreen"), NotificationType::Collection}}) {}

void ImportantButtonsView::Show() {
    ButtonPanelView::Show();
    // The base's Show calls this class's UpdateIcons, which only fills the buttons, so the badges
    // are cleared here. A collection count thus survives a change of language but not the next
    // showing of the panel.
    ClearBadges();
}

} // namespace game::UI::UIWindows::Scripts::MainMenu
