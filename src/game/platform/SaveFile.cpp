/*
 * Writes saves on a background thread in the order they were queued. `Write` starts the thread on
 * first use, while `Exists`, `Read` and `Delete` wait for the queue to drain before touching the
 * file. One mutex guards the queue and the stop flag, and one condition variable signals both new
 * and finished work.
 */
#include "game/platform/SaveFile.h"

#include "engine/base/Files.h"
#include "engine/base/Log.h"
#include "game/platform/SaveFormat.h"

#include <system_error>

namespace game::Orvex {

SaveFile::~SaveFile() {
    {
        const std::lock_guard lock(mutex_);
        isStopping_ = true;
    }
    changed_.notify_all();
    if (writer_.joinable())
        writer_.join();
}

bool SaveFile::Exists() {
    WaitUntilWritten();
    std::error_code ignored;
    return std::filesystem::exists(path_, ignored);
}

std::optional<std::string> SaveFile::Read() {
    WaitUntilWritten();
    const auto bytes = engine::ReadFile(path_);
    if (!bytes)
        return std::nullopt;
    auto text = SaveFormat::DeserializeString(*bytes);
    if (!text) {
        // Moved aside so that later writes leave it in place: "save" becomes "save.damaged". The
        // caller gets nothing, as with no file.
        auto kept = path_;
        kept += ".damaged";
        std::error_code ignored;
        std::filesystem::rename(path_, kept, ignored);
        engine::Log::Error("The save file is damaged; it is kept as " + kept.filename().string());
    }
    return text;
}

void SaveFile::Write(std::string text, std::function<void(bool)> done) {
    {
        const std::lock_guard lock(mutex_);
        tasks_.push_back({std::move(text), std::move(done)});
    }
    changed_.notify_all();
    if (!writer_.joinable())
        writer_ = std::thread([this] { Run(); });
}

bool SaveFile::Delete() {
    WaitUntilWritten();
    std::error_code error;
    return std::filesystem::remove(path_, error);
}

void SaveFile::Run() {
    std::unique_lock lock(mutex_);
    while (true) {
        changed_.wait(lock, [this] { return isStopping_ || !tasks_.empty(); });
        // Stopping takes effect only once the queue is empty, so saves still pending at
        // destruction are written first.
        if (tasks_.empty())
            return;
        // The task stays at the front until written and reported, which keeps `WaitUntilWritten`
        // blocked. A `done` callback therefore must not call `Exists`, `Read` or `Delete`: it
        // would wait for itself.
        const Task& task = tasks_.front();
        lock.unlock();
        const bool isWritten = engine::WriteFileSafely(path_, SaveFormat::SerializeString(task.text));
        task.done(isWritten);
        lock.lock();
        tasks_.pop_front();
        changed_.notify_all();
    }
}

void SaveFile::WaitUntilWritten() {
    std::unique_lock lock(mutex_);
    changed_.wait(lock, [this] { return tasks_.empty(); });
}

} // namespace game::Orvex
