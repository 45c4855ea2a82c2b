#include "engine/base/Files.h"

#include <gtest/gtest.h>

#include <filesystem>
#include <map>
#include <regex>
#include <set>

namespace {

const std::filesystem::path kSources = std::filesystem::path(GAME_DATA).parent_path() / "src";

/// Each source file with the project's own headers that it includes, as paths below src/.
std::map<std::string, std::set<std::string>> ReadIncludes() {
    static const std::regex include("#include \"([^\"]+)\"");
    std::map<std::string, std::set<std::string>> includes;
    for (const auto& entry : std::filesystem::recursive_directory_iterator(kSources)) {
        if (entry.path().extension() != ".h" && entry.path().extension() != ".cpp")
            continue;
        const auto text = engine::ReadFile(entry.path()).value_or("");
        auto& found = includes[std::filesystem::relative(entry.path(), kSources).string()];
        for (std::sregex_iterator match(text.begin(), text.end(), include), end; match != end; ++match)
            found.insert((*match)[1]);
    }
    return includes;
}

/// The headers from `file` back to itself; empty when there is no way.
bool FindCycle(const std::map<std::string, std::set<std::string>>& includes, const std::string& file,
               std::vector<std::string>& path, std::set<std::string>& finished) {
    if (finished.contains(file))
        return false;
    const bool isOnPath = std::find(path.begin(), path.end(), file) != path.end();
    path.push_back(file);
    if (isOnPath)
        return true;
    if (const auto found = includes.find(file); found != includes.end())
        for (const auto& header : found->second)
            if (FindCycle(includes, header, path, finished))
                return true;
    path.pop_back();
    finished.insert(file);
    return false;
}

TEST(Sources, TheEngineKnowsNothingOfTheGame) {
    for (const auto& [file, headers] : ReadIncludes())
        for (const auto& header : headers)
            EXPECT_FALSE(file.starts_with("engine/") && header.starts_with("game/"))
                << file << " includes " << header;
}

TEST(Sources, HeadersDontGoInCircles) {
    const auto includes = ReadIncludes();
    std::set<std::string> finished;
    for (const auto& [file, headers] : includes) {
        std::vector<std::string> path;
        if (!FindCycle(includes, file, path, finished))
            continue;
        std::string circle;
        for (const auto& header : path)
            circle += header + " → ";
        FAIL() << circle;
    }
}

} // namespace
