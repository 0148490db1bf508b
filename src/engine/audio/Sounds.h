#pragma once
#include <deque>
#include <functional>
#include <future>
#include <memory>
#include <string>
#include <string_view>
#include <unordered_map>
#include <vector>

#include "engine/audio/Sound.h"
#include "engine/object/OwnedCall.h"
#include "engine/object/World.h"

class SoundSource;

// A loaded sound or piece of music. Kept in memory as long as somebody holds it.
using SoundClip = std::shared_ptr<const Sound>;

// Loads sounds in the background and mixes what the sources play. Without a sound card all goes on in
// silence.
class Sounds : public WorldPart {
public:
    static constexpr int voices = 48;  // at once: effects, music, and what is paused

    static Sounds& current() { return World::current().part<Sounds>(); }
    Sounds();
    ~Sounds() override;

    // By content path, "Assets/Sound/name.mp3". A loaded one answers inside the call, a new one in a later
    // frame; none for a missing one, which is logged once.
    void load(std::string_view path, OwnedCall<const SoundClip&> done);

    // All that plays goes on unheard.
    static void setHeard(bool isHeard);

    // In a copy of this process: the mixer's thread isn't in it, but may have locked the mixer as it was
    // made. Nothing is heard or loaded any more.
    void leaveToParent();

    void onFrame(float seconds, float realSeconds) override;

private:
    friend class SoundSource;
    struct Request {
        std::string path;
        std::vector<OwnedCall<const SoundClip&>> calls;
    };

    // A channel that is free, marked as this source's. -1 when all are taken.
    int takeChannel(const SoundSource& source);
    bool plays(int channel, const SoundSource& source) const;
    void loadNext();

    std::unordered_map<std::string, std::weak_ptr<const Sound>> loaded;
    std::deque<Request> requests;  // the first one is being loaded
    std::future<SoundClip> loading;
    std::vector<int> users;  // for each channel the id of the source that used it last
    std::vector<SoundClip> left;
    bool isLeft = false;
};
