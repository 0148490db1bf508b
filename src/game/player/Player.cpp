#include "game/player/Player.h"

#include <utility>

#include "engine/object/World.h"

class Player::All : public WorldPart {
public:
    std::unordered_map<int, Parts> byUser;
};

Player::Parts& Player::partsOf(int uid) { return World::current().part<All>().byUser[uid]; }

// Whoever still asks while they end gets a new one.
void Player::leave() { std::exchange(World::current().part<All>().byUser, {}); }

void Player::forget(int uid) { std::exchange(partsOf(uid), {}); }
