/*
 * Waits for two events that can come in either order, the user's data and the saved record, and
 * starts the loading once both are in. Each handler sets its flag and calls `TryStartLoading`,
 * which goes on only when it finds both set. Then the loading window is shown, the save's tutorial
 * flag picks between all assets with the current base and the tutorial's assets alone, and this
 * document is switched off.
 */
#include "game/world/ui/FirstScreenUI.h"

#include "engine/scene/Scene.h"
#include "engine/ui/Label.h"
#include "game/core/AssetsSystem.h"
#include "game/core/Shortcuts.h"
#include "game/net/Cloud.h"
#include "game/platform/ISaves.h"
#include "game/platform/IUser.h"
#include "game/platform/Logger.h"
#include "game/platform/OrvexSDK.h"
#include "game/platform/StoredData.h"
#include "game/platform/TutorialVersion.h"
#include "game/ui/framework/UIManager.h"
#include "game/world/Game.h"
#include "game/world/ui/LoadingWindow.h"
#include "game/world/ui/MainMenuView.h"
#include "game/world/ui/OptionsBarView.h"
#include "game/world/ui/UISystem.h"

namespace game::UI {
namespace {

constexpr int kBehindAll = -1;

} // namespace

FirstScreenUI* FirstScreenUI::Instance() {
    auto* scene = engine::Scene::Current();
    return scene ? scene->Find<FirstScreenUI>() : nullptr;
}

engine::LayoutDocument* FirstScreenUI::Document() const {
    return Object().Get<engine::LayoutDocument>();
}

void FirstScreenUI::Created() {
    // Keeps one in the scene: a second one finds the first and destroys its own object.
    if (auto* first = Instance(); first && first != this)
        Object().Destroy();
}

void FirstScreenUI::Started() {
    auto* manager = UIManager::Instance();
    if (!manager)
        return;
    // The menu and the options bar stay out of sight until `LoadingWindow::Hide` settles whether
    // to open them.
    if (auto* menu = manager->View<MainMenuView>())
        menu->HideElementsWithoutAnimation();
    if (auto* bar = manager->View<OptionsBarView>())
        bar->Hide();
}

void FirstScreenUI::Subscribe() {
    if (auto* user = OrvexSDK::User())
        connections_ += user->OnDataHandler.Connect([this] { OnUserDataReceived(); });
    if (auto* cloud = Cloud::Instance())
        connections_ += cloud->OnPlayerDataReceived.Connect([this] { OnSaveLoaded(); });
}

void FirstScreenUI::UpdateActionLabel(const std::string& key) {
    if (auto* label = Document() ? Document()->Root().Find<engine::Label>("action-label") : nullptr)
        label->SetText(LocalText(key));
}

void FirstScreenUI::OnUserDataReceived() {
    UpdateActionLabel("Player data received");
    isUserDataLoaded_ = true;
    Logger::Log("Данные игрока получены");
    // Comes before `TryStartLoading`, so that the request to create the player precedes the
    // loading of a base.
    Game::Instance()->CreatePlayerFromUserInfo();
    // The server's record may have come first.
    TryStartLoading();
}

void FirstScreenUI::OnSaveLoaded() {
    UpdateActionLabel("Player Save Loaded");
    Logger::Log("Сохранение игрока загружено");
    if (Document())
        Document()->SetOrder(kBehindAll);
    isSaveLoaded_ = true;
    TryStartLoading();
}

void FirstScreenUI::TryStartLoading() {
    if (!isUserDataLoaded_ || !isSaveLoaded_)
        return;
    auto& loading = *UISystem::Instance()->LoadingWindow();
    // Comes before the loads, because it sets the bar to zero and would wipe out progress that
    // they had already reported.
    loading.Show();
    const auto& stored = OrvexSDK::Saves()->StoredData;
    if (stored.TutorialCompleted) {
        Logger::Log(
            "FirstScreenUI: Player already completed tutorial, loading full assets and skipping tutorial "
            "assets.");
        AssetsSystem::Instance()->LoadAllAssets();
        // An index that doesn't fit the list of bases is handled in there: base 0 is loaded
        // instead.
        loading.StartLoading(stored.CurrentBaseId);
    } else {
        Logger::Log("FirstScreenUI: Tutorial not completed, loading tutorial assets.");
        // No base is asked for on this path; the loading window also closes on
        // `OnTutorialBaseLoaded`.
        LoadTutorialAssets();
    }
    Hide();
}

void FirstScreenUI::LoadTutorialAssets() {
    if (TutorialVersion::IsNewer(TutorialVersion::Current())) {
        Logger::Log("Tutorial V3 selected, skipping initial asset load.");
        AssetsSystem::Instance()->LoadTutorialGroupV3();
    } else {
        Logger::Log("Туториал не пройден. Загрузка TutorialGroup");
        AssetsSystem::Instance()->LoadTutorialGroup();
    }
}

void FirstScreenUI::Hide() {
    if (Document())
        Document()->SetEnabled(false);
}

void FirstScreenUI::Show() {
    if (Document())
        Document()->SetEnabled(true);
    Object().SetActive(true);
    // The first caption; the two data handlers replace it as their events arrive.
    UpdateActionLabel("Authorization");
}

} // namespace game::UI
