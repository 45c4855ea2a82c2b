// Opens the game's screens with a well-stocked player and saves a picture of each:
//
//     screen_pictures FOLDER [LANGUAGE [WIDTH HEIGHT [SCREEN...]]]
//
// LANGUAGE is the number of `LanguageId`. Without names all screens are drawn. Texts that are cut or small
// are listed on the error stream.

#include "bench/pictures/Pictures.h"
#include "game/support/CutTexts.h"

#include <algorithm>
#include <cstdlib>
#include <filesystem>
#include <iostream>

using namespace game::test;

int main(int count, char** values) {
    const std::vector<std::string> arguments(values + 1, values + count);
    if (arguments.empty()) {
        std::cerr << "screen_pictures FOLDER [LANGUAGE [WIDTH HEIGHT [SCREEN...]]]\n";
        return 2;
    }
    const auto number = [&](std::size_t index, int otherwise) {
        return index < arguments.size() ? std::atoi(arguments[index].c_str()) : otherwise;
    };
    const engine::Vec2 size{static_cast<float>(number(2, 1280)), static_cast<float>(number(3, 720))};
    std::filesystem::create_directories(arguments[0]);
    for (const ScreenPicture& screen : Pictures::All()) {
        if (arguments.size() > 4 &&
            std::find(arguments.begin() + 4, arguments.end(), screen.name) == arguments.end())
            continue;
        ScreenScene game(WellStockedPlayer(number(1, 0)), size);
        game.Receive(engine::Json::array({1, 10, 30})); // the hour
        game.Wait(1);
        screen.open(game);
        game.SavePicture(arguments[0] + "/" + screen.name + ".png");
        const std::string flaws = FindCutTexts(game.Panel()) + FindSmallTexts(game.Panel());
        if (!flaws.empty())
            std::cerr << "--- " << screen.name << '\n' << flaws;
    }
}
