/*
 * Decoding runs at most once, whichever thread asks first; others wait in `call_once`. Taking
 * hands the pixels over and marks the picture as spent, so `Fits` refuses it afterwards.
 */
#include "engine/render/SizedPicture.h"

#include "engine/base/Files.h"
#include "engine/render/Image.h"

namespace engine {

void SizedPicture::Read() {
    std::call_once(isRead_, [this] {
        const auto bytes = ReadFile(file_);
        if (auto image = bytes ? Image::Decode(*bytes, width_, height_) : std::nullopt)
            image_ = std::make_shared<Image>(std::move(*image));
    });
}

std::shared_ptr<Image> SizedPicture::Take() {
    Read();
    isTaken_ = true;
    return std::exchange(image_, nullptr);
}

} // namespace engine
