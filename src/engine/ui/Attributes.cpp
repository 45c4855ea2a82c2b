/*
 * Stores attributes as pairs of name and text, and turns the text into a number, flag or colour
 * each time one is asked for. The questions go through Find, which searches the list in order; a
 * number or colour that cannot be read gives the fallback, just as a missing one does.
 */
#include "engine/ui/Attributes.h"

#include "engine/base/Culture.h"

#include <cmath>

namespace engine {

const std::string* Attributes::Find(std::string_view name) const {
    for (const auto& [known, value] : all_)
        if (known == name)
            return &value;
    return nullptr;
}

// Removing first keeps each name unique; a name set again moves to the end of All().
void Attributes::Set(std::string name, std::string value) {
    Remove(name);
    all_.emplace_back(std::move(name), std::move(value));
}

void Attributes::Remove(std::string_view name) {
    std::erase_if(all_, [&](const auto& entry) { return entry.first == name; });
}

bool Attributes::Has(std::string_view name) const {
    return Find(name) != nullptr;
}

std::string Attributes::Text(std::string_view name, std::string fallback) const {
    const auto* value = Find(name);
    return value ? *value : fallback;
}

float Attributes::Number(std::string_view name, float fallback) const {
    const auto* value = Find(name);
    return value ? Culture::ParseFloat(*value).value_or(fallback) : fallback;
}

// Rounds halves away from zero: "2.5" gives 3.
int Attributes::Whole(std::string_view name, int fallback) const {
    return static_cast<int>(std::lround(Number(name, static_cast<float>(fallback))));
}

// Any other text, even an empty one, is false whatever the fallback.
bool Attributes::Flag(std::string_view name, bool fallback) const {
    const auto* value = Find(name);
    return value ? *value == "true" || *value == "True" || *value == "1" : fallback;
}

Color Attributes::Color(std::string_view name, engine::Color fallback) const {
    const auto* value = Find(name);
    return value ? engine::Color::Parse(*value).value_or(fallback) : fallback;
}

} // namespace engine
