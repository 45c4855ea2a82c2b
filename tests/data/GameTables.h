#pragma once

#include "engine/base/Json.h"

#include <string>
#include <vector>

/// The shipped tables as plain rows, read without the game's own loaders: the data tests and the economy
/// estimate look at the files as they are.
namespace tables {

/// One file of comma-separated rows. `rows` leaves the header out.
struct Sheet {
    std::string file;
    std::string text;
    std::vector<std::string> header;
    std::vector<std::vector<std::string>> rows;
};

enum class Kind {
    FloatRods,
    SpinningRods,
    BottomRods,
    Reels,
    Lines,
    Hooks,
    Leashes,
    Feeders,
    Baits,
    Delicacies,
    Lures,
    Accessories,
    ExclusiveRods,
    ExclusiveReels,
};
constexpr int kKinds = 14;

struct Item {
    Kind kind;
    std::string name;
    int value = 0;
    int silver = 0; ///< -1: sold for gold only
    double gold = 0;
    std::string extra; ///< escape chance of hooks, rod types of baits and exclusive rods
};

struct Species {
    std::string name;
    double lightest = 0;
    double heaviest = 0;
    std::vector<double> activity;
    std::vector<bool> depths;
    std::vector<std::string> baits;

    [[nodiscard]] bool Takes(const std::string& bait) const;
};

struct SpotFish {
    Species species; ///< with the weights that hold at this base
    int quantity = 0;
    int size = 100;
};

struct Spot {
    int base = 0;
    int location = 0;
    std::string name;
    std::vector<SpotFish> fish;

    /// How likely a bite on this bait is this species; 0 when the species does not take it.
    [[nodiscard]] double Share(const std::string& species, const std::string& bait) const;
};

class GameTables {
public:
    /// `folder` is the game's data folder. Throws when a file is missing or is no JSON.
    explicit GameTables(const std::string& folder);

    std::vector<Sheet> equipment; ///< fourteen, in the order of `Kind`
    std::vector<Item> items;
    Sheet fishTable;
    std::vector<Species> species;
    std::vector<Spot> spots;
    engine::Json spotsFile;

    [[nodiscard]] std::vector<Item> Of(Kind kind) const;
    [[nodiscard]] const Item* Find(const std::string& name) const;
};

/// A bait as a species' list names it: all grades of a lure count as the first.
std::string FirstGrade(const std::string& bait);

/// What an order pays for a fish, by the last column of the fish table.
int OrderPrice(float orderWeight);

std::string ReadText(const std::string& file);

} // namespace tables
