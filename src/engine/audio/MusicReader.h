#pragma once
#include <vorbis/vorbisfile.h>

#include <cstdint>
#include <memory>
#include <string>

struct _SDL_AudioStream;

// Unpacks a piece of music bit by bit, as the mixer wants it.
class MusicReader {
public:
    MusicReader(std::shared_ptr<const std::string> file, bool loops);
    ~MusicReader();
    MusicReader(const MusicReader&) = delete;
    MusicReader& operator=(const MusicReader&) = delete;

    double seconds();  // 0 when the file is no Ogg Vorbis
    // Goes on where the last call has ended. Silence follows the end.
    void read(std::uint8_t* samples, int size);

private:
    bool unpackMore();

    std::shared_ptr<const std::string> file;
    OggVorbis_File packed{};
    _SDL_AudioStream* converter = nullptr;  // to what the device plays; none when there is nothing to play
    bool loops;
};
