#pragma once

#include <string>
#include <vector>

namespace game {

/// The names of all species and what an order pays for them. A species' index is its row here, from 1; row 0
/// is the heading.
class FishTable {
public:
    FishTable() = default;
    /// Comma-separated lines. A line that is too short ends the table and is logged.
    explicit FishTable(const std::string& text);

    [[nodiscard]] int Rows() const { return static_cast<int>(rows_.size()); }
    /// Empty outside the table.
    [[nodiscard]] const std::string& RussianName(int row) const;
    [[nodiscard]] const std::string& EnglishName(int row) const;
    /// What an order's price is made from.
    [[nodiscard]] float OrderValue(int row) const;
    /// -1 when there is none.
    [[nodiscard]] int Find(const std::string& russianName) const;

    /// By index minus 1.
    static const std::vector<std::string>& EnglishNames();

private:
    struct Row {
        std::string name;
        float orderValue = 0;
    };
    std::vector<Row> rows_;
};

} // namespace game
