#pragma once

#include "engine/base/DateTime.h"
#include "server/web/SocketConnection.h"

#include <chrono>
#include <cstddef>
#include <optional>
#include <string>

namespace server {

/// What a player owns who comes for the first time, besides the tackle.
struct NewPlayer {
    int silver = 250;
    double gold = 0;
    int level = 1;
    bool isTutorialCompleted = true;
};

struct ServerOptions {
    /// Only this machine can connect unless told otherwise. "0.0.0.0" means everybody.
    std::string address = "127.0.0.1";
    /// 0 takes any free port.
    int port = 0;
    /// Without a name everything is forgotten at the end.
    std::string databaseFile;
    /// Every message is written there as well, when it has a name.
    std::string logFile;
    std::size_t logCapacity = 100'000;
    SocketSettings sockets;
    NewPlayer newPlayer;
    /// The universal time at the start; it then stands still until moved. Without it the device's clock
    /// counts.
    std::optional<engine::DateTime> time;
    /// A new database begins with people and guilds.
    bool hasNeighbours = false;
    /// Who comes first may mute others.
    bool isFirstPlayerStaff = false;
    /// The folder with the game's `data` and `assets`, for the news and their pictures; none without it.
    std::string files;
    /// Debug commands of clients are obeyed.
    bool allowsCheats = false;
};

/// What tests change while the server runs.
struct ServerSwitches {
    /// Every fish weighs this much, in kilograms.
    std::optional<double> fishWeight;
    /// Weights whose digits run upwards by one: 0.123 and 1.234 in turn.
    bool beautifulWeights = false;
    bool nextBeautifulWeight = false;
    std::chrono::milliseconds answerDelay{0};
    /// Hears everything and says nothing.
    bool isSilent = false;
};

} // namespace server
