/*
 * Handles what players do with guilds: founding, changing, joining, leaving, donating, enlarging
 * and looking at them. HandleGuild passes the request to Handle, which chooses by the kind at
 * position 2; own-guild and member requests are divided once more by position 3. The functions
 * check membership, role and limits against the database, not against what the game claims. After
 * a request that could change a guild, HandleGuild tells its members the state, even if the
 * request was refused. That is why many refusals here simply return.
 */
#include "engine/base/Text.h"
#include "game/guild/GuildCommand.h"
#include "game/guild/Guilds.h"
#include "game/net/CRUDType.h"
#include "server/ChatLog.h"
#include "server/Guilds.h"
#include "server/Players.h"
#include "server/handlers/Subjects.h"

#include <algorithm>

namespace server::handlers {
namespace {

using game::CRUDType;
using game::GuildCommand;
using Kind = game::Guilds::GuildsCloudTypes;
using Command = game::Guilds::GuildPlayersCommand;

// Counted by Length16, in UTF-16 units and not in bytes, so a Cyrillic letter counts as one.
constexpr std::size_t kShortestName = 3;
constexpr std::size_t kLongestName = 21;
constexpr std::size_t kLongestDescription = 300;
constexpr double kGuildPrice = 20;
constexpr int kFirstPlaces = 10;
constexpr int kNewPlaces = 5;

// Roles are numbers: 0 is the creator, and ChangeRole gives out 1 to 10. New members start with
// 10.
constexpr int kCreator = 0;
constexpr int kNewMember = 10;

constexpr std::int64_t kInvitedOnly = 0;

// Gives -1 to a player without a guild. The fallback must not be 0, since that is the creator's
// role.
int RoleOf(const Request& request) {
    return engine::json::ToInt(
        request.Data().Value("SELECT role FROM guild_members WHERE player_id = ?", request.Player()), -1);
}

bool IsDeveloper(const Request& request) {
    return request.Data().Value("SELECT staff_role FROM players WHERE id = ?", request.Player()) ==
           "developer";
}

void TellRankingOfGuilds(const Request& request) {
    engine::Json rows = engine::Json::array();
    for (const RankedGuild& guild : GuildRanking(request.Game)) {
        // A copy, so the two added members don't touch the ranking's own row.
        engine::Json row = guild.row;
        row["percentile"] = guild.percentile;
        row["player_activity"] = guild.activity;
        rows.push_back(std::move(row));
    }
    request.AnswerCloud(Table::guildPacket, {{"GuildCloudTypes", static_cast<int>(Kind::Leaderboard)},
                                             {"CRUDType", CRUDType::Read},
                                             {"Data", std::move(rows)}});
}

// Doesn't check anything: the callers make sure first that the player has no guild. Joining one
// guild also removes his invitations to all others.
void AddMember(const Request& request, std::int64_t guildId, int role) {
    request.Data().Run("INSERT INTO guild_members(player_id, guild_id, role) VALUES(?, ?, ?)",
                       request.Player(), guildId, role);
    request.Data().Run("DELETE FROM guild_invitations WHERE player_id = ?", request.Player());
}

/// Names differ in more than upper and lower case.
std::string NameKey(const std::string& name) {
    return engine::text::ToLower(name);
}

// The guild's own id is left out, so that saving a guild under its present name, or with only the
// case changed, isn't refused. CreateGuild passes 0, having no guild to leave out yet.
bool IsNameFree(const Request& request, const std::string& name, std::int64_t ownGuild) {
    return request.Data()
        .Value("SELECT id FROM guilds WHERE name_key = ? AND id <> ?", NameKey(name), ownGuild)
        .is_null();
}

void CreateGuild(const Request& request) {
    const std::string name = request.Text(4, kLongestName);
    const double gold =
        ToReal(request.Data().Value("SELECT gold FROM players WHERE id = ?", request.Player()));
    // All four must hold: a name of at least 3 units, at least 20 gold, no guild so far, and a
    // name that no other guild has. A player with 19.5 gold is refused.
    const bool isPossible = engine::text::Length16(name) >= kShortestName && gold >= kGuildPrice &&
                            GuildOf(request.Game, request.Player()) == 0 && IsNameFree(request, name, 0);
    std::int64_t guildId = -1;
    if (isPossible) {
        request.Data().Run("INSERT INTO guilds(name, name_key, description, max_players) VALUES(?, ?, ?, ?)",
                           name, NameKey(name), request.Text(5, kLongestDescription), kFirstPlaces);
        // Read straight after the guild's insert, before AddMember makes one of its own.
        guildId = request.Data().LastId();
        AddMember(request, guildId, kCreator);
        TellGuildChat(request.Game, request.Sender);
    }
    // A refusal is answered too, with Status false and the guild id -1.
    request.AnswerCloud(Table::guildPacket, {{"GuildCloudTypes", static_cast<int>(Kind::Guild)},
                                             {"CRUDType", static_cast<int>(CRUDType::Create)},
                                             {"Status", isPossible},
                                             {"GuildId", guildId}});
}

/// [23,20,1,3,name,message of the day,access,description,flag as JSON text,percentile,required level]
void UpdateGuild(const Request& request) {
    const std::int64_t guildId = GuildOf(request.Game, request.Player());
    if (guildId == 0 || RoleOf(request) != kCreator)
        return;
    Database& data = request.Data();
    // An unsuitable or taken name leaves only the name as it was; the other settings below are
    // still saved.
    if (const std::string name = request.Text(4, kLongestName);
        engine::text::Length16(name) >= kShortestName && IsNameFree(request, name, guildId))
        data.Run("UPDATE guilds SET name = ?, name_key = ? WHERE id = ?", name, NameKey(name), guildId);
    // Numbers out of range are moved to the nearest limit instead of being refused: an access of 5
    // becomes 1, a required level of -3 becomes 0.
    data.Run("UPDATE guilds SET daily_message = ?, invite_type = ?, description = ?, target_player_level = ? "
             "WHERE id = ?",
             request.Text(5, kLongestDescription), std::clamp<std::int64_t>(request.Number(6), 0, 1),
             request.Text(7, kLongestDescription), std::clamp<std::int64_t>(request.Number(10), 0, 1000),
             guildId);

    // The flag arrives as text that holds JSON, so it is parsed separately. If that fails, no part
    // of the flag changes.
    const auto flag = engine::json::Parse(engine::json::ToText(request.At(8)));
    // Pairs of column and JSON member. Column names come only from this list, never from the
    // request.
    constexpr std::pair<const char*, const char*> kFlag[] = {{"emblem", "Emblem"},
                                                             {"bg1", "Bg1"},
                                                             {"bg2", "Bg2"},
                                                             {"first_color", "FirstColor"},
                                                             {"second_color", "SecondColor"},
                                                             {"third_color", "ThirdColor"},
                                                             {"fourth_color", "FourthColor"}};
    // A member that is missing or null keeps its stored value, so a partial flag changes only what
    // it names.
    for (const auto& [column, member] : kFlag)
        if (flag && !engine::json::At(*flag, member).is_null())
            StoreValue(data, "guilds", {"id = ?", {guildId}}, column, engine::json::At(*flag, member));
}

// A value of position 3 outside these cases does nothing.
void HandleOwnGuild(const Request& request) {
    switch (static_cast<CRUDType>(request.Number(3))) {
    case CRUDType::Create:
        return CreateGuild(request);
    case CRUDType::Read: // whatever guild the game believes to be its own
        return TellOwnGuild(request.Game, request.Player());
    case CRUDType::Update:
        return UpdateGuild(request);
    case CRUDType::Delete: // follows the last member's farewell, which has ended the guild already
        return;
    }
}

/// The game has taken the gold already.
void Donate(const Request& request) {
    constexpr std::int64_t kLargestDonation = 1'000'000;
    const std::int64_t gold = request.Number(3);
    const std::int64_t guildId = GuildOf(request.Game, request.Player());
    // Comes before the guild is looked at, so an amount outside 1 to 1'000'000 gets no answer at
    // all, not even DonateBad.
    if (gold <= 0 || gold > kLargestDonation)
        return;
    // The amount goes back with the refusal, so the game knows which donation failed.
    if (guildId == 0)
        return request.Answer({PacketTypes::guild, GuildCommand::DonateBad, gold});
    // Two sums are kept: balance is what BuyPlaces spends from, while donate_gold records what
    // this member has given.
    request.Data().Run("UPDATE guilds SET balance = balance + ? WHERE id = ?", gold, guildId);
    request.Data().Run("UPDATE guild_members SET donate_gold = donate_gold + ? WHERE player_id = ?", gold,
                       request.Player());
    request.Answer({PacketTypes::guild, GuildCommand::DonateSuccess, gold});
    const std::string name = PlayerName(request.Game, request.Player());
    TellGuild(request.Game, guildId, name + " пожертвовал " + std::to_string(gold) + " золота");
    AddGuildNews(request.Game, guildId, "Player " + name + " donate " + std::to_string(gold) + " gold");
}

bool MayJoin(const Request& request, std::int64_t guildId) {
    // One query fetches all that the decision needs. The numbered parameters let the player's id
    // appear twice although it is passed once.
    const engine::Json guild =
        request.Data().Row("SELECT invite_type, target_player_level, max_players, "
                           "(SELECT count(*) FROM guild_members WHERE guild_id = guilds.id) AS members, "
                           "(SELECT count(*) FROM guild_invitations WHERE guild_id = guilds.id AND player_id "
                           "= ?1) AS invitations, "
                           "(SELECT level FROM players WHERE id = ?1) AS level FROM guilds WHERE id = ?2",
                           request.Player(), guildId);
    const auto number = [&](const char* member) {
        return engine::json::ToInt64(engine::json::At(guild, member));
    };
    // These refusals hold for invited players too: an unknown guild, a player who has a guild
    // already, and a guild without a free place.
    if (guild.is_null() || GuildOf(request.Game, request.Player()) != 0 ||
        number("members") >= number("max_players"))
        return false;
    // An invitation replaces both other conditions. With access 1 and a required level of 10, a
    // player of level 8 gets in only if invited; with access 0 the level doesn't matter.
    return number("invitations") > 0 ||
           (number("invite_type") != kInvitedOnly && number("level") >= number("target_player_level"));
}

void Join(const Request& request) {
    const std::int64_t guildId = request.Number(4);
    if (MayJoin(request, guildId)) {
        AddMember(request, guildId, kNewMember);
        const std::string name = PlayerName(request.Game, request.Player());
        TellGuild(request.Game, guildId, "Поприветствуйте нового члена гильдии: " + name);
        AddGuildNews(request.Game, guildId, "Player " + name + " joined the guild");
        TellGuildChat(request.Game, request.Sender);
    }
    // Sent after a refusal as well, so the game learns which guild the player really has.
    TellOwnGuild(request.Game, request.Player());
}

/// [23,20,6,1,guild,player,name]: members leave, the creator also sends others away.
void Leave(const Request& request) {
    World& world = request.Game;
    const std::int64_t playerId = request.Number(5);
    const std::int64_t guildId = GuildOf(world, playerId);
    // Both players must be in the same guild, which also keeps a developer from sending away
    // members of other guilds. The test for 0 is needed because two players without a guild would
    // otherwise seem to share one.
    const bool isOwnGuild = guildId != 0 && guildId == GuildOf(world, request.Player());
    if (!isOwnGuild || (playerId != request.Player() && RoleOf(request) != kCreator && !IsDeveloper(request)))
        return;
    LeaveGuild(world, playerId);
    // Also who leaves by himself: news of the guild may still be on its way to him, and this comes after it.
    if (const Session* gone = world.FindPlayer(playerId))
        world.Send(*gone, {PacketTypes::guild, GuildCommand::PlayerIsNotInGuild});
}

void ChangeRole(const Request& request) {
    constexpr std::int64_t kLowestRole = 10;
    const std::int64_t playerId = request.Number(5);
    const std::int64_t role = request.Number(6);
    const std::int64_t guildId = GuildOf(request.Game, request.Player());
    const bool isAllowed = RoleOf(request) == kCreator || IsDeveloper(request);
    // Role 0 can't be given, so a guild gets no second creator this way, and nobody changes his
    // own role.
    if (!isAllowed || role < 1 || role > kLowestRole || playerId == request.Player())
        return;
    // The guild in the condition limits the change to the sender's own members, and role <> 0
    // keeps a developer from demoting the creator.
    request.Data().Run("UPDATE guild_members SET role = ? WHERE player_id = ? AND guild_id = ? AND role <> 0",
                       role, playerId, guildId);
}

/// The price is the server's to tell.
void BuyPlaces(const Request& request) {
    const std::int64_t guildId = GuildOf(request.Game, request.Player());
    // The role is tested first. The statement then checks the balance and pays in one step, and
    // with too little gold it changes no row and nothing is announced. Both assignments see the
    // old max_players: a guild with 10 places pays 10 * 4 + 20 = 60 and gets 15, and the next step
    // costs 80.
    if (RoleOf(request) == kCreator &&
        request.Data().Run(
            "UPDATE guilds SET balance = balance - (max_players * 4 + 20), max_players = max_players + ? "
            "WHERE id = ? AND balance >= max_players * 4 + 20",
            kNewPlaces, guildId) > 0)
        TellGuild(request.Game, guildId,
                  "Новый уровень гильдии! Максимальное кол-во игроков увеличено на " +
                      std::to_string(kNewPlaces));
}

void HandleMember(const Request& request) {
    switch (static_cast<Command>(request.Number(3))) {
    case Command::Enter:
        return Join(request);
    case Command::Leave:
        return Leave(request);
    case Command::UpdateRole:
        return ChangeRole(request);
    case Command::UpdatePoints: // the server counts them itself
        return;
    }
}

/// Questions change nothing, and a new guild has nobody else to tell.
bool IsChange(const Request& request) {
    const auto kind = static_cast<Kind>(request.Number(2));
    return kind == Kind::Donate || kind == Kind::Player || kind == Kind::GuildUpgrade ||
           (kind == Kind::Guild && static_cast<CRUDType>(request.Number(3)) == CRUDType::Update);
}

void Handle(const Request& request) {
    switch (static_cast<Kind>(request.Number(2))) {
    case Kind::Leaderboard:
        return TellRankingOfGuilds(request);
    case Kind::Guild:
        return HandleOwnGuild(request);
    case Kind::AnotherGuild:
        // The guild is chosen by the id at position 4 and needn't be the player's own.
        return request.AnswerCloud(Table::guildPacket,
                                   {{"GuildCloudTypes", static_cast<int>(Kind::AnotherGuild)},
                                    {"CRUDType", CRUDType::Read},
                                    {"Data", GuildObject(request.Game, request.Number(4))}});
    case Kind::Donate:
        return Donate(request);
    case Kind::Player:
        return HandleMember(request);
    case Kind::GuildUpgrade:
        return BuyPlaces(request);
    case Kind::DonateSuccess:
    case Kind::DonateBad:
        return;
    }
}

} // namespace

/// [23,20,kind,…]
void HandleGuild(Request& request) {
    // Remembered before the request is handled: whoever leaves has no guild afterwards, yet those
    // who stay must be told. Whoever joins had none before, so for him the guild is looked up
    // again below.
    const std::int64_t before = GuildOf(request.Game, request.Player());
    Handle(request);
    // Refused changes, too: the game has shown them already.
    if (IsChange(request))
        TellMembers(request.Game, before != 0 ? before : GuildOf(request.Game, request.Player()));
}

} // namespace server::handlers
