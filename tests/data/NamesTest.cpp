/*
 * Reads the game's sources as text, pulls names out of them with regular expressions and checks
 * that what they refer to exists. ReadSources gathers the files and FindAll the names, while
 * Picture and In build the checks from sets of known names. The test pairs each pattern with a
 * check in a table and runs the table over the game's files.
 */
#include "engine/base/Files.h"

#include <gtest/gtest.h>

#include <filesystem>
#include <functional>
#include <map>
#include <regex>
#include <set>

// Names that tie code to pictures, sounds, documents and the server's tables: a misspelt one does nothing at
// run time, so it fails here.

namespace {

namespace fs = std::filesystem;

const fs::path kRoot = fs::path(GAME_DATA).parent_path();

// Keys are paths relative to kRoot, such as "src/game/core/AudioMono.cpp", which the test looks up
// by name. A file that can't be read counts as empty text.
std::map<std::string, std::string> ReadSources(const char* folder) {
    std::map<std::string, std::string> sources;
    for (const auto& entry : fs::recursive_directory_iterator(kRoot / folder))
        if (entry.path().extension() == ".cpp" || entry.path().extension() == ".h")
            sources[entry.path().lexically_relative(kRoot).string()] =
                engine::ReadFile(entry.path()).value_or("");
    return sources;
}

/// All first groups of a pattern.
std::set<std::string> FindAll(const std::string& text, const std::string& pattern) {
    const std::regex regex(pattern);
    std::set<std::string> found;
    for (std::sregex_iterator match(text.begin(), text.end(), regex), end; match != end; ++match)
        found.insert((*match)[1]);
    return found;
}

// Lists the folder once and keeps the names without extension inside the returned function, so
// later checks don't touch the disk.
std::function<bool(const std::string&)> Picture(const std::string& group) {
    std::set<std::string> names;
    for (const auto& file : fs::directory_iterator(fs::path(GAME_ASSETS) / "sprites" / group))
        names.insert(file.path().stem().string());
    return [names](const std::string& name) { return names.contains(name); };
}

std::function<bool(const std::string&)> In(std::set<std::string> names) {
    return [names = std::move(names)](const std::string& name) { return names.contains(name); };
}

} // namespace

TEST(Names, InTheCodeExist) {
    const auto game = ReadSources("src/game");
    // Joined because a root may be defined in another file than the one that opens it. The rules
    // themselves run file by file, so that a failure can name the file.
    std::string all;
    for (const auto& [file, text] : game)
        all += text;
    std::string server;
    for (const auto& [file, text] : ReadSources("src/server"))
        server += text;
    const std::string menu = engine::ReadFile(kRoot / "data/layouts/world/main-menu.xml").value_or("");

    const auto roots = FindAll(all, R"re(kRoot = "(\w+)")re");
    const auto isSound = In(FindAll(game.at("src/game/core/AudioMono.cpp"), R"re(MakeSound\("(\w+)")re"));
    const auto isStored = [&](const std::string& key) {
        // A key counts as stored when the server's text has it in quotes or followed by a space,
        // as in a column definition.
        return server.find('"' + key + '"') != std::string::npos ||
               server.find(key + " ") != std::string::npos;
    };
    // Shared start of two rules: one takes the third string of the button as its icon, the other
    // the id before "-button". `\s*` also spans line breaks in the call.
    const std::string button = R"re(AddMenuButton\(\s*\{\s*)re";
    struct Rule {
        std::string use;
        std::function<bool(const std::string&)> isKnown;
    };
    // Group 1 of every pattern must be the name, as FindAll collects that group. Some checks refer
    // to local variables of this test, so the table must not outlive it.
    const Rule rules[] = {
        {R"re(GetMainMenuIconsByName\("([^"]+)"\))re", Picture("MainMenuIcons")},
        {R"re(GetMainMenuSpriteByName\("([^"]+)"\))re", Picture("MainMenuSprites")},
        {R"re(GetTravelSprites\("([^"]+)"\))re", Picture("TravelSprites")},
        {button + R"re("[^"]+",\s*"[^"]+",\s*"([^"]+)")re", Picture("MainMenuIcons")},
        {button + R"re("([\w-]+)-button")re",
         [&](const std::string& id) { return std::regex_search(menu, std::regex("[\" ]" + id + "[-\" ]")); }},
        {R"re(\b(?:PlaySound|StopSound|Sounds::Play)\("(\w+)"\))re", isSound},
        {R"re((?:Opening|FindView)\("(\w+)"\))re", In(roots)},
        {R"re("((?:layouts|styles)/[\w/.-]+)")re",
         [](const std::string& path) { return fs::exists(fs::path(GAME_DATA) / path); }},
        {R"re((?:Players|Stats)::SetValue\(\s*"(\w+)")re", isStored},
    };
    int count = 0;
    for (const auto& [use, isKnown] : rules)
        for (const auto& [file, text] : game)
            for (const auto& name : FindAll(text, use)) {
                // EXPECT lets the loop go on, so one run reports all the wrong names.
                EXPECT_TRUE(isKnown(name)) << file << ": there is no \"" << name << "\"";
                ++count;
            }
    // Without this floor, patterns that match nothing would let the test pass. A name counts once
    // per file and rule, however often it occurs there.
    EXPECT_GT(count, 150) << "the patterns no longer fit the code";
}
