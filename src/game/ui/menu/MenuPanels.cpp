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

using Offset = MenuPanelStyle::Offset;

constexpr MenuPanelStyle kSmallButtons{
    "menu-additional-buttons", "additional-btn", Offset::IconTop, 14, 5, 6, 14, 8};
constexpr MenuPanelStyle kLeftButtons{
    "menu-additional-buttons", "additional-btn", Offset::IconTop, 14, 5, 6, 14, 3};
constexpr MenuPanelStyle kBigButtons{"menu-big-buttons", "menu-big-btn", Offset::None, 30, 3, 10, 35, -1};
constexpr MenuPanelStyle kImportantButtons{
    "menu-important-buttons", "menu-imp-btn", Offset::CaptionBottom, 25, 2.5f, 10, 30, -1};

constexpr int kMailButton = 2;
constexpr int kBeginnerKitButton = 6;

/// What a click does that opens the window on this root.
std::function<void()> Open(const char* root) {
    return [root] {
        auto* manager = UIManager::Instance();
        manager->SetModalView(manager->FindView(root));
        UtilsUI::PlaySound("uiclick");
    };
}

} // namespace

AdditionalButtonsLeftView::AdditionalButtonsLeftView(engine::Element& root)
    : ButtonPanelView(root, kLeftButtons,
                      {{0, "News", "IconMegaphone", -1, Open("NewsScreen"), NotificationType::News},
                       {1, "Community", "Group", -1, Open("CommunityScreen"), {}},
                       {kMailButton, "Mail", "IconMail", -1, Open("MailScreen"), {}}}) {}

void AdditionalButtonsLeftView::Created() {
    ButtonPanelView::Created();
    auto* cloud = Cloud::Instance();
    if (!cloud)
        return;
    connections_ += cloud->Mails().OnMailsUpdated.Connect([this] { UpdateMailAlert(); });
    Mails::GetPlayerMails();
}

void AdditionalButtonsLeftView::UpdateIcons() {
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
          {{0, "Quests", "IconQuest", -1, Open("QuestScreen"), {}},
           {1, "Encyclopedia", "Encyclopedia", -1, Open("EncyclopediaScreen"), {}},
           {2, "World records", "Trophy", -6, Open("WorldRecordsScreen"), {}},
           {3, "Rewards", "IconGift", -1, Open("DailyRewardScreen"), NotificationType::DailyReward},
           {4,
            "Guild",
            "IconGuild",
            -1,
            [] {
                Guilds::GetGuild(OrvexSDK::Saves()->StoredData.GuildId);
                Open("GuildScreen")();
            },
            {}},
           {5, "Achievements", "Achievement", -1, Open("AchievementsScreen"), {}},
           {7, "Inventory", "Inventory", -1, Open("InventoryScreen"), {}}}) {}

void AdditionalButtonsView::Created() {
    ButtonPanelView::Created();
    auto* link = NetworkManager::Instance();
    if (!link)
        return;
    connections_ += link->OnServerTimeReceived.Connect([this] { CheckDailyRewardNotification(); });
    connections_ += link->Cloud().Stats().OnStatReceived.Connect([this] { CheckDailyRewardNotification(); });
}

void AdditionalButtonsView::CheckDailyRewardNotification() {
    auto* notifications = NotificationSystem::Instance();
    const auto* gifts = DailyGiftSystem::Instance();
    if (!notifications || !gifts || !OrvexSDK::Saves()->StoredData.TutorialCompleted)
        return;
    const bool isDue = gifts->LastGiftGetted().AddDays(1) < NetworkManager::Instance()->ServerTime();
    notifications->SetNotification(NotificationType::DailyReward, isDue ? 1 : 0);
}

void AdditionalButtonsView::BeginnersKitButtonActive(bool isActive) {
    if (auto* button = Button(kBeginnerKitButton))
        button->SetDisplay(engine::DisplayIf(isActive));
}

BigButtonsView::BigButtonsView(engine::Element& root)
    : ButtonPanelView(root, kBigButtons,
                      {{0,
                        "Travels",
                        "IconMap",
                        0,
                        [] {
                            auto* manager = UIManager::Instance();
                            manager->SetModalView(manager->FindView("TravelScreen"));
                        },
                        {}},
                       {1, "Go fishing", "FishingRod", 0, GoFishing, {}}}) {}

void BigButtonsView::GoFishing() {
    auto* manager = UIManager::Instance();
    // Not on the stack: the choice of the place leads to the water, not back.
    manager->FindView("LocationSelectionScreen")->Show();
    manager->MainMenuView()->HideElements();
    manager->OptionsBarView()->HideElements();
    UtilsUI::PlaySound("uiclick");
    manager->OnLocationSelectionViewOpened();
}

ImportantButtonsView::ImportantButtonsView(engine::Element& root)
    : ButtonPanelView(
          root, kImportantButtons,
          {{0,
            "Purchase of equipment",
            "EquipmentShop",
            38,
            [] {
                Open("EquipmentShopScreen")();
                UIManager::Instance()->OnPurchaseItemsViewOpened();
            },
            {}},
           {1,
            "Sale of fish",
            "SellFish",
            40,
            [] {
                Open("FishSalesScreen")();
                UIManager::Instance()->OnSellFishViewOpened();
            },
            {}},
           {2, "Shop", "IconShop", 38, Open("BankShopScreen"), {}},
           {3, "Customization", "Customization", 38, Open("PersonCustomization"), {}},
           {4, "Collection", "Collection", 38, Open("CollectionShopScreen"), NotificationType::Collection}}) {
}

} // namespace game::UI::UIWindows::Scripts::MainMenu
