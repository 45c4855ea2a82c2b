/*
 * Ties the fishing screen's buttons, keys and older windows to the tackles, the inventory and the
 * catch. Created makes the tackle selection, opens the windows and subscribes to the game's
 * events; Enabled then looks the elements up again and binds clicks and root handlers for the
 * showing that begins. Input arrives in two ways, as panel events and as keys polled in ReadKeys.
 * IsClickedOnUI and IsTyping tell the catch whether a press or a key is meant for the interface
 * rather than for the water.
 */
#include "game/fishing/ui/LocationUI.h"

#include "engine/ui/LayoutDocument.h"
#include "engine/ui/UserInterface.h"
#include "game/core/Shortcuts.h"
#include "game/core/Utils.h"
#include "game/economy/Inventory.h"
#include "game/economy/ui/BlackPopupView.h"
#include "game/economy/ui/InventoryView.h"
#include "game/economy/ui/InventoryWindow.h"
#include "game/fishing/catch/FishingSystem.h"
#include "game/fishing/catch/Tackle.h"
#include "game/fishing/ui/DepthSettingsWindow.h"
#include "game/fishing/ui/FishCageWindow.h"
#include "game/fishing/ui/HelpWindow.h"
#include "game/fishing/ui/HudDebugKeys.h"
#include "game/fishing/ui/TackleChooseItemWindow.h"
#include "game/guild/ui/GuildWindow.h"
#include "game/net/Cloud.h"
#include "game/net/NetworkManager.h"
#include "game/platform/ISaves.h"
#include "game/platform/OrvexSDK.h"
#include "game/profile/ui/ProfileWindow.h"
#include "game/progress/AchievementsSystem.h"
#include "game/progress/ui/AchievementsPopup.h"
#include "game/progress/ui/GameEventsWindow.h"
#include "game/progress/ui/LocQuestWindow.h"
#include "game/progress/ui/NewLevelPopup.h"
#include "game/social/ChatSystem.h"
#include "game/social/ui/AdminCommandWindow.h"
#include "game/social/ui/ChatOldView.h"
#include "game/social/ui/ChatUserActionsWindow.h"
#include "game/ui/framework/UIManager.h"
#include "game/ui/framework/UtilsUI.h"
#include "game/world/FloaterSystem.h"
#include "game/world/Game.h"
#include "game/world/LocalPlayer.h"
#include "game/world/Location.h"
#include "game/world/Player.h"

#include <array>

namespace game {
namespace {

using engine::Key;

constexpr float kRefusalSeconds = 2.5f;
constexpr engine::Color kDarkened{0, 0, 0, 200 / 255.0f};

// Missing saves count as an unfinished tutorial, so the side buttons stay hidden and the second
// rod's key does nothing.
bool IsTutorialCompleted() {
    const auto* saves = OrvexSDK::Saves();
    return saves && saves->StoredData.TutorialCompleted;
}

/// While the connection is lost, the notice about it takes the keys.
bool HasNotice() {
    const auto* link = NetworkManager::Instance();
    return link && link->CurrentNotice().isShown;
}

/// Where no element is, there is water, too.
bool IsWater(const engine::Element* element) {
    // Noted before the loop, because the loop also ends with a null element when it has climbed
    // past the root. A button outside "cursor-panel" gives false here and so isn't water, while a
    // press that hit nothing gives true.
    const bool isNothing = !element;
    for (; element; element = element->Parent())
        if (element->name == "cursor-panel")
            return true;
    return isNothing;
}

} // namespace

LocationUI::LocationUI() = default;
LocationUI::~LocationUI() = default;

engine::LayoutDocument& LocationUI::Document() const {
    return *Object().Get<engine::LayoutDocument>();
}

void LocationUI::Created() {
    // Comes first, since AddWindows subscribes to the selection's events. The windows in turn must
    // be open before FindElements asks them to find theirs.
    selection_ = std::make_unique<game::TackleSelection>(Document().Root());
    connections_ += selection_->OnSelected.Connect([this] { hud->SetDisplay(engine::Display::Flex); });
    connections_ += Game::Instance()->OnLocationEntered.Connect(
        [this](const Location& location) { labels_.ShowPlace(location); });
    AddWindows();
    // Who has just started over may be here before the server says whether he has to learn.
    if (auto* cloud = Cloud::Instance())
        connections_ += cloud->OnTablesLoaded.Connect([this] {
            // The base button stands for the whole group, which TutorialBtnsShow gives one common
            // visibility. Comparing first avoids showing or hiding the quest window again when
            // nothing has changed.
            if (IsTutorialCompleted() != baseButton->IsVisible())
                TutorialBtnsShow();
        });
    // Others may use the screen before it was first shown.
    FindElements();
    // The system keeps a plain pointer to this screen until Destroyed puts null in its place.
    if (auto* fishing = FishingSystem::Instance())
        fishing->SetScreen(this);
}

void LocationUI::AddWindows() {
    // Window<T>() throws for a window that isn't there, so the set is opened before the first
    // lookup. The handlers below hold references to these windows; windows_ is declared before
    // connections_ and is therefore destroyed after it.
    windows_.Open(OlderScreen::Water, Document(), *Document().Root().Find("fishing-screen"));
    auto& depth = Window<DepthSettingsWindow>();
    connections_ +=
        depth.OnSet.Connect([this](const Tackle& tackle) { selection_->UpdateSettingsButton(tackle); });
    connections_ += selection_->OnSettingsClicked.Connect([&depth](Tackle& tackle) { depth.Show(tackle); });
    connections_ += selection_->OnSelected.Connect([&depth] { depth.Hide(); }); // it was the other rod's
    for (Tackle* tackle : Game::Instance()->Tackles())
        connections_ += tackle->OnThrowing.Connect([&depth] { depth.Hide(); }); // thrown as deep as it says
    auto& choice = Window<TackleChooseItemWindow>();
    // The other rod may hold other items, so the slots are redrawn, and the list too if it is
    // open.
    connections_ += selection_->OnSelected.Connect([&choice] { choice.ItemsChanged(); });
    connections_ += choice.OnRodFitted.Connect([this, &depth](const Tackle&) {
        UpdateRods();
        depth.Hide();
    });
    // The inventory belongs to the player and can be followed only once he exists. The two
    // connections have members of their own, so a newly created player replaces the subscriptions
    // of the one before instead of adding to them.
    connections_ += Game::Instance()->OnPlayerCreated.Connect([this] {
        itemsChanged_ = LocalPlayer().Inventory().OnItemsChanged.Connect([this] { UpdateRods(); });
        repairRefused_ = LocalPlayer().Inventory().OnRepairRefused.Connect(
            [this](const std::string& reason) { StartBragsLabel(reason, kRefusalSeconds); });
    });
}

void LocationUI::UpdateRods() {
    for (const Tackle* tackle : Game::Instance()->Tackles())
        selection_->UpdateSettingsButton(*tackle);
    // Depth is set for a rod; when the active tackle has none left, its settings window has
    // nothing to work on.
    if (const Tackle* tackle = Game::Instance()->GetActiveTackle(); tackle && !tackle->Rod)
        Window<DepthSettingsWindow>().Hide();
}

void LocationUI::Destroyed() {
    if (auto* fishing = FishingSystem::Instance())
        fishing->SetScreen(nullptr);
}

// Runs in Created and again in Enabled. Each run also gives the reel panel new bars and puts its
// controls and loads back to their defaults.
void LocationUI::FindElements() {
    auto& root = Document().Root();
    Bind(root);
    reel_.FindElements(root);
    labels_.FindElements(root);
    windows_.FindElements();
}

void LocationUI::Enabled() {
    // The elements must be found before the labels follow the world and the buttons are bound, as
    // both work through them.
    FindElements();
    selection_->FindElements();
    labels_.Follow();
    BindButtons();
    WatchPresses();
    WatchSpace();
}

void LocationUI::Disabled() {
    // Only the labels pause. The subscriptions made in Created stay, so a changed inventory still
    // reaches the windows while the screen is off.
    labels_.StopFollowing();
}

/// A short tap is over within one frame: by the time the rod asks, it may have closed the window it hit.
void LocationUI::WatchPresses() {
    // In the capture phase the root hears the press before the element that was hit, so the target
    // is judged before that element's own handler can change anything. The answer stays until the
    // next press, and IsClickedOnUI reads it.
    engine::Panel::Current()->Root().On<engine::PointerDownEvent>(
        this, [this](engine::PointerDownEvent& event) { isPressOnWater_ = IsWater(event.target); },
        engine::Phase::Capture);
}

/// Taken here, the key that closes the keep net doesn't strike as well.
void LocationUI::WatchSpace() {
    engine::Panel::Current()->Root().On<engine::KeyDownEvent>(this, [this](engine::KeyDownEvent& event) {
        auto& cage = Window<FishCageWindow>();
        // In these cases the event goes on untouched, so a space typed into a field still arrives
        // there.
        if (event.key != Key::Space || !cage.Window()->IsShown() || HasNotice() || IsTyping())
            return;
        event.StopPropagation();
        cage.Hide();
    });
}

void LocationUI::BindButtons() {
    baseButton->OnClick(this, [this] { ReturnToBase(); });
    eventButton->OnClick(this, [this] {
        Window<GameEventsWindow>().Show();
        PlaySound("uiclick");
    });
    inventoryButton->OnClick(this, [this] { OpenInventory(); });
    cageButton->OnClick(this, [this] {
        Window<FishCageWindow>().Show();
        PlaySound("uiclick");
    });
    helpButton->OnClick(this, [this] {
        auto& help = Window<HelpWindow>();
        help.Window()->IsShown() ? help.Hide() : help.Show();
        PlaySound("uiclick");
    });
    for (auto* button :
         {baseButton.Get(), cageButton.Get(), inventoryButton.Get(), helpButton.Get(), eventButton.Get()})
        UtilsUI::PlayOnHover(*button, *this);
    baseLabel->SetText(LocalText("Base"));
    inventoryLabel->SetText(LocalText("Inventory"));
    TutorialBtnsShow();
    // Stays hidden until the selection raises OnSelected, whose handler in Created shows it again.
    hud->SetDisplay(engine::Display::None);
}

void LocationUI::TutorialBtnsShow() {
    const bool isCompleted = IsTutorialCompleted();
    for (auto* button : {baseButton.Get(), cageButton.Get(), inventoryButton.Get(), &selection_->SelectBtn2(),
                         &Window<ProfileWindow>().ProfileButton(), &Window<GuildWindow>().GuildButton(),
                         &Window<ChatOldView>().ShowHideButton()})
        button->SetVisibility(engine::VisibleIf(isCompleted));
    auto& quests = Window<LocQuestWindow>();
    quests.QuestShowHideBtn().SetVisibility(engine::VisibleIf(isCompleted));
    isCompleted ? quests.Show() : quests.Hide();
}

// A call with true only makes the three buttons visible; picking and colours are touched only by a
// call with false.
void LocationUI::BtnsSetInteract(bool isInteractable) {
    for (auto* button : {baseButton.Get(), cageButton.Get(), inventoryButton.Get()}) {
        button->SetVisibility(engine::Visibility::Visible);
        if (isInteractable)
            continue;
        button->SetPickingRecursive(engine::Picking::Ignore);
        button->SetBackgroundColor(kDarkened);
        button->Find("loc-btn-image")->SetTint(kDarkened);
        button->Find<engine::Label>()->SetColor(kDarkened);
    }
}

void LocationUI::ReturnToBase() {
    PlaySound("uiclick");
    Game::Instance()->ReturnToBase();
    OnReturnToBase();
}

void LocationUI::OpenInventory() {
    PlaySound("uiclick");
    if (FloaterSystem::Settings().HasOlderWindows())
        return Window<InventoryWindow>().Show();
    UIManager::Instance()->Open<InventoryView>();
}

bool LocationUI::IsClickedOnUI() const {
    const auto* panel = engine::Panel::Current();
    if (!panel)
        return false;
    auto* ui = engine::UserInterface::Instance();
    // In the frame of the press the stored answer counts. If a tap has just closed a window,
    // picking now would find the water behind it, while the stored answer still says that the
    // window was hit. At other times the element under the mouse decides.
    if (ui && ui->GetInput().IsPressed(engine::PointerButton::Left))
        return !isPressOnWater_;
    return !IsWater(panel->Pick(panel->FromScreen(Utils::GetUIMousePosition())));
}

bool LocationUI::IsTyping() const {
    const auto* panel = engine::Panel::Current();
    const auto* chat = ChatSystem::Instance();
    const auto* guild = Window<GuildWindow>().Window();
    // The answer covers more than text fields: a second view on the stack or an open guild window
    // also hides the water, and keys must not reach the rods then. With a stack count of 1 the
    // water is still in view.
    const bool isWaterHidden = UIManager::Instance()->GetStackCount() > 1 || (guild && guild->IsShown());
    return isWaterHidden || (panel && panel->IsTyping()) || (chat && chat->IsActive);
}

void LocationUI::UpdateTackleItems() {
    Window<TackleChooseItemWindow>().UpdateTackleItems();
}

void LocationUI::PlaceTackleSettingsBtn(int tackleId, engine::Vec2 rod, float offset) {
    // The rod's place is given in screen coordinates and converted first, so the offset counts in
    // panel units. A rod that lands at 400 in the panel, with an offset of 30, puts the button at
    // 430.
    selection_->SettingsButton(tackleId).SetLeft(engine::Panel::Current()->FromScreen(rod).x + offset);
}

void LocationUI::ShowTackleSettingsBtn(int tackleId) {
    auto& button = selection_->SettingsButton(tackleId);
    button.SetDisplay(engine::Display::Flex);
    button.BringToFront(); // both rods may stand at the same place
}

void LocationUI::Frame() {
    ReadKeys();
}

void LocationUI::ReadKeys() {
    if (HasNotice())
        return;
    const auto& input = engine::UserInterface::Instance()->GetInput();
    // Read before the IsTyping check, because an open view makes IsTyping true and Escape has to
    // be able to close it.
    if (input.IsPressed(Key::Escape))
        CloseByEscape();
    if (IsTyping())
        return;
    auto& cage = Window<FishCageWindow>();
    if (cage.IsFishPreviewVisible() && input.IsPressed(Key::Left))
        cage.LeftSwap();
    if (cage.IsFishPreviewVisible() && input.IsPressed(Key::Right))
        cage.RightSwap();
    if (input.IsPressed(Key::Digit1))
        selection_->Tackle1Click();
    // The button for the second rod is hidden until the tutorial is done, so its key has to wait
    // as well.
    if (input.IsPressed(Key::Digit2) && IsTutorialCompleted())
        selection_->Tackle2Click();
    if (const auto* platform = OrvexSDK::Instance(); platform && platform->DebogMode)
        HudDebugKeys::Read(input);
}

void LocationUI::CloseByEscape() {
    // The newer windows that can be opened here.
    constexpr std::array kViews{"ChatScreen", "ProfileScreen", "GuildScreen", "InventoryScreen"};
    auto* manager = UIManager::Instance();
    // Left open below its window, a question would wait at the camp.
    if (auto* question = manager->View<BlackPopupView>(); question->Root().IsShown())
        return question->HideElements();
    for (const char* name : kViews)
        if (const UIView* view = manager->FindView(name); manager->IsCurrentView(view)) {
            manager->Home();
            break;
        }
    // The break above leaves only the loop, so the older windows get the key even when a newer
    // view was current. Only an open question ends the method earlier.
    windows_.CloseByEscape();
}

} // namespace game
