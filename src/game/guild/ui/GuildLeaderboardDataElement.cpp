/*
 * Builds one row of the guild ranking and refills it from a GuildLeaderboardData. The constructor
 * creates the cells and the click handler once, and Bind then only replaces their contents, so a
 * row can pass from one guild to another. The two meet in id_: a click asks for the guild stored
 * by the latest Bind.
 */
#include "game/guild/ui/GuildLeaderboardDataElement.h"

#include "engine/base/Culture.h"
#include "engine/base/Text.h"
#include "game/core/Shortcuts.h"
#include "game/core/Utils.h"
#include "game/guild/GuildSystem.h"
#include "game/guild/ui/GuildTier.h"
#include "game/platform/OrvexSDK.h"

namespace game::UI::Components {
namespace {

constexpr int kFirstPlaces = 10;

/// Guilds grow by five places at a time.
int LevelOf(const GuildLeaderboardData& guild) {
    // Ten places make level 1, and 20 places make (20 - 10) / 5 + 1 = 3. Integer division drops an
    // unfinished step.
    return (guild.MaxPlayers - kFirstPlaces) / Guild::kNewPlaces + 1;
}

} // namespace

GuildLeaderboardDataElement::GuildLeaderboardDataElement()
    : guildPosition_(Add<engine::Label>("", "guild-rank-place")), guildFlagImg_(Add<GuildFlagElement>()),
      guildName_(Add<engine::Label>("", "guild-rank-name")),
      guildLevel_(Add<engine::Label>("", "guild-rank-level")),
      guildPoints_(Add<engine::Label>("", "guild-rank-points")),
      guildPlayerActivity_(Add<engine::Label>("", "guild-rank-points")),
      guildPercentile_(Add<engine::Label>("", "guild-rank-tier")) {
    AddClass("guild-leaderboard-item cursor-b");
    guildFlagImg_.AddClass("guild-rank-flag");
    // Must follow the creation of the cells, so that the row itself takes clicks made on them.
    for (const auto& cell : Children())
        cell->SetPickingRecursive(engine::Picking::Ignore);
    OnClick(this, [this] {
        PlaySound("uiclick");
        GuildSystem::GetGuildInfo(id_);
    });
}

void GuildLeaderboardDataElement::Bind(const GuildLeaderboardData& guild) {
    id_ = guild.Id;
    guildPosition_.SetText(std::to_string(guild.Position));
    guildFlagImg_.SetFlag(guild.Flag);
    // A name may hold markup characters, which have to show as plain text.
    guildName_.SetText(engine::text::EscapeMarkup(guild.Name));
    guildLevel_.SetText(std::to_string(LevelOf(guild)));
    guildPoints_.SetText(Utils::FormatPrice(guild.GuildPoints));
    guildPlayerActivity_.SetText(OrvexSDK::Culture().Format(guild.PlayerActivity, 0) + "%");
    guildPercentile_.SetText(std::to_string(guild.Percentile));
    guildPercentile_.SetBackgroundColor(GuildTier::Of(guild.Percentile).colour);
}

} // namespace game::UI::Components
