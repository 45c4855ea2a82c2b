// Plays the tutorial and saves a picture of each of its steps:
//
//     tutorial_pictures FOLDER [LANGUAGE [WIDTH HEIGHT]]

#include "game/support/Pupil.h"

#include "game/platform/Language.h"
#include "game/platform/OrvexSDK.h"
#include "server/GameServer.h"

#include <cstdlib>
#include <filesystem>
#include <iostream>
#include <set>

using namespace game::test;

int main(int count, char** values) {
    if (count < 2) {
        std::cerr << "tutorial_pictures FOLDER [LANGUAGE [WIDTH HEIGHT]]\n";
        return 2;
    }
    // Indices count from the program's name: 2 is the language, 3 the width, 4 the height. Text
    // that is not a number becomes 0, not the default.
    const auto number = [&](int index, int otherwise) {
        return index < count ? std::atoi(values[index]) : otherwise;
    };
    const engine::Vec2 size{static_cast<float>(number(3, 1280)), static_cast<float>(number(4, 720))};
    const std::filesystem::path folder = values[1];
    std::filesystem::create_directories(folder);

    server::ServerOptions options;
    // The server has to know the player as a beginner, or there would be no tutorial to play.
    options.newPlayer.isTutorialCompleted = false;
    const server::GameServer server(options);
    GameSceneOptions scene;
    scene.serverUrl = server.Url();
    ScreenScene game(std::move(scene), size);
    game::OrvexSDK::Language()->SetLanguage(static_cast<game::LanguageId>(number(2, 0)));
    Pupil pupil(game);
    std::set<std::string> seen;
    pupil.onStep = [&](const std::string& step) {
        // Saves a picture only the first time a step is reported; a repeated step would overwrite
        // its own file, and an empty one has no name for it.
        if (step.empty() || !seen.insert(step).second)
            return;
        game.Wait(1.6);
        game.SavePicture((folder / (step + ".png")).string());
    };
    // Pictures saved before a failure stay in the folder; only the exit code tells that the
    // tutorial was not finished.
    if (!pupil.Learn())
        return 1;
    game.Wait(2);
    game.SavePicture((folder / "the end.png").string());
    return 0;
}
