#pragma once

namespace game {

// These numbers are shared by the game and the server, and never change.

/// What a message between client and server is about: its first element.
enum class PacketTypes {
    welcome = 1,
    chat = 2,
    locationName = 3,
    serverOnline = 4,
    requestFish = 5,
    fishCaught = 6,
    eventMessage = 7,
    worldRecords = 8,
    updatePlayerName = 9,
    updatePlayerProfile = 10,
    getProfileInfo = 11,
    sendProfileInfo = 12,
    pingPacket = 13,
    locationMessages = 14,
    getCurrentTime = 15,
    guild = 16,
    playerPermissions = 17,
    adminMute = 18,
    basePlayers = 19,
    baseMessages = 20,
    playerBanned = 21,
    gameEvents = 22,
    cloudMessage = 23,
    remoteConfig = 24,
    sessionTerminated = 31
};

/// The server's tables: the second element of a `cloudMessage`, "cloudType" in its answers.
enum class CloudPacket {
    playerEnterToServer = 1,
    playerData = 2,
    playerSettings = 3,
    playerTitles = 4,
    playerInventories = 5,
    playerSkills = 6,
    playerQuests = 7,
    playerFishes = 8,
    playerFishTargets = 9,
    playerAchievements = 10,
    playerAdRewards = 11,
    playerStats = 12,
    playerDelete = 14,
    playerNeedConvertSave = 15,
    player = 16,
    playerInfo = 17,
    guildDailyTask = 18,
    playerStatsGet = 19,
    guildPacket = 20,
    playerFishPersonalStat = 21,
    guildMap = 22,
    playerFeedback = 23,
    playerMails = 24,
    playerStatsMultiple = 25,
    collections = 26
};

} // namespace game
