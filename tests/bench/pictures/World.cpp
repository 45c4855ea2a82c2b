/*
 * Covers the main menu, the older windows and the moments when play is interrupted: a ban, a
 * closed session, a lost connection and loading. The older pictures go through OpenOlderBase,
 * which switches the scene to the older windows and gives them a second to settle before anything
 * is clicked.
 */
#include "bench/pictures/Pictures.h"

#include "game/net/NetworkManager.h"
#include "game/social/NewsFeed.h"
#include "game/social/ui/CommunityWindow.h"
#include "game/world/ui/BaseUI.h"
#include "game/world/ui/LoadingWindow.h"
#include "game/world/ui/UISystem.h"

namespace game::test {
namespace {

void OpenOlderBase(ScreenScene& game) {
    GameScene::UseOlderWindows();
    game.Wait(1);
}

std::function<void(ScreenScene&)> OlderMenu(const char* button) {
    // Only the pointer is kept, and the function runs later, so the name must outlive this call,
    // as a string literal does.
    return [button](ScreenScene& game) {
        OpenOlderBase(game);
        game.Click(button);
        game.Wait(1);
    };
}

void OpenOlderNews(ScreenScene& game) {
    // The articles are set by hand, newest first, before the window opens, so no page server is
    // needed here.
    NewsFeed::Instance()->AllNews = {
        {"4", "The heaviest of them all", "World records are open again: is yours among them?", "", ""},
        {"3", "Fish together: guilds", "Shared tasks, a flag of your own and a place on the map", "", ""},
        {"2", "Five tips for spinning", "Pike and perch don't come to those who only wait", "", ""}};
    OlderMenu("news-button")(game);
}

void OpenOlderCommunity(ScreenScene& game) {
    OpenOlderBase(game);
    UISystem::Instance()->BaseUI()->Window<CommunityWindow>().Show();
    game.Wait(1);
}

/// What the server says once and for all.
std::function<void(ScreenScene&)> Told(int packet) {
    return [packet](ScreenScene& game) {
        // These packets are an array with nothing but their number, not an object with a type and
        // data.
        game.Receive(engine::Json::array({packet}));
        game.Wait(0.5);
    };
}

const Pictures kPictures{
    {"banned", Told(static_cast<int>(PacketTypes::playerBanned))},
    {"session-closed", Told(static_cast<int>(PacketTypes::sessionTerminated))},
    {"connection-lost",
     [](ScreenScene& game) {
         game.server.link->ConnectionLost();
         game.Wait(0.5);
     }},
    {"loading",
     [](ScreenScene& game) {
         auto& window = *UISystem::Instance()->LoadingWindow();
         window.Show();
         window.ShowProgress(0.4F);
         game.Wait(0.2);
     }},
    {"older-news", OpenOlderNews},
    {"older-community", OpenOlderCommunity},
    {"main-menu", [](ScreenScene&) {}},
    {"older-base", OpenOlderBase},
    {"older-bases", OlderMenu("travels-button")},
    {"older-encyclopedia", OlderMenu("encyclopedia-button")},
    {"older-places", OlderMenu("location-selection-button")},
    {"older-settings", OlderMenu("settings-button")},
};

} // namespace
} // namespace game::test
