/*
 * Maps between language ids and their codes and English names through one table, whose row number
 * is the id's numeric value.
 */
#include "game/platform/LanguageNames.h"

#include "engine/base/Text.h"

namespace game {
namespace {

struct Names {
    const char* code;
    const char* name;
};

constexpr Names kLanguages[kLanguageCount]{
    {"en", "english"}, {"ru", "russian"},  {"tr", "turkish"},    {"es", "spanish"}, {"de", "german"},
    {"fr", "french"},  {"ja", "japanese"}, {"pt", "portuguese"}, {"it", "italian"},
};

const Names& NamesOf(LanguageId language) {
    const int index = static_cast<int>(language);
    // An id outside the table falls back to row 0, English.
    return kLanguages[index >= 0 && index < kLanguageCount ? index : 0];
}

} // namespace

std::optional<LanguageId> FindLanguage(std::string_view text) {
    const std::string given = engine::text::ToLower(engine::text::Trim(text));
    // "ru_RU" and "ru-RU" count as codes and match by their first two letters; "russian" has an
    // "s" in third place and must equal a whole name.
    const bool isCode = given.size() == 2 || (given.size() > 2 && (given[2] == '_' || given[2] == '-'));
    for (int i = 0; i < kLanguageCount; ++i)
        if (isCode ? given.starts_with(kLanguages[i].code) : given == kLanguages[i].name)
            return static_cast<LanguageId>(i);
    return std::nullopt;
}

const char* LanguageCode(LanguageId language) {
    return NamesOf(language).code;
}

} // namespace game
