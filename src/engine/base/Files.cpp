/*
 * Looks up shipped files by trying each root folder in turn, and reads or writes whole files as
 * byte strings. Files::Read joins the two: Find picks the path and ReadFile loads it.
 */
#include "engine/base/Files.h"

#include <fcntl.h>
#include <fstream>
#include <set>
#include <unistd.h>

namespace engine {

std::optional<std::filesystem::path> Files::Find(const std::string& path) const {
    for (const auto& root : roots_) {
        // The path must be relative: joined to an absolute one, the root would be dropped.
        auto candidate = root / path;
        std::error_code error;
        if (std::filesystem::is_regular_file(candidate, error))
            return candidate;
    }
    return std::nullopt;
}

std::optional<std::string> Files::Read(const std::string& path) const {
    const auto found = Find(path);
    return found ? ReadFile(*found) : std::nullopt;
}

std::vector<std::string> Files::List(const std::string& folder) const {
    // The set both sorts the names and merges those found under several roots. A folder missing
    // from a root adds nothing.
    std::set<std::string> names;
    for (const auto& root : roots_) {
        std::error_code error;
        for (const auto& entry : std::filesystem::directory_iterator(root / folder, error))
            if (entry.is_regular_file(error))
                names.insert(entry.path().filename().string());
    }
    return {names.begin(), names.end()};
}

std::optional<std::string> ReadFile(const std::filesystem::path& path) {
    std::ifstream stream(path, std::ios::binary);
    if (!stream)
        return std::nullopt;
    std::error_code error;
    const auto size = std::filesystem::file_size(path, error);
    std::string content(error ? 0 : size, '\0');
    stream.read(content.data(), static_cast<std::streamsize>(content.size()));
    // The size was only a forecast; the content is cut to what was really read.
    content.resize(static_cast<std::size_t>(stream.gcount()));
    return content;
}

bool WriteFileSafely(const std::filesystem::path& path, const std::string& content) {
    auto temporary = path;
    // Beside the target, hence on the same file system, where rename can replace the old file in
    // one step.
    temporary += ".new";
    std::error_code error;
    if (path.has_parent_path())
        std::filesystem::create_directories(path.parent_path(), error);
    const int file = ::open(temporary.c_str(), O_WRONLY | O_CREAT | O_TRUNC | O_CLOEXEC, 0600);
    if (file < 0)
        return false;
    std::size_t written = 0;
    // write may take fewer bytes than it is offered, so it goes on from where it stopped.
    while (written < content.size()) {
        const auto count = ::write(file, content.data() + written, content.size() - written);
        if (count <= 0)
            break;
        written += static_cast<std::size_t>(count);
    }
    // Flushed before the rename; otherwise the new name could outlast a power cut without its
    // content.
    const bool isComplete = written == content.size() && ::fsync(file) == 0;
    // close comes first in the condition so that the descriptor is released even after a failed
    // write.
    if (::close(file) != 0 || !isComplete) {
        std::filesystem::remove(temporary, error);
        return false;
    }
    std::filesystem::rename(temporary, path, error);
    return !error;
}

} // namespace engine
