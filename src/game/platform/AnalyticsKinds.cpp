/*
 * Turns the analytics enums into their names by using each value as an index. The lists must keep
 * the order of the enumerators, or events would go by wrong names.
 */
#include "game/platform/AnalyticsKinds.h"

#include <array>
#include <cstddef>

namespace game {
namespace {

// The size comes from the list itself. A value outside it gets the first name: 7 as an `AdAction`
// gives "Undefined", as the list ends at 6.
template <std::size_t N>
const char* Pick(const std::array<const char*, N>& names, int value) {
    return value >= 0 && value < static_cast<int>(N) ? names[static_cast<std::size_t>(value)] : names[0];
}

} // namespace

const char* NameOf(ProgressionStatus status) {
    return Pick(std::array{"Undefined", "Start", "Complete", "Fail"}, static_cast<int>(status));
}

const char* NameOf(ResourceFlow flow) {
    return Pick(std::array{"Undefined", "Source", "Sink"}, static_cast<int>(flow));
}

const char* NameOf(AdAction action) {
    return Pick(
        std::array{"Undefined", "Clicked", "Show", "FailedShow", "RewardReceived", "Request", "Loaded"},
        static_cast<int>(action));
}

const char* NameOf(AdType type) {
    return Pick(std::array{"Undefined", "Video", "RewardedVideo", "Playable", "Interstitial", "OfferWall",
                           "Banner", "AppOpen"},
                static_cast<int>(type));
}

} // namespace game
