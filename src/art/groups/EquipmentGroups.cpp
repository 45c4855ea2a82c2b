/*
 * Turns the rows of the equipment tables into named drawings and packs them into two groups,
 * tackle and baits. Most styles follow from a name's family and its place within that family,
 * while keep nets go by their row and plain baits by their name. The Add functions append to one
 * list of items, which GroupOf then sorts for the game's lookup. Nothing is drawn while the groups
 * are built: an item holds a closure with copies of what it needs, and the picture is made when
 * that is called. DrawItem searches the same groups by exact name.
 */
#include "art/groups/EquipmentGroups.h"

#include "art/fish/FishSpecies.h"
#include "art/groups/Tables.h"
#include "art/tackle/Baits.h"
#include "art/tackle/Lures.h"

#include <algorithm>
#include <map>
#include <stdexcept>

namespace art {

namespace {

struct Item {
    std::string name;
    Drawing draw;
};

// The family number counts from firstFamily: the first family of spinning rods takes colours 2,
// the next one 3, unless a word in the name decides otherwise.
struct TackleTable {
    const char* file;
    TackleKind kind;
    int firstFamily; // neighbouring tables start with different colours
};

constexpr TackleTable kTackleTables[] = {
    {"equipment/00-float-rods.csv", TackleKind::FloatRod, 0},
    {"equipment/01-spinning-rods.csv", TackleKind::SpinningRod, 2},
    {"equipment/02-bottom-rods.csv", TackleKind::BottomRod, 4},
    {"equipment/03-reels.csv", TackleKind::SpinningReel, 1},
    {"equipment/04-lines.csv", TackleKind::LineSpool, 4},
    {"equipment/05-hooks.csv", TackleKind::Hook, 0},
    {"equipment/06-leashes.csv", TackleKind::Leader, 1},
    {"equipment/07-feeders.csv", TackleKind::Feeder, 5},
    {"equipment/13-exclusive-reels.csv", TackleKind::BaitcastingReel, 2},
};

// Calls `visit` with each name, the number of its family and its place within the family from 0 to 1.
template <typename Visit>
void ForEachInFamily(const std::vector<std::string>& names, Visit visit) {
    // The map alone would give the families in alphabetical order, so this list keeps the order in
    // which they first appear, and with it their numbers. A new family in the middle of a table
    // therefore shifts the colours of those after it.
    std::vector<std::string> families;
    std::map<std::string, std::vector<std::string>> members;
    for (const std::string& name : names) {
        std::vector<std::string>& family = members[FamilyOf(name)];
        if (family.empty()) {
            families.push_back(FamilyOf(name));
        }
        family.push_back(name);
    }
    for (std::size_t number = 0; number < families.size(); ++number) {
        const std::vector<std::string>& family = members[families[number]];
        for (std::size_t i = 0; i < family.size(); ++i) {
            // The place comes from the order of the rows, not from the grade in the name: three
            // members get 0, 0.5 and 1. A lone member counts as the best, which also avoids
            // dividing by zero.
            visit(family[i], int(number), family.size() == 1 ? 1.0 : double(i) / double(family.size() - 1));
        }
    }
}

// Families whose name speaks of a colour have it.
int ColoursOf(const std::string& name, int otherwise) {
    struct Hint {
        const char* word;
        int family;
    };
    constexpr Hint kHints[] = {{"Blue", 1}, {"Silver", 8}, {"Steel", 8}, {"Iron", 8},  {"Reed", 0},
                               {"Oak", 6},  {"Ember", 2},  {"Mud", 6},   {"Storm", 4}, {"Clear", 5}};
    // The first hint that fits wins, so a name with both "Blue" and "Steel" gets family 1. Upper
    // and lower case matter.
    for (const auto& [word, family] : kHints) {
        if (name.find(word) != std::string::npos) {
            return family;
        }
    }
    return otherwise;
}

std::vector<std::string> NamesIn(const char* file, std::size_t column) {
    std::vector<std::string> names;
    for (const std::vector<std::string>& row : ReadTable(file)) {
        // at() throws for a row that is too short, and a blank line in the table gives such a row.
        names.push_back(row.at(column));
    }
    return names;
}

void AddTackle(std::vector<Item>& items) {
    for (const TackleTable& table : kTackleTables) {
        ForEachInFamily(NamesIn(table.file, 0), [&](const std::string& name, int family, double quality) {
            TackleStyle style = StyleFor(ColoursOf(name, table.firstFamily + family), quality);
            if (table.kind == TackleKind::LineSpool) { // there are many: the line itself tells them apart
                style.second = Mix(Lighter(style.main, 0.65), 0xf8a81c, quality);
            }
            // The style is copied into the closure, because the drawing is made long after this
            // loop has ended.
            items.push_back({name, [kind = table.kind, style] { return DrawTackle(kind, style); }});
        });
    }
}

// The name tells the kind of an exclusive rod.
TackleKind RodKindOf(const std::string& name) {
    return name.find("Spin") != std::string::npos   ? TackleKind::SpinningRod
           : name.find("Deep") != std::string::npos ? TackleKind::BottomRod
                                                    : TackleKind::FloatRod;
}

// Exclusive rods look like the best of all others, each in colours of its own.
void AddExclusiveRods(std::vector<Item>& items) {
    ForEachInFamily(NamesIn("equipment/12-exclusive-rods.csv", 0), [&](const std::string& name, int family,
                                                                       double quality) {
        // Quality runs from 0.75 to 1 here, so even the first rod of a family looks costly.
        TackleStyle style = StyleFor(ColoursOf(name, family + 1), 0.75 + 0.25 * quality);
        style.second = 0xf4c440;
        // The accent follows the number of the family and ignores the hints, so two families with
        // the same colour word still differ.
        style.accent = Lighter(StyleFor(family + 1, 0.4).main, 0.3);
        items.push_back({name, [kind = RodKindOf(name), style] { return DrawTackle(kind, style); }});
    });
}

// Keep nets are asked for by their size, the part of the name after the blank.
void AddKeepNets(std::vector<Item>& items) {
    const std::vector<std::string> names = NamesIn("equipment/11-accessories.csv", 0);
    for (std::size_t i = 0; i < names.size(); ++i) {
        const TackleStyle style = StyleFor(int(i), double(i) / double(names.size()));
        // For a name without a blank, find gives npos, and npos + 1 wraps round to 0, which keeps
        // the whole name.
        items.push_back({names[i].substr(names[i].find(' ') + 1),
                         [style] { return DrawTackle(TackleKind::KeepNet, style); }});
    }
}

void AddBaits(std::vector<Item>& items) {
    for (const char* file : {"equipment/08-baits.csv", "equipment/09-delicacies.csv"}) {
        for (const std::string& name : NamesIn(file, 1)) {
            items.push_back({name, [name] { return DrawBait(name); }});
        }
    }
    std::map<std::string, Drawing> families; // screens also ask for a lure without its grade
    ForEachInFamily(NamesIn("equipment/10-spinning-baits.csv", 1),
                    [&](const std::string& name, int family, double quality) {
                        // A lure changes its colours with its grade too: in a family of three,
                        // quality 0, 0.5 and 1 add 0, 3 and 6 to the family's number, and the
                        // variants become 0, 1 and 3.
                        TackleStyle style = StyleFor(family + int(quality * 6), 0.3 + 0.4 * quality);
                        style.variant = int(quality * 3);
                        Drawing draw = [kind = FamilyOf(name), style] { return DrawLure(kind, style); };
                        // emplace keeps the first entry, so the name without a grade shows the
                        // first lure of its family. It must copy the drawing before the next line
                        // moves it away.
                        families.emplace(FamilyOf(name), draw);
                        items.push_back({name, std::move(draw)});
                    });
    for (const auto& [name, draw] : families) {
        items.push_back({name, draw});
    }
    // An icon. It belongs here, behind the "Crawfish neck", which would get this picture otherwise.
    items.push_back({"crawfish", [] { return FindFishByRussianName("Рак американский болотный")->Draw(); }});
}

Group GroupOf(std::string label, std::vector<Item> items) {
    // A name that is part of another one is shorter and so ends up behind it. Names of equal
    // length keep the order in which they were added.
    std::stable_sort(items.begin(), items.end(),
                     [](const Item& a, const Item& b) { return a.name.size() > b.name.size(); });
    Group group{std::move(label), {}};
    for (Item& item : items) {
        group.sprites.push_back({std::move(item.name), std::move(item.draw)});
    }
    return group;
}

} // namespace

std::vector<Group> EquipmentGroups() {
    std::vector<Item> tackle;
    AddTackle(tackle);
    AddExclusiveRods(tackle);
    AddKeepNets(tackle);
    std::vector<Item> baits;
    AddBaits(baits);
    return {GroupOf("EquipmentSprites", std::move(tackle)),
            GroupOf("EquipmentSpritesBaits", std::move(baits))};
}

SvgDrawing DrawItem(const std::string& name) {
    // Built on the first call and kept, since building reads all the tables. The picture itself is
    // drawn anew at each call.
    static const std::vector<Group> kGroups = EquipmentGroups();
    for (const Group& group : kGroups) {
        for (const Sprite& sprite : group.sprites) {
            if (sprite.name == name) {
                // The get cannot fail, as GroupOf stores nothing but a Drawing.
                return std::get<Drawing>(sprite.picture)();
            }
        }
    }
    throw std::out_of_range("no item " + name);
}

} // namespace art
