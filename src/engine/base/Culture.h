#pragma once

#include "engine/base/DateTime.h"

#include <array>
#include <optional>
#include <string>
#include <string_view>

namespace engine {

/// How numbers and dates are written in a player's language, and in which order texts stand. Never the C
/// locale.
class Culture {
public:
    /// By two-letter code: en, ru, tr, es, de, fr, ja, pt, it. Any other gives English.
    static const Culture& For(std::string_view languageCode);
    /// Decimal point, month/day/year: the same on every device.
    static const Culture& Invariant();

    [[nodiscard]] const std::string& Code() const { return code_; }
    [[nodiscard]] char DecimalMark() const { return decimalMark_; }

    /// The fewest digits that tell the value from its neighbours: 150, 10.5.
    [[nodiscard]] std::string Format(float value) const;
    [[nodiscard]] std::string Format(double value) const;
    /// With exactly so many decimals.
    [[nodiscard]] std::string Format(double value, int decimals) const;
    /// Point and comma both serve as the decimal mark; surrounding blanks are allowed.
    [[nodiscard]] static std::optional<float> ParseFloat(std::string_view text);

    /// As `DateTime::Format`, with this language's month names.
    [[nodiscard]] std::string Format(DateTime date, std::string_view pattern) const;
    /// Short date and long time, as the device would write them.
    [[nodiscard]] std::string FormatGeneral(DateTime date) const;
    [[nodiscard]] std::string FormatShortDate(DateTime date) const { return Format(date, shortDate_); }
    /// Understands machine-written dates, then this culture's own order of day and month, then the other one.
    [[nodiscard]] std::optional<DateTime> ParseDate(std::string_view text) const;

    /// As the functions of `text`; Turkish has an i with a dot and one without, in both sizes.
    [[nodiscard]] std::string ToLower(std::string_view text) const;
    [[nodiscard]] std::string ToUpper(std::string_view text) const;

    /// Negative, 0 or positive. Case and accents decide only between otherwise equal texts.
    [[nodiscard]] int Compare(std::string_view a, std::string_view b) const;

private:
    Culture(std::string code, char decimalMark, std::string shortDate, std::string longTime,
            std::array<std::string_view, 12> months);

    std::string code_;
    char decimalMark_;
    std::string shortDate_;
    std::string longTime_;
    std::array<std::string_view, 12> months_;
};

} // namespace engine
