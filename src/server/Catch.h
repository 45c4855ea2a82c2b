#pragma once

#include <cstdint>
#include <string>

namespace server {

/// A landed fish, as the guilds and competitions count it.
struct Catch {
    std::int64_t playerId = 0;
    std::string fish;
    double weight = 0;
    std::int64_t rodType = 0;  // 0 float, 1 bottom, 2 spinning
    std::int64_t base = 0;     // from 1
    std::int64_t location = 0; // from 1; 0 is the base itself
};

} // namespace server
