#pragma once

#include "engine/base/Event.h"
#include "engine/base/Json.h"
#include "engine/scene/Singleton.h"
#include "game/Namespaces.h"
#include "game/fishing/IGuildBonuses.h"
#include "game/guild/Guild.h"
#include "game/guild/GuildChange.h"
#include "game/guild/GuildCommand.h"
#include "game/guild/GuildTasks.h"
#include "game/world/PlayerLoc.h"

#include <string>
#include <vector>

namespace game {
inline namespace Systems {

/// What the game knows of guilds besides the player's own one, `Player::Guild`, and the messages that keep
/// both up to date. Screens listen to its events; catch, sale and trip ask it for the guild's bonuses.
class GuildSystem : public engine::Singleton<GuildSystem>, public IGuildBonuses {
public:
    using Command = GuildCommand;
    /// What is wrong with a guild, for the staff.
    enum class ReportReason { Name = 0, DailyMessage = 1, Description = 2 };

    void Created() override;
    void Started() override;

    /// Best first.
    std::vector<GuildLeaderboardData> Leaderboard;
    /// The guild's chat: lines as the server keeps them, later ones as the chat shows them.
    std::vector<std::string> Messages;
    std::vector<PlayerLoc> OnlinePlayers; // highest level first
    GuildTasks DailyTasks;
    GuildChange Change;

    /// By `GuildMembership::PlayerRole`, in the player's language.
    std::vector<std::string> TranslatedRoles;
    /// The last one is no role: whoever gets it leaves the guild.
    static constexpr int kRemoval = 11;
    /// Empty for a role that doesn't exist.
    [[nodiscard]] std::string RoleName(int role) const;
    /// By `GuildInviteType`.
    std::vector<std::string> TranslatedInviteTypesText;

    engine::Event<> OnLeaderBoardReceived;
    /// `Player::Guild` is new, or the player has none.
    engine::Event<> OnPlayerGuildInfoReceived;
    engine::Event<const Guild&> OnAnotherGuildInfoReceived;
    /// There was none to be told about.
    engine::Event<> OnAnotherGuildGone;
    engine::Event<> OnGuildCreated;
    /// The name is taken.
    engine::Event<> OnGuildAlreadyExist;
    /// Whether the player has a guild may have changed.
    engine::Event<> OnMembershipChanged;
    /// Something in the player's guild: members, gold, places, its challenge.
    engine::Event<> OnGuildChanged;
    /// The player's gold, or the guild's, doesn't suffice.
    engine::Event<> OnNotEnoughGold;
    /// What it says, and which guild invites.
    engine::Event<const std::string&, int> OnInvited;
    /// `Messages` came from the server.
    engine::Event<> OnMessagesReceived;
    engine::Event<> OnOnlinePlayersReceived;

    /// Has a guild whose record is here.
    [[nodiscard]] static bool IsPlayerInGuild();
    [[nodiscard]] static GuildPercentileType GetPercentileType(int percentile);
    /// In `Leaderboard`; null when the guild isn't there.
    [[nodiscard]] const GuildLeaderboardData* FindRanked(int guildId) const;

    static void GetPlayerGuild();
    static void GetGuildsLeaderBoard();
    /// The answer raises `OnAnotherGuildInfoReceived`.
    static void GetGuildInfo(int guildId);
    static void UpdateGuildData();
    void JoinGuild(int guildId);
    static void UpdateGuildMember(int guildId, const GuildMembership& member);
    void DeleteGuildMember(const GuildMembership& member);
    /// The player has a new name or title.
    static void UpdateCurrentPlayerInGuild();
    static void SendReport(const Guild& guild, ReportReason reason);

    /// A chat line as players read it: the server's notices in their own language, all others unchanged.
    [[nodiscard]] static std::string ChatMessageHandler(const std::string& message, bool isLoaded);

    /// Takes the server's description of the player's own guild. False when there is none any more.
    bool TakePlayerGuild(const engine::Json& guild);
    void StorePlayerGuildId(int guildId);
    void EndMembership();
    /// The player's slots and the board, after midnight or after a refused choice.
    void TakeNewDay(const engine::Json& slots, const engine::Json& board);
    /// The player has founded this guild: it costs `Guild::kPrice`.
    void WelcomeFounder(int guildId);

    // --- IGuildBonuses: 0 and false without a guild ---
    [[nodiscard]] int GetRewardValue(SkillType skill) const override;
    [[nodiscard]] bool IsGuildBaseOwner() const override;
    [[nodiscard]] bool IsGuildLocationOwner() const override;
    void SendGuildUsedBait() override { Guild::SendGuildUsedBait(); }
    void AddTaskValue(GuildTaskType type, float value, const std::string& target, float weight) override;

private:
    void Handler(const engine::Json& message);
    void HandleGet(const engine::Json& message);
    void HandleLeaderBoard(const engine::Json& rows);
    void HandleRefusedDonation(int gold);
    void HandleInvitation(const engine::Json& message);
    void HandleWeeklyTask(const engine::Json& message);
    void Translate();

    engine::Connections connections_;
};

} // namespace Systems
} // namespace game
