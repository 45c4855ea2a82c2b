#pragma once

namespace game {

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

} // namespace game
