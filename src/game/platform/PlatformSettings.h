#pragma once

#include "game/Namespaces.h"
#include "game/platform/PlatformId.h"

#include <string>
#include <vector>

namespace game::Orvex {

/// The web analytics counter of one portal.
struct MetrikaData {
    game::PlatformId PlatformId{};
    int CounterId = 0;
};

/// What a build and its start decide about the platform layer.
struct PlatformSettings {
    /// Writes the debug log and opens the debug features of other systems.
    bool DebogMode = false;
    PlatformId CurrentPlaftormId = PlatformId::RUSTORE;
    DeviceType CurrentDevice = DeviceType::Desktop;
    bool СloudSaving = false;
    /// A language in the save record wins over the device's.
    bool IsLoadLanguageFromSave = true;
    std::string DefaultLeaderboardName = "leaderboard";
    int QuantityAround = 1;
    int QuantityTop = 10;
    std::vector<MetrikaData> YandexMetriks{{PlatformId::VK, 1},
                                           {PlatformId::YANDEX, 2},
                                           {PlatformId::GAME_PIX, 3},
                                           {PlatformId::CRAZY_GAMES, 4}};
    std::string AdAppKey;
    bool AdTestingMode = false;
    bool AdDebugLogging = false;
    bool AdChildDirected = false;
    /// Where the game's own scripts live, for example "https://example.org"; nothing: there is no such host.
    std::string WebHost;
};

} // namespace game::Orvex
