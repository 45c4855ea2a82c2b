#pragma once

#include "engine/base/Event.h"

namespace game {

class Tackle;
struct SFData;

/// The moments of a catch, for the tutorial and for whoever wants to show them. Reach them through
/// `FishingSystem::Events`.
struct CatchEvents {
    using Moment = engine::Event<Tackle&>;

    Moment OnNibble;
    Moment OnNibbleTooEarly; // the player struck while it nibbled
    Moment OnBaitSwallowed;
    Moment OnFight;
    Moment OnCatched;    // paid, but not yet in the keep net
    Moment OnNotCatched; // it took the bait and left
    Moment OnDumped;     // the line was cut
    Moment OnRodCrash;   // and the rod is gone; so the line's
    Moment OnLineCrash;

    /// A landed fish was reported: to be shown to the player. Null when the keep net had no room for it.
    engine::Event<const SFData*> OnFishShown;
};

} // namespace game
