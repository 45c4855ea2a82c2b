/*
 * Pictures that will soon be shown are decoded here on a background thread. The caller's side
 * turns wishes into shared pictures and queues them under the mutex; the worker takes them from
 * the front one by one until the destructor tells it to leave.
 */
#include "engine/render/PictureReader.h"

#include "engine/render/SizedPicture.h"

#include <cmath>
#include <utility>

namespace engine {

PictureReader::~PictureReader() {
    {
        const std::lock_guard lock(mutex_);
        isLeaving_ = true;
    }
    hasWork_.notify_one();
    if (thread_.joinable())
        thread_.join();
}

void PictureReader::Read(const std::vector<Wish>& wishes) {
    std::vector<std::shared_ptr<SizedPicture>> wanted;
    for (const auto& [sprite, pixels] : wishes)
        if (sprite && !sprite->File().empty())
            wanted.push_back(sprite->Sized(static_cast<int>(std::round(pixels.x)),
                                           static_cast<int>(std::round(pixels.y))));
    // Sprites keep only weak references, so this list keeps the read pixels alive. The new list is
    // complete before the old one goes, so a picture wished for again at the same size isn't read
    // twice.
    wanted_ = std::move(wanted);
    {
        const std::lock_guard lock(mutex_);
        waiting_.assign(wanted_.begin(), wanted_.end());
    }
    if (!wanted_.empty() && !thread_.joinable())
        thread_ = std::thread([this] { Run(); });
    hasWork_.notify_one();
}

void PictureReader::Run() {
    std::unique_lock lock(mutex_);
    while (true) {
        hasWork_.wait(lock, [this] { return isLeaving_ || !waiting_.empty(); });
        if (isLeaving_)
            return;
        auto picture = std::move(waiting_.front());
        waiting_.pop_front();
        lock.unlock();
        picture->Read();
        picture.reset();
        lock.lock();
    }
}

} // namespace engine
