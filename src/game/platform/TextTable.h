#pragma once

#include "game/Namespaces.h"
#include "game/platform/LanguageNames.h"

#include <array>
#include <map>
#include <optional>
#include <string>
#include <string_view>

namespace engine {
class Files;
}

namespace game::Orvex {

/// The game's texts in all languages: lines of a key and nine texts, separated by "@". See
/// data/texts/README.md.
class TextTable {
public:
    /// Joins all files of the folder "texts". Of lines with one key the last counts.
    void Load(const engine::Files& files);
    void Add(std::string_view text);

    /// Null when the key has no text in that language.
    [[nodiscard]] const std::string* Find(const std::string& key, LanguageId language) const;
    [[nodiscard]] bool IsEmpty() const { return texts_.empty(); }

    /// One text of what stands behind a line's key; nothing when there are fewer.
    [[nodiscard]] static std::optional<std::string> ExtractField(std::string_view rest, int attributeId);

private:
    std::map<std::string, std::array<std::optional<std::string>, kLanguageCount>, std::less<>> texts_;
};

} // namespace game::Orvex
