/*
 * Converts by recursion: ToJson and FromJson branch on the type at compile time, and a record's
 * Visit hands each member back to the same functions until plain values are reached. Reading works
 * in place, so what a member held before serves as its default.
 */
#pragma once

#include "engine/base/Json.h"

#include <type_traits>
#include <vector>

namespace game {

/// Turns records into JSON and back by their `Visit`: members in declaration order, enumerations as numbers,
/// floats with the fewest digits. Reading leaves members alone that the JSON lacks, and ignores unknown ones.
template <typename T>
concept Record = requires(T record) {
    record.Visit([](const char*, auto&) {});
};

// Declared ahead so that the general template's recursive calls see it. A std::vector<int> doesn't
// lead lookup into this namespace, and without the declaration such a list would be taken for a
// plain value.
template <typename T>
engine::Json ToJson(const std::vector<T>& values);
template <typename T>
void FromJson(const engine::Json& json, std::vector<T>& values);

template <typename T>
engine::Json ToJson(const T& value) {
    if constexpr (Record<T>) {
        auto object = engine::Json::object();
        // Visit isn't const because reading uses it too. The cast is only there to call it; the
        // lambda merely reads the members.
        const_cast<T&>(value).Visit([&](const char* name, auto& member) { object[name] = ToJson(member); });
        return object;
    } else if constexpr (std::is_enum_v<T>) {
        return static_cast<int>(value);
    } else if constexpr (std::is_same_v<T, float>) {
        return engine::json::FromFloat(value);
    } else {
        return value;
    }
}

template <typename T>
engine::Json ToJson(const std::vector<T>& values) {
    auto array = engine::Json::array();
    for (const auto& value : values)
        array.push_back(ToJson<T>(value));
    return array;
}

template <typename T>
void FromJson(const engine::Json& json, T& value);

template <typename T>
void FromJson(const engine::Json& json, std::vector<T>& values) {
    if (!json.is_array())
        return;
    // An array replaces the old content, and an empty one leaves an empty list.
    values.clear();
    for (const auto& item : json) {
        // A fresh value for each item: members that its JSON lacks get the type's defaults, not
        // those of the item before.
        T value{};
        FromJson(item, value);
        values.push_back(std::move(value));
    }
}

template <typename T>
void FromJson(const engine::Json& json, T& value) {
    if constexpr (Record<T>) {
        value.Visit([&](const char* name, auto& member) {
            // A null is treated like a missing member and doesn't overwrite anything.
            if (const auto& found = engine::json::At(json, name); !found.is_null())
                FromJson(found, member);
        });
    } else if constexpr (std::is_enum_v<T>) {
        value = static_cast<T>(engine::json::ToInt(json, static_cast<int>(value)));
    } else if constexpr (std::is_same_v<T, bool>) {
        value = engine::json::ToBool(json, value);
    } else if constexpr (std::is_floating_point_v<T>) {
        value = engine::json::ToFloat(json, value);
    } else if constexpr (std::is_integral_v<T>) {
        value = static_cast<T>(engine::json::ToInt64(json, value));
    } else {
        value = engine::json::ToText(json, value);
    }
}

} // namespace game
