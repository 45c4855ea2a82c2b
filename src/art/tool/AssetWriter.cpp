/*
 * Turns groups of sprites into picture files, a manifest that lists them and a cache of encoded
 * pictures. Write plans a file name and a result slot for each sprite, lets WriteSprite fill the
 * slots, and builds the manifest from them in the order of the groups. Plates become PNG files,
 * paintings WebP files and other drawings SVG files; only paintings go through the cache.
 */
#include "art/tool/AssetWriter.h"

#include "art/tool/Raster.h"
#include "engine/base/Parallel.h"

#include <nlohmann/json.hpp>

#include <algorithm>
#include <atomic>
#include <cctype>
#include <chrono>
#include <cmath>
#include <cstdint>
#include <cstdio>
#include <fstream>
#include <optional>
#include <set>
#include <sstream>
#include <stdexcept>
#include <string_view>
#include <thread>

namespace art {

namespace {

namespace fs = std::filesystem;

// Part of every cache key: raise it when pictures are encoded in another way.
constexpr const char* kEncoding = "webp 1";

std::optional<std::string> ReadFile(const fs::path& path) {
    std::ifstream file(path, std::ios::binary);
    if (!file) {
        return std::nullopt;
    }
    std::ostringstream content;
    content << file.rdbuf();
    return content.str();
}

// Another build may read or write the same file: it must never see half of it.
void WriteAtOnce(const fs::path& path, const std::string& content) {
    // The thread and this counter together give each write of this process a temporary name of its
    // own.
    static std::atomic<int> count = 0;
    const auto thread = std::hash<std::thread::id>()(std::this_thread::get_id());
    fs::path beside = path;
    beside += "." + std::to_string(thread) + "-" + std::to_string(count++);
    fs::create_directories(path.parent_path());
    {
        // The inner block closes the file before it is renamed. The flush brings errors of opening
        // and of writing to light, so a file that failed does not take the place of a good one.
        std::ofstream file(beside, std::ios::binary);
        file << content;
        if (!file.flush()) {
            throw std::runtime_error("cannot write " + beside.string());
        }
    }
    // The temporary file lies in the same folder, so the rename replaces the old file in one step.
    fs::rename(beside, path);
}

// Two differently seeded FNV-1a sums: 128 bits, so that no two pictures ever share a name.
std::string KeyOf(const std::string& text) {
    std::uint64_t first = 14695981039346656037u;
    std::uint64_t second = 0x9e3779b97f4a7c15u;
    for (const char character : text) {
        first = (first ^ static_cast<unsigned char>(character)) * 1099511628211u;
        second = (second ^ static_cast<unsigned char>(character)) * 0x100000001b5u + 0x2545f4914f6cdd1du;
    }
    char buffer[33];
    std::snprintf(buffer, sizeof buffer, "%016llx%016llx", static_cast<unsigned long long>(first),
                  static_cast<unsigned long long>(second));
    return buffer;
}

// Layout documents name files, so these are called like the sprites. Names that some file system might not
// take are replaced by their number.
std::string FileNameFor(const std::string& name, std::size_t number) {
    // The dot is not in the list: "Rod 1.5" as sprite 4 becomes "4". A slash is, so a name can
    // lead into a subfolder, which WriteAtOnce creates.
    const bool isPlain = std::all_of(name.begin(), name.end(), [](char character) {
        return (std::isalnum(static_cast<unsigned char>(character)) != 0 && character > 0) ||
               std::string_view(" -_()/").find(character) != std::string_view::npos;
    });
    return isPlain ? name : std::to_string(number);
}

} // namespace

void AssetWriter::Write(const std::vector<Group>& groups) {
    struct Task {
        const Sprite* sprite;
        std::string stem;
        Entry* entry;
    };
    std::vector<std::vector<Entry>> entries;
    std::vector<Task> tasks;
    // All lists get their full length before the tasks take pointers into them, since a later
    // growth could move the entries.
    for (const Group& group : groups) {
        entries.emplace_back(group.sprites.size());
    }
    for (std::size_t group = 0; group < groups.size(); ++group) {
        for (std::size_t i = 0; i < groups[group].sprites.size(); ++i) {
            const std::string stem =
                groups[group].label + "/" + FileNameFor(groups[group].sprites[i].name, i);
            tasks.push_back({&groups[group].sprites[i], stem, &entries[group][i]});
        }
    }
    engine::ForAllAtOnce(
        tasks.size(), [&](std::size_t i) { *tasks[i].entry = WriteSprite(*tasks[i].sprite, tasks[i].stem); });

    auto manifest = nlohmann::ordered_json::object();
    for (std::size_t group = 0; group < groups.size(); ++group) {
        auto& list = manifest[groups[group].label] = nlohmann::ordered_json::array();
        for (std::size_t i = 0; i < entries[group].size(); ++i) {
            const Entry& entry = entries[group][i];
            list.push_back({{"name", groups[group].sprites[i].name},
                            {"file", entry.file},
                            {"width", entry.width},
                            {"height", entry.height}});
        }
    }
    // The order matters: manifest.json is not among the wanted files, so RemoveOldFiles deletes
    // the old one and the new one has to be written after it. CleanCache comes after the sprites
    // because PictureFor has by then renewed the dates of the pictures in use.
    RemoveOldFiles(entries);
    CleanCache();
    WriteAtOnce(folder_ / "manifest.json", manifest.dump(1) + "\n");
}

AssetWriter::Entry AssetWriter::WriteSprite(const Sprite& sprite, const std::string& stem) const {
    if (const auto* plate = std::get_if<Plate>(&sprite.picture)) {
        const Bitmap bitmap = (*plate)();
        WriteIfChanged(folder_ / (stem + ".png"), EncodePng(bitmap));
        return {stem + ".png", bitmap.width, bitmap.height};
    }
    if (const auto* painting = std::get_if<Painting>(&sprite.picture)) {
        const SvgDrawing drawing = painting->draw();
        const auto [x, y, width, height] = drawing.ViewBox();
        WriteIfChanged(folder_ / (stem + ".webp"), PictureFor(drawing.Str(), painting->pixelWidth));
        // The height follows from the view box: 200 by 110 at a pixel width of 400 gives 220.
        return {stem + ".webp", painting->pixelWidth,
                int(std::lround(height * painting->pixelWidth / width))};
    }
    const SvgDrawing drawing = std::get<Drawing>(sprite.picture)();
    WriteIfChanged(folder_ / (stem + ".svg"), drawing.Str());
    return {stem + ".svg", int(std::ceil(drawing.ViewBox().width)), int(std::ceil(drawing.ViewBox().height))};
}

std::string AssetWriter::PictureFor(const std::string& svg, int width) const {
    const fs::path kept = cache_ / (KeyOf(kEncoding + std::to_string(width) + svg) + ".webp");
    if (std::optional<std::string> content = ReadFile(kept)) {
        std::error_code ignored; // another build may clean up at this moment
        // The new date marks the picture as used, which is what CleanCache goes by.
        fs::last_write_time(kept, fs::file_time_type::clock::now(), ignored);
        return *std::move(content);
    }
    std::string content = EncodeWebp(*Rasterise(svg, width));
    WriteAtOnce(kept, content);
    return content;
}

void AssetWriter::WriteIfChanged(const fs::path& file, const std::string& content) const {
    // A missing file reads as nullopt, which differs from any content, so it is written too. Equal
    // files are left alone and keep their date.
    if (ReadFile(file) != content) {
        WriteAtOnce(file, content);
    }
}

void AssetWriter::CleanCache() const {
    constexpr auto kLongest = std::chrono::hours(24 * 30);
    std::error_code ignored;
    // With the error code, a cache folder that does not exist yet gives an empty loop instead of
    // an exception.
    for (const fs::directory_entry& file : fs::directory_iterator(cache_, ignored)) {
        if (fs::file_time_type::clock::now() - file.last_write_time(ignored) > kLongest) {
            fs::remove(file.path(), ignored);
        }
    }
}

void AssetWriter::RemoveOldFiles(const std::vector<std::vector<Entry>>& entries) const {
    std::set<fs::path> wanted;
    for (const std::vector<Entry>& group : entries) {
        for (const Entry& entry : group) {
            wanted.insert(folder_ / entry.file);
        }
    }
    // Paths are collected first, because deleting files during the walk leaves open what the
    // iterator still visits.
    std::vector<fs::path> unwanted;
    for (const fs::directory_entry& file : fs::recursive_directory_iterator(folder_)) {
        if (file.is_regular_file() && !wanted.contains(file.path())) {
            unwanted.push_back(file.path());
        }
    }
    for (const fs::path& file : unwanted) {
        fs::remove(file);
    }
}

} // namespace art
