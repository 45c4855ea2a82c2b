/*
 * Translates titles and skills into names, and skill names back into values. Two tables hold the
 * names by enum number, and NameOf reads them through a range check. ToFriendlyString builds on
 * NameOf, while ParseSkillType searches the skill table directly.
 */
#include "game/records/EnumNames.h"

#include "engine/base/Text.h"

#include <array>

namespace game {

namespace {

// The position is the PlayerTitle number, so the order must follow the enum: Sniper = 5 is the
// sixth name. A list shorter than the count would still compile and end in null pointers.
constexpr std::array<const char*, kPlayerTitleCount> kTitles = {"Newbie",
                                                                "Experienced",
                                                                "Expert",
                                                                "One_hundred_grams",
                                                                "Storm_of_gudgeons",
                                                                "Sniper",
                                                                "Crawfish_catcher",
                                                                "Shchukar",
                                                                "Catfish_expert",
                                                                "Catcher",
                                                                "Provider",
                                                                "Performer",
                                                                "Rich",
                                                                "Greenpeace",
                                                                "Record_breaker",
                                                                "Donater",
                                                                "VIP",
                                                                "Moderator",
                                                                "Helper",
                                                                "Developer"};

// Ordered by SkillType. ParseSkillType returns the position found here as the skill, so a swapped
// pair would be wrong in both directions.
constexpr std::array<const char*, kSkillCount> kSkills = {
    "Professional", "Forceful_pulling", "Tasty_bait", "Strong_hook", "Tough_rod", "Tough_line", "Technician",
    "Storekeeper",  "Daywatch",         "Nightwatch", "Floatman",    "Merchant",  "Bachelor",   "Traveler"};

// The enums can be cast from plain integers, as WorldRecordTexts does with a record's title, so a
// number outside the table gives "". Among the titles 19 is the last name, and both 20 and -1 give
// "".
template <std::size_t Count>
const char* At(const std::array<const char*, Count>& names, int number) {
    return number >= 0 && number < static_cast<int>(Count) ? names[static_cast<std::size_t>(number)] : "";
}

} // namespace

const char* NameOf(PlayerTitle title) {
    return At(kTitles, static_cast<int>(title));
}
const char* NameOf(SkillType skill) {
    return At(kSkills, static_cast<int>(skill));
}
std::string ToFriendlyString(PlayerTitle title) {
    return engine::text::Replace(NameOf(title), "_", " ");
}
std::string ToFriendlyString(SkillType skill) {
    return engine::text::Replace(NameOf(skill), "_", " ");
}

std::optional<SkillType> ParseSkillType(std::string_view name) {
    // Applied to the input and the table alike: "tastyBait" and "Tasty_bait" both become
    // "tastybait". Blanks stay, so "Tasty bait" is not found.
    const auto plain = [](std::string_view text) {
        return engine::text::ToLower(engine::text::Replace(std::string(text), "_", ""));
    };
    const std::string wanted = plain(name);
    for (int i = 0; i < kSkillCount; ++i)
        if (wanted == std::to_string(i) || wanted == plain(kSkills[static_cast<std::size_t>(i)]))
            return static_cast<SkillType>(i);
    return std::nullopt;
}

} // namespace game
