/*
 * Finds the playing time of a sound file from its headers, without decoding it. FromFile reads the
 * whole file, takes RIFF data as WAV and the rest as Ogg Vorbis, and returns null when the file
 * cannot be read or no duration comes out. The clip is given the path and not the bytes.
 */
#include "engine/audio/AudioClip.h"

#include "engine/base/Files.h"

#include <cstdint>
#include <string_view>

namespace engine {
namespace {

/// A little-endian number; 0 behind the end.
std::uint64_t ReadNumber(std::string_view bytes, std::size_t position, std::size_t size) {
    std::uint64_t value = 0;
    // Comparing with the bytes left behind the position keeps a huge position from overflowing a
    // sum.
    if (position > bytes.size() || bytes.size() - position < size)
        return 0;
    for (std::size_t i = size; i > 0; --i)
        value = value << 8 | static_cast<std::uint8_t>(bytes[position + i - 1]);
    return value;
}

double WavDuration(std::string_view bytes) {
    constexpr std::size_t kHeader = 8; // of each chunk: four letters and its size
    std::uint64_t bytesPerSecond = 0;
    for (std::size_t at = 12; at + kHeader <= bytes.size();) {
        const auto kind = bytes.substr(at, 4);
        const auto size = ReadNumber(bytes, at + 4, 4);
        if (kind == "fmt ")
            bytesPerSecond = ReadNumber(bytes, at + kHeader + 8, 4);
        // fmt has to come before data; 352800 bytes at 176400 a second make 2 seconds.
        if (kind == "data")
            return bytesPerSecond ? static_cast<double>(size) / static_cast<double>(bytesPerSecond) : 0;
        // Chunks are padded to even length: one of 5 bytes takes 8 + 5 + 1 = 14.
        at += kHeader + size + size % 2;
    }
    return 0;
}

double VorbisDuration(std::string_view bytes) {
    const auto identification = bytes.find("\x01vorbis");
    const auto lastPage = bytes.rfind("OggS");
    if (identification == std::string_view::npos || lastPage == std::string_view::npos)
        return 0;
    // Seven bytes of signature, four of version and one of channels stand before the rate.
    const auto rate = ReadNumber(bytes, identification + 12, 4);
    // The last page's position counts the samples up to its end, and so the whole length.
    const auto samples = ReadNumber(bytes, lastPage + 6, 8);
    return rate ? static_cast<double>(samples) / static_cast<double>(rate) : 0;
}

} // namespace

std::shared_ptr<AudioClip> AudioClip::FromFile(const Files& files, const std::string& path) {
    const auto file = files.Find(path);
    const auto bytes = file ? ReadFile(*file) : std::nullopt;
    if (!bytes)
        return nullptr;
    const double duration = bytes->starts_with("RIFF") ? WavDuration(*bytes) : VorbisDuration(*bytes);
    if (duration <= 0)
        return nullptr;
    auto clip = std::make_shared<AudioClip>();
    clip->name = file->stem().string();
    clip->file_ = file->string();
    clip->duration_ = duration;
    return clip;
}

} // namespace engine
