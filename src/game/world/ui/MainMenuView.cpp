/*
 * Builds the main menu of a base from five child views and its own chat and settings buttons, and
 * takes it away in three ways. The panels can slide out by offsets from one table, the same table
 * serves to switch their display at once, and the root can be hidden together with the angler on
 * the stage. These states don't undo one another, so `ReturnToBase` resets them all.
 * `SetVisualElements` has to run before the child views are used, since it creates them.
 */
#include "game/world/ui/MainMenuView.h"

#include "engine/base/Json.h"
#include "engine/ui/Label.h"
#include "game/core/AssetsSystem.h"
#include "game/core/Shortcuts.h"
#include "game/platform/ISaves.h"
#include "game/platform/OrvexSDK.h"
#include "game/platform/StoredData.h"
#include "game/ui/framework/UIManager.h"
#include "game/ui/framework/UtilsUI.h"
#include "game/world/Game.h"
#include "game/world/Players.h"
#include "game/world/ui/MenuPanels.h"
#include "game/world/ui/MenuStage.h"
#include "game/world/ui/OptionsBarView.h"
#include "game/world/ui/ProfileBarView.h"
#include "game/world/ui/UISystem.h"

namespace game {
namespace {

// How far a panel slides from its place: the left one gets -500 on x, the profile bar -500 on y.
constexpr float kOutside = 500;

} // namespace

// Constructor and destructor are defined here because the header only declares the child views,
// and `unique_ptr` needs their full types to delete them.
MainMenuView::MainMenuView(engine::Element& root) : HomeView(root) {}
MainMenuView::~MainMenuView() = default;

void MainMenuView::SetVisualElements() {
    UIView::SetVisualElements();
    importantButtons_ = MakeView<game::ImportantButtonsView>(ViewStart::ByItself, *importantPanel);
    additionalButtons_ = MakeView<game::AdditionalButtonsView>(ViewStart::ByItself, *additionalPanel);
    leftButtons_ = MakeView<game::AdditionalButtonsLeftView>(ViewStart::ByItself, *leftPanel);
    bigButtons_ = MakeView<game::BigButtonsView>(ViewStart::ByItself, *bigButtonsRoot);
    profileBar_ = MakeView<game::ProfileBarView>(ViewStart::ByItself, *profileRoot);
}

void MainMenuView::RegisterCallbacks() {
    settingsButton->OnClick(this, [] {
        auto* manager = UIManager::Instance();
        manager->SetModalView(manager->FindView("SettingsScreen"));
    });
    chatButton->OnClick(this, [] {
        UIManager::Instance()->FindView("ChatScreen")->Show(); // over everything, outside the stack
        PlaySound("uiclick");
    });
    profileRoot->AddClass("cursor-b");
    profileRoot->OnClick(this, [] {
        auto* manager = UIManager::Instance();
        manager->SetModalView(manager->FindView("ProfileScreen"));
        PlaySound("uiclick");
        const engine::Json id = Saved().UserUniqueId;
        // An id that gives no usable number sends no request; the profile screen is opened all the
        // same.
        if (const auto number = engine::json::ToInt64(id))
            Players::GetPlayerViewData(number);
    });
    UtilsUI::PlayOnHover(*profileRoot, *this);
}

void MainMenuView::Translate() {
    for (ButtonPanelView* panel : std::initializer_list<ButtonPanelView*>{
             importantButtons_.get(), additionalButtons_.get(), leftButtons_.get(), bigButtons_.get()})
        panel->Translate();
    profileBar_->UpdateUI();
}

void MainMenuView::Created() {
    connections_ += Game::Instance()->OnReturnedToBase.Connect([this] { ReturnToBase(); });
    if (auto* assets = AssetsSystem::Instance()) {
        // Connected before the icons are asked for, so that an answer given at once isn't missed.
        connections_ += assets->MainMenuLoaded.Connect([this] { UpdateIcons(); });
        assets->LoadMainMenuIcons();
    }
    if (auto* notifications = NotificationSystem::Instance())
        connections_ +=
            notifications->OnNotificationChanged.Connect([this](NotificationType type, int count) {
                // The other types don't concern the chat button and are passed over here.
                if (type == NotificationType::Chat)
                    SetChatButtonAlert(count);
            });
}

void MainMenuView::Show() {
    UIView::Show();
    for (UIView* view :
         std::initializer_list<UIView*>{profileBar_.get(), importantButtons_.get(), additionalButtons_.get(),
                                        leftButtons_.get(), bigButtons_.get()})
        view->Show();
    // Showing the menu clears the chat badge; the next chat notification with a count above zero
    // brings it back.
    SetChatButtonAlert(0);
}

void MainMenuView::Hide() {
    // Raised first, so listeners run before the base class hides the view.
    MenuScreenHidden();
    UIView::Hide();
}

// The one list of what slides and what is switched on or off, so both treat the same seven
// elements. `outside` is the place to slide out to; the way back always ends at 0, 0. An element
// added here takes part in both, and the array's size has to grow with it.
std::array<MainMenuView::Panel, 7> MainMenuView::Panels() const {
    return {{{importantPanel.Get(), {0, kOutside}},
             {bigPanel.Get(), {0, kOutside}},
             {additionalPanel.Get(), {kOutside, 0}},
             {leftPanel.Get(), {-kOutside, 0}},
             {chatButton.Get(), {kOutside, 0}},
             {settingsButton.Get(), {kOutside, 0}},
             {profileRoot.Get(), {0, -kOutside}}}};
}

void MainMenuView::ShowElementsWithSpeedAnimation(double seconds) {
    for (const auto& panel : Panels())
        UtilsUI::MoveElement(panel.element, 0, 0, seconds);
}

void MainMenuView::HideElementsWithSpeedAnimation(double seconds) {
    for (const auto& panel : Panels())
        UtilsUI::MoveElement(panel.element, panel.outside.x, panel.outside.y, seconds);
}

// Changes the display alone. A panel that has slid out keeps its offset and would still be outside
// after `Flex`, so it has to be slid back as well.
void MainMenuView::SetPanelsDisplay(engine::Display display) {
    for (const auto& panel : Panels())
        panel.element->SetDisplay(display);
}

void MainMenuView::ShowAllElements() {
    SetPanelsDisplay(engine::Display::Flex);
}

void MainMenuView::ShowElementsWithoutAnimation() {
    ShowAllElements();
    UIManager::Instance()->View<OptionsBarView>()->Show();
}

// Leaves the options bar as it is, although `ShowElementsWithoutAnimation` shows it. Whoever wants
// both gone hides the bar, too, as `LoadingWindow::Hide` does.
void MainMenuView::HideElementsWithoutAnimation() {
    SetPanelsDisplay(engine::Display::None);
}

void MainMenuView::SetPurseShown(bool isShown) {
    auto& purse = *UIManager::Instance()->View<OptionsBarView>();
    isShown ? purse.ShowElements() : purse.HideElements();
}

void MainMenuView::ShowElementsWithLayers() {
    // Works on the root, so each panel keeps the display that it had by itself.
    SetTopElement(engine::Display::Flex);
    MenuStage::Instance()->SetPersonShown(true);
}

void MainMenuView::HideElementsWithLayers() {
    SetTopElement(engine::Display::None);
    MenuStage::Instance()->SetPersonShown(false);
}

void MainMenuView::ReturnToBase() {
    if (UISystem::Instance()->HasOlderBase())
        return;
    // One step for each way of hiding: the root with the angler, the elements of the options bar,
    // the slide, and the panels' display. Without one of them, a menu hidden in that way would
    // stay away.
    ShowElementsWithLayers();
    UIManager::Instance()->View<OptionsBarView>()->ShowElements();
    ShowElements();
    ShowAllElements();
    MenuStage::Instance()->DefaultLocationPerson();
}

void MainMenuView::SetChatButtonAlert(int count) {
    auto* background = chatButton->Find("menu-screen__chat-btn-alert-bg");
    auto* label = chatButton->Find<engine::Label>("menu-screen__chat-btn-alert-label");
    if (!background || !label)
        return;
    // A count of 0 hides the background and leaves the label's text as it was; with 3 the
    // background appears and the label gets `BadgeText(3)`.
    background->SetDisplay(engine::DisplayIf(count > 0));
    if (count > 0)
        label->SetText(UtilsUI::BadgeText(count));
}

void MainMenuView::UpdateIcons() {
    // Called through `MainMenuLoaded`, which is connected only when the assets system exists,
    // hence no test here.
    const auto& assets = *AssetsSystem::Instance();
    chatButton->SetBackgroundImage(assets.GetMainMenuIconsByName("IconImageIconChat"));
    settingsButton->SetBackgroundImage(assets.GetMainMenuIconsByName("IconPictoIconSetting02"));
}

} // namespace game
