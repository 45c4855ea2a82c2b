/*
 * Estimates what fishing earns by working out an average cast in numbers, with no random draws.
 * BestPlace tries the fitting baits and three depths at the spots of one base; YieldOf mixes the
 * species that take the bait, and CatchOf averages one species over its range of weights. Time and
 * gains are summed first and divided last, in PerHour, so that slow catches count with their full
 * time. MatchedTackle puts together tackle for a given rod.
 */
#include "data/Earnings.h"

#include <array>
#include <cmath>

namespace tables {

namespace {

constexpr double kTrophyShare = 0.9; ///< of the species' largest weight
constexpr double kTimeAroundACast = 8;
constexpr double kSpinningStretch = 48; ///< reeling and casting until a lure is taken
constexpr double kBottomWait = 10;
constexpr double kLandingDistance = 5;
constexpr double kHeaviestLoad = 1.8; ///< a wise player cuts the line at more than this
constexpr int kWeightSamples = 40;

// The first bound that is not below the weight decides, so the rows must rise. 2 kg falls under
// 2.7 and gives 6.5 / 1.2 = 5.4 s; above 48 kg the last return answers.
double NibbleSeconds(double weight) {
    constexpr std::array<std::pair<double, double>, 9> kBySize = {
        {{0.45, 9}, {0.95, 8}, {1.7, 7}, {2.7, 6.5}, {3.5, 5}, {4.8, 3.5}, {9.5, 2}, {19.5, 1.5}, {48, 1}}};
    for (const auto& [upTo, seconds] : kBySize)
        if (weight <= upTo)
            return seconds / 1.2;
    return 0.5 / 1.2;
}

/// Reeling fills a bar of 800 that empties while the player rests.
double FightSeconds(const Tackle& tackle, double load) {
    // At load 1 with a reel of value 0 the speed is 1: reeling takes 5 s and makes 6000 of
    // tension, and the 5300 beyond 700 need another 5 s of rest.
    const double speed = std::max(0.1, 2 - load + tackle.reel.value / 100.0);
    const double reeling = kLandingDistance / speed;
    const double tension = 1200 * load * reeling;
    return reeling + std::max(0.0, tension - 700) / (1055 * load);
}

// Skill drops once the load passes 1: at 1.5 it is 0.97 - 0.3 = 0.67. The risk of escape grows
// with the square of the fight: a hookEscape of 20 over 10 s gives 0.5 and halves the chance.
double LandingChance(const Tackle& tackle, double load, double fight) {
    const double skill = load < 1 ? 0.97 : std::max(0.0, 0.97 - (load - 1) * 0.6);
    return skill * (1 - std::min(1.0, tackle.hookEscape * 0.05 * fight * fight / 2 / 100));
}

double BiteSeconds(const Species& fish, int depth) {
    const auto activity = (fish.activity[0] + fish.activity[1] + fish.activity[2] + fish.activity[3]) / 4;
    const double byDay = 5 - activity * 5 / 100;
    // The first depth marked true counts. An index of 3 means none of the first three is marked,
    // and the fish then bites as if the depth were right.
    const auto wanted = static_cast<int>(std::ranges::find(fish.depths, true) - fish.depths.begin());
    if (wanted == 3 || wanted == depth)
        return byDay + 2 * (depth + 1);
    return byDay + 7 + 2 * wanted;
}

Yield CatchOf(const SpotFish& fish, const Tackle& tackle, const Item& bait, int depth) {
    const Species& species = fish.species;
    Yield mean;
    for (int i = 0; i < kWeightSamples; ++i) {
        // Evenly spaced samples stand in for random weights. Size 100 leaves them even; size 200
        // takes the square root, so the middle of the range moves up to about 0.71.
        const double chance = std::pow((i + 0.5) / kWeightSamples, 100.0 / fish.size);
        const double weight = species.lightest + (species.heaviest - species.lightest) * chance;
        const double load = tackle.Load(weight);
        Yield one{kTimeAroundACast, -static_cast<double>(bait.silver) / bait.value, 0, 0};
        // Replaces the whole yield, which also drops the price of the bait: a lure is not used up
        // by a cast.
        if (tackle.rod.kind == Kind::SpinningRods)
            one = {kTimeAroundACast + kSpinningStretch, 0, 0, 0};
        else if (tackle.rod.kind == Kind::BottomRods)
            one.seconds += BiteSeconds(species, 2) + kBottomWait;
        else
            one.seconds += BiteSeconds(species, depth) + NibbleSeconds(weight);
        // The cut costs a tenth of the line's price. The time until the bite still counts, but
        // nothing is landed.
        if (load > kHeaviestLoad) {
            one.silver -= 0.1 * tackle.line.silver;
        } else {
            const double fight = FightSeconds(tackle, load);
            one.seconds += fight;
            one.landed = LandingChance(tackle, load, fight);
            const bool isTrophy = weight > kTrophyShare * species.heaviest;
            one.silver += one.landed * (isTrophy ? 20 * weight + 50 : 2 * weight);
            one.experience = one.landed * (7 + weight / 10 + std::clamp(3 * load, 0.75, 3.0));
        }
        mean.Add(one, 1.0 / kWeightSamples);
    }
    return mean;
}

Yield YieldOf(const Spot& spot, const Tackle& tackle, const Item& bait, int depth) {
    Yield yield;
    double all = 0;
    for (const SpotFish& fish : spot.fish)
        all += fish.species.Takes(bait.name) ? fish.quantity : 0;
    // Shares are by quantity among the takers. When no fish takes the bait the yield keeps 0
    // seconds, which BestPlace skips before it divides by them.
    for (const SpotFish& fish : spot.fish)
        if (fish.species.Takes(bait.name))
            yield.Add(CatchOf(fish, tackle, bait, depth), fish.quantity / all);
    return yield;
}

} // namespace

// `wanted` picks the field to compare, such as &Yield::silver. The result points into data.spots,
// so the tables must outlive it; its spot is null when nothing fits. On a tie the earlier find
// stays.
Place BestPlace(const GameTables& data, int base, const Tackle& tackle, double Yield::*wanted) {
    Place best;
    for (const Spot& spot : data.spots) {
        if (spot.base != base)
            continue;
        for (const Item& bait : data.items) {
            const bool isLure = bait.kind == Kind::Lures;
            const bool isBait = bait.kind == Kind::Baits || bait.kind == Kind::Delicacies;
            if (tackle.rod.kind == Kind::SpinningRods ? !isLure : !isBait)
                continue;
            for (int depth = 0; depth < 3; ++depth) {
                const Yield yield = YieldOf(spot, tackle, bait, depth);
                if (yield.seconds > 0 && (!best.spot || yield.PerHour(wanted) > best.yield.PerHour(wanted)))
                    best = {&spot, bait.name, yield};
            }
        }
    }
    return best;
}

Tackle MatchedTackle(const GameTables& data, const Item& rod) {
    Tackle tackle{rod, data.Of(Kind::Reels).front(), data.Of(Kind::Lines).front()};
    for (const Item& line : data.Of(Kind::Lines))
        if (line.value <= rod.value && line.value > tackle.line.value)
            tackle.line = line;
    // The last match in table order wins, not the dearest: a rod of 1000 silver admits reels up to
    // 800 and, below, hooks up to 300.
    for (const Item& reel : data.Of(Kind::Reels))
        if (reel.silver <= rod.silver * 0.8)
            tackle.reel = reel;
    for (const Item& hook : data.Of(Kind::Hooks))
        if (hook.silver <= rod.silver * 0.3)
            tackle.hookEscape = std::stod(hook.extra);
    return tackle;
}

} // namespace tables
