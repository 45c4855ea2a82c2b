/*
 * Turns the server's guild notices into chat lines in the player's language. ChatMessageHandler
 * passes a line without the marker on unchanged; a marked one goes to TellOfMember and then to
 * TellOfGuild, and the first result is put into yellow rich text. Both peel a notice from its ends
 * with Notice. The details of tasks and challenges are read from name:value fields or JSON into
 * task objects, which do the wording. Member names are escaped before they enter the markup.
 */
#include "engine/base/Culture.h"
#include "engine/base/Text.h"
#include "game/core/Shortcuts.h"
#include "game/core/Utils.h"
#include "game/guild/GuildSystem.h"
#include "game/platform/OrvexSDK.h"

#include <algorithm>
#include <charconv>
#include <map>
#include <optional>
#include <string_view>

namespace game::Systems {
namespace {

using engine::Json;
using engine::json::At;
using engine::text::EscapeMarkup;

constexpr std::string_view kMarker = "%GM%";

/// What is left of a notice while its fixed words are taken off at both ends. Once something doesn't fit,
/// nothing does. Names come first and may hold any word: what follows them is taken from the end.
class Notice {
public:
    explicit Notice(std::string_view text) : rest_(text) {}

    Notice& Begins(std::string_view words) {
        // The assignment remembers an earlier misfit, so a failed chain leaves `rest_` as it was
        // and needs no check between the steps.
        if (isFitting_ = isFitting_ && rest_.starts_with(words); isFitting_)
            rest_.remove_prefix(words.size());
        return *this;
    }
    Notice& Ends(std::string_view words) {
        if (isFitting_ = isFitting_ && rest_.ends_with(words); isFitting_)
            rest_.remove_suffix(words.size());
        return *this;
    }
    Notice& EndsInNumber(std::string& number) {
        // Dots count as part of the number: "Ann 12.5" gives "12.5" and leaves "Ann ". With
        // neither digit nor dot at the end, `start` equals the size and the notice doesn't fit.
        const auto start = rest_.find_last_not_of("0123456789.") + 1; // 0 when there are only digits
        isFitting_ = isFitting_ && start < rest_.size();
        if (isFitting_) {
            // Written even if a later step fails, so callers may read it only after the whole
            // chain has fitted.
            number = rest_.substr(start);
            rest_ = rest_.substr(0, start);
        }
        return *this;
    }
    /// Everything behind the last `words`.
    Notice& EndsAfter(std::string_view words, std::string& part) {
        // The last occurrence counts, so a name that holds the same words stays whole in what is
        // left. The words themselves go to neither side.
        const auto start = rest_.rfind(words);
        isFitting_ = isFitting_ && start != std::string_view::npos;
        if (isFitting_) {
            part = rest_.substr(start + words.size());
            rest_ = rest_.substr(0, start);
        }
        return *this;
    }
    // Something must be left over, normally the name; fixed words alone don't make a notice.
    explicit operator bool() const { return isFitting_ && !rest_.empty(); }
    /// Harmless in a rich text.
    [[nodiscard]] std::string Rest() const { return EscapeMarkup(rest_); }

private:
    std::string_view rest_;
    bool isFitting_ = true;
};

struct Field {
    std::string name;
    std::string value;
};

/// "name:value|name:value"
std::vector<Field> ReadFields(const std::string& text) {
    std::vector<Field> fields;
    // An entry that doesn't split into exactly two parts, such as "a:b:c", is dropped.
    for (const std::string& entry : engine::text::Split(text, '|'))
        if (auto parts = engine::text::Split(entry, ':'); parts.size() == 2)
            fields.push_back({parts[0], parts[1]});
    return fields;
}

int ToNumber(const std::string& text) {
    int number = 0;
    // Text that doesn't start with a number, or one too large for an int, leaves the 0; "12kg"
    // gives 12.
    std::from_chars(text.data(), text.data() + text.size(), number);
    return number;
}

std::string White(const std::string& text) {
    return "<color=white>" + text + "</color>";
}

/// The fields count by their places: kind, weight, least, most, count, lighter than, reward.
std::optional<std::string> ChallengeText(const std::string& text) {
    const auto fields = ReadFields(text);
    // The reward has to be there although it isn't read; with fewer places the notice is passed
    // over.
    if (fields.size() < 7)
        return std::nullopt;
    GuildWeeklyTask task;
    task.Type = static_cast<GuildWeeklyTaskType>(ToNumber(fields[0].value));
    task.Weight = Utils::FormatFloat(fields[1].value);
    task.MinWeight = Utils::FormatFloat(fields[2].value);
    task.MaxWeight = Utils::FormatFloat(fields[3].value);
    task.Count = ToNumber(fields[4].value);
    task.WeightLessThan = Utils::FormatFloat(fields[5].value);
    task.WeightMoreThan = task.MinWeight;
    return task.GetInfoWithoutColors();
}

std::string TaskText(const std::string& text) {
    std::map<std::string, std::string> values;
    // Here fields go by name, so their order is free and the last of two equal names wins. A
    // missing one reads as empty text, which makes Type and Count 0.
    for (const Field& field : ReadFields(text))
        values[field.name] = field.value;
    GuildTask task;
    // Held within the range of the enum before the cast: -1 becomes 0, and anything above
    // CatchFishLessThanWeight becomes that.
    task.Type = static_cast<GuildTaskType>(
        std::clamp(ToNumber(values["Type"]), 0, static_cast<int>(GuildTaskType::CatchFishLessThanWeight)));
    task.TargetName = EscapeMarkup(values["TargetName"]);
    task.FishName = EscapeMarkup(values["FishName"]);
    task.Weight = Utils::FormatFloat(values["Weight"]);
    task.Count = ToNumber(values["Count"]);
    return task.ToStringWithoutN();
}

/// "1. "Ann" (30.00%), 2. …"
std::string Contributors(const Json& members, float target) {
    std::string list;
    for (std::size_t i = 0; i < members.size(); ++i) {
        // A null entry is left out but keeps its place, so a list of null and Ann starts with
        // "2.".
        if (members[i].is_null())
            continue;
        const float part = engine::json::ToFloat(At(members[i], "weekly_task_progression"));
        // Capped, so 150 towards a target of 100 shows 100%, and a target of 0 shows 0 instead of
        // dividing by it.
        const double share = target > 0 ? std::min(part, target) / target * 100.0 : 0;
        list += (list.empty() ? "" : ", ") + std::to_string(i + 1) + ". " +
                White(EscapeMarkup(engine::json::Print(At(members[i], "user_name")))) + " (" +
                OrvexSDK::Culture().Format(share, 2) + "%)";
    }
    return list;
}

std::optional<std::string> ChallengeWithContributors(const std::string& text) {
    const auto middle = text.find(" | [");
    if (middle == std::string::npos)
        return std::nullopt;
    const auto challenge = engine::json::Parse(text.substr(0, middle));
    // Skips three characters only, so the bracket found with them stays as the start of the array.
    const auto members = engine::json::Parse(text.substr(middle + 3));
    if (!challenge || !members || !members->is_array())
        return std::nullopt;
    GuildWeeklyTask task;
    task.GetData(*challenge);
    return LocalText("Weekly task") + " " +
           White(task.ToLocGuildTask(engine::json::ToInt(At(*challenge, "id")))) + " " +
           LocalText("completed") + ".\n" + LocalText("The greatest contribution was made by") + ": " +
           Contributors(*members, task.GetValue());
}

/// What a member has done. Nothing when the notice is of another kind.
std::optional<std::string> TellOfMember(std::string_view text) {
    std::string number;
    // "Ann получает 5 уровень!" shrinks to "Ann получает 5", gives 5, and then shrinks to "Ann".
    // `const auto` copies the notice out of the temporary that the chain works on.
    if (const auto notice = Notice(text).Ends(" уровень!").EndsInNumber(number).Ends(" получает "))
        return notice.Rest() + " " + LocalText("getsL") + " " + number + " " + LocalText("levelL") + "!";
    if (const auto notice = Notice(text).Ends(" золота").EndsInNumber(number).Ends(" пожертвовал "))
        return notice.Rest() + " " + LocalText("donated") + " " + number + " " + LocalText("pgold");
    if (const auto notice = Notice(text).Begins("Поприветствуйте нового члена гильдии: "))
        return LocalText("Welcome a New Guild Member") + ": " + White(notice.Rest());
    if (const auto notice = Notice(text).Begins("К сожалению сегодня нашу гильдии покинул: "))
        return LocalText("Unfortunately, today our guild was left by") + ": " + notice.Rest();
    std::string task;
    // "Ann выполнил задание (Type:1|Count:3) (+20 очков)" gives the number 20, the task
    // "Type:1|Count:3" and the rest "Ann".
    if (const auto notice = Notice(text).Ends(" очков)").EndsInNumber(number).Ends(") (+").EndsAfter(
            " выполнил задание (", task))
        return notice.Rest() + " " + LocalText("completed the task") + " " +
               White("\"" + TaskText(task) + "\"") + " (+" + number + " " + LocalText("gPoints") + ")";
    std::string fish;
    if (const auto notice =
            Notice(text).EndsInNumber(number).Ends("|").EndsAfter(" установил новый мировой рекорд!", fish))
        return White(notice.Rest()) + " установил новый мировой рекорд! " + White(EscapeMarkup(fish)) +
               ", вес: " + White(Utils::LocalDecimals(number) + " кг");
    return std::nullopt;
}

std::optional<std::string> TellOfGuild(std::string_view text) {
    std::string number;
    if (Notice(text).EndsInNumber(number).Ends("Максимальное кол-во игроков увеличено на "))
        return LocalText("A New Guild Level") + "! " + LocalText("Maximum number of players increased by") +
               " " + number;
    // The fields begin after the last opening bracket, so the challenge's name in front of them
    // may hold brackets of its own.
    std::string fields;
    if (Notice(text)
            .Ends(" очков)")
            .EndsInNumber(number)
            .Ends(")\" выполнено (+")
            .EndsAfter("(", fields)
            .Begins("Испытание гильдии \""))
        if (const auto challenge = ChallengeText(fields))
            return LocalText("Guild Challenge") + " " + White("\"" + *challenge + "\"") + " " +
                   LocalText("completed") + " (+" + number + " " + LocalText("gPoints") + ")";
    constexpr std::string_view kDone = "Задание выполнено ";
    // The prefix alone isn't enough: what follows must parse as a challenge and its members, or
    // the notice stays untold.
    return text.starts_with(kDone) ? ChallengeWithContributors(std::string(text.substr(kDone.size())))
                                   : std::nullopt;
}

} // namespace

std::string GuildSystem::ChatMessageHandler(const std::string& message, bool /*isLoaded*/) {
    if (!message.starts_with(kMarker))
        return message; // players can write the marker, too, but not at the start of a notice
    const std::string_view text = std::string_view(message).substr(kMarker.size());
    // A notice that neither reader knows is shown as it came, escaped, in the same yellow line.
    auto told = TellOfMember(text);
    if (!told)
        told = TellOfGuild(text);
    return "<color=\"yellow\">" + LocalText("Guild") + ": " + told.value_or(EscapeMarkup(message)) +
           "</color>";
}

} // namespace game::Systems
