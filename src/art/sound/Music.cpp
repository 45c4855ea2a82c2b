/*
 * Holds two pieces as data and plays them into a Loop. Time is counted in phrases of 8 bars of 4
 * beats; each progression and tune fills one phrase, and DayMusic and NightMusic choose who plays
 * in which. Band turns phrase and beat into seconds and adds each note to the loop, which wraps
 * whatever runs past its end. Nature is laid over it from the same Dice, and `Finish` comes last
 * because it mixes only what was added until then.
 */
#include "art/sound/Music.h"

#include "art/sound/Instruments.h"
#include "art/sound/Nature.h"

#include <array>
#include <functional>
#include <span>

namespace sound {
namespace {

constexpr int kBeats = 4;  // a bar
constexpr int kPhrase = 8; // bars

/// From the bass upwards.
using Chord = std::array<int, 5>;
using Progression = std::array<Chord, kPhrase>;

// A phrase has 32 beats, so `beat` stays below 32; fractions such as 1.5 are allowed.
struct TuneNote {
    double beat; // from the start of the phrase
    int note;
    double beats; // how long it is held
};

// --- day: D major ---
constexpr Progression kDayFirst{{{50, 57, 62, 66, 69},
                                 {49, 57, 61, 64, 69},
                                 {47, 54, 62, 66, 69},
                                 {43, 55, 62, 66, 71},
                                 {42, 57, 62, 66, 69},
                                 {43, 55, 59, 62, 69},
                                 {40, 55, 59, 62, 67},
                                 {45, 57, 62, 64, 69}}};
// Ends on the chord with which kDayFirst begins, so that one can follow it smoothly.
constexpr Progression kDaySecond{{{47, 54, 62, 66, 69},
                                  {43, 55, 62, 66, 71},
                                  {50, 57, 62, 66, 69},
                                  {45, 57, 61, 64, 69},
                                  {40, 55, 59, 62, 67},
                                  {43, 55, 59, 62, 69},
                                  {45, 57, 62, 64, 69},
                                  {50, 57, 62, 66, 69}}};
// Goes with the chords of kDayFirst. The notes follow each other without gaps, but for a beat of
// rest from 15 to 16 and from 31 to 32.
constexpr TuneNote kDayTune[]{{0, 78, 1.5},    {1.5, 76, 0.5}, {2, 74, 1},    {3, 69, 1},      {4, 76, 1.5},
                              {5.5, 74, 0.5},  {6, 76, 2},     {8, 74, 1},    {9, 71, 1},      {10, 69, 1},
                              {11, 74, 1},     {12, 71, 3},    {16, 78, 1.5}, {17.5, 81, 0.5}, {18, 78, 1},
                              {19, 74, 1},     {20, 76, 1},    {21, 74, 1},   {22, 71, 2},     {24, 76, 1.5},
                              {25.5, 74, 0.5}, {26, 71, 1},    {27, 74, 1},   {28, 69, 3}};
// Goes with kDaySecond and rests at the same two places as kDayTune.
constexpr TuneNote kDayAnswer[]{{0, 74, 0.5}, {0.5, 76, 0.5}, {1, 78, 3},      {4, 83, 1.5}, {5.5, 81, 0.5},
                                {6, 78, 2},   {8, 81, 1},     {9, 78, 1},      {10, 76, 1},  {11, 74, 1},
                                {12, 76, 3},  {16, 79, 1.5},  {17.5, 78, 0.5}, {18, 76, 1},  {19, 74, 1},
                                {20, 71, 1},  {21, 74, 1},    {22, 76, 1},     {23, 74, 1},  {24, 76, 1},
                                {25, 69, 1},  {26, 76, 1},    {27, 74, 1},     {28, 74, 3}};

// --- night: A minor ---
constexpr Progression kNight{{{45, 57, 60, 64, 71},
                              {41, 57, 60, 64, 69},
                              {43, 55, 60, 64, 67},
                              {40, 55, 59, 62, 67},
                              {45, 57, 60, 64, 71},
                              {41, 57, 60, 64, 69},
                              {38, 53, 57, 60, 65},
                              {40, 55, 59, 62, 67}}};
constexpr TuneNote kNightTune[]{{0, 76, 2},  {2, 74, 1},  {3, 72, 1},  {4, 69, 3},    {8, 67, 1},
                                {9, 72, 1},  {10, 74, 2}, {12, 76, 3}, {16, 79, 1.5}, {17.5, 76, 0.5},
                                {18, 74, 2}, {20, 72, 2}, {22, 69, 1}, {23, 72, 1},   {24, 74, 2},
                                {26, 72, 1}, {27, 69, 1}, {28, 71, 3}};

/// A few players who keep time together, not quite exactly.
class Band {
public:
    // Keeps references: the loop and the dice have to outlive the band.
    Band(Loop& loop, Dice& dice, double beatSeconds) : loop_(loop), dice_(dice), beat_(beatSeconds) {}

    using Player = std::function<Samples(int note, double seconds)>;

    void Tune(int phrase, std::span<const TuneNote> tune, const Player& player, double gain, double side) {
        for (const auto& [beat, note, beats] : tune)
            Play(phrase, beat, player(note, beats * beat_), gain, side);
    }

    /// The chord's notes one after another, up and down again; `step` in beats.
    void Broken(int phrase, const Progression& chords, double step, double gain) {
        // Places in the chord, 0 being the bass. With `step` 0.5 all eight are used: the first day
        // chord gives 50, 62, 66, 69, 57, 66, 69, 62. With `step` 1 only the first four fit into a
        // bar, and place 1 stays silent.
        constexpr std::array<int, 8> kOrder{0, 2, 3, 4, 1, 3, 4, 2};
        for (int bar = 0; bar < kPhrase; ++bar)
            for (int i = 0; i * step < kBeats; ++i) {
                const int note = chords[bar][kOrder[i % kOrder.size()]];
                const double accent = i == 0 ? 1 : dice_(0.5, 0.75);
                Play(phrase, bar * kBeats + i * step, Plucked(Note(note), 2.6, dice_(0.3, 0.45), dice_),
                     gain * accent, -0.25);
            }
    }

    // The four notes above the bass share the gain and lie left and right in turn. Each starts a
    // beat before its bar and is asked for 5 beats, which Pad stretches to 6.25, so it fades 1.25
    // beats into the next bar and the chords melt together. In phrase 0 the first start lies
    // before zero; the loop puts it at its end.
    void Held(int phrase, const Progression& chords, double gain) {
        for (int bar = 0; bar < kPhrase; ++bar)
            for (std::size_t i = 1; i < chords[bar].size(); ++i)
                Play(phrase, bar * kBeats - 1, Pad(chords[bar][i], (kBeats + 1) * beat_, dice_), gain / 4,
                     i % 2 ? -0.6 : 0.6);
    }

    /// Single high notes of the chord, far apart.
    void Stars(int phrase, const Progression& chords, const Player& player, double gain) {
        for (int bar = 0; bar < kPhrase; ++bar)
            for (int i = 0; i < 2; ++i) {
                // Cutting off the fraction leaves 2, 3 or 4, the chord's upper three notes; 4.99
                // keeps the index below the chord's size of 5.
                const auto which = static_cast<std::size_t>(dice_(2, 4.99));
                // One star in each half of the bar, half a beat or a whole beat after that half
                // begins.
                Play(phrase, bar * kBeats + i * 2 + (dice_(0, 1) < 0.5 ? 0.5 : 1),
                     player(chords[bar][which] + 12, 1), gain * dice_(0.4, 1), dice_(-0.7, 0.7));
            }
    }

private:
    void Play(int phrase, double beat, const Samples& samples, double gain, double side) {
        // Up to 12 milliseconds, drawn anew for each note, so that notes on the same beat do not
        // strike as one.
        const double late = dice_(0, 0.012);
        // Phrase 1, beat 4 is beat 36 of the piece: 29.2 seconds at 74 beats a minute.
        loop_.Add((phrase * kPhrase * kBeats + beat) * beat_ + late, samples, gain, side, 0.25);
    }

    Loop& loop_;
    Dice& dice_;
    double beat_;
};

} // namespace

// Seven phrases of 32 beats at 74 a minute make 181.6 seconds.
Stereo DayMusic() {
    constexpr double kBeat = 60.0 / 74;
    constexpr int kPhrases = 7;
    // Band, flute and nature all draw from this one Dice: adding, dropping or moving a call
    // changes the draws of those that come after it.
    Dice dice(101);
    Loop loop(kPhrases * kPhrase * kBeats * kBeat);
    Band band(loop, dice, kBeat);
    // A struck bar cannot be held, so the length is ignored.
    const Band::Player bars = [](int note, double) { return Marimba(note, 0.3); };
    const Band::Player flute = [&dice](int note, double seconds) { return Flute(note, seconds, dice); };

    band.Broken(0, kDayFirst, 1, 0.3);
    band.Broken(1, kDayFirst, 0.5, 0.28);
    band.Tune(1, kDayTune, bars, 0.12, 0.25);
    band.Broken(2, kDaySecond, 0.5, 0.28);
    band.Tune(2, kDayAnswer, flute, 0.05, 0.3);
    band.Held(3, kDayFirst, 0.12);
    band.Stars(3, kDayFirst, bars, 0.08);
    band.Broken(4, kDayFirst, 0.5, 0.26);
    band.Held(4, kDayFirst, 0.08);
    band.Tune(4, kDayTune, flute, 0.045, 0.3);
    band.Broken(5, kDaySecond, 1, 0.3);
    band.Tune(5, kDayAnswer, bars, 0.12, 0.25);
    band.Held(6, kDayFirst, 0.08);

    AddWater(loop, dice, 0.3);
    AddWind(loop, dice, 0.05);
    AddBirds(loop, dice, 0.1);
    return loop.Finish(2.2, 0.22);
}

// Six phrases at 58 beats a minute, 198.6 seconds. Phrase 5 has no players of its own: only what
// rings on from phrase 4 and the pads that phrase 0 starts a beat early are heard over the night.
Stereo NightMusic() {
    constexpr double kBeat = 60.0 / 58;
    constexpr int kPhrases = 6;
    Dice dice(202);
    Loop loop(kPhrases * kPhrase * kBeats * kBeat);
    Band band(loop, dice, kBeat);
    const Band::Player bell = [](int note, double) { return Bell(note, 0.7); };
    // Plays an octave below the written tune, which the bell takes as it stands.
    const Band::Player flute = [&dice](int note, double seconds) { return Flute(note - 12, seconds, dice); };

    band.Held(0, kNight, 0.12);
    band.Held(1, kNight, 0.11);
    band.Stars(1, kNight, bell, 0.045);
    band.Broken(2, kNight, 1, 0.26);
    band.Tune(2, kNightTune, bell, 0.055, 0.2);
    band.Held(3, kNight, 0.1);
    band.Broken(4, kNight, 1, 0.24);
    band.Held(4, kNight, 0.07);
    band.Tune(4, kNightTune, flute, 0.04, 0.25);

    AddWater(loop, dice, 0.2);
    AddCrickets(loop, dice, 0.028);
    AddFrogs(loop, dice, 0.07);
    AddOwl(loop, dice, 0.09);
    return loop.Finish(3, 0.25);
}

} // namespace sound
