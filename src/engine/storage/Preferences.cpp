/*
 * Keeps a JSON object in memory and writes it whole to two files when it changes. The constructor
 * reads the main file, or the copy when that fails, and starts empty when neither can be read; the
 * getters then work from memory alone.
 */
#include "engine/storage/Preferences.h"

#include "engine/base/Files.h"
#include "engine/base/Log.h"

namespace engine {
namespace {

// Valid JSON that is not an object, such as [1], counts as unreadable too, since values are looked
// up by key.
std::optional<Json> ReadValues(const std::filesystem::path& file) {
    const auto content = ReadFile(file);
    auto values = content ? json::Parse(*content) : std::nullopt;
    return values && values->is_object() ? values : std::nullopt;
}

// Appends to the full name: "prefs.json" becomes "prefs.json.copy".
std::filesystem::path Beside(std::filesystem::path file, const char* ending) {
    file += ending;
    return file;
}

} // namespace

Preferences::Preferences(std::filesystem::path file) : file_(std::move(file)), copy_(Beside(file_, ".copy")) {
    std::error_code error;
    auto values = ReadValues(file_);
    // A missing file is no damage: only one that exists and cannot be read is moved aside.
    if (!values && std::filesystem::exists(file_, error)) {
        const auto damaged = Beside(file_, ".damaged");
        std::filesystem::rename(file_, damaged, error);
        Log::Warning("The preferences were damaged; the old file is " + damaged.filename().string());
    }
    if (!values)
        values = ReadValues(copy_);
    if (values)
        values_ = std::move(*values);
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
    // An equal value costs no write.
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

// The copy is touched only once the file is written, so when the first write fails the copy stays
// as it was.
void Preferences::Write() const {
    const std::string text = json::Print(values_, 2);
    if (!WriteFileSafely(file_, text) || !WriteFileSafely(copy_, text))
        Log::Error("The preferences could not be written");
}

} // namespace engine
