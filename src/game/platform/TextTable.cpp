/*
 * Turns text files into a table from key to one optional text for each language, and looks texts
 * up in it. Load passes each ".txt" file to Add, which cuts it into lines, takes the key before
 * the first "@" and asks ExtractField for each language's part of the rest. Find then reads the
 * table without changing it.
 */
#include "game/platform/TextTable.h"

#include "engine/base/Files.h"
#include "engine/base/Log.h"
#include "engine/base/Text.h"

namespace game::Orvex {

void TextTable::Load(const engine::Files& files) {
    for (const auto& name : files.List("texts"))
        if (name.ends_with(".txt"))
            Add(files.Read("texts/" + name).value_or(""));
    if (IsEmpty())
        engine::Log::Warning("There are no texts: keys will be shown");
}

void TextTable::Add(std::string_view text) {
    for (const auto& line : engine::text::Split(text, '\n')) {
        const auto at = line.find('@');
        // A line without "@" has no key and is skipped, so blank lines and plain remarks do no
        // harm.
        if (at == std::string::npos)
            continue;
        std::string_view key(line.data(), at);
        while (key.starts_with('"'))
            key.remove_prefix(1);
        while (key.ends_with('"'))
            key.remove_suffix(1);
        auto& texts = texts_[std::string(key)];
        // A missing field leaves the text that an earlier line with this key gave for that
        // language.
        for (int language = 0; language < kLanguageCount; ++language)
            if (auto field = ExtractField(std::string_view(line).substr(at + 1), language))
                texts[static_cast<std::size_t>(language)] = std::move(field);
    }
}

const std::string* TextTable::Find(const std::string& key, LanguageId language) const {
    const auto index = static_cast<std::size_t>(language);
    const auto found = texts_.find(key);
    if (found == texts_.end() || index >= found->second.size() || !found->second[index])
        return nullptr;
    // Points into the table: a later Add for the same key and language changes the string behind
    // it.
    return &*found->second[index];
}

std::optional<std::string> TextTable::ExtractField(std::string_view rest, int attributeId) {
    for (int field = 0; !rest.empty(); ++field) {
        // For "a@@c@", field 0 is "a", field 1 is an empty text, field 2 is "c@" and field 3 is
        // nothing.
        const auto end = rest.find('@');
        // A sign that ends the line belongs to its last text.
        const bool isLast = end == std::string_view::npos || end + 1 == rest.size();
        if (field == attributeId) {
            std::string_view text = isLast ? rest : rest.substr(0, end);
            if (text.size() >= 2 && text.front() == '"' && text.back() == '"')
                text = text.substr(1, text.size() - 2);
            return std::string(text);
        }
        if (isLast)
            return std::nullopt;
        rest.remove_prefix(end + 1);
    }
    return std::nullopt;
}

} // namespace game::Orvex
