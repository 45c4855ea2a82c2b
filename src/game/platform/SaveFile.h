#pragma once

#include "game/Namespaces.h"

#include <condition_variable>
#include <deque>
#include <filesystem>
#include <functional>
#include <mutex>
#include <optional>
#include <string>
#include <thread>

namespace game::Orvex {

/// The save file on this device. One thread of its own writes it, one text after the other, so that the main
/// thread never waits for the disk; all else belongs to the main thread.
class SaveFile {
public:
    explicit SaveFile(std::filesystem::path path) : path_(std::move(path)) {}
    /// Finishes what is still to be written.
    ~SaveFile();
    SaveFile(const SaveFile&) = delete;
    SaveFile& operator=(const SaveFile&) = delete;

    [[nodiscard]] bool Exists();
    /// The newest text that was handed to `Write`. A damaged file counts as none and is kept under another
    /// name.
    [[nodiscard]] std::optional<std::string> Read();
    /// `done` runs on the writing thread and must not throw.
    void Write(std::string text, std::function<void(bool isWritten)> done);
    /// False when there was none.
    bool Delete();

private:
    struct Task {
        std::string text;
        std::function<void(bool)> done;
    };

    void Run();
    void WaitUntilWritten();

    const std::filesystem::path path_;
    std::mutex mutex_;
    std::condition_variable changed_;
    std::deque<Task> tasks_; // the first one is being written
    bool isStopping_ = false;
    std::thread writer_;
};

} // namespace game::Orvex
