/*
 * Defines the kinds of analytics events and the functions that name them. The values start at 0
 * without gaps because they serve as indexes into lists of names; a new enumerator needs its name
 * at the same place.
 */
#pragma once

/// The kinds of events that the game analytics service knows.
namespace game {

enum class ResourceFlow { Undefined = 0, Source = 1, Sink = 2 };
enum class AdAction {
    Undefined = 0,
    Clicked = 1,
    Show = 2,
    FailedShow = 3,
    RewardReceived = 4,
    Request = 5,
    Loaded = 6
};
enum class AdType {
    Undefined = 0,
    Video = 1,
    RewardedVideo = 2,
    Playable = 3,
    Interstitial = 4,
    OfferWall = 5,
    Banner = 6,
    AppOpen = 7
};

enum class ProgressionStatus { Undefined = 0, Start = 1, Complete = 2, Fail = 3 };

const char* NameOf(ProgressionStatus status);
const char* NameOf(ResourceFlow flow);
const char* NameOf(AdAction action);
const char* NameOf(AdType type);

} // namespace game
