#pragma once
#include <cstdint>
#include <string_view>

#include "engine/storage/Json.h"
#include "server/world/Store.h"

// What players tell all the others: who has found what.
class Gossip {
public:
    explicit Gossip(Store& store);

    // That somebody of this name has got something: which thing, of which quality, and from where. False for
    // what the tables don't know, or don't find worth telling.
    struct Find {
        int source = 0, kind = 0, thing = 0, quality = 0;
    };
    bool tell(int uid, const Find& find, std::string_view name);
    // What he has not heard since his login; only the latest when it is much.
    Json takeNew(int uid);
    void skipOld(int uid);

private:
    Store& store;
};
