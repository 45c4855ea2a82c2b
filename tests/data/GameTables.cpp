/*
 * Loads the equipment sheets, species and spots into plain structs and answers simple questions
 * about them. The constructor does all the reading, in an order that matters: species come first,
 * then the weights that differ by base, and last the spots, which copy the species that fits their
 * base. Species::Takes is the shared test for whether a fish wants a bait, and it goes through
 * FirstGrade.
 */
#include "GameTables.h"

#include "engine/base/Files.h"
#include "engine/base/Text.h"

#include <algorithm>
#include <array>
#include <stdexcept>

namespace tables {

namespace {

// The index is the value of Kind, since the constructor casts one to the other. Both lists must
// keep the same order.
constexpr std::array<const char*, kKinds> kFiles = {
    "00-float-rods",     "01-spinning-rods", "02-bottom-rods",    "03-reels",          "04-lines",
    "05-hooks",          "06-leashes",       "07-feeders",        "08-baits",          "09-delicacies",
    "10-spinning-baits", "11-accessories",   "12-exclusive-rods", "13-exclusive-reels"};

Sheet ReadSheet(const std::string& file) {
    Sheet sheet{file, ReadText(file), {}, {}};
    for (const std::string& line : engine::text::Split(sheet.text, '\n'))
        sheet.rows.push_back(engine::text::Split(line, ','));
    // The header is copied before its row is erased, so the file needs at least one row.
    sheet.header = sheet.rows.front();
    sheet.rows.erase(sheet.rows.begin());
    return sheet;
}

// Bait sheets have one more column in front, so the name and what follows it move by one. A row
// that is too short throws through at(); only the last column, `extra`, may be absent.
Item ReadItem(Kind kind, const std::vector<std::string>& row) {
    const bool isBait = kind == Kind::Baits || kind == Kind::Delicacies || kind == Kind::Lures;
    const std::size_t name = isBait ? 1 : 0;
    Item item{kind,
              row.at(name),
              std::stoi(row.at(name + 1)),
              std::stoi(row.at(name + 2)),
              std::stod(row.at(name + 3)),
              {}};
    if (row.size() > name + 4)
        item.extra = row[name + 4];
    return item;
}

Species ReadSpecies(const engine::Json& record) {
    const engine::Json& weight = record.at("FishWeight");
    return {record.at("Name"),           weight.at("Min"),          weight.at("Max"),
            record.at("NibbleActivity"), record.at("DesiredDepth"), record.at("Baits")};
}

} // namespace

std::string ReadText(const std::string& file) {
    const auto text = engine::ReadFile(file);
    if (!text)
        throw std::runtime_error("cannot read " + file);
    return *text;
}

// Cuts at the first hyphen: "spoon-3" becomes "spoon-1", and a name without a hyphen stays as it
// is.
std::string FirstGrade(const std::string& bait) {
    const std::size_t hyphen = bait.find('-');
    return hyphen == std::string::npos ? bait : bait.substr(0, hyphen) + "-1";
}

// The factor applies to the whole weight, so the price falls at a bound: 9 kg pays 135, 10 kg pays
// 30. Fractions are cut off, and the least price is 1.
int OrderPrice(float orderWeight) {
    const float factor = orderWeight < 1 ? 50 : orderWeight < 10 ? 15 : orderWeight < 50 ? 3 : 2;
    return std::max(1, static_cast<int>(orderWeight * factor));
}

bool Species::Takes(const std::string& bait) const {
    return std::ranges::find(baits, FirstGrade(bait)) != baits.end();
}

// Entries with the same species name are added together. The check at the end avoids dividing by 0
// when nothing here takes the bait.
double Spot::Share(const std::string& name, const std::string& bait) const {
    double all = 0;
    double wanted = 0;
    for (const SpotFish& one : fish) {
        if (!one.species.Takes(bait))
            continue;
        all += one.quantity;
        if (one.species.name == name)
            wanted += one.quantity;
    }
    return all > 0 ? wanted / all : 0;
}

GameTables::GameTables(const std::string& folder) {
    const std::string root = folder + "/tables/";
    for (int kind = 0; kind < kKinds; ++kind) {
        equipment.push_back(ReadSheet(root + "equipment/" + kFiles[kind] + ".csv"));
        for (const auto& row : equipment.back().rows)
            items.push_back(ReadItem(static_cast<Kind>(kind), row));
    }
    fishTable = ReadSheet(root + "fish.csv");

    std::map<std::string, Species> byName;
    for (const engine::Json& record : engine::Json::parse(ReadText(root + "species.json"))) {
        species.push_back(ReadSpecies(record));
        byName[species.back().name] = species.back();
    }

    spotsFile = engine::Json::parse(ReadText(root + "spots.json"));
    // By base, then by species name. A variant is a full copy of the species with other weights,
    // so activity, depths and baits stay the same. A name that species.json lacks throws at
    // byName.at.
    std::map<int, std::map<std::string, Species>> local;
    for (const engine::Json& base : spotsFile.at("LocalWeights")) {
        for (const auto& [name, weight] : base.at("Fishes").items()) {
            Species variant = byName.at(name);
            variant.lightest = weight.at("Min");
            variant.heaviest = weight.at("Max");
            local[base.at("BaseId")][name] = variant;
        }
    }
    for (const engine::Json& record : spotsFile.at("Spots")) {
        Spot spot{record.at("BaseId"), record.at("LocationId"), record.at("Name"), {}};
        for (const engine::Json& fish : record.at("FishSettings")) {
            const std::string name = fish.at("Name");
            // operator[] adds an empty map for a base without weights of its own, so the search
            // fails cleanly and the general species is used.
            const auto variant = local[spot.base].find(name);
            spot.fish.push_back({variant != local[spot.base].end() ? variant->second : byName.at(name),
                                 fish.at("FishQTY"), fish.at("FishSize")});
        }
        spots.push_back(std::move(spot));
    }
}

// Returns copies in table order, which MatchedTackle relies on when it takes the first or the last
// match.
std::vector<Item> GameTables::Of(Kind kind) const {
    std::vector<Item> result;
    std::ranges::copy_if(items, std::back_inserter(result),
                         [kind](const Item& item) { return item.kind == kind; });
    return result;
}

// Gives the first item of that name, or null. The pointer leads into `items` and holds until that
// vector changes.
const Item* GameTables::Find(const std::string& name) const {
    const auto found = std::ranges::find(items, name, &Item::name);
    return found == items.end() ? nullptr : &*found;
}

} // namespace tables
