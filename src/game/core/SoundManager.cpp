/*
 * Plays music and effects by name through voices, each of which borrows a source from a shared
 * pool. A request makes its voice at once, but the voice begins only when every file of its name
 * has arrived: load asks for the files, keep stores each one and then begins whoever still waits.
 * The music list works as a stack of which only the last voice is heard, so whatever changes it
 * calls hearLastMusic afterwards or empties it. onFrame moves the danger and loudness levels
 * towards their goals, and balance turns them into volumes.
 */
#include "game/core/SoundManager.h"

#include <algorithm>

#include "engine/animation/Tween.h"
#include "engine/object/World.h"
#include "engine/storage/Files.h"
#include "engine/storage/KeyValueStore.h"
#include "engine/ui/Pressable.h"
#include "game/core/names/sounds/panels.h"
#include "game/core/soundRules.h"

namespace {
constexpr std::size_t mostEffects = 21;
constexpr int mostShots = 8;
constexpr float fadeSeconds = 2.0f;

// Shares a second.
constexpr float dangerGrows = 0.5f, dangerFades = 0.15f;
// Also shares a second: at 5.0 the music could go from full to silent in 0.2 seconds, at 0.8 it
// needs 1.25 to come back.
constexpr float musicStepsBack = 5.0f, musicReturns = 0.8f;

float approach(float now, float wanted, float up, float down) {
    return std::clamp(wanted, now - down, now + up);
}

std::string pathOf(const std::string& file) { return "Assets/Sound/" + file + ".mp3"; }
// Indexed by Kind, so the order must stay that of the enum: Music, then Effects.
constexpr const char* switchNames[] = {"musicMute", "soundMute"};
}  // namespace

void SoundManager::onInstance() {
    // PlaySound never lets the list grow beyond this, so its voices don't move in memory when one
    // is added.
    effects.reserve(mostEffects);
    freeSources.reserve(2 * mostEffects);
    for (const Kind kind : {Music, Effects})
        mute[kind] = KeyValueStore::instance().number(switchNames[kind]) != 0;
    Pressable::setSound([](const std::string& sound) { Instance().PlaySound(sound); });
}

// ---- music ----

void SoundManager::PlayMusic(Name name) {
    const auto known = find(music, name);
    // Asked for again while it is already the last and not paused, it plays on instead of starting
    // over. One that is paused or further down is released and begins anew at the end.
    if (known != music.end() && known + 1 == music.end() && !known->isPaused) return;
    if (known != music.end()) release(music, known);
    music.push_back(voiceFor(name, Music, true));
    // This silences the earlier music even while the new one is still loading. If its recording is
    // ready, it begins right here and load has nothing left to do.
    hearLastMusic();
    load(name);
}

void SoundManager::StopMusic(Name name) {
    if (const auto known = find(music, name); known != music.end()) release(music, known);
    hearLastMusic();
}

void SoundManager::PauseMusic(Name name) {
    // A paused last voice keeps its place, so the music before it stays silent too.
    if (const auto known = find(music, name); known != music.end()) known->isPaused = true;
    hearLastMusic();
}

void SoundManager::ResumeMusic(Name name) {
    if (const auto known = find(music, name); known != music.end()) known->isPaused = false;
    hearLastMusic();
}

void SoundManager::StopMusicSlowly() {
    // The list is emptied first: balance no longer reaches these voices and can't overwrite the
    // volumes that the tweens set.
    for (const Voice& voice : std::exchange(music, {})) {
        for (SoundSource* const source : {voice.source, voice.danger}) {
            if (!source) continue;
            const auto setVolume = [source](float volume) { source->setVolume(volume); };
            // The source goes back to the pool only after its fade. The lambda needs a pointer of
            // its own that it may change, since free sets it to null.
            const auto end = [this, source = source]() mutable { free(source); };
            tween(*source)
                .count(source->volume(), 0.0f, fadeSeconds, setVolume)
                .inRealTime()
                .then({this, end});
        }
    }
}

void SoundManager::StopAllMusic() {
    while (!music.empty()) release(music, music.begin());
    // Recordings still on their way stay, so that keep finds their entry when the files arrive.
    // Those of effects are forgotten as well, and load fetches them again when needed.
    std::erase_if(recordings, [](const auto& known) { return known.second.isReady(); });
}

// Can be called at any time, as it works out from the list alone who is heard. begin may add a
// danger source, so the sources are gathered after it; balance comes last because a newly taken
// source starts at full volume.
void SoundManager::hearLastMusic() {
    for (Voice& voice : music) {
        const bool isHeard = &voice == &music.back() && !voice.isPaused;
        if (isHeard && !voice.hasBegun) begin(voice);
        for (SoundSource* const source : {voice.source, voice.danger}) {
            if (source) isHeard ? source->resume() : source->pause();
        }
    }
    balance();
}

void SoundManager::onFrame(float) {
    // Real time, so that the levels keep moving while the game's time stands still.
    const float seconds = World::current().realFrameSeconds();
    float wanted = 1.0f;
    for (const Voice& voice : effects) {
        // Of several effects that push the music back, the one with the lowest share decides.
        if (voice.source->isPlaying()) wanted = std::min(wanted, soundRule(voice.name).music);
        // What hums on belongs to the world, and is silent while that stands still.
        if (voice.loops) voice.source->setVolume(World::current().timeScale() > 0.0f ? 1.0f : 0.0f);
    }
    const float before = danger + loudness;
    danger = approach(danger, wantedDanger, dangerGrows * seconds, dangerFades * seconds);
    loudness = approach(loudness, wanted, musicReturns * seconds, musicStepsBack * seconds);
    if (danger + loudness != before) balance();
}

void SoundManager::balance() {
    for (const Voice& voice : music) {
        // Both layers together make up the loudness: at 0.8 with danger at 0.25 the calm one gets
        // 0.6 and the other 0.2. Music without a danger layer keeps all of it.
        voice.source->setVolume(voice.danger ? loudness * (1.0f - danger) : loudness);
        if (voice.danger) voice.danger->setVolume(loudness * danger);
    }
}

// ---- sounds ----

void SoundManager::PlaySound(Name name, bool loops) {
    if (name.empty()) return;  // tables leave out what is silent
    // A loop that is asked for again starts over. Stopping it first also keeps each name to one
    // loop, which StopLoopSound relies on.
    if (loops) StopLoopSound(name);
    releaseEnded();
    // Loops are held back only by the total number, not by the pause or count in their rule.
    if (loops ? effects.size() >= mostEffects : !hasRoomFor(name)) return;
    // Noted only for sounds that were let through, so refused requests don't lengthen the pause.
    lastAsked[name] = World::current().realSeconds();
    effects.push_back(voiceFor(name, Effects, loops));
    begin(effects.back());
    if (!effects.back().hasBegun) load(name);
}

// Counts the voices that still wait for their files as well, so a burst of requests during loading
// is limited too. releaseEnded has to run before it, or finished sounds would take up room.
bool SoundManager::hasRoomFor(Name sound) const {
    const SoundRule& rule = soundRule(sound);
    const auto last = lastAsked.find(sound);
    if (last != lastAsked.end() && World::current().realSeconds() - last->second <= rule.pause) return false;
    int same = 0, shots = 0;
    for (const Voice& voice : effects) {
        same += voice.name == sound;
        shots += soundRule(voice.name).isShot;
    }
    // The limit on shots is shared by all names that are shots, and doesn't touch other sounds.
    return effects.size() < mostEffects && same < rule.atOnce && (!rule.isShot || shots < mostShots);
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
    // Backwards, because release erases the voice and moves up those behind it.
    for (std::size_t i = effects.size(); i-- > 0;) {
        if (effects[i].loops) release(effects, effects.begin() + static_cast<std::ptrdiff_t>(i));
    }
}

void SoundManager::releaseEnded() {
    for (std::size_t i = effects.size(); i-- > 0;) {
        const Voice& voice = effects[i];
        // A voice that has not begun isn't playing either, but it waits for its files and must
        // stay.
        if (voice.hasBegun && !voice.source->isPlaying())
            release(effects, effects.begin() + static_cast<std::ptrdiff_t>(i));
    }
}

// ---- switches ----

void SoundManager::setMute(Kind kind, bool isOn) {
    mute[kind] = isOn;
    KeyValueStore::instance().set(switchNames[kind], isOn ? 1 : 0);
    // Passing false adds no silence of its own: SetMusicMute combines it with the switch, which
    // therefore has to be set before.
    if (kind == Music) return SetMusicMute(false);
    for (const Voice& voice : effects) voice.source->setMute(isOn);
}

void SoundManager::SetMusicMute(bool isOn) {
    for (const Voice& voice : music) {
        for (SoundSource* const source : {voice.source, voice.danger}) {
            if (source) source->setMute(isOn || mute[Music]);
        }
    }
}

// ---- sources and what they play ----

SoundManager::Voices::iterator SoundManager::find(Voices& voices, Name name) {
    return std::find_if(voices.begin(), voices.end(),
                        [name](const Voice& voice) { return voice.name == name; });
}

SoundManager::Voice SoundManager::voiceFor(Name name, Kind kind, bool loops) {
    return {.source = &takeSource(kind, loops), .name = name, .loops = loops};
}

// Sources are reused and never destroyed here. Volume, mute and loop are set each time, since a
// source keeps what its last use left: after StopMusicSlowly its volume is 0.
SoundSource& SoundManager::takeSource(Kind kind, bool loops) {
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
    return *source;
}

// Takes the pointer by reference and clears it, so that its owner can't hand the same source back
// twice. Null is fine: most voices may have no danger source.
void SoundManager::free(SoundSource*& source) {
    if (!source) return;
    source->setClip(nullptr);
    freeSources.push_back(std::exchange(source, nullptr));
}

// Both sources must be handed back before the voice that holds them is erased. Erasing keeps the
// order of the others, on which the music depends.
void SoundManager::release(Voices& voices, Voices::iterator voice) {
    free(voice->source);
    free(voice->danger);
    voices.erase(voice);
}

bool SoundManager::Recording::isReady() const {
    const auto isLoaded = [](const File& file) { return file.isLoaded; };
    return std::all_of(takes.begin(), takes.end(), isLoaded) &&
           std::all_of(danger.begin(), danger.end(), isLoaded);
}

void SoundManager::load(Name name) {
    // The entry exists from the first request on, so a name that is still loading isn't asked for
    // twice.
    if (recordings.contains(name)) return;
    Recording& recording = recordings[name];
    const std::string layer = pathOf(name.text() + "-full");
    if (Files::isInPackage(layer)) recording.danger.push_back({layer, {}});
    std::string path = pathOf(name.text());  // also when it is missing: the log tells so
    // The plain name is entered in any case, further takes only up to the first gap: with quill
    // and quill-2 in the package, quill-3 ends the search and there are two takes.
    for (int take = 2; take == 2 || Files::isInPackage(path); ++take) {
        recording.takes.push_back({path, {}});
        path = pathOf(name.text() + "-" + std::to_string(take));
    }
    std::vector<std::string> paths;
    for (const auto* const files : {&recording.takes, &recording.danger})
        for (const Recording::File& file : *files) paths.push_back(file.path);
    // All files are entered before the first is requested; otherwise isReady could be true while
    // takes are still missing from the list.
    for (const std::string& file : paths) {
        const auto arrived = [this, name, file](const SoundClip& clip) { keep(name, file, clip); };
        Sounds::current().load(file, {this, arrived});
    }
}

// Whoever still wants it when all of it is there begins then.
void SoundManager::keep(Name name, const std::string& path, const SoundClip& clip) {
    const auto found = recordings.find(name);
    if (found == recordings.end()) return;  // forgotten meanwhile
    for (auto* const files : {&found->second.takes, &found->second.danger}) {
        for (Recording::File& file : *files) {
            if (file.path == path) file = {path, clip, true};
        }
    }
    if (!found->second.isReady()) return;
    // Begins the last music if that is what was waiting; music further down begins when it becomes
    // the last.
    hearLastMusic();
    for (Voice& voice : effects) {
        if (voice.name == name && !voice.hasBegun) begin(voice);
    }
}

// Does nothing until the recording is complete, which callers see by hasBegun. It must run only
// once for a voice, as a second run would take another danger source and lose the first.
void SoundManager::begin(Voice& voice) {
    const auto found = recordings.find(voice.name);
    if (found == recordings.end() || !found->second.isReady()) return;
    voice.hasBegun = true;
    Recording& recording = found->second;
    // Never the same take twice running.
    const int others = static_cast<int>(recording.takes.size()) - 1;
    // With three takes and the last one 0, a draw of 0 or 1 gives take 1 or 2. A single take skips
    // the draw and stays at 0.
    if (others > 0)
        recording.last =
            (recording.last + 1 + static_cast<std::size_t>(luck.below(others))) % recording.takes.size();
    voice.source->setClip(recording.takes[recording.last].clip);
    if (!recording.danger.empty()) {
        voice.danger = &takeSource(Music, voice.loops);
        voice.danger->setClip(recording.danger.front().clip);
    }
    // One right after the other: they have to stay together.
    voice.source->play();
    if (voice.danger) voice.danger->play();
}
