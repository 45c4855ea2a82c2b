#pragma once

#include "data/GameTables.h"

#include <algorithm>
#include <string>

namespace tables {

// What a good player earns, estimated from the tables alone; the fight is a formula here. Times are seconds,
// weights kilograms, money silver.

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

/// The spot and bait of a base that pay best, or teach best.
Place BestPlace(const GameTables& data, int base, const Tackle& tackle, double Yield::*wanted);

/// A rod with the strongest line that breaks before it does, and a reel worth about half the rod.
Tackle MatchedTackle(const GameTables& data, const Item& rod);

} // namespace tables
