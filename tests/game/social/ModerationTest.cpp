/*
 * Checks that the chat filter replaces listed words with stars and leaves the game's own
 * vocabulary alone. Masking keeps the length in UTF-16 units, so an emoji made of two units
 * becomes two stars.
 */
#include "engine/base/Files.h"
#include "engine/base/Text.h"
#include "game/social/ModerationSystem.h"

#include <gtest/gtest.h>

#include <filesystem>

namespace {

using game::ModerationSystem;

TEST(Moderation, MasksListedWordsUnitByUnit) {
    // A listed word is found inside a longer one, and a listed phrase is masked with its space:
    // "you dimwit" gives 3 + 1 + 6 = 10 stars. Case counts, as "Идиот" passes and "идиот" does
    // not.
    const struct {
        const char* typed;
        const char* shown;
    } kCases[] = {
        {"", ""},
        {"Клюёт! Nice pike, 3 kg ↗", "Клюёт! Nice pike, 3 kg ↗"},
        {"ты идиот", "ты *****"},
        {"Идиот", "Идиот"},
        {"what a dimwit!", "what a ******!"},
        {"antidimwitism", "anti******ism"},
        {"you dimwit", "**********"},
        {"\U0001F595", "**"},
    };
    for (const auto& example : kCases) {
        const std::string shown = ModerationSystem::ReplaceMessage(example.typed);
        EXPECT_EQ(engine::text::Length16(shown), engine::text::Length16(example.typed)) << example.typed;
        EXPECT_EQ(shown, example.shown);
    }
}

/// Whoever writes about bass, jerkbaits and saltwater must not find stars in his line.
TEST(Moderation, LetsAllWordsOfTheGamePass) {
    for (const auto& entry :
         std::filesystem::recursive_directory_iterator(std::filesystem::path(GAME_DATA) / "texts"))
        for (const auto& line :
             engine::text::Split(engine::text::ToLower(engine::ReadFile(entry.path()).value_or("")), '\n'))
            EXPECT_EQ(ModerationSystem::ReplaceMessage(line), line);
}

} // namespace
