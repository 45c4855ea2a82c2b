#pragma once

#include <atomic>
#include <memory>
#include <mutex>
#include <string>
#include <utility>

namespace engine {

class Image;

/// The pixels of a file, scaled to the size they are shown in. Whichever thread needs them first reads them;
/// the canvas takes them.
class SizedPicture {
public:
    SizedPicture(std::string file, int width, int height)
        : file_(std::move(file)), width_(width), height_(height) {}

    /// Whether they can still be had at this size.
    [[nodiscard]] bool Fits(int width, int height) const {
        return !isTaken_ && width == width_ && height == height_;
    }
    void Read();
    /// Reads them, or waits for the thread that does. Null when the file is broken, and the second time.
    [[nodiscard]] std::shared_ptr<Image> Take();

private:
    std::string file_;
    int width_;
    int height_;
    std::once_flag isRead_;
    std::shared_ptr<Image> image_;
    std::atomic<bool> isTaken_ = false;
};

} // namespace engine
