#pragma once

namespace game {

/// The store or portal a build is made for. On the desktop the game runs as `RUSTORE` with a guest.
enum class PlatformId {
    VK = 1,
    YANDEX = 2,
    CRAZY_GAMES = 3,
    POKI = 4,
    GAME_PIX = 5,
    ANDROID = 6,
    GOOGLE_PLAY = 7,
    RUSTORE = 8,
    FOTOSTRANA = 9,
    ReelmoorRu = 10
};

enum class DeviceType { Desktop = 0, Mobile = 1 };

} // namespace game
