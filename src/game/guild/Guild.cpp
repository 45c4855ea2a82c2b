/*
 * Turns the server's guild rows into records and answers questions about them, such as roles,
 * skill bonuses and the ownership of waters. Guild::GetData fills one record from a reply, reading
 * the flag and the members through their own readers, then rebuilds the list by points. Both
 * member lists hold the same shared objects, so a change of points shows in both, but the order
 * only follows after SortMembers. Ownership isn't stored in the record; it is looked up in the
 * GuildMap table at each call.
 */
#include "game/guild/Guild.h"

#include "game/core/RecordJson.h"
#include "game/core/Shortcuts.h"
#include "game/guild/GuildMap.h"
#include "game/guild/GuildSystem.h"
#include "game/net/Cloud.h"
#include "game/platform/StoredData.h"
#include "game/world/Base.h"
#include "game/world/LocalPlayer.h"
#include "game/world/Location.h"
#include "game/world/Player.h"

#include <algorithm>
#include <array>
#include <optional>

namespace game {
namespace {

constexpr int kWatersOfBase = 3;

/// Of a water of the player's base; nothing when nobody owns it.
std::optional<int> OwnerOf(int location) {
    // Without a current base the table isn't asked at all, and the result is the same as for an
    // unowned water.
    const auto* base = LocalPlayer().CurrentBase;
    const auto* owner =
        base ? Cloud::Instance()->Table<GuildMap>().GetLocationOwner(base->Id, location) : nullptr;
    return owner ? std::optional(owner->OwnerGuildId) : std::nullopt;
}

} // namespace

using engine::Json;
using engine::json::At;
using engine::json::ToFloat;
using engine::json::ToInt;
using engine::json::ToText;

GuildFlag GuildFlag::FromRow(const Json& row) {
    return {ToInt(At(row, "emblem")),       ToInt(At(row, "bg1")),           ToInt(At(row, "bg2")),
            ToText(At(row, "first_color")), ToText(At(row, "second_color")), ToText(At(row, "third_color")),
            ToText(At(row, "fourth_color"))};
}

std::string GuildFlag::ToJSON() const {
    auto flag = Json::object();
    flag["Emblem"] = Emblem;
    flag["Bg1"] = Bg1;
    flag["Bg2"] = Bg2;
    flag["FirstColor"] = FirstColor;
    flag["SecondColor"] = SecondColor;
    flag["ThirdColor"] = ThirdColor;
    flag["FourthColor"] = FourthColor;
    return engine::json::Print(flag, 2);
}

void GuildMembership::GetData(const Json& member) {
    PlayerName = ToText(At(member, "user_name"));
    PlayerLevel = ToInt(At(member, "level"));
    // The server counts titles from 1: title_id 1 becomes 0, and a 0 gives -1, which the clamp
    // lifts to 0.
    PlayerTitle = static_cast<game::PlayerTitle>(
        std::clamp(ToInt(At(member, "title_id")) - 1, 0, kPlayerTitleCount - 1));
    PlayerId = ToText(At(member, "player_id"));
    PlayerRole = ToInt(At(member, "role"));
    GuildPoints = ToInt(At(member, "points"));
    DonateGold = ToInt(At(member, "donate_gold"));
    WeeklyTaskProgression = ToFloat(At(member, "weekly_task_progression"));
    LastEntrance = ToText(At(member, "last_entrance"));
}

void Guild::GetData(const Json& guild) {
    const Json& info = At(At(guild, "info"), 0);
    Id = ToInt(At(info, "id"));
    Name = ToText(At(info, "name"));
    DailyMessage = ToText(At(info, "daily_message"));
    InviteType = static_cast<GuildInviteType>(std::clamp(ToInt(At(info, "invite_type")), 0, 1));
    Description = ToText(At(info, "description"));
    Percentile = ToInt(At(info, "percentile"));
    Rank = ToInt(At(info, "target_player_level"));
    GuildPoints = ToInt(At(info, "points"));
    Balance = ToInt(At(info, "balance"));
    const auto* system = GuildSystem::Instance();
    const auto* ranked = system ? system->FindRanked(Id) : nullptr; // what the player has seen last
    Place = ranked ? ranked->Position : ToInt(At(info, "place"));
    MaxPlayers = ToInt(At(info, "max_players"));
    LastMessages.clear();
    FromJson(At(info, "last_messages"), LastMessages);
    // The server sends the oldest message first; the field keeps the newest first.
    std::reverse(LastMessages.begin(), LastMessages.end());
    Flag = GuildFlag::FromRow(info);

    Memberships.clear();
    for (const auto& member : At(guild, "players")) {
        // New objects rather than refilled ones: whoever still holds a member from the last reply
        // keeps the old values.
        Memberships.push_back(std::make_shared<GuildMembership>());
        Memberships.back()->GetData(member);
    }
    SortMembers();

    const Json& task = At(At(guild, "weeklyTask"), 0);
    WeeklyTask = std::make_shared<GuildWeeklyTask>();
    WeeklyTask->GetData(task);
    WeeklyTaskNum = ToInt(At(task, "id"));
}

void Guild::SortMembers() {
    SortedByPointsMemberships = Memberships;
    // Stable, so members with equal points keep the order of Memberships: A, B, C with 5, 9, 5
    // points become B, A, C.
    std::stable_sort(SortedByPointsMemberships.begin(), SortedByPointsMemberships.end(),
                     [](const auto& a, const auto& b) { return a->GuildPoints > b->GuildPoints; });
}

Guild Guild::Copy() const {
    Guild copy = *this;
    // The plain copy shares its members with this record, so each is replaced by a new object.
    // SortMembers must follow, or the list by points would still hold the originals.
    for (auto& member : copy.Memberships)
        member = std::make_shared<GuildMembership>(*member);
    copy.SortMembers();
    return copy;
}

int Guild::GetRole(const std::string& playerId) const {
    const auto member = std::find_if(Memberships.begin(), Memberships.end(),
                                     [&](const auto& entry) { return entry->PlayerId == playerId; });
    return member == Memberships.end() ? -1 : (*member)->PlayerRole;
}

bool Guild::IsCurrentUserCanEditingGuildData() const {
    // Somebody who is no member has role -1, which can't equal the creator's 0.
    return GetRole(Saved().UserUniqueId) == kCreatorRole;
}

int Guild::GetRewardValue(SkillType skill) const {
    struct Bonus {
        SkillType skill;
        std::array<int, 4> percent; // bronze to platinum
    };
    constexpr Bonus kBonuses[] = {{SkillType::Tasty_bait, {1, 2, 3, 5}},
                                  {SkillType::Merchant, {0, 2, 3, 5}},
                                  {SkillType::Traveler, {1, 1, 1, 3}},
                                  {SkillType::Professional, {0, 0, 1, 3}}};
    // Picks the column: a Gold guild has tier 2, so Merchant gives 3 percent and Professional 1.
    // The tier must stay within 0 to 3, the size of each row.
    const auto tier = static_cast<std::size_t>(GuildSystem::GetPercentileType(Percentile));
    for (const Bonus& bonus : kBonuses)
        if (bonus.skill == skill)
            return bonus.percent[tier];
    return 0;
}

// An unowned water yields an empty optional, which differs from any Id, so one such water is
// enough for false.
bool Guild::IsGuildBaseOwner() const {
    for (int location = 1; location <= kWatersOfBase; ++location)
        if (OwnerOf(location) != Id)
            return false;
    return true;
}

bool Guild::IsGuildLocationOwner() const {
    const auto* location = LocalPlayer().CurrentLocation;
    return location && OwnerOf(location->Id) == Id;
}

} // namespace game
