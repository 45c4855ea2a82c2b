#pragma once

/// How the server numbers bases and places. Here a base is its position in the world's table, and a place is
/// 0 (the base itself) to 3.
namespace game {

constexpr int ToServerBaseId(int baseId) {
    return baseId + 1;
}
constexpr int FromServerBaseId(int serverId) {
    return serverId - 1;
}

constexpr int ToServerLocationId(int baseId, int location) {
    return location == 0 ? 1 : 3 * baseId + location + 1;
}
constexpr int FromServerLocationId(int serverId) {
    return serverId < 2 ? 0 : (serverId - 2) % 3 + 1;
}

} // namespace game
