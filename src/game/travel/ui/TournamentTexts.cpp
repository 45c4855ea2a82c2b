/*
 * Builds the tournament's wording: two countdowns and the page of rules. The countdowns cut the
 * time left into days, hours and minutes with Split, then take one path for Russian and another
 * for the other languages. The interval between fish updates comes from the server's settings with
 * a fallback, and the same number goes into the rules, so the page and a countdown based on it
 * agree. Nothing is kept between calls.
 */
#include "game/travel/ui/TournamentTexts.h"

#include "engine/base/Json.h"
#include "engine/base/Text.h"
#include "game/core/Shortcuts.h"
#include "game/net/NetworkManager.h"
#include "game/net/ServerRemoteConfig.h"
#include "game/platform/Language.h"
#include "game/platform/OrvexSDK.h"
#include "game/ui/framework/UtilsUI.h"

#include <algorithm>

namespace game {
namespace {

using engine::text::Replace;

constexpr int kUsualHours = 4;

struct Parts {
    int days;
    int hours;
    int minutes;
};

// Seconds are dropped and a time already past counts as zero. 1530 minutes give 1 day, 1 hour (25
// % 24) and 30 minutes.
Parts Split(engine::TimeSpan span) {
    const auto minutes = std::max<std::int64_t>(0, std::chrono::floor<std::chrono::minutes>(span).count());
    return {static_cast<int>(minutes / 1440), static_cast<int>(minutes / 60 % 24),
            static_cast<int>(minutes % 60)};
}

bool IsRussian() {
    return OrvexSDK::Language()->Current == LanguageId::RU;
}

// The size and bold tags are markup for the label that shows the text; the line break at the end
// belongs to the heading.
std::string Heading(const char* key, int size) {
    return "<size=" + std::to_string(size) + "><b>" + LocalText(key) + "</b></size>\n";
}

/// The texts say 4; the server's settings may say otherwise.
std::string WithHours(const char* key) {
    // Each 4 in the translated text is replaced, so a translation passed here may hold that digit
    // only for the hours. The result is built apart from the source: with 24 hours, the 4 just
    // written is not replaced again.
    const std::string hours = std::to_string(TournamentTexts::GuildTournamentFishUpdateHours());
    std::string text;
    for (const char letter : LocalText(key))
        letter == '4' ? text += hours : text += letter;
    return text;
}

} // namespace

// Without a connection or a value for the key the number is 0, and 0 or less gives way to
// kUsualHours. Callers can therefore count on a positive interval.
int TournamentTexts::GuildTournamentFishUpdateHours() {
    const auto* link = NetworkManager::Instance();
    const auto value = link ? link->SRemoteConfig().GetKey("guildTournamentFishUpdateHours") : std::nullopt;
    const int hours = value ? engine::json::ToInt(engine::Json(*value)) : 0;
    return hours > 0 ? hours : kUsualHours;
}

std::string TournamentTexts::UntilNextFish(engine::TimeSpan remaining) {
    const auto [days, hours, minutes] = Split(remaining);
    return LocalText("Next fish update in") + ": " +
           (IsRussian() ? UtilsUI::FormatTimeRu(0, hours, minutes)
                        : CountText(hours, "hour", "hours") + " " + CountText(minutes, "minute", "minutes"));
}

std::string TournamentTexts::UntilEnd(engine::TimeSpan remaining) {
    const auto [days, hours, minutes] = Split(remaining);
    std::string text = LocalText("Tournament ends in") + ": ";
    if (IsRussian())
        return text + UtilsUI::FormatTimeRu(days, hours, minutes);
    // Leading units that are zero are left out, but hours stay once there are days: 2 days and 5
    // minutes still name the 0 hours between them, while 5 minutes alone name only the minutes.
    if (days > 0)
        text += CountText(days, "day", "days") + " ";
    if (days > 0 || hours > 0)
        text += CountText(hours, "hour", "hours") + " ";
    return text + CountText(minutes, "minute", "minutes");
}

std::string TournamentTexts::Help() {
    constexpr int kTitle = 28;
    constexpr int kHeading = 24;
    const auto point = [](const std::string& text) { return " ‧ " + text + "\n"; };
    // The pattern is translated as a whole, so each language may put place and points in its own
    // order.
    const auto place = [&](const char* number, const char* points) {
        return point(Replace(Replace(LocalText("points_for_place"), "{0}", number), "{1}", points));
    };
    // Only the two lines that speak of the update interval go through WithHours; the others keep
    // their digits as translated.
    return Heading("Location Capture Tournament", kTitle) + "\n<b>" + LocalText("Duration") + ":</b>\n" +
           point(LocalText("7 days at each location")) + "\n<b>" + LocalText("Renewal cycle") + " (" +
           WithHours("every 4 hours") + "):</b>\n" + point(LocalText("New fish to catch appear")) +
           point(WithHours("Statistics for the last 4 hours are saved")) +
           point(LocalText("Guilds are awarded points according to their rankings")) + "\n" +
           Heading("Scoring system", kHeading) + place("1", "10") + place("2", "9") + "  <b>...</b>\n" +
           place("10", "1") + "<i>" + LocalText("Guilds that place below 10th do not receive points") +
           "</i>\n\n" + Heading("Determining the winner", kHeading) +
           LocalText("The guild with the most points for the entire week captures the location and holds it "
                     "until the end of the next tournament") +
           ".\n\n" + Heading("Rewards for capturing a location", kHeading) +
           point("+15% " + LocalText("to experience from fishing in the captured location")) +
           point(LocalText("Placing a guild flag on a location")) + "\n" +
           Heading("Rewards for capturing three base locations", kHeading) +
           point("+30% " + LocalText("to experience from fishing at the captured base")) + " ‧ +10% " +
           LocalText("to the cost of fish caught at this base");
}

} // namespace game
