#pragma once

#include "engine/base/Color.h"

#include <string>
#include <string_view>
#include <utility>
#include <vector>

namespace engine {

/// What a layout document wrote on an element. Each question names the value to take where nothing was
/// written.
class Attributes {
public:
    void Set(std::string name, std::string value);
    void Remove(std::string_view name);
    [[nodiscard]] bool Has(std::string_view name) const;

    [[nodiscard]] std::string Text(std::string_view name, std::string fallback = {}) const;
    [[nodiscard]] float Number(std::string_view name, float fallback = 0) const;
    [[nodiscard]] int Whole(std::string_view name, int fallback = 0) const;
    [[nodiscard]] bool Flag(std::string_view name, bool fallback = false) const;
    [[nodiscard]] engine::Color Color(std::string_view name, engine::Color fallback = kTransparent) const;
    /// `names` in the order of the enum, which counts from 0: Choice("line-cap", {"butt", "round"},
    /// LineCap::Butt).
    template <typename T>
    [[nodiscard]] T Choice(std::string_view name, std::initializer_list<std::string_view> names,
                           T fallback) const {
        int position = 0;
        const std::string value = Text(name);
        for (const auto candidate : names) {
            if (candidate == value)
                return static_cast<T>(position);
            ++position;
        }
        return fallback;
    }
    [[nodiscard]] const std::vector<std::pair<std::string, std::string>>& All() const { return all_; }

private:
    [[nodiscard]] const std::string* Find(std::string_view name) const;
    std::vector<std::pair<std::string, std::string>> all_;
};

} // namespace engine
