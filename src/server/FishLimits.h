#pragma once

#include "engine/base/Random.h"

#include <cstdint>
#include <string>

namespace server {

/// The game's own tables as JSON texts.
extern const char* const kSpeciesTable;
extern const char* const kSpotsTable;

/// What a species can weigh at one base, in kilograms.
struct FishLimits {
    double lightest = 0;
    double heaviest = 0;
    /// How often large ones bite: 100 is evenly.
    std::int64_t size = 0;
    /// The species' number, as its world record is stored; 0 when it doesn't live there.
    std::int64_t species = 0;
};

/// `base` counts from 0. What doesn't live there is as small as can be.
FishLimits LimitsOf(const std::string& fish, std::int64_t base);

/// Whether anything bites on it, whatever its grade.
bool IsBait(const std::string& name);

/// A species of one spot, the common ones more often. `base` counts from 0, `location` from 1; empty when
/// there is no such spot.
std::string DrawFish(std::int64_t base, std::int64_t location, engine::Random& chance);

} // namespace server
