/*
 * Turns a JSON list of players into records sorted by level, with fallback values for fields of
 * the wrong type.
 */
#include "game/world/PlayerLoc.h"

#include <algorithm>

namespace game {

using engine::Json;
using engine::json::At;
using engine::json::ToInt;
using engine::json::ToText;

namespace {

// Fractions and numbers written as text count as wrong: 12.5 and "12" both give `otherwise`.
int IntegerOr(const Json& value, int otherwise) {
    return value.is_number_integer() ? ToInt(value, otherwise) : otherwise;
}

PlayerLoc ReadPlayer(const Json& entry) {
    // Such an entry still takes a place in the list, with level 0, ahead of those whose level was
    // unreadable and became -1.
    if (!entry.is_object() || entry.empty())
        return {};
    const Json& name = At(entry, "name");
    PlayerLoc player;
    player.Name = name.is_string() ? name.get<std::string>() : "-";
    // Clamped before the cast, so a title of -3 becomes 0.
    player.Title =
        static_cast<PlayerTitle>(std::clamp(IntegerOr(At(entry, "title"), 0), 0, kPlayerTitleCount - 1));
    player.Level = IntegerOr(At(entry, "level"), -1);
    player.UniqueId = ToText(At(entry, "uniqueId"), "-1");
    player.GuildId = IntegerOr(At(entry, "guildId"), -1);
    player.PlayerPlatformId = ToText(At(entry, "player_platform_id"), "-1");
    return player;
}

} // namespace

std::vector<PlayerLoc> PlayerLoc::ReadList(const Json& entries) {
    std::vector<PlayerLoc> players;
    for (const auto& entry : entries)
        players.push_back(ReadPlayer(entry));
    // Players of equal level keep the order of the incoming list.
    std::stable_sort(players.begin(), players.end(),
                     [](const auto& a, const auto& b) { return a.Level > b.Level; });
    return players;
}

} // namespace game
