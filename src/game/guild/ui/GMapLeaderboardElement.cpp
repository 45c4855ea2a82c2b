/*
 * Fills one row of a water's tournament list from the daily or the weekly standings. The standings
 * give a guild id and points; name and flag are looked up in the ranking that GuildSystem holds.
 * Rows are reused, so Bind has to overwrite or clear each part.
 */
#include "game/guild/ui/GMapLeaderboardElement.h"

#include "engine/base/Text.h"
#include "game/guild/GuildSystem.h"

namespace game::UI::UIWindows::Scripts::Components {

// The parts are added in the order the header declares the members, whatever the order written
// here: place, flag, name, points.
GMapLeaderboardElement::GMapLeaderboardElement()
    : place_(Add<engine::Label>("", "gmap-lb-text gmap-lb-place")), flag_(Add<GuildFlagElement>()),
      guildName_(Add<engine::Label>("", "gmap-lb-text gmap-lb-name")),
      points_(Add<engine::Label>("", "gmap-lb-text gmap-lb-text-points")) {
    AddClass("gmap-lb-element");
    flag_.AddClass("gmap-lb-flag");
}

void GMapLeaderboardElement::Bind(int place, const GuildMap::GMapLocationData& location, bool isWeekly) {
    const auto& stats = isWeekly ? location.WeeklyStats : location.DailyStats;
    // A place beyond the standings leaves the row as it was. Otherwise place 0 is shown as 1.
    if (place < 0 || place >= static_cast<int>(stats.size()))
        return;
    const auto& stat = stats[static_cast<std::size_t>(place)];
    place_.SetText(std::to_string(place + 1));
    points_.SetText(std::to_string(stat.Points));
    const auto* guild = GuildSystem::Instance()->FindRanked(stat.GuildId);
    // The name is escaped so that tags in it show as plain characters. A guild missing from the
    // ranking keeps its points but has no name.
    guildName_.SetText(guild ? engine::text::EscapeMarkup(guild->Name) : "");
    guild ? flag_.SetFlag(guild->Flag) : flag_.ClearFlag(); // the row was another guild's before
}

} // namespace game::UI::UIWindows::Scripts::Components
