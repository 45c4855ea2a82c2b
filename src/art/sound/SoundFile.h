#pragma once

#include "art/sound/Room.h"

#include <string>

namespace sound {

/// Makes the loudest tenth of a second as loud as asked (decibels below full scale), or as loud as the peaks
/// allow.
void SetLoudness(std::vector<Samples*> channels, double decibels);
/// Cuts the silence off the end and lets the rest fade out, so that nothing clicks.
void TrimEnd(Samples& samples);

/// Both return false when the file can't be written.
bool WriteWav(const std::string& path, const Samples& samples);
bool WriteVorbis(const std::string& path, const Stereo& samples);

} // namespace sound
