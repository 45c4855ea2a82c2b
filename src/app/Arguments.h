#pragma once

#include <optional>
#include <string>
#include <vector>

/// What the program was asked for on its command line.
struct Arguments {
    std::string server;             // empty: as the shipped setting says
    std::string language;           // two letters; empty: the device's
    std::string saves;              // folder of the player's own files; empty: the usual one
    std::string link;               // the address by which the program was opened
    std::string script;             // file to play
    std::vector<std::string> lines; // more script lines, from --do
    std::string screenshot;         // written when the script is done, or when the first screen is up
    int width = 1280;
    int height = 720;
    double speed = 1; // how much faster than real time the game runs; for tests
    bool isHeadless = false;
    bool isDebug = false;
    bool isFullScreen = false;
    bool isStoreSimulated = false;

    static const char* Usage();
    /// Nothing when an argument is unknown or lacks its value; `error` then says which.
    static std::optional<Arguments> Parse(int count, char** values, std::string& error);
};
