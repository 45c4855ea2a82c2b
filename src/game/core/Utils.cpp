/*
 * Turns raw values into what players see and server texts into values, and answers questions about
 * screen and pointer. The functions keep no state of their own; they ask the current user
 * interface, camera, scene and language at each call, so results follow a change of any of these.
 * Most have a fallback for a missing service or unreadable input, such as a usual screen size, an
 * empty text or an empty optional. The colour readers all go through HexToColor32, and thus share
 * its checks and its fallback.
 */
#include "game/core/Utils.h"

#include "engine/base/Culture.h"
#include "engine/base/Log.h"
#include "engine/base/Text.h"
#include "engine/scene/Scene.h"
#include "engine/ui/UserInterface.h"
#include "engine/world/Camera.h"
#include "game/core/Shortcuts.h"
#include "game/platform/Language.h"
#include "game/platform/OrvexSDK.h"

#include <charconv>
#include <cmath>

namespace game {

using engine::DateTime;
using engine::Vec2;

const engine::Color Utils::PlatinaColor = engine::Color::FromBytes(0x00, 0xD8, 0xFF);
const engine::Color Utils::GoldColor = engine::Color::FromBytes(0xFF, 0xD7, 0x00);
const engine::Color Utils::SilverColor = engine::Color::FromBytes(0xC0, 0xC0, 0xC0);
const engine::Color Utils::BronzeColor = engine::Color::FromBytes(0xCD, 0x7F, 0x32);

namespace {

constexpr Vec2 kUsualScreen{1920, 1080};

std::string Localized(const char* key) {
    auto* language = OrvexSDK::Language();
    return language ? language->GetLocalizedValue(key) : key;
}

DateTime ToLocal(DateTime utc) {
    auto* scene = engine::Scene::Current();
    // The scene's clock comes first, so that local times agree with the clock the scene runs by.
    return scene ? scene->GetWallClock().ToLocal(utc) : engine::WallClock().ToLocal(utc);
}

/// The bytes of a colour text; nothing when it is too short or has other characters than digits.
std::optional<std::vector<std::uint8_t>> ReadHexBytes(std::string_view hex) {
    std::string digits(hex);
    std::erase(digits, '#');
    std::vector<std::uint8_t> bytes;
    // Reads whole pairs, four at most. A single digit left over is ignored: "#1122334" gives three
    // bytes.
    for (std::size_t i = 0; i + 2 <= std::min<std::size_t>(digits.size(), 8); i += 2) {
        std::uint8_t byte = 0;
        const char* end = digits.data() + i + 2;
        // from_chars stops at the first character that is no digit, so "1G" ends one short of the
        // pair and is refused.
        if (std::from_chars(digits.data() + i, end, byte, 16).ptr != end)
            return std::nullopt;
        bytes.push_back(byte);
    }
    if (bytes.size() < 3)
        return std::nullopt;
    return bytes;
}

} // namespace

float Utils::AspectRatio() {
    auto* userInterface = engine::UserInterface::Instance();
    const Vec2 size = userInterface ? userInterface->GetPanel().Size() : kUsualScreen;
    // The height is checked before dividing by it.
    return size.y > 0 ? size.x / size.y : kUsualScreen.x / kUsualScreen.y;
}

float Utils::GetBorderX() {
    return GetBorderX(AspectRatio());
}

Vec2 Utils::GetUIMousePosition() {
    auto* userInterface = engine::UserInterface::Instance();
    if (!userInterface)
        return {};
    const auto& input = userInterface->GetInput();
    // Some touch screens report no place until the finger moves.
    const Vec2 position = input.Pointer();
    return input.IsTouch() && position == Vec2{} ? input.PressStart() : position;
}

Vec2 Utils::GetMousePosition() {
    const auto* camera = engine::Camera::Main();
    return camera && engine::UserInterface::Instance() ? camera->ScreenToWorld(GetUIMousePosition()) : Vec2{};
}

// Steps, not a formula, with each limit belonging to the lower step: 1920 x 1080 gives 8.8, 2400 x
// 1080 (2.22) gives 11.5.
float Utils::GetBorderX(float aspectRatio) {
    if (aspectRatio <= 1.6f)
        return 7.88f;
    if (aspectRatio <= 1.78f)
        return 8.8f;
    return aspectRatio <= 2.12f ? 10.45f : 11.5f;
}

// Counts the edges that a ray from the point to the right crosses; an odd number means inside. In
// the square from (0, 0) to (4, 4), the point (1, 1) has only the edge at x = 4 to its right, so
// it is inside. The last corner is joined to the first, and an empty polygon contains nothing.
bool Utils::IsPointInsidePolygon(Vec2 point, std::span<const Vec2> polygon) {
    bool isInside = false;
    for (std::size_t i = 0; i < polygon.size(); ++i) {
        const Vec2 current = polygon[i];
        const Vec2 previous = polygon[i == 0 ? polygon.size() - 1 : i - 1];
        // Skips edges that lie wholly above or below the ray. Level edges drop out here too, which
        // keeps the division below from dividing by zero. The strict comparison on both ends makes
        // a corner shared by two edges count consistently.
        if ((point.y < previous.y) == (point.y < current.y))
            continue;
        const float edgeX =
            current.x + (previous.x - current.x) * (point.y - current.y) / (previous.y - current.y);
        if (point.x < edgeX)
            isInside = !isInside;
    }
    return isInside;
}

std::string Utils::FormatPrice(std::int64_t price) {
    std::string text = std::to_string(price);
    const std::size_t first = price < 0 ? 1 : 0;
    // Goes from right to left, so an insertion doesn't shift the places still to come. The sign
    // isn't counted as a digit: -123 stays whole and -1234 becomes "-1.234".
    for (std::size_t i = text.size(); i > first + 3;) {
        i -= 3;
        text.insert(i, 1, '.');
    }
    return text;
}

float Utils::FormatFloat(std::string_view value) {
    return engine::Culture::ParseFloat(value).value_or(0);
}

std::string Utils::ConvertMass(double kilograms) {
    const auto& culture = OrvexSDK::Culture();
    if (kilograms < 1)
        return std::to_string(std::llrint(kilograms * 1000)) + " " + Localized("g"); // halves to even
    if (kilograms < 1000)
        return culture.Format(kilograms, 3) + " " + Localized("kg");

    struct Unit {
        double size;
        const char* word;
        const char* smallerWord;
    };
    static constexpr Unit kUnits[]{{1e9, "Gt", "Mt"}, {1e6, "Mt", "t"}, {1e3, "t", "kg"}};
    const Unit& unit = kilograms >= 1e9 ? kUnits[0] : kilograms >= 1e6 ? kUnits[1] : kUnits[2];
    std::string text =
        std::to_string(static_cast<std::int64_t>(kilograms / unit.size)) + " " + Localized(unit.word);
    // What is left over, in thousandths of the unit. For 2500 kg the unit is 1000, the whole part
    // 2 and the rest 500, which gives "2 t 500 kg"; 2000 kg has no rest and stays "2 t".
    const double rest = std::fmod(kilograms, unit.size) / (unit.size / 1000);
    if (rest != 0)
        text += " " + culture.Format(rest, 0) + " " + Localized(unit.smallerWord);
    return text;
}

std::string Utils::LocalDecimals(std::string_view number) {
    return engine::text::Replace(std::string(number), ".", std::string(1, OrvexSDK::Culture().DecimalMark()));
}

std::string Utils::DayString(int days) {
    const std::string number = std::to_string(days);
    auto* language = OrvexSDK::Language();
    if (!language)
        return number;
    if (language->Current != LanguageId::RU)
        return CountText(days, "day", "days");
    if (days >= 11 && days <= 14)
        return number + " дней";
    // The last digit chooses the form: 21 takes that of 1, 22 that of 2 to 4, and 20 and 25 the
    // last one.
    const int last = days % 10;
    return number + (last == 1 ? " день" : last >= 2 && last <= 4 ? " дня" : " дней");
}

std::string Utils::FirstCharToUpper(std::string_view input) {
    if (input.empty())
        return {};
    std::size_t end = 0;
    // Moves end behind the first character, which may have several bytes in UTF-8, as Cyrillic
    // letters do. Cutting after one byte would break it.
    engine::text::NextCodePoint(input, end);
    return OrvexSDK::Culture().ToUpper(input.substr(0, end)) + std::string(input.substr(end));
}

std::optional<DateTime> Utils::ConvertJavaScriptDateTime(std::string_view text) {
    const auto fraction = text.find('.');
    // The point is required: a text without a fraction gives nothing. The fraction and the zone
    // letter behind it are dropped.
    if (fraction == std::string_view::npos)
        return std::nullopt;
    const auto date = DateTime::ParseExact(text.substr(0, fraction), "yyyy-MM-ddTHH:mm:ss");
    return date ? std::optional(date->WithKind(DateTime::Kind::None)) : std::nullopt;
}

std::string Utils::ConvertToCustomFormat(std::string_view isoDate) {
    auto date = DateTime::ParseExact(isoDate, "yyyy-MM-ddTHH:mm:ss.fffZ");
    if (!date)
        date = DateTime::ParseExact(isoDate, "yyyy-MM-dd HH:mm:ss");
    // Neither form leaves the zone to chance: the time is marked as universal before it is
    // converted.
    return date ? ToLocal(date->WithKind(DateTime::Kind::Utc)).Format("dd.MM.yyyy HH:mm") : std::string();
}

std::string Utils::FormatDate(std::string_view inputDate) {
    const auto date = DateTime::ParseExact(inputDate, "d.M.yyyy");
    return date ? date->Format("dd.MM.yyyy") : std::string();
}

std::string Utils::GetDateTime(std::string_view inputDate) {
    const auto date = OrvexSDK::Culture().ParseDate(inputDate);
    return date ? date->Format("dd.MM.yyyy") : std::string();
}

std::string Utils::GetTimeFromDateTime(DateTime date) {
    // Relies on a space between date and time; without one the result is empty.
    const auto pieces = engine::text::Split(OrvexSDK::Culture().FormatGeneral(date), ' ');
    return pieces.size() > 1 ? pieces[1] : std::string();
}

std::string Utils::Color32ToHex(Color32 color) {
    static constexpr char kDigits[] = "0123456789ABCDEF";
    std::string text = "#";
    for (const std::uint8_t byte : {color.r, color.g, color.b, color.a}) {
        // High half first: 0xD8 gives 'D', then '8'. Alpha is written too, so the text has eight
        // digits after the "#".
        text += kDigits[byte >> 4];
        text += kDigits[byte & 15];
    }
    return text;
}

Color32 Utils::HexToColor32(std::string_view hex) {
    const auto bytes = ReadHexBytes(hex);
    if (!bytes) {
        engine::Log::Warning("Not a colour: " + std::string(hex.substr(0, 20)));
        // The default Color32 is opaque black, not transparent. The log gets at most 20 characters
        // of the text.
        return {};
    }
    // Six digits bring no alpha and count as opaque.
    return {(*bytes)[0], (*bytes)[1], (*bytes)[2], bytes->size() > 3 ? (*bytes)[3] : std::uint8_t{255}};
}

Color32 Utils::HexToColor32WithAlpha(std::string_view hex, std::uint8_t alpha) {
    Color32 color = HexToColor32(hex);
    // Replaces an alpha that the text itself has, and applies to the black of an unreadable text
    // as well.
    color.a = alpha;
    return color;
}

engine::Color Utils::HexToStyleColor(std::string_view hex) {
    const Color32 color = HexToColor32(hex);
    return engine::Color::FromBytes(color.r, color.g, color.b, color.a);
}

std::optional<TextGrid> Utils::ConvertCSVToArray(std::string_view text) {
    const auto lines = engine::text::Split(text, '\n');
    // Needs Split to give at least one piece, even for an empty text.
    const std::size_t columns = engine::text::Split(lines.front(), ',').size();
    TextGrid grid(lines.size(), columns);
    for (std::size_t row = 0; row < lines.size(); ++row) {
        // Each comma separates, quoted or not.
        const auto fields = engine::text::Split(lines[row], ',');
        if (fields.size() < columns) {
            engine::Log::Error("Line " + std::to_string(row + 1) + " of a table has " +
                               std::to_string(fields.size()) + " fields instead of " +
                               std::to_string(columns));
            // One short line rejects the whole table, so a caller never gets a grid with gaps.
            // Surplus fields of a longer line are dropped below.
            return std::nullopt;
        }
        for (std::size_t column = 0; column < columns; ++column)
            grid.At(row, column) = fields[column];
    }
    return grid;
}

} // namespace game
