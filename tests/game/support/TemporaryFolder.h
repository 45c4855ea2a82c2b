/*
 * Makes a uniquely named folder under the system's temporary directory and tries to delete it with
 * all its content when the object dies.
 */
#pragma once

#include <filesystem>
#include <stdexcept>
#include <string>

namespace game::test {

/// An empty folder that is gone at the end of the test.
class TemporaryFolder {
public:
    TemporaryFolder() {
        std::string name = (std::filesystem::temp_directory_path() / "game-test-XXXXXX").string();
        // mkdtemp writes the final name over the X's, so `path_` is set afterwards.
        if (!mkdtemp(name.data()))
            throw std::runtime_error("no temporary folder");
        path_ = name;
    }
    ~TemporaryFolder() {
        std::error_code ignored;
        // The error code keeps a failed removal from throwing out of the destructor.
        std::filesystem::remove_all(path_, ignored);
    }
    TemporaryFolder(const TemporaryFolder&) = delete;
    TemporaryFolder& operator=(const TemporaryFolder&) = delete;

    [[nodiscard]] const std::filesystem::path& Path() const { return path_; }

private:
    std::filesystem::path path_;
};

} // namespace game::test
