#pragma once
#include <string>
#include <unordered_map>
#include <vector>

#include "engine/audio/SoundSource.h"
#include "engine/base/Random.h"
#include "game/core/MonoSingleton.h"

// Music and sounds by name: "dating" is Assets/Sound/dating.mp3. Buttons are heard by themselves. A sound may
// have several takes, quill, quill-2 ..., of which any is heard; music may have a layer for danger,
// zhandou1-full.
class SoundManager : public MonoSingleton<SoundManager> {
public:
    // ---- music; the names stand in names/sounds/ ----
    // The one that was asked for last is heard, over and over. Those before it wait where they are.
    void PlayMusic(Name music);
    void StopMusic(Name music);  // the one before it goes on
    void PauseMusic(Name music);
    void ResumeMusic(Name music);
    void StopMusicSlowly();  // all of it, within two seconds
    void StopAllMusic();     // between scenes; forgets what it has loaded, too
    // From 0, calm, to 1: how much is heard of that layer. It follows little by little.
    void SetDanger(float share) { wantedDanger = share; }

    // ---- sounds ----
    // Once, or until it is stopped. In a turmoil further ones are not heard; soundRules.h says which. The
    // music steps back behind those that matter.
    void PlaySound(Name sound, bool loops = false);
    void PlaySound(int sound);  // sounds::button
    // Loads it, so that it is heard at once when it is first played.
    void PrepareSound(Name sound) { load(sound); }
    void StopLoopSound(Name sound);
    void StopAllLoopSound();

    // ---- the player's switches, which are remembered ----
    enum Kind { Music, Effects };
    bool isMute(Kind kind) const { return mute[kind]; }
    void setMute(Kind kind, bool isOn);
    // Silence for the moment, such as during a film.
    void SetMusicMute(bool isOn);

private:
    // What there is of a name.
    struct Recording {
        struct File {
            std::string path;
            SoundClip clip;  // none while it is missing
            bool isLoaded = false;
        };
        std::vector<File> takes;
        std::vector<File> danger;  // none or one
        std::size_t last = 0;      // take

        bool isReady() const;
    };
    struct Voice {
        SoundSource* source;
        Name name;
        bool loops = true;
        bool isPaused = false;
        bool hasBegun = false;          // not before its sound has been loaded
        SoundSource* danger = nullptr;  // plays along
    };
    using Voices = std::vector<Voice>;

    void onInstance() override;
    void onFrame(float seconds) override;
    void onPaused(bool isPaused) override { Sounds::setHeard(!isPaused); }
    static Voices::iterator find(Voices& voices, Name name);
    bool hasRoomFor(Name sound) const;
    Voice voiceFor(Name name, Kind kind, bool loops);
    SoundSource& takeSource(Kind kind, bool loops);
    void load(Name name);
    void keep(Name name, const std::string& path, const SoundClip& clip);
    void begin(Voice& voice);
    void hearLastMusic();
    void balance();
    void release(Voices& voices, Voices::iterator voice);
    void releaseEnded();
    void free(SoundSource*& source);

    Voices music;    // the last one is heard
    Voices effects;  // those that are heard, or will be once they are loaded
    std::vector<SoundSource*> freeSources;
    std::unordered_map<Name, Recording> recordings;
    std::unordered_map<Name, double> lastAsked;  // real time
    Random luck;                                 // its own: what is heard changes nothing
    float danger = 0.0f, wantedDanger = 0.0f;
    float loudness = 1.0f;  // of the music, beside what matters more
    bool mute[2] = {};
};
