#pragma once

#include <filesystem>
#include <optional>
#include <string>
#include <vector>

namespace engine {

/// Finds the files the game ships, by paths such as "layouts/main.xml", in several folders; the first that
/// has the file wins. Not for the player's own files.
class Files {
public:
    Files() = default;
    explicit Files(std::vector<std::filesystem::path> roots) : roots_(std::move(roots)) {}

    void AddRoot(std::filesystem::path root) { roots_.push_back(std::move(root)); }

    [[nodiscard]] std::optional<std::filesystem::path> Find(const std::string& path) const;
    [[nodiscard]] bool Exists(const std::string& path) const { return Find(path).has_value(); }
    /// The whole content; nothing when there is no such file.
    [[nodiscard]] std::optional<std::string> Read(const std::string& path) const;
    /// The names (without folders) of all files directly inside a folder, sorted, each once.
    [[nodiscard]] std::vector<std::string> List(const std::string& folder) const;

private:
    std::vector<std::filesystem::path> roots_;
};

/// Reads any file of the machine.
std::optional<std::string> ReadFile(const std::filesystem::path& path);
/// Writes beside the file, flushes, then renames: the old content survives a crash at any moment.
bool WriteFileSafely(const std::filesystem::path& path, const std::string& content);

} // namespace engine
