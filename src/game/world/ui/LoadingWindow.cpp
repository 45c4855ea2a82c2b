/*
 * Covers the screen during a load and decides what is seen after it. Departure shows the window,
 * picture counts and tutorial shares fill the bar, and a loaded base hides it two frames later.
 * The SDK's object runs two routines, one for the turning circles and one for the delayed hiding,
 * and their handles are stopped when the window is shown or hidden. `Hide` either opens the main
 * menu or marks it as deferred, and `ShowMainMenuAfterTutorial` opens it then.
 */
#include "game/world/ui/LoadingWindow.h"

#include "game/core/AssetsSystem.h"
#include "game/core/Shortcuts.h"
#include "game/platform/ISaves.h"
#include "game/platform/Logger.h"
#include "game/platform/OrvexSDK.h"
#include "game/platform/StoredData.h"
#include "game/travel/TravelSystem.h"
#include "game/ui/framework/UIManager.h"
#include "game/ui/framework/UtilsUI.h"
#include "game/world/Base.h"
#include "game/world/Game.h"
#include "game/world/ui/MainMenuView.h"
#include "game/world/ui/OptionsBarView.h"
#include "game/world/ui/UISystem.h"

#include <cmath>

namespace game::Windows {
namespace {

// The bar's value at a share of 1; a share of 0.5 sets it to 925.
constexpr float kFullBar = 1850;
constexpr double kCircleSeconds = 0.1;
constexpr std::size_t kTurningCircles = 10;

MainMenuView* MainMenu() {
    auto* manager = UIManager::Instance();
    return manager ? manager->View<MainMenuView>() : nullptr;
}

} // namespace

LoadingWindow::LoadingWindow(engine::LayoutDocument& document) : IWindow(document) {
    if (auto* assets = AssetsSystem::Instance())
        connections_ += assets->OnTutorialProgress.Connect([this](float share) { ShowProgress(share); });
    auto* world = Game::Instance();
    // Without a game there are no bases to follow, and just the tutorial's progress stays
    // connected.
    if (!world)
        return;
    if (auto* travel = TravelSystem::Instance())
        connections_ += travel->OnDeparture.Connect([this] { Show(); });
    connections_ += world->OnBasePictureLoaded.Connect(
        [this](int count) { ShowProgress(static_cast<float>(count) / Game::kPicturesOfBase); });
    connections_ += world->OnBaseLoaded.Connect([this] { HideSoon(); });
    connections_ += world->OnTutorialBaseLoaded.Connect([this] { HideSoon(); });
}

void LoadingWindow::FindElements() {
    SetWindow(&Document().Root());
    Bind(Document().Root());
    // Has to follow `Bind`, which finds `barValue`. Until then `bar_` is empty, which is why its
    // users test it.
    bar_.emplace(*barValue, kFullBar);
}

void LoadingWindow::Show() {
    if (bar_)
        bar_->SetValue(0);
    // Cancels a hiding that still waits for its frames and would close the window just shown
    // again.
    hiding_.Stop();
    Document().Object().SetActive(true);
    caption->SetText(LocalText("Loading") + "...");
    turning_.Stop();
    if (auto* host = OrvexSDK::Instance())
        turning_ = host->StartRoutine(TurnCircles());
}

void LoadingWindow::AddTextToLoadingBar(const std::string& text) {
    caption->SetText(LocalText("Loading") + " " + text + " ...");
}

void LoadingWindow::ShowProgress(float share) {
    // A share of 0.125 makes 12.5, which the default rounding mode takes to the even 12: the
    // caption says "12%" while the bar stands at 231.25.
    AddTextToLoadingBar(std::to_string(static_cast<int>(std::nearbyint(share * 100))) + "%");
    if (bar_)
        bar_->SetValue(share * kFullBar);
}

void LoadingWindow::StartLoading(int baseIndex) {
    Logger::Log("Load base - " + std::to_string(baseIndex));
    const auto& bases = Game::Instance()->Bases();
    // A record from elsewhere may name a base that this version doesn't know.
    const auto index = baseIndex < 0 || baseIndex >= static_cast<int>(bases.size()) ? 0 : baseIndex;
    // With three bases, both -1 and 3 lead to base 0. The list must hold at least one.
    bases[static_cast<std::size_t>(index)]->Load();
}

void LoadingWindow::HideSoon() {
    // A routine needs the SDK's object to run on; without it the window closes at once.
    if (auto* host = OrvexSDK::Instance())
        hiding_ = host->StartRoutine(HideWhenDrawn());
    else
        Hide();
}

/// What it covers is drawn once behind it, which reads all pictures.
engine::Routine LoadingWindow::HideWhenDrawn() {
    co_await engine::NextFrame();
    co_await engine::NextFrame();
    Hide();
}

void LoadingWindow::Hide() {
    hiding_.Stop();
    turning_.Stop();
    Document().Object().SetActive(false);
    // Settled anew at each hiding, so a later load that finds the tutorial completed opens the
    // menu directly.
    isMainMenuDeferred_ = IsTutorialPending();
    if (isMainMenuDeferred_) {
        // A new game begins there. The lesson in selling brings the purse back.
        if (auto* menu = MainMenu()) {
            menu->HideElementsWithoutAnimation();
            UIManager::Instance()->View<OptionsBarView>()->Hide();
        }
        if (auto* screens = UISystem::Instance())
            screens->CloseBase();
        Logger::Log("LoadingWindow: Tutorial pending, keeping main menu hidden.");
        return;
    }
    OpenMainMenu();
}

void LoadingWindow::ShowMainMenuAfterTutorial() {
    // The mark is cleared as it is read: the first call after a deferred hiding opens the menu,
    // and repeated calls do nothing.
    if (!std::exchange(isMainMenuDeferred_, false))
        return;
    OpenMainMenu();
}

void LoadingWindow::OpenMainMenu() {
    if (auto* menu = MainMenu()) {
        menu->ShowElementsWithoutAnimation();
        // The panels are switched on even while he fishes. Hiding the root keeps them out of
        // sight, and `MainMenuView::ReturnToBase` can bring the root back without a new load.
        if (Game::Instance()->IsFishing())
            menu->HideElementsWithLayers(); // until he returns to the base
    }
    if (auto* screens = UISystem::Instance())
        screens->OpenBase();
    if (auto* assets = AssetsSystem::Instance())
        assets->LoadSecondaryAssets();
}

bool LoadingWindow::IsTutorialPending() {
    const auto* saves = OrvexSDK::Saves();
    // Missing saves count as a pending tutorial, so the menu stays closed without a record.
    return !saves || !saves->StoredData.TutorialCompleted;
}

engine::Routine LoadingWindow::TurnCircles() {
    for (std::size_t lit = 0;; lit = (lit + 1) % kTurningCircles) {
        circles[lit].SetOpacity(1);
        // Adding 9 modulo 10 steps back by one: at 0 circle 9 goes out, at 3 circle 2. The loop
        // has no end of its own and runs until `turning_` is stopped.
        circles[(lit + kTurningCircles - 1) % kTurningCircles].SetOpacity(0);
        co_await engine::Seconds(kCircleSeconds);
    }
}

} // namespace game::Windows
