/*
 * Turns file bytes into something a mixer channel can play, in one of two ways. Short sounds
 * become a fully unpacked chunk. Longer Vorbis pieces keep their packed bytes, and each play()
 * gives the channel a MusicReader of its own, which fills the buffer through an effect while a
 * silent chunk loops beneath.
 */
#include "engine/audio/Sound.h"

#include <SDL.h>
#include <SDL_mixer.h>

#include <cmath>
#include <utility>

#include "engine/audio/MusicReader.h"

namespace {
constexpr double longestSound = 10.0;  // seconds, which take 1.8 MB

// Whole samples, whatever the number of speakers.
std::uint8_t silence[12'288];

// Both run on the mixer's thread.
void readMusic(int, void* samples, int size, void* reader) {
    static_cast<MusicReader*>(reader)->read(static_cast<std::uint8_t*>(samples), size);
}
void endMusic(int, void* reader) { delete static_cast<MusicReader*>(reader); }

Mix_Chunk* unpacked(const std::string& file) {
    SDL_RWops* const reader = SDL_RWFromConstMem(file.data(), static_cast<int>(file.size()));
    return reader ? Mix_LoadWAV_RW(reader, 1) : nullptr;
}
}  // namespace

std::shared_ptr<const Sound> Sound::read(std::string file) {
    auto bytes = std::make_shared<const std::string>(std::move(file));
    // Whatever isn't readable as Vorbis gives 0 here, so it goes to unpacked() whatever its
    // length.
    const double seconds = MusicReader(bytes, false).seconds();
    const bool isMusic = seconds > longestSound;
    Mix_Chunk* const samples = isMusic ? Mix_QuickLoad_RAW(silence, sizeof silence) : unpacked(*bytes);
    if (!samples) return nullptr;
    const std::shared_ptr<Sound> sound(new Sound(samples));
    if (isMusic) {
        sound->music = std::move(bytes);
        sound->milliseconds = static_cast<int>(std::ceil(seconds * 1000.0));
    }
    return sound;
}

Sound::~Sound() { Mix_FreeChunk(samples); }

void Sound::play(int channel, bool loops) const {
    if (!music) {
        Mix_PlayChannel(channel, samples, loops ? -1 : 0);
        return;
    }
    // The channel calls endMusic when it ends or is halted, which frees this reader.
    Mix_RegisterEffect(channel, readMusic, endMusic, new MusicReader(music, loops));
    // The silent chunk repeats endlessly, so the time limit ends a piece that doesn't loop:
    // 12.3456 s were rounded up to 12346 ms.
    Mix_PlayChannelTimed(channel, samples, -1, loops ? -1 : milliseconds);
}
