/*
 * Keeps the player's guild record, the saved guild id, the leaderboard, the chat lines and the
 * list of players online in step with the server. Started ties the requests to cloud and
 * connection events. Guild messages come in through Handler, which picks the step by command; that
 * step changes the state and raises events for the screens. The record itself belongs to the local
 * player while Saved() holds the id, so a change of membership has to reach both, through
 * StorePlayerGuildId and EndMembership.
 */
#include "game/guild/GuildSystem.h"

#include "engine/base/Log.h"
#include "engine/base/Text.h"
#include "game/core/Shortcuts.h"
#include "game/guild/GuildDailyTasks.h"
#include "game/guild/Guilds.h"
#include "game/net/Cloud.h"
#include "game/net/Message.h"
#include "game/net/ServerMessages.h"
#include "game/platform/AnalyticsKinds.h"
#include "game/platform/GameAnalyticsSystem.h"
#include "game/platform/IAnalytics.h"
#include "game/platform/IUser.h"
#include "game/platform/Language.h"
#include "game/platform/OrvexSDK.h"
#include "game/platform/StoredData.h"
#include "game/profile/Identity.h"
#include "game/world/Base.h"
#include "game/world/Game.h"
#include "game/world/LocalPlayer.h"
#include "game/world/Player.h"
#include "game/world/Players.h"

#include <algorithm>
#include <charconv>

namespace game::Systems {

using engine::Json;
using engine::json::At;
using engine::json::ToInt;
using engine::json::ToText;

namespace {

// The saved id for no guild. The player's record differs: IsPlayerInGuild takes an id of 0 there
// as none.
constexpr int kNoGuild = -1;

// The place in this list is the number held in `PlayerRole`, so the order must stay: 0 is the
// creator, and the last, 11, is `kRemoval`. The texts are also the keys for LocalText.
constexpr const char* kRoles[] = {"Creator",   "Deputy creator", "Philanthropist", "Master",
                                  "Recruiter", "Mentor",         "Leader",         "Mascot",
                                  "Expert",    "Experienced",    "Newbie",         "DELETE PLAYER"};
constexpr const char* kInviteTypes[] = {"Invitation only", "For everyone"};

std::int64_t ToPlayerId(const std::string& text) {
    std::int64_t id = 0;
    std::from_chars(text.data(), text.data() + text.size(), id);
    return id;
}

GuildFlag ReadFlag(const Json& flag) {
    return {ToInt(At(flag, "emblem")),      ToInt(At(flag, "bg1")),          ToInt(At(flag, "bg2")),
            ToText(At(flag, "firstColor")), ToText(At(flag, "secondColor")), ToText(At(flag, "thirdColor")),
            ToText(At(flag, "fourthColor"))};
}

/// A founded guild costs gold, a refused donation comes back.
bool IsPayment(const Json& message) {
    const auto command = static_cast<GuildSystem::Command>(ToInt(ServerMessages::Element(message, 1), -1));
    return command == GuildSystem::Command::GuildCreated || command == GuildSystem::Command::DonateBad;
}

} // namespace

void GuildSystem::Created() {
    connections_ += Game::Instance()->OnPlayerCreated.Connect(
        [this] { Game::Instance()->Player()->GuildBonuses = this; });
}

void GuildSystem::Started() {
    // Fills the lists at once, because RoleName would throw on an empty one; a change of language
    // fills them again.
    Translate();
    connections_ += OrvexSDK::Language()->DataHandler.Connect([this] { Translate(); });
    auto& cloud = *Cloud::Instance();
    connections_ += cloud.OnPlayerDataReceived.Connect([] {
        GetPlayerGuild();
        GetGuildsLeaderBoard();
        Guilds::GetGuild(Saved().GuildId);
    });
    // Comes last: only this answer tells how active the guilds are.
    connections_ += cloud.OnTablesLoaded.Connect([] { Guilds::GetGuildLeaderBoard(); });
    connections_ +=
        cloud.OnGuildTaskBoardReceived.Connect([this](const Json& rows) { DailyTasks.SetTasks(rows); });
    connections_ += Identity::Instance()->OnMemberChanged.Connect([] { UpdateCurrentPlayerInGuild(); });
    // Others may have changed it while there was no connection.
    connections_ += NetworkManager::Instance()->OnConnected.Connect([] {
        // Before the saved data has come there is no guild id to go by; OnPlayerDataReceived asks
        // then.
        if (Cloud::Instance()->DataLoaded)
            GetPlayerGuild();
    });
    NetworkManager::Instance()->Messages().Read(PacketTypes::guild, IsPayment,
                                                [this](const Json& message) { Handler(message); });
}

void GuildSystem::Translate() {
    // Emptied first, otherwise a second language would be appended and role numbers would still
    // find the first.
    TranslatedRoles.clear();
    for (const char* role : kRoles)
        TranslatedRoles.push_back(LocalText(role));
    TranslatedInviteTypesText.clear();
    for (const char* type : kInviteTypes)
        TranslatedInviteTypesText.push_back(LocalText(type));
}

bool GuildSystem::IsPlayerInGuild() {
    const auto* player = FindLocalPlayer();
    return player && player->IsInGuild() && player->Guild().Id != 0;
}

GuildPercentileType GuildSystem::GetPercentileType(int percentile) {
    // From the top down, lower bounds included: 95 is Platinum, 94 is Gold, 84 is Silver and 69 is
    // Bronze.
    if (percentile >= 95)
        return GuildPercentileType::Platinum;
    if (percentile >= 85)
        return GuildPercentileType::Gold;
    return percentile >= 70 ? GuildPercentileType::Silver : GuildPercentileType::Bronze;
}

const GuildLeaderboardData* GuildSystem::FindRanked(int guildId) const {
    const auto found = std::find_if(Leaderboard.begin(), Leaderboard.end(),
                                    [guildId](const auto& guild) { return guild.Id == guildId; });
    // Points into `Leaderboard`, so it is valid only until HandleLeaderBoard replaces the list.
    return found == Leaderboard.end() ? nullptr : &*found;
}

std::string GuildSystem::RoleName(int role) const {
    return role >= 0 && role < kRemoval ? TranslatedRoles.at(static_cast<std::size_t>(role)) : "";
}

// --- requests ---

void GuildSystem::GetPlayerGuild() {
    if (Saved().GuildId != kNoGuild)
        SendMessage(PacketTypes::guild, Command::Get, Saved().GuildId, OrvexSDK::User()->Id);
}

void GuildSystem::GetGuildsLeaderBoard() {
    SendMessage(PacketTypes::guild, Command::GetLeaderBoard);
}

void GuildSystem::GetGuildInfo(int guildId) {
    Guilds::GetAnotherGuildInfo(guildId);
}

void GuildSystem::UpdateGuildData() {
    Guilds::UpdateGuildData();
}

void GuildSystem::JoinGuild(int guildId) {
    Guilds::JoinGuild(guildId);
    OnMembershipChanged();
}

void GuildSystem::UpdateGuildMember(int guildId, const GuildMembership& member) {
    // The member must already carry the new role, because this sends what it holds.
    Guilds::UpdateRole(guildId, ToPlayerId(member.PlayerId), member.PlayerRole);
}

void GuildSystem::DeleteGuildMember(const GuildMembership& member) {
    const std::string playerId = member.PlayerId; // the member ends below
    Guilds::LeaveGuild(Saved().GuildId, ToPlayerId(playerId), member.PlayerName);
    auto& guild = LocalPlayer().Guild();
    // Taken out of the local list here, without waiting for an answer in Handler.
    std::erase_if(guild.Memberships, [&](const auto& entry) { return entry->PlayerId == playerId; });
    guild.SortMembers();
    OnGuildChanged();
}

void GuildSystem::UpdateCurrentPlayerInGuild() {
    if (!IsPlayerInGuild())
        return;
    const auto& player = LocalPlayer();
    const std::string& platformId = OrvexSDK::User()->Id;
    // A member may be listed under the saved id or the platform's. The first match is sent and
    // ends the search; when neither is listed, nothing goes out.
    for (const std::string& id : {Saved().UserUniqueId, platformId})
        for (const auto& member : player.Guild().Memberships)
            if (member->PlayerId == id)
                return SendMessage(PacketTypes::guild, Command::UpdateGuildMembers, player.Guild().Id,
                                   player.Name(), player.Level(), player.Title, platformId,
                                   player.CurrentBase ? player.CurrentBase->Name : "", member->PlayerRole,
                                   member->GuildPoints, member->LastEntrance);
}

void GuildSystem::SendReport(const Guild& guild, ReportReason reason) {
    const std::string& id = Saved().UserUniqueId;
    SendMessage(PacketTypes::guild, Command::Report, LocalPlayer().Name(),
                id.empty() ? OrvexSDK::User()->Id : id, guild.Name, guild.DailyMessage, guild.Description,
                guild.Id, reason);
    OrvexSDK::Analytics()->ReachGoal("ReportGuild");
}

// --- answers ---

void GuildSystem::Handler(const Json& message) {
    // Element 1 is the command and 2 its subject. Further ones depend on the command: 3 is the new
    // guild's id in GuildCreated, but the guild's name in InviteToGuild.
    const Json& subject = ServerMessages::Element(message, 2);
    switch (static_cast<Command>(ToInt(ServerMessages::Element(message, 1), -1))) {
    case Command::AlreadyExist:
        return OnGuildAlreadyExist();
    case Command::GuildCreated:
        // Goes first, because it saves the new id that GetPlayerGuild then asks for.
        WelcomeFounder(ToInt(ServerMessages::Element(message, 3), kNoGuild));
        return GetPlayerGuild();
    case Command::Get:
        return HandleGet(subject);
    case Command::NotExist:
        // The answer may be about another guild, which must not cost the player their own.
        if (Saved().GuildId == ToInt(subject))
            StorePlayerGuildId(kNoGuild);
        return;
    case Command::GetLeaderBoard:
        return HandleLeaderBoard(subject);
    case Command::GetGuildInfo: {
        // Lives only for this case, so a listener that needs it later has to copy it.
        Guild guild;
        guild.GetData(subject);
        return OnAnotherGuildInfoReceived(guild);
    }
    case Command::DonateSuccess:
        // Only counted for the statistics: the records stay as they are, whereas a refusal takes
        // the gold back out of them.
        if (auto* analytics = GameAnalyticsSystem::Instance())
            analytics->NewResourceEvent(ResourceFlow::Sink, "gold", engine::json::ToFloat(subject), "Guild",
                                        "donate");
        return;
    case Command::DonateBad:
        return HandleRefusedDonation(ToInt(subject));
    case Command::PlayerIsNotInGuild:
        return EndMembership();
    case Command::InviteToGuild:
        return HandleInvitation(message);
    case Command::WeeklyTask:
        return HandleWeeklyTask(subject);
    case Command::GuildMessages:
        Messages = ServerMessages::ChatLines(At(message, "messages"));
        return OnMessagesReceived();
    case Command::OnlinePlayers:
        OnlinePlayers = PlayerLoc::ReadList(subject);
        return OnOnlinePlayersReceived();
    default:
        return; // the others are only asked, never answered
    }
}

bool GuildSystem::TakePlayerGuild(const Json& data) {
    auto& guild = LocalPlayer().Guild();
    // No id in the first info entry means that the player has no guild. The local player must
    // exist by now; HandleGet checks that.
    if (At(At(At(data, "info"), 0), "id").is_null()) {
        EndMembership();
        return false;
    }
    // The record is emptied before reading, so nothing of the old guild shows through where the
    // answer is silent.
    const Guild before = std::exchange(guild, {});
    guild.GetData(data);
    if (before.Id == guild.Id)
        guild.DaysToUpdate = before.DaysToUpdate; // only some answers tell it
    OnGuildChanged();
    return true;
}

// Writes the id to the saved data and as the player's "guild_id", then tells the listeners even if
// it is the same as before.
void GuildSystem::StorePlayerGuildId(int guildId) {
    Saved().GuildId = guildId;
    Players::SetValue("guild_id", guildId);
    OnMembershipChanged();
}

void GuildSystem::EndMembership() {
    // Without a player object the lists and the saved id are still cleared. StorePlayerGuildId
    // comes last because it raises OnMembershipChanged, and listeners should find no leftovers.
    if (auto* player = FindLocalPlayer())
        player->Guild() = {};
    Messages.clear();
    OnlinePlayers.clear();
    StorePlayerGuildId(kNoGuild);
}

void GuildSystem::WelcomeFounder(int guildId) {
    auto* player = FindLocalPlayer();
    if (!player)
        return;
    player->SetGold(std::max(0.0F, player->Gold() - Guild::kPrice)); // he may have spent it meanwhile
    PlaySound("buy");
    StorePlayerGuildId(guildId);
    OrvexSDK::Analytics()->ReachGoal("CreateGuildCreated");
    OnGuildCreated();
}

void GuildSystem::TakeNewDay(const Json& slots, const Json& board) {
    // Slots beyond `kSlots` are ignored, and anything but an array leaves the tasks alone; the
    // events at the end are raised all the same.
    for (std::size_t i = 0; slots.is_array() && i < std::min(slots.size(), GuildTasks::kSlots); ++i) {
        const GuildTask task = GuildDailyTasks::ReadTask(slots[i]);
        if (auto& own = GuildTasks::ActiveTask(i); !own.Equals(task))
            own = task; // else the game has counted further than the server has heard
    }
    if (board.is_array())
        DailyTasks.SetTasks(board);
    DailyTasks.OnActiveTasksChanged();
    OnGuildChanged();
}

void GuildSystem::HandleGet(const Json& guild) {
    // The order matters: TakePlayerGuild needs the local player, and it has already ended the
    // membership when it returns false.
    if (!FindLocalPlayer() || !guild.is_object() || !TakePlayerGuild(guild))
        return;
    const int guildId = LocalPlayer().Guild().Id;
    // A plain refresh ends here, having raised OnGuildChanged; OnPlayerGuildInfoReceived is for a
    // guild that differs from the saved one.
    if (Saved().GuildId == guildId)
        return;
    StorePlayerGuildId(guildId);
    OnPlayerGuildInfoReceived();
}

void GuildSystem::HandleLeaderBoard(const Json& rows) {
    // The old list is set aside for the activity, which is looked up by id; a guild new to the
    // list starts with 0.
    const auto before = std::exchange(Leaderboard, {});
    for (const auto& row : rows) {
        GuildLeaderboardData guild;
        guild.Position = static_cast<int>(Leaderboard.size()) + 1;
        guild.Name = ToText(At(row, "name"));
        guild.Id = ToInt(At(row, "id"));
        guild.Flag = ReadFlag(At(row, "flag"));
        guild.GuildPoints = ToInt(At(row, "guildPoints"));
        guild.Percentile = ToInt(At(row, "percentile"));
        guild.MaxPlayers = ToInt(At(row, "maxPlayers"));
        // This answer doesn't tell how active they are.
        const auto known = std::find_if(before.begin(), before.end(),
                                        [&](const auto& other) { return other.Id == guild.Id; });
        guild.PlayerActivity = known == before.end() ? 0 : known->PlayerActivity;
        Leaderboard.push_back(std::move(guild));
    }
    OnLeaderBoardReceived();
}

void GuildSystem::HandleRefusedDonation(int gold) {
    auto* player = FindLocalPlayer();
    if (!player || gold < 1)
        return;
    // Undoes the donation in three places: for 50 gold the player gets 50 back, while the guild's
    // balance and the member's own total each lose 50.
    player->SetGold(player->Gold() + static_cast<float>(gold));
    auto& guild = player->Guild();
    guild.Balance -= gold;
    for (const auto& member : guild.Memberships)
        if (member->PlayerId == Saved().UserUniqueId)
            member->DonateGold -= gold;
    OnGuildChanged();
}

void GuildSystem::HandleInvitation(const Json& message) {
    // Both names go into rich text, so their markup is escaped.
    const auto quoted = [&](std::size_t element) {
        return engine::text::EscapeMarkup(engine::json::Print(ServerMessages::Element(message, element)));
    };
    OnInvited(LocalText("Player") + " " + quoted(4) + " " + LocalText("invited you to the guild") + " " +
                  quoted(3),
              ToInt(ServerMessages::Element(message, 2)));
}

void GuildSystem::HandleWeeklyTask(const Json& text) {
    // The subject is text that holds JSON, so it is parsed a second time. Without a guild or an
    // earlier challenge to update, it is dropped.
    const auto task = engine::json::Parse(ToText(text));
    if (!task || !IsPlayerInGuild() || !LocalPlayer().Guild().WeeklyTask)
        return;
    auto& guild = LocalPlayer().Guild();
    guild.WeeklyTask->GetData(*task);
    // An answer without an id keeps the present number.
    guild.WeeklyTaskNum = ToInt(At(*task, "id"), guild.WeeklyTaskNum);
    OnGuildChanged();
}

// --- bonuses ---

int GuildSystem::GetRewardValue(SkillType skill) const {
    // IsPlayerInGuild goes first in these methods: only then is LocalPlayer() sure to have a
    // player with a guild.
    return IsPlayerInGuild() ? LocalPlayer().Guild().GetRewardValue(skill) : 0;
}

bool GuildSystem::IsGuildBaseOwner() const {
    return IsPlayerInGuild() && LocalPlayer().Guild().IsGuildBaseOwner();
}

bool GuildSystem::IsGuildLocationOwner() const {
    return IsPlayerInGuild() && LocalPlayer().Guild().IsGuildLocationOwner();
}

void GuildSystem::AddTaskValue(GuildTaskType type, float value, const std::string& target, float weight) {
    // Progress made without a guild is dropped, not kept for later.
    if (IsPlayerInGuild())
        DailyTasks.AddValue(type, value, target, weight);
}

} // namespace game::Systems
