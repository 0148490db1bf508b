/*
 * Decodes Ogg Vorbis bytes held in memory, piece by piece, and converts them to the format,
 * channel count and rate the mixer has open. The constructor sets up decoder and converter; read()
 * then takes from the converter and has unpackMore() feed it while too little is waiting. Without
 * a converter seconds() is 0 and read() writes only silence.
 */
#include "engine/audio/MusicReader.h"

#include <SDL.h>
#include <SDL_mixer.h>

#include <algorithm>
#include <bit>
#include <cstdio>
#include <utility>

MusicReader::MusicReader(std::shared_ptr<const std::string> bytes, bool loops)
    : file(std::move(bytes)), loops(loops) {
    std::FILE* const reader = fmemopen(const_cast<char*>(file->data()), file->size(), "rb");
    if (!reader) return;
    // Once ov_open succeeds the stream belongs to packed and ov_clear closes it; only after a
    // failure must it be closed here.
    if (ov_open(reader, &packed, nullptr, 0) != 0) {
        std::fclose(reader);
        return;
    }
    int rate = 0, channels = 0;
    std::uint16_t format = 0;
    const vorbis_info& info = *ov_info(&packed, -1);
    if (Mix_QuerySpec(&rate, &format, &channels) == 0) return;
    converter =
        SDL_NewAudioStream(AUDIO_S16SYS, static_cast<std::uint8_t>(info.channels),
                           static_cast<int>(info.rate), format, static_cast<std::uint8_t>(channels), rate);
}

MusicReader::~MusicReader() {
    SDL_FreeAudioStream(converter);
    ov_clear(&packed);
}

double MusicReader::seconds() { return converter ? std::max(ov_time_total(&packed, -1), 0.0) : 0.0; }

void MusicReader::read(std::uint8_t* samples, int size) {
    while (converter && SDL_AudioStreamAvailable(converter) < size && unpackMore()) {
    }
    const int filled = converter ? std::max(SDL_AudioStreamGet(converter, samples, size), 0) : 0;
    std::fill(samples + filled, samples + size, std::uint8_t{0});
}

bool MusicReader::unpackMore() {
    constexpr int isBigEndian = std::endian::native == std::endian::big, bytesPerSample = 2, isSigned = 1;
    char part[4096];
    const auto next = [&] {
        return ov_read(&packed, part, sizeof part, isBigEndian, bytesPerSample, isSigned, nullptr);
    };
    long size = next();
    // 0 means the end. A single retry after the seek keeps a piece without samples from looping
    // forever in read().
    if (size == 0 && loops && ov_pcm_seek(&packed, 0) == 0) size = next();
    if (size == OV_HOLE) return true;  // a damaged place: it goes on behind it
    return size > 0 && SDL_AudioStreamPut(converter, part, static_cast<int>(size)) == 0;
}
