/*
 * Turns the command line into an Arguments value or an error text. Switches stand alone and are
 * looked up first; other words have to name an option, whose handler stores the next word and says
 * whether it will do. Parsing stops at the first problem and then returns nothing, not a
 * half-filled result. A repeated option overwrites its earlier value, except --do, which collects
 * lines.
 */
#include "Arguments.h"

#include <charconv>
#include <cstdio>
#include <functional>
#include <map>

/// `./play --help` shows these lines from here, without a build.
const char* Arguments::Usage() {
    return R"(Options:
  --server URL          the game server, such as ws://127.0.0.1:3000
  --language CODE       en ru tr es de fr ja pt it: for a new player, later the settings decide
  --size WIDTHxHEIGHT   of the window or picture (1280x720)
  --fullscreen
  --headless            no window and no sound
  --script FILE         plays the lines of a file: see src/engine/script/Script.h
  --do LINE             one more script line; may be repeated
  --screenshot FILE     writes a picture at the end of the script, then quits
  --speed FACTOR        runs the game's clocks faster
  --saves FOLDER        keeps the player's files there
  --link ADDRESS        the link that opened the game
  --debug               the developers' switches and a talkative log
  --simulate-purchases  packs can be bought for nothing, after a question that says so
)";
}

std::optional<Arguments> Arguments::Parse(int count, char** values, std::string& error) {
    Arguments result;
    const std::map<std::string, bool*> switches = {{"--headless", &result.isHeadless},
                                                   {"--debug", &result.isDebug},
                                                   {"--fullscreen", &result.isFullScreen},
                                                   {"--simulate-purchases", &result.isStoreSimulated}};
    // The handlers write into result by reference, so the table is good only during this call. In
    // the text options the comma stores the value and then yields true, since they accept whatever
    // word follows.
    const std::map<std::string, std::function<bool(const std::string&)>> options = {
        {"--server", [&](const auto& value) { return result.server = value, true; }},
        {"--language", [&](const auto& value) { return result.language = value, true; }},
        {"--saves", [&](const auto& value) { return result.saves = value, true; }},
        {"--link", [&](const auto& value) { return result.link = value, true; }},
        {"--script", [&](const auto& value) { return result.script = value, true; }},
        {"--do", [&](const auto& value) { return result.lines.push_back(value), true; }},
        {"--screenshot", [&](const auto& value) { return result.screenshot = value, true; }},
        {"--size",
         [&](const auto& value) {
             // Both numbers must be read: 1280x720 gives 2, while 1280 alone gives 1 and is
             // refused. The limits themselves, 320x180 and 8192x8192, are allowed.
             return std::sscanf(value.c_str(), "%dx%d", &result.width, &result.height) == 2 &&
                    result.width >= 320 && result.height >= 180 && result.width <= 8192 &&
                    result.height <= 8192;
         }},
        {"--speed",
         [&](const auto& value) {
             // The number has to reach the end of the word: 2.5 does, while 2x stops at the x and
             // is refused. Not-a-number fails too, since its comparison with 0 is false.
             const char* end = value.data() + value.size();
             return std::from_chars(value.data(), end, result.speed).ptr == end && result.speed > 0 &&
                    result.speed <= 100;
         }},
    };
    for (int i = 1; i < count; ++i) {
        const std::string name = values[i];
        if (const auto found = switches.find(name); found != switches.end()) {
            *found->second = true;
            continue;
        }
        const auto option = options.find(name);
        if (option == options.end()) {
            error = "unknown option " + name;
            return std::nullopt;
        }
        // Steps on to the value, testing the count first so that values[i] is read only if it
        // exists. A last word --size reports "--size needs a value", while "--size big" adds
        // "other than big".
        if (++i == count || !option->second(values[i])) {
            error = name + " needs a value" + (i < count ? " other than " + std::string(values[i]) : "");
            return std::nullopt;
        }
    }
    return result;
}
