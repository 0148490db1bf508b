#pragma once
#include <cstdint>
#include <string_view>

#include "engine/storage/Json.h"
#include "server/world/Store.h"

// What players tell all the others: who has found what.
class Gossip {
public:
    explicit Gossip(Store& store);

    // "source#kind#item" of somebody with this name. False for other texts.
    bool tell(int uid, std::string_view news, std::string_view name);
    // What he has not heard since his login; only the latest when it is much.
    Json takeNew(int uid);
    void skipOld(int uid);

private:
    Store& store;
};
