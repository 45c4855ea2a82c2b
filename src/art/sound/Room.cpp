/*
 * Places sounds in a room: a network of delays makes the echo, and Loop collects sounds that wrap
 * round its end. `Add` splits each sound into a direct part, panned between left and right, and a
 * part that feeds the echo; `Finish` runs that feed through the network and adds it to the direct
 * parts. Single effects take the shorter way through InRoom, which mixes an echo under the sound
 * itself.
 */
#include "art/sound/Room.h"

#include <array>
#include <cmath>
#include <numbers>

namespace sound {
namespace {

/// Eight delays that feed each other: dense after a moment, without a tone of its own.
class EchoNetwork {
public:
    explicit EchoNetwork(double seconds) {
        for (std::size_t i = 0; i < kLines; ++i) {
            lines_[i].resize(kLengths[i]);
            // Chosen so that any line has fallen to a thousandth after `seconds`: one whose length
            // is a tenth of that keeps 0.001 to the power 0.1, about 0.5, on each pass. `seconds`
            // has to be above zero.
            keep_[i] = std::pow(0.001, static_cast<double>(kLengths[i]) / (seconds * kRate));
        }
    }

    std::pair<double, double> Run(double input) {
        std::array<double, kLines> out{};
        double sum = 0;
        for (std::size_t i = 0; i < kLines; ++i) {
            const double heard = lines_[i][position_ % kLengths[i]];
            // Follows the line only part of the way on each sample, so high tones die sooner than
            // low ones.
            dull_[i] += (heard - dull_[i]) * kBrightness;
            out[i] = dull_[i] * keep_[i];
            sum += out[i];
        }
        // Each line gets back its own output less a quarter of the sum of all eight. This mixes
        // the lines without adding energy, so the echo dies away as `keep_` and the dulling have
        // it.
        for (std::size_t i = 0; i < kLines; ++i)
            lines_[i][position_ % kLengths[i]] =
                static_cast<float>(input + out[i] - sum * 2 / static_cast<double>(kLines));
        ++position_;
        // Even lines go left and odd ones right, so the two sides differ. Nothing is heard until
        // the shortest line has gone round once.
        return {out[0] - out[2] + out[4] - out[6], out[1] - out[3] + out[5] - out[7]};
    }

private:
    static constexpr std::size_t kLines = 8;
    // All are primes, so the lines rarely come round together and no pitch stands out.
    static constexpr std::array<std::size_t, kLines> kLengths{1103, 1327, 1579, 1877, 2203, 2591, 3019, 3469};
    static constexpr double kBrightness = 0.45;

    std::array<Samples, kLines> lines_;
    std::array<double, kLines> keep_{};
    std::array<double, kLines> dull_{};
    std::size_t position_ = 0;
};

void AddAround(Samples& into, std::size_t at, const Samples& what, double gain) {
    // A sound longer than the loop goes round more than once and adds to itself. `into` must not
    // be empty, as its size is the divisor.
    for (std::size_t i = 0, place = at % into.size(); i < what.size(); ++i) {
        into[place] += static_cast<float>(what[i] * gain);
        if (++place == into.size())
            place = 0;
    }
}

} // namespace

Loop::Loop(double seconds) {
    const auto count = static_cast<std::size_t>(seconds * kRate);
    near_ = {Samples(count), Samples(count)};
    far_.resize(count);
}

double Loop::Seconds() const {
    return static_cast<double>(far_.size()) / kRate;
}

void Loop::Add(double at, const Samples& samples, double gain, double side, double distance) {
    const double length = Seconds();
    // floor also brings times before zero into the loop: -1 in a loop of 180 seconds becomes 179,
    // where a plain remainder would stay negative.
    const auto start = static_cast<std::size_t>((at - std::floor(at / length) * length) * kRate);
    // Turns -1..1 into a quarter circle: -1 is left only, 0 gives both sides 0.71, and the power
    // stays the same all the way across.
    const double angle = (side + 1) * std::numbers::pi / 4;
    const double dry = gain * (1 - distance);
    AddAround(near_.left, start, samples, dry * std::cos(angle));
    AddAround(near_.right, start, samples, dry * std::sin(angle));
    // At distance 0.25 three quarters stay direct and half goes to the echo; at 0.85 it is 0.15
    // and 0.92. Distance has to lie within 0 to 1.
    AddAround(far_, start, samples, gain * std::sqrt(distance));
}

Stereo Loop::Finish(double echoSeconds, double echoLevel) const {
    Stereo result = near_;
    EchoNetwork echo(echoSeconds);
    // The first time round only fills the echo, so that the start already has that of the end.
    for (int round = 0; round < 2; ++round)
        for (std::size_t i = 0; i < far_.size(); ++i) {
            const auto [left, right] = echo.Run(far_[i]);
            if (round == 0)
                continue;
            result.left[i] += static_cast<float>(left * echoLevel);
            result.right[i] += static_cast<float>(right * echoLevel);
        }
    return result;
}

Stereo Echo(const Samples& samples, double seconds) {
    EchoNetwork echo(seconds);
    Stereo result;
    const auto count = samples.size() + static_cast<std::size_t>(seconds * kRate);
    for (std::size_t i = 0; i < count; ++i) {
        // After the sound has ended silence is fed in for `seconds`, so that the echo can die
        // away.
        const auto [left, right] = echo.Run(i < samples.size() ? samples[i] : 0);
        result.left.push_back(static_cast<float>(left));
        result.right.push_back(static_cast<float>(right));
    }
    return result;
}

Samples InRoom(Samples samples, double seconds, double level) {
    // The echo is taken from the sound before anything is mixed into it; only its left side is
    // used, since the result has one channel.
    const auto echo = Echo(samples, seconds);
    Mix(samples, 0, echo.left, level);
    return samples;
}

} // namespace sound
