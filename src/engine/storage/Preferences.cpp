#include "engine/storage/Preferences.h"

#include "engine/base/Files.h"
#include "engine/base/Log.h"

namespace engine {

Preferences::Preferences(std::filesystem::path file) : file_(std::move(file)) {
    const auto content = ReadFile(file_);
    if (!content)
        return;
    if (auto values = json::Parse(*content); values && values->is_object()) {
        values_ = std::move(*values);
        return;
    }
    auto damaged = file_;
    damaged += ".damaged";
    std::error_code error;
    std::filesystem::rename(file_, damaged, error);
    Log::Warning("The preferences were damaged and begin anew; the old file is " +
                 damaged.filename().string());
}

int Preferences::GetInt(const std::string& key, int otherwise) const {
    return json::ToInt(json::At(values_, key), otherwise);
}

float Preferences::GetFloat(const std::string& key, float otherwise) const {
    return json::ToFloat(json::At(values_, key), otherwise);
}

std::string Preferences::GetString(const std::string& key, std::string otherwise) const {
    return json::ToText(json::At(values_, key), std::move(otherwise));
}

void Preferences::Set(const std::string& key, Json value) {
    if (const auto known = values_.find(key); known != values_.end() && *known == value)
        return;
    values_[key] = std::move(value);
    Write();
}

void Preferences::DeleteKey(const std::string& key) {
    if (values_.erase(key) > 0)
        Write();
}

void Preferences::DeleteAll() {
    if (values_.empty())
        return;
    values_ = Json::object();
    Write();
}

void Preferences::Write() const {
    if (!WriteFileSafely(file_, json::Print(values_, 2)))
        Log::Error("The preferences could not be written");
}

} // namespace engine
