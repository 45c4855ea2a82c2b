/*
 * Checks the game's data files against what the game and its other data expect of them: equipment,
 * fish, spots, translated names and the remote configuration. The tests share one GameTables,
 * loaded by Data(), and look at it from several sides: the form of the sheets, rows that are named
 * by position, prices, and whether fish can be caught with the tackle on sale. Later tests build
 * on facts that earlier ones establish, such as the number of baits or that baits are known items,
 * so the first failure is often the one to look at.
 */
#include "Earnings.h"
#include "GameTables.h"

#include "engine/base/Text.h"

#include <algorithm>
#include <charconv>
#include <gtest/gtest.h>
#include <set>

using namespace tables;

namespace {

const GameTables& Data() {
    // The tables are read on the first call and then shared by all tests in the process. They are
    // const, so no test can change what another one sees.
    static const GameTables data(GAME_DATA);
    return data;
}

bool Contains(const std::string& text, const std::string& part) {
    return text.find(part) != std::string::npos;
}

std::string Family(const std::string& itemName) {
    // Without a hyphen, find gives npos and the whole name comes back. MarlinMaster-1 becomes
    // MarlinMaster, while Worm stays Worm.
    return itemName.substr(0, itemName.find('-'));
}

template <class Number>
bool IsNumber(const std::string& text) {
    Number number{};
    const auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), number);
    // The number has to fill the whole text. As an int, 12.5 is refused because reading stops at
    // the dot; empty text, leading spaces and values out of range are refused as well.
    return error == std::errc() && end == text.data() + text.size();
}

/// The reader takes the text as it is: a stray line feed would be a row with too few fields.
void ExpectCleanSheet(const Sheet& sheet) {
    SCOPED_TRACE(sheet.file);
    EXPECT_FALSE(Contains(sheet.text, "\r"));
    EXPECT_FALSE(sheet.text.ends_with('\n'));
    EXPECT_FALSE(sheet.text.starts_with("\xEF\xBB\xBF"));
    for (const auto& row : sheet.rows) {
        EXPECT_EQ(row.size(), sheet.header.size()) << row.front();
        for (const std::string& field : row) {
            EXPECT_FALSE(field.empty()) << row.front();
            EXPECT_EQ(field, engine::text::Trim(field)) << row.front();
        }
    }
}

} // namespace

TEST(EquipmentTables, HaveOnlyWhatTheirReaderUnderstands) {
    // Columns are recognised by their header. One that is neither listed here nor starts with Can
    // may hold any text, so a new number column has to be added to this map to be checked.
    const std::map<std::string, bool (*)(const std::string&)> columns = {
        {"Value", IsNumber<int>},           {"Pack", IsNumber<int>},
        {"Silver", IsNumber<int>},          {"Gold", IsNumber<double>},
        {"EscapeChance", IsNumber<double>}, {"WeightFactor", IsNumber<double>},
        {"NibbleFactor", IsNumber<double>}};
    for (const Sheet& sheet : Data().equipment) {
        ExpectCleanSheet(sheet);
        for (std::size_t column = 0; column < sheet.header.size(); ++column) {
            const auto isValid = columns.find(sheet.header[column]);
            for (const auto& row : sheet.rows) {
                const std::string& field = row[column];
                // Flags must be spelled exactly True or False; true or 1 would fail.
                const bool isFlag = sheet.header[column].starts_with("Can");
                EXPECT_TRUE(isValid == columns.end() || isValid->second(field))
                    << field << " in " << sheet.file;
                EXPECT_TRUE(!isFlag || field == "True" || field == "False") << field << " in " << sheet.file;
            }
        }
    }
}

// Packs, kits, quests and their texts name rows by position.
TEST(EquipmentTables, KeepTheRowsThatOthersNameByPosition) {
    // Rows count from 0 here, so {1, 5} means that the second float rod has the value 5. The value
    // atLeast is larger than each row listed beside it, and the ASSERT below stops the test before
    // a short table could be read past its end. An empty map asks only for the number of rows.
    const struct {
        Kind kind;
        std::size_t atLeast;
        std::map<int, int> values;
    } cases[] = {
        {Kind::FloatRods, 17, {{1, 5}, {3, 10}, {6, 20}, {8, 30}, {12, 50}}},
        {Kind::Reels, 13, {{1, 10}, {2, 20}, {6, 40}, {7, 55}, {9, 70}}},
        {Kind::Lines, 32, {{18, 5}, {8, 11}, {10, 20}, {12, 28}, {14, 50}}},
        {Kind::Baits, 22, {}},
        {Kind::ExclusiveRods, 1, {}},
    };
    for (const auto& expected : cases) {
        const auto items = Data().Of(expected.kind);
        ASSERT_GE(items.size(), expected.atLeast);
        for (const auto& [row, value] : expected.values)
            EXPECT_EQ(items[row].value, value) << items[row].name;
    }

    // For hooks, leashes and feeders, extra holds the escape chance as it is written in the table.
    // The comparison is between texts, so 0.50 would not pass for 0.5, and each of the three kinds
    // must have exactly these nine rows in this order.
    const std::vector<std::string> escapeChances = {"20", "15", "10", "5", "4", "3", "2", "1", "0.5"};
    for (Kind kind : {Kind::Hooks, Kind::Leashes, Kind::Feeders}) {
        std::vector<std::string> chances;
        for (const Item& item : Data().Of(kind))
            chances.push_back(item.extra);
        EXPECT_EQ(chances, escapeChances);
    }
    EXPECT_EQ(Data().Of(Kind::Baits)[3].name, "Greens") << "the tutorial points at the fourth bait";
}

TEST(EquipmentTables, HoldWhatANewPlayerOwnsAndGiftsGive) {
    // These are looked up by name, so the rows may move, but renaming an item or changing its
    // value breaks the match. A new player's rod, for example, must be a float rod of value 3.
    const std::map<std::string, std::pair<Kind, int>> start = {{"MarlinMaster-1", {Kind::FloatRods, 3}},
                                                               {"FinForce-1", {Kind::Reels, 5}},
                                                               {"DeepBlue-1", {Kind::Lines, 4}},
                                                               {"Razorfin-1", {Kind::Hooks, 5}},
                                                               {"Worm", {Kind::Baits, 25}}};
    for (const auto& [name, expected] : start) {
        const Item* item = Data().Find(name);
        ASSERT_TRUE(item) << name;
        EXPECT_EQ(std::pair(item->kind, item->value), expected) << name;
    }
    for (const char* gift : {"Beetle", "Grasshopper", "Clam", "Frog", "Crawfish neck", "Zyvets"}) {
        const Item* item = Data().Find(gift);
        EXPECT_TRUE(item && item->kind == Kind::Baits) << gift;
    }
}

TEST(EquipmentTables, NamesSayWhatTheGameReadsFromThem) {
    std::set<std::string> names;
    // Find looks items up by name alone, so a name may occur only once across all kinds, not just
    // within its own.
    for (const Item& item : Data().items)
        EXPECT_TRUE(names.insert(item.name).second) << item.name << " stands twice";

    // A lure's grade is read as the digit 2 or 3 anywhere in its name.
    for (const Item& lure : Data().Of(Kind::Lures)) {
        // The family is the part before the first hyphen, so digits may stand only after it. A
        // family named Spin3 would make even its first grade read as the third.
        EXPECT_EQ(Family(lure.name).find_first_of("0123456789"), std::string::npos) << lure.name;
        EXPECT_TRUE(Data().Find(FirstGrade(lure.name))) << lure.name;
        EXPECT_TRUE(Contains(lure.name, "-")) << lure.name;
    }
    // Baits and delicacies have no grades. A hyphen would make Family cut their names short, while
    // their translations are looked up by the full name.
    for (Kind kind : {Kind::Baits, Kind::Delicacies})
        for (const Item& bait : Data().Of(kind))
            EXPECT_FALSE(Contains(bait.name, "-")) << bait.name;

    std::vector<std::string> sizes;
    // The second word of the name is the size. The sizes must come in this order, and there must
    // be exactly three nets.
    for (const Item& net : Data().Of(Kind::Accessories)) {
        const auto words = engine::text::Split(net.name, ' ');
        ASSERT_EQ(words.size(), 2U) << net.name;
        sizes.push_back(words[1]);
    }
    EXPECT_EQ(sizes, (std::vector<std::string>{"Small", "Medium", "Large"}));

    for (const Item& rod : Data().Of(Kind::ExclusiveRods)) {
        const bool isDeep = Contains(rod.name, "Deep");
        // The order of these questions matters. Rod decides first, then Spin counts only without
        // Deep, so a name with both Spin and Deep gives a bottom rod. Whatever is left over also
        // becomes bottom, and the check on isDeep below catches names that contain none of the
        // three words.
        const char* type = Contains(rod.name, "Rod")               ? "float"
                           : Contains(rod.name, "Spin") && !isDeep ? "spinning"
                                                                   : "bottom";
        EXPECT_EQ(rod.extra, type) << rod.name;
        EXPECT_TRUE(isDeep || std::string(type) != "bottom") << rod.name;
    }
}

// An item shows the first picture whose name is a part of its own name.
TEST(EquipmentTables, NoItemBorrowsThePictureOfAnother) {
    std::set<std::string> pictures = {"fishing", "leash", "feeder",       "earthw", "recipe",   "screw",
                                      "giftbox", "maps",  "encyclopedia", "quest",  "bank",     "newspaper",
                                      "badge",   "coin",  "competition",  "people", "settings", "snowflake"};
    std::set<std::string> families;
    // Accessories are left out because their pictures go by the size in their name, which joins
    // the list below as small, medium and large.
    for (const Item& item : Data().items)
        if (item.kind != Kind::Accessories)
            families.insert(engine::text::ToLower(Family(item.name)));
    pictures.insert(families.begin(), families.end());
    for (const char* size : {"small", "medium", "large"})
        pictures.insert(size);
    // A family may contain its own picture name but no other. A family called CoinPerch would
    // fail, because it contains coin and could show that picture instead of its own.
    for (const std::string& family : families)
        for (const std::string& picture : pictures)
            EXPECT_TRUE(family == picture || !Contains(family, picture)) << family << " shows " << picture;
}

TEST(EquipmentTables, BetterTackleCostsMore) {
    // Each row is compared with the one before it, so these tables must be sorted from cheap to
    // dear. The price has to rise at every step, while the value may stay the same. Lines are not
    // listed, as their rows do not follow strength: row 8 holds 11 and row 18 only 5.
    for (Kind kind : {Kind::FloatRods, Kind::SpinningRods, Kind::BottomRods, Kind::Reels, Kind::Accessories,
                      Kind::Hooks, Kind::Leashes, Kind::Feeders}) {
        const auto items = Data().Of(kind);
        for (std::size_t i = 1; i < items.size(); ++i) {
            EXPECT_GT(items[i].silver, items[i - 1].silver) << items[i].name;
            EXPECT_GE(items[i].value, items[i - 1].value) << items[i].name;
        }
    }
    for (const Item& item : Data().items) {
        const bool isExclusive = item.kind == Kind::ExclusiveRods || item.kind == Kind::ExclusiveReels;
        // A silver price of -1 marks an item that is sold for gold only. The comparison works both
        // ways: an exclusive item must have it, and no other item may.
        EXPECT_EQ(item.silver == -1, isExclusive) << item.name;
        EXPECT_TRUE(isExclusive || item.silver > 0) << item.name;
        EXPECT_GT(item.gold, 0) << item.name;
        EXPECT_GT(item.value, 0) << item.name;
    }
}

// An item that another of its kind beats in strength and price is a trap for whoever buys it.
TEST(EquipmentTables, NothingIsWeakerAndDearerThanAnother) {
    std::map<std::string, std::vector<Item>> kinds{{"float", Data().Of(Kind::FloatRods)},
                                                   {"spinning", Data().Of(Kind::SpinningRods)},
                                                   {"bottom", Data().Of(Kind::BottomRods)},
                                                   {"reel", Data().Of(Kind::Reels)},
                                                   {"line", Data().Of(Kind::Lines)}};
    // Exclusive items compete with the ordinary ones of their type. For rods extra holds that
    // type, and at() throws if it is not one of the keys above.
    for (const Item& rod : Data().Of(Kind::ExclusiveRods))
        kinds.at(rod.extra).push_back(rod);
    for (const Item& reel : Data().Of(Kind::ExclusiveReels))
        kinds.at("reel").push_back(reel);
    for (const auto& [kind, items] : kinds)
        for (const Item& item : items)
            for (const Item& other : items) {
                const bool isForGold = item.silver == -1;
                const double price = isForGold ? item.gold : item.silver;
                const double others = isForGold ? other.gold : other.silver;
                // To beat an item, another must be no weaker and no dearer, and better in at least
                // one of the two. A rod of value 10 for 500 is beaten by one of value 12 for 500
                // or of value 10 for 450, but not by value 12 for 600. An item therefore never
                // beats itself. In a comparison by silver, others >= 0 leaves out the exclusive
                // items with their -1.
                const bool isBeaten = others >= 0 && other.value >= item.value && others <= price &&
                                      (other.value > item.value || others < price);
                EXPECT_FALSE(isBeaten) << other.name << " beats " << item.name;
            }
}

TEST(FishTable, HasTheSpeciesInTheirPlaces) {
    const Sheet& sheet = Data().fishTable;
    ExpectCleanSheet(sheet);
    // These two checks guard the fixed positions below: place 260 is read as rows[259], and the
    // price in row[4] needs five columns.
    ASSERT_GE(sheet.rows.size(), 260U);
    ASSERT_GE(sheet.header.size(), 5U);
    // Row numbers count the header: the English names of the game are bound to them.
    const std::map<int, std::string> places = {{1, "Аю"},       {66, "Жерех"}, {103, "Лещ"},
                                               {171, "Плотва"}, {205, "Сом"},  {260, "Лягушка"}};
    for (const auto& [row, name] : places)
        EXPECT_EQ(sheet.rows[row - 1][0], name);

    const std::set<std::string> catfish = {"Sheatfish", "Long-whiskered catfish", "North American catfish"};
    std::set<std::string> names;
    for (const auto& row : sheet.rows) {
        // Names are compared in lower case, so two that differ only in capitals count as the same.
        const std::string name = engine::text::ToLower(row[0]);
        EXPECT_TRUE(names.insert(name).second) << name << " stands twice";
        // Titles and achievements count crayfish, pike and catfish by these letters.
        EXPECT_EQ(Contains(name, "рак"), row[2] == "Crayfish") << name;
        EXPECT_EQ(Contains(name, "щука"), row[2] == "Pikes") << name;
        EXPECT_EQ(Contains(name, "сом"), catfish.contains(row[2])) << name;
        // The ASSERT comes first because std::stof would throw on text that is no number.
        ASSERT_TRUE(IsNumber<float>(row[4])) << name;
        EXPECT_GE(OrderPrice(std::stof(row[4])), 10) << name;
    }
}

TEST(Species, AreCompleteAndTakeBaitsThatAreSold) {
    const auto& species = Data().species;
    ASSERT_EQ(species.size(), Data().fishTable.rows.size());
    for (std::size_t i = 0; i < species.size(); ++i) {
        const Species& fish = species[i];
        SCOPED_TRACE(fish.name);
        // Species and table rows must stand in the same order, not just be equal in number.
        EXPECT_EQ(fish.name, Data().fishTable.rows[i][0]);
        EXPECT_GT(fish.lightest, 0);
        EXPECT_LT(fish.lightest, fish.heaviest);
        ASSERT_EQ(fish.activity.size(), 4U);
        for (double activity : fish.activity)
            EXPECT_TRUE(activity >= 0 && activity <= 100);
        // Each further depth would count as a miss at the others and slow every bite down.
        ASSERT_EQ(fish.depths.size(), 4U);
        // Exactly one of the four depths may be set; none at all fails too.
        EXPECT_EQ(std::ranges::count(fish.depths, true), 1);
        EXPECT_FALSE(fish.baits.empty());
        for (const std::string& bait : fish.baits) {
            const Item* item = Data().Find(bait);
            EXPECT_TRUE(item && (item->kind == Kind::Baits || item->kind == Kind::Delicacies ||
                                 item->kind == Kind::Lures))
                << bait;
            // Fish name lures by their first grade only. A higher grade in this list fails, even
            // though it is an item that can be bought.
            EXPECT_EQ(bait, FirstGrade(bait));
        }
    }
}

TEST(Spots, AreTheWorldsThirtyThree) {
    const std::vector<std::string> names = {"Old lake",
                                            "Hilly shore",
                                            "Catfish place",
                                            "Silent backwater",
                                            "Green paradise",
                                            "Place under the tree",
                                            "Serenity Springs",
                                            "Childhood place",
                                            "By the bridge",
                                            "Cliff",
                                            "Bay",
                                            "Beginning of the forest",
                                            "Blue lake",
                                            "Village pond",
                                            "Local bay",
                                            "Pine forest",
                                            "Yellow forest",
                                            "Lilies",
                                            "Frosty Paradise",
                                            "Snow Lake",
                                            "Crystal Cove",
                                            "Foggy Depths",
                                            "Dead Backwater",
                                            "Abandoned Marsh",
                                            "Maple Backwater",
                                            "Chapel Reach",
                                            "Farmstead Calm",
                                            "Kovylinnaya Calm",
                                            "Sandy Reach",
                                            "Island Backwater",
                                            "Liana Channel",
                                            "Mirror Lagoon",
                                            "Reed Floodplain"};
    ASSERT_EQ(Data().spots.size(), names.size());
    for (std::size_t i = 0; i < names.size(); ++i) {
        const Spot& spot = Data().spots[i];
        // Three spots follow one another for each base; bases count from 0 and locations from 1.
        // Green paradise at i = 4 must be base 1, location 2, and the last spot at i = 32 base 10,
        // location 3. A spot inserted in the middle would shift all that come after it.
        EXPECT_EQ(std::tuple(spot.base, spot.location, spot.name), std::tuple(i / 3, i % 3 + 1, names[i]));
        std::set<std::string> species;
        for (const SpotFish& fish : spot.fish) {
            EXPECT_TRUE(species.insert(fish.species.name).second) << spot.name << ": " << fish.species.name;
            EXPECT_GT(fish.quantity, 0);
            // The Species test checks the weights in the general list; this checks them on the
            // fish as the spot holds it.
            EXPECT_LT(fish.species.lightest, fish.species.heaviest);
        }
    }
    // An entry with local weights must name a fish that lives in at least one spot of that base.
    // This finds misspelled names and entries left behind when a fish moves elsewhere.
    for (const engine::Json& base : Data().spotsFile.at("LocalWeights"))
        for (const auto& [name, weight] : base.at("Fishes").items())
            EXPECT_TRUE(std::ranges::any_of(Data().spots,
                                            [&, &name = name](const Spot& spot) {
                                                return spot.base == base.at("BaseId") &&
                                                       std::ranges::any_of(spot.fish, [&](const SpotFish& f) {
                                                           return f.species.name == name;
                                                       });
                                            }))
                << name << " does not live at base " << base.at("BaseId");
}

// Daily quests ask for a dozen of any species of the base, and orders for any species at all.
TEST(Spots, EverySpeciesCanBeCaughtOnPurpose) {
    constexpr double kLeastShare = 0.07;
    std::set<std::string> everywhere;
    std::map<std::pair<int, std::string>, double> best;
    for (const Spot& spot : Data().spots) {
        for (const SpotFish& fish : spot.fish) {
            everywhere.insert(fish.species.name);
            // The entry starts at 0 and keeps the best share over all spots of the base and all
            // baits of the fish. With shares of 0.03 and 0.09 the fish passes, because one good
            // place with the right bait is enough.
            double& share = best[{spot.base, fish.species.name}];
            for (const std::string& bait : fish.species.baits)
                share = std::max(share, spot.Share(fish.species.name, bait));
        }
    }
    for (const auto& [where, share] : best)
        EXPECT_GE(share, kLeastShare) << where.second << " at base " << where.first;
    // A fish that lives in no spot has no entry in best, so the loop above cannot notice it.
    for (const Species& fish : Data().species)
        EXPECT_TRUE(everywhere.contains(fish.name)) << fish.name << " lives nowhere";
}

TEST(Spots, HaveBitesForEveryRodAndEveryQuestBait) {
    const auto bites = [](const Spot& spot, const Item& bait) {
        return std::ranges::any_of(spot.fish, [&](const SpotFish& f) { return f.species.Takes(bait.name); });
    };
    const auto baits = Data().Of(Kind::Baits);
    const auto lures = Data().Of(Kind::Lures);
    for (const Spot& spot : Data().spots) {
        EXPECT_TRUE(std::ranges::any_of(lures, [&](const Item& lure) { return bites(spot, lure); }))
            << spot.name;
        // The worm has to be the first row of the baits, because it is taken from there by
        // position.
        EXPECT_TRUE(bites(spot, baits.front())) << spot.name << ": nothing takes a worm";
    }
    // The shop, the daily gift and the quests hand these out everywhere.
    constexpr int kQuestBaits = 22;
    for (const Spot& spot : Data().spots)
        for (int i = 0; i < kQuestBaits; ++i)
            EXPECT_TRUE(bites(spot, baits[i])) << spot.name << ": nothing takes " << baits[i].name;
}

// A lure is taken once a minute: it pays only with fish that are mostly large, and that nobody gets on a
// worm.
TEST(Spots, EveryBaseHasATrophyForLuresAlone) {
    std::set<int> bases;
    for (const Spot& spot : Data().spots)
        for (const SpotFish& fish : spot.fish) {
            const bool isForLures = std::ranges::all_of(fish.species.baits, [](const std::string& bait) {
                return Data().Find(bait)->kind == Kind::Lures;
            });
            // A fish of size 200 or more must take nothing but lures, and any other fish may reach
            // 150 at most. Sizes from 151 to 199 therefore fail for every fish, whatever it takes.
            if (isForLures && fish.size >= 200)
                bases.insert(spot.base);
            else
                EXPECT_LE(fish.size, 150) << fish.species.name << " makes bait fishing too rich";
        }
    // With three spots to a base, the 33 spots make 11 bases, and each needs at least one such
    // fish.
    EXPECT_EQ(bases.size(), 11U);
}

/// With the tackle that one has by then. A lure brings a bite a minute, so each has to be worth the wait.
TEST(Spots, LuresPayAtLeastHalfOfWhatTheFloatDoes) {
    // The stages follow the strength of the tackle rather than the numbers of the bases: base 5
    // comes right after base 0. A rod renamed in the tables has to be renamed here as well.
    const struct {
        int base;
        const char* floatRod;
        const char* spinningRod;
    } kStages[] = {{0, "MarlinMaster-1", "SwiftPerch-1"}, {5, "MarlinMaster-2", "SwiftPerch-2"},
                   {1, "MarlinMaster-3", "SwiftPerch-4"}, {2, "MarlinMaster-4", "SwiftPerch-3"},
                   {3, "ReedWhisper-1", "PikeStriker-1"}, {8, "ReedWhisper-2", "PikeStriker-2"},
                   {4, "ReedWhisper-4", "PikeStriker-3"}, {9, "SilverHeron-3", "AspHunter-2"},
                   {10, "RiverCrown-3", "WolfCurrent-1"}};
    const auto silver = [](int base, Kind kind, const std::string& name) {
        const auto rods = Data().Of(kind);
        const auto rod = std::ranges::find(rods, name, &Item::name);
        // Silver is named twice for two purposes: first to choose the best place at the base, then
        // to measure what that place brings in an hour. If the float rod earns 1000 there, the
        // spinning rod has to earn more than 500.
        return BestPlace(Data(), base, MatchedTackle(Data(), *rod), &Yield::silver)
            .yield.PerHour(&Yield::silver);
    };
    for (const auto& stage : kStages)
        EXPECT_GT(silver(stage.base, Kind::SpinningRods, stage.spinningRod),
                  0.5 * silver(stage.base, Kind::FloatRods, stage.floatRod))
            << "base " << stage.base;
}

TEST(Spots, TheFirstBaseSuitsABeginner) {
    std::set<std::string> firstOrders = {"Лещ", "Окунь речной", "Сом", "Жерех"};
    for (const Spot& spot : Data().spots) {
        if (spot.base != 0)
            continue;
        double bites = 0;
        double landed = 0;
        for (const SpotFish& fish : spot.fish) {
            // The order counts as possible as soon as the fish lives in any spot of the first
            // base. It is struck off before the question about worms, so it may need another bait.
            firstOrders.erase(fish.species.name);
            if (!fish.species.Takes("Worm"))
                continue;
            bites += fish.quantity;
            // A fish counts as landed only if even its heaviest specimen is within the value of
            // the starting rod, which is 3. With 100 worm bites in a spot, more than 90 must be of
            // such fish. A spot without worm bites fails too, since 0 is not greater than 0.
            landed += fish.species.heaviest <= Data().Find("MarlinMaster-1")->value ? fish.quantity : 0;
        }
        EXPECT_GT(landed, 0.9 * bites) << spot.name;
    }
    EXPECT_TRUE(firstOrders.empty()) << "a new player's order cannot be filled: " << *firstOrders.begin();
}

TEST(Names, AreThereInAllNineLanguages) {
    std::set<std::string> keys;
    const std::string text = ReadText(GAME_DATA "/texts/names.txt");
    EXPECT_FALSE(Contains(text, "\r"));
    for (const std::string& line : engine::text::Split(text, '\n')) {
        if (line.empty())
            continue;
        const auto fields = engine::text::Split(line, '@');
        // A line holds the key and its nine translations, separated by @, which makes ten fields.
        EXPECT_EQ(fields.size(), 10U) << line;
        EXPECT_TRUE(keys.insert(fields[0]).second) << fields[0] << " stands twice";
        for (const std::string& field : fields)
            EXPECT_TRUE(!field.empty() && field == engine::text::Trim(field)) << line;
    }

    // Lures are translated by family, so one line serves all grades, while baits, delicacies and
    // accessories need their full names. Rods, reels and the other kinds of tackle are not
    // required here. A new fish, spot, bait or lure family needs its line in the names file, or
    // this test fails.
    std::vector<std::string> needed;
    for (const Species& fish : Data().species)
        needed.push_back(fish.name);
    for (const Item& item : Data().items) {
        if (item.kind == Kind::Lures)
            needed.push_back(Family(item.name));
        if (item.kind == Kind::Baits || item.kind == Kind::Delicacies || item.kind == Kind::Accessories)
            needed.push_back(item.name);
    }
    for (const Spot& spot : Data().spots)
        needed.push_back(spot.name);
    for (const char* base :
         {"Rookie place", "Green house", "Mushroom house", "Horizon", "3 lakes", "Backwater", "Winter's Tale",
          "Quiet Bay", "Valley of Reflections", "Steppe Oasis", "Jungle Lowland"})
        needed.push_back(base);
    for (const std::string& name : needed)
        EXPECT_TRUE(keys.contains(name)) << name;
}

TEST(RemoteConfiguration, IsAFlatListOfTexts) {
    const auto config = engine::Json::parse(ReadText(GAME_DATA "/tables/remote-config.json"));
    for (const auto& [key, value] : config.items())
        EXPECT_TRUE(value.is_string()) << key;
    // The value must be the text 0.1; a JSON number 0.1 would not be equal to it.
    EXPECT_EQ(config.at("fishStrMul"), "0.1");
}
