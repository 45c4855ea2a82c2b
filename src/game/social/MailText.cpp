/*
 * Builds the title and body of a mail in the player's language. A mail without a template key
 * shows its own title and text; otherwise the key leads to localized texts: one title, and a body
 * that is either a single text or the numbered lines listed in kTemplates. Lines whose values are
 * missing can be left out, FillSpecial replaces places that need a lookup of their own, and
 * ApplyTemplateParams then fills the rest from the mail's JSON and the local player's name.
 */
#include "game/social/MailText.h"

#include "engine/base/Json.h"
#include "engine/base/Log.h"
#include "engine/base/Text.h"
#include "game/core/Shortcuts.h"
#include "game/fishing/catch/FishingSystem.h"
#include "game/guild/GuildSystem.h"
#include "game/net/Cloud.h"
#include "game/profile/Collections.h"
#include "game/records/ServerRecords.h"
#include "game/social/ChatLine.h"
#include "game/social/MailReward.h"
#include "game/world/Game.h"
#include "game/world/LocalPlayer.h"
#include "game/world/Location.h"
#include "game/world/Player.h"

#include <algorithm>
#include <charconv>
#include <optional>
#include <vector>

namespace game {

using engine::Json;
using engine::json::At;
using engine::json::ToInt;
using engine::json::ToText;
using engine::text::Replace;

namespace {

/// Which lines of a template are shown.
enum class Lines {
    All,
    Filled,       // those whose values all came along
    FilledNotZero // a "0" is no value
};

struct Template {
    const char* key;
    int count; // its lines are texts named "<key>_line1" and so on
    Lines lines;
};

// A key that is absent here, except "tournament_announcement", takes its body from the single text
// "<key>_body". A count too low hides the lines after it.
constexpr Template kTemplates[] = {
    {"tournament_started", 7, Lines::Filled},   {"tournament_ended", 4, Lines::Filled},
    {"gift_awarded", 4, Lines::Filled},         {"compensation_given", 3, Lines::FilledNotZero},
    {"server_update_notice", 1, Lines::All},    {"level_up_reward", 3, Lines::All},
    {"world_record_set", 3, Lines::All},        {"market_item_sold", 5, Lines::All},
    {"guild_location_captured", 3, Lines::All}, {"new_collection_available", 2, Lines::All},
};

// The word "null" counts as none too, so a paramJson that holds only null is not parsed.
bool IsNone(const std::string& text) {
    return text.empty() || text == "null";
}

// The whole text has to be a number: "12" gives 12, while "12.05.2024", "+5", an empty text or one
// too large for an int gives none.
std::optional<int> ReadNumber(const std::string& text) {
    int number = 0;
    const auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), number);
    return error == std::errc{} && end == text.data() + text.size() ? std::optional(number) : std::nullopt;
}

std::string TournamentType(std::optional<int> type) {
    switch (type.value_or(-1)) {
    case 0:
        return LocalText("Catch the most fish");
    case 1:
        return LocalText("Catching a specific fish");
    case 2:
        return LocalText("Catch the smallest fish");
    case 3:
        return LocalText("Catch the biggest fish");
    default:
        return {};
    }
}

std::string PlaceName(const Json& values, int locationId, const std::string& otherwise) {
    // A location is found only together with its base, which is read from the same values: baseId
    // 3 and locationId 2 ask for GetLocationById(2, 3).
    const auto baseId = ReadNumber(ToText(At(values, "baseId")));
    if (!baseId)
        return otherwise;
    const auto* place = Game::Instance()->GetLocationById(*baseId - 1, locationId + 1);
    return place ? LocalText(place->Name) : otherwise;
}

/// A value as the player reads it.
std::string Translate(const std::string& name, const std::string& value, const Json& values,
                      const std::string& templateKey) {
    const auto number = ReadNumber(value);
    if (name == "tournamentName")
        return LocalText(value);
    if (name == "fishTarget" || name == "fishName")
        return FishingSystem::Instance()->GetTranslatedNameByRusName(value);
    if (name == "type")
        return TournamentType(number);
    // From here on the value is a number, for some names an id to look up; a text such as a date
    // goes through unchanged. An id that caseId, baseId or locationId can't find stays as its
    // digits.
    if (!number)
        return value;
    if (name == "caseId") {
        const auto* collection = Cloud::Instance()->Table<Collections>().FindCollectionById(*number);
        return collection ? collection->name : value;
    }
    if (name == "baseId") {
        const auto* base = Game::Instance()->GetBaseById(*number - 1);
        return base ? LocalText(base->Name) : value;
    }
    if (name == "locationId")
        return PlaceName(values, *number, value);
    // A value of 2 reads "compensation_reason_2" for that template and "gift_reason_2" for the
    // others.
    if (name == "reason")
        return LocalText((templateKey == "compensation_given" ? "compensation_reason_" : "gift_reason_") +
                         value);
    return value;
}

/// The names in a line's braces.
std::vector<std::string> PlacesIn(const std::string& line) {
    std::vector<std::string> names;
    // "{a} {bc}" gives a and bc. An open brace without an end stops the search, and the names
    // found so far are kept.
    for (auto open = line.find('{'); open != std::string::npos;) {
        const auto close = line.find('}', open + 2); // a name has one letter at least
        if (close == std::string::npos)
            break;
        names.push_back(line.substr(open + 1, close - open - 1));
        open = line.find('{', close);
    }
    return names;
}

bool IsFilled(const std::string& line, const Json& values, Lines rule) {
    const auto places = PlacesIn(line);
    // A line without places passes, as all_of is true for an empty list. With a value of "0" a
    // line is shown under Filled and hidden under FilledNotZero.
    return std::all_of(places.begin(), places.end(), [&](const std::string& name) {
        const std::string value = values.is_object() ? ToText(At(values, name)) : std::string();
        return !value.empty() && (rule != Lines::FilledNotZero || value != "0");
    });
}

/// What stands for two values at once, or for one that only this template has.
std::string FillSpecial(std::string line, int number, const std::string& key, const Json& values) {
    if (key == "market_item_sold" && number == 4 && values.is_object()) {
        std::string item =
            MailReward::GetItemName(ToInt(At(values, "categoryId")), ToInt(At(values, "itemId")));
        if (const int count = ToInt(At(values, "count")); count > 1)
            item += " x" + std::to_string(count);
        return Replace(std::move(line), "{itemName}", item);
    }
    if (key == "guild_location_captured" && !At(values, "guildId").is_null()) {
        const int id = ToInt(At(values, "guildId"));
        const auto& guilds = GuildSystem::Instance()->Leaderboard;
        const auto guild =
            std::find_if(guilds.begin(), guilds.end(), [id](const auto& row) { return row.Id == id; });
        // A guild outside the leaderboard is shown by its id. An empty name leaves the place for
        // ApplyTemplateParams to fill.
        const std::string name = guild == guilds.end() ? std::to_string(id) : guild->Name;
        if (!name.empty())
            return Replace(std::move(line), "{guildName}", ChatLine::Harmless(name));
    }
    return line;
}

std::string TournamentAnnouncement() {
    return LocalText("The tournament starts soon") + ": {tournamentName}!\n" + LocalText("Start") +
           ": {startDate}\n" + LocalText("Don't miss your chance to win and get good prizes!");
}

} // namespace

std::string MailText::GetMailTitle(const MailEntry& mail) {
    if (IsNone(mail.templateKey))
        return mail.title;
    return ApplyTemplateParams(LocalText(mail.templateKey + "_title"), mail.paramJson, mail.templateKey);
}

std::string MailText::GetMailBody(const MailEntry& mail) {
    const std::string& key = mail.templateKey;
    if (IsNone(key))
        return mail.text;
    if (key == "tournament_announcement")
        return ApplyTemplateParams(TournamentAnnouncement(), mail.paramJson, key);
    const auto* known = std::find_if(std::begin(kTemplates), std::end(kTemplates),
                                     [&key](const Template& row) { return key == row.key; });
    if (known == std::end(kTemplates))
        return ApplyTemplateParams(LocalText(key + "_body"), mail.paramJson, key);

    const Json values = engine::json::Parse(mail.paramJson).value_or(Json());
    std::string body;
    for (int number = 1; number <= known->count; ++number) {
        const std::string line = LocalText(key + "_line" + std::to_string(number));
        // A skipped line leaves no gap, since the break goes in only between lines that are shown.
        if (line.empty() || (known->lines != Lines::All && !IsFilled(line, values, known->lines)))
            continue;
        // FillSpecial has to run first: once it has put in the item or guild, a value of the same
        // name finds no place left to fill.
        body += (body.empty() ? "" : "\n") +
                ApplyTemplateParams(FillSpecial(line, number, key, values), mail.paramJson, key);
    }
    return body;
}

std::string MailText::ApplyTemplateParams(std::string text, const std::string& paramJson,
                                          const std::string& templateKey) {
    if (!IsNone(paramJson)) {
        auto values = engine::json::Parse(paramJson);
        if (values && values->is_string()) // packed twice
            values = engine::json::Parse(values->get<std::string>());
        // JSON that can't be parsed is logged and leaves the places in braces; null or a list is
        // passed over quietly.
        if (!values)
            engine::Log::Error("Ошибка парсинга param_json: " + paramJson);
        else if (values->is_object())
            for (const auto& [name, value] : values->items())
                if (name != "username")
                    text = Replace(std::move(text), "{" + name + "}",
                                   ChatLine::Harmless(Translate(name, ToText(value), *values, templateKey)));
    }
    // "username" is skipped among the values above, so its place gets the local player's name;
    // without a player it stays in braces.
    const auto* player = FindLocalPlayer();
    return player ? Replace(std::move(text), "{username}", ChatLine::Harmless(player->Name())) : text;
}

} // namespace game
