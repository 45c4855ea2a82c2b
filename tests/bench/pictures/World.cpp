#include "bench/pictures/Pictures.h"

namespace game::test {
namespace {

void OpenOlderBase(ScreenScene& game) {
    GameScene::UseOlderWindows();
    game.Wait(1);
}

std::function<void(ScreenScene&)> OlderMenu(const char* button) {
    return [button](ScreenScene& game) {
        OpenOlderBase(game);
        game.Click(button);
        game.Wait(1);
    };
}

const Pictures kPictures{
    {"main-menu", [](ScreenScene&) {}},
    {"older-base", OpenOlderBase},
    {"older-bases", OlderMenu("travels-button")},
    {"older-encyclopedia", OlderMenu("encyclopedia-button")},
    {"older-places", OlderMenu("location-selection-button")},
    {"older-settings", OlderMenu("settings-button")},
};

} // namespace
} // namespace game::test
