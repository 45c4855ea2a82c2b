#include "game/ui/framework/UIManager.h"

#include "engine/base/Log.h"
#include "engine/ui/LayoutDocument.h"
#include "engine/world/Camera.h"
#include "game/core/Audio.h"
#include "game/economy/AdSystem.h"
#include "game/net/tables/Players.h"
#include "game/platform/OrvexSDK.h"
#include "game/ui/framework/ClosedView.h"
#include "game/ui/framework/UtilsUI.h"
#include "game/ui/menu/MainMenuView.h"
#include "game/ui/menu/MenuStage.h"
#include "game/ui/menu/OptionsBarView.h"
#include "game/ui/menu/PersonFigure.h"
#include "game/ui/windows/BlackPopupView.h"
#include "game/ui/windows/EncyclopediaView.h"
#include "game/ui/windows/EquipmentShopView.h"
#include "game/ui/windows/FishSalesView.h"
#include "game/ui/windows/InventoryView.h"
#include "game/ui/windows/LocationSelectionView.h"
#include "game/world/Base.h"
#include "game/world/Game.h"
#include "game/world/Location.h"
#include "game/world/Player.h"

#include <algorithm>
#include <functional>

namespace game {
namespace {

using engine::Log;

constexpr float kElsewhere = 50;
constexpr double kSlideOut = 0.5; // of a window that closes

struct ViewPlace {
    const char* root;
    std::function<std::unique_ptr<UIView>(engine::Element&)> make;
};

template <typename T>
ViewPlace Place(const char* root, ViewStart start = ViewStart::AtOnce) {
    return {root, [start](engine::Element& element) { return MakeView<T>(start, element); }};
}

ViewPlace Closed(const char* root, const char* title) {
    return {root, [title](engine::Element& element) {
                return MakeView<ClosedView>(ViewStart::AtOnce, element, title);
            }};
}

/// All windows but the menu itself and the currency bar, in the order in which they are made.
const std::vector<ViewPlace>& OtherViews() {
    static const std::vector<ViewPlace> windows = {
        Closed("UpgradeCustomizationItems", "Upgrade"),
        Closed("PersonCustomization", "Customization"),
        Closed("BankShopScreen", "Shop"),
        Closed("BeginnerKitShopScreen", "Beginner kit"),
        Place<EquipmentShopView>("EquipmentShopScreen"),
        Place<InventoryView>("InventoryScreen"),
        Place<BlackPopupView>("BlackPopupScreen"),
        Closed("SettingsScreen", "Settings"),
        Closed("TravelScreen", "Travels"),
        Place<LocationSelectionView>("LocationSelectionScreen"),
        Place<FishSalesView>("FishSalesScreen"),
        Closed("WorldRecordsScreen", "World records"),
        Place<EncyclopediaView>("EncyclopediaScreen"),
        Closed("QuestScreen", "Quests"),
        Closed("NewsScreen", "News"),
        Closed("CommunityScreen", "Community"),
        Closed("MailScreen", "Mail"),
        Closed("ChatScreen", "Chat"),
        Closed("ProfileScreen", "Profile"),
        Closed("CollectionShopScreen", "Collection"),
        Closed("GuildScreen", "Guild"),
        Closed("AchievementsScreen", "Achievements"),
        Closed("DailyRewardScreen", "Rewards"),
        Closed("GuildInviteScreen", "Guild"),
    };
    return windows;
}

} // namespace

UIManager::UIManager() = default;
UIManager::~UIManager() = default;

void UIManager::Enabled() {
    if (!views_.empty())
        return; // the document and its views last as long as this component
    CreateViews(Object().Get<engine::LayoutDocument>()->Root());
    SetModalView(mainMenu_);
    optionsBar_->Show();
}

void UIManager::CreateViews(engine::Element& document) {
    const auto add = [&](std::unique_ptr<UIView> view) { return views_.emplace_back(std::move(view)).get(); };
    mainMenu_ =
        static_cast<game::MainMenuView*>(add(MakeView<game::MainMenuView>(ViewStart::AtOnce, document)));
    for (const auto& [root, make] : OtherViews()) {
        if (auto* element = document.Find(root))
            add(make(*element));
        else
            Log::Error(std::string("the main menu's document has no \"") + root + "\"");
    }
    if (auto* bar = document.Find("OptionsBar"))
        optionsBar_ =
            static_cast<game::OptionsBarView*>(add(MakeView<game::OptionsBarView>(ViewStart::AtOnce, *bar)));
}

void UIManager::Disabled() {
    for (const auto& view : views_)
        view->Dispose();
}

UIView* UIManager::FindView(const std::string& rootName) const {
    const auto found = std::find_if(views_.begin(), views_.end(),
                                    [&](const auto& view) { return view->Root().name == rootName; });
    return found == views_.end() ? nullptr : found->get();
}

void UIManager::SetModalView(UIView* view) {
    if (!view) {
        Log::Error("[UIManager] SetModalView called with null view.");
        return;
    }
    if (std::find(stack_.begin(), stack_.end(), view) != stack_.end()) {
        Log::Warning("[UIManager] View " + view->Root().name + " already in stack, not adding duplicate.");
        return;
    }
    ShowDocumentAtWater();
    if (!stack_.empty())
        stack_.back()->HideElements();
    stack_.push_back(view);
    view->Show();
}

void UIManager::ShowDocumentAtWater() {
    if (!Game::Instance() || !Game::Instance()->IsFishing())
        return;
    hidingDocument_.Stop();
    mainMenu_->HideElementsWithoutAnimation();
    mainMenu_->SetTopElement(engine::Display::Flex);
}

void UIManager::HideDocumentAtWater() {
    if (!Game::Instance()->IsFishing() || stack_.size() > 1)
        return;
    hidingDocument_.Stop();
    hidingDocument_ = UtilsUI::CallMethodAfterDelay(
        [this] {
            if (Game::Instance()->IsFishing())
                mainMenu_->SetTopElement(engine::Display::None);
        },
        kSlideOut);
}

void UIManager::Back() {
    UtilsUI::PlaySound("uiclick");
    if (stack_.size() < 2) {
        Log::Warning("[UIManager.Back] Cannot go back, only one view in stack.");
        return;
    }
    UIView* closed = stack_.back();
    stack_.pop_back();
    closed->HideElements();
    stack_.back()->ShowElements();
    HideDocumentAtWater();
}

void UIManager::Home() {
    UtilsUI::PlaySound("uiclick");
    OnHomeButtonCliked();
    while (stack_.size() >= 2) {
        UIView* closed = stack_.back();
        stack_.pop_back();
        closed->HideElements();
    }
    if (stack_.empty())
        SetModalView(mainMenu_);
    else
        stack_.back()->ShowElements();
    HideDocumentAtWater();
}

void UIManager::ResetToMainMenu() {
    while (!stack_.empty()) {
        UIView* closed = stack_.back();
        stack_.pop_back();
        closed->HideElements();
    }
    SetModalView(mainMenu_);
    mainMenu_->ShowElements(); // its panels were on their way out
}

void UIManager::OnMainMenu() {
    mainMenu_->ShowElementsWithLayers();
}

void UIManager::OffMainMenu() {
    Object().SetActive(false);
    SetPersonShown(false);
}

void UIManager::ReturnToBase() {
    auto& world = *Game::Instance();
    Player& player = *world.Player();
    world.SetFishing(false);
    OnMainMenu();
    optionsBar_->ShowElements();
    mainMenu_->ShowElements();
    player.CurrentLocation = player.CurrentBase->Locations.front().get();
    Location::SendCurrentLocationToServer();
    Players::SetValue("location_id", 1);
    if (auto* audio = OrvexSDK::Audio()) {
        audio->StopMusic("bgday");
        audio->StopMusic("bgnight");
    }
    if (auto* adverts = AdSystem::Instance())
        adverts->ShowInterstitialAd();
    mainMenu_->SetTopElement(engine::Display::Flex);
    mainMenu_->ShowAllElements();
    DefaultLocationPerson();
}

void UIManager::SetPersonShown(bool isShown) {
    if (stage_)
        stage_->Person().Object().SetActive(isShown);
}

void UIManager::DefaultLocationPerson() {
    MoveStage(0);
    SetPersonShown(true);
}

void UIManager::ShowLocationPerson() {
    MoveStage(kElsewhere);
    SetPersonShown(true);
}

void UIManager::HideLocationPerson() {
    MoveStage(0);
    SetPersonShown(false);
}

/// Camera and figure go together: what else stands in the world is out of sight there.
void UIManager::MoveStage(float x) {
    if (!stage_)
        return;
    stage_->Object().transform.position.x = x;
    if (auto* camera = engine::Camera::Main())
        camera->Object().transform.position.x = x;
}

} // namespace game
