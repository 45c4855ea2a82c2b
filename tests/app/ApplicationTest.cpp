/*
 * Runs the whole program against a game server in the same process, with its saves in a temporary
 * folder, and checks what is left when `Run` returns. The fixture prepares arguments whose script
 * only quits; a test changes them before it builds the `Application`. Input is pushed into SDL's
 * queue between construction and `Run`, so the loop meets it as real input.
 */
#include "app/Application.h"

#include "game/core/ProcessDeepLinkManager.h"
#include "game/support/TemporaryFolder.h"
#include "server/GameServer.h"

#include <SDL.h>
#include <gtest/gtest.h>

namespace {

/// The program with a window, for as long as its script lasts.
struct ApplicationTest : testing::Test {
    ApplicationTest() {
        arguments.server = server.Url();
        arguments.saves = folder.Path().string();
        arguments.lines = {"quit"};
    }
    static void PushWindowEvent(SDL_WindowEventID id) {
        SDL_Event event{};
        event.type = SDL_WINDOWEVENT;
        event.window.event = static_cast<Uint8>(id);
        SDL_PushEvent(&event);
    }

    // Made before the constructor's body runs, which asks it for its address.
    server::GameServer server{server::ServerOptions()};
    game::test::TemporaryFolder folder;
    Arguments arguments;
};

} // namespace

TEST_F(ApplicationTest, TheGameWaitsWhileThePlayerLooksElsewhere) {
    for (const bool comesBack : {false, true}) {
        Application application(arguments);
        PushWindowEvent(SDL_WINDOWEVENT_FOCUS_LOST);
        if (comesBack)
            PushWindowEvent(SDL_WINDOWEVENT_FOCUS_GAINED);
        EXPECT_EQ(application.Run(), 0);
        // Scale 0 means that game time stands still, yet the script must still reach its "quit".
        EXPECT_EQ(engine::Scene::Current()->GetClock().Scale(), comesBack ? 1 : 0);
    }
}

TEST_F(ApplicationTest, WhatStandsStillIsNotDrawnAgain) {
    arguments.lines = {"wait tackle-shop-button", "sleep 3", "quit"};
    Application application(arguments);
    EXPECT_EQ(application.Run(), 0);
    // The menu slides in; then the figure breathes, in ten steps a second. All frames would be 180 and more.
    EXPECT_LT(application.FramesDrawn(), 130);
}

TEST_F(ApplicationTest, AKeySavesThePicture) {
    arguments.link = "reelmoor://base/2";
    Application application(arguments);
    SDL_Event pressed{};
    pressed.type = SDL_KEYDOWN;
    pressed.key.keysym.scancode = SDL_SCANCODE_F12;
    SDL_PushEvent(&pressed);
    EXPECT_EQ(application.Run(), 0);
    // A missing folder throws here, an empty one gives the end iterator. Only the first file found
    // is measured.
    const std::filesystem::directory_iterator pictures(folder.Path() / "Screens");
    ASSERT_NE(pictures, std::filesystem::directory_iterator());
    EXPECT_GT(pictures->file_size(), 1000u);
    EXPECT_EQ(game::ProcessDeepLinkManager::Instance()->deeplinkURL, arguments.link);
}
