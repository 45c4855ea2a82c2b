#pragma once

#include "engine/base/Json.h"

#include <filesystem>
#include <string>

namespace engine {

/// The small values that this device remembers for the player: numbers and texts by key, in one file of the
/// owner's choice. Every change is on disk when the call returns. Main thread only.
class Preferences {
public:
    /// A damaged file is kept beside the new one, with ".damaged" at its end. Its values come from a copy, as
    /// who the player is may depend on them.
    explicit Preferences(std::filesystem::path file);

    [[nodiscard]] int GetInt(const std::string& key, int otherwise = 0) const;
    [[nodiscard]] float GetFloat(const std::string& key, float otherwise = 0) const;
    [[nodiscard]] std::string GetString(const std::string& key, std::string otherwise = {}) const;
    void SetInt(const std::string& key, int value) { Set(key, value); }
    void SetFloat(const std::string& key, float value) { Set(key, json::FromFloat(value)); }
    void SetString(const std::string& key, const std::string& value) { Set(key, value); }

    [[nodiscard]] bool HasKey(const std::string& key) const { return values_.contains(key); }
    void DeleteKey(const std::string& key);
    void DeleteAll();

private:
    void Set(const std::string& key, Json value);
    void Write() const;

    const std::filesystem::path file_;
    const std::filesystem::path copy_; // written after the file, so that one of the two is always whole
    Json values_ = Json::object();
};

} // namespace engine
