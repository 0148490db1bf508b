#pragma once
#include <memory>
#include <string>

struct Mix_Chunk;

// What a sound file holds. Short sounds are unpacked at once; music stays packed and is unpacked while it is
// heard, since each piece would take 13 MB.
class Sound {
public:
    static std::shared_ptr<const Sound> read(std::string file);  // none when it holds no sound
    ~Sound();
    Sound(const Sound&) = delete;
    Sound& operator=(const Sound&) = delete;

    void play(int channel, bool loops) const;

private:
    explicit Sound(Mix_Chunk* samples) : samples(samples) {}

    Mix_Chunk* samples;  // of music: silence, which is written over
    std::shared_ptr<const std::string> music;
    int milliseconds = 0;  // of music
};
