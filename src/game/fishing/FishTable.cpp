/*
 * Reads the species table from comma-separated text and answers by row number, or by Russian name
 * through `Find`. Rows outside the table give an empty name or 0 instead of an error.
 */
#include "game/fishing/FishTable.h"

#include "engine/base/Culture.h"
#include "game/core/Utils.h"

#include <algorithm>

namespace game {

namespace {

constexpr std::size_t kNameColumn = 0;
constexpr std::size_t kOrderColumn = 4;

// The name getters return references, so their empty answer must be an object that outlives the
// call.
const std::string kNone;

} // namespace

FishTable::FishTable(const std::string& text) {
    const auto grid = Utils::ConvertCSVToArray(text);
    // Without the order column the table stays empty.
    if (!grid || grid->Columns() <= kOrderColumn)
        return;
    // The heading is kept as row 0, so that a row's number equals the species' index. An order
    // value that isn't a number becomes 0.
    for (std::size_t row = 0; row < grid->Rows(); ++row)
        rows_.push_back({grid->At(row, kNameColumn),
                         engine::Culture::ParseFloat(grid->At(row, kOrderColumn)).value_or(0)});
}

const std::string& FishTable::RussianName(int row) const {
    return row >= 0 && row < Rows() ? rows_[static_cast<std::size_t>(row)].name : kNone;
}

const std::string& FishTable::EnglishName(int row) const {
    const auto& names = EnglishNames();
    // This list has no heading, so row 1 is element 0.
    return row >= 1 && row <= static_cast<int>(names.size()) ? names[static_cast<std::size_t>(row - 1)]
                                                             : kNone;
}

float FishTable::OrderValue(int row) const {
    return row >= 0 && row < Rows() ? rows_[static_cast<std::size_t>(row)].orderValue : 0;
}

int FishTable::Find(const std::string& russianName) const {
    const auto found =
        std::find_if(rows_.begin(), rows_.end(), [&](const Row& row) { return row.name == russianName; });
    return found == rows_.end() ? -1 : static_cast<int>(found - rows_.begin());
}

} // namespace game
