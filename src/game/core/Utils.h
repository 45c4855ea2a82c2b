#pragma once

#include "engine/base/Color.h"
#include "engine/base/DateTime.h"
#include "engine/base/Geometry.h"

#include <algorithm>
#include <cstdint>
#include <optional>
#include <span>
#include <string>
#include <string_view>
#include <vector>

namespace game {

/// Four bytes, as they stand in a hexadecimal colour text.
struct Color32 {
    std::uint8_t r = 0;
    std::uint8_t g = 0;
    std::uint8_t b = 0;
    std::uint8_t a = 255;
    friend bool operator==(const Color32&, const Color32&) = default;
};

/// Rows of fields, all of the same length.
class TextGrid {
public:
    TextGrid() = default;
    TextGrid(std::size_t rows, std::size_t columns) : columns_(columns), fields_(rows * columns) {}
    [[nodiscard]] std::size_t Rows() const { return columns_ == 0 ? 0 : fields_.size() / columns_; }
    [[nodiscard]] std::size_t Columns() const { return columns_; }
    std::string& At(std::size_t row, std::size_t column) { return fields_.at(row * columns_ + column); }
    [[nodiscard]] const std::string& At(std::size_t row, std::size_t column) const {
        return fields_.at(row * columns_ + column);
    }

private:
    std::size_t columns_ = 0;
    std::vector<std::string> fields_;
};

/// Small helpers that every system uses: texts of prices, masses, days and dates, colours, tables.
class Utils {
public:
    static const engine::Color PlatinaColor;
    static const engine::Color GoldColor;
    static const engine::Color SilverColor;
    static const engine::Color BronzeColor;

    // The play field.
    [[nodiscard]] static float AspectRatio();
    /// How far fish may swim to either side, in world units.
    [[nodiscard]] static float GetBorderX();
    [[nodiscard]] static float GetBorderX(float aspectRatio);
    /// The pointer in the world; the origin without pointer or camera.
    [[nodiscard]] static engine::Vec2 GetMousePosition();
    /// The pointer on the screen, in pixels from the upper left corner.
    [[nodiscard]] static engine::Vec2 GetUIMousePosition();
    [[nodiscard]] static bool IsPointInsidePolygon(engine::Vec2 point, std::span<const engine::Vec2> polygon);

    // Numbers and words.
    /// 1234567 gives "1.234.567".
    [[nodiscard]] static std::string FormatPrice(std::int64_t price);
    /// Point and comma both are the decimal mark; 0 when it is no number.
    [[nodiscard]] static float FormatFloat(std::string_view value);
    /// Kilograms with their unit, in the player's language.
    [[nodiscard]] static std::string ConvertMass(double kilograms);
    /// A number as the server writes it, with the decimal mark that all others have.
    [[nodiscard]] static std::string LocalDecimals(std::string_view number);
    [[nodiscard]] static std::string DayString(int days);
    [[nodiscard]] static std::string FirstCharToUpper(std::string_view input);

    // Dates.
    /// The server's time text, "2024-01-09T03:00:00.000Z", without a zone.
    [[nodiscard]] static std::optional<engine::DateTime> ConvertJavaScriptDateTime(std::string_view text);
    /// A universal time in the server's form as local "dd.MM.yyyy HH:mm"; empty when it is none.
    [[nodiscard]] static std::string ConvertToCustomFormat(std::string_view isoDate);
    /// "9.1.2024" gives "09.01.2024"; empty when it is no date.
    [[nodiscard]] static std::string FormatDate(std::string_view inputDate);
    /// Any date as "dd.MM.yyyy"; empty when it is none.
    [[nodiscard]] static std::string GetDateTime(std::string_view inputDate);
    /// The time of day as the device writes it.
    [[nodiscard]] static std::string GetTimeFromDateTime(engine::DateTime date);

    // Colours, from "#RRGGBB" or "#RRGGBBAA". A text that is neither is logged and gives black.
    [[nodiscard]] static std::string Color32ToHex(Color32 color);
    [[nodiscard]] static Color32 HexToColor32(std::string_view hex);
    [[nodiscard]] static Color32 HexToColor32WithAlpha(std::string_view hex, std::uint8_t alpha);
    [[nodiscard]] static engine::Color HexToStyleColor(std::string_view hex);

    // Tables and lists.
    /// Comma-separated lines; the first one tells the number of columns. Nothing, and a line in the log, when
    /// a later line is shorter.
    [[nodiscard]] static std::optional<TextGrid> ConvertCSVToArray(std::string_view text);
    /// Row by row. Missing values keep the type's default, surplus ones are left out.
    template <typename T>
    [[nodiscard]] static std::vector<std::vector<T>> Make2DArray(std::span<const T> input, std::size_t height,
                                                                 std::size_t width) {
        std::vector<std::vector<T>> grid(height, std::vector<T>(width));
        for (std::size_t i = 0; i < std::min(input.size(), height * width); ++i)
            grid[i / width][i % width] = input[i];
        return grid;
    }
    template <typename T>
    [[nodiscard]] static std::vector<T> Make1DArray(const std::vector<std::vector<T>>& grid) {
        std::vector<T> flat;
        for (const auto& row : grid)
            flat.insert(flat.end(), row.begin(), row.end());
        return flat;
    }
    /// The first item that satisfies the test, if any, becomes the first of the list.
    template <typename T, typename Test>
    static void MoveItemToFront(std::vector<T>& list, const Test& test) {
        const auto found = std::find_if(list.begin(), list.end(), test);
        if (found != list.end())
            std::rotate(list.begin(), found, std::next(found));
    }
};

} // namespace game
