/*
 * Reads the game's tables from the folder GAME_TABLES, afresh at each call, and knows how the
 * names of items are built.
 */
#include "art/groups/Tables.h"

#include <nlohmann/json.hpp>

#include <fstream>
#include <sstream>
#include <stdexcept>

namespace art {

Rows ReadTable(const std::filesystem::path& file) {
    std::ifstream text(std::filesystem::path(GAME_TABLES) / file);
    std::string line;
    if (!std::getline(text, line)) {
        throw std::runtime_error("cannot read " + file.string());
    }
    Rows rows;
    // Fields are split at every comma, without regard to quotes. A blank line gives an empty row,
    // and an empty field at the very end of a line is dropped.
    while (std::getline(text, line)) {
        std::istringstream fields(line);
        std::vector<std::string>& row = rows.emplace_back();
        for (std::string field; std::getline(fields, field, ',');) {
            row.push_back(field);
        }
    }
    return rows;
}

std::set<std::string> SpeciesOfBase(int base) {
    std::ifstream text(std::filesystem::path(GAME_TABLES) / "spots.json");
    const auto table = nlohmann::json::parse(text);
    std::set<std::string> species;
    for (const auto& spot : table.at("Spots")) {
        if (spot.at("BaseId") == base) {
            for (const auto& fish : spot.at("FishSettings")) {
                species.insert(fish.at("Name").get<std::string>());
            }
        }
    }
    return species;
}

std::string FamilyOf(const std::string& itemName) {
    // Without a dash, find gives npos and the whole name is the family.
    return itemName.substr(0, itemName.find('-'));
}

} // namespace art
