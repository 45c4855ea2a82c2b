/*
 * Makes the sounds of trade, success and the opening of a case, and lists them with name and
 * loudness. Three helpers do most of the work: struck coins, horn chords and runs of small bells,
 * mixed into one another at set times. InRoom comes last, so that the whole shares one echo. The
 * waiting sound is built in a Loop instead, because its end has to meet its beginning.
 */
#include "art/sound/Effects.h"
#include "art/sound/Instruments.h"
#include "art/sound/Room.h"

#include <array>
#include <cmath>

namespace sound {
namespace {

/// A coin that touches another one.
Samples Coin(double frequency, double decay) {
    // The partials stand at uneven ratios instead of whole multiples, which gives the ring of
    // metal; the higher ones die sooner.
    return Struck(
        frequency,
        {{1, 0.7, decay}, {1.52, 0.9, decay * 0.8}, {2.31, 0.5, decay * 0.5}, {3.27, 0.25, decay * 0.3}});
}

// Dividing by the root of the number keeps chords of different sizes about equally loud: 0.8 over
// three notes is 0.46 each, 1 over four is 0.5. An empty list mixes nothing.
void MixChord(Samples& into, double at, std::initializer_list<double> notes, double seconds, double gain) {
    for (const double note : notes)
        Mix(into, at, Horn(note, seconds), gain / std::sqrt(static_cast<double>(notes.size())));
}

/// Small bells that run upwards and fade.
void MixSparkle(Samples& into, double at, double note, int count, double gain) {
    // Five steps, then the same an octave higher: nine bells from 89 are 89, 91, 93, 96, 98, 101,
    // 103, 105, 108. The gain sinks towards 0.4 of its start without reaching it.
    constexpr std::array<int, 5> kSteps{0, 2, 4, 7, 9};
    for (int i = 0; i < count; ++i)
        Mix(into, at + i * 0.055, Bell(note + kSteps[i % 5] + 12 * (i / 5), 0.3),
            gain * (1 - 0.6 * i / count));
}

/// A purse opened and coins laid on the counter, then the till's bell.
Samples Buy() {
    Samples till = Coin(2350, 0.06);
    Mix(till, 0.07, Coin(2700, 0.07), 0.9);
    Mix(till, 0.17, Bell(88, 0.4), 0.5);
    Mix(till, 0.17, Bell(95, 0.3), 0.35);
    return InRoom(std::move(till), 0.6, 0.12);
}

/// A handful of coins pours in.
Samples Sell() {
    Dice dice(11);
    Samples coins;
    double at = 0;
    for (int i = 0; i < 11; ++i) {
        Mix(coins, at, Coin(dice(2000, 2500) * (1 + i * 0.035), dice(0.04, 0.09)), dice(0.5, 0.9));
        // The coins come faster and faster, 0.085 seconds apart at first and 0.0445 before the
        // last. The step is positive only up to i = 18, which limits how many coins this can pour.
        at += 0.085 - i * 0.0045;
    }
    Mix(coins, 0.5, Bell(79, 0.4), 0.5);
    Mix(coins, 0.58, Bell(84, 0.5), 0.5);
    return InRoom(std::move(coins), 0.6, 0.12);
}

/// A latch springs open.
Samples Unlock() {
    Dice dice(12);
    Samples latch;
    for (const double at : {0.0, 0.07}) {
        Mix(latch, at, HighPass(Noise(0.03, dice, Fading(0.004, 0.0005)), Steady(1500)), 0.7);
        // `at` is exactly the 0.0 of the list on the first round, so comparing with == picks the
        // lower knock.
        Mix(latch, at, Struck(at == 0 ? 870 : 1240, {{1, 0.8, 0.02}, {2.6, 0.5, 0.012}, {4.3, 0.3, 0.01}}));
    }
    Mix(latch, 0.1, Bell(79, 0.2), 0.4);
    Mix(latch, 0.16, Bell(86, 0.3), 0.4);
    return InRoom(std::move(latch), 0.4, 0.1);
}

/// "Ta-taa": a level, a best catch.
Samples Record() {
    Samples fanfare;
    MixChord(fanfare, 0, {60, 67, 72}, 0.1, 0.8);
    // Horn sounds 0.14 seconds longer than it is held, so the first chord fades until 0.24, under
    // the start of this one.
    MixChord(fanfare, 0.17, {60, 67, 72}, 0.08, 0.8);
    MixChord(fanfare, 0.32, {65, 72, 77, 81}, 0.75, 1);
    MixSparkle(fanfare, 0.36, 89, 9, 0.25);
    return InRoom(std::move(fanfare), 1.2, 0.16);
}

/// Four steps up to a long bright chord.
Samples Achievement() {
    Samples fanfare;
    MixChord(fanfare, 0, {55, 62, 67}, 0.13, 0.75);
    MixChord(fanfare, 0.2, {59, 62, 71}, 0.13, 0.8);
    MixChord(fanfare, 0.4, {62, 67, 74}, 0.13, 0.85);
    MixChord(fanfare, 0.6, {60, 67, 76}, 0.26, 0.9);
    MixChord(fanfare, 0.95, {55, 62, 71, 79}, 1.2, 1.05);
    MixSparkle(fanfare, 1.0, 79, 15, 0.28);
    return InRoom(std::move(fanfare), 1.6, 0.18);
}

/// The closed case knocks as it swings; something lies in it.
Samples RattleHit() {
    Dice dice(13);
    auto wood = Struck(165, {{1, 1, 0.05}, {1.9, 0.6, 0.03}, {3.4, 0.4, 0.018}, {5.3, 0.2, 0.01}});
    // What lies inside follows the knock by at least 0.03 seconds, each touch softer than the one
    // before: 0.16 down to 0.07.
    for (int i = 0; i < 4; ++i)
        Mix(wood, 0.03 + i * 0.028 + dice(0, 0.01), Coin(dice(2400, 3600), 0.025), 0.16 - i * 0.03);
    return wood;
}

/// Waiting for the case: a breathing chord with a tick in each swing. As long as its eleven swings.
Samples CaseOpening() {
    constexpr double kSwing = 0.545;
    constexpr int kSwings = 11;
    // Eleven swings make 5.995 seconds. The tones last 1.3, more than two swings, so they overlap,
    // and the last ones run on under the first.
    Loop loop(kSwing * kSwings);
    for (int i = 0; i < kSwings; ++i) {
        constexpr std::array<int, 4> kNotes{62, 69, 74, 76};
        const double at = i * kSwing;
        loop.Add(at, Tone(1.3, Steady(Note(kNotes[i % 4] - 12)), Swell(0.4, 0.2, 0.7), {1, 0.4, 0.2, 0.08}),
                 0.5);
        loop.Add(at, Struck(Note(kNotes[i % 4] + 12), {{1, 1, 0.09}, {3.9, 0.2, 0.02}}), 0.35);
        // In the middle of the swing the next of the four notes is touched, more softly.
        loop.Add(at + kSwing / 2, Struck(Note(kNotes[(i + 1) % 4] + 12), {{1, 1, 0.07}, {3.9, 0.2, 0.02}}),
                 0.2);
    }
    // An Effect has a single channel, so only the left one is kept.
    return loop.Finish(1.2, 0.2).left;
}

Samples CaseOpened() {
    Dice dice(14);
    auto burst = BandPass(Noise(0.7, dice, Fading(0.16, 0.02)), Glide(900, 5200, 0.35), 1.2) * 0.7;
    MixChord(burst, 0.03, {62, 69, 74, 78}, 0.7, 0.8);
    MixSparkle(burst, 0.05, 86, 15, 0.45);
    return InRoom(std::move(burst), 1.6, 0.2);
}

} // namespace

std::vector<Effect> RewardEffects() {
    return {{"buy", -20, Buy},
            {"sell", -20, Sell},
            {"unlock", -20, Unlock},
            {"record", -18, Record},
            {"achievement", -18, Achievement},
            {"rattlehit", -22, RattleHit},
            {"caseOpening", -26, CaseOpening, true},
            {"caseOpened", -18, CaseOpened}};
}

} // namespace sound
