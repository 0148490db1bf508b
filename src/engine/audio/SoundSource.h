#pragma once
#include "engine/audio/Sounds.h"
#include "engine/object/Component.h"

// Plays one clip at a time.
class SoundSource : public Component {
public:
    void setClip(SoundClip newClip);
    const SoundClip& clip() const { return sound; }
    void setLoop(bool isOn) { loops = isOn; }  // from the next start on
    void setVolume(float share);               // 0 to 1, at once: tween it to fade
    float volume() const { return loudness; }
    void setMute(bool isOn);

    void play();  // from the start
    void pause();
    void resume();  // where it was paused
    void stop();
    bool isPlaying() const;  // not while it is paused

private:
    void onDestroyed() override { stop(); }
    bool hasChannel() const;
    void applyVolume() const;

    SoundClip sound;
    int channel = -1;
    float loudness = 1.0f;
    bool loops = false;
    bool isMute = false;
};
