/*
 * Runs a menu of buttons from one table, whose rows tie a button to its picture and to the window
 * that it opens. A click looks up its target in the `WindowSet` that `Created` stores, and the
 * windows' `OnShownChanged` comes back to hide or refresh the side buttons. The time of the last
 * closing is kept, too, and holds off clicks that follow too soon. `Created` has to run before the
 * first click, because `Open` uses the stored set without a test.
 */
#include "game/world/ui/MainMenuWindow.h"

#include "engine/ui/Panel.h"
#include "game/core/AssetsSystem.h"
#include "game/core/Shortcuts.h"
#include "game/net/NetworkManager.h"
#include "game/platform/IAnalytics.h"
#include "game/platform/IPlatform.h"
#include "game/platform/Language.h"
#include "game/platform/OrvexSDK.h"
#include "game/platform/StoredData.h"
#include "game/progress/HalloweenSystem.h"
#include "game/ui/framework/UtilsUI.h"
#include "game/ui/framework/WindowSet.h"
#include "game/world/Base.h"
#include "game/world/LocalPlayer.h"
#include "game/world/Player.h"

namespace game {
namespace {

// `Open` compares with this by address, not by text, so the bank's row has to use this constant
// and not a literal of the same spelling.
constexpr const char* kBank = "bank-container";
/// Its second half isn't meant for what lay below the window that the first one closed.
constexpr double kDoubleClick = 0.4;

// The button, and the icon of a row with a sprite, must exist in the document: what `Find` returns
// for them is used without a test.
struct MenuEntry {
    const char* button;
    const char* icon;   // the button's element for the picture
    const char* sprite; // empty: the document has the picture
    const char* window; // the root of what it opens; empty: see `RegisterCallbacks`
    bool hidesMenu = false;
};

constexpr MenuEntry kEntries[] = {
    {"travels-button", "b-btn-image", "maps", "base-selection-container"},
    {"location-selection-button", "", "", "location-selection-container", true},
    {"equipment-purchase-button", "b-btn-image", "fishing-rod", "buying-equipment-container", true},
    {"fish-sale-button", "b-btn-image", "fishing", "fish-sales-container"},
    {"encyclopedia-button", "b-btn-image", "encyclopedia", "encyclopedia-container"},
    {"quests-button", "b-btn-image", "quest", "quest-container"},
    {"bank-button", "b-btn-image", "bank", kBank},
    {"news-button", "b-btn-image", "newspaper", "news-container"},
    {"world-records-button", "b-btn-image", "competition", "world-records-container"},
    {"achievements-button", "b-btn-image", "badge", "achievements-container"},
    {"settings-button", "b-btn-image", "settings (1)", "settings-container"},
    {"rookie-kit-btn", "rk-image", "fishing-rod", "rookie-kit-container"},
    {"halloween-event-btn", "dg-image", "snowflake", "halloween-container"},
    {"invite-friends", "rk-image", "add-group", ""},
    {"join-group", "rk-image", "people", "community-container"},
};

bool IsSeasonShown() {
    const auto* season = HalloweenSystem::Instance();
    if (!season)
        return false;
    // Until the event has ended, `IsEventActive` decides. After its end the button stays until
    // `IsEvenEndThreeDay` turns true.
    return season->IsEventEnd() ? !season->IsEvenEndThreeDay() : season->IsEventActive();
}

} // namespace

MainMenuWindow::MainMenuWindow(engine::LayoutDocument& document) : IWindow(document) {
    // The sprites may arrive before or after the elements are found. `ShowIcons` is called from
    // here and from `Show`, and returns early while the window or the assets are missing.
    if (auto* assets = AssetsSystem::Instance())
        connections_ += assets->OnEquipmentSpritesLoaded.Connect([this] { ShowIcons(); });
}

void MainMenuWindow::Created(const WindowSet& others) {
    windows_ = &others;
    for (IWindow* window : others.All())
        connections_ += window->OnShownChanged.Connect([this](bool isShown) {
            if (isShown)
                return HideSideButtons();
            // Read from the panel's clock, the same one that the click handlers compare with.
            closedAt_ = Document().Root().GetPanel()->Time();
            // Brings back a menu that was hidden by a row with `hidesMenu`.
            Window()->SetVisibility(engine::Visibility::Visible);
            ShowSideButtons();
        });
}

void MainMenuWindow::FindElements() {
    auto& root = Document().Root();
    Bind(root);
    SetWindow(root.Find("menu-buttons-container"));
    // Comes last, because it looks up the buttons inside the window set just before.
    RegisterCallbacks();
}

void MainMenuWindow::RegisterCallbacks() {
    languageChanged_ = OrvexSDK::Language()->DataHandler.Connect([this] { UpdateText(); });
    Show();
    for (const MenuEntry& entry : kEntries) {
        auto& button = *Window()->Find(entry.button);
        const std::string target = entry.window;
        // A button is disabled when the document lacks its target. An empty target counts as
        // present, since that click goes to the platform's invitation instead.
        button.SetEnabled(target.empty() || Document().Root().Find(target));
        // The handler keeps a reference to its row, which lasts because the table lives as long as
        // the program.
        button.OnClick(this, [this, &entry] {
            // After a closing at 10.0 a click at 10.3 is dropped, and one at 10.5 goes through.
            if (Window()->GetPanel()->Time() - closedAt_ < kDoubleClick)
                return;
            PlaySound("uiclick");
            if (*entry.window == '\0')
                return OrvexSDK::Platform()->ShowInviteFriends();
            // The menu goes first and returns when a window of the set reports that it has closed.
            if (entry.hidesMenu)
                Hide();
            Open(entry.window);
        });
        UtilsUI::PlayOnHover(button, *this);
    }
}

void MainMenuWindow::Open(const char* window) {
    if (window == kBank)
        OrvexSDK::Analytics()->ReachGoal("BankOpenPage");
    if (IWindow* found = windows_->Find(window))
        found->Show();
}

void MainMenuWindow::Show() {
    Window()->SetVisibility(engine::Visibility::Visible);
    HideSideButtons();
    ShowSideButtons();
    NetworkManager::Instance()->GetServerTime();
    ShowIcons();
}

void MainMenuWindow::Hide() {
    Window()->SetVisibility(engine::Visibility::Hidden);
}

void MainMenuWindow::HideSideButtons() {
    for (auto* button : {&kitButton, &inviteButton, &groupButton, &eventButton})
        (*button)->SetDisplay(engine::Display::None);
}

void MainMenuWindow::ShowSideButtons() {
    UpdateText();
    const auto& platform = *OrvexSDK::Platform();
    // Worked out anew each time a window closes: once `BeginnerKit` is set in the save, the kit's
    // button no longer comes back.
    kitButton->SetDisplay(engine::DisplayIf(!Saved().BeginnerKit && platform.IsPurchasesSupported));
    inviteButton->SetDisplay(engine::DisplayIf(platform.IsAppInviteFriendsSupported));
    groupButton->SetDisplay(engine::DisplayIf(platform.IsAppJoinGroupSupported));
    eventButton->SetDisplay(engine::DisplayIf(IsSeasonShown()));
}

void MainMenuWindow::UpdateText() {
    // A change of language can call this before there is a player or a base; the name then stays
    // as it was.
    if (!Window() || !FindLocalPlayer() || !FindLocalPlayer()->CurrentBase)
        return;
    baseName->SetText(LocalText("Base") + ": " + LocalText(LocalPlayer().CurrentBase->Name));
}

void MainMenuWindow::ShowIcons() {
    const auto* assets = AssetsSystem::Instance();
    if (!assets || !Window())
        return;
    for (const MenuEntry& entry : kEntries)
        if (*entry.sprite != '\0')
            Window()
                ->Find(entry.button)
                ->Find(entry.icon)
                ->SetBackgroundImage(assets->GetSpriteByNameCompare(entry.sprite));
}

} // namespace game
