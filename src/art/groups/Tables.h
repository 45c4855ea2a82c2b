#pragma once

#include <filesystem>
#include <set>
#include <string>
#include <vector>

namespace art {

/// The game's own tables: comma-separated, with a header line.
using Rows = std::vector<std::vector<std::string>>;

/// The lines after the header. Throws when there is no such file.
Rows ReadTable(const std::filesystem::path& file);

/// The Russian names of all species that live at a base.
std::set<std::string> SpeciesOfBase(int base);

/// The name without its grade: "FinForce" for "FinForce-3".
std::string FamilyOf(const std::string& itemName);

} // namespace art
