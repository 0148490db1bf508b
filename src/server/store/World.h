#pragma once
#include <cstdint>
#include <string>

#include "server/store/Players.h"
#include "server/store/Saves.h"
#include "server/store/Store.h"

// All that the server remembers. One request at a time may use it.
struct World {
    explicit World(const std::string& file) : store(file) {}

    std::int64_t now() const;  // Unix seconds
    std::int64_t clockOffset = 0;

    Store store;
    Players players{store};
    Saves saves{store};
};
