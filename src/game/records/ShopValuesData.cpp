/*
 * Builds the texts that shops show beside a piece of tackle: what its number means, the unit, a
 * description, the rods it suits and how it can be made. A table number goes through small
 * switches that yield a measure, a list of rod types or an English phrase, and `LocalText`
 * translates that phrase as the last step. Rod types travel as strings such as "float@bottom",
 * which are split at "@" and recognised by substring. Nothing here changes a row or keeps state,
 * so the methods can be called in any order.
 */
#include "game/records/ShopValuesData.h"

#include "engine/base/Text.h"
#include "game/core/AssetsSystem.h"
#include "game/core/Shortcuts.h"
#include "game/core/Utils.h"

namespace game {
namespace {

enum class Measure { Kilograms, Percent, Pieces, None };

// `GetPreFix` and `GetPostFix` both ask this switch, which keeps the label and the unit of a table
// in step. A new table has to be entered here, or it ends as `None`.
Measure MeasureOf(int table) {
    switch (static_cast<EquipmentTable>(table)) {
    case EquipmentTable::FloatRods:
    case EquipmentTable::SpinningRods:
    case EquipmentTable::BottomRods:
    case EquipmentTable::Lines:
    case EquipmentTable::ExclusiveRods:
        return Measure::Kilograms;
    case EquipmentTable::Reels:
    case EquipmentTable::ExclusiveReels:
        return Measure::Percent;
    case EquipmentTable::Hooks:
    case EquipmentTable::Leashes:
    case EquipmentTable::Feeders:
    case EquipmentTable::Baits:
    case EquipmentTable::SpinningBaits:
    case EquipmentTable::Accessories:
        return Measure::Pieces;
    }
    return Measure::None;
}

/// Keep nets say their size in their names.
const char* KeepNetText(const std::string& name) {
    // The search is case-sensitive and the first size found wins: a name containing "Medium" gives
    // the text about 100 fish. A name without a size gives "", which `GetDescription` turns into
    // an empty text.
    constexpr std::pair<const char*, const char*> kSizes[] = {{"Small", "Allows you to store 50 fish"},
                                                              {"Medium", "Allows you to store 100 fish"},
                                                              {"Large", "Allows you to store 200 fish"}};
    for (const auto& [size, text] : kSizes)
        if (name.find(size) != std::string::npos)
            return text;
    return "";
}

// The result is written the way `GetRodTypesNames` splits it. Tables left to the default, such as
// rods, reels and lines, give "", and `GetCanSetDescription` then stays empty.
const char* RodTypesOfTable(int table) {
    switch (static_cast<EquipmentTable>(table)) {
    case EquipmentTable::Hooks:
        return "float";
    case EquipmentTable::Leashes:
    case EquipmentTable::SpinningBaits:
        return "spinning";
    case EquipmentTable::Feeders:
        return "bottom";
    case EquipmentTable::Baits:
        return "float@bottom";
    default:
        return "";
    }
}

// The order of the tests matters when several types are listed: "float@bottom" gets the text of
// the float rod.
const char* RodText(std::string_view rodType) {
    if (rodType.find("float") != std::string_view::npos)
        return "Float rod, you need hooks for fishing";
    if (rodType.find("bottom") != std::string_view::npos)
        return "Bottom rod, you need a feeder for fishing";
    if (rodType.find("spinning") != std::string_view::npos)
        return "Spinning rod, you need leash for fishing";
    return "";
}

} // namespace

std::string ShopValuesData::GetPreFix(int currentTypeIndex) {
    switch (MeasureOf(currentTypeIndex)) {
    case Measure::Pieces:
        return LocalText("Qty");
    case Measure::Percent:
        return LocalText("Power");
    // Kilograms and `None` share this branch, so a table unknown to `MeasureOf` still gets a
    // label, while `GetPostFix` gives it no unit.
    default:
        return LocalText("Max. weight");
    }
}

std::string ShopValuesData::GetPostFix(int currentTypeIndex) {
    switch (MeasureOf(currentTypeIndex)) {
    case Measure::Kilograms:
        return " " + LocalText("kg");
    case Measure::Percent:
        return "%";
    case Measure::Pieces:
        return " " + LocalText("pcs");
    case Measure::None:
        break;
    }
    return {};
}

std::string ShopValuesData::GetDescription(int currentTypeIndex) const {
    const char* text = "";
    switch (static_cast<EquipmentTable>(currentTypeIndex)) {
    case EquipmentTable::FloatRods:
        text = RodText("float");
        break;
    case EquipmentTable::SpinningRods:
        text = RodText("spinning");
        break;
    case EquipmentTable::BottomRods:
        text = RodText("bottom");
        break;
    // The other rod tables fix the type by themselves; in this one the row's own `RodTypes`
    // decides.
    case EquipmentTable::ExclusiveRods:
        text = RodText(RodTypes);
        break;
    case EquipmentTable::Reels:
    case EquipmentTable::ExclusiveReels:
        text = "The more powerful the reel, the easier it is to pull heavy fish";
        break;
    case EquipmentTable::Lines:
        text = "The stronger the line, the less chance of missing a big fish";
        break;
    case EquipmentTable::Accessories:
        text = KeepNetText(Name);
        break;
    default:
        break;
    }
    // An empty phrase is never looked up in the translations.
    return *text ? LocalText(text) : std::string();
}

std::string ShopValuesData::GetCanSetDescription(int currentTypeIndex) {
    std::string names;
    // For baits, "float@bottom" gives two names, joined as "Float tackle, Bottom tackle" before
    // translation. The lead-in is added only if there is a name.
    for (const auto& name : GetRodTypesNames(RodTypesOfTable(currentTypeIndex)))
        names += (names.empty() ? "" : ", ") + name;
    return names.empty() ? names : LocalText("Can be set to") + ": " + names;
}

std::vector<std::string> ShopValuesData::GetRodTypesNames(std::string_view rodTypes) {
    std::vector<std::string> names;
    if (rodTypes.empty())
        return names;
    // Each part gives one entry, and a type that `TranslateRodType` doesn't know gives an empty
    // one.
    for (const auto& type : engine::text::Split(rodTypes, '@'))
        names.push_back(TranslateRodType(type));
    return names;
}

std::string ShopValuesData::TranslateRodType(std::string_view rodTypeName) {
    constexpr std::pair<const char*, const char*> kTypes[] = {
        {"float", "Float tackle"}, {"bottom", "Bottom tackle"}, {"spinning", "Spinning tackle"}};
    for (const auto& [type, text] : kTypes)
        if (rodTypeName.find(type) != std::string_view::npos)
            return LocalText(text);
    return {};
}

std::string ShopValuesData::EscapeChance() const {
    // `Description` has to be a bare number such as "0.5", because the percent sign is added here.
    return Utils::LocalDecimals(Description) + "%";
}

std::string ShopValuesData::CraftDescription() const {
    std::string text;
    if (IsCanCraft)
        text += "Можно создать\n(Мастерская)";
    if (IsCanMake)
        text += "Можно создать\n(Нож, Рецепт)";
    return text;
}

std::string ShopValuesData::GetSpinningBaitName() const {
    return LocalItemName(Name);
}

} // namespace game
