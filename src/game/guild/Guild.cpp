#include "game/guild/Guild.h"

#include "game/core/RecordJson.h"

#include <algorithm>

namespace game {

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
    PlayerTitle = static_cast<game::PlayerTitle>(
        std::clamp(ToInt(At(member, "title_id")) - 1, 0, kPlayerTitleCount - 1));
    PlayerId = ToText(At(member, "player_id"));
    PlayerRole = ToInt(At(member, "role"));
    GuildPoints = ToInt(At(member, "points"));
    DonateGold = ToInt(At(member, "donate_gold"));
    WeeklyTaskProgression = ToFloat(At(member, "weekly_task_progression"));
    LastEntrance = ToText(At(member, "last_entrance"));
}

void GuildWeeklyTask::GetData(const Json& task) {
    Type = static_cast<GuildWeeklyTaskType>(ToInt(At(task, "type_id")));
    WeightLessThan = ToFloat(At(task, "weight_less_than"));
    WeightMoreThan = ToFloat(At(task, "weight_more_than"));
    Weight = ToFloat(At(task, "weight"));
    MinWeight = ToFloat(At(task, "min_weight"));
    MaxWeight = ToFloat(At(task, "max_weight"));
    Count = ToInt(At(task, "count"));
    Reward = ToInt(At(task, "reward"));
    CurrentValue = ToFloat(At(task, "current_value"));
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
    Place = ToInt(At(info, "place"));
    MaxPlayers = ToInt(At(info, "max_players"));
    LastMessages.clear();
    FromJson(At(info, "last_messages"), LastMessages);
    std::reverse(LastMessages.begin(), LastMessages.end());
    Flag = GuildFlag::FromRow(info);

    Memberships.clear();
    for (const auto& member : At(guild, "players")) {
        Memberships.push_back(std::make_shared<GuildMembership>());
        Memberships.back()->GetData(member);
    }
    SortedByPointsMemberships = Memberships;
    std::stable_sort(SortedByPointsMemberships.begin(), SortedByPointsMemberships.end(),
                     [](const auto& a, const auto& b) { return a->GuildPoints > b->GuildPoints; });

    const Json& task = At(At(guild, "weeklyTask"), 0);
    WeeklyTask = std::make_shared<GuildWeeklyTask>();
    WeeklyTask->GetData(task);
    WeeklyTaskNum = ToInt(At(task, "id"));
}

} // namespace game
