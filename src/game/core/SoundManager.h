#pragma once
#include <unordered_map>
#include <vector>

#include "engine/audio/SoundSource.h"
#include "game/core/MonoSingleton.h"

// Music and sounds by name: "dating" is Assets/Sound/dating.mp3. Buttons are heard by themselves.
class SoundManager : public MonoSingleton<SoundManager> {
public:
    // ---- music; the names stand in names/sounds.h ----
    // The one that was asked for last is heard, over and over. Those before it wait where they are.
    void PlayMusic(Name music);
    void StopMusic(Name music);  // the one before it goes on
    void PauseMusic(Name music);
    void ResumeMusic(Name music);
    void StopMusicSlowly();  // all of it, within two seconds
    void StopAllMusic();     // between scenes; forgets what it has loaded, too

    // ---- sounds ----
    // Once, or until it is stopped. The same one twice at a time is no louder than once, and in a great
    // turmoil further ones are not heard.
    void PlaySound(Name sound, bool loops = false);
    void PlaySound(int sound);  // sounds::button
    void StopLoopSound(Name sound);
    void StopAllLoopSound();

    // ---- the player's switches, which are remembered ----
    enum Kind { Music, Effects };
    bool isMute(Kind kind) const { return mute[kind]; }
    void setMute(Kind kind, bool isOn);
    // Silence for the moment, such as during a film.
    void SetMusicMute(bool isOn);

private:
    struct Voice {
        SoundSource* source;
        Name name;
        bool loops = true;
        double askedAt = 0.0;  // real time
        bool isPaused = false;
        bool hasBegun = false;  // not before its sound has been loaded
    };
    using Voices = std::vector<Voice>;

    void onInstance() override;
    static Voices::iterator find(Voices& voices, Name name);
    Voice voiceFor(Name name, Kind kind, bool loops);
    void load(Name name);
    void begin(Voice& voice);
    void hearLastMusic();
    void release(Voices& voices, Voices::iterator voice);
    void releaseEnded();

    Voices music;    // the last one is heard
    Voices effects;  // those that are heard, or will be once they are loaded
    std::vector<SoundSource*> freeSources;
    std::unordered_map<Name, SoundClip> clips;  // none for those that are missing
    bool mute[2] = {};
};
