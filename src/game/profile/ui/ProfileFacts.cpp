/*
 * Turns the server's reply about a player into the texts, numbers and lists that the profile
 * windows show. It keeps only a reference to the profile, which must outlive it, and works each
 * answer out anew when asked. The server's title, skill type and base numbers count from 1 and are
 * lowered by one before they meet the game's own. Titles decides what is earned, and Choices
 * builds on it for the local player.
 */
#include "game/profile/ui/ProfileFacts.h"

#include "engine/base/Text.h"
#include "engine/scene/Scene.h"
#include "game/core/DateText.h"
#include "game/core/Shortcuts.h"
#include "game/fishing/catch/FishingSystem.h"
#include "game/platform/Language.h"
#include "game/platform/OrvexSDK.h"
#include "game/profile/Identity.h"
#include "game/progress/SkillsSystem.h"
#include "game/ui/framework/UtilsUI.h"
#include "game/world/Base.h"
#include "game/world/Game.h"
#include "game/world/Location.h"
#include "game/world/Player.h"

#include <algorithm>

namespace game {
namespace {

using engine::Json;
using engine::json::At;
using engine::json::ToInt;
using engine::json::ToText;

constexpr double kDay = 86400;

std::string Line(const std::string& key, const std::string& value) {
    return LocalText(key) + ": " + value;
}

std::string Days(int count) {
    // Russian picks the word's form by the number, so it has its own helper; the other languages
    // go through CountText.
    const bool isRussian = OrvexSDK::Language()->Current == LanguageId::RU;
    return isRussian ? std::to_string(count) + " " + UtilsUI::GetDayWord(count)
                     : CountText(count, "day", "days");
}

std::string Hours(int count) {
    const bool isRussian = OrvexSDK::Language()->Current == LanguageId::RU;
    return isRussian ? std::to_string(count) + " " + UtilsUI::GetHourWord(count)
                     : CountText(count, "hour", "hours");
}

engine::DateTime Now() {
    return engine::Scene::Current()->GetWallClock().Now();
}

} // namespace

std::string ProfileFacts::Name() const {
    const std::string name = engine::text::EscapeMarkup(ToText(At(profile_.Player, "user_name")));
    return OrvexSDK::Instance()->DebogMode ? name + " | " + std::to_string(profile_.Id()) : name;
}

/// The server counts titles from 1.
PlayerTitle ProfileFacts::CurrentTitle() const {
    // A title_id of 1 becomes 0, the first title. Numbers below 1 or beyond the last title fall
    // back to Newbie in the next line, so the cast stays within the enum.
    const int number = ToInt(At(profile_.Player, "title_id")) - 1;
    return number >= 0 && number < kPlayerTitleCount ? static_cast<PlayerTitle>(number) : PlayerTitle::Newbie;
}

std::string ProfileFacts::NameChange() {
    return LocalText("Change") + " (" + std::to_string(static_cast<int>(Identity::kNamePrice)) + " " +
           LocalText("pgold") + ")";
}

std::string ProfileFacts::TitleLine(PlayerTitle title) {
    return Line("Title", Player::GetTitleName(title));
}

std::string ProfileFacts::Level() const {
    return Line("Level", std::to_string(ToInt(At(profile_.Player, "level"))));
}

std::string ProfileFacts::Experience() const {
    // The goal depends on the level in the profile, so it also fits players other than the local
    // one.
    const int next = Player::GetExperienceForNextLevel(ToInt(At(profile_.Player, "level")));
    return Line("Experience",
                std::to_string(ToInt(At(profile_.Player, "experience"))) + "/" + std::to_string(next));
}

std::string ProfileFacts::DaysInGame() const {
    const engine::DateTime start = DateText::Read(ToText(At(profile_.Player, "first_play")));
    // A start that equals an empty date counts as 0 days, which the next line shows as the first
    // day.
    const double days = start == engine::DateTime() ? 0 : engine::ToSeconds(Now() - start) / kDay;
    // A start 60 hours ago is 2.5 days, cut to 2 and shown as 3. The maximum keeps a start that
    // lies ahead of this clock from giving less than 1.
    return Line("In the game", Days(std::max(0, static_cast<int>(days)) + 1)); // today counts
}

std::string ProfileFacts::Vip() const {
    if (!profile_.IsVip())
        return Line("VIP", LocalText("Not purchased"));
    // Whole hours, cut down: 50 hours left are shown as 2 days and 2 hours, and less than one hour
    // as 0 days and 0 hours.
    const int hours = static_cast<int>(engine::ToSeconds(profile_.VipEnd() - Now()) / 3600);
    return Line("VIP", Days(hours / 24) + ", " + Hours(hours % 24));
}

int ProfileFacts::GuildId() const {
    return ToInt(At(profile_.Guild, "id"));
}

std::string ProfileFacts::Guild() const {
    // Only the name of a real guild gets the arrow, and it is escaped because players' texts could
    // contain markup.
    return Line("Guild", GuildId() == 0
                             ? LocalText("No")
                             : engine::text::EscapeMarkup(ToText(At(profile_.Guild, "name"))) + " ↗");
}

std::string ProfileFacts::Place() const {
    // Only the base is lowered by one: a base_id of 3 is looked up as 2, while location_id is used
    // as it comes.
    const int baseId = ToInt(At(profile_.Player, "base_id")) - 1;
    const int locationId = ToInt(At(profile_.Player, "location_id"));
    const Base* base = Game::Instance()->GetBaseById(baseId);
    // A location is looked up only within a known base and with a number above 0; everything else
    // ends as "?".
    const Location* location =
        base && locationId > 0 ? Game::Instance()->GetLocationById(baseId, locationId) : nullptr;
    return location ? LocalText(base->Name) + ": " + LocalText(location->Name) : "?";
}

std::vector<std::pair<const char*, int>> ProfileFacts::Statistics() const {
    // These numbers come from the reply; the current number of records is instead counted by
    // FishingSystem for this player's id.
    const auto stored = [this](const char* member) { return ToInt(At(profile_.Statistics, member)); };
    return {
        {"Fish caught", stored("number_of_fish_caught")},
        {"Bait used", stored("bait_used")},
        {"Completed quests", stored("quest_completed")},
        {"World records set", stored("world_records")},
        {"Current number of records", FishingSystem::Instance()->GetCurrentNumberOfRecords(profile_.Id())},
        {"Fish released", stored("fish_released")},
        {"Number of messages sent", stored("msg_sended")}};
}

std::vector<SkillData> ProfileFacts::Skills() const {
    std::vector<SkillData> skills;
    // Goes through the game's skills and not the reply's, so a skill the reply doesn't mention
    // still gets its row, at level 0 and with the value 0.
    for (const SkillData& known : SkillsSystem::Instance()->Skills()) {
        SkillData& skill = skills.emplace_back(SkillData{.Type = known.Type});
        // An entry of type 3 belongs to the skill with the enum value 2. If a type comes twice,
        // the later entry wins.
        for (const Json& entry : profile_.Skills)
            if (ToInt(At(entry, "type")) - 1 == static_cast<int>(skill.Type))
                skill.Level = ToInt(At(entry, "level"));
        // The known value is that of one level: 0.5 at level 4 gives 2.
        skill.Value = known.Value * static_cast<float>(skill.Level);
    }
    return skills;
}

std::vector<ProfileFacts::Title> ProfileFacts::Titles() const {
    std::vector<Title> titles;
    for (const PlayerTitle which : Player::AvailableTitles()) {
        Title& title =
            titles.emplace_back(Title{.Which = which, .Description = Player::GetTitleDescription(which)});
        title.Current = Player::GetTitleCurrentValue(which, profile_.Player, profile_.Statistics);
        title.Goal = Player::GetTitleTargetValue(which);
        // Newbie is earned from the start and VIP only as long as it runs; the others need their
        // goal reached.
        title.IsEarned = which == PlayerTitle::Newbie ||
                         (which == PlayerTitle::VIP ? profile_.IsVip() : title.Current >= title.Goal);
        // Adds the progress, such as ": 30/100", unless there is no goal or the current value is
        // negative.
        if (!title.IsEarned && title.Goal > 0 && title.Current >= 0)
            title.Description += ": " + std::to_string(title.Current) + "/" + std::to_string(title.Goal);
    }
    return titles;
}

std::set<PlayerTitle> ProfileFacts::Choices() const {
    if (!profile_.IsLocalPlayer)
        return {};
    // Given titles come first, then the earned ones; the set drops those that are in both. Newbie
    // isn't added for being earned.
    std::set<PlayerTitle> choices = Identity::GivenTitles();
    for (const Title& title : Titles())
        if (title.IsEarned && title.Which != PlayerTitle::Newbie)
            choices.insert(title.Which);
    return choices;
}

} // namespace game
