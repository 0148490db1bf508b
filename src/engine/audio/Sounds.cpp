/*
 * Opens the audio device, loads clips one at a time on a background thread and hands out mixer
 * channels. load() queues a request, and onFrame() picks up the finished clip, starts the next
 * load and answers the waiting calls on the thread that runs the frames. The cache holds weak
 * pointers, so a clip nobody holds is loaded again.
 */
#include "engine/audio/Sounds.h"

#include <SDL.h>
#include <SDL_mixer.h>

#include <algorithm>

#include "engine/audio/SoundSource.h"
#include "engine/base/Log.h"
#include "engine/storage/Files.h"

namespace {
constexpr int samplesPerSecond = 44'100;
constexpr int samplesAtOnce = 1024;  // 23 ms: short enough that a tap and its sound belong together

bool openDevice() {
    return SDL_InitSubSystem(SDL_INIT_AUDIO) == 0 &&
           Mix_OpenAudio(samplesPerSecond, MIX_DEFAULT_FORMAT, 2, samplesAtOnce) == 0;
}

// Runs beside the game.
SoundClip readClip(const std::string& path) {
    std::optional<std::string> bytes = Files::readPackage(path);
    return bytes ? Sound::read(std::move(*bytes)) : nullptr;
}
}  // namespace

Sounds::Sounds() {
    if (!openDevice()) {
        // No sound card: the dummy keeps the time, so that sounds still end.
        SDL_QuitSubSystem(SDL_INIT_AUDIO);
        SDL_setenv("SDL_AUDIODRIVER", "dummy", 1);
        if (!openDevice()) Log::error(std::string("no sound: ") + SDL_GetError());
    }
    Mix_Init(MIX_INIT_OGG);
    users.resize(static_cast<std::size_t>(std::max(Mix_AllocateChannels(voices), 0)));
}

Sounds::~Sounds() {
    // The worker may still be unpacking with the mixer, so it has to finish before the device is
    // closed.
    if (loading.valid()) loading.wait();
    Mix_HaltChannel(-1);
    Mix_CloseAudio();
    SDL_QuitSubSystem(SDL_INIT_AUDIO);
}

void Sounds::leaveToParent() {
    isLeft = true;
    // Without users takeChannel() finds nothing, and plays() tests isLeft before it indexes, so
    // sources no longer reach the mixer.
    users.clear();
    for (const auto& [path, clip] : loaded) left.push_back(clip.lock());  // to free one takes the lock, too
}

void Sounds::load(std::string_view path, OwnedCall<const SoundClip&> done) {
    std::string name(path);
    if (const SoundClip known = loaded[name].lock()) return done(known);
    if (isLeft) return;
    for (Request& request : requests) {
        // A path already waiting is loaded once and answers everyone who asked.
        if (request.path == name) return request.calls.push_back(std::move(done));
    }
    requests.push_back({std::move(name), {std::move(done)}});
    if (requests.size() == 1) loadNext();
}

void Sounds::setHeard(bool isHeard) { Mix_MasterVolume(isHeard ? MIX_MAX_VOLUME : 0); }

void Sounds::loadNext() { loading = std::async(std::launch::async, readClip, requests.front().path); }

void Sounds::onFrame(float, float) {
    if (isLeft || !loading.valid() || loading.wait_for(std::chrono::seconds(0)) != std::future_status::ready)
        return;
    // get() also makes the future invalid, so later frames return early until another load starts.
    const SoundClip clip = loading.get();
    const Request request = std::move(requests.front());
    requests.pop_front();
    // Must come before the calls below: one of them may call load() on an empty queue, which
    // starts loading by itself, and a start after that would load the same request twice.
    if (!requests.empty()) loadNext();
    if (!clip) Log::errorOnce("no sound " + request.path);
    loaded[request.path] = clip;
    for (const OwnedCall<const SoundClip&>& call : request.calls) call(clip);
}

int Sounds::takeChannel(const SoundSource& source) {
    for (std::size_t channel = 0; channel < users.size(); ++channel) {
        // A paused channel counts as playing, so its source keeps it.
        if (Mix_Playing(static_cast<int>(channel))) continue;
        users[channel] = source.id();
        return static_cast<int>(channel);
    }
    return -1;
}

bool Sounds::plays(int channel, const SoundSource& source) const {
    return channel >= 0 && !isLeft && users[channel] == source.id() && Mix_Playing(channel);
}
