#include "game/core/SoundManager.h"

#include <algorithm>

#include "engine/animation/Tween.h"
#include "engine/object/World.h"
#include "engine/storage/KeyValueStore.h"
#include "engine/ui/Pressable.h"
#include "game/core/names/sounds.h"

namespace {
constexpr std::size_t mostEffects = 21;
constexpr float fadeSeconds = 2.0f;
constexpr const char* switchNames[] = {"musicMute", "soundMute"};
}  // namespace

void SoundManager::onInstance() {
    for (const Kind kind : {Music, Effects})
        mute[kind] = KeyValueStore::instance().number(switchNames[kind]) != 0;
    Pressable::setSound([](const std::string& sound) { Instance().PlaySound(sound); });
}

// ---- music ----

void SoundManager::PlayMusic(Name name) {
    const auto known = find(music, name);
    if (known != music.end() && known + 1 == music.end() && !known->isPaused) return;
    if (known != music.end()) release(music, known);
    music.push_back(voiceFor(name, Music, true));
    hearLastMusic();
    load(name);
}

void SoundManager::StopMusic(Name name) {
    if (const auto known = find(music, name); known != music.end()) release(music, known);
    hearLastMusic();
}

void SoundManager::PauseMusic(Name name) {
    if (const auto known = find(music, name); known != music.end()) known->isPaused = true;
    hearLastMusic();
}

void SoundManager::ResumeMusic(Name name) {
    if (const auto known = find(music, name); known != music.end()) known->isPaused = false;
    hearLastMusic();
}

void SoundManager::StopMusicSlowly() {
    for (const Voice& voice : std::exchange(music, {})) {
        SoundSource* const source = voice.source;
        const auto setVolume = [source](float volume) { source->setVolume(volume); };
        const auto free = [this, source] {
            source->setClip(nullptr);
            freeSources.push_back(source);
        };
        tween(*source).count(1.0f, 0.0f, fadeSeconds, setVolume).inRealTime().then(free);
    }
}

void SoundManager::StopAllMusic() {
    while (!music.empty()) release(music, music.begin());
    clips.clear();
}

void SoundManager::hearLastMusic() {
    for (Voice& voice : music) {
        const bool isHeard = &voice == &music.back() && !voice.isPaused;
        if (!isHeard) {
            voice.source->pause();
        } else if (voice.hasBegun) {
            voice.source->resume();
        } else {
            begin(voice);
        }
    }
}

// ---- sounds ----

void SoundManager::PlaySound(Name name, bool loops) {
    if (name.empty()) return;  // tables leave out what is silent
    if (loops) StopLoopSound(name);
    releaseEnded();
    const auto isSame = [name, now = World::current().realSeconds()](const Voice& voice) {
        return voice.name == name && voice.askedAt == now;
    };
    if (effects.size() >= mostEffects || std::any_of(effects.begin(), effects.end(), isSame)) return;
    effects.push_back(voiceFor(name, Effects, loops));
    begin(effects.back());
    if (!effects.back().hasBegun) load(name);
}

void SoundManager::PlaySound(int sound) {
    if (sound == sounds::button) PlaySound(sounds::buttonPressed);
}

void SoundManager::StopLoopSound(Name name) {
    const auto isMeant = [name](const Voice& voice) { return voice.loops && voice.name == name; };
    const auto known = std::find_if(effects.begin(), effects.end(), isMeant);
    if (known != effects.end()) release(effects, known);
}

void SoundManager::StopAllLoopSound() {
    for (std::size_t i = effects.size(); i-- > 0;) {
        if (effects[i].loops) release(effects, effects.begin() + static_cast<std::ptrdiff_t>(i));
    }
}

void SoundManager::releaseEnded() {
    for (std::size_t i = effects.size(); i-- > 0;) {
        const Voice& voice = effects[i];
        if (voice.hasBegun && !voice.source->isPlaying())
            release(effects, effects.begin() + static_cast<std::ptrdiff_t>(i));
    }
}

// ---- switches ----

void SoundManager::setMute(Kind kind, bool isOn) {
    mute[kind] = isOn;
    KeyValueStore::instance().set(switchNames[kind], isOn ? 1 : 0);
    for (const Voice& voice : kind == Music ? music : effects) voice.source->setMute(isOn);
}

void SoundManager::SetMusicMute(bool isOn) {
    for (const Voice& voice : music) voice.source->setMute(isOn || mute[Music]);
}

// ---- sources and what they play ----

SoundManager::Voices::iterator SoundManager::find(Voices& voices, Name name) {
    return std::find_if(voices.begin(), voices.end(),
                        [name](const Voice& voice) { return voice.name == name; });
}

SoundManager::Voice SoundManager::voiceFor(Name name, Kind kind, bool loops) {
    SoundSource* source = nullptr;
    if (freeSources.empty()) {
        source = &object().add<SoundSource>();
    } else {
        source = freeSources.back();
        freeSources.pop_back();
    }
    source->setVolume(1.0f);
    source->setMute(mute[kind]);
    source->setLoop(loops);
    return {.source = source, .name = name, .loops = loops, .askedAt = World::current().realSeconds()};
}

void SoundManager::release(Voices& voices, Voices::iterator voice) {
    voice->source->setClip(nullptr);
    freeSources.push_back(voice->source);
    voices.erase(voice);
}

// Whoever still wants it when it is there begins then.
void SoundManager::load(Name name) {
    if (clips.contains(name)) return;
    const auto keep = [this, name](const SoundClip& clip) {
        clips[name] = clip;
        hearLastMusic();
        for (Voice& voice : effects) {
            if (voice.name == name && !voice.hasBegun) begin(voice);
        }
    };
    Sounds::current().load("Assets/Sound/" + name.text() + ".mp3", {this, keep});
}

void SoundManager::begin(Voice& voice) {
    const auto clip = clips.find(voice.name);
    if (clip == clips.end()) return;
    voice.hasBegun = true;
    voice.source->setClip(clip->second);
    voice.source->play();
}
