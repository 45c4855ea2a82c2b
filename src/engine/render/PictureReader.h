#pragma once

#include "engine/render/Sprite.h"

#include <condition_variable>
#include <deque>
#include <mutex>
#include <thread>
#include <vector>

namespace engine {

class SizedPicture;

/// Reads pictures on a thread of its own before they are shown, so that their first drawing doesn't wait.
/// Held by whoever knows what comes next.
class PictureReader {
public:
    PictureReader() = default;
    ~PictureReader();
    PictureReader(const PictureReader&) = delete;
    PictureReader& operator=(const PictureReader&) = delete;

    struct Wish {
        SpritePtr sprite; // may be null
        Vec2 pixels;      // the size on the screen
    };
    /// In this order. What was wished before and isn't now is forgotten.
    void Read(const std::vector<Wish>& wishes);

private:
    void Run();

    std::vector<std::shared_ptr<SizedPicture>> wanted_;
    std::mutex mutex_;
    std::condition_variable hasWork_;
    std::deque<std::shared_ptr<SizedPicture>> waiting_;
    bool isLeaving_ = false;
    std::thread thread_;
};

} // namespace engine
