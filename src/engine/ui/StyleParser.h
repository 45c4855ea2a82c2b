#pragma once

#include "engine/ui/StyleTable.h"

#include <functional>
#include <string>
#include <string_view>
#include <unordered_map>

namespace engine {

/// Reads declarations such as "margin: 4px 8px; color: var(--ink)". What it does not understand is logged and
/// left out.
class StyleParser {
public:
    using Variables = std::unordered_map<std::string, std::string>;
    /// Finds the picture of a `url(...)`.
    using SpriteFinder = std::function<SpritePtr(const std::string& path)>;

    StyleParser(const Variables& variables, SpriteFinder findSprite)
        : variables_(variables), findSprite_(std::move(findSprite)) {}

    [[nodiscard]] Declarations ParseDeclarations(std::string_view text) const;

    /// The text with the values of its variables in their places.
    [[nodiscard]] std::string WithVariables(std::string_view value) const;

private:
    void ParseOne(std::string_view name, std::string_view value, Declarations& result) const;
    bool ParseShorthand(std::string_view name, const std::string& value, Declarations& result) const;
    [[nodiscard]] StyleValue ParseValue(StyleProperty property, const std::string& value) const;

    const Variables& variables_;
    SpriteFinder findSprite_;
};

} // namespace engine
