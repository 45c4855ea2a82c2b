/*
 * Brings finished sounds to an even loudness, trims their ends and writes them out as 16-bit WAV
 * or as Ogg Vorbis. The loudness step measures the sound with the low tones filtered out, then
 * scales the channels together. The WAV writer puts its header and samples out byte by byte. The
 * Vorbis writer sends portions of sound through encoder, block, packet and page, and the three
 * header packets must leave before the first portion goes in. Both writers look at the state of
 * the stream once, at the end.
 */
#include "art/sound/SoundFile.h"

#include <algorithm>
#include <cmath>
#include <cstdint>
#include <fstream>
#include <vorbis/vorbisenc.h>

namespace sound {
namespace {

constexpr double kHighestPeak = 0.89; // one decibel below full scale

/// What the ear takes for loudness: low tones count little.
double LoudestMoment(const std::vector<Samples*>& channels) {
    // A moment is a fixed slot of 4410 samples, not a sliding window. A slot that is only partly
    // filled is still divided by 4410, so a very short sound measures quieter than it is.
    constexpr std::size_t kMoment = kRate / 10;
    double loudest = 0;
    std::vector<double> energy;
    for (const auto* channel : channels) {
        const auto heard = HighPass(*channel, Steady(250));
        // One slot more than the whole ones takes the remainder: 10000 samples give 10000 / 4410 +
        // 1 = 3 slots.
        energy.resize(std::max(energy.size(), heard.size() / kMoment + 1));
        for (std::size_t i = 0; i < heard.size(); ++i)
            energy[i / kMoment] += heard[i] * heard[i] / static_cast<double>(kMoment * channels.size());
    }
    for (const double moment : energy)
        loudest = std::max(loudest, moment);
    // The slots hold mean squares over time and channels, so the root turns them back into an
    // amplitude.
    return std::sqrt(loudest);
}

// Lowest byte first, as WAV wants it: 44100 is 0xac44 and goes out as 44 ac 00 00.
void WriteNumber(std::ostream& stream, std::uint32_t value, int size) {
    for (int i = 0; i < size; ++i)
        stream.put(static_cast<char>(value >> (8 * i) & 0xff));
}

/// Takes the pages that are ready, or all that is left.
void WritePages(std::ostream& stream, ogg_stream_state& pages, bool isEnd) {
    ogg_page page;
    // Pageout waits until a page is worth sending, flush also gives out a half-filled one. Both
    // return 0 when there is nothing to take, which ends the loop.
    while (isEnd ? ogg_stream_flush(&pages, &page) : ogg_stream_pageout(&pages, &page)) {
        stream.write(reinterpret_cast<const char*>(page.header), page.header_len);
        stream.write(reinterpret_cast<const char*>(page.body), page.body_len);
    }
}

/// Encodes what the encoder was given since the last call.
void WriteBlocks(std::ostream& stream, vorbis_dsp_state& encoder, vorbis_block& block,
                 ogg_stream_state& pages) {
    while (vorbis_analysis_blockout(&encoder, &block) == 1) {
        vorbis_analysis(&block, nullptr);
        vorbis_bitrate_addblock(&block);
        ogg_packet packet;
        while (vorbis_bitrate_flushpacket(&encoder, &packet))
            ogg_stream_packetin(&pages, &packet);
        WritePages(stream, pages, false);
    }
}

void WriteHeaders(std::ostream& stream, vorbis_dsp_state& encoder, ogg_stream_state& pages) {
    vorbis_comment comment;
    vorbis_comment_init(&comment);
    ogg_packet identification, comments, codebooks;
    vorbis_analysis_headerout(&encoder, &comment, &identification, &comments, &codebooks);
    for (auto* packet : {&identification, &comments, &codebooks})
        ogg_stream_packetin(&pages, packet);
    // Flushing here makes the sound start on a page of its own, as the Vorbis format demands.
    WritePages(stream, pages, true);
    vorbis_comment_clear(&comment);
}

} // namespace

void SetLoudness(std::vector<Samples*> channels, double decibels) {
    double peak = 0;
    for (const auto* channel : channels)
        for (const float sample : *channel)
            peak = std::max(peak, std::abs(static_cast<double>(sample)));
    // Silent or empty channels have no gain that would help, and the division by the peak below
    // would fail.
    if (peak <= 0)
        return;
    // For -20 decibels the aim is 0.1. With a loudest moment of 0.05 that asks for a gain of 2,
    // but a peak of 0.6 allows 0.89 / 0.6 = 1.48, and the smaller one wins. One gain for the whole
    // list keeps the balance between left and right.
    const double gain = std::min(std::pow(10, decibels / 20) / LoudestMoment(channels), kHighestPeak / peak);
    for (auto* channel : channels)
        *channel = std::move(*channel) * gain;
}

void TrimEnd(Samples& samples) {
    constexpr float kUnheard = 0.0004f;
    constexpr std::size_t kFade = kRate / 50;
    while (!samples.empty() && std::abs(samples.back()) < kUnheard)
        samples.pop_back();
    // A sound shorter than the 882 samples of the fade fades over its whole length; an empty one
    // skips the loop. The last sample is multiplied by 0.
    const auto fade = std::min(kFade, samples.size());
    for (std::size_t i = 0; i < fade; ++i)
        samples[samples.size() - 1 - i] *= static_cast<float>(i) / static_cast<float>(fade);
}

bool WriteWav(const std::string& path, const Samples& samples) {
    const auto bytes = static_cast<std::uint32_t>(samples.size() * 2);
    std::ofstream stream(path, std::ios::binary);
    stream << "RIFF";
    WriteNumber(stream, 36 + bytes, 4);
    stream << "WAVEfmt ";
    WriteNumber(stream, 16, 4);
    WriteNumber(stream, 1, 2); // plain samples
    WriteNumber(stream, 1, 2); // channel
    WriteNumber(stream, kRate, 4);
    WriteNumber(stream, kRate * 2, 4);
    WriteNumber(stream, 2, 2);
    WriteNumber(stream, 16, 2);
    stream << "data";
    WriteNumber(stream, bytes, 4);
    // The clamp keeps the value within 16 bits. A negative number wraps when it becomes unsigned,
    // and its two low bytes are then the two's complement that WAV expects: -1 is written as ff
    // ff.
    for (const float sample : samples)
        WriteNumber(stream, static_cast<std::uint32_t>(std::lround(std::clamp(sample, -1.0f, 1.0f) * 32767)),
                    2);
    return static_cast<bool>(stream.flush());
}

bool WriteVorbis(const std::string& path, const Stereo& samples) {
    constexpr float kQuality = 0.3f; // some 110 kbit/s
    constexpr std::size_t kPortion = 4096;
    vorbis_info info;
    vorbis_info_init(&info);
    if (vorbis_encode_init_vbr(&info, 2, kRate, kQuality) != 0)
        return false;
    vorbis_dsp_state encoder;
    vorbis_analysis_init(&encoder, &info);
    vorbis_block block;
    vorbis_block_init(&encoder, &block);
    ogg_stream_state pages;
    ogg_stream_init(&pages, 1);

    std::ofstream stream(path, std::ios::binary);
    WriteHeaders(stream, encoder, pages);
    // The left channel sets the length, so the right one must be at least as long.
    for (std::size_t at = 0; at < samples.left.size(); at += kPortion) {
        const auto count = std::min(kPortion, samples.left.size() - at);
        float** buffer = vorbis_analysis_buffer(&encoder, static_cast<int>(count));
        std::copy_n(samples.left.begin() + static_cast<std::ptrdiff_t>(at), count, buffer[0]);
        std::copy_n(samples.right.begin() + static_cast<std::ptrdiff_t>(at), count, buffer[1]);
        vorbis_analysis_wrote(&encoder, static_cast<int>(count));
        WriteBlocks(stream, encoder, block, pages);
    }
    // Zero samples tell the encoder that the sound is over; it then gives out what it held back,
    // and the last flush empties the page.
    vorbis_analysis_wrote(&encoder, 0);
    WriteBlocks(stream, encoder, block, pages);
    WritePages(stream, pages, true);

    ogg_stream_clear(&pages);
    vorbis_block_clear(&block);
    vorbis_dsp_clear(&encoder);
    vorbis_info_clear(&info);
    return static_cast<bool>(stream.flush());
}

} // namespace sound
