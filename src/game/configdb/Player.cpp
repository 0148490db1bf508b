/*
 * Keeps the parts of each user in a map by uid, where 0 is our own player, and within that by the
 * address of the kind's static pointer. For uid 0 that pointer also leads straight to the part, so
 * both have to be set and ended together. Ended parts move to a list that holds them until the
 * scene ends.
 */
#include "game/configdb/Player.h"

#include <unordered_map>

#include "engine/object/World.h"

class Player::All : public WorldPart {
public:
    using Parts = std::unordered_map<AnyPart**, std::unique_ptr<AnyPart>>;  // by their kind

    static All& current() { return World::current().part<All>(); }
    ~All() override { endAll(); }
    void onSceneEnd() override { std::exchange(ended, {}); }

    void end(int uid) {
        Parts& parts = byUser[uid];
        // Otherwise Player::part would go on handing out the ended part.
        if (uid == 0) {
            for (const auto& [place, part] : parts) *place = nullptr;
        }
        ended.push_back(std::exchange(parts, {}));
    }
    void endAll() {
        // The uids come from the map itself, so the lookup in end adds no entry while this loop
        // walks it.
        for (const auto& [uid, parts] : byUser) end(uid);
    }

    std::unordered_map<int, Parts> byUser;

private:
    std::vector<Parts> ended;  // in this scene
};

Player::AnyPart* Player::find(int uid, AnyPart** place) {
    const All::Parts& parts = All::current().byUser[uid];
    const auto found = parts.find(place);
    return found == parts.end() ? nullptr : found->second.get();
}

std::vector<Player::AnyPart*> Player::findAll(AnyPart** place) {
    std::vector<AnyPart*> all;
    for (const auto& [uid, parts] : All::current().byUser) {
        const auto found = parts.find(place);
        if (found != parts.end()) all.push_back(found->second.get());
    }
    return all;
}

Player::AnyPart& Player::keep(int uid, AnyPart** place, std::unique_ptr<AnyPart> (*make)()) {
    return keep(uid, place, make());
}

Player::AnyPart& Player::keep(int uid, AnyPart** place, std::unique_ptr<AnyPart> part) {
    if (uid == 0) *place = part.get();
    return *(All::current().byUser[uid][place] = std::move(part));
}

void Player::leave() {
    ++stays;
    All::current().endAll();
}

void Player::forget(int uid) { All::current().end(uid); }
