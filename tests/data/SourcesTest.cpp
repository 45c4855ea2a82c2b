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

/// The floors of the house, from below: what all stand on, the link, the rules of the features, how screens
/// are made, the features' screens, and those who put it all together.
int FloorOf(const std::filesystem::path& path) {
    static const std::map<std::string, int> floors{
        {"records", 0}, {"core", 0}, {"platform", 0}, {"net", 1}, {"ui", 3}};
    auto part = std::next(path.begin()); // behind "game"
    const std::string room = part->string();
    if (std::next(part) == path.end())
        return room == "Namespaces.h" ? 0 : 5;
    if (const auto found = floors.find(room); found != floors.end())
        return found->second;
    if (path.filename().string().starts_with("Add"))
        return 5;
    return std::next(part)->string() == "ui" ? 4 : 2;
}

TEST(Sources, LowerFloorsDontKnowHigherOnes) {
    for (const auto& [file, headers] : ReadIncludes())
        for (const auto& header : headers)
            EXPECT_FALSE(file.starts_with("game/") && header.starts_with("game/") &&
                         FloorOf(header) > FloorOf(file))
                << file << " includes " << header;
}

/// Older databases have the same columns in another order: new ones stand last.
TEST(Sources, RowsNameTheirColumns) {
    static const std::regex nameless(R"(INSERT[A-Z ]* INTO \w+(?!\w|\())");
    for (const auto& entry : std::filesystem::recursive_directory_iterator(kSources / "server")) {
        const auto text = engine::ReadFile(entry.path()).value_or("");
        std::smatch found;
        EXPECT_FALSE(std::regex_search(text, found, nameless)) << entry.path() << ": " << found.str();
    }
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
