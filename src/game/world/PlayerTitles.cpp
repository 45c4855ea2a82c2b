/*
 * Describes the player titles in one table and answers questions about a title from the row at its
 * number. Progress comes from two sources: the local player's counters in the save, or the profile
 * and statistics that the server sent for any player. Both lookups first deal with titles whose
 * progress isn't a plain counter, then follow the field or key named in the row. Where a row names
 * neither, the result is the staff marker.
 */
#include "game/core/Shortcuts.h"
#include "game/fishing/catch/FishingSystem.h"
#include "game/platform/ISaves.h"
#include "game/platform/OrvexSDK.h"
#include "game/records/EnumNames.h"
#include "game/world/Player.h"

#include <array>

namespace game {

namespace {

using engine::Json;
using Orvex::StoredData;

// Values that are no progress: a title without a goal, one that can't be earned here, one that the staff has.
constexpr int kNoGoal = -1;
constexpr int kUnavailable = -100;
// Serves both as the goal by which `IsStaff` knows a row and as the progress returned when there
// is no counter to read.
constexpr int kStaff = -1000;

// One title. A row that leaves out the last two members has null in both, which the progress
// lookups test before use.
struct TitleRow {
    const char* description;
    int goal;
    const char* color;
    // A pointer to a member rather than a value, so the constant table can name a field that is
    // read later from the current save.
    int StoredData::*counter = nullptr; // of the local player
    const char* statistic = nullptr;    // of any player
};

constexpr const char* kWhite = "#FFFFFF";

// The position of a row is the number of its title, so rows must stay in the order of
// `PlayerTitle`. The array has a fixed size: with a row too few, the last one would have a null
// description and color, which can't be turned into a string.
constexpr std::array<TitleRow, kPlayerTitleCount> kTitles = {{
    {"Enter the game", kNoGoal, kWhite},
    {"Get to level 10", 10, kWhite},
    {"Get to level 50", 50, kWhite},
    {"Catch 5 fish weighing 100 grams", 5, kWhite, &StoredData::One_hundred_grams, "one_hundred_grams"},
    {"Catch 1000 fish weighing less than 100 grams", 1000, kWhite, &StoredData::Storm_of_gudgeons,
     "storm_of_gudgeons"},
    {"Catch 10 fish weighing 1 kg", 10, kWhite, &StoredData::Sniper, "sniper"},
    {"Catch 500 crayfish", 500, kWhite, &StoredData::Crawfish_catcher, "crawfish_catcher"},
    {"Catch 200 pike", 200, kWhite, &StoredData::Shchukar, "shchukar"},
    {"Catch 100 catfish", 100, kWhite, &StoredData::Catfish_expert, "catfish_expert"},
    {"Catch 1000 fish", 1000, kWhite, &StoredData::NumberOfFishCaught, "number_of_fish_caught"},
    {"Use 1200 baits", 1200, kWhite, &StoredData::BaitUsed, "bait_used"},
    {"Complete 250 tasks", 250, kWhite, &StoredData::QuestCompleted, "quest_completed"},
    {"Earn 50000 credits", 50000, kWhite, &StoredData::MoneyEarned, "money_earned"},
    {"Release 1000 fish", 1000, kWhite, &StoredData::FishReleased, "fish_released"},
    {"Have 3 current world records", 3, "#F4CA16", &StoredData::WorldRecords},
    {"Temporarily unavailable", 700, "#48E2E7"},
    {"Have a VIP subscription", kNoGoal, "#9457EB", nullptr, "is_vip"},
    {"Moderator", kStaff, "#CC3C54"},
    {"Helper", kStaff, "#50C878"},
    {"Developer", kStaff, "#EB4C42"},
}};

/// A number the game doesn't know is shown as a newcomer.
const TitleRow& RowOf(PlayerTitle title) {
    // The cast turns a negative number into a huge one, so a single comparison catches both ends
    // of the range.
    const auto number = static_cast<std::size_t>(title);
    return kTitles[number < kTitles.size() ? number : 0];
}

bool IsStaff(PlayerTitle title) {
    return RowOf(title).goal == kStaff;
}

} // namespace

const std::vector<PlayerTitle>& Player::AvailableTitles() {
    // Built on the first call and kept for the life of the program, so the returned reference
    // stays valid.
    static const std::vector<PlayerTitle> kAll = [] {
        std::vector<PlayerTitle> titles;
        // Titles numbered above `VIP` are left out. The loop relies on the numbers from 0 up to it
        // being used without gaps.
        for (int title = 0; title <= static_cast<int>(PlayerTitle::VIP); ++title)
            titles.push_back(static_cast<PlayerTitle>(title));
        return titles;
    }();
    return kAll;
}

std::string Player::GetTitleName(PlayerTitle title) {
    return LocalText(ToFriendlyString(title));
}

std::string Player::GetTitleDescription(PlayerTitle title) {
    const char* description = RowOf(title).description;
    // Staff descriptions are returned as they stand in the table; the others pass through
    // `LocalText`.
    return IsStaff(title) ? description : LocalText(description);
}

int Player::GetTitleTargetValue(PlayerTitle title) {
    // May be one of the negative markers, so test for those before dividing progress by it.
    return RowOf(title).goal;
}
std::string Player::GetTitleColorHEX(PlayerTitle title) {
    return RowOf(title).color;
}
engine::Color Player::GetTitleColorRGB(PlayerTitle title) {
    // A color text that can't be parsed gives white.
    return engine::Color::Parse(RowOf(title).color).value_or(engine::kWhite);
}

int Player::GetTitleCurrentValue(PlayerTitle title) const {
    // These titles have no counter in their row. The two level titles share one source and differ
    // in their goals, 10 and 50.
    switch (title) {
    case PlayerTitle::Newbie:
        return 0;
    case PlayerTitle::Experienced:
    case PlayerTitle::Expert:
        return level_;
    case PlayerTitle::Donater:
        return kUnavailable;
    case PlayerTitle::VIP:
        return kNoGoal;
    default:
        break;
    }
    const auto counter = RowOf(title).counter;
    // Reads the save's field that the row points to: for the row with goal 500 that is
    // `Crawfish_catcher`. Without a save the result is the marker as well.
    return counter && OrvexSDK::Saves() ? Saved().*counter : kStaff;
}

int Player::GetTitleCurrentValue(PlayerTitle title, const Json& playerData, const Json& statistics) {
    switch (title) {
    case PlayerTitle::Newbie:
    case PlayerTitle::Experienced:
    case PlayerTitle::Expert:
        return engine::json::ToInt(engine::json::At(playerData, "level"));
    // The row has no statistic key for this one; the number is asked of the fishing system by the
    // player's id, and is 0 while that system doesn't exist.
    case PlayerTitle::Record_breaker: {
        const auto* fishing = FishingSystem::Instance();
        return fishing ? fishing->GetCurrentNumberOfRecords(
                             engine::json::ToInt64(engine::json::At(playerData, "id")))
                       : 0;
    }
    case PlayerTitle::Donater:
        return kUnavailable;
    default:
        break;
    }
    // The subscription also ends up here, since its row has the key "is_vip" though it has no
    // local counter.
    const char* statistic = RowOf(title).statistic;
    return statistic ? engine::json::ToInt(engine::json::At(statistics, statistic)) : kStaff;
}

} // namespace game
