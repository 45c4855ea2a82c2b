/*
 * Makes the sounds of buttons, panels and messages and lists them with name and loudness. Each is
 * a function without arguments that lays tones and filtered noise over each other at set times;
 * some then go through InRoom for a short echo. Those that need chance seed a Dice of their own
 * with a fixed number, so none depends on which was made before it.
 */
#include "art/sound/Effects.h"
#include "art/sound/Instruments.h"
#include "art/sound/Room.h"

#include <algorithm>

namespace sound {
namespace {

/// Air that is pushed aside.
Samples Swish(double seconds, double from, double to, unsigned seed) {
    Dice dice(seed);
    // Rise and fall fill the whole length, 0.35 and 0.65 of it, with no hold between them.
    return BandPass(Noise(seconds, dice, Swell(seconds * 0.35, 0, seconds * 0.65)), Glide(from, to, seconds),
                    0.9);
}

Samples Click() {
    Dice dice(1);
    auto click = Tone(0.09, Glide(760, 560, 0.03), Fading(0.014, 0.0012), {1, 0.25, 0.08});
    Mix(click, 0, LowPass(Noise(0.012, dice, Fading(0.002, 0.0005)), Steady(3500)), 0.5);
    return click;
}

Samples Hover() {
    return Tone(0.06, Glide(1250, 1120, 0.02), Fading(0.009, 0.0015), {1, 0.12});
}

Samples OpenPanel() {
    auto panel = Swish(0.3, 450, 1900, 2) * 1.6;
    Mix(panel, 0.06, Marimba(67, 0.11), 0.4);
    Mix(panel, 0.14, Marimba(74, 0.14), 0.45);
    return InRoom(std::move(panel), 0.4, 0.12);
}

Samples Message() {
    auto pop = Bubble(620, 0.5, 0.7);
    Mix(pop, 0.01, Marimba(76, 0.1), 0.7);
    Mix(pop, 0.1, Marimba(81, 0.16), 0.8);
    return InRoom(std::move(pop), 0.5, 0.14);
}

Samples Notification() {
    auto bells = Bell(81, 0.35);
    Mix(bells, 0.13, Bell(86, 0.55));
    return InRoom(std::move(bells), 1.0, 0.2);
}

/// Says no without scolding: two soft low steps down.
Samples Alert() {
    // The second step begins at 0.14, while the first is still fading until 0.198, so the two are
    // joined.
    Samples knocks;
    for (int i = 0; i < 2; ++i)
        Mix(knocks, i * 0.14,
            Tone(0.22, Steady(Note(i == 0 ? 57 : 53)), Swell(0.008, 0.05, 0.14), {1, 0.45, 0.3, 0.12, 0.06}));
    return InRoom(LowPass(std::move(knocks), Steady(1800)), 0.3, 0.1);
}

/// Something crumpled and dropped.
Samples Remove() {
    Dice dice(3);
    Samples paper;
    for (int i = 0; i < 14; ++i) {
        // The chance of up to 0.012 is less than the spacing of 0.019, so the creases keep their
        // order. The last comes by 0.259, before the thud at 0.3.
        const double at = i * 0.019 + dice(0, 0.012);
        const auto crease = Noise(0.03, dice, Fading(dice(0.003, 0.009), 0.001));
        Mix(paper, at, BandPass(crease, Steady(dice(1500, 4200)), 1.1), dice(0.4, 1) * (1 - i * 0.05));
    }
    Mix(paper, 0.3, Tone(0.2, Glide(190, 95, 0.09), Fading(0.045, 0.003), {1, 0.3}), 0.22);
    return paper;
}

/// Two light steps on a path: played again and again while the pin walks over the map.
Samples Travel() {
    Dice dice(4);
    Samples steps;
    for (int i = 0; i < 2; ++i) {
        const double at = i * 0.3;
        Mix(steps, at, Tone(0.1, Glide(i == 0 ? 230 : 205, 120, 0.05), Fading(0.022, 0.002)), 0.5);
        Mix(steps, at, BandPass(Noise(0.1, dice, Fading(0.018, 0.004)), Steady(1300), 1.2), 0.6);
        Mix(steps, at + 0.035, BandPass(Noise(0.09, dice, Fading(0.02, 0.008)), Steady(2600), 1.2), 0.3);
    }
    return steps;
}

/// A worn rod is mended: the small electric drill spins up, bites and runs out.
Samples Drill() {
    Dice dice(5);
    // Climbs from 60 to 210 in 0.16 seconds, is held down to 188 while the drill bites, and from
    // 0.85 on falls to 105 at the end of the tone.
    const Course speed = [](double time) {
        const double bite = time > 0.3 && time < 0.75 ? -22 : 0;
        return 60 + 150 * std::min(1.0, time / 0.16) + bite - std::max(0.0, time - 0.85) * 420;
    };
    auto motor =
        Tone(1.1, speed, Swell(0.05, 0.8, 0.25), {1, 0.6, 0.5, 0.4, 0.3, 0.25, 0.2, 0.14, 0.1, 0.08});
    const auto chips = BandPass(Noise(0.46, dice, Swell(0.04, 0.34, 0.08)), Steady(2300), 0.8);
    // Starting at 0.29 and lasting 0.46, the chips stop with the bite at 0.75; if one is moved,
    // the other has to follow.
    Mix(motor, 0.29, chips, 0.9);
    return InRoom(LowPass(std::move(motor), Steady(3200)), 0.3, 0.08);
}

} // namespace

std::vector<Effect> InterfaceEffects() {
    return {{"uiclick", -22, Click},
            {"uihover", -25, Hover},
            {"openpanel", -23, OpenPanel},
            {"message", -21, Message},
            {"notification", -20, Notification},
            {"alert", -20, Alert},
            {"remove", -21, Remove},
            {"travel", -24, Travel},
            {"drill", -23, Drill}};
}

} // namespace sound
