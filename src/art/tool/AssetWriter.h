#pragma once

#include "art/groups/Group.h"

#include <filesystem>
#include <string>
#include <vector>

namespace art {

/// Writes all groups as files and the manifest that the game finds them by:
///
///     sprites/manifest.json    {"Fishes": [{"name": "…", "file": "Fishes/0.svg", "width": 200, "height":
///     110}, …], …}
///
/// Rasterised pictures are kept in a cache by what they were drawn from, so that a change of the tool costs
/// only the pictures that it changes. The cache may be shared by several builds.
class AssetWriter {
public:
    AssetWriter(std::filesystem::path folder, std::filesystem::path cache)
        : folder_(std::move(folder)), cache_(std::move(cache)) {}

    void Write(const std::vector<Group>& groups);

private:
    struct Entry {
        std::string file; // below the sprites' folder
        int width = 0;
        int height = 0;
    };

    Entry WriteSprite(const Sprite& sprite, const std::string& stem) const;
    std::string PictureFor(const std::string& svg, int width) const;
    void WriteIfChanged(const std::filesystem::path& file, const std::string& content) const;
    /// Forgets pictures that no build has used for a month.
    void CleanCache() const;
    void RemoveOldFiles(const std::vector<std::vector<Entry>>& entries) const;

    std::filesystem::path folder_;
    std::filesystem::path cache_;
};

} // namespace art
