#pragma once

namespace game {

/// Second element of every guild message, for the game and the server.
enum class GuildCommand {
    Create = 0,
    Remove = 1,
    AlreadyExist = 2,
    GuildCreated = 3,
    Get = 4,
    NotExist = 5,
    Enter = 6,
    Leave = 7,
    GetLeaderBoard = 8,
    GetGuildInfo = 9,
    UpdateGuildData = 10,
    UpdateGuildMembers = 11,
    Donate = 12,
    DonateSuccess = 13,
    DonateBad = 14,
    UpgradeGuild = 15,
    DeleteGuildMember = 16,
    PlayerIsNotInGuild = 17,
    InviteToGuild = 18,
    WeeklyTask = 19,
    WeeklyTaskUsedBait = 20,
    TaskReward = 21,
    GuildMessages = 22,
    OnlinePlayers = 23,
    Report = 24,
    CheatCompleteWeeklyGuildTask = 25
};

} // namespace game
