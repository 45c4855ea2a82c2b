/*
 * Checks the game's text tables against the places that show texts. A first pass reads the tables
 * into a map from key to file and line, judging the form of the lines on the way. Two further
 * passes search the sources and the layouts for keys by regular expression and look them up in
 * that map, so it has to be complete before they start.
 */
#include "engine/base/Files.h"
#include "engine/base/Text.h"

#include <gtest/gtest.h>

#include <filesystem>
#include <map>
#include <regex>
#include <set>

namespace {

// A table line holds the key and then one text per language, parted by '@', which makes ten
// fields.
constexpr std::size_t kLanguages = 9;
const std::filesystem::path kRoot = std::filesystem::path(GAME_DATA).parent_path();

/// Calls with the content of every file of a kind below a folder.
template <typename Call>
void ForEachFile(const std::filesystem::path& folder, const std::set<std::string>& endings,
                 const Call& call) {
    // Endings are compared with their dot. A file that can't be read counts as an empty one, so it
    // adds no keys and shows none.
    for (const auto& entry : std::filesystem::recursive_directory_iterator(folder))
        if (entry.is_regular_file() && endings.contains(entry.path().extension().string()))
            call(entry.path().lexically_relative(kRoot).string(),
                 engine::ReadFile(entry.path()).value_or(""));
}

/// Every key with the file and line that has it.
std::map<std::string, std::string> ReadKeys() {
    std::map<std::string, std::string> keys;
    ForEachFile(kRoot / "data/texts", {".txt"}, [&](const std::string& file, const std::string& text) {
        int number = 0;
        for (const auto& line : engine::text::Split(text, '\n')) {
            // Counted before empty lines are skipped, so that the number still matches the line in
            // an editor.
            const std::string place = file + ":" + std::to_string(++number);
            if (line.empty())
                continue;
            const auto fields = engine::text::Split(line, '@');
            EXPECT_EQ(fields.size(), kLanguages + 1) << place;
            for (const auto& field : fields)
                EXPECT_TRUE(!field.empty() && field == engine::text::Trim(field))
                    << place << ": '" << field << "'";
            // For a duplicate, emplace keeps the entry that is there, so the message can name the
            // earlier place as well as this one.
            const auto [known, isNew] = keys.emplace(fields[0], place);
            EXPECT_TRUE(isNew) << "\"" << fields[0] << "\" stands in " << known->second << " and in "
                               << place;
        }
    });
    return keys;
}

void ExpectAll(const std::map<std::string, std::string>& keys, const std::string& text, const std::regex& use,
               const std::string& file) {
    // The first group of the expression must be the bare key, as that is what gets looked up.
    for (std::sregex_iterator match(text.begin(), text.end(), use), end; match != end; ++match)
        EXPECT_TRUE(keys.contains((*match)[1]))
            << file << " shows \"" << (*match)[1] << "\", which has no text";
}

} // namespace

TEST(Texts, AreCompleteAndThereForAllThatIsShown) {
    const auto keys = ReadKeys();
    ForEachFile(kRoot / "src", {".cpp", ".h"}, [&](const std::string& file, const std::string& text) {
        // A long text may stand in several pieces.
        const std::string joined = std::regex_replace(text, std::regex(R"re("\s*\n\s*")re"), "");
        // Finds calls whose whole argument is a literal; a key held in a variable or followed by
        // another argument is passed over.
        ExpectAll(keys, joined,
                  std::regex(R"re((?:GetLocalizedValue|Localized|LocalText)\(\s*"([^"]+)"\))re"), file);
    });
    ForEachFile(kRoot / "data/layouts", {".xml"}, [&](const std::string& file, const std::string& text) {
        // A key starts at an '@' after '=', a quote or '|', and runs to the next quote, '{' or
        // '|'. So "@Play|@Stop" gives Play and Stop.
        if (file.find("test-page") == std::string::npos)
            ExpectAll(keys, text, std::regex(R"re([="|]@([^"{|]+))re"), file);
    });
}
