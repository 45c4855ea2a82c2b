/*
 * Pins down the exact texts and values that small helpers give back, often through tables of
 * inputs and expected results. Texts in the player's language need a PlatformScene, because the
 * language is set through OrvexSDK; the price, colour, table and geometry helpers run without one.
 * The bad inputs tried here come back as an empty or default result, not as an exception.
 */
#include "game/core/Guid.h"
#include "game/core/Shortcuts.h"
#include "game/core/Utils.h"
#include "game/platform/Language.h"
#include "game/support/PlatformScene.h"

#include <gtest/gtest.h>

#include <regex>

namespace game::test {

using engine::DateTime;

TEST(Utils, FormatsPrices) {
    // A dot parts the groups of three digits counted from the right, but never follows the minus
    // sign directly: -100 stays -100.
    const std::pair<std::int64_t, const char*> kCases[]{
        {0, "0"},          {999, "999"},  {1000, "1.000"}, {100000, "100.000"}, {1234567, "1.234.567"},
        {-1000, "-1.000"}, {-100, "-100"}};
    for (const auto& [price, text] : kCases)
        EXPECT_EQ(Utils::FormatPrice(price), text);
}

TEST(Utils, WritesMassesInThePlayersLanguage) {
    PlatformScene platform;
    // Masses are in kilograms. Half a gram goes to the even neighbour: 62.5 becomes 62 and 187.5
    // becomes 188. From 1000 up the mass is split into a larger unit and a rest, 1500 being 1 t
    // and 500 kg, and a rest of zero isn't written.
    const std::pair<double, const char*> kCases[]{
        {0.0625, "62 g"},          {0.1875, "188 g"},      {0.5, "500 g"},       {1, "1.000 kg"},
        {999.5, "999.500 kg"},     {1000, "1 t"},          {1500, "1 t 500 kg"}, {1'000'000, "1 kt"},
        {2'500'000, "2 kt 500 t"}, {3'000'000'000, "3 Mt"}};
    for (const auto& [mass, text] : kCases)
        EXPECT_EQ(Utils::ConvertMass(mass), text);
    OrvexSDK::Language()->SetLanguage(LanguageId::RU);
    EXPECT_EQ(Utils::ConvertMass(1500), "1 т 500 кг");
}

TEST(Utils, WritesCapitalsByTheChosenLanguage) {
    PlatformScene platform;
    OrvexSDK::Language()->SetLanguage(LanguageId::TR);
    // The text is translated first and then raised, and in Turkish the small i becomes İ with its
    // dot, not I.
    EXPECT_EQ(UpperText("New level"), "YENİ SEVİYE");
    OrvexSDK::Language()->SetLanguage(LanguageId::EN);
    EXPECT_EQ(UpperText("New level"), "NEW LEVEL");
}

TEST(Utils, CountsDays) {
    PlatformScene platform;
    EXPECT_EQ(Utils::DayString(3), "3 days");
    EXPECT_EQ(Utils::DayString(1), "1 day");
    OrvexSDK::Language()->SetLanguage(LanguageId::RU);
    // The last digit picks the Russian word, so 21 goes with 1, and 22 and 104 go with 2, but 11
    // and 14 take the same word as 5.
    const std::pair<int, const char*> kCases[]{{1, "1 день"},   {21, "21 день"},   {101, "101 день"},
                                               {2, "2 дня"},    {22, "22 дня"},    {104, "104 дня"},
                                               {5, "5 дней"},   {11, "11 дней"},   {14, "14 дней"},
                                               {20, "20 дней"}, {111, "111 день"}, {0, "0 дней"}};
    for (const auto& [days, text] : kCases)
        EXPECT_EQ(Utils::DayString(days), text);
}

TEST(Utils, ReadsAndWritesDates) {
    PlatformScene platform;
    // The fraction of a second is dropped from the result but has to be there: the same time
    // without it is refused.
    EXPECT_EQ(Utils::ConvertJavaScriptDateTime("2024-01-09T03:00:00.5Z"), DateTime(2024, 1, 9, 3));
    EXPECT_FALSE(Utils::ConvertJavaScriptDateTime("2024-01-09T03:00:00Z"));
    EXPECT_FALSE(Utils::ConvertJavaScriptDateTime("."));
    EXPECT_EQ(Utils::ConvertToCustomFormat("2024-01-09 03:04:05"), "09.01.2024 03:04");
    EXPECT_EQ(Utils::ConvertToCustomFormat("2024-01-09T03:04:05.678Z"), "09.01.2024 03:04");
    EXPECT_EQ(Utils::ConvertToCustomFormat("yesterday"), "");
    // Day and month are padded to two digits, and a day that the month doesn't have gives an empty
    // text.
    EXPECT_EQ(Utils::FormatDate("9.1.2024"), "09.01.2024");
    EXPECT_EQ(Utils::FormatDate("31.2.2024"), "");
    EXPECT_EQ(Utils::GetDateTime("2024-01-09T03:04:05"), "09.01.2024");
}

TEST(Utils, ReadsColours) {
    // The last pair is the alpha, 80 in hexadecimal being 128; without it the colour is opaque at
    // 255. HexToColor32WithAlpha takes its argument instead of the pair 04.
    EXPECT_EQ(Utils::HexToColor32("#FF000080"), (Color32{255, 0, 0, 128}));
    EXPECT_EQ(Utils::HexToColor32("ff0000"), (Color32{255, 0, 0, 255}));
    EXPECT_EQ(Utils::HexToColor32WithAlpha("#01020304", 9), (Color32{1, 2, 3, 9}));
    EXPECT_EQ(Utils::Color32ToHex({255, 215, 0, 255}), "#FFD700FF");
    EXPECT_EQ(Utils::HexToStyleColor("#FFD700"), Utils::GoldColor);
    // Too short, not hexadecimal, and a sign inside a pair, which a lenient number parser would
    // accept.
    for (const char* none : {"", "#FFF", "#GG0000", "#FF00-1"})
        EXPECT_EQ(Utils::HexToColor32(none), Color32()) << none;
}

TEST(Utils, ReadsTables) {
    // The first row sets the width, here 2, so the 5 is dropped, while a row that is too short
    // fails the whole table. A newline at the end opens one more row with a single empty cell: too
    // few for two columns, but enough for one.
    const auto grid = Utils::ConvertCSVToArray("a,b\n1,2\n3,4,5");
    ASSERT_TRUE(grid);
    EXPECT_EQ(grid->Rows(), 3u);
    EXPECT_EQ(grid->At(2, 1), "4");
    EXPECT_FALSE(Utils::ConvertCSVToArray("a,b\n1"));
    EXPECT_FALSE(Utils::ConvertCSVToArray("a,b\n1,2\n"));
    EXPECT_EQ(Utils::ConvertCSVToArray("a\nb\n")->At(2, 0), "");
}

TEST(Utils, KnowsWhatIsInsideAPolygon) {
    const engine::Vec2 kSquare[]{{0, 0}, {1, 0}, {1, 1}, {0, 1}};
    EXPECT_TRUE(Utils::IsPointInsidePolygon({0.5f, 0.5f}, kSquare));
    EXPECT_FALSE(Utils::IsPointInsidePolygon({1.5f, 0.5f}, kSquare));
    EXPECT_FALSE(Utils::IsPointInsidePolygon({0, 0}, {}));
}

TEST(Utils, ReshapesLists) {
    const std::vector<int> kFlat{1, 2, 3, 4, 5};
    // Five values don't fill two rows of three, so the last cell gets the default value 0.
    const auto grid = Utils::Make2DArray(std::span<const int>(kFlat), 2, 3);
    EXPECT_EQ(grid, (std::vector<std::vector<int>>{{1, 2, 3}, {4, 5, 0}}));
    std::vector<char> letters{'a', 'b', 'c'};
    // The others keep their order behind the moved item, and without a match the list stays as it
    // is.
    Utils::MoveItemToFront(letters, [](char letter) { return letter == 'c'; });
    Utils::MoveItemToFront(letters, [](char letter) { return letter == 'x'; });
    EXPECT_EQ(letters, (std::vector<char>{'c', 'a', 'b'}));
}

TEST(Guid, HasItsForm) {
    const std::string one = NewGuid();
    // The fixed 4 and the digit out of 8, 9, a and b are the version and variant marks of a random
    // UUID.
    EXPECT_TRUE(std::regex_match(
        one, std::regex("[0-9a-f]{8}-[0-9a-f]{4}-4[0-9a-f]{3}-[89ab][0-9a-f]{3}-[0-9a-f]{12}")))
        << one;
    EXPECT_NE(one, NewGuid());
}

} // namespace game::test
