/*
 * Reads the equipment CSV files into lists of shop items and finds items in them by name. A file's
 * position among the CSV files decides both its column layout and its list, so the order of the
 * names matters. Two bait files share one list, which makes 13 lists out of 14 files. Rows that
 * can't be read are logged and left out. The lookups return pointers into the lists, which hold
 * only until the tables are read again.
 */
#include "game/core/EquipmentTables.h"

#include "engine/base/Files.h"
#include "engine/base/Log.h"
#include "engine/base/Text.h"
#include "game/core/Utils.h"

#include <charconv>

namespace game {
namespace {

constexpr const char* kEquipmentFolder = "tables/equipment";
constexpr int kFiles = 14;
constexpr int kSecondBaitFile = 9; // continues the list of the one before

enum class RowFormat { Base, BaseWithRodTypes, Hook, Bait };

// Goes by the number of the file, not of the list: after file 9 joins the list of file 8, file 10
// fills list 9 and file 12 fills list 11.
RowFormat FormatOf(int file) {
    if (file >= 5 && file <= 7)
        return RowFormat::Hook;
    if (file >= 8 && file <= 10)
        return RowFormat::Bait;
    return file == 12 ? RowFormat::BaseWithRodTypes : RowFormat::Base;
}

/// Reads the fields of one row; remembers whether all of them could be read.
class RowReader {
public:
    RowReader(const TextGrid& grid, std::size_t row) : grid_(grid), row_(row) {}

    std::string Text(std::size_t column) {
        if (column < grid_.Columns())
            return grid_.At(row_, column);
        // A missing column spoils the row but doesn't stop the reading; the caller checks `IsGood`
        // once at the end.
        isGood_ = false;
        return {};
    }
    // The whole trimmed text must be a number: "12" passes, while "", "12a" and, for an int, "3.5"
    // mark the row as bad.
    template <typename T>
    T Number(std::size_t column) {
        const std::string text = engine::text::Trim(Text(column));
        T value{};
        const char* end = text.data() + text.size();
        if (text.empty() || std::from_chars(text.data(), end, value).ptr != end)
            isGood_ = false;
        return value;
    }
    bool Bool(std::size_t column) {
        // Case and outer spaces don't matter, so " TRUE" counts as true; any other word marks the
        // row as bad.
        const std::string text = engine::text::ToLower(engine::text::Trim(Text(column)));
        if (text != "true" && text != "false")
            isGood_ = false;
        return text == "true";
    }
    [[nodiscard]] bool IsGood() const { return isGood_; }

private:
    const TextGrid& grid_;
    std::size_t row_;
    bool isGood_ = true;
};

ShopValuesData ReadRow(RowReader& row, RowFormat format) {
    ShopValuesData item;
    // Shifts the common columns by one for baits: the name is in column 1 and the gold price in 4,
    // against 0 and 3 elsewhere. The columns read below are therefore counted from the start of
    // the row.
    const std::size_t first = format == RowFormat::Bait ? 1 : 0; // baits have a number in front
    item.Name = item.NameView = row.Text(first);
    item.ChangedValue = row.Number<int>(first + 1);
    item.Price = row.Number<int>(first + 2);
    item.PriceGold = row.Number<float>(first + 3);
    if (format == RowFormat::Hook)
        item.Description = row.Text(4);
    if (format == RowFormat::BaseWithRodTypes)
        item.RodTypes = row.Text(4);
    if (format == RowFormat::Bait) {
        item.RodTypes = row.Text(5);
        item.IsCanCraft = row.Bool(6);
        item.IsCanMake = row.Bool(7);
        item.FishWeightMultiplier = row.Number<float>(8);
        item.FishNibbleMultiplier = row.Number<float>(9);
    }
    return item;
}

} // namespace

std::vector<ShopValuesData> EquipmentTables::ReadTable(const std::string& csv, int file) {
    std::vector<ShopValuesData> items;
    const auto grid = Utils::ConvertCSVToArray(csv);
    for (std::size_t i = 1; grid && i < grid->Rows(); ++i) { // the first line names the columns
        RowReader row(*grid, i);
        auto item = ReadRow(row, FormatOf(file));
        if (row.IsGood())
            items.push_back(std::move(item));
        else
            engine::Log::Error("Line " + std::to_string(i + 1) + " of equipment table " +
                               std::to_string(file) + " can't be read");
    }
    return items;
}

void EquipmentTables::GetEquipmentTablesV2(const engine::Files& files) {
    // Reading again replaces everything, so item pointers handed out earlier must not be kept.
    EquipmentTablesV2.clear();
    int file = 0;
    for (const auto& name : files.List(kEquipmentFolder)) {
        if (!name.ends_with(".csv"))
            continue;
        // A file that can't be read still takes its number, so the files after it keep their
        // layout and list.
        auto items = ReadTable(files.Read(std::string(kEquipmentFolder) + "/" + name).value_or(""), file);
        // The list to extend is there by now, because files 0 to 8 have each added one.
        if (file++ == kSecondBaitFile)
            std::move(items.begin(), items.end(), std::back_inserter(EquipmentTablesV2.back()));
        else
            EquipmentTablesV2.push_back(std::move(items));
    }
    if (file != kFiles)
        engine::Log::Error("There are " + std::to_string(file) + " equipment tables instead of 14");
    // Missing files leave empty lists at the end, and surplus ones are cut off.
    EquipmentTablesV2.resize(kFiles - 1); // every list can be asked for
}

const ShopValuesData* EquipmentTables::Find(const std::string& name,
                                            std::initializer_list<EquipmentTable> tables) const {
    // Tables are searched in the order given and the first match wins. The enum's value is the
    // index of the merged list.
    for (const auto table : tables) {
        const auto index = static_cast<std::size_t>(table);
        if (index >= EquipmentTablesV2.size())
            return nullptr; // not read yet
        for (const auto& item : EquipmentTablesV2[index])
            if (item.Name == name)
                return &item;
    }
    return nullptr;
}

const ShopValuesData* EquipmentTables::GetRodByName(const std::string& name) const {
    return Find(name, {EquipmentTable::FloatRods, EquipmentTable::SpinningRods, EquipmentTable::BottomRods});
}

const ShopValuesData* EquipmentTables::GetReelByName(const std::string& name) const {
    return Find(name, {EquipmentTable::Reels});
}

const ShopValuesData* EquipmentTables::GetLineByName(const std::string& name) const {
    return Find(name, {EquipmentTable::Lines});
}

const ShopValuesData* EquipmentTables::GetHookByName(const std::string& name) const {
    return Find(name, {EquipmentTable::Hooks, EquipmentTable::Leashes, EquipmentTable::Feeders});
}

const ShopValuesData* EquipmentTables::GetBaitByName(const std::string& name) const {
    return Find(name, {EquipmentTable::Baits, EquipmentTable::SpinningBaits, EquipmentTable::Accessories});
}

const ShopValuesData* EquipmentTables::GetItemByName(const std::string& name) const {
    // A name found in several groups goes to the earliest: rods, reels, lines, hooks, then baits.
    for (const auto lookup :
         {&EquipmentTables::GetRodByName, &EquipmentTables::GetReelByName, &EquipmentTables::GetLineByName,
          &EquipmentTables::GetHookByName, &EquipmentTables::GetBaitByName})
        if (const auto* item = (this->*lookup)(name))
            return item;
    return nullptr;
}

int EquipmentTables::GetItemTypeByName(const std::string& name) const {
    // Asks in the same order as `GetItemByName`, so both settle on the same group. A leash or
    // feeder counts as 3, like a hook, and an unknown name gives -1, as does every name before the
    // tables are read.
    return GetRodByName(name)    ? 0
           : GetReelByName(name) ? 1
           : GetLineByName(name) ? 2
           : GetHookByName(name) ? 3
           : GetBaitByName(name) ? 4
                                 : -1;
}

} // namespace game
