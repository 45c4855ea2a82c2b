// Estimates from the tables alone what a good player earns: first for each tackle and base, then as a career
// from the first worm on.

#include "data/Earnings.h"

#include <array>
#include <cstdio>

using namespace tables;

namespace {

// Travel is the price of the journey in silver, level the lowest at which the base opens.
struct Base {
    const char* name;
    int travel;
    int level;
};
// The position is the number of the base that BestPlace gets, so the order has to match the game's
// tables. The loops below count to 11 as well and have to grow with this list.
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

void PrintTackles(const GameTables& data, Kind kind) {
    std::printf("\nSilver an hour at each base, best spot and bait\n%-17s %7s %4s", "rod", "set", "kg");
    // Names are cut to 8 characters to keep the columns in line.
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

// 100 from level 1, 200 from level 2, 400 from level 3 and 700 from level 4.
int ExperienceForNextLevel(int level) {
    return 50 * level * level - 50 * level + 100;
}

/// Always fishes where it pays best, moves when the journey is earned back within two hours, buys the next
/// set as soon as it can. Quests, orders, gifts and adverts come on top.
void PrintCareer(const GameTables& data) {
    // In hours, so one step is six minutes.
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
    // Ends after 200 hours or once the last rod is bought; the second condition also keeps
    // rods[owned + 1] within the list.
    for (double hours = 0; hours < 200 && owned + 1 < rods.size(); hours += kStep) {
        Place place = BestPlace(data, base, tackle, &Yield::silver);
        bool hasNews = hours == 0;
        // A move replaces place at once, so the remaining bases have to beat the new one.
        for (int other = 0; other < 11; ++other) {
            if (kBases[other].level > level || kBases[other].travel > money || other == base)
                continue;
            const Place there = BestPlace(data, other, tackle, &Yield::silver);
            const double gain = there.yield.PerHour(&Yield::silver) - place.yield.PerHour(&Yield::silver);
            // A journey for 1000 needs more than 525 silver an hour on top. The extra 50 keeps him
            // from hopping between free bases for less than 25 an hour.
            if (gain * 2 <= kBases[other].travel + 50)
                continue;
            money -= kBases[other].travel;
            base = other;
            place = there;
            hasNews = true;
        }
        const Tackle next = MatchedTackle(data, rods[owned + 1]);
        // Checked after the journey is paid, and at most one set is bought in each step. The old
        // set brings nothing back.
        if (money > next.Price()) {
            money -= next.Price();
            tackle = next;
            ++owned;
            hasNews = true;
            // A stronger rod may pay best at another spot or with another bait.
            place = BestPlace(data, base, tackle, &Yield::silver);
        }
        // Printed before this step's earnings are added, so the money shown is what journey and
        // purchase have left.
        if (hasNews)
            std::printf("%6.1f %5d %9.0f  %-17s %-22s %-21s %-14s %5.0f %7.0f %5.0f\n", hours, level, money,
                        tackle.rod.name.c_str(), kBases[base].name, place.spot->name.c_str(),
                        place.bait.c_str(), place.yield.PerHour(&Yield::landed),
                        place.yield.PerHour(&Yield::silver), place.yield.PerHour(&Yield::experience));
        money += place.yield.PerHour(&Yield::silver) * kStep;
        experience += place.yield.PerHour(&Yield::experience) * kStep;
        // One step can bring several levels: 450 points at level 1 cost 100 and then 200, which
        // leaves 150 at level 3.
        for (; experience >= ExperienceForNextLevel(level); ++level)
            experience -= ExperienceForNextLevel(level);
    }
}

} // namespace

int main() {
    // The path to the tables comes from the build.
    const GameTables data(GAME_DATA);
    for (Kind kind : {Kind::FloatRods, Kind::SpinningRods, Kind::BottomRods})
        PrintTackles(data, kind);
    PrintCareer(data);
}
