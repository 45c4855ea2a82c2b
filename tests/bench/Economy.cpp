// Estimates from the tables alone what a good player earns: first for each tackle and base, then as a career
// from the first worm on. The fight is a formula here; times are seconds, weights kilograms, money silver.

#include "data/GameTables.h"

#include <algorithm>
#include <array>
#include <cmath>
#include <cstdio>

using namespace tables;

namespace {

struct Base {
    const char* name;
    int travel;
    int level;
};
constexpr std::array<Base, 11> kBases = {{{"Rookie place", 0, 1},
                                          {"Green house", 500, 2},
                                          {"Mushroom house", 1000, 3},
                                          {"Horizon", 2000, 5},
                                          {"3 lakes", 4000, 7},
                                          {"Backwater", 0, 2},
                                          {"Winter's Tale", 0, 2},
                                          {"Quiet Bay", 0, 2},
                                          {"Valley of Reflections", 1250, 4},
                                          {"Steppe Oasis", 5000, 8},
                                          {"Jungle Lowland", 8000, 11}}};

constexpr double kTrophyShare = 0.9; ///< of the species' largest weight
constexpr double kTimeAroundACast = 8;
constexpr double kSpinningStretch = 48; ///< reeling and casting until a lure is taken
constexpr double kBottomWait = 10;
constexpr double kLandingDistance = 5;
constexpr double kHeaviestLoad = 1.8; ///< a wise player cuts the line at more than this
constexpr int kWeightSamples = 40;

struct Tackle {
    Item rod;
    Item reel;
    Item line;
    double hookEscape = 20;

    [[nodiscard]] double Load(double weight) const { return weight / std::min(rod.value, line.value); }
    [[nodiscard]] int Price() const { return rod.silver + reel.silver + line.silver; }
};

struct Yield {
    double seconds = 0;
    double silver = 0;
    double experience = 0;
    double landed = 0;

    void Add(const Yield& other, double share) {
        seconds += other.seconds * share;
        silver += other.silver * share;
        experience += other.experience * share;
        landed += other.landed * share;
    }
    [[nodiscard]] double PerHour(double Yield::*value) const { return this->*value / seconds * 3600; }
};

struct Place {
    const Spot* spot = nullptr;
    std::string bait;
    Yield yield;
};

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
    const double speed = std::max(0.1, 2 - load + tackle.reel.value / 100.0);
    const double reeling = kLandingDistance / speed;
    const double tension = 1200 * load * reeling;
    return reeling + std::max(0.0, tension - 700) / (1055 * load);
}

double LandingChance(const Tackle& tackle, double load, double fight) {
    const double skill = load < 1 ? 0.97 : std::max(0.0, 0.97 - (load - 1) * 0.6);
    return skill * (1 - std::min(1.0, tackle.hookEscape * 0.05 * fight * fight / 2 / 100));
}

double BiteSeconds(const Species& fish, int depth) {
    const auto activity = (fish.activity[0] + fish.activity[1] + fish.activity[2] + fish.activity[3]) / 4;
    const double byDay = 5 - activity * 5 / 100;
    const auto wanted = static_cast<int>(std::ranges::find(fish.depths, true) - fish.depths.begin());
    if (wanted == 3 || wanted == depth)
        return byDay + 2 * (depth + 1);
    return byDay + 7 + 2 * wanted;
}

Yield CatchOf(const SpotFish& fish, const Tackle& tackle, const Item& bait, int depth) {
    const Species& species = fish.species;
    Yield mean;
    for (int i = 0; i < kWeightSamples; ++i) {
        const double chance = std::pow((i + 0.5) / kWeightSamples, 100.0 / fish.size);
        const double weight = species.lightest + (species.heaviest - species.lightest) * chance;
        const double load = tackle.Load(weight);
        Yield one{kTimeAroundACast, -static_cast<double>(bait.silver) / bait.value, 0, 0};
        if (tackle.rod.kind == Kind::SpinningRods)
            one = {kTimeAroundACast + kSpinningStretch, 0, 0, 0};
        else if (tackle.rod.kind == Kind::BottomRods)
            one.seconds += BiteSeconds(species, 2) + kBottomWait;
        else
            one.seconds += BiteSeconds(species, depth) + NibbleSeconds(weight);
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
    for (const SpotFish& fish : spot.fish)
        if (fish.species.Takes(bait.name))
            yield.Add(CatchOf(fish, tackle, bait, depth), fish.quantity / all);
    return yield;
}

/// The spot and bait of a base that pay best, or teach best.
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

/// A rod with the strongest line that breaks before it does, and a reel worth about half the rod.
Tackle MatchedTackle(const GameTables& data, const Item& rod) {
    Tackle tackle{rod, data.Of(Kind::Reels).front(), data.Of(Kind::Lines).front()};
    for (const Item& line : data.Of(Kind::Lines))
        if (line.value <= rod.value && line.value > tackle.line.value)
            tackle.line = line;
    for (const Item& reel : data.Of(Kind::Reels))
        if (reel.silver <= rod.silver * 0.8)
            tackle.reel = reel;
    for (const Item& hook : data.Of(Kind::Hooks))
        if (hook.silver <= rod.silver * 0.3)
            tackle.hookEscape = std::stod(hook.extra);
    return tackle;
}

void PrintTackles(const GameTables& data, Kind kind) {
    std::printf("\nSilver an hour at each base, best spot and bait\n%-17s %7s %4s", "rod", "set", "kg");
    for (const Base& base : kBases)
        std::printf(" %8.8s", base.name);
    std::printf("\n");
    for (const Item& rod : data.Of(kind)) {
        const Tackle tackle = MatchedTackle(data, rod);
        std::printf("%-17s %7d %4d", rod.name.c_str(), tackle.Price(), tackle.rod.value);
        for (int base = 0; base < 11; ++base)
            std::printf(" %8.0f",
                        BestPlace(data, base, tackle, &Yield::silver).yield.PerHour(&Yield::silver));
        std::printf("\n");
    }
}

int ExperienceForNextLevel(int level) {
    return 50 * level * level - 50 * level + 100;
}

/// Always fishes where it pays best, moves when the journey is earned back within two hours, buys the next
/// set as soon as it can. Quests, orders, gifts and adverts come on top.
void PrintCareer(const GameTables& data) {
    constexpr double kStep = 0.1;
    const auto rods = data.Of(Kind::FloatRods);
    std::size_t owned = 0;
    Tackle tackle = MatchedTackle(data, rods[0]);
    double money = 250;
    double experience = 0;
    int level = 1;
    int base = 0;
    std::printf("\nA career on the float rod\n%6s %5s %9s  %-17s %-22s %-21s %-14s %5s %7s %5s\n", "hours",
                "level", "money", "rod", "base", "spot", "bait", "fish", "silver", "exp");
    for (double hours = 0; hours < 200 && owned + 1 < rods.size(); hours += kStep) {
        Place place = BestPlace(data, base, tackle, &Yield::silver);
        bool hasNews = hours == 0;
        for (int other = 0; other < 11; ++other) {
            if (kBases[other].level > level || kBases[other].travel > money || other == base)
                continue;
            const Place there = BestPlace(data, other, tackle, &Yield::silver);
            const double gain = there.yield.PerHour(&Yield::silver) - place.yield.PerHour(&Yield::silver);
            if (gain * 2 <= kBases[other].travel + 50)
                continue;
            money -= kBases[other].travel;
            base = other;
            place = there;
            hasNews = true;
        }
        const Tackle next = MatchedTackle(data, rods[owned + 1]);
        if (money > next.Price()) {
            money -= next.Price();
            tackle = next;
            ++owned;
            hasNews = true;
            place = BestPlace(data, base, tackle, &Yield::silver);
        }
        if (hasNews)
            std::printf("%6.1f %5d %9.0f  %-17s %-22s %-21s %-14s %5.0f %7.0f %5.0f\n", hours, level, money,
                        tackle.rod.name.c_str(), kBases[base].name, place.spot->name.c_str(),
                        place.bait.c_str(), place.yield.PerHour(&Yield::landed),
                        place.yield.PerHour(&Yield::silver), place.yield.PerHour(&Yield::experience));
        money += place.yield.PerHour(&Yield::silver) * kStep;
        experience += place.yield.PerHour(&Yield::experience) * kStep;
        for (; experience >= ExperienceForNextLevel(level); ++level)
            experience -= ExperienceForNextLevel(level);
    }
}

} // namespace

int main() {
    const GameTables data(GAME_DATA);
    for (Kind kind : {Kind::FloatRods, Kind::SpinningRods, Kind::BottomRods})
        PrintTackles(data, kind);
    PrintCareer(data);
}
