/*
 * Decides which of the game's screens is in sight and connects the notices to the network. Created
 * prepares the loading window; Started hides the notices and then subscribes to language,
 * connection, fishing and settings. OpenBase and CloseBase set whether a base is open, and every
 * later change goes through ChooseBaseScreen, which picks the older or the newer menu by that
 * flag, the settings and whether the player is fishing.
 */
#include "game/world/ui/UISystem.h"
#include "game/ui/framework/UIManager.h"

#include "engine/scene/Scene.h"
#include "engine/ui/Label.h"
#include "engine/ui/LayoutDocument.h"
#include "engine/ui/Panel.h"
#include "game/fishing/ui/LocationUI.h"
#include "game/net/NetworkManager.h"
#include "game/net/ServerMessages.h"
#include "game/platform/Language.h"
#include "game/platform/OrvexSDK.h"
#include "game/ui/framework/UIManager.h"
#include "game/ui/framework/UtilsUI.h"
#include "game/world/FloaterSystem.h"
#include "game/world/Game.h"
#include "game/world/ui/BaseUI.h"
#include "game/world/ui/LoadingWindow.h"
#include "game/world/ui/MainMenuView.h"
#include "game/world/ui/MenuStage.h"

namespace game {

// The roots used below are dereferenced without a null test, so they must be set before Created
// runs.
UISystem::UISystem(Roots roots) : roots_(roots) {}
UISystem::~UISystem() = default;

UISystem* UISystem::Instance() {
    auto* scene = engine::Scene::Current();
    return scene ? scene->Find<UISystem>() : nullptr;
}

void UISystem::Created() {
    loadingWindow_ = std::make_unique<game::LoadingWindow>(*roots_.loading);
    loadingWindow_->FindElements();
}

void UISystem::Started() {
    for (auto* notice : {roots_.disconnect, roots_.ban, roots_.sessionClosed})
        notice->Object().SetActive(false);
    FollowLanguage();
    FollowConnection();
    FollowPlayer();
}

void UISystem::FollowPlayer() {
    // Fishing swaps the two sides: the location's interface comes on as the base screen goes, and
    // the other way round at the end.
    if (auto* world = Game::Instance())
        connections_ += world->OnFishingChanged.Connect([this, world] {
            roots_.locationUI->Object().SetActive(world->IsFishing());
            ChooseBaseScreen();
        });
    if (auto* settings = FloaterSystem::Instance())
        connections_ += settings->OnSettingsChanged.Connect([this] { ChooseBaseScreen(); });
}

void UISystem::OpenBase() {
    isBaseOpen_ = true;
    ChooseBaseScreen();
}

void UISystem::CloseBase() {
    isBaseOpen_ = false;
    roots_.baseUI->Object().SetActive(false);
}

bool UISystem::HasOlderBase() const {
    return isBaseOpen_ && FloaterSystem::Settings().HasOlderWindows();
}

// Can be called at any time and does nothing while no base is open. With older windows chosen, the
// newer menu is taken off and the older base shows only away from the water: when fishing starts,
// both it and the figure go.
void UISystem::ChooseBaseScreen() {
    if (!isBaseOpen_)
        return;
    auto& olderBase = roots_.baseUI->Object();
    auto& menu = *UIManager::Instance()->View<MainMenuView>();
    const bool isAtBase = !Game::Instance()->IsFishing();
    if (HasOlderBase()) {
        menu.SetTopElement(engine::Display::None); // with all newer windows and the currency bar
        MenuStage::Instance()->SetPersonShown(isAtBase);
        // This state is also the memory that the older screen was on, as the next branch reads it.
        olderBase.SetActive(isAtBase);
    } else if (olderBase.IsActive()) {
        // Reached when the settings leave the older windows while their base is showing. The newer
        // menu is brought back only on that change; otherwise it is left alone, so repeated events
        // do not show its layers again.
        olderBase.SetActive(false);
        menu.ShowElementsWithLayers();
    }
}

void UISystem::FollowLanguage() {
    auto* panel = engine::Panel::Current();
    if (!panel || !OrvexSDK::Language())
        return;
    // The translator has to be in place before the first pass, which would otherwise have nothing
    // to translate with.
    panel->SetTranslator(LocalText);
    panel->Translate();
    connections_ += OrvexSDK::Language()->DataHandler.Connect([panel] {
        // On a change of language the panel goes first, then the manager's views.
        panel->Translate();
        if (auto* manager = UIManager::Instance())
            manager->Translate();
    });
}

void UISystem::FollowConnection() {
    auto* link = NetworkManager::Instance();
    if (!link)
        return;
    // The handlers below copy this helper, since it is local and they outlive the function.
    const auto show = [](engine::LayoutDocument& notice, const std::string& text) {
        notice.Object().SetActive(true);
        if (auto* label = notice.Root().Find<engine::Label>())
            label->SetText(text);
    };
    connections_ += link->OnNoticeChanged.Connect([this](const NetworkManager::Notice& notice) {
        // The same event switches the notice on and off, so its state follows the network manager
        // and is not kept here.
        roots_.disconnect->Object().SetActive(notice.isShown);
        // The title stays in sight while there is no game yet that would have to wait.
        roots_.disconnect->Root().Child(0).SetClass("below-title",
                                                    !NetworkManager::Instance()->IsConnected());
        auto* label = roots_.disconnect->Root().Find<engine::Label>("disconnect-label");
        if (!label)
            return;
        label->SetText(notice.text);
        label->SetFontSize(static_cast<float>(notice.fontSize));
    });
    auto& messages = link->Messages();
    connections_ +=
        messages.OnPlayerBanned.Connect([this, show](const std::string& text) { show(*roots_.ban, text); });
    connections_ += messages.OnSessionTerminated.Connect(
        [this, show](const std::string& text) { show(*roots_.sessionClosed, text); });
}

} // namespace game
