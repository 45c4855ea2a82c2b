/*
 * Plays through the login screen and the simulated advert by way of the real user interface. The
 * scene gets a UserInterface through its options, the login screen is built into it afterwards,
 * and clicks go through the pointer input to whatever lies at that point. What follows is read
 * from the elements, from the platform services and from the scale of the scene's clock, which is
 * 0 while an advert is open.
 */
#include "engine/render/Canvas.h"
#include "engine/ui/Label.h"
#include "engine/ui/LayoutDocument.h"
#include "engine/ui/UserInterface.h"
#include "game/platform/IAd.h"
#include "game/platform/IUser.h"
#include "game/platform/Language.h"
#include "game/platform/LoginScreen.h"
#include "game/support/PlatformScene.h"

#include <gtest/gtest.h>

#include <cstdlib>

namespace game::test {
namespace {

// A loginType of -1 stands for a player who has not chosen yet, and 3 for one who has; the first
// sees the login screen, the second doesn't.
PlatformScene::Options WithScreens(int loginType) {
    PlatformScene::Options options;
    options.loginType = loginType;
    options.add = [](engine::Scene& scene) { scene.Add<engine::UserInterface>("UserInterface"); };
    return options;
}

engine::SceneObject& AddLoginScreen(engine::Scene& scene) {
    auto& object = scene.AddObject("LoginScreen");
    scene.Build([&](engine::Scene&) {
        object.Add<engine::LayoutDocument>(LoginScreen::kDocument, LoginScreen::kOrder);
        object.Add<LoginScreen>();
    });
    return object;
}

engine::Panel& Panel() {
    return engine::UserInterface::Instance()->GetPanel();
}

// Aims at the centre of the element's bounds, turned into screen coordinates, so an element
// covered by another is not clicked by mistake. A failed ASSERT leaves only this helper; the test
// itself goes on.
void ClickOn(const std::string& name) {
    auto* element = Panel().Root().Find(name);
    ASSERT_TRUE(element && element->IsShown()) << name;
    engine::UserInterface::Instance()->Update();
    auto& input = engine::UserInterface::Instance()->GetInput();
    input.MovePointer(Panel().ToScreen(element->WorldBound().Centre()));
    input.PressPointer();
    input.ReleasePointer();
}

/// For looking at: set GAME_PICTURES to a folder.
void SavePicture(const std::string& name) {
    const char* folder = std::getenv("GAME_PICTURES");
    if (!folder)
        return;
    const auto canvas = engine::Canvas::ForImage(1280, 720);
    // The panel keeps this size after the picture is taken, so later clicks in the same test work
    // on a 1280 by 720 layout if GAME_PICTURES is set.
    Panel().SetWindowSize({1280, 720});
    Panel().Update(0.02);
    canvas->Clear();
    Panel().Draw(*canvas);
    EXPECT_TRUE(canvas->SavePng(std::string(folder) + "/" + name + ".png"));
}

} // namespace

TEST(LoginScreen, LeadsAGuestIntoTheGame) {
    PlatformScene platform(WithScreens(-1));
    auto& screen = AddLoginScreen(*platform.scene);
    EXPECT_TRUE(screen.IsActive());
    SavePicture("login");

    ClickOn("auth-btn2"); // there is no VK ID here
    auto* error = Panel().Root().Find<engine::Label>("error-label");
    EXPECT_TRUE(error->IsShown());
    EXPECT_NE(error->Text().find(OrvexSDK::Language()->GetLocalizedValue("Login error. Try again.")),
              std::string::npos);
    OrvexSDK::Language()->SetLanguage(LanguageId::RU);
    SavePicture("login-error");

    ClickOn("auth-btn3");
    EXPECT_FALSE(screen.IsActive());
    EXPECT_TRUE(OrvexSDK::User()->IsUserDataReceived);
}

TEST(LoginScreen, IsNotSeenByAPlayerWhoHasChosen) {
    PlatformScene platform(WithScreens(3));
    EXPECT_FALSE(AddLoginScreen(*platform.scene).IsActive());
}

TEST(SimulatedAd, RewardsOnceAndCoversTheScreen) {
    PlatformScene platform(WithScreens(3));
    Panel().SetTranslator(
        [](const std::string& key) { return OrvexSDK::Language()->GetLocalizedValue(key); });
    int rewards = 0, closings = 0;
    const auto rewarded = OrvexSDK::Ad()->RewardAdHandler.Connect([&] { ++rewards; });
    const auto closed = OrvexSDK::Ad()->OnClose.Connect([&] { ++closings; });
    OrvexSDK::Ad()->ShowRewardAd(7);
    OrvexSDK::Ad()->ShowRewardAd(8); // one at a time
    platform.Advance(0.5);
    engine::UserInterface::Instance()->Update();
    SavePicture("ad");
    // A point close to the corner already hits the advert, so nothing under it can be clicked
    // there.
    const auto* picked = Panel().Pick({10, 10});
    ASSERT_TRUE(picked);
    EXPECT_EQ(picked->name, "ad");
    EXPECT_EQ(rewards, 0);
    EXPECT_EQ(platform.scene->GetClock().Scale(), 0);

    // The advert's own time goes on although the clock's scale is 0, otherwise it would never end.
    // It is still open after 0.5 s and done after 0.5 + 0.6 = 1.1 s. The refused second request
    // leaves no trace: one reward, one closing, and RewardId still 7.
    platform.Advance(0.6);
    EXPECT_EQ(rewards, 1);
    EXPECT_EQ(closings, 1);
    EXPECT_EQ(OrvexSDK::Ad()->RewardId, 7);
    EXPECT_EQ(platform.scene->GetClock().Scale(), 1);

    // An interstitial advert raises OnClose too, but grants nothing.
    OrvexSDK::Ad()->ShowInterstitialAd();
    platform.Advance(1.2);
    EXPECT_EQ(rewards, 1);
    EXPECT_EQ(closings, 2);
}

} // namespace game::test
