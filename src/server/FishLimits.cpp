/*
 * Answers what a fish can weigh at a base, what counts as bait and which fish bites at a spot, all
 * from two JSON tables. The tables are parsed on first use and kept in function-local statics, so
 * later calls only look things up. ReadTables merges them: a species' usual weights first, then
 * the spots where it lives, then weights that hold for one base only.
 */
#include "server/FishLimits.h"

#include "engine/base/Json.h"

#include <algorithm>
#include <map>
#include <set>
#include <utility>

namespace server {
namespace {

using engine::Json;
using engine::json::At;
using engine::json::ToDouble;
using engine::json::ToInt64;
using engine::json::ToText;

using Limits = std::map<std::pair<std::int64_t, std::string>, FishLimits>;

void SetWeights(FishLimits& limits, const Json& weights) {
    limits.lightest = ToDouble(At(weights, "Min"));
    limits.heaviest = ToDouble(At(weights, "Max"));
}

const Json& Places() {
    static const Json kPlaces = Json::parse(kSpotsTable);
    return kPlaces;
}

// The key is base and name. A species' number is its position in the species table, counted from
// 1, so moving entries there changes the numbers.
Limits ReadTables() {
    std::map<std::string, FishLimits> usual;
    std::int64_t number = 0;
    for (const Json& species : Json::parse(kSpeciesTable)) {
        FishLimits& limits = usual[ToText(At(species, "Name"))];
        SetWeights(limits, At(species, "FishWeight"));
        limits.species = ++number;
    }

    Limits all;
    for (const Json& spot : At(Places(), "Spots"))
        for (const Json& fish : At(spot, "FishSettings")) {
            const std::string name = ToText(At(fish, "Name"));
            // The first spot of a base copies the usual limits; further spots find that entry and
            // can only raise its size. Sizes of 80 and 120 at two spots of one base give 120.
            FishLimits& limits =
                all.try_emplace({ToInt64(At(spot, "BaseId")), name}, usual[name]).first->second;
            limits.size = std::max(limits.size, ToInt64(At(fish, "FishSize")));
        }
    // Has to follow the spots: an entry made here first would keep try_emplace from copying the
    // species' number.
    for (const Json& base : At(Places(), "LocalWeights"))
        for (const auto& [name, weights] : At(base, "Fishes").items())
            SetWeights(all[{ToInt64(At(base, "BaseId")), name}], weights);
    return all;
}

std::set<std::string> ReadBaits() {
    std::set<std::string> baits;
    for (const Json& species : Json::parse(kSpeciesTable))
        for (const Json& bait : At(species, "Baits"))
            baits.insert(ToText(bait));
    return baits;
}

} // namespace

FishLimits LimitsOf(const std::string& fish, std::int64_t base) {
    static const Limits kLimits = ReadTables();
    const auto found = kLimits.find({base, fish});
    // Small but not zero weights, even size and species 0, the mark of a fish that doesn't live
    // there.
    return found == kLimits.end() ? FishLimits{0.001, 0.001, 1, 0} : found->second;
}

bool IsBait(const std::string& name) {
    static const std::set<std::string> kBaits = ReadBaits();
    // The table names the first grade only.
    const bool isBetter = name.ends_with("-2") || name.ends_with("-3");
    // A name that ends in -2 or -3 is looked up with -1 instead; other names are looked up as they
    // are.
    return kBaits.contains(isBetter ? name.substr(0, name.size() - 1) + "1" : name);
}

std::string DrawFish(std::int64_t base, std::int64_t location, engine::Random& chance) {
    for (const Json& spot : At(Places(), "Spots")) {
        if (At(spot, "BaseId") != base || At(spot, "LocationId") != location)
            continue;
        const Json& fishes = At(spot, "FishSettings");
        const auto share = [](const Json& fish) { return engine::json::ToInt(At(fish, "FishQTY")); };
        int all = 0;
        for (const Json& fish : fishes)
            all += share(fish);
        // The fish lie end to end on a line, each as long as its share. With shares 5, 3 and 2, a
        // draw of 6 leaves 1 after the first fish and -2 after the second, so the second is taken,
        // as it is for 5 to 7.
        int drawn = chance.Range(0, all);
        for (const Json& fish : fishes)
            if ((drawn -= share(fish)) < 0)
                return ToText(At(fish, "Name"));
    }
    return {};
}

} // namespace server
