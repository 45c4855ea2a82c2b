#pragma once

#include "art/sound/Synth.h"

namespace sound {

/// Left and right.
struct Stereo {
    Samples left;
    Samples right;
};

/// A long sound whose end runs into its beginning: what is laid over the end comes in at the start, its echo
/// too.
class Loop {
public:
    explicit Loop(double seconds);

    [[nodiscard]] double Seconds() const;
    /// `side` from -1 (left) to 1 (right); `distance` from 0 (near, dry) to 1 (far: duller, mostly echo).
    void Add(double at, const Samples& samples, double gain, double side = 0, double distance = 0.2);
    /// What was added, with the echo of the place.
    [[nodiscard]] Stereo Finish(double echoSeconds, double echoLevel) const;

private:
    Stereo near_;
    Samples far_; // goes into the echo
};

/// The echo alone. Sixteen hundredths of a second stand for a small room, some seconds for a valley.
Stereo Echo(const Samples& samples, double seconds);
/// A sound with its echo, for one loudspeaker.
Samples InRoom(Samples samples, double seconds, double level);

} // namespace sound
